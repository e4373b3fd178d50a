/*
 * Checks the computer player from its small formulas up to whole shots. The shot tests lay out a
 * few pucks, ask an AI for its plan, and some then play that plan on the same engine to see what
 * falls. Others feed in pocketed pucks, streaks or scores and read the resulting decision or
 * level. Computer builds the AI with a steady random source, so that a plan can be repeated, and
 * Play carries a planned shot out.
 */
using static Strivane.Carrom.MatchSettings;

namespace Strivane.Carrom.Tests;

public class AITests
{
    /// <summary>
    /// The legs form a right angle: 3 and 1 give the path (0, 0), (3, 0), (3, 1).
    /// </summary>
    [Theory]
    [InlineData(new[] { 3f, 1 }, 10.4f)]
    [InlineData(new[] { 10f, 2 }, 22.8f)]
    [InlineData(new[] { 9f, 9 }, 31f)]
    public void Speed_carries_the_hit_along_its_path(float[] legs, float speed) =>
        Assert.Equal(speed, AIData.CalculateForceFromTravelDistance([new(0, 0), new(legs[0], 0), new(legs[0], legs[1])]), 0.001f);

    /// <summary>
    /// The angle runs clockwise from the x axis, within 0 to 360. For (3, 4) the usual
    /// counterclockwise angle is 53.13, so 360 - 53.13 = 306.87 is expected.
    /// </summary>
    [Theory]
    [InlineData(3, 4, 306.87f)]
    [InlineData(-3, 4, 233.13f)]
    [InlineData(3, -4, 53.13f)]
    [InlineData(0, 5, 270)]
    public void Arrow_points_along_the_shot(float x, float y, float angle) =>
        Assert.Equal(angle, AIStrikerHandler.GetAimDir(new(x, y)), 0.01f);

    // The best level's planned shot, played on the real board, pockets what it aims at.
    [Theory]
    [InlineData(FreeStyle, 0, "straight", CarromItemTag.W, 3, 2)]
    [InlineData(BlackWhite, 1, "the queen", CarromItemTag.Q, -3, -2.5f)]
    [InlineData(FreeStyle, 0, "a cut", CarromItemTag.B, 0.5f, 2.5f)]
    public void Pockets_a_lone_puck(string gameType, int seat, string kind, CarromItemTag tag, float x, float y)
    {
        var engine = Engine.Load(Matches.Settings(gameType));
        Matches.Lay(engine, (tag, x, y));
        var shot = Computer(engine, seat).GetShot();
        Assert.True(shot is not null, kind);

        // Single throws unless exactly one puck is active, so it also checks the layout. The puck
        // is picked before the shot, while it is still active.
        var puck = engine.entityManager.listEntity.Single(body => body is Coin { isActive: true });
        Play(engine, shot, seat);
        Assert.False(puck.isActive, kind);
    }

    [Fact]
    public void Cuts_the_queen_when_she_is_all_that_may_be_struck()
    {
        var engine = Engine.Load(Matches.Settings());
        Matches.Lay(engine, (CarromItemTag.Q, 0.5f, 2.5f), (CarromItemTag.W, 3, 2));
        var queen = engine.entityManager.GetEntityByTag(CarromItemTag.Q)!;
        var rules = new ApplyRulesOnPocketed(engine);
        // The pucks that were not laid out are booked as pocketed by player 0, so the rules agree
        // with the board. The white left at (3, 2) is where the straight case above pockets one,
        // yet the queen must be chosen.
        foreach (var puck in engine.entityManager.listEntity.Where(body => body is Coin { isActive: false }))
            rules.SetPocketedEntity(puck, puck.tag, 0);
        Play(engine, Computer(engine, seat: 0, rules: rules).GetShot()!, seat: 0);
        Assert.False(queen.isActive);
    }

    [Fact]
    public void A_drawn_break_heads_for_the_centre_or_past_it_but_not_for_the_centre_from_a_spot_that_a_puck_touches()
    {
        var engine = Engine.Load(Matches.Settings());
        Matches.Lay(engine, (CarromItemTag.W, 3, -3.8f));
        var data = new AIData(engine, new(engine), seat: 0);
        var kind = new AIMoveFirstStrikeShot(new(1));
        // Forty draws repeat the few possible shots, OfType drops draws that gave none, and
        // Distinct leaves one of each.
        var shots = Enumerable.Range(0, 40).Select(_ => kind.GetShotData(data)).OfType<StrikerShotData>().Distinct().ToArray();
        // Follows each shot to the line y = 0. From (0, -4) with velocity (1, 2) it crosses at 0 +
        // 4 * 1 / 2 = 2.
        var crossings = shots.Select(shot => Math.Round(shot.pos.x - shot.pos.y * shot.velocity.x / shot.velocity.y, 3));
        // A single 0 is expected: one spot can still aim at the centre, while the spot touched by
        // the puck at (3, -3.8) can't.
        Assert.Equal([-2.475, 0, 2.475], crossings.Order());
        Assert.All(shots, shot => Assert.Equal(31, shot.velocity.magnitude, 0.001f));
    }

    [Fact]
    public void Never_plays_the_opponents_colour()
    {
        var engine = Engine.Load(Matches.Settings(BlackWhite));
        Matches.Lay(engine, (CarromItemTag.W, 3, 2), (CarromItemTag.W, 0, 0));
        Assert.Null(Computer(engine, seat: 1).GetShot());
    }

    [Theory]
    [InlineData(FreeStyle, 2, 16, false)]
    [InlineData(FreeStyle, 3, 17, true)]
    [InlineData(BlackWhite, 2, 8, true)]
    [InlineData(BlackWhite, 3, 8, false)]
    public void End_game_counts_the_pucks_of_sides(string gameType, int seat, int pocketed, bool isEndGame)
    {
        var engine = Engine.Load(new() { gameType = gameType, numberOfPlayers = 4 });
        var rules = new ApplyRulesOnPocketed(engine);
        var pucks = engine.entityManager.listEntity.Where(body => body.tag <= CarromItemTag.B);
        // Sorting by tag takes one colour before the other. In black and white the first eight
        // therefore come from one side: it is the end game for seat 2 but not for seat 3. In free
        // style both colours count together, and 16 are too few where 17 are enough.
        foreach (var puck in pucks.OrderBy(puck => puck.tag).Take(pocketed))
            rules.SetPocketedEntity(puck, puck.tag, 0);
        Assert.Equal(isEndGame, new AIData(engine, rules, seat).IsEndGame(9));
    }

    [Fact]
    public void Streak_blurs_the_shot()
    {
        var engine = Engine.Load(Matches.Settings());
        Matches.Lay(engine, (CarromItemTag.W, 3, 2));
        var ai = Computer(engine, seat: 0, streak: 1);
        var planned = ai.GetShot();
        // Asking twice must give the same plan, so GetShot itself must not lengthen the streak.
        Assert.Equal(planned, ai.GetShot());
        ai.IncrementStreak();
        Assert.NotEqual(planned!.velocity, ai.GetShot()!.velocity);
        ai.ResetStreak();
        Assert.Equal(planned, ai.GetShot());
    }

    [Fact]
    public void Level_follows_the_score()
    {
        var ai = Computer(Engine.Load(Matches.Settings()), seat: 1, level: AiLevel.Easy);
        // The query is lazy and changes the AI as it runs. Assert.Equal below enumerates it,
        // before the reset; enumerating it again would go on from the level reached.
        var levels = Enumerable.Range(0, 20).Select(_ =>
        {
            ai.ModifyEffectiveDifficulty(1);
            return ai.EffectiveAiDifficulty;
        });
        // The first point lifts the level from 2 to 3, the 7th to 4 and the 13th to 5, where it
        // stays through the 20th.
        Assert.Equal([3, 3, 3, 3, 3, 3, 4, 4, 4, 4, 4, 4, 5, 5, 5, 5, 5, 5, 5, 5], levels);
        ai.ResetEffectiveDifficulty();
        Assert.Equal(2, ai.EffectiveAiDifficulty);

        ai.UpdateAiLevel(-5);
        ai.ModifyEffectiveDifficulty(-1);
        // Lowering by 5 stops at level 1, and the effective difficulty stays at 2 even after a
        // further step down.
        Assert.Equal((1, 2), (ai.aiLevelDificulty, ai.EffectiveAiDifficulty));
    }

    [Theory]
    [InlineData(10, 5, 2)]
    [InlineData(10, 0, 1)]
    [InlineData(10, 9, 5)]
    public void Level_follows_the_players_rate(int shots, int pockets, int level)
    {
        var engine = Engine.Load(Matches.Settings());
        var ai = Computer(engine, seat: 1, level: AiLevel.Medium);
        var handler = new AiUpdateHandler(engine, ai, []);
        for (var shot = 0; shot < shots; shot++)
        {
            // The pocketing shots come first and the misses last, so 5 of 10 means five hits
            // followed by five misses.
            handler.UpdateOnPlayerRoundOver(shot < pockets ? 1 : 0);
            handler.OnComputerTurn();
        }
        Assert.Equal(level, ai.aiLevelDificulty);
    }

    static void Play(Engine engine, StrikerShotData shot, int seat)
    {
        engine.SetTurn(seat);
        engine.SetStrikerPos(shot.pos.x, shot.pos.y);
        engine.TriggerStriker(shot.velocity);
        while (engine.GetCurrentState() == EngineState.InPhysicsLoop)
            engine.Update(1 / 60f);
    }

    /// <summary>
    /// One streak limit serves all four levels, so a test needn't know which one its level reads.
    /// With a limit of 1, a single increment is enough to blur.
    /// </summary>
    static AI Computer(
        Engine engine, int seat, AiLevel level = AiLevel.VeryHard, int streak = 99, ApplyRulesOnPocketed? rules = null) =>
        new(engine, rules ?? new(engine), seat, level, new()
        {
            easy = streak,
            medium = streak,
            hard = streak,
            veryHard = streak,
        }, new(), new Steady());

    /// <summary>Always draws the middle: no blur unless it is forced.</summary>
    sealed class Steady() : RandomSource(0)
    {
        uint draws;

        /// <summary>
        /// Starts at 0x70000000, 0.4375 of the uint range, and rises by 1/4096 of it per draw, so
        /// successive draws differ slightly but stay near the middle for hundreds of calls.
        /// </summary>
        public override uint Next() => 0x70000000 + (draws++ << 20);
    }
}
