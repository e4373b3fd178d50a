/*
 * Tests the game of a single player, mainly which pucks come back after a foul or an uncovered
 * queen. Lay starts a match with a short row of pucks, and Pocket makes chosen pieces fall in one
 * shot by moving them to the pockets while it rolls. The notices gathered in told are cleared by
 * each Pocket, so they belong to the latest shot only. The last test leaves the match aside and
 * searches for free spots among scattered pucks.
 */
using static Strivane.Carrom.OutcomeType;

namespace Strivane.Carrom.Tests;

public class SoloMatchTests
{
    readonly List<OutcomeType> told = [];
    SoloMatch match = null!;

    /// <summary>Pucks by their letters, in a row that is out of the way.</summary>
    void Lay(string pucks, SceneState scene = SceneState.CHALLENGE)
    {
        match = new(new()
        {
            scene = scene,
            coinFormationInfo = [.. pucks.Select((kind, i) => new GameResourcesData { type = $"{kind}", id = i, x = i - 2, z = 2 })],
        });
        // Each Lay makes a new match, so the listener has to be added anew.
        match.Noticed += (_, outcome) => told.Add(outcome);
    }

    /// <summary>A shot in which these pieces fall; the striker follows the pucks in the numbering.</summary>
    void Pocket(params int[] pieces)
    {
        told.Clear();
        match.Until(() => match.CanShoot);
        // A weak shot that only starts the roll; the pieces are moved after it, so that their fall
        // is judged as part of it.
        match.Shoot(new(0, -0.5f));
        // Each piece gets a pocket of its own. The numbers are places in the entity list: with two
        // pucks the striker is 2, with three he is 3.
        foreach (var (id, pocket) in pieces.Zip(Formations.Pockets))
        {
            match.Engine.entityManager.listEntity[id].setXY(pocket.x, pocket.y);
            match.Engine.entityManager.listEntity[id].setVXY(0.1f, 0);
        }
        match.Until(() => match.Phase != MatchPhase.Rolling);
    }

    int OnBoard => match.Engine.GetPucks().Sum(puck => puck.isActive);

    [Fact]
    public void The_last_puck_with_the_striker_comes_back_with_an_earlier_one_and_without_him_ends_the_level_in_silence()
    {
        Lay("WB");
        Pocket(0);
        Pocket(1, 2);
        // The black puck returns with the striker's foul and brings back the white one earned a
        // shot earlier, so both lie on the board again.
        Assert.Equal((new Tally(), 2, Foul), (match.Earned, OnBoard, told.Single()));

        Pocket(0, 1);
        Assert.Equal((0, 0), (match.Result!.Winner, told.Count));
    }

    [Fact]
    public void The_queen_counts_until_her_cover_fails_and_never_goes_last()
    {
        Lay("WBQ");
        Pocket(2);
        Assert.Equal((new Tally(0, 0, 1), CoinPottedQ), (match.Earned, told.Single()));
        // Nothing falls, so the queen has no cover and goes back.
        Pocket();
        Assert.Equal((new Tally(), 3, true), (match.Earned, OnBoard, told.Contains(QueenNotCovered)));

        Pocket(0);
        // The last puck falls while the queen still lies there, which returns all three.
        Pocket(1);
        Assert.Equal((new Tally(), 3, FoulQueenCover), (match.Earned, OnBoard, told.Single()));

        // Queen and cover fall in one shot, so only the cover is told.
        Pocket(2, 0);
        Assert.Equal((true, false), (told.Contains(QueenCovered), told.Contains(CoinPottedQ)));
        Pocket(1);
        Assert.Equal(MatchPhase.Over, match.Phase);
    }

    [Fact]
    public void In_the_sandbox_nothing_comes_back()
    {
        Lay("WBQ", SceneState.SANDBOX);
        Pocket(2);
        Pocket(0, 3);
        // The striker fell with the white puck, yet both earned pucks stay off and only the black
        // one is left.
        Assert.Equal((new Tally(1, 0, 1), 1), (match.Earned, OnBoard));
    }

    [Fact]
    public void However_the_others_lie_every_puck_finds_a_spot_of_its_own()
    {
        var random = new Random(1);
        for (var round = 0; round < 300; round++)
        {
            var lying = new Vec2[random.Next(19)];
            for (var i = 0; i < lying.Length; i++) lying[i] = new(6 * random.NextSingle() - 3, 6 * random.NextSingle() - 3);
            var formation = lying.Select(at => new GameResourcesData { type = "W", x = at.x, z = at.y });
            var engine = Engine.Load(new() { coinFormationInfo = [.. formation] });
            var spots = FreeSpots.Find(engine, Engine.MaxPucks - lying.Length);

            Assert.Equal(Engine.MaxPucks - lying.Length, spots.Count);
            // Each spot must keep two radii from the lying pucks and from the spots found before
            // it. The lying pucks are random and may overlap one another.
            Assert.All(spots, (spot, i) => Assert.DoesNotContain(lying.Concat(spots.Take(i)),
                other => Vec2.Distance(spot, other) < 2 * BoardMeasures.PuckRadius));
        }
    }
}
