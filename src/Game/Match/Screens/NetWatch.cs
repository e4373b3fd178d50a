namespace Strivane.Game;

/// <summary>While it is active it checks the connection, and brings up the screen for a lost one after three failures in a row.</summary>
public sealed class NetWatch : Node
{
    const int Failures = 3;
    const float Interval = 2;

    readonly MatchScene scene;
    int noNetCounter;

    public NetWatch(MatchScene scene) : base("NetWatch")
    {
        this.scene = scene;
        Active = false;
    }

    /// <summary>A check has found the internet.</summary>
    public Signal Found { get; } = new();

    /// <summary>Counts one check.</summary>
    public void CheckInternetInGame(bool Status)
    {
        noNetCounter = Status ? 0 : noNetCounter + 1;
        if (Status) Found.Raise();
        if (noNetCounter < Failures) return;
        var shown = scene.pScreenController.currScreen;
        if (shown is Screens.ScreenNoInternet or Screens.ScreenSyncInProgress or Screens.ScreenGameOver) return;
        App.Log.Error($"No internet in {noNetCounter} checks, on {shown}");
        noNetCounter = 0;
        scene.ShowScreen(Screens.ScreenNoInternet);
    }

    protected override void OnShow()
    {
        if (GameManager.Instance.dataManager.appJSONData.pingPong.isOn == 0) Run(InitNetCheckLoop());
        else EventManager.Instance.RegisterEvent(InternetReachability.EInternetCheck.InternetCheck, CheckInternetInGame);
    }

    protected override void OnHide() =>
        App.Find<EventManager>()?.UnRegisterEvent(InternetReachability.EInternetCheck.InternetCheck, CheckInternetInGame);

    IEnumerable<Wait> InitNetCheckLoop()
    {
        while (true)
        {
            yield return Wait.Seconds(Interval);
            CheckInternetInGame(scene.IsInternetAvailable());
        }
    }
}
