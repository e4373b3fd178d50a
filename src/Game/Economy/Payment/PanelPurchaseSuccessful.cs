/*
 * Announce puts a grant into the popup and asks for it to be shown; OK collects the grant, then
 * closes and fetches the currency.
 */
namespace Strivane.Game;

/// <summary>Shows what a purchase has brought, and lets it fly into the purse.</summary>
public sealed class PanelPurchaseSuccessful : ThankYouPanel
{
    StoreData data = new();

    public static void Announce(StoreData grant)
    {
        if (PopupPriority.Instance?.GetPopUpOfType(PriorityPanelState.PanelPurchaseSuccessful) is not PanelPurchaseSuccessful popup) return;
        popup.Setup(grant);
        // Setup has already renewed the contents, so a popup that is asked for isn't offered
        // twice, unless it is closing.
        if (!PopupPriority.Instance.IsAskedFor(popup.State) || popup.Closing) PopupPriority.Offer(5, popup.State);
    }

    public void Setup(StoreData grant)
    {
        data = grant;
        Sheet.Show(Goods.Granted(grant));
    }

    protected override void OnClickOk() => Sheet.Collect(data, ClosePopup);

    void ClosePopup()
    {
        Close();
        SessionManager.Instance.GetCurrency();
    }
}
