/*
 * Fills the thank-you sheet from the active pack when it is shown; OK closes the popup and lets
 * the coins and cash of the last grant fly.
 */
namespace Strivane.Game;

/// <summary>Shows what the time-limited pack has brought.</summary>
public sealed class LimitedTimeOfferPurchaseSuccessful : ThankYouPanel
{
    protected override void OnShow()
    {
        SetPanelData();
        base.OnShow();
    }

    protected override void OnClickOk()
    {
        Close(PopupAnimationType.Flash);
        Sheet.Fly(LastGrant.earnedCoins, LastGrant.earnedCash);
    }

    void SetPanelData()
    {
        var pack = LimitedTimeOffer.Pack;
        if (pack != null) App.Log.Info($"=======Got LimitedTimeOffer Data==========  :  {Json.Write(pack)}");
        // Without an active pack the last grant itself fills the sheet. Deal goes back to 0
        // because GoodsOf has put the discount there.
        Sheet.Show(pack == null ? Goods.Granted(LastGrant) : LimitedTimeOffer.GoodsOf(pack) with { Deal = 0 });
    }
}
