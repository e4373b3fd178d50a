namespace Strivane.Game;

static class OfflinePreviews
{
    [Preview("match-computer", After = 2.5f)]
    static Node Computer() => Start("GameScene", GameType.blackAndWhite);

    [Preview("match-free", After = 2.5f)]
    static Node FreeStyle() => Start("GameScene", GameType.freeStyle);

    [Preview("match-two", After = 2.5f)]
    static Node Two() => Start("LocalModeScene", GameType.blackAndWhite);

    static Node Start(string scene, string gameType)
    {
        var app = App.Current;
        GameServices.Start(app);
        GameScenes.Register(app);
        GameManager.Instance.gameType = gameType;
        app.Scenes.Load(scene);
        return new Node();
    }
}
