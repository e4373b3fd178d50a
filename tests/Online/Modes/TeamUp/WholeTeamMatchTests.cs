/*
 * Plays one full match of two against two through the buttons, from the menu to the result and
 * back. Four games are matched by the server, hands shoot for them until the board is half played,
 * then the player in seat 1 leaves and the mate in seat 3 plays both seats to the end. CheckTable
 * compares the shooting game with the server's board at each shot, and the end checks prizes,
 * purses and counted matches against the server.
 */
using Strivane.Carrom;
using Strivane.Server;

namespace Strivane.Game.Tests;

/// <summary>Four people play two against two as people do: they read their screens, tap and pull.</summary>
public class WholeTeamMatchTests
{
    [Fact]
    public void From_the_tile_to_the_result_and_the_mate_of_one_who_leaves_half_way_plays_both_seats()
    {
        using var world = new World(out var ann, out var bo, out var cy, out var di);
        TestGame[] all = [ann, bo, cy, di];
        const int purse = 150;
        foreach (var game in all) game.Having(purse, level: 3);
        bo.FrameRate = 50;
        cy.FrameRate = 30;
        world.Switches.HouseIsOpen = false;
        di.Do(() => di.App.Resize(16 / 9f));
        // Each button is pressed in all four games before the next, so they start looking for a
        // table at nearly the same time.
        foreach (var button in new[] { "Btn2v2", "BtnBlackWhite", "BtnPlay" })
            foreach (var game in all) game.Click(button);
        world.Until(() => all.All(game => game.Table != null), 40);

        var id = ann.Table!.Join._id;
        // The server decides who sits where, so the roles are taken from the seats: 1 and 3 are
        // mates, whoever they are.
        var seated = all.OrderBy(game => game.Table!.Match.OwnSeat).ToArray();
        var leaver = seated[1];
        var mate = seated[3];
        // CheckTable counts here the shots that a game plays for a seat other than its own. It has
        // to end above 0, or the mate never took over.
        var turnsForMate = 0;
        Assert.All(all, game => Assert.Equal((id, game.Profile.s_name), (game.Table!.Join._id, game.Read("Profile1/TxtPlayerName"))));
        Assert.Equal(leaver.Profile.s_name, mate.Read("Profile3/TxtPlayerName"));
        foreach (var game in all) game.Table!.Match.ShotPlayed += _ => CheckTable(game);
        // Each hand has its own fixed seed, 1 to 4, so the four don't all play alike.
        var hands = all.Select((game, i) => new Hand(world, game, seed: i + 1) { Level = AiLevel.Medium }).ToArray();
        world.PlayUntil(() => IsHalfPlayed(world.MatchOf(id)!), hands);
        // The wait above also ends when the match is over, so this makes sure that it is still
        // running when the leaver goes.
        Assert.Equal((true, 0), (world.MatchOf(id)!.IsRunning, world.MatchOf(id)!.Board.Seats.Sum(seat => seat.Missed)));

        leaver.Back();
        leaver.Click("ok");
        leaver.Until(() => leaver.IsInMenu);
        Assert.Equal("Has left", mate.Read("Profile3/Portrait/playerLeftImage"));
        TestGame[] rest = [.. all.Except([leaver])];
        world.PlayUntil(() => mate.Says($"{leaver.Profile.s_name} LEFT"), hands);
        world.PlayUntil(() => rest.All(game => game.Screen == Screens.ScreenGameOver), hands);

        var match = world.MatchOf(id)!;
        Assert.True(turnsForMate > 0);
        Assert.Equal(0, match.Board.Seats.Sum(seat => seat.Missed));
        Assert.Equal("Has left", mate.Read("P2/Left"));
        var prize = match.Terms.Prize;
        foreach (var game in rest)
        {
            var hasWon = match.Entrants[match.SeatOf(game.Id)].Status == Status.Won;
            // The leaver's mate gets both shares of a won match. With a prize of 50, that would be
            // 100 for the mate and nothing for the leaver.
            var wonAs = game == mate ? 2 * prize : prize;
            var share = hasWon ? wonAs : 0;
            Assert.Equal(hasWon ? "Congratulations!" : "Not this time", game.Read("PanelOnline/Ribbon"));
            Assert.Equal(hasWon ? $"+{share}" : null, game.Shown("P1/txtWinningCoins")?.FindDown<Label>()!.Text);
            // Coins for a new level come on top of the prize, so they are taken off before the sum
            // is compared.
            Assert.Equal(purse - match.Terms.Fee + share, game.Player.Coins - world.LevelCoins(game));
        }
        Assert.Equal(purse - match.Terms.Fee, leaver.Player.Coins);

        foreach (var game in rest)
        {
            game.See("btnMainMenu");
            Assert.Null(game.Shown("btnRematch")); // that would take all four
            game.Click("btnMainMenu");
        }
        world.Until(() => all.All(game => game.IsInMenu));
        world.Wait(2);
        foreach (var game in all)
        {
            // Won and lost matches add up to 1 for all four, so the match counts once for the
            // leaver too.
            Assert.Equal((game.Player.Coins, 1), (game.Profile.coins, game.Profile.OMP2BWW + game.Profile.OMP2BWL));
            Assert.Equal("", game.Do(GameProperties.OnlineGameId.GetValue));
            Assert.False(game.Do(() => ParallelSocketManager.instance.isConnected));
        }
        Assert.Empty(world.BoardFaults);

        // Also true for a match that has ended, or the wait could never finish if the board were
        // cleared early.
        static bool IsHalfPlayed(OnlineMatch match) => !match.IsRunning || match.Board.Pucks.Count(puck => puck.isActive == 1) <= 12;

        // Whoever shoots has the referee's board and counts before him, and the baseline of the turn at the bottom.
        void CheckTable(TestGame game)
        {
            var stored = world.MatchOf(id)!;
            var table = game.Table!;
            Assert.Equal(OnlineSteps.InPlay(stored.Board.Pucks), game.Pucks);
            Assert.Equal(MatchJudge.Restore(stored.Board).Tallies, table.Match.Tallies);
            // Angle has to equal Goal, so the board must have finished turning, not just be on its
            // way, when the shot is played.
            Assert.Equal((Edge.Bottom, table.Board.Turning.Goal), (table.Board.EdgeOf(stored.Board.Turn), table.Board.Turning.Angle));
            if (stored.Board.Turn != table.Match.OwnSeat) turnsForMate++;
        }
    }
}
