namespace Strivane.Game;

/// <summary>
/// The controller of the main menu: it holds the canvas and what frames its panels, and asks the server for what they show.
/// </summary>
public sealed partial class ItroGameController : Node
{
    public const float CountingTime = 1;

    public readonly UIMainMenuHeader uiMainMenuHeader;
    public readonly UIMainMenuFooter uiMainMenuFooter;

    /// <summary>The rating prompt was asked for in the settings.</summary>
    public bool isRateClicked;

    public ItroGameController(IReadOnlyDictionary<MainMenuUIPanelState, Func<MenuPanel>> panels) : base("GameController")
    {
        Add(new LoadUnloadOnlineModePannel());
        Add(new PopupManager());
        Add(new IntroScript());
        Add(new RefHolderOnline());
        Add(new Achievements());
        var canvas = Add(new IntroSceneCanvas(panels));
        uiMainMenuHeader = canvas.AddAbove(new UIMainMenuHeader());
        uiMainMenuHeader.Hide();
        uiMainMenuFooter = canvas.AddAbove(new UIMainMenuFooter { Active = false });
        Add(new ButtonHandler());
    }

    public static ItroGameController? GetInstance() => App.Current.Find<ItroGameController>();

    /// <summary>A table was found, and the match is about to begin.</summary>
    public Signal delegateOnGameJoined { get; } = new();

    /// <summary>The tables of the video rewards were asked for when the menu came up.</summary>
    public bool videoAdsRequestWasFired { get; private set; }

    static GameManager Hub => GameManager.Instance;
    static SessionManager Session => SessionManager.Instance;
    static LoginType Login => Hub.dataManager.PlayerProfileData.loginType;
    static bool IsOnline => ThirdParty.Instance.IsInternetAvailable();

    /// <summary>Counts a pill from one amount to another.</summary>
    public static void TextAnimation(CurrencyPill text, long amount, long finalAmount)
    {
        text.Amount = amount;
        text.CountTo(finalAmount, CountingTime);
    }

    /// <summary>Ticks a text half of the way up to an amount, and then lets it jump there.</summary>
    public void IncreamentalTextAnimation(Label argText, int argAddAmount, int argFinalAmount) =>
        Run(Tick(argText, argAddAmount, argFinalAmount));

    /// <summary>Opens the wheel for who came by its reminder, as soon as its waiting time is known.</summary>
    public void FireLnsSpinWheel()
    {
        Cancel(SpinWheel);
        Every(1, SpinWheel);
    }

    public void RequestSpinWheelTime(bool isOnPause)
    {
        if (Login != LoginType.None) Session.EmitSpinWheelTimeRequest(Spins.TakeTime, isOnPause);
    }

    protected override void OnWake()
    {
        App.Focused.Add(this, OnFocused);
        MySocketManager.Instance.ConnectionChanged.Add(this, OnConnectionChanged);
    }

    protected override void OnShow()
    {
        videoAdsRequestWasFired = IsOnline;
        if (videoAdsRequestWasFired) Session.RequestMenuAds();
        if (NotificationScheduler.Instance.WOFRecieved) FireLnsSpinWheel();
        Hub.isInResumeFlow = false;
        Hub.resumeGameFunctionality.OnResumeGameAction.Raise();
        if (Needs.IsConnected) SocketAddBuddy.EmitRequestBuddyList(Login == LoginType.Facebook, true, true, true);
    }

    protected override void OnStart()
    {
        RequestSpinWheelTime(isOnPause: false);
        if (!Hub.isTimeOfPlayerCountFetch || (App.Now - Hub.timeOfPlayerCountFetch).Minutes >= 3) SocketPlayerCount.EmitPlayerCount();
        if (Login != LoginType.None) Session.OfflineDataSynching();
        if (!Hub.isAppJSONDataFetched) Run(GetAppJSONData());
    }

    /// <summary>
    /// Fetches the configuration that the loader hasn't, whatever the probe says: only the server can correct the probe's address.
    /// Without the internet the kept one says which updates there are.
    /// </summary>
    static IEnumerable<Wait> GetAppJSONData()
    {
        Hub.onModeState.Raise();
        if (InternetReachability.Instance.IsUndecided) yield return Wait.While(static () => InternetReachability.Instance.IsUndecided);
        if (InternetCheck.IsConnected) Session.CallGetJsonData();
        if (!IsOnline) Session.ShowUpdate();
    }

    static IEnumerable<Wait> Tick(Label text, int amount, int final)
    {
        for (var step = 1; step <= 20; step++)
        {
            yield return Wait.Seconds(0.05f);
            text.Text = Constant.ViewFormatPrize(final - amount + step * (amount / 40));
        }
        yield return Wait.Frame;
        text.Text = Constant.ViewFormatPrize(final);
    }

    void OnFocused(bool focused)
    {
        if (!focused) RequestSpinWheelTime(isOnPause: true);
    }

    // The menu may have opened without its server.
    void OnConnectionChanged(bool stands)
    {
        if (stands && !Hub._IsSpinWheelTimeFetched) RequestSpinWheelTime(isOnPause: false);
    }

    void SpinWheel()
    {
        var isWanted = NotificationScheduler.Instance.WOFRecieved;
        if (isWanted && (Hub.dataManager.spinWheelTime.d.timer == -1 || !IsOnline)) return;
        Cancel(SpinWheel);
        if (isWanted) FreeChips.Instance?.SpinWheelClick(argPNS: true);
    }
}
