namespace Strivane.Game;

/// <summary>Asks once more whether the player really wants to be a guest.</summary>
public sealed class GuestConfirmation : Dialog
{
    public GuestConfirmation(Action asGuest, Action withFacebook) : base("ConfirmationPopup", "_Play as guest", Popup.Question)
    {
        Stays = true;
        Active = false;
        Window.Say("_A guest's progress stays on this device.", "_With an account it comes along everywhere.");
        var btnGuestPopupGuest = new QuietButton("BtnGuest", "_Guest");
        var btnGuestPopupFB = new PrimaryButton("BtnFB", Provider.Facebook.Name) { Picture = Provider.Facebook.Sign, TextSize = 44 };
        Window.Body.Add(new ButtonRow(btnGuestPopupGuest, btnGuestPopupFB));
        foreach (var (button, chosen) in ((Button, Action)[])[(btnGuestPopupGuest, asGuest), (btnGuestPopupFB, withFacebook)])
        {
            button.Clicked.Add(this, Close);
            button.Clicked.Add(this, chosen);
        }
    }
}
