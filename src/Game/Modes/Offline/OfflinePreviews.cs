namespace Strivane.Game;

static class OfflinePreviews
{
    [Preview("match-start")]
    static Node Banner() => Start("GameScene", GameType.blackAndWhite);

    [Preview("match-queen", After = 3)]
    static Node QueenCovered() => Announce(InGameNotificationType.QUEEN_COVERED);

    [Preview("match-pockets", After = 3)]
    static Node Pockets() => Announce(InGameNotificationType.DOUBLE_POCKET, "puck-white");

    [Preview("match-free", After = 2.5f)]
    static Node FreeStyle() => Start("GameScene", GameType.freeStyle);

    [Preview("match-two", After = 2.5f)]
    static Node Two() => Start("LocalModeScene", GameType.blackAndWhite);

    [Preview("match-settings", After = 3)]
    static Node Settings() => Start("GameScene", GameType.blackAndWhite, static main => main.hudHandler.OnPopUpBox());

    [Preview("match-two-settings", After = 3)]
    static Node SettingsOfTwo() => Start("LocalModeScene", GameType.freeStyle, static main => main.hudHandler.OnPopUpBox());

    [Preview("match-messages", After = 3)]
    static Node Messages() => Start("GameScene", GameType.freeStyle, static main =>
    {
        main.hudHandler.ShowQueenRelatedMsg("FOUL: Pocket your pucks first before Queen!", 0, isBad: true);
        main.hudHandler.ShowQueenRelatedMsg("Queen covered", 1);
    });

    [Preview("match-quit", After = 3)]
    static Node Quit() => Start("GameScene", GameType.freeStyle, static main => main.ShowQuitGameScreen());

    [Preview("result-won", After = 6)]
    static Node Won() => End("GameScene", GameType.blackAndWhite, 0, new(9, 0, 1), new(0, 4, 0));

    [Preview("result-lost", After = 6)]
    static Node Lost() => End("GameScene", GameType.blackAndWhite, 1, new(7, 0, 0), new(0, 9, 1));

    [Preview("result-draw", After = 6)]
    static Node Draw() => End("GameScene", GameType.freeStyle, null, new(5, 1, 1), new(4, 8, 0));

    [Preview("result-two", After = 6)]
    static Node WonOfTwo() => End("LocalModeScene", GameType.freeStyle, 1, new(3, 7, 0), new(6, 1, 1));

    [Preview("result-reward", After = 6)]
    static Node Reward()
    {
        App.Current.Settings.Set(Constant.prefasLocalModeReward, """{"d":{"computerMode":{"rewards":[{"bLevel":1,"amt":50}]}}}""");
        return End("GameScene", GameType.blackAndWhite, 0, new(9, 0, 1), new(0, 3, 0));
    }

    static Node End(string scene, string gameType, int? winner, params Tally[] tallies) => Start(scene, gameType, main =>
    {
        main.Completed.Result = new(winner, GameOverReason.Points, tallies);
        main.ChangeState(GameState.Completed);
    });

    static Node Announce(InGameNotificationType type, string pucks = "") => Start("LocalModeScene", GameType.freeStyle, main =>
    {
        GameManager.Instance._InGameNotificationData.pocketed = pucks;
        main.pInGameNotificationHandler.ShowNotification(type);
    });

    static Node Start(string scene, string gameType, Action<LocalVsGameStateMain>? then = null)
    {
        var app = App.Current;
        GameServices.Start(app);
        GameScenes.Register(app);
        GameManager.Instance.gameType = gameType;
        app.Scenes.Load(scene);
        if (then != null) app.Root.After(2, () => then(LocalVsGameStateMain.Instance!));
        return new Node();
    }
}
