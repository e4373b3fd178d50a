/*
 * Checks that devices which each simulate the match stay in line with the judge that decides it.
 * The larger tests run a LockstepTable, with lost connections or a leaving player, until the match
 * is over, and compare boards, tallies and results. The others drive one LockstepMatch by hand:
 * Aiming builds it from the judge's record, clocks, aims, shots and records are passed in, and Run
 * advances time. A match acts on a turn only once that turn's clock has arrived, so most of them
 * call TakeClock first.
 */
using static Strivane.Carrom.MatchSettings;

namespace Strivane.Carrom.Tests;

public class LockstepMatchTests
{
    const float Frame = 1 / 60f, Base = BoardMeasures.BaselineDistance;

    static readonly Shot Break = new(0, new(2, -Base), new(-12, 24));

    /// <summary>
    /// Fresh for each test case. Its board stays at the start until a test calls Play on it, which
    /// then changes what TurnRecord.Of returns.
    /// </summary>
    readonly MatchJudge judge = new(new());

    [Theory]
    [InlineData(2, FreeStyle, 0)]
    [InlineData(2, BlackWhite, 0)]
    [InlineData(4, BlackWhite, 0)]
    [InlineData(2, FreeStyle, 2)]
    [InlineData(2, BlackWhite, 3)]
    [InlineData(4, FreeStyle, 2)]
    public void Every_device_ends_with_the_referees_board_and_result(int seats, string gameType, float cuts)
    {
        // The high allowance keeps turns missed during a cut from ending the match early.
        var settings = new MatchSettings { numberOfPlayers = seats, gameType = gameType, missedTurnsAllowed = 99 };
        var table = new LockstepTable(settings, seed: (ulong)(seats + cuts)) { CutsPerMinute = cuts };
        table.Until(() => table.Devices.All(device => device.Match.Phase == MatchPhase.Over));

        Assert.True(table.Reports > 5);
        foreach (var device in table.Devices)
        {
            AssertSame(table.Judge, device.Match);
            Assert.Equal(table.Judge.SeatRecords.SelectMany(seat => seat.Coins).Order(), device.Flown.Order());
            // A device that was cut off may catch up from a record without playing the shot, so
            // the counts must agree only when there are no cuts.
            if (cuts == 0) Assert.Equal(table.Reports, device.ShotsSeen);
        }
    }

    [Fact]
    public void A_mate_plays_from_the_baseline_of_who_has_left()
    {
        var table = new LockstepTable(new() { numberOfPlayers = 4 }, seed: 1);
        var mate = table.Devices[2].Match;
        table.Leave(0);
        table.Until(() => mate.CanShoot);
        // The turn still belongs to seat 0 and the striker lies on its baseline, though seat 2 is
        // the one who may shoot.
        Assert.Equal((0, -Base), (mate.Turn, mate.Engine.turnHandler.currentStriker.y));
        table.Until(() => mate.Phase == MatchPhase.Over);
        AssertSame(table.Judge, mate);
    }

    [Fact]
    public void The_hand_is_free_from_the_turns_clock_to_its_end_while_the_line_holds()
    {
        var match = Aiming(seat: 0);
        var asked = 0;
        match.FellBehind += () => asked++;
        // The match is at turn 1, so a clock for turn 0 frees nothing.
        match.TakeClock(0, 15);
        Assert.False(match.Shoot(Break.Velocity));
        match.TakeClock(1, 2);
        Assert.True(match.CanShoot);
        match.Cut();
        Assert.False(match.CanShoot);
        match.Take(TurnRecord.Of(judge));
        Assert.True(match.CanShoot);
        // The clock gave 2 seconds, and the cut and the repeated record don't extend it.
        Run(match, 2.1f);
        Assert.False(match.CanShoot);
        // Turn 3's clock shows that a record was missed. FellBehind is raised once, not again for
        // the next tick.
        match.TakeClock(3, 15);
        match.TakeClock(3, 14);
        Assert.Equal((1, false), (asked, match.CanShoot));
    }

    [Fact]
    public void The_newest_aim_leaves_after_half_a_second_and_none_after_the_shot()
    {
        var match = Aiming(seat: 0);
        var sent = new List<Stance>();
        match.Aimed += sent.Add;
        match.TakeClock(1, 15);
        // Three moves of 0.15 seconds stay below the half second, so nothing has left yet. Later
        // only x = 3 is sent, and an unchanged aim isn't repeated.
        foreach (var x in new[] { 1, 2, 3 })
        {
            match.Engine.SetStrikerPos(x, -Base);
            Run(match, 0.15f);
        }
        Assert.Empty(sent);
        Run(match, 2);
        Assert.Equal(3, Assert.Single(sent).Spot.x);
        // This aim is still waiting when the shot is made 0.2 seconds later, and must be dropped.
        match.TakeOwnAim(new(270, 2));
        Run(match, 0.2f);
        Assert.True(match.Shoot(Break.Velocity));
        Run(match, 2);
        Assert.Single(sent);
    }

    [Fact]
    public void A_shot_whose_report_was_refused_is_reported_again_once_its_turns_clock_runs()
    {
        var match = Aiming(seat: 0);
        var reports = 0;
        match.Reported += _ => reports++;
        match.TakeClock(1, 15);
        Assert.True(match.Shoot(Break.Velocity));
        match.TakeClock(1, 14);
        Assert.Equal(0, reports);
        Run(match, 15);
        Assert.Equal(1, reports);
        // A new clock for turn 1 means the turn was not closed, so the report goes out again. The
        // tick during the roll came before there was anything to report.
        match.TakeClock(1, 15);
        Assert.Equal(2, reports);
        // Play runs before Of reads the judge, so the record shows the board after the shot.
        match.Take(TurnRecord.Of(judge, judge.Play(Break), Break));
        match.TakeClock(2, 15);
        Assert.Equal(2, reports);
    }

    [Fact]
    public void A_watched_striker_glides_without_a_halt_and_turns_the_short_way()
    {
        var match = Aiming(seat: 1);
        var striker = match.Engine.turnHandler.currentStriker;
        for (var step = 1; step <= 3; step++)
        {
            // Each aim lies 0.6 further on and is given 30 frames, so an even glide makes 0.02 a
            // frame. From 10 to 350 degrees the short way leads through 0; IEEERemainder turns 350
            // into -10, so the long way would leave the range.
            match.TakeAim(new(new(step * 0.6f, -Base), new(step == 1 ? 10 : 350, 1)));
            for (var frame = 0; frame < 30; frame++)
            {
                var before = striker.x;
                match.Update(Frame);
                Assert.Equal(0.02, striker.x - before, 0.001);
                Assert.InRange(MathF.IEEERemainder(match.OthersAim!.Value.Angle, 360), -10.01, 10.01);
            }
        }
        // The strike is held back for about a second while the striker moves to the spot it was
        // shot from: still aiming at 0.9 seconds, rolling by 1.05.
        match.TakeShot(new(-3, -Base), Break.Velocity);
        Run(match, 0.9f);
        Assert.Equal(MatchPhase.Aiming, match.Phase);
        Run(match, 0.15f);
        Assert.Equal(MatchPhase.Rolling, match.Phase);
    }

    /// <summary>
    /// The match starts at turn 1. A watcher one turn behind replays the shot; one that is two
    /// behind, or the shooter's own seat, takes over the board without rolling. In each case the
    /// board ends like the judge's.
    /// </summary>
    [Theory]
    [InlineData(1, 1, true)]
    [InlineData(1, 2, false)]
    [InlineData(0, 1, false)]
    public void Only_a_watcher_replays_a_shot_and_only_the_last(int seat, int ahead, bool isReplayed)
    {
        var match = Aiming(seat);
        var hasRolled = false;
        match.PhaseChanged += phase => hasRolled |= phase == MatchPhase.Rolling;
        match.Take(TurnRecord.Of(judge, judge.Play(Break), Break) with { TurnNo = 1 + ahead });
        Run(match, 15);
        Assert.Equal((isReplayed, 1 + ahead), (hasRolled, match.Record.TurnNo));
        AssertSame(judge, match);
    }

    /// <summary>
    /// In black and white only the shooter's own colour counts, so "WWB" makes two. In free style
    /// both colours count but not the queen, so "WWBQ" makes three, and five pucks are still
    /// announced as four. The other seat hears nothing of a good turn and only a plain foul of a
    /// bad one.
    /// </summary>
    [Theory]
    [InlineData(BlackWhite, 0, TurnOutcome.Continue, "WWB", OutcomeType.TwoPocketed)]
    [InlineData(FreeStyle, 0, TurnOutcome.Continue, "WWBQ", OutcomeType.ThreePocketed)]
    [InlineData(FreeStyle, 0, TurnOutcome.Continue, "WWWBB", OutcomeType.FourPocketed)]
    [InlineData(FreeStyle, 1, TurnOutcome.Continue, "WW", null)]
    [InlineData(BlackWhite, 0, TurnOutcome.Foul, "Q", OutcomeType.FoulFirstQueenPotted)]
    [InlineData(BlackWhite, 1, TurnOutcome.Foul, "Q", OutcomeType.Foul)]
    public void A_turn_is_announced_to_each_seat_in_its_own_words(
        string gameType, int seat, TurnOutcome outcome, string fallen, OutcomeType? notice)
    {
        var turn = TurnRecord.Of(judge);
        var kinds = fallen.GroupBy(kind => $"{kind}");
        // Grouping takes as many different pucks as the letter occurs; looking up letter by letter
        // would give the same id twice.
        var events = kinds.SelectMany(kind => turn.Pucks.Where(puck => puck.type == kind.Key).Take(kind.Count()));
        var next = turn with { Outcome = outcome, Events = [.. events.Select(puck => puck.id)] };
        Assert.Equal(notice, Judgement.For(seat, turn, next, new() { gameType = gameType }).Notice);
    }

    LockstepMatch Aiming(int seat)
    {
        var match = new LockstepMatch(judge.Settings, seat, TurnRecord.Of(judge));
        Run(match, 0.1f);
        return match;
    }

    static void Run(LockstepMatch match, float seconds)
    {
        // Runs whole frames, so the time is rounded up: even 0.01 seconds makes one update.
        for (var time = 0f; time < seconds; time += Frame)
            match.Update(Frame);
    }

    static void AssertSame(MatchJudge judge, LockstepMatch match)
    {
        // Pucks are compared in order and without tolerance, since devices that drift by a hair
        // would part further with each shot.
        Assert.Equal(Board(judge.Engine), Board(match.Engine));
        Assert.Equal(judge.Tallies, match.Tallies);
        Assert.Equal((judge.Result?.Winner, judge.Result?.Reason), (match.Result?.Winner, match.Result?.Reason));

        static IEnumerable<(int, float, float)> Board(Engine engine) => engine.GetPucks().Select(puck => (puck.isActive, puck.x, puck.z));
    }
}
