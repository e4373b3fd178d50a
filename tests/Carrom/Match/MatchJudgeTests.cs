/*
 * Checks the judge, which accepts or refuses shots, plays them and keeps turns, tallies and the
 * result. Late builds a nearly finished match by editing a stored one and restoring it, and Pot is
 * a shot that sinks whatever puck lies at (3.9, 3.9). Text turns a judge's stored state into a
 * string, so that two states can be compared as a whole. The other tests drive a judge through
 * refusals, misses and leavers, and the longest one replays whole matches beside a twin that is
 * restored before every turn.
 */
using System.Text.Json;
using static Strivane.Carrom.CarromItemTag;
using static Strivane.Carrom.MatchSettings;

namespace Strivane.Carrom.Tests;

public class MatchJudgeTests
{
    const float Base = BoardMeasures.BaselineDistance;

    // From the bottom baseline, through a puck at (3.9, 3.9), into the far right pocket.
    static readonly Shot Pot = new(0, new(-3.3f, -Base), new Vec2(7.2f, 7.741f).normalized * 14);

    /// <summary>
    /// The cases lie close to the limits. A velocity of (21, 21) has a speed of about 29.7, which
    /// is over the first seat's 29.4 but under the 31.5 of the others. With 3e38 each number is
    /// finite, but its square overflows a float, so a check of the length has to cope with
    /// infinity.
    /// </summary>
    [Theory]
    [InlineData(1, 0, -Base, 0, 10, ShotRefusal.WrongSeat)]
    [InlineData(2, 0, -Base, 0, 10, ShotRefusal.WrongSeat)]
    [InlineData(-1, 0, -Base, 0, 10, ShotRefusal.WrongSeat)]
    [InlineData(0, float.NaN, -Base, 0, 10, ShotRefusal.NotFinite)]
    [InlineData(0, 0, -Base, 0, float.PositiveInfinity, ShotRefusal.NotFinite)]
    [InlineData(0, 0, -3.8f, 0, 10, ShotRefusal.OffBaseline)]
    [InlineData(0, 3.31f, -Base, 0, 10, ShotRefusal.OffBaseline)]
    [InlineData(0, 0, Base, 0, -10, ShotRefusal.OffBaseline)]
    [InlineData(0, 3e38f, 3e38f, 0, 10, ShotRefusal.OffBaseline)]
    [InlineData(0, 1.5f, -Base, 0, 10, ShotRefusal.OnPuck)]
    [InlineData(0, 0, -Base, 0, 0, ShotRefusal.Speed)]
    [InlineData(0, 0, -Base, 21, 21, ShotRefusal.Speed)]
    [InlineData(0, 0, -Base, 3e38f, 3e38f, ShotRefusal.Speed)]
    public void A_refused_shot_changes_nothing(int shooter, float x, float y, float vx, float vy, ShotRefusal refusal)
    {
        var judge = new MatchJudge(new() { numberOfPlayers = 4, strikerPowers = [29.4f, 31.5f, 31.5f, 31.5f] });
        // Puts a puck on the shooter's baseline, half a unit from the spot of the OnPuck case.
        judge.Engine.entityManager.GetEntity(1).setXY(2, -Base);
        var before = Text(judge);
        var shot = new Shot(shooter, new(x, y), new(vx, vy));
        Assert.Equal(refusal, judge.Check(shot));
        Assert.Null(judge.Play(shot));
        Assert.Equal(before, Text(judge));
        // A shot from the outermost spot, 3.3, at the full 29.4 is still played. So the refusals
        // have not used up the turn, and the limits themselves are allowed.
        Assert.NotNull(judge.Play(new(0, new(3.3f, -Base), new Vec2(1, 3).normalized * 29.4f)));
    }

    [Fact]
    public void Every_spot_that_a_players_board_finds_is_accepted()
    {
        var random = new RandomSource(3);
        var judge = new MatchJudge(new() { numberOfPlayers = 4, coinFormationInfo = Formations.SixPuck });
        var engine = judge.Engine;
        for (var round = 0; round < 4000; round++)
        {
            // Judging without a shot passes the turn, so the rounds go through all four baselines.
            judge.Judge();
            for (var id = 0; id < 4; id++)
            {
                // The range goes a tenth beyond both ends of the baseline, so that pucks also
                // crowd its corners.
                var near = engine.GetBoardConfig().GetPosition(judge.Turn, random.Range(-0.1f, 1.1f));
                engine.entityManager.GetEntity(id).setXY(near.x + random.Range(-0.6f, 0.6f), near.y + random.Range(-0.6f, 0.6f));
            }
            engine.SetStrikerPosBasedOnBounds(random.Value());
            engine.ResolveOverlapingOnStrip(out var factor);
            // A negative factor makes no claim about the spot, so that round is skipped. In the
            // others the judge must agree with the spot the engine has moved the striker to.
            if (factor >= 0)
                Assert.Equal(ShotRefusal.None, judge.Check(new(judge.Turn, engine.turnHandler.currentStriker.ipos, new(1, 1))));
        }
    }

    [Fact]
    public void Four_seats_play_round_the_board_in_two_sides()
    {
        var judge = Late(4, BlackWhite, (B, 3.9f, 3.9f), (B, 2, -1), (W, -2, 1), (W, -2, 2), (Q, -1, 2));
        Assert.Equal([W, B, W, B], Enumerable.Range(0, 4).Select(judge.Settings.GetPlayerCoinTypeOnIndex));

        // The rivals' puck counts for them, and ends the turn.
        var verdict = judge.Play(Pot)!;
        // Seven of nine black pucks were gone and credited before the shot, so the one that falls
        // makes eight.
        Assert.Equal((TurnOutcome.OpponentsPuck, new Tally(0, 8, 0)), (verdict.Outcome, judge.Tallies[1]));
        // The puck is entered for seat 1, the shooter's rival, not for seat 0 who sank it.
        Assert.Contains(Assert.Single(verdict.Pocketed).id, judge.SeatRecords[1].Coins);
        Assert.InRange(verdict.Seconds, 0.5f, 5);

        // The baselines of seats 1, 2, 3 and 0, in the order in which they come to play.
        Vec2[] clockwise = [new(-Base, 0), new(0, Base), new(Base, 0), new(0, -Base)];
        foreach (var spot in clockwise)
        {
            Assert.Equal(spot, judge.Engine.turnHandler.currentStriker.ipos);
            Assert.Equal(TurnOutcome.Pass, judge.Judge().Outcome);
        }
        // The shot ended turn 1 and four passes followed, which makes turn 6, with seat 1 to play
        // again.
        Assert.Equal((1, 6), (judge.Turn, judge.TurnNo));
    }

    [Fact]
    public void A_missed_turn_returns_the_queen_and_the_last_one_loses()
    {
        var judge = Late(2, BlackWhite, (Q, 3.9f, 3.9f), (W, -2, 1), (B, 2, -1));
        Assert.Equal((TurnOutcome.Queen, 0), (judge.Play(Pot)!.Outcome, judge.Turn));
        // The queen had kept the turn with seat 0, who still owed a cover. Missing that turn
        // brings her back and counts as the first miss.
        var verdict = judge.Miss();
        Assert.Equal((TurnOutcome.QueenNotCovered, Q, 1), (verdict.Outcome, Assert.Single(verdict.Returned).tag, judge.Turn));

        for (var miss = 2; miss <= 3; miss++)
        {
            // Passes the rival's turn without a miss, so that all three misses fall to seat 0 and
            // the third ends the match.
            judge.Judge();
            verdict = judge.Miss();
        }
        Assert.Equal((TurnOutcome.Finished, 1, GameOverReason.TimeOut), (verdict.Outcome, judge.Result!.Winner, judge.Result.Reason));
        Assert.Equal([3, 0], judge.SeatRecords.Select(seat => seat.Missed));
        Assert.Equal(ShotRefusal.MatchOver, judge.Check(Pot));
        // Leaving a finished match has no verdict and cannot alter the result.
        Assert.Null(judge.Leave(1));
    }

    [Fact]
    public void A_mate_plays_for_who_has_left_until_he_goes_too()
    {
        var judge = Late(4, FreeStyle, (W, 3.9f, 3.9f), (W, -2, 1), (B, 2, -1), (Q, -1, 2));
        // It is not seat 1's turn and his mate, seat 3, remains, so play is not disturbed.
        Assert.Null(judge.Leave(1));
        Assert.Equal(TurnOutcome.Pass, judge.Leave(0)!.Outcome);
        // The side keeps the turn, but its number goes up and seat 2 shoots in place of seat 0.
        // That is why the same shot is refused from seat 0 and played from seat 2.
        Assert.Equal((0, 2, 2), (judge.Turn, judge.Shooter, judge.TurnNo));
        Assert.Null(judge.Play(Pot));
        Assert.Equal(TurnOutcome.Continue, judge.Play(Pot with { Shooter = 2 })!.Outcome);
        Assert.Single(judge.SeatRecords[2].Coins);

        judge.Miss();
        // The miss is booked on seat 2, who was to shoot, not on seat 0 whose turn it was. The
        // turn then goes to seat 1, for whom seat 3 shoots.
        Assert.Equal((1, 1, 3), (judge.SeatRecords[2].Missed, judge.Turn, judge.Shooter));
        // Unlike the first leaver, this one ends the match although it is the rivals' turn,
        // because nobody is left on his side.
        Assert.Equal(TurnOutcome.Finished, judge.Leave(2)!.Outcome);
        Assert.Equal((1, GameOverReason.Left), (judge.Result!.Winner, judge.Result.Reason));
    }

    // White pockets a puck, and one of the other colour lies elsewhere.
    [Theory]
    [InlineData(W, true, 1, GameOverReason.QueenNotCaptured, 9, 8)]
    [InlineData(W, false, 0, GameOverReason.PucksGone, 9, 8)]
    [InlineData(B, true, 1, GameOverReason.OpponentsLastPuck, 8, 9)]
    [InlineData(B, false, 1, GameOverReason.OpponentsLastPuck, 8, 9)]
    public void The_result_says_why_and_counts_the_last_puck(
        CarromItemTag last, bool hasQueen, int winner, GameOverReason reason, int white, int black)
    {
        (CarromItemTag, float, float)[] pucks = [(last, 3.9f, 3.9f), (last == W ? B : W, 2, -1), (Q, -1, 2)];
        // Without the queen in the list, Late counts her as covered by white. So the same last
        // white puck wins then, and loses while she still lies on the board.
        var judge = Late(2, BlackWhite, hasQueen ? pucks : pucks[..2]);
        judge.Play(Pot);
        var result = judge.Result!;
        Assert.Equal((winner, reason, white, black), (result.Winner, result.Reason, result.Tallies[0].White, result.Tallies[1].Black));
    }

    /// <summary>
    /// House players with weak strikers play whole matches, with misses and a leaver;
    /// a twin is written down and read anew after every turn. No puck comes back onto another.
    /// </summary>
    [Theory]
    [InlineData(FreeStyle, 2)]
    [InlineData(BlackWhite, 2)]
    [InlineData(FreeStyle, 4)]
    [InlineData(BlackWhite, 4)]
    public void A_match_stored_after_every_turn_ends_like_one_that_was_not(string gameType, int seats)
    {
        var seen = new HashSet<TurnOutcome>();
        for (var seed = 0; seed < 6; seed++)
        {
            var settings = new MatchSettings
            {
                gameType = gameType,
                numberOfPlayers = seats,
                strikerPowers = [28, 20, 28, 20],
                toss = seed < 3 ? "Head" : "Tail",
            };
            var judge = new MatchJudge(settings);
            var random = new RandomSource((ulong)seed);
            var players = Enumerable.Range(0, seats)
                .Select(seat => new HousePlayer(judge, seat, AiLevel.Easy, new() { easy = 2 }, random))
                .ToArray();
            var stored = Text(new(settings));
            while (judge.Result is null)
            {
                Assert.InRange(judge.TurnNo, 1, 1000);
                // The twin is made from the text the last twin left behind, so anything that
                // storing loses would carry on into later turns and show up there.
                var twin = MatchJudge.Restore(JsonSerializer.Deserialize<StoredMatch>(stored)!);
                // One choice is made and then applied to both judges, since choosing draws on the
                // random source and a second call could give another shot. Turns 7 and 15 are
                // missed, in turn 20 of a match of four the shooter leaves, and without a shot the
                // turn is passed.
                Func<MatchJudge, Verdict?> turn = (judge.TurnNo, players[judge.Shooter].Choose()) switch
                {
                    (7 or 15, _) => match => match.Miss(),
                    (20, _) when seats == 4 => match => match.Leave(match.Shooter),
                    (_, { } shot) => match => match.Play(shot),
                    _ => match => match.Judge(),
                };
                var verdict = turn(judge);
                var twins = turn(twin);
                Assert.NotNull(verdict);
                Assert.Equal(verdict.Outcomes, twins!.Outcomes);
                // Also moves the stored text on to the state after this turn.
                Assert.Equal(Text(judge), stored = Text(twin));
                Assert.Equal(judge.Tallies, twin.Tallies);
                // Two centres closer than two radii would mean overlapping pucks. Pucks that
                // return together are checked against each other too.
                Assert.All(verdict.Returned, back => Assert.DoesNotContain(judge.Engine.entityManager.listEntity.OfType<Coin>(), other =>
                    other != back && other.isActive && Vec2.Distance(other.ipos, back.ipos) < 2 * BoardMeasures.PuckRadius));
                seen.Add(verdict.Outcome);
            }
            Assert.Equal(judge.Result.Winner, MatchJudge.Restore(JsonSerializer.Deserialize<StoredMatch>(stored)!).Result!.Winner);
        }
        // Makes sure the six matches really met these outcomes; otherwise the comparison above
        // would prove little about them.
        Assert.Superset(new HashSet<TurnOutcome> { TurnOutcome.Foul, TurnOutcome.QueenCovered, TurnOutcome.QueenNotCovered }, seen);
    }

    static string Text(MatchJudge judge) => JsonSerializer.Serialize(judge.Store());

    /// <summary>
    /// Late in a match: only these pucks are left.
    /// In black and white the others count for their sides, and a missing queen for white.
    /// </summary>
    static MatchJudge Late(int seats, string gameType, params (CarromItemTag, float, float)[] left)
    {
        var judge = new MatchJudge(new() { numberOfPlayers = seats, gameType = gameType });
        Matches.Lay(judge.Engine, left);
        var stored = judge.Store();
        // Empty in free style, where the pucks that are off the board are credited to nobody.
        var gone = stored.Pucks.Where(puck => gameType == BlackWhite && puck.isActive == 0);
        int[] Gone(CarromItemTag tag) => [.. gone.Where(puck => puck.tag == tag).Select(puck => puck.id)];
        // The first two seats hold the gone pucks for their sides, even with four players. With
        // one white, one black and the queen left, each of them gets eight.
        stored.Seats[0] = new() { Coins = [.. Gone(W), .. Gone(Q)] };
        stored.Seats[1] = new() { Coins = Gone(B) };
        // Restoring makes the judge build its counts from the edited record, which moving pucks on
        // the board alone would not do.
        return MatchJudge.Restore(stored with { Credits = [Gone(W), Gone(B)], IsQueenCovered = Gone(Q).Length > 0 });
    }
}
