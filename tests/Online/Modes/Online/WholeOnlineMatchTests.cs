using Strivane.Carrom;
using Strivane.Server;

namespace Strivane.Game.Tests;

/// <summary>Two people play one against one as people do: they read their screens, tap and pull.</summary>
public class WholeOnlineMatchTests
{
    [Fact]
    public void From_the_tile_through_a_match_and_its_rematch_back_to_the_menu()
    {
        using var world = new World(out var ann, out var bo);
        TestGame[] both = [ann, bo];
        bo.FrameRate = 50;
        bo.Do(() => bo.App.Resize(16 / 9f));
        foreach (var game in both) game.Click("Btn1v1");
        foreach (var game in both) game.Click("BtnBlackWhite");
        foreach (var game in both) game.Click("BtnPlay");
        world.Until(() => ann.Says("Bodhi") && bo.Says("Annika"));

        var first = Play(world, ann, bo);
        foreach (var game in both) game.Click("btnRematch");
        foreach (var game in both) game.See("ScreenRematchPlayerJoining");
        var second = Play(world, ann, bo);
        Assert.NotEqual(first.Id, second.Id);
        Assert.NotEqual(first.Breaker, second.Breaker);

        foreach (var game in both) game.Click("btnMainMenu");
        world.Until(() => ann.IsInMenu && bo.IsInMenu);
        world.Wait(2);
        Assert.All(both, game => Assert.Equal((game.Player.Coins, 2, ""),
            (game.Profile.coins, game.Profile.OMPBWW + game.Profile.OMPBWL, game.Do(GameProperties.OnlineGameId.GetValue))));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_rematch_whose_table_is_lost_with_the_line_begins_when_that_is_back(bool isOwnYesHeard)
    {
        using var world = new World(out var ann, out var bo);
        world.Pair(ann, bo);
        new TestMatch(world, ann.Table!.Join._id).Decide(0);
        var (first, last) = isOwnYesHeard ? (ann, bo) : (bo, ann);
        first.Click("btnRematch");
        last.See("P2/playAgainMsg");
        world.Switches.Drop("joinGameV1", ann.Id);
        if (!isOwnYesHeard)
        {
            world.Switches.DropAnswer("playAgainV1", ann.Id);
            world.Switches.Drop("playAgainV1", ann.Id);
        }
        last.Click("btnRematch");
        world.Wait(0.5);
        ann.Cut();
        world.UntilTurn(ann, bo);
        Assert.Equal(ann.Player.LastGame.Id, ann.Table!.Join._id);
    }

    /// <summary>From the break to the result, which both read; fee and prize go where they belong.</summary>
    static (string Id, TestGame Breaker) Play(World world, TestGame ann, TestGame bo)
    {
        var (breaker, _) = world.UntilTurn(ann, bo);
        var join = breaker.Table!.Join;
        Assert.Equal(OnlineSteps.InPlay(Formations.NinePuck), breaker.Pucks);
        Assert.True(breaker.Do(() => breaker.Table!.User.IsWhite()));
        foreach (var game in new[] { ann, bo }) game.Table!.Match.AimingBegan += _ => CheckTable(game);

        world.PlayUntil(() => ann.Screen == Screens.ScreenGameOver && bo.Screen == Screens.ScreenGameOver,
            new Hand(world, ann), new Hand(world, bo, seed: 2));
        var match = world.MatchOf(join._id)!;
        var (winner, loser) = match.Entrants[match.SeatOf(ann.Id)].Status == Status.Won ? (ann, bo) : (bo, ann);
        Assert.Equal(0, match.Board.Seats.Sum(seat => seat.Missed));
        Assert.Equal(("You won!", "Winner!"), (winner.Read("P1/WinnerTag"), loser.Read("P2/WinnerTag")));
        world.Until(() => winner.Shown("btnRematch") != null && loser.Shown("btnRematch") != null);
        var gains = ($"+{Constant.ViewFormatPrize(match.Terms.Prize)}", $"−{join.lobbyChips}");
        Assert.Equal(gains, (winner.Read("Gains/Coins"), loser.Read("Gains/Coins")));
        Assert.Equal((winner.Player.Coins, loser.Player.Coins), (winner.Profile.coins, loser.Profile.coins));
        return (join._id, breaker);

        // Whenever a turn begins on a screen, it shows the referee's board and counts.
        void CheckTable(TestGame game)
        {
            var stored = world.MatchOf(join._id)!;
            if (stored.TurnNo != game.Table!.Match.Record.TurnNo) return;
            Assert.Equal(OnlineSteps.InPlay(stored.Board.Pucks), game.Pucks);
            Assert.Equal(MatchJudge.Restore(stored.Board).Tallies, game.Table!.Match.Tallies);
        }
    }
}
