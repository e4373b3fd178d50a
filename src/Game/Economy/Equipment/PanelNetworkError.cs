/*
 * Holds the queue entry of an unanswered purchase and lets the player send it again or give it up.
 * Retry passes the very same entry to SocketEquipment, whereas cancel withdraws it and leads back
 * to the main menu. While the dialog is open, OfflineDataHandler holds back its replay of
 * purchases.
 */
namespace Strivane.Game;

/// <summary>A purchase got no answer. Trying again is safe: the server carries it out once. Cancelling takes it back.</summary>
public sealed class PanelNetworkError : Dialog
{
    readonly PanelEquipment mPanelEquipment;
    readonly OfflineDataElement purchase;

    public PanelNetworkError(PanelEquipment panel, OfflineDataElement purchase)
        : base("PanelNetworkError", Needs.MissingTitle, Popup.Question)
    {
        mPanelEquipment = panel;
        this.purchase = purchase;
        Window.Say(Needs.Missing, "_You never pay twice.");
        var mBtnCancel = new QuietButton("BtnCancel", "_Cancel");
        var mBtnRetry = new PrimaryButton("BtnRetry", "_Retry");
        Window.Body.Add(new ButtonRow(mBtnCancel, mBtnRetry));
        mBtnCancel.Clicked.Add(this, OnClickCancel);
        mBtnRetry.Clicked.Add(this, OnClickRetry);
    }

    /// <summary>
    /// Going back counts as cancelling, so the entry doesn't stay behind undecided.
    /// </summary>
    protected override void OnClickBack() => OnClickCancel();

    void OnClickRetry()
    {
        // Without internet the dialog stays open, and the player can try again.
        if (!Needs.Internet()) return;
        // Closed before sending, because another failure opens a new dialog.
        Close();
        SocketEquipment.Instance.PurchaseEquipment(purchase);
    }

    void OnClickCancel()
    {
        // Withdrawn before closing, since the closed dialog no longer holds back the replay, which
        // could then still buy the item.
        SocketEquipment.CancelPurchase(purchase);
        Close();
        mPanelEquipment.GoHome();
    }
}
