namespace Strivane.Game;

/// <summary>The match that a challenge finds the player in: what leaving it costs, and the leaving.</summary>
public static class RunningMatch
{
    public static bool Exists => GameUtility.GetActiveScene()
        is SceneState.COMPUTER or SceneState.LMP or SceneState.OMP or SceneState.CHALLENGE or SceneState.SANDBOX;

    /// <summary>Null in the older matches.</summary>
    public static MatchScene? Scene => MainStateHandler.GetMainStateObject() as MatchScene;

    /// <summary>It has been decided: its result follows, or stands.</summary>
    public static bool IsOver => Scene?.isGameOver ?? Hub.pBaseController is { IsOver: true };

    /// <summary>Buddy requests may cover an online result, challenges may not.</summary>
    public static bool IsOverOnline => GameUtility.GetActiveScene() == SceneState.OMP && IsOver;

    /// <summary>Leaving costs nothing any more: it has ended, and no rematch has been paid for.</summary>
    public static bool IsFree => Scene is OnlineScene { Events: not null } online
        ? (online.isGameOver || online.Record.IsEnded) && online.Record._id == online.Join._id
        : IsOver;

    /// <summary>Names the online match that he is in. Its rematch has another name.</summary>
    public static string? OnlineId => GameUtility.GetActiveScene() == SceneState.OMP ? Table._id : null;

    /// <summary>Online: what the player has left of his purse, in the end with his prize; null if the table doesn't say.</summary>
    public static long? Coins => Own?.tmpCoins + Hub.dataManager.PlayerProfileData.offlineCoins;

    /// <summary>Online: what he has paid.</summary>
    public static long Stake => Table.lobbyChips;

    static GameManager Hub => GameManager.Instance;
    static Player? Own => IsFree && Scene is OnlineScene online ? online.Record.GetUser() : Table.GetUser();
    static JoinGame.Data Table => Scene is OnlineScene { Events: not null } online ? online.Join : MySocketManager.Instance.joinGame.data;

    /// <summary>Makes room for the question whether to leave.</summary>
    public static void Clear()
    {
        var isOnOneDevice = GameUtility.GetActiveScene() is SceneState.COMPUTER or SceneState.LMP;
        var screens = Scene?.pScreenController;
        if (isOnOneDevice && screens is { currScreen: Screens.ScreenQuit }) screens.GoBack();
        AdController.instance.HideBanner(AdType.RECTANGLE);
    }

    public static void Leave()
    {
        if (Scene is { } scene) scene.LeaveForChallenge();
        else LeaveOlder();
    }

    /// <summary>Answers the question whether to leave an older scene with yes, without showing it.</summary>
    public static void LeaveOlder()
    {
        if (Modes.Legacy.ChallengesGameController.GetInstance() is { } level) level.QuitPanel.OnclickYes();
        else if (App.Current.Find<ButtonHandler>() is { } older && Exists)
        {
            older.Quit = 1;
            older.OnClickQuitYes();
        }
    }
}
