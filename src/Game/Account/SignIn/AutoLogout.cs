namespace Strivane.Game;

/// <summary>Tells why the player is back at the sign-in screen.</summary>
public sealed class AutoLogout : Dialog
{
    public AutoLogout() : base("PanelAutoLogout", "_Signed out", Popup.Question)
    {
        Stays = true;
        Active = false;
        Window.Body.Add(new Image("Picture") { Picture = "quit", Place = Place.At(0, 0, 480, 336) });
        Window.Say("_Opened elsewhere", "_Sign in again");
        var btnOk = new PrimaryButton("BtnOk", "_OK");
        Window.Body.Add(new ButtonRow(btnOk));
        btnOk.Clicked.Add(this, Close);
    }
}
