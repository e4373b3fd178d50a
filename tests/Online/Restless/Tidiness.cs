/*
 * Checks a game at rest on its main screen, on its own and against the server's account. OfPurse
 * compares money, OfGame looks for states left over from earlier screens, and OfAccount sets the
 * game's profile beside the player the server keeps. Each returns null when all is well, or else a
 * text for the first fault found, so the order of the entries decides which one is named. IsRaw
 * stands apart and judges a single label.
 */
using System.Text.RegularExpressions;
using Strivane.Server;

namespace Strivane.Game.Tests;

/// <summary>What must hold of a game that rests on its main screen, whatever came before.</summary>
static partial class Tidiness
{
    /// <summary>
    /// States of the client alone, so OfGame needs no access to the server.
    /// </summary>
    static readonly (string Fault, Func<TestGame, bool> IsSo)[] leftOver =
    [
        ("a second panel is open", game => game.App.Get<IntroSceneCanvas>().dictUIPanels.Values.Count(panel => panel.Visible) > 1),
        ("the purse is hidden", game => !game.App.Get<ItroGameController>().uiMainMenuHeader.IsShown),
        ("the footer is hidden", game => !game.App.Get<ItroGameController>().uiMainMenuFooter.Visible),
        ("the microphone records", game => game.Headset.IsRecording),
        ("the second line stands", game => game.App.Find<ParallelSocketManager>() is { isConnected: true }),
        ("a challenge is being accepted", game => game.App.Get<HeaderNotificationManager>().AcceptBtnClicked),
        ("a match is being resumed", game => game.App.Get<GameManager>().isInResumeFlow),
    ];

    /// <summary>
    /// Needs both sides at once: the game's profile and queue against the server's player, matches
    /// and rooms. A queued call that shortens a ladder's wait is allowed to stay.
    /// </summary>
    static readonly (string Fault, Func<TestGame, Server.Player, GameServer, bool> IsSo)[] apart =
    [
        ("calls wait in the queue", (game, _, _) => OfflineDataHandler.Instance.offlineData.list.Exists(entry => !WaitsForItsUse(entry))),
        ("coins of offline play wait", (game, _, _) => game.Profile.offlineCoins != 0),
        ("the level is off", (game, kept, _) => (game.Profile.level, game.Profile.xp) != (kept.Level, kept.Xp)),
        ("the keys are off", (game, kept, _) => game.Profile.chestUnlockKeys != kept.ChestUnlockKeys),
        ("the name is off", (game, kept, _) => game.Profile.s_name != kept.Name),
        ("the power-ups are off", (game, kept, _) => game.Profile.powerUps is var has
            && kept.PowerUps != new Server.PowerUps(has.god_finger, has.powder, has.assistance, has.laser_line)),
        ("a match runs without him", (_, kept, server) =>
            server.Features.OfType<Matches>().Any(matches => matches.RunningOf(kept) != null)),
        ("he has a seat in a room", (_, kept, server) => server.Get<TeamRooms>().Of(kept) != null),
    ];

    /// <summary>The game's purse and the one on its screen against the server's.</summary>
    public static string? OfPurse(World world, TestGame game)
    {
        // Comes first, because the comparisons below mean little for a game without a connection.
        if (!game.IsConnected) return "the game doesn't connect";
        var kept = game.Player;
        var known = game.Profile;
        // The profile is checked before the screen, so a wrong amount there is blamed on the
        // header and not on the data. The last four lines of the ledger tell which payment the
        // game may have missed or counted twice.
        if ((known.coins, known.cash) != (kept.Coins, kept.Cash))
        {
            var ledger = world.Server.Do(() => world.Server.Players.Ledger(kept.Id));
            var last = string.Join(", ", ledger.TakeLast(4).Select(line => $"{line.Why} {line.Coins}/{line.Cash}"));
            return $"the game is off by {known.coins - kept.Coins} coins and {known.cash - kept.Cash} cash, after {last}";
        }
        var purse = game.App.Get<ItroGameController>().uiMainMenuHeader;
        var shown = (purse.Find<CurrencyPill>("Coin")!.Amount, purse.Find<CurrencyPill>("Cash")!.Amount);
        // The header includes coins won offline that the server doesn't have yet: 1000 kept and 50
        // waiting must show 1050. Cash has no such share.
        return shown != (kept.Coins + known.offlineCoins, kept.Cash) ? $"the purse shows {shown} for {(kept.Coins, kept.Cash)}" : null;
    }

    /// <summary>
    /// With no match, Array.Find returns the default tuple, whose Fault is null.
    /// </summary>
    public static string? OfGame(TestGame game) => game.Do(() => Array.Find(leftOver, it => it.IsSo(game)).Fault);

    /// <summary>
    /// Enters the game first and the server inside it, so that both stand still while they are
    /// compared.
    /// </summary>
    public static string? OfAccount(World world, TestGame game) =>
        game.Do(() => world.Server.Do(() => Array.Find(apart, it => it.IsSo(game, world.Server.Players[game.Id], world.Server)).Fault));

    /// <summary>A ladder's wait that was to be shortened has ended, and the next one will be.</summary>
    static bool WaitsForItsUse(OfflineDataElement entry) =>
        entry.Tag.StartsWith(NetworkConstant.skipFreeRewardTimer, StringComparison.Ordinal);

    /// <summary>A label on any screen that shows a term's key, an empty place for a value, or what a computer calls nothing.</summary>
    public static bool IsRaw(Label label) => Raw().IsMatch(label.Text);

    /// <summary>
    /// Finds "_Play", "{0}", "NaN", "null" and "∞", and clocks that ran below zero, such as "-1:30"
    /// or "00:-5".
    /// </summary>
    [GeneratedRegex(@"^_\w|\{\d\}|\bNaN\b|\bnull\b|∞|-\d+:|:-\d")]
    private static partial Regex Raw();
}
