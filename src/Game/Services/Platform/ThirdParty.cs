namespace Strivane.Game;

/// <summary>What the platform offers around the game: the connection, leaderboards and achievements; and the words to mask.</summary>
public sealed class ThirdParty() : Node("ThirdParty")
{
    bool b_leaderBoard, b_loadAchievements; // a view waits for the sign-in

    /// <summary>The older configuration names a newer version.</summary>
    public bool is_updateAvailable;

    public static ThirdParty Instance => App.Current.Get<ThirdParty>();

    public AbusiveWords abusiveWords => field ??= LoadAbusiveWordsDictionary();

    IPlayPlatform Platform => App.Get<IPlayPlatform>();

    protected override void OnWake() => App.Get<InternetCheck>().onConnectionUpdate.Add(this, CheckInternet_OnCurrentNetworkStatus);

    protected override void OnStart()
    {
        if (GameProperties.IsInGamesPlatform && IsInternetAvailable()) AuthenticatePlayer(static _ => { });
    }

    /// <summary>The app-wide test. With the probe switched on, the game is offline until the probe is ready, or the line stands.</summary>
    public bool IsInternetAvailable()
    {
        if (GameManager.Instance.dataManager.appJSONData.pingPong.isOn == 0) return InternetCheck.IsConnected;
        return InternetReachability.Instance is { _IsPingPongReady: true, IsAvailable: true } or { IsSocketAvailable: true };
    }

    /// <summary>Signs in to the platform's games; a player who is signed in already gets no answer.</summary>
    public void AuthenticatePlayer(Action<bool> argResult)
    {
        if (Platform.SignedIn) return;
        Platform.SignIn(signedIn =>
        {
            var leaderBoard = b_leaderBoard;
            var achievements = b_loadAchievements;
            b_leaderBoard = b_loadAchievements = false;
            if (signedIn) GameProperties.IsInGamesPlatform = true;
            else App.Log.Info("-------- Encounter some problem while login");
            argResult(signedIn);
            if (!signedIn) return;
            if (leaderBoard) Open(Platform.ShowLeaderboard);
            else if (achievements) Open(Platform.ShowAchievements);
        });
    }

    public void LogOutPlayer()
    {
        if (!Platform.SignedIn) return;
        GameProperties.IsInGamesPlatform = false;
        Platform.SignOut();
    }

    public void ReportScoreFunc(int a_score, string leaderboardID)
    {
        if (Platform.SignedIn)
            Platform.ReportScore(a_score, leaderboardID, posted =>
            {
                if (posted) App.Log.Info("Score Posted successfully");
            });
    }

    /// <summary>Reports an achievement once per machine.</summary>
    public void ReportAchievements(string a_achievementID, string achievementName)
    {
        if (Platform.SignedIn && App.Settings.GetInt(a_achievementID) == 0)
            Platform.ReportAchievement(a_achievementID, achievementName, reported =>
            {
                if (reported) App.Settings.Set(a_achievementID, 1);
            });
    }

    public void LoadLeaderBoard(Action<bool> argResult) => Show(Platform.ShowLeaderboard, ref b_leaderBoard, argResult);
    public void LoadAchievements(Action<bool> argResult) => Show(Platform.ShowAchievements, ref b_loadAchievements, argResult);

    /// <summary>Whether another app is installed, so that a link can open it. Desktops open web addresses instead.</summary>
    public static bool IsGameInstalled(string pkg) => false;

    /// <summary>The same question for an app of the house; that one is missing is noted down.</summary>
    public bool CheckAppInstalled(string pckgName)
    {
        if (IsGameInstalled(pckgName)) return true;
        if (App.Settings.GetInt("InHouseCallBack") == 0) App.Settings.Set("InHouseCallBack", 1);
        return false;
    }

    void Show(Action view, ref bool waits, Action<bool> argResult)
    {
        if (Platform.SignedIn)
        {
            argResult(true);
            Open(view);
            return;
        }
        waits = true;
        AuthenticatePlayer(argResult);
    }

    // Whoever has just signed in, here or there, hasn't reported his wins yet.
    static void Open(Action view)
    {
        Achievements.SetAchievements();
        view();
    }

    void CheckInternet_OnCurrentNetworkStatus(string status)
    {
        if (status != "true") App.Log.Info(nameof(CheckInternet_OnCurrentNetworkStatus));
    }

    public AbusiveWords LoadAbusiveWordsDictionary() =>
        SVResourceHandler.Instance.GetTextAsset("AbusiveWords") is { } text ? Json.Read<AbusiveWords>(text) : new();
}
