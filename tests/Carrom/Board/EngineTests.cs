/*
 * Plays shots through the engine's public calls and checks events, states and pieces from the
 * trigger until the engine waits for a turn again. Boards.With has already given seat 0 its turn,
 * so a test places the striker, shoots and updates frame by frame until a condition holds. The
 * later tests need no shot: they check refused input, the written form of a piece and the laying
 * out of pucks.
 */
using System.Text.Json;

namespace Strivane.Carrom.Tests;

/// <summary>The course of a shot as a match sees it.</summary>
public class EngineTests
{
    [Fact]
    public void Shot_tells_its_course()
    {
        // Boards.With takes all friction away; without this minimum, whatever isn't pocketed would
        // roll on and the shot might never complete.
        var engine = Boards.With(physics => physics.coins.mFriction = physics.striker.mFriction = 0.1f, (CarromItemTag.B, 4.4f, 4.4f));
        var course = new List<string>();
        var events = engine.eventData;
        events.onPhysicsLoopStarted += () => course.Add("started");
        events.onStrikerTriggered += _ => course.Add("triggered");
        events.onStrikerCollideWith += (_, other) => course.Add($"striker hits {other.tag}");
        events.onCoinCollideWith += (_, other) => course.Add($"puck hits {other.tag}");
        events.onPocketingStart += body => course.Add($"{body.tag} falls");
        events.onPocketed += (pocket, body) => course.Add($"{body.tag} in {pocket.id}");
        events.onPhysicsLoopCompleted += () => course.Add("completed");
        events.onWaitingForTurn += () => course.Add("waiting");

        engine.SetStrikerPos(3.7f, 3.7f);
        engine.TriggerStriker(5, 5);
        // Both calls come while the shot is under way and must change nothing: the turn is still 0
        // at the end, and no second "triggered" stands among the first events.
        engine.SetTurn(1);
        engine.TriggerStriker(5, 5);
        // The condition is asked before the first frame, and course[^1] throws on an empty list,
        // so "started" must have been told by TriggerStriker itself.
        engine.UpdateUntil(() => course[^1] == "waiting");

        Assert.Equal(["started", "triggered", "puck hits Striker", "striker hits B", "B falls"], course[..5]);
        // Other events may come between these three, so only they are compared: each must come
        // once, and in this order.
        Assert.Equal(["B in 4", "completed", "waiting"], course.Where(line => line is "B in 4" or "completed" or "waiting"));
        Assert.Equal(0, engine.turnHandler.currentTurn);
        Assert.Equal((0, false), engine.CoinOnBoard());
        // The turn is over, so a shot without a new SetTurn is ignored.
        engine.TriggerStriker(5, 5);
        Assert.Equal(EngineState.WaitingForTurn, engine.GetCurrentState());
    }

    [Fact]
    public void Pocketed_striker_comes_back_only_when_nothing_rolls()
    {
        // A loss of 0.002 in each step of 0.02 seconds lets a puck of speed 1 roll for about 500
        // steps, or ten seconds, far longer than the two seconds waited below.
        var engine = Boards.With(physics => physics.coins.mFriction = 0.002f, (CarromItemTag.W, 0, 0));
        var puck = engine.entityManager.GetEntity(0);
        var striker = engine.turnHandler.currentStriker;
        puck.setVXY(1, 0);
        engine.SetStrikerPos(4, 4);
        engine.Shoot(5, 5);
        engine.UpdateUntil(() => !striker.isShown);
        for (var frame = 0; frame < 120; frame++)
            engine.Update(1 / 60f);
        Assert.False(puck.IsVelocityZero());
        Assert.False(striker.isActive);

        engine.UpdateUntil(() => engine.GetCurrentState() == EngineState.WaitingForTurn);
        Assert.True(striker.isActive);
    }

    /// <summary>
    /// With no puck rolling, the engine waits for the next turn while the striker is still
    /// inactive. SetTurn, SetStrikerPos and TriggerStriker must then be enough to move it: 0.1
    /// seconds at speed 1 are 0.1 units.
    /// </summary>
    [Fact]
    public void Next_shot_does_not_wait_for_a_pocketed_striker()
    {
        var engine = Boards.With();
        var striker = engine.turnHandler.currentStriker;
        engine.SetStrikerPos(4, 4);
        engine.Shoot(5, 5);
        engine.UpdateUntil(() => engine.GetCurrentState() == EngineState.WaitingForTurn);
        Assert.False(striker.isActive);
        engine.SetTurn(1);
        engine.SetStrikerPos(0, 0);
        engine.TriggerStriker(1, 0);
        engine.Update(0.1f);
        Assert.Equal(0.1f, striker.x, 0.001f);
    }

    [Fact]
    public void Puck_put_back_on_the_board_rests()
    {
        var engine = Boards.With((CarromItemTag.Q, 4.4f, 4.4f));
        var queen = (Coin)engine.entityManager.GetEntity(0);
        queen.setVXY(4, 4);
        // The striker gets no speed; the shot only sets the physics going, so that the queen's own
        // velocity carries her into the pocket.
        engine.Shoot(0, 0);
        engine.UpdateUntil(() => !queen.isShown);
        queen.setXY(0, 0);
        queen.SetActiveBeforeAnimationComplete(0.5f);
        // She counts as active at once but is shown only later, and the velocity with which she
        // fell must be gone, or she would roll off from her new place.
        Assert.Equal((true, false, Vec2.zero), (queen.isActive, queen.isShown, queen.v));
        engine.UpdateUntil(() => queen.isShown);
        Assert.Equal(Vec2.zero, queen.ipos);
    }

    [Theory]
    [InlineData(float.NaN)]
    [InlineData(float.PositiveInfinity)]
    public void Numbers_that_are_not_finite_change_nothing(float bad)
    {
        var engine = Boards.With();
        var lines = 0;
        engine.logError = _ => lines++;
        var place = engine.turnHandler.currentStriker.ipos;
        engine.SetStrikerPos(bad, 0);
        engine.SetStrikerPosBasedOnBounds(bad);
        engine.TriggerStriker(0, bad);
        // Each of the three calls logs one line and leaves the striker where it was.
        Assert.Equal((3, place), (lines, engine.turnHandler.currentStriker.ipos));
        Assert.Equal(EngineState.WaitingForUserInput, engine.GetCurrentState());
    }

    [Fact]
    public void Piece_is_written_as_others_read_it()
    {
        var engine = Boards.With((CarromItemTag.W, 0.1f, 0), (CarromItemTag.B, 1, -1.0692f));
        // The board's y is written as z, floats keep their short form (-1.0692), and an empty
        // listPos is written as null rather than left out.
        var written = JsonSerializer.Serialize(engine.entityManager.GetEntity(1).ToGameResource());
        Assert.Equal("""{"type":"B","id":1,"x":1,"z":-1.0692,"isActive":1,"listPos":null}""", written);
    }

    [Fact]
    public void Pucks_are_parked_and_laid_out_anew()
    {
        var engine = Engine.Load(new());
        engine.ResetPuck(ResetType.CLEARALL);
        // Parked pucks stay active, so isActive doesn't tell whether a puck lies on the board; its
        // x does.
        Assert.All(engine.entityManager.listEntity.OfType<Coin>(), puck => Assert.Equal((-10000, true), (puck.x, puck.isActive)));
        engine.ResetPuck(ResetType.SIXPUCK);
        var laidOut = engine.entityManager.listEntity.OfType<Coin>().Where(puck => puck.x > -10000).CountBy(puck => puck.tag);
        Assert.Equal([new(CarromItemTag.Q, 1), new(CarromItemTag.W, 6), new(CarromItemTag.B, 6)], laidOut);
    }
}
