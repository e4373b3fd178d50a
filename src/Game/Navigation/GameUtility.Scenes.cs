namespace Strivane.Game;

// The kind of the running scene, and the way to the next one. One preloaded scene waits at a time.
public partial class GameUtility
{
    const string Menu = "IntroScene";

    static readonly Dictionary<string, SceneState> kinds = new()
    {
        [Menu] = SceneState.MAINMENU,
        ["GameScene"] = SceneState.COMPUTER,
        ["LocalMode"] = SceneState.LMP,
        ["LocalModeScene"] = SceneState.LMP,
        ["OnlineModeScene"] = SceneState.OMP,
        ["RefactoredGame"] = SceneState.OMP,
        ["Teamup"] = SceneState.OMP,
        ["ChallengerSeries"] = SceneState.CHALLENGE,
        ["ChallengerSeriesNew"] = SceneState.CHALLENGE,
        ["Loader"] = SceneState.LOADER,
        ["Tutorial"] = SceneState.TUTORIAL,
        ["TransitionScene"] = SceneState.TRANSITION,
        ["TutorialMatch"] = SceneState.TUTORIALMATCH,
        ["Sandbox"] = SceneState.SANDBOX,
    };

    SceneState running;

    /// <summary>The mode that runs now. It follows the scene, before the scene's first frame.</summary>
    public static SceneState currentSceneState { get => Instance.running; set => Instance.running = value; }

    public SceneLoad? asyncOperation { get; private set; }

    protected override void OnWake() => App.Scenes.Changed.Add(this, _ => running = GetActiveScene());

    public static bool IsInMenu => GetActiveScene() == SceneState.MAINMENU;

    public static SceneState GetActiveScene() => kinds.GetValueOrDefault(App.Current.Scenes.Active);

    public static bool IsTeamUpScene() => App.Current.Scenes.Active == "Teamup";

    /// <summary>Builds a scene in the background and holds it until <see cref="LoadScene"/>.</summary>
    public void LoadSceneAsync(string name) => asyncOperation = App.Scenes.Preload(name);

    /// <summary>Leads to the preloaded scene; without one, to the main menu.</summary>
    public void LoadScene()
    {
        if (asyncOperation is null or { Done: true } or { Dropped: true }) LoadSceneAsync(Menu);
        // Read only when it is needed, for a new match preloads another scene a second after its start.
        LoadingScreenManager.LoadScene(() => asyncOperation!);
    }

    /// <summary>Goes to a scene by way of an empty one, so that the old scene is gone before the new one is built.</summary>
    public void TransitionSceneNext(string name) => Run(TransitionSceneFlow(name, delay: 0.1f));

    IEnumerable<Wait> TransitionSceneFlow(string name, float delay)
    {
        App.Scenes.Load("TransitionScene");
        yield return Wait.Seconds(delay);
        var load = asyncOperation = App.Scenes.Preload(name);
        yield return Wait.Seconds(delay);
        load.Allow();
    }
}
