namespace Strivane.Game;

/// <summary>
/// Puts the game back to "in the menu": no mode is chosen, the sound follows its switch, and the profile is brought up to date.
/// </summary>
public sealed class IntroScript() : Node("IntroScript")
{
    const float CatchUpTime = 5;

    /// <summary>The profile may be outdated: the event line was down, or an answer is still due.</summary>
    bool isStale;
    bool hasLostAnswer;

    static GameManager Hub => GameManager.Instance;
    static SessionManager Session => SessionManager.Instance;
    static bool CanAsk => ThirdParty.Instance.IsInternetAvailable() && Hub.dataManager.PlayerProfileData.loginType != LoginType.None;

    protected override void OnStart()
    {
        AdController.instance.HideBanner(AdType.RECTANGLE);
        if (CanAsk) TellLooks();
        Every(1, RefreshProfile, first: 0.5f);
        Session.onProfileFetched.Add(this, () => isStale = false);
        Session.LoginCompleteEvent.Add(this, () => isStale = false); // a login fetches it by itself
        MySocketManager.Instance.ConnectionChanged.Add(this, OnConnectionChanged);
        HttpRequestHandler.onAnswerLost.Add(this, () => hasLostAnswer = true);
        Every(CatchUpTime, CatchUp);
        Sound_handler.Instance.SwitchSound(GameConstants.pIsSoundOn);
        Hub.gameMode = GameMode.None;
        Hub.gameType = GameType.None;
        Hub._isVipLobby = 0;
    }

    // A match that is resumed at once changes what the loader has fetched.
    protected override void OnDestroy() => App.Find<SessionManager>()?._GetProfileCalledOnLoader = false;

    // Until a login is answered, name and picture are those of the provider, but the account isn't.
    static void TellLooks()
    {
        if (Hub.dataManager.PlayerProfileData.isDataChanged && !Session.isWebAPILoginRunning) Session.UpdateProfile();
    }

    // While the line was down, the game may have missed news about the player. The profile brings them.
    void OnConnectionChanged(bool stands)
    {
        if (!stands) isStale = true;
        else if (isStale) Session.GetProfile();
    }

    // After a call whose answer was lost, the profile tells what the server has done; perhaps it was the profile itself that never came.
    // It is fetched only when the main screen is bare.
    void CatchUp()
    {
        if (!CanAsk || !Needs.IsConnected || Session.IsFetching || MainMenuScreen.Instance is not { Visible: true }) return;
        if (PopupPriority.Instance!.CheckAnyActiveScreen() && !Session.IsHardUpdateAvailable()) return;
        TellLooks();
        if (hasLostAnswer || !Session._GetProfileLoaded || Session.IsProfileOfYesterday) Session.GetProfile();
        hasLostAnswer = false;
    }

    // As soon as the event line stands, fetches what the loader hasn't.
    void RefreshProfile()
    {
        if (!CanAsk || !MySocketManager.Instance.isGlobalConnect) return;
        Cancel(RefreshProfile);
        var isFresh = Session._GetProfileCalledOnLoader && (Session._GetProfileLoaded || Session.IsFetching);
        Session._GetProfileCalledOnLoader = false;
        isStale = !isFresh || !Session._GetProfileLoaded;
        if (!isFresh) Session.GetProfile();
        Session.CallLoadDefaultDataFromServer();
    }
}
