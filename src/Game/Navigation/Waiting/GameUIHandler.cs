namespace Strivane.Game;

/// <summary>The loader that stands around adverts.</summary>
public sealed class GameUIHandler : Node
{
    Routine? hideRoutine;

    public GameUIHandler() : base("GameUIHandler")
    {
        Persistent = true;
        Layer = Layers.Waiting;
    }

    public static GameUIHandler instance => App.Current.Get<GameUIHandler>();

    // Made when first needed: its buttons would have the first frame wait for a font.
    LoadingUIHandler loadingUI => field ??= Add(new LoadingUIHandler());

    public void ShowLoading(float timer, Action retryCallback) => loadingUI.ShowLoader(timer, retryCallback);
    public void HideLoading() => loadingUI.HideLoader();
    public bool IsShowingLoader() => loadingUI.IsShowingLoader();
    public bool IsRetryOn() => loadingUI.IsRetryOn();

    public void ShowSimpleLoading(string source, LoadingColor lc, bool hideRectBanner)
    {
        loadingUI.ShowSimpleLoader(lc, hideRectBanner);
        if (source.Length > 0) App.Log.Info($"<color=yellow>Show simple loader from : {source}</color>");
    }

    public void HideSimpleLoading(string source)
    {
        if (!IsShowingLoader()) return;
        loadingUI.HideSimpleLoader();
        App.Log.Info($"<color=yellow>Hiding simple loader from : {source}</color>");
    }

    /// <summary>Hides the loader after so many seconds, if it is shown now.</summary>
    public void HideSimpleLoaderWait(float sec)
    {
        Stop(hideRoutine);
        hideRoutine = Run(WaitAndHide(sec));
    }

    IEnumerable<Wait> WaitAndHide(float sec)
    {
        if (!IsShowingLoader()) yield break;
        yield return Wait.Seconds(sec);
        HideSimpleLoading("HideSimpleLoaderWait");
    }
}
