using System.Globalization;

namespace Strivane.Game;

/// <summary>
/// Plays the billing of an app store, and takes no money. Its outcome says whether it becomes ready; how a payment ends is chosen
/// in its dialog.
/// </summary>
public sealed class LocalPurchases() : StandIn("Purchases", Outcome.Success), IPurchaseService
{
    const string Loading = "Loading..";
    const int RupeesToADollar = 85;

    /// <summary>For developers: a payment can also be made to fail.</summary>
    public bool HasMishaps { get; set; }

    public bool IsReady { get; private set; }
    public Signal Ready { get; } = new();

    static IapLoadingScreen Overlay => PopupPriority.Instance!._IapLoadingScreen;
    static GameManager Hub => GameManager.Instance;
    static bool InRupees => Hub.dataManager.PlayerProfileData.ipCountry == "IN";

    public void Initialize()
    {
        if (!IsReady) Answer(BecomeReady, static () => { });
    }

    public string PriceOf(string productId) => !IsReady || Price(productId) is not { } price
        ? Loading
        : price.ToString(InRupees ? "Rs #,0" : "$0.00", CultureInfo.InvariantCulture);

    public void Purchase(string productId, Action<PaidProduct?> completed)
    {
        // The overlay gives up after a while; the player may read as long as he likes.
        Overlay.LoadingOff();
        if (Price(productId) is not { } price)
        {
            End(PaymentOutcome.Failed, null, completed);
            return;
        }
        var currency = InRupees ? "INR" : "USD";
        App.Root.Add(new PaymentDialog(PriceOf(productId), HasMishaps, outcome =>
            End(outcome, new(productId, NewReceipt(), price, currency), completed)));
    }

    protected override void OnWake() => Initialize();

    void BecomeReady()
    {
        if (IsReady) return;
        IsReady = true;
        Ready.Raise();
    }

    static void End(PaymentOutcome outcome, PaidProduct? product, Action<PaidProduct?> completed)
    {
        if (outcome == PaymentOutcome.NoAnswer)
        {
            Overlay.LoadingOn(argIsIap: true);
            return;
        }
        if (outcome == PaymentOutcome.Paid) Hub.toastMsg.ShowToast(Constant.strIapPurchaseSuccessfull);
        if (outcome == PaymentOutcome.Failed) Hub.toastMsg.ShowToast(Constant.strIapPurchaseFailed);
        completed(outcome == PaymentOutcome.Paid ? product : null);
    }

    // The server reads the time of the payment from it, so a machine whose clock is wrong must not write its own.
    static string NewReceipt() => $"{(long)(OfferTime.UtcNow - DateTime.UnixEpoch).TotalSeconds}-{Call.NewSecret()}";

    static decimal? Price(string productId)
    {
        var listed = Tables.Get<PriceList>("tables/products").products.Find(product => product.id == productId);
        if (listed == null) return null;
        return InRupees ? Math.Round(listed.price * RupeesToADollar) : listed.price;
    }

    /// <summary>What a real store would be told of our products.</summary>
    public sealed class PriceList
    {
        public List<Listed> products = [];
    }

    /// <summary>A product and its price in dollars.</summary>
    public sealed class Listed
    {
        public string id = "";
        public decimal price;
    }
}
