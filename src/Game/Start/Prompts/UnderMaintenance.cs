/*
 * Shows a popup with a picture, a message and an OK button, and no cross to close it. The
 * constructor builds it with an empty message, and OnShow copies in Hub.MaintenanceMsg at each
 * showing, so that text has to be set beforehand. The back key fades to the main menu.
 */
namespace Strivane.Game;

/// <summary>Says why online play rests.</summary>
public sealed class UnderMaintenance : MenuPanel
{
    const float ZoomTime = 0.3f;

    readonly Node window;
    readonly Label message;

    public UnderMaintenance()
    {
        Add(window = new Node("Window"));
        var popup = window.Add(new Popup("ImgBackground", "_Back soon", Popup.Question, close: false));
        popup.Body.Add(new Image("Picture") { Picture = "maintenance", Place = Place.At(0, 0, 480, 336) });
        // Say returns a node whose first child is the label; it is kept so that OnShow can write
        // to it.
        message = (Label)popup.Say("").Children[0];
        message.Name = "TxtMaintenance";
        var btnOk = new PrimaryButton("BtnOk", "_OK");
        popup.Body.Add(new ButtonRow(btnOk));
        btnOk.Clicked.Add(this, OnClickBack);
    }

    protected override void OnShow()
    {
        AdController.instance.HideBanner(AdType.RECTANGLE);
        message.Text = Hub.MaintenanceMsg;
        window.PopIn(ZoomTime);
    }

    protected override void OnBackKey() => FadeTo(MainMenuUIPanelState.MainMenuScreen);

    [Preview("maintenance")]
    static Node Preview()
    {
        Hub.MaintenanceMsg = Hub.dataManager.appJSONData.settings.maintenance_message;
        var ground = new Background();
        ground.Add(new UnderMaintenance());
        return ground;
    }
}
