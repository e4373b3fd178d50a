namespace Strivane.Game;

/// <summary>Asks who could go on as a guest of another address, and has tapped the button of a new one.</summary>
public sealed class BeginAnewQuestion : Dialog
{
    public BeginAnewQuestion(GuestElsewhere known, Action beginAnew, Action goOn) : base("BeginAnewQuestion", "_Begin anew?", Popup.Question)
    {
        Window.Say("_A new guest has nothing of what you won.");
        var btnGoOn = new PrimaryButton("BtnGoOn", Phrase.Of("_Go on as {0}", GameUtility.FilterName(known.Looks.s_name)));
        var btnNew = new QuietButton("BtnNew", "_Begin anew");
        Window.Body.Add(new ButtonRow(btnGoOn)); // a name may need the whole width
        Window.Body.Add(new ButtonRow(btnNew));
        foreach (var (button, chosen) in ((PushButton, Action)[])[(btnGoOn, goOn), (btnNew, beginAnew)])
        {
            button.Clicked.Add(this, Close);
            button.Clicked.Add(this, chosen);
        }
    }
}
