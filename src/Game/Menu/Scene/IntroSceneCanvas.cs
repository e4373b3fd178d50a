namespace Strivane.Game;

/// <summary>The canvas of the main menu, with the table of its panels.</summary>
public sealed partial class IntroSceneCanvas : Node
{
    const int AbovePanels = 1;

    readonly IReadOnlyDictionary<MainMenuUIPanelState, Func<MenuPanel>> makers;
    readonly Dictionary<MainMenuUIPanelState, MenuPanel> made = [];
    readonly Background lounge;

    /// <summary>Darkens what lies behind a panel that doesn't fill the screen.</summary>
    public readonly Dim bgBlackPannel;

    public IntroSceneCanvas(IReadOnlyDictionary<MainMenuUIPanelState, Func<MenuPanel>> panels) : base("Canvas")
    {
        makers = panels;
        Add(new Background());
        Add(lounge = new Background("background-3") { Name = "Lounge", Active = false, Alpha = 0 });
        Add(new WideCourtyard());
        Online = Add(new Node("Online"));
        bgBlackPannel = Online.Add(new Dim { Name = "BlackBg", Active = false, Alpha = 0 });
    }

    public static IntroSceneCanvas? GetInstance() => App.Current.Find<IntroSceneCanvas>();

    /// <summary>The panels made so far: each when it's first asked for, the others soon after the menu has shown.</summary>
    public IReadOnlyDictionary<MainMenuUIPanelState, MenuPanel> dictUIPanels => made;

    /// <summary>Explains the two kinds of game, above whichever panel asks.</summary>
    public PanelTypeInfo panelTypeInfo => field ??= AddAbove(new PanelTypeInfo());

    /// <summary>A chest's popup is open.</summary>
    public static bool isGachaPopup => ViewManager.GetEnabledView() != null;

    internal Node Online { get; }

    static GameManager Hub => GameManager.Instance;
    static APIPlayerProfileData Profile => Hub.dataManager.PlayerProfileData;
    static Configuration.Settings Switches => Hub.dataManager.appJSONData.settings;
    static LoadUnloadOnlineModePannel Navigator => App.Current.Get<LoadUnloadOnlineModePannel>();
    static MainMenuUIPanelState Panel => Navigator._OnlineCurrState;

    /// <summary>The panel of a state; null if the menu has none.</summary>
    public MenuPanel? GetPanel(MainMenuUIPanelState state)
    {
        if (made.TryGetValue(state, out var panel) || !makers.TryGetValue(state, out var make)) return panel;
        panel = make();
        panel.State = state;
        panel.Name = state.ToString();
        panel.Active = false;
        return made[state] = Online.Add(panel);
    }

    /// <summary>The courtyard takes the colours of the VIP lounge, or its own again.</summary>
    public void ShowLounge(bool shown)
    {
        lounge.Active |= shown;
        lounge.FadeTo(shown ? 1 : 0, 0.4f).Then(() => lounge.Active = shown);
    }

    /// <summary>Adds what frames the panels, or covers them.</summary>
    internal T AddAbove<T>(T node) where T : Node
    {
        node.Layer = AbovePanels;
        return Online.Add(node);
    }

    /// <summary>What a panel has opened above itself goes with it.</summary>
    internal void CloseCovers()
    {
        Online.Children.OfType<PanelTypeInfo>().FirstOrDefault(static explanation => explanation.Active)?.OnClickClose();
        foreach (var dialog in Online.Children.OfType<Dialog>().Where(static dialog => dialog.IsOpen).ToArray()) dialog.Close();
    }

    protected override void OnShow()
    {
        App.Input.MultiTouch = false;
        Hub.powerUpManager.InitValue();
        Navigator.AllMainMenuStateChangeEvent.AddWhileShown(this, OnUIStateChanged);
        if (Switches.enable_snow > 0) OnSnowEffect();
        Run(StrikerOfferTimer());
    }

    protected override void OnHide()
    {
        App.Input.MultiTouch = true;
        App.Find<GameManager>()?.loadChallangeList = false;
    }

    protected override void OnStart()
    {
        Run(HideSplashBanner());
        Sound_handler.Instance.Stop_GameWinner();
        FacebookHandler.GetInstance()?.SetFbName();
        Navigator.OnlineTransitionToState(NewIntroSceneCanvas.FirstPanel(), isblackBgOn: false, argFlash: true);
        Hub.gameMode = GameMode.None;
        if (MySocketManager.Instance.fbAutoLogout) After(0.3f, ShowLoggedOut);
        AppsFlyerEventHandler.DeviceInfoEvent();
        CReferralManager.instance?.SyncREData();
        Run(MakePanels());
    }

    static void ShowLoggedOut()
    {
        if (Panel != MainMenuUIPanelState.SelectLoginScreen) Flash(MainMenuUIPanelState.SelectLoginScreen);
    }

    static IEnumerable<Wait> HideSplashBanner()
    {
        yield return Wait.EndOfFrame;
        AdController.instance.HideBanner(AdType.Banner_SPLASH);
        AdController.instance.DestroyBanner(AdType.Banner_SPLASH);
    }

    IEnumerable<Wait> MakePanels()
    {
        foreach (var state in makers.Keys)
        {
            yield return Wait.Frame;
            GetPanel(state);
        }
    }
}
