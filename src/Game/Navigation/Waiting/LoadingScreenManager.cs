namespace Strivane.Game;

/// <summary>
/// Leads from scene to scene. Where the configuration wants it, the loading screen covers the way for as long as it takes.
/// </summary>
public sealed class LoadingScreenManager : Node
{
    const float LeavingTime = 0.25f;

    readonly LoadingScreen loadingScreen;
    Routine? loading;
    Tween? leaving;

    public LoadingScreenManager() : base("LoadingScreenManager")
    {
        Persistent = true;
        Layer = Layers.Waiting;
        loadingScreen = Add(new LoadingScreen());
    }

    static LoadingScreenManager Instance => App.Current.Get<LoadingScreenManager>();

    public static void LoadScene(string screenName, bool additive = false)
    {
        var operation = App.Current.Scenes.Load(screenName, additive);
        LoadScene(() => operation);
    }

    /// <summary>Starts a preloaded scene. It is asked for as late as possible, for another may be preloaded meanwhile.</summary>
    public static void LoadScene(Func<SceneLoad> operation)
    {
        HideBannerOnScreenTransation();
        Instance.Stop(Instance.loading);
        Instance.loading = Instance.Run(Instance.FadeAndLoadScene(operation));
    }

    public static void EnableFakeLoading() => Instance.Show(true);
    public static void DisableFakeLoading() => Instance.Show(false);

    public static void HideBannerOnScreenTransation() => BannerAdsController.onDidBannerShow(BannerScreen.BANNER_NONE, false);

    IEnumerable<Wait> FadeAndLoadScene(Func<SceneLoad> operation)
    {
        Show(GameManager.Instance.dataManager.appJSONData.settings.isCustomLoadingEnable == 1);
        yield return Wait.EndOfFrame;
        SceneLoad load;
        do
        {
            load = operation();
            load.Allow();
            yield return load;
        }
        while (load.Dropped && operation() != load);
        yield return Wait.EndOfFrame;
        Show(false);
    }

    void Show(bool on)
    {
        GameManager.Instance.isLoadingEnable = on;
        leaving?.Stop();
        if (on)
        {
            loadingScreen.Alpha = 1;
            loadingScreen.Active = true;
        }
        else if (loadingScreen.Active) leaving = loadingScreen.FadeTo(0, LeavingTime).Then(() => loadingScreen.Active = false);
    }
}
