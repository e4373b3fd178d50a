/*
 * Checks, from two tallies alone, whether a match is over and who has won it. No shots are played:
 * the engine is loaded only because the rules are built on it. Each row gives six counts, which
 * are split into the tallies of the two seats.
 */
using static Strivane.Carrom.MatchSettings;

namespace Strivane.Carrom.Tests;

public class TurnRulesTests
{
    // Tallies as white, black, queen of the first seat and of the second.
    [Theory]
    [InlineData(FreeStyle, false, new[] { 8, 1, 0, 0, 0, 0 }, true, 0)]
    [InlineData(FreeStyle, false, new[] { 8, 0, 0, 0, 8, 1 }, false, 0)]
    [InlineData(FreeStyle, false, new[] { 8, 0, 0, 1, 9, 1 }, true, null)]
    [InlineData(FreeStyle, true, new[] { 3, 0, 0, 3, 1, 1 }, true, 1)]
    [InlineData(BlackWhite, false, new[] { 9, 0, 0, 0, 7, 1 }, true, 0)]
    [InlineData(BlackWhite, false, new[] { 9, 0, 1, 0, 9, 0 }, true, 1)]
    [InlineData(BlackWhite, false, new[] { 8, 0, 0, 0, 8, 0 }, false, 0)]
    [InlineData(BlackWhite, true, new[] { 4, 0, 0, 0, 6, 0 }, true, 0)]
    public void Knows_the_end_and_the_winner(string gameType, bool isSmall, int[] pucks, bool isOver, int? winner)
    {
        // The formation sets how many pucks a side needs: nine whites end the large one, six
        // blacks the small one.
        var settings = Matches.Settings(gameType) with { coinFormationInfo = isSmall ? Formations.SixPuck : Formations.NinePuck };
        var judge = new TurnRules(settings, new(Engine.Load(settings)));
        var one = new Tally(pucks[0], pucks[1], pucks[2]);
        var two = new Tally(pucks[3], pucks[4], pucks[5]);
        Assert.Equal(isOver, judge.IsGameOver(one, two));
        // In rows where play goes on, the winner is only a filler and is not compared. A null
        // winner in a finished match is a real expectation.
        if (isOver) Assert.Equal(winner, judge.GetResult(one, two, last: 1).Winner);
    }
}
