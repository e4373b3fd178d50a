namespace Strivane.Game;

/// <summary>Asks who is signed in with one provider before another one makes him somebody else.</summary>
public sealed class AnotherAccount : Dialog
{
    AnotherAccount(Provider present, Provider wanted, Action goOn) : base("AnotherAccount", "_Another account?", Popup.Question)
    {
        var what = Phrase.Of("_{0} opens another account", wanted.Name);
        Window.Say(what, Phrase.Of("_Yours stays. Sign in with {0} to come back.", present.Name));
        var btnOther = new QuietButton("BtnOther", wanted.Name) { Picture = wanted.Sign, TextSize = 44 };
        var btnStay = new PrimaryButton("BtnStay", "_Stay");
        Window.Body.Add(new ButtonRow(btnOther, btnStay));
        btnStay.Clicked.Add(this, Close);
        btnOther.Clicked.Add(this, Close);
        btnOther.Clicked.Add(this, goOn);
    }

    /// <summary>Goes on at once if the sign-in leads out of no other provider's account.</summary>
    public static void Ask(Provider wanted, Action goOn)
    {
        var present = Provider.Of(GameManager.Instance.dataManager.PlayerProfileData.loginType);
        if (present == null || present == wanted) goOn();
        else App.Current.Get<IntroSceneCanvas>().AddAbove(new AnotherAccount(present, wanted, goOn));
    }
}
