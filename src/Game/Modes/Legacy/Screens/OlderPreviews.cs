/*
 * Stages matches on one device for previews. Each entry calls Start, which sets up the shared
 * GameManager, loads a scene and schedules the formation and then a step of its own. Pull holds a
 * shot in aim, and End hands out pucks to bring about a result. The delays build on each other, so
 * changing one can make a preview show the wrong moment.
 */
using System.Numerics;

namespace Strivane.Game.Modes.Legacy;

/// <summary>The older matches on one device, from the formation to the result.</summary>
static class OlderPreviews
{
    /// <summary>
    /// Without the call to FixFormation, the formation is still open when the picture is due.
    /// </summary>
    [Preview("older-formation", After = 2.6f)]
    static Node Formation() => Start("GameScene", GameType.blackAndWhite, static _ => { }, isLaid: false);

    [Preview("older-match", After = 2.6f)]
    static Node Aiming() => Start("GameScene", GameType.blackAndWhite, Pull);

    [Preview("older-two", After = 2.6f)]
    static Node Two() => Start("LocalModeScene", GameType.freeStyle, Pull);

    [Preview("older-points", After = 3)]
    static Node Points() => Start("LocalModeScene", GameType.freeStyle, static match => match._GameMsg.ShowPointsAnimation());

    [Preview("older-quit", After = 3)]
    static Node Quit() => Start("GameScene", GameType.blackAndWhite, static _ => ButtonHandler.Instance!.OnClickHome());

    [Preview("older-won", After = 6.5f)]
    static Node Won() => Start("GameScene", GameType.blackAndWhite, static match => End(match, "WWWWWWWWWQ", "BBBB"));

    [Preview("older-lost", After = 6.5f)]
    static Node Lost() => Start("GameScene", GameType.blackAndWhite, static match =>
    {
        // Set before End, which puts the striker back with the second player at turn.
        match._PlayerTurn = 1;
        End(match, "WWW", "BBBBBBBBBQ");
    });

    /// <summary>
    /// Together the two strings use nine W, nine B and the Q, so no puck is left.
    /// </summary>
    [Preview("older-two-draw", After = 6.5f)]
    static Node Draw() => Start("LocalModeScene", GameType.freeStyle, static match => End(match, "WWWWWBQ", "WWWWBBBBBBBB"));

    static void End(GameController match, params string[] earned)
    {
        var rules = match.Rules;
        foreach (var (player, letters) in earned.Index())
            foreach (var letter in letters)
            {
                // Only active pucks are searched, and each is deactivated once credited, so "WWW"
                // takes three different ones. First throws if a letter has none left.
                var puck = rules.listTotalCoins.First(puck => puck._IsCoinActive == 1 && puck._CoinType == $"{letter}");
                rules.AddCoinToPlayer(player, puck);
                rules.DeactivateCoin(puck._CoinId);
            }
        match.SetStrikerToInitial();
    }

    static void Pull(GameController match)
    {
        var at = match.ToScreen(match.StrikerController.svStriker.position);
        match.App.Input.Press(0, at);
        // The press is never released, so the aim stays on show. The pull goes 170 along the
        // vertical, its sign depending on who is at turn.
        match.After(0.1f, () => match.App.Input.Move(0, at + new Vector2(60, match._PlayerTurn == 0 ? -170 : 170)));
    }

    static Node Start(string scene, string gameType, Action<GameController> then, bool isLaid = true)
    {
        var app = App.Current;
        var hub = GameManager.Instance;
        // The mode and toss are set before the load, so the scene finds them when it starts.
        hub._CodeBase = CodeBase.Legacy;
        hub.gameType = gameType;
        hub.String_Toss = Constant.strHead;
        app.Scenes.Load(scene);
        if (isLaid) app.Root.After(1, static () => GameController.Instance!.FixFormation());
        // Runs 1.2 seconds after the formation is fixed, which leaves 0.4 seconds before a preview
        // at 2.6.
        app.Root.After(2.2f, () => then(GameController.Instance!));
        return new Node();
    }
}
