/*
 * Shows the active pack with its price and a clock, and closes on a purchase, on the end of the
 * offer or on the player's wish. OnShow notes the time of showing, fills the sheet, listens for
 * the purchase and starts the clock; each way out leads through OnClickClose.
 */
namespace Strivane.Game;

/// <summary>Offers the time-limited pack. Who has seen it is spared the offer's cards for a day.</summary>
public sealed class PanelLimitedTimeOffer : PriorityPanel
{
    readonly BuyButton btnPurchase = new(Palette.Primary, "BtnPurchase") { TextSize = 56 };
    readonly OfferSheet sheet;
    LimitedTimeOfferData? itemData;

    public PanelLimitedTimeOffer()
    {
        Add(sheet = new OfferSheet("_Special offer", btnPurchase));
        sheet.Close!.Clicked.Add(this, OnClickClose);
    }

    protected internal override void OnClickBack() => OnClickClose();

    protected override void OnShow()
    {
        // Whole seconds since the epoch, as IsPromotionDisplay reads them. From here on
        // IsDisplayed is false for a day, while IsRunning can stay true.
        App.Settings.Set(Constant.lastShowPromotionTime, (long)(GameUtility.UtcNow - DateTime.UnixEpoch).TotalSeconds);
        SetValueFromJson();
        SessionManager.Instance.onLimitedTimeOfferPurchaseSuccessful.AddWhileShown(this, LimitedTimeOfferPurchased);
        Run(TimerClock());
    }

    void SetValueFromJson()
    {
        // The pack shown before is kept if none is active now.
        itemData = LimitedTimeOffer.Pack ?? itemData;
        if (itemData == null) return;
        sheet.Show(LimitedTimeOffer.GoodsOf(itemData));
        btnPurchase.Sell(itemData.id, insteadOf: itemData.discountOn);
    }

    // It closes when the offer ends, for the server would refuse a later purchase.
    IEnumerable<Wait> TimerClock()
    {
        // The loop asks IsRunning, not IsDisplayed: OnShow has just set the time of showing, so
        // IsDisplayed would close the panel after one second. Without a pack it does close then.
        do
        {
            sheet.TimeLeft = LimitedTimeOffer.Remaining;
            yield return Wait.Seconds(1);
        }
        while (itemData != null && LimitedTimeOffer.IsRunning);
        OnClickClose();
    }

    void LimitedTimeOfferPurchased()
    {
        App.Log.Info($"=======Showing Popup========  :  {GameUtility.GetActiveScene()}");
        PopupPriority.Offer(0, PriorityPanelState.LimitedTimeOfferPurchaseSuccessful, PopupAnimationType.Flash);
        OnClickClose();
    }

    void OnClickClose()
    {
        App.Log.Info("==========OnClickClose===========");
        Close(PopupAnimationType.Flash);
    }
}
