namespace Strivane.Game;

/// <summary>Tells why the player is back at the sign-in screen, though he has chosen whom to go on as.</summary>
public sealed class StrangeGuestNotice : Dialog
{
    public StrangeGuestNotice(string name) : base("StrangeGuestNotice", "_Another host", Popup.Question)
    {
        Window.Say(Phrase.Of("_This host doesn't know {0}", GameUtility.FilterName(name)), "_Your progress stays with the other host");
        var btnOk = new PrimaryButton("BtnOk", "_OK");
        Window.Body.Add(new ButtonRow(btnOk));
        btnOk.Clicked.Add(this, Close);
    }
}
