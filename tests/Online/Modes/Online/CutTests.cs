using Strivane.Carrom;

namespace Strivane.Game.Tests;

/// <summary>Whatever happens to a line in mid-turn, the shot counts once, nobody loses a heart, and both see the referee's board.</summary>
public class CutTests
{
    static readonly Dictionary<string, Action<World, TestGame>> mishaps = new()
    {
        ["the line is closed"] = static (_, game) => game.Cut(),
        ["the cable is out for a moment"] = static (world, game) =>
        {
            game.Plugged = false;
            game.Do(() => game.App.Root.After(1, () => game.Plugged = true));
        },
        ["the server starts anew"] = static (world, _) => world.Restart(),
        ["the server's disk is full for a moment"] = static (world, _) =>
        {
            world.IsDiskFull = true;
            world.Server.Desk.At(world.Now.AddSeconds(1), () => world.IsDiskFull = false);
        },
        ["the server's machine sleeps"] = static (world, game) =>
        {
            world.IsAsleep = true;
            game.Do(() => game.App.Root.After(30, () => world.IsAsleep = false));
        },
        ["the next record is lost"] = static (world, game) => world.Switches.Drop("gameSync", game.Id),
        ["aim and shot are lost"] = static (world, game) => world.Switches.Drop("updatePosition", game.Id, times: 8),
        ["the line is closed, and the first answer after it lost"] = static (world, game) =>
        {
            game.Cut();
            world.Switches.Drop("getGameSync", game.Id);
        },
    };

    public static TheoryData<string, bool, MatchPhase> Cases
    {
        get
        {
            var cases = new TheoryData<string, bool, MatchPhase>();
            foreach (var mishap in mishaps.Keys)
                foreach (var phase in new[] { MatchPhase.Aiming, MatchPhase.Rolling })
                {
                    cases.Add(mishap, true, phase);
                    cases.Add(mishap, false, phase);
                }
            return cases;
        }
    }

    [Theory]
    [MemberData(nameof(Cases))]
    public void The_match_goes_on(string mishap, bool meetsShooter, MatchPhase during)
    {
        using var world = new World(out var ann, out var bo);
        var (shooter, watcher) = world.Pair(ann, bo);
        var before = shooter.Pucks;
        var hand = new Hand(world, shooter);
        world.PlayUntil(() => shooter.Table!.Match.Phase == during, hand);
        mishaps[mishap](world, meetsShooter ? shooter : watcher);
        world.PlayUntil(() => shooter.Table!.Record.turnNo == 2, hand);
        world.UntilTurn(ann, bo);

        var match = world.MatchOf(ann.Table!.Join._id)!;
        Assert.Equal((2, 0), (match.TurnNo, match.Board.Seats.Sum(seat => seat.Missed)));
        Assert.NotEqual(before, ann.Pucks);
        var expected = (OnlineSteps.InPlay(match.Board.Pucks), Screens.ScreenGameRunning);
        Assert.All(new[] { ann, bo }, game => Assert.Equal(expected, (game.Pucks, game.Screen)));
    }

    [Fact]
    public void A_turn_that_the_server_has_slept_through_begins_anew_without_a_word()
    {
        using var world = new World(out var ann, out var bo);
        var shooter = world.Pair(ann, bo).Shooter;
        world.IsAsleep = true;
        shooter.Plugged = false;
        world.Wait(30);
        world.IsAsleep = false;
        shooter.Plugged = true;
        world.Until(() => shooter.IsConnected);
        world.Wait(3);
        Assert.Equal((shooter, 1), (world.UntilTurn(ann, bo).Shooter, world.MatchOf(shooter.Table!.Join._id)!.TurnNo));
        Assert.Equal("", shooter.Do(() => GameManager.Instance.toastMsg.Text));
    }

    [Theory]
    [InlineData(1, 3)]
    [InlineData(6, 17)]
    [InlineData(6, 17, 15)] // she is back, and reports her shot, before the turn's clock runs again
    public void However_often_the_servers_disk_is_full_the_match_ends_as_any_other(double seconds, double every, int seed = 1)
    {
        using var world = new World(out var ann, out var bo);
        TestGame[] both = [ann, bo];
        world.Pair(ann, bo);
        var id = ann.Table!.Join._id;
        world.DiskFills = (seconds, every);
        Hand[] hands = [new(world, ann, seed), new(world, bo, seed + 1)];
        world.PlayUntil(() => both.All(game => game.Screen == Screens.ScreenGameOver), hands);

        var match = world.MatchOf(id)!;
        Assert.Equal((false, 0), (match.IsRunning, match.Board.Seats.Sum(seat => seat.Missed)));
        Assert.True(match.Board.Result!.Reason is not (GameOverReason.Left or GameOverReason.TimeOut));
        // The win also fills a level, which pays 100 coins.
        Assert.Equal([900, 1100 + 100], both.Select(game => game.Player.Coins).Order());
    }

    [Fact]
    public void Without_a_line_nothing_is_shot_and_the_screens_say_why()
    {
        using var world = new World(out var ann, out var bo);
        var (shooter, _) = world.Pair(ann, bo);
        world.Switches.Delay("gameSync", 1, shooter.Id);
        shooter.Cut();
        world.Until(() => shooter.Screen == Screens.ScreenNoInternet, 1);
        Assert.False(shooter.Table!.Match.CanShoot);
        world.Until(() => shooter.Screen == Screens.ScreenSyncInProgress, 3);
        Assert.False(shooter.Table!.Match.CanShoot);
        world.Until(() => shooter.Screen == Screens.ScreenGameRunning && shooter.Table!.Match.CanShoot, 2);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_is_gone_for_more_than_a_moment_is_shown_to_be_away_until_he_is_back(bool isAtTurn)
    {
        const string line = "Profile2/TxtState";
        using var world = new World(out var ann, out var bo);
        var (shooter, watcher) = world.Pair(ann, bo);
        var (leaver, other) = isAtTurn ? (shooter, watcher) : (watcher, shooter);
        var state = other.Read(line);
        leaver.Quit();
        world.Wait(2.5);
        Assert.Equal(state, other.Read(line));
        other.Until(() => other.Read(line) == "Connection lost", 2);
        leaver.Restart();
        other.Until(() => other.Read(line) == state, 10);
    }

    [Fact]
    public void A_watcher_is_told_when_the_judgement_is_late()
    {
        using var world = new World(out var ann, out var bo);
        var (shooter, watcher) = world.Pair(ann, bo);
        var hand = new Hand(world, shooter);
        world.PlayUntil(() => watcher.Table!.Match.Phase == MatchPhase.Rolling, hand);
        world.Switches.Drop("gameSync", watcher.Id, Server.Switches.Always);
        world.Until(() => watcher.Table!.Running.GetCurrentState() == OnlineRunning.SubState.TurnResult);
        world.Wait(4.8);
        Assert.Equal(Screens.ScreenGameRunning, watcher.Screen);
        world.Wait(0.4);
        Assert.Equal(Screens.ScreenWaitingForOpponent, watcher.Screen);
        world.Switches.Clear();
        world.Until(() => watcher.Screen == Screens.ScreenGameRunning, 4);
    }

    [Theory]
    [InlineData(2)]
    [InlineData(4)]
    public void A_match_that_the_server_has_given_up_leads_to_the_menu_with_the_fee_back_which_is_told_once(int seats)
    {
        using var world = new World(out var ann, out var bo, out var cy, out var di);
        var purse = ann.Player.Coins;
        if (seats == 2) world.Pair(ann, bo);
        else world.SeatFour(GameType.freeStyle, ann, bo, cy, di);
        world.UntilTurn(ann, bo);
        ann.Plugged = bo.Plugged = cy.Plugged = di.Plugged = false;
        world.Restart();
        world.Advance(TimeSpan.FromMinutes(11));
        ann.Plugged = true;
        world.Until(() => ann.IsInMenu && ann.Profile.coins == purse);
        Assert.Equal("", ann.Do(GameProperties.OnlineGameId.GetValue));
        ann.See("PanelCoinsReturned", 10);
        ann.Click("BtnOk");
        ann.Do(static () => SessionManager.Instance.GetProfile());
        ann.Wait(8);
        Assert.Equal((null, null), (ann.Shown("PanelCoinsReturned"), ann.Shown("PanelMatchEnded")));
    }
}
