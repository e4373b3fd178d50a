namespace Strivane.Game;

/// <summary>
/// The scene in which the game starts. It counts the start and leads to the menu: without a login at once, before it is seen;
/// with one, as soon as the server's data are there, or it is plain that they won't come. It waits for no advert but its own banner.
/// </summary>
public sealed partial class Loader() : Node(GameScenes.First)
{
    // Seconds: for all of it, and for the first sign of life from the server.
    const float waitTimeOfConnection = 10, waitTimeOfLine = 2;

    bool isInitialized;
    double began;

    public static Loader? Instance => App.Current.Find<Loader>();

    static GameManager Hub => GameManager.Instance;
    static SessionManager Session => SessionManager.Instance;
    static bool IsOnline => ThirdParty.Instance.IsInternetAvailable();

    /// <summary>Switches the whole log of this run on or off.</summary>
    public void SetLogs(bool on) => App.Log.On = on;

    protected override void OnStart()
    {
        GameProperties.LoaderCount++;
        App.Settings.Set(Constant.gameCount, App.Settings.GetInt(Constant.gameCount) + 1);
        if (!App.Settings.Has("rateusFrequency")) App.Settings.Set("rateusFrequency", 3);
        FlushPreviousVersionData();
        Hub.firebaseManager.FireFirstTimeFTUE(FirebaseConstants.ftueKeyTutorialScreenLoad);
        Hub.gameUtility.LoadSceneAsync("IntroScene");
        HandleInitializationComplete();
    }

    /// <summary>Decides whether there is anything to wait for; only the first call counts.</summary>
    public void HandleInitializationComplete()
    {
        if (isInitialized) return;
        isInitialized = true;
        var hasLogin = Hub.dataManager.PlayerProfileData.loginType != LoginType.None;
        if (hasLogin && (IsOnline || InternetReachability.Instance.IsUndecided)) Run(CallIntroSceneWithDelay());
        else CallIntroScene();
    }

    /// <summary>Opens the menu. The loading screen fades into it, if it has been shown at all.</summary>
    public void CallIntroScene()
    {
        Hub.gameUtility.asyncOperation?.Allow();
        LoadingScreenManager.DisableFakeLoading();
    }

    IEnumerable<Wait> CallIntroSceneWithDelay()
    {
        began = App.Time;
        LoadingScreenManager.EnableFakeLoading();
        // The line comes first: where the server no longer knows the token, it signs the player out, while a call would bar the game.
        var line = MySocketManager.Instance;
        yield return Wait.Until(() => IsLineReady(line) || line.FailedAttempts > 0 || HasWaited(waitTimeOfLine));
        yield return Wait.Until(() => !InternetReachability.Instance.IsUndecided || HasWaited(waitTimeOfLine));
        if (IsLineReady(line) && IsOnline)
        {
            RequestData();
            yield return Wait.Until(() => IsDataLoaded || !Session.IsFetching || HasWaited(waitTimeOfConnection));
            if (IsDataLoaded && !IosDeviceConfiguration.IsLowerEnd(LowerEndTagPlacment.NONE))
            {
                StartAdverts();
                yield return Run(Hub.RequestSplashBanner());
            }
        }
        CallIntroScene();
    }

    void StartAdverts()
    {
        Hub.InitAdController();
        if (!AdController.instance.IsAdAvailable(AdType.INTERSTITIAL)) App.Log.Info("========Both the ads are not available========");
    }

    static bool IsLineReady(MySocketManager line) => line.isGlobalConnect || GameProperties.LoaderCount == 1;

    static bool IsDataLoaded => Session is { _GetJsonDataLoaded: true, _GetProfileLoaded: true, _LoadDefaultDataFromServerLoaded: true };

    bool HasWaited(float seconds) => App.Time >= began + seconds;

    static void RequestData()
    {
        if (Session._GetProfileRequested) return;
        Session.CallGetJsonData();
        Session.CallGetProfile();
        Session.CallLoadDefaultDataFromServer();
        PowerUpManager.instance.getPowerupsJson.GetJson();
    }
}
