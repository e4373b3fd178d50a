namespace Strivane.Game.Modes.Tutorial;

/// <summary>The scene of the tutorial: a board without rules, a teacher, and the way on to the first match or the menu.</summary>
public sealed class TutorialGameStateMain : MatchScene
{
    /// <summary>Seconds until the player may skip the tutorial, even if his profile hasn't come.</summary>
    const float ProfilePatience = 3;

    public TutorialGameStateMain() : base("TutorialGameStateMain")
    {
        Running = new(this);
        SetStates(new TutorialGameStateLoading(this), Running, new TutorialGameStateCompleted(this));
        pScreenController.Add(new TutorialRunningScreen(this));
        pScreenController.Add(new TutorialPanelPlayNow(this));
        pScreenController.Add(new TutorialPanelNoInternet(this));
    }

    public static TutorialGameStateMain? Instance => App.Current.Find<TutorialGameStateMain>();

    public TutorialGameStateRunning Running { get; }
    public TutorialMainHudHandler hudHandler { get; internal set; } = null!;

    /// <summary>The tutorial may be skipped: it is known which scene comes next, or that has taken too long.</summary>
    public Signal OnStartLoadingNextScene { get; } = new();

    public bool IsOnline => IsInternetAvailable() && Needs.IsConnected;

    protected override string NextScene => Lessons.IsFirstMatchOver ? base.NextScene : Lessons.FirstMatch;

    static SessionManager Session => SessionManager.Instance;

    public void OpenSceneIfInternetAvailable()
    {
        if (IsOnline) ExitToMainMenu();
        else ShowScreen(Screens.ScreenNoInternet);
    }

    /// <summary>Goes on to the menu, or to the first match if that hasn't been played.</summary>
    public override void ExitToMainMenu()
    {
        if (IsLeft) return;
        LoadAsyncScene();
        base.ExitToMainMenu();
    }

    protected override void OnWake()
    {
        base.OnWake();
        // Counted at the start, so that no later login leads here again, whatever happens from here on.
        GameProperties.HelpCount++;
        InGameNotification.isInvetred = false;
        App.Settings.Set(Constant.prefasFTUEPlayer, -1);
        Session.GetProfile();
        Session.EmitSpinWheelTimeRequest(Spins.TakeTime, isOnPause: true);
        Cancel(LoadAsyncScene);
        Run(Preload());
        After(ProfilePatience, OnStartLoadingNextScene.Raise);
    }

    protected override void OnFrame(float time)
    {
        if (IsLeft || PopupPriority.Instance!.CheckForActiveScreen(PriorityPanelState.PanelAccountDeleted)) return;
        Board.Engine.Update(time);
        base.OnFrame(time);
    }

    // The profile tells which scene comes next.
    IEnumerable<Wait> Preload()
    {
        yield return Wait.Until(static () => Session._GetProfileLoaded);
        OnStartLoadingNextScene.Raise();
        if (!IsLeft) LoadAsyncScene();
    }
}
