using State = Strivane.Game.MainMenuUIPanelState;

namespace Strivane.Game;

// What each row does.
public sealed partial class SettingsPanel
{
    const int RatePriority = 8;

    static Sound_handler Sounds => Sound_handler.Instance;

    // No row leads to these two pages now.
    public static void OnClickLike() => ButtonHandler.Instance?.OnClickOpenCarromStore();

    public void OnClickTwitter()
    {
        if (Needs.Internet()) After(1, () => App.Links.Open(Constant.urlTwitterStrivane));
    }

    /// <summary>The older menu's way out: the panel shrinks and goes, and nothing takes its place.</summary>
    public void OnClickBackSettings() => ScaleTo(0, 0.3f, Ease.InBack).Then(() =>
    {
        Active = false;
        Scale = 1;
    });

    void OnClickMusic(bool on)
    {
        Sounds.SwitchMusic(on);
        Sounds.Play_ClickSound();
    }

    static void OnClickSound(bool on)
    {
        GameConstants.pIsSoundOn = on;
        Sounds.Play_ClickSound();
    }

    static void OnClickVibration(bool on)
    {
        GameProperties.IsVibrationOn = on;
        Sounds.Play_ClickSound();
    }

    void ChatButtonAction(bool on) => GameProperties.IsChatOn = on;

    void OnClickFullScreen(bool on)
    {
        App.FullScreen = on;
        Sounds.Play_ClickSound();
    }

    void OnClickLanguage() => Canvas.AddAbove(new LanguageDialog());

    void OnClickStatsPanel() => FlashTo(State.GuestLoginScreen);

    void OnClickRulesBtn() => SlideTo(State.InfoPanel);

    static void OnClickTutorial() => LoadingScreenManager.LoadScene(Lessons.Tutorial);

    static void OnClickSupport()
    {
        if (Needs.Internet()) SupportMail.OpenFromSettings();
    }

    static void OnClickPrivacyOption()
    {
        if (Needs.Internet()) AdController.instance.onClickPrivacyOptions.Raise();
    }

    void OnClickContacts()
    {
        if (!Needs.Internet()) return;
        var permissions = PermissionHandler.Instance;
        permissions.ValidatePermissionData(_ => ShowServices());
        if (permissions.CheckStateAndShareDetail() != PermissionGranted.Both) permissions.CallPermission(PermissionGranted.Both);
    }

    void OnClickGSign()
    {
        if (!Needs.Internet()) return;
        if (GameProperties.IsInGamesPlatform)
        {
            GameProperties.IsInGamesPlatform = false;
            ThirdParty.Instance.LogOutPlayer();
            ShowServices();
        }
        else ThirdParty.Instance.AuthenticatePlayer(OnGamesPlatform);
    }

    void ShowLeaderboard()
    {
        if (Needs.Internet()) ThirdParty.Instance.LoadLeaderBoard(OnGamesPlatform);
    }

    void ShowAchievements()
    {
        if (Needs.Internet()) ThirdParty.Instance.LoadAchievements(OnGamesPlatform);
    }

    void OnGamesPlatform(bool isSignedIn)
    {
        if (!isSignedIn) Hub.toastMsg.ShowToast(Constant.strSignInFailed);
        ShowServices();
    }

    void OnStoreBtnClick()
    {
        if (Needs.Server()) FlashTo(State.Store);
    }

    static void OnClickShare() => ButtonHandler.Instance?.BTN_AllShare();

    static void OnFacebookLike() => ButtonHandler.Instance?.OnClickFacebook();

    void OnClickRateUs()
    {
        Hub.isRateViaSetting = App.Get<ItroGameController>().isRateClicked = true;
        OnClickBack();
        PopupPriority.Instance?.AddPriorityState(RatePriority, PriorityPanelState.RateUs);
    }

    void OnClickDeleteAccount()
    {
        Reports.FireDeleteAccount(FirebaseConstants.keyRequestDeleteAccount);
        deleteAccountPanel.Active = true;
    }

    static void OnSignedOut(Provider provider)
    {
        if (provider == Provider.Google) Reports.Logout(provider.ReportKey);
    }
}
