namespace Strivane.Game;

/// <summary>Tells why the player is back at the sign-in screen, though he has chosen whom to go on as.</summary>
public sealed class StrangeGuestNotice : Dialog
{
    public StrangeGuestNotice(string name) : base("StrangeGuestNotice", "_Another host", Popup.Question)
    {
        var what = Phrase.Of("_This host doesn't know {0}", GameUtility.FilterName(name));
        Window.Say(what, "_Your progress stays with the other host", "_If you have signed in since, sign in again.");
        var btnOk = new PrimaryButton("BtnOk", "_OK");
        Window.Body.Add(new ButtonRow(btnOk));
        btnOk.Clicked.Add(this, Close);
    }
}
