/*
 * Shows a "coming soon" window as a menu panel, slides it in when shown, and returns to the main
 * screen on the back key.
 */
namespace Strivane.Game;

/// <summary>Stands in for a tab of the footer that has nothing to show yet.</summary>
public sealed class TEMPfooter : MenuPanel
{
    public TEMPfooter()
    {
        var popup = Add(new Popup("Window", "_Coming soon", Popup.Question, close: false));
        popup.Body.Add(new Image("Picture") { Picture = "maintenance", Place = Place.At(0, 0, 480, 360) });
        popup.Say("_We are still building this corner.");
        var btnClose = new PrimaryButton("btnClose", "_OK");
        popup.Body.Add(new ButtonRow(btnClose));
        btnClose.Clicked.Add(this, OnClickBack);
    }

    /// <summary>
    /// The navigator may be missing here, and then the panel appears without its animation. The way
    /// back below does need one.
    /// </summary>
    protected override void OnShow() => LoadUnloadOnlineModePannel.GetInstance()?.DisplayEntryAnimation(AnimationType.TOPENTRY);

    protected override void OnBackKey() => Navigator.OnlineTransitionToState(MainMenuUIPanelState.MainMenuScreen, AnimationType.TOPENTRY);

    [Preview("coming-soon")]
    static Node Preview()
    {
        var ground = new Background();
        ground.Add(new TEMPfooter());
        return ground;
    }
}
