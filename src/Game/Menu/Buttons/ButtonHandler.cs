namespace Strivane.Game;

/// <summary>What many buttons of the menu and of the older match do alike. Each of those scenes has one.</summary>
/// <param name="match">The older match's windows; none in the menu.</param>
public sealed partial class ButtonHandler(ILegacyMatch? match = null) : Node("ButtonHandler")
{
    // The click is heard to its end before another program comes to the front.
    const float Pause = 1;

    public static ButtonHandler? Instance => App.Current.Find<ButtonHandler>();

    static GameManager Hub => GameManager.Instance;

    public void BTN_AllShare()
    {
        if (Needs.Internet()) Soon(DelayAllShare);
    }

    public void OnClickFacebook()
    {
        if (Needs.Internet()) Soon(InvokeFacebook);
    }

    public void OnClickOpenCarromStore() => App.Links.Open(Constant.urlAndroidStoreStrivane);

    public void OnClickRateYes() => Soon(OnClickOpenCarromStore);

    /// <summary>Switches the sounds on or off; a stored value that is neither stays.</summary>
    public void OnClickSoundBtn()
    {
        if (App.Settings.GetInt(Constant.keySound) is not ((0 or 1) and var was)) return;
        Sound_handler.Instance.SwitchSound(on: was == 0);
        if (match != null)
        {
            match.BtnSoundOn.Active = was == 0;
            match.BtnSoundOff.Active = was == 1;
        }
    }

    public void OnClickSelectBoardBtn() => App.Settings.Set("BoardSelectedNo", App.Settings.GetInt("BoardNo"));

    // For trying things out; no button of the game leads here.
    public void OnClickPlus() => Hub.dataManager.PlayerProfileData.offlineCoins += 10000;
    public void OnClickMin() => Hub.dataManager.PlayerProfileData.offlineCoins -= 10000;
    public void RestartLocal() => App.Scenes.Load("LocalModeScene");

    public void test() => App.Scenes.Load(GameUtility.currentSceneState switch
    {
        SceneState.COMPUTER => "GameScene",
        SceneState.LMP => "LocalModeScene",
        _ => "OnlineModeScene",
    });

    /// <summary>Saves what the window shows at the end of this frame, and tells where.</summary>
    public IEnumerable<Wait> saveScreenshotToSDCard(Action<string> completionHandler)
    {
        yield return Wait.EndOfFrame;
        var path = System.IO.Path.Combine(Directory.CreateDirectory(App.Folder).FullName, "Strivane.png");
        Renderer.Photograph(App, path);
        completionHandler(path);
    }

    void DelayAllShare() => GameUtility.NativeAllShare();

    void InvokeFacebook() =>
        App.Links.Open(ThirdParty.IsGameInstalled("com.facebook.katana") ? Constant.iDFacebookStrivane : Constant.urlFacebookStrivane);

    // A second tap within the pause opens no second page.
    void Soon(Action call)
    {
        Cancel(call);
        After(Pause, call);
    }
}
