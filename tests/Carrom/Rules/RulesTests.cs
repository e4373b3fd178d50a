/*
 * Plays short scripts of fallen pieces through ApplyRulesOnPocketed and checks its verdict, with
 * no physics run in between. A shot goes through a fixed chain: reset the values, let pieces fall
 * by Pocket, close the round, calculate the results, then ask which coins go back. One engine and
 * one rules object serve all shots of a script, so a queen still to be covered or an earlier gain
 * carries over to the next shot. A further test checks the spots on which returned pucks are laid.
 */
using static Strivane.Carrom.MatchSettings;

namespace Strivane.Carrom.Tests;

public class RulesTests
{
    // The first seat, white, plays the shots, parted by blanks. A letter is what falls, in this order: w, b, q, and s for the striker.
    // Outcomes (by name), returned pucks and next turn are those of the last shot.
    [Theory]
    [InlineData(BlackWhite, "-", "Pass", "", false)]
    [InlineData(BlackWhite, "ww", "CoinPottedW CoinPottedW TwoPocketed", "", true)]
    [InlineData(FreeStyle, "wbwbw", "CoinPottedB CoinPottedB CoinPottedW CoinPottedW CoinPottedW FourPocketed", "", true)]
    [InlineData(BlackWhite, "b", "FoulOpponentsCoin", "", false)]
    [InlineData(BlackWhite, "wb", "CoinPottedW", "", true)]
    [InlineData(BlackWhite, "bw", "CoinPottedW FoulOpponentsCoin", "", true)]
    [InlineData(BlackWhite, "q", "FoulFirstQueenPotted", "Q", false)]
    [InlineData(BlackWhite, "qw", "CoinPottedQ CoinPottedW QueenCovered", "", true)]
    [InlineData(FreeStyle, "wq", "CoinPottedQ CoinPottedW QueenCovered", "", true)]
    [InlineData(FreeStyle, "w q", "CoinPottedQ", "", true)]
    [InlineData(BlackWhite, "w q -", "Pass QueenNotCovered", "Q", false)]
    [InlineData(BlackWhite, "w q w", "CoinPottedW QueenCovered", "", true)]
    [InlineData(BlackWhite, "w q b", "FoulOpponentsCoin QueenNotCovered", "Q", false)]
    [InlineData(BlackWhite, "w q wb", "CoinPottedW QueenCovered QueenNotCovered", "", true)] // covered all the same
    [InlineData(BlackWhite, "s", "Foul", "", false)]
    [InlineData(BlackWhite, "ww s", "Foul", "W", false)]
    [InlineData(BlackWhite, "w sww", "Foul", "W W W", true)]
    [InlineData(BlackWhite, "w bs", "Foul", "W", false)]
    [InlineData(FreeStyle, "wb s", "Foul", "B", false)]
    [InlineData(FreeStyle, "w q s", "Foul QueenNotCovered", "Q W", false)]
    [InlineData(BlackWhite, "wwwwwwww w", "FoulQueenCover", "W W", false)]
    public void Judges_a_shot(string gameType, string shots, string outcomes, string back, bool shootsAgain)
    {
        var settings = Matches.Settings(gameType);
        var engine = Engine.Load(settings);
        var rules = new ApplyRulesOnPocketed(engine);
        var returned = new Queue<Coin>();
        // Black and white credits a piece to its own colour at seat 0. Freestyle credits
        // everything to W with seat -1, so a fallen black is a gain there and a foul here.
        void Credit(Entity piece)
        {
            if (gameType == BlackWhite) rules.SetPocketedEntity(piece, piece.tag, 0);
            else rules.SetPocketedEntity(piece, CarromItemTag.W, -1);
        }

        foreach (var shot in shots.Split(' '))
        {
            // Drops the outcomes of the shot before but not what is still pending: in "w q -" the
            // queen falls in the second shot, and the third reports QueenNotCovered.
            rules.ResestValues(queenFirstPocketRule: true);
            Pocket(engine, shot, Credit);
            // A dash has no letters, so nothing falls, and the rules are told false, which they
            // judge as a Pass.
            rules.RoundPocketed(shot != "-");
            rules.CalculateResults(CarromItemTag.W);
            rules.UpdateRemainingCoinValues();
            returned = rules.GetAllCoinToPlaceOnFoulEntity(0);
            // Returned coins must stand again before the next shot, or Pocket couldn't find them
            // and the count at the end would take them for gone.
            foreach (var coin in returned)
                coin.isActive = true;
        }
        // Sorted by name, so the order in which the rules report outcomes doesn't matter. The
        // order of the returned coins does.
        Assert.Equal(outcomes, string.Join(' ', rules.GetAllOutcomes().Select(outcome => outcome.ToString()).Order()));
        Assert.Equal(back, string.Join(' ', returned.Select(coin => coin.tag)));
        Assert.Equal(shootsAgain, new TurnRules(settings, rules).ShootsAgain(0));

        // What came back counts for nobody any more.
        var gone = engine.entityManager.listEntity.Count(body => body is Coin { isActive: false, tag: not CarromItemTag.Q });
        // In "ww s" two whites fall and one comes back, so the total must be 1. The queen is left
        // out of this count.
        Assert.Equal(gone, rules.GetTotalPocketedCount());
    }

    [Theory]
    [InlineData("qs", "CoinPottedQ QueenNotPocketedStrikerFoul")]
    [InlineData("q s", "QueenNotCoveredStrikerFoul")]
    [InlineData("ws", "CoinPottedW Foul")]
    [InlineData("q -", "Pass QueenNotCovered")]
    public void Sandbox_gives_nothing_back(string shots, string outcomes)
    {
        var engine = Engine.Load(new());
        var rules = new ApplyRulesOnPocketed(engine);
        foreach (var shot in shots.Split(' '))
        {
            rules.ResestValues(queenFirstPocketRule: false);
            Pocket(engine, shot, piece => rules.SetPocketedEntity(piece, CarromItemTag.NAN, -1));
            rules.RoundPocketed(shot != "-");
            // The tally covers the current shot alone: "q s" gives (0, 0, 1) and then (0, 0, 0).
            Assert.Equal((shot.Count('w'), 0, shot.Count('q')), rules.CalculateResultsSB());
            Assert.Empty(rules.GetAllCoinToPlaceOnFoulEntitySandbox());
        }
        Assert.Equal(outcomes, string.Join(' ', rules.GetAllOutcomes().Select(outcome => outcome.ToString()).Order()));
    }

    [Fact]
    public void Without_seats_any_puck_pays_the_penalty()
    {
        var engine = Engine.Load(new());
        var rules = new ApplyRulesOnPocketed(engine);
        var coin = engine.entityManager.GetEntityByTag(CarromItemTag.B)!;
        // Taken off by hand and never credited through SetPocketedEntity, yet it is the coin that
        // must pay for the striker.
        coin.isActive = false;
        rules.ResestValues(queenFirstPocketRule: false);
        Pocket(engine, "s", piece => rules.SetPocketedEntity(piece, CarromItemTag.NAN, -1));
        rules.RoundPocketed(true);
        rules.CalculateResults(CarromItemTag.NAN);
        Assert.Equal([coin], rules.GetAllCoinToPlaceOnFoulEntity(-1));
        Assert.Equal((1, CarromItemTag.B), (rules.GetFoulCount(), rules.GetFoulType()));
    }

    [Fact]
    public void Pucks_come_back_near_the_centre()
    {
        var engine = Engine.Load(new());
        Matches.Lay(engine, (CarromItemTag.W, 3, 3));
        // Distance between the centres of neighbours: two radii plus a gap of 0.04.
        const float ring = 2 * (BoardMeasures.PuckRadius + 0.02f);
        // The centre, its neighbour along x, and the third corner of an equilateral triangle:
        // (1/2)² + 0.75 = 1, so it is one ring from both.
        Vec2[] expected = [new(0, 0), new(ring, 0), new(ring / 2, -ring * MathF.Sqrt(0.75f))];
        var spots = RefactorGamePlayUtility.FindAvailablePosListForCoinPlacement(engine, 3, 19);
        Assert.All(spots.Zip(expected), pair => Assert.True(Vec2.Distance(pair.First, pair.Second) < 0.0001f, $"{pair}"));

        // On the full formation they find room outside it.
        engine = Engine.Load(new());
        var pucks = engine.entityManager.listEntity.OfType<Coin>().Select(puck => puck.ipos).ToArray();
        spots = RefactorGamePlayUtility.FindAvailablePosListForCoinPlacement(engine, 5, 19);
        Assert.Equal(5, spots.Distinct().Count());
        // Two radii between centres is where pucks touch, so a nearer spot would overlap a
        // standing one.
        Assert.All(spots, spot => Assert.DoesNotContain(pucks, puck => Vec2.Distance(puck, spot) < 2 * BoardMeasures.PuckRadius));
    }

    static void Pocket(Engine engine, string letters, Action<Entity> pocketed)
    {
        foreach (var letter in letters.Where(char.IsLetter))
        {
            var tag = letter == 's' ? CarromItemTag.Striker : Enum.Parse<CarromItemTag>(letter.ToString(), ignoreCase: true);
            // Only a piece that still stands can fall. First throws when a script asks for more of
            // a colour than are left.
            var piece = engine.entityManager.listEntity.First(body => body.tag == tag && body.isActive);
            // A coin is gone before the rules hear of it. The striker stays active, so a later
            // shot can pocket it again.
            piece.isActive = tag == CarromItemTag.Striker;
            pocketed(piece);
        }
    }
}
