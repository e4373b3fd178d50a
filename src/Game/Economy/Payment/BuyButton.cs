/*
 * Keeps the id of a product and writes its price at three moments: when Sell names it, when the
 * billing becomes ready, and when the button is shown. A press hands the id to Checkout.Buy, which
 * decides whether a purchase starts.
 */
namespace Strivane.Game;

/// <summary>Shows a product's price, as soon as there is one, and buys it.</summary>
public sealed class BuyButton : PushButton
{
    readonly StruckLabel txtActualPrice;
    string product = "", regular = "";

    public BuyButton(ButtonLook look, string name = "BtnBuy") : base(name, "", look)
    {
        txtActualPrice = AddToLine(new StruckLabel("TextActualPrice", "", 38)
        {
            Color = look.Text,
            Alpha = 0.7f,
            Active = false,
        }, isFirst: true);
        Spends = true;
        Clicked.Add(this, OnClickBuy);
    }

    /// <summary>The price of <paramref name="insteadOf"/> stands struck out before its own.</summary>
    public void Sell(string productId, string insteadOf = "")
    {
        product = productId;
        regular = insteadOf;
        IapCost();
    }

    protected override void OnWake() => IPurchaseService.Instance.Ready.Add(this, IapCost);

    protected override void OnShow()
    {
        // Showing the button also starts the billing if it isn't ready; the price then comes
        // through the Ready signal.
        IPurchaseService.Instance.Initialize();
        IapCost();
    }

    void OnClickBuy() => Checkout.Buy(product);

    void IapCost()
    {
        var service = IPurchaseService.Instance;
        // The regular price waits for the service, or "Loading.." would stand struck out. The
        // button's own text may say it meanwhile.
        txtActualPrice.Active = regular != "" && service.IsReady;
        if (txtActualPrice.Active) txtActualPrice.Text = $" {service.PriceOf(regular)} ";
        Text = service.PriceOf(product);
    }
}
