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

    [Preview("match-quit", After = 3)]
    static Node Quit() => Start("GameScene", GameType.freeStyle, static main => main.ShowQuitGameScreen());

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
