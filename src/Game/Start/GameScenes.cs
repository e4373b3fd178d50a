using Strivane.Game.Modes.Offline;

namespace Strivane.Game;

/// <summary>The scenes of the game by their names.</summary>
public static class GameScenes
{
    /// <summary>The scene in which the game starts.</summary>
    public const string First = "Loader";

    static readonly Dictionary<string, Func<Node>> makers = new()
    {
        [First] = () => new Loader(),
        ["IntroScene"] = () => new MenuScene(),
        ["TransitionScene"] = () => new Background(),
        ["Network"] = () => new ExampleInternet(),
        ["GameScene"] = () => IsOlder ? new Modes.Legacy.GameController() : new LocalVsGameStateMain(LocalModeType.PlayingWithComputerTwo),
        ["ChallengerSeries"] = () => IsOlder ? new Modes.Legacy.ChallengesGameController() : new Modes.Practice.TsGameStateMain(),
        [Modes.Legacy.SVHelpController.SceneName] = () => new Modes.Legacy.SVHelpController(),
        [Modes.Practice.SBGameStateMain.SceneName] = () => new Modes.Practice.SBGameStateMain(),
        [Lessons.Tutorial] = () => new Modes.Tutorial.TutorialGameStateMain(),
        [Lessons.FirstMatch] = () => new TutorialMatchManager(),
        ["LocalModeScene"] = () =>
            IsOlder ? new Modes.Legacy.GameController() : new LocalVsGameStateMain(LocalModeType.PlayingWithFriendTwo),
        ["OnlineModeScene"] = () => new Modes.Legacy.GameController(),
        ["RefactoredGame"] = () => new Modes.Online.Game(),
        [SocketTeamup.MatchScene] = () => new Modes.TeamUp.TeamUpGame(),
#if DEBUG
        ["Level"] = () => new LevelManager(),
#endif
    };

    public static IReadOnlyCollection<string> Names => makers.Keys;

    static bool IsOlder => GameManager.Instance._CodeBase == CodeBase.Legacy;

    internal static void Register(App app)
    {
        foreach (var (name, make) in makers) app.Scenes.Register(name, make);
    }
}
