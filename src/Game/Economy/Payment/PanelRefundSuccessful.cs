/*
 * Builds a plain message whose OK and close buttons both lead to OnClickBack. Showing it takes
 * back the profile's request for it.
 */
namespace Strivane.Game;

/// <summary>Tells once that a payment has been given back.</summary>
public sealed class PanelRefundSuccessful : PriorityPanel
{
    public PanelRefundSuccessful()
    {
        var popup = Add(new Popup("Panel", "_Refund made", Popup.Question));
        popup.Body.Add(new Image("Picture") { Picture = "tick", Place = Place.At(0, 0, 200, 200) });
        popup.Say("_Your payment has been given back.");
        var btnOk = new PrimaryButton("BtnOk", "_OK");
        popup.Body.Add(new ButtonRow(btnOk));
        btnOk.Clicked.Add(this, OnClickBack);
        popup.Close!.Clicked.Add(this, OnClickBack);
    }

    protected override void OnShow()
    {
        var data = GameManager.Instance.dataManager;
        // Cleared and saved on showing, not on OK, so the saved profile no longer asks for it even
        // if the game ends while it is open.
        data.PlayerProfileData.showRefundPopup = false;
        data.SavePlayerProfile();
    }

    [Preview("refund")]
    static Node Preview() => Opened(new PanelRefundSuccessful());
}
