namespace Strivane.Game;

/// <summary>A purchase got no answer. Trying again is safe: the server carries it out once.</summary>
public sealed class PanelNetworkError : Dialog
{
    readonly PanelEquipment mPanelEquipment;

    public PanelNetworkError(PanelEquipment panel) : base("PanelNetworkError", "_Network Error", Popup.Question)
    {
        mPanelEquipment = panel;
        Window.Say("_Unstable network !", "_You never pay twice.");
        var mBtnCancel = new QuietButton("BtnCancel", "_Cancel");
        var mBtnRetry = new PrimaryButton("BtnRetry", "_Retry");
        Window.Body.Add(new ButtonRow(mBtnCancel, mBtnRetry));
        mBtnCancel.Clicked.Add(this, OnClickCancel);
        mBtnRetry.Clicked.Add(this, OnClickRetry);
    }

    protected override void OnClickBack() => OnClickCancel();

    void OnClickRetry()
    {
        if (!Needs.Internet()) return;
        Close();
        var (kind, id) = mPanelEquipment.videoEquipmentItemRoot;
        SocketEquipment.Instance.PurchaseEquipment(id, kind);
    }

    void OnClickCancel()
    {
        Close();
        mPanelEquipment.GoHome();
    }
}
