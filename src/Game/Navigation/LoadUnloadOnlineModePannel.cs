using System.Numerics;
using State = Strivane.Game.MainMenuUIPanelState;

namespace Strivane.Game;

/// <summary>Leads from one panel of the main menu to another. It keeps no stack, but knows from where each was opened.</summary>
public sealed class LoadUnloadOnlineModePannel() : Node("LoadUnloadOnlineModePannel")
{
    const float LeavingTime = 0.14f, EnteringTime = 0.25f, DarkeningTime = 0.4f;

    readonly Dictionary<State, State> openedFrom = [];
    Tween? leaving, entering;
    Action? loadedCallback;

    public static LoadUnloadOnlineModePannel? GetInstance() => App.Current.Find<LoadUnloadOnlineModePannel>();

    /// <summary>
    /// Told at each change of panels; those that stand around the main screen are told as <see cref="State.MainMenuScreen"/>.
    /// </summary>
    public Signal<State> MainMenuStateChangeEvent { get; } = new();

    /// <summary>Told at each change of panels.</summary>
    public Signal<State> AllMainMenuStateChangeEvent { get; } = new();

    /// <summary>The panels have been exchanged, or one begins to slide.</summary>
    public Signal stateChanged { get; } = new();

    public State _OnlineCurrState { get; set; }
    public State onlinepreviousState { get; private set; }

    /// <summary>A change is under way; others are refused.</summary>
    public bool inTransition { get; private set; }

    /// <summary>No panel is sliding in.</summary>
    public bool IsAnimOver { get; private set; } = true;

    // Where the back buttons of these panels lead.
    public State lobbyEscPanel { get; private set; }
    public State storeEcsPanel { get; private set; }
    public State nocoincashEcsPanel => OpenedFrom(State.PanelNotEnoughCoin);
    public State pvpEcsPanel { get; private set; }
    public State onlineModeSelectionEcsPanel { get; private set; } = State.MainMenuScreen;

    /// <summary>Changes to a panel.</summary>
    /// <param name="state">The panel.</param>
    /// <param name="isblackBgOn">Callers may say it, but what is darkened follows from the panel.</param>
    /// <param name="argFlash">At once; else when the old one has gone.</param>
    public void OnlineTransitionToState(State state, bool isblackBgOn, bool argFlash)
    {
        if (inTransition || !Exists(state)) return;
        EscStateHandle(state);
        ShowFrame(state);
        Begin(state);
        BroadcastUIState(state);
        _OnlineCurrState = state;
        if (state == State.MainMenuScreen) GameManager.Instance.gameMode = GameMode.None;
        if (argFlash || onlinepreviousState is State.StatsPanel or State.GuestLoginScreen) OnlineUnload(0, default);
        else Leave(Motion.Aside);
    }

    /// <summary>
    /// Changes to a panel with a slide. The frame, the way back and the listeners follow also when the change is refused.
    /// </summary>
    public void OnlineTransitionToState(State state, AnimationType type)
    {
        if (!Exists(state)) return;
        EscStateHandle(state);
        Slide(state, type);
    }

    /// <summary>From where a panel was opened. What was shown last may be another, to which a challenge has called the player.</summary>
    public State OpenedFrom(State panel) => openedFrom.GetValueOrDefault(panel, State.MainMenuScreen);

    /// <summary>Slides back from a panel to where it was opened from. That one isn't opened anew, so it keeps its own way back.</summary>
    public void GoBackFrom(State panel)
    {
        if (_OnlineCurrState == panel) Slide(OpenedFrom(panel), AnimationType.LEFTENTRY);
    }

    void Slide(State state, AnimationType type)
    {
        ShowFrame(state);
        BroadcastUIState(state);
        if (type == AnimationType.SCALE) OnlineTransitionToState(state, isblackBgOn: true, argFlash: false);
        if (type == AnimationType.SCALE || inTransition) return;
        Begin(state);
        _OnlineCurrState = state;
        Leave(Way(type));
        stateChanged.Raise();
    }

    /// <summary>
    /// Slides the panel in that has just been shown, and tells it when it stands.
    /// With <see cref="AnimationType.SCALE"/> nothing happens.
    /// </summary>
    public void DisplayEntryAnimation(AnimationType type, Action? callback = null)
    {
        var panel = Panel(_OnlineCurrState);
        if (panel == null || type == AnimationType.SCALE) return;
        EndEntry();
        loadedCallback = callback;
        IsAnimOver = false;
        entering = panel.SlideIn(EnteringTime, Way(type)).Then(() =>
        {
            EndEntry();
            stateChanged.Raise();
        });
    }

    public void EnableTransition() => inTransition = false;

    bool Exists(State state)
    {
        if (Panel(state) != null) return true;
        App.Log.Warn($"There is no panel {state}");
        return false;
    }

    void Begin(State state)
    {
        inTransition = true;
        onlinepreviousState = _OnlineCurrState;
        leaving?.Stop();
        EndEntry();
        App.Get<IntroSceneCanvas>().CloseCovers();
        Darken(state is State.PanelQuit or State.PanelMaintenance);
    }

    void Leave(Vector2 way)
    {
        var panel = Panel(onlinepreviousState);
        if (panel == null)
        {
            OnlineUnload(EnteringTime, way);
            return;
        }
        panel.TakesTouches = false;
        leaving = panel.SlideOut(LeavingTime, way).Then(() => OnlineUnload(EnteringTime, way));
    }

    /// <summary>Exchanges the panels.</summary>
    void OnlineUnload(float seconds, Vector2 way)
    {
        foreach (var (state, panel) in App.Get<IntroSceneCanvas>().dictUIPanels.ToArray())
            if (state != _OnlineCurrState || state == onlinepreviousState) panel.Active = false;
        if (Panel(_OnlineCurrState) is { } next)
        {
            ShowFrame(_OnlineCurrState); // a refused slide may have changed it
            next.TakesTouches = true;
            next.SlideIn(seconds, way);
            next.Active = true;
            App.Log.Info($"The panel {_OnlineCurrState} is shown");
        }
        inTransition = false;
        stateChanged.Raise();
    }

    void EndEntry()
    {
        entering?.Stop();
        entering = null;
        IsAnimOver = true;
        var callback = loadedCallback;
        loadedCallback = null;
        callback?.Invoke();
    }

    void ShowFrame(State state)
    {
        var menu = ItroGameController.GetInstance();
        if (menu == null)
        {
            App.Log.Info("<color=red>Null Objects found</color>");
            return;
        }
        UIHeader(menu.uiMainMenuHeader, state);
        UIFooter(menu.uiMainMenuFooter, state);
    }

    static void UIHeader(UIMainMenuHeader header, State state)
    {
        header.MakeRoom(forSettings: state is State.MainMenuScreen or State.PanelQuit);
        if (PanelRules.WithHeader.Contains(state)) header.Show();
        else header.Hide();

        // Who is still choosing his first name has no account that the store could sell to.
        var isNewcomer = state == State.GuestLoginScreen && GameManager.Instance.dataManager.PlayerProfileData.loginType == LoginType.None;
        if (state == State.Store || isNewcomer) header.HidePlus();
        else header.ShowPlus();
    }

    static void UIFooter(UIMainMenuFooter footer, State state)
    {
        if (footer.TabOf(state) is { } tab) footer.SetInitialButtons(tab);
        footer.Active = PanelRules.WithFooter.Contains(state);
    }

    void BroadcastUIState(State state)
    {
        MainMenuStateChangeEvent.Raise(PanelRules.AroundMainScreen.Contains(state) ? State.MainMenuScreen : state);
        AllMainMenuStateChangeEvent.Raise(state);
    }

    void EscStateHandle(State state)
    {
        // Nobody goes back to the offers of coins, or to a search that has ended. One that still waits leads only to a friend's profile.
        var from = _OnlineCurrState;
        var isOver = from == State.PanelNotEnoughCoin || (from == State.SearchingPlayerPannel && state != State.OtherPlayerStats);
        if (isOver) from = OpenedFrom(from);
        if (from == state) return;
        var isOfferInStore = from == State.Store && state == State.PanelNotEnoughCoin;
        openedFrom[state] = isOfferInStore ? State.MainMenuScreen : from;
        if (!PanelRules.PassedThrough.TryGetValue(state, out var passedThrough) || passedThrough.Contains(_OnlineCurrState)) return;
        switch (state)
        {
            case State.Store:
                storeEcsPanel = from;
                break;
            case State.NewLobby:
                lobbyEscPanel = from;
                break;
            case State.OnlineSelectModePanel or State.Online1v1SelectModePanel:
                if (GameManager.Instance.dataManager.PlayerProfileData.loginType == LoginType.Facebook) onlineModeSelectionEcsPanel = from;
                break;
            default:
                pvpEcsPanel = from;
                break;
        }
    }

    // The question whether to leave doesn't fill the screen.
    static void Darken(bool on)
    {
        var dim = App.Current.Get<IntroSceneCanvas>().bgBlackPannel;
        if (on) dim.Active = true;
        dim.FadeTo(on ? 1 : 0, DarkeningTime).Then(() => dim.Active = dim.Alpha > 0);
    }

    static Vector2 Way(AnimationType type) => type == AnimationType.TOPENTRY ? Motion.Down : Motion.Aside;

    static MenuPanel? Panel(State state) => App.Current.Get<IntroSceneCanvas>().GetPanel(state);
}
