/*
 * Runs matches on one device, with people and computers in the seats, by updating them frame by
 * frame until a wanted state is reached. Ready takes a match past the formation to the first
 * seat's first shot, and Matches.Lay then sets up the board a test needs. The tests go through the
 * phases in order, from formation through placing, aiming and rolling to the change of turn, and
 * check turns, tallies and notices on the way.
 */
using static Strivane.Carrom.MatchSettings;

namespace Strivane.Carrom.Tests;

public class OfflineMatchTests
{
    [Fact]
    public void Person_turns_the_formation_then_breaks()
    {
        var match = new OfflineMatch(Matches.Settings());
        var puck = match.Engine.entityManager.GetEntityByTag(CarromItemTag.W)!;
        var start = puck.ipos;
        match.TurnFormation(30);
        match.TurnFormation(90);
        // The second angle replaces the first. Turned by 90 degrees in all, (x, y) comes to (-y,
        // x); added up, the angles would make 120.
        Assert.True(Vec2.Distance(new(-start.y, start.x), puck.ipos) < 0.0001f);

        match.Update(0.1f);
        // Time alone does not start the match; it waits for FixFormation.
        Assert.Equal(MatchPhase.Formation, match.Phase);
        match.FixFormation();
        match.Until(() => match.CanPlace);
        // The striker can be placed before it can be shot, so a shot this early is refused.
        Assert.False(match.Shoot(new(0, 20)));

        match.Until(() => match.CanShoot);
        match.Engine.SetStrikerPosBasedOnBounds(0);
        // A velocity that is not a number is refused and leaves the turn open, so the next call
        // still succeeds.
        Assert.False(match.Shoot(new(float.NaN, 1)));
        Assert.True(match.Shoot(new(0, 1)));
        Assert.Equal(MatchPhase.Rolling, match.Phase);

        TurnChange? change = null;
        // Listens only from here on, so the change it catches is the one after the shot.
        match.TurnBegan += next => change = next;
        match.Until(() => match.CanPlace);
        Assert.Equal((1, 0, 0.5f), (change!.Value.Seat, change.Value.Previous, change.Value.Duration));
        Assert.Equal(match.Engine.GetStrikerEntryPos(1), match.Engine.turnHandler.currentStriker.ipos);
    }

    [Fact]
    public void Pocketed_puck_counts_and_keeps_the_turn_until_a_foul()
    {
        var match = Ready(BlackWhite, Matches.Anna, Matches.Ben);
        // A second white puck stays behind, so the first one to fall does not end the match.
        Matches.Lay(match.Engine, (CarromItemTag.W, 4, 4), (CarromItemTag.W, 0, 2), (CarromItemTag.B, -1, 0), (CarromItemTag.Q, 1, 0));
        var notices = new List<OutcomeType>();
        match.Noticed += (_, outcome) => notices.Add(outcome);

        // Along the diagonal into the far right pocket.
        match.Engine.SetStrikerPos(-3, -3);
        match.Shoot(new(13, 13));
        match.Until(() => match.CanPlace);
        Assert.Equal((0, new Tally(1, 0, 0)), (match.Turn, match.Tallies[0]));
        Assert.Equal([OutcomeType.CoinPottedW], notices);

        // The striker falls: the puck comes back, and the turn is over.
        match.Engine.SetStrikerPos(-3, -3);
        match.Shoot(new(-8, -8));
        match.Until(() => match.CanPlace);
        Assert.Equal((1, default(Tally)), (match.Turn, match.Tallies[0]));
        // One is the puck that never moved and the other the one given back for the foul.
        Assert.Equal(2, match.Engine.entityManager.listEntity.Count(body => body is { tag: CarromItemTag.W, isActive: true }));
    }

    [Fact]
    public void Computer_without_a_shot_passes()
    {
        var match = Ready(BlackWhite, Matches.Anna, Matches.Computer);
        match.PassTurn();
        Assert.Equal(1, match.Turn);
        // PassTurn changes the turn at once, without an update, so the board can be cleared before
        // the computer looks at it. Only white pucks remain, and the computer plays black.
        Matches.Lay(match.Engine, (CarromItemTag.W, 0, 0), (CarromItemTag.W, 1, 0));
        match.Until(() => match.Turn == 0);
        Assert.Equal(3, match.totalStrikeCount);
    }

    [Fact]
    public void The_computers_aim_shows_until_it_shoots()
    {
        var match = Ready(FreeStyle, Matches.Anna, Matches.Computer);
        match.PassTurn();
        match.Until(() => match.Phase == MatchPhase.Aiming);
        // The aim is not there from the first frame of the phase, so it has to be waited for.
        match.Until(() => match.OthersAim is { Length: > 0 });
        Assert.Equal(MatchPhase.Aiming, match.Phase);
        match.Until(() => match.Phase == MatchPhase.Rolling);
        Assert.Null(match.OthersAim);
    }

    [Fact]
    public void Blocked_baseline_gives_the_turn_away()
    {
        var match = Ready(FreeStyle, Matches.Anna, Matches.Ben);
        // Seven pucks at x from -3.3 to 3.3, 1.1 apart, fill the second seat's baseline and leave
        // the striker no room.
        Matches.Lay(match.Engine, [.. Enumerable.Range(-3, 7).Select(i => (CarromItemTag.W, i * 1.1f, BoardMeasures.BaselineDistance))]);
        var seats = new List<int>();
        match.TurnBegan += change => seats.Add(change.Seat);
        match.PassTurn();
        match.Until(() => match.CanPlace);
        // The blocked seat's turn is still announced before it goes back to the first.
        Assert.Equal([1, 0], seats);
    }

    [Fact]
    public void Time_out_ends_the_match()
    {
        var match = Ready(BlackWhite, Matches.Anna, Matches.Computer);
        // The argument is the seat that ran out of time, so the other one wins.
        match.EndByTimeOut(0);
        match.Update(1);
        Assert.Equal((1, GameOverReason.TimeOut, MatchPhase.Over), (match.Result!.Winner, match.Result.Reason, match.Phase));
    }

    [Fact]
    public void The_physics_that_return_are_the_matchs_own()
    {
        var match = new OfflineMatch(Matches.Settings() with { physics = new() { striker = { friction = 2 } } });
        match.FixFormation();
        match.Until(() => match.CanShoot);
        match.Engine.carromCustomPhyConfig.striker.friction = 0.1f;
        match.Engine.ApplyCustomConfig();
        match.Engine.RestorePhysics();
        // The value must come from the match's settings, neither from the defaults nor from the
        // 0.1 applied last.
        Assert.Equal(2, match.Engine.turnHandler.currentStriker.phyProperties.maxFriction);
    }

    [Theory]
    [InlineData(FreeStyle, 2)]
    [InlineData(BlackWhite, 2)]
    [InlineData(BlackWhite, 4)]
    public void Computers_play_to_the_end(string gameType, int seats)
    {
        var match = new OfflineMatch(Matches.Settings(gameType, [.. Enumerable.Repeat(Matches.Computer, seats)]));
        // Checked at every change of turn: nine white, nine black and the queen are either on the
        // board or in a tally. A queen who is pocketed but not yet covered is in neither, which
        // leaves 18.
        match.TurnBegan += _ => Assert.Equal(19 - (match.Rules.IsQueenPocketed() ? 1 : 0),
            match.Tallies.Sum(tally => tally.Count) + match.Engine.entityManager.listEntity.Count(body => body is Coin { isActive: true }));
        match.Until(() => match.Result is not null);
    }

    /// <summary>
    /// The first seat has to be a person in the tests that use this, because they act for him as
    /// soon as he can shoot.
    /// </summary>
    static OfflineMatch Ready(string gameType, params Seat[] seats)
    {
        var match = new OfflineMatch(Matches.Settings(gameType, seats));
        match.FixFormation();
        match.Until(() => match.CanShoot);
        return match;
    }
}
