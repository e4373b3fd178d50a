using System.Globalization;

namespace Strivane.Game;

/// <summary>The one way to buy, for every pack and offer. The signals of <see cref="SessionManager"/> tell what was granted.</summary>
public static class Checkout
{
    const float Delay = 0.3f;

    public static void Buy(string productId)
    {
        var overlay = PopupPriority.Instance!._IapLoadingScreen;
        if (App.Current.Input.Fingers > 1 || overlay.IsScreenOpen() || !Needs.Internet() || !Needs.Purchases()) return;

        // A product that is paid for and hasn't come yet isn't paid again.
        if (SessionManager.Instance.AskAgainFor(productId)) return;
        overlay.LoadingOn(argIsIap: true);
        overlay.After(Delay, () => IPurchaseService.Instance.Purchase(productId, paid =>
        {
            if (paid?.Id != productId) return;
            SessionManager.Instance.CompletePurchase(paid.Id, paid.Receipt);
            AppsFlyerEventHandler.IAPEvent(paid.Price.ToString(CultureInfo.InvariantCulture), paid.Id, paid.Id, paid.Currency);
            overlay.LoadingOff();
        }));
    }
}
