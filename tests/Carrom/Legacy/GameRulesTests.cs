/*
 * Checks the verdict of the rules on a single shot, given what each player already owns. The
 * constructor lays out the full formation, Play hands pucks from it to the players and to the shot
 * before calling ValidateRules, and Check compares the outcome, the notification, both players'
 * pucks and the board left behind. Letters are compared in order, so the order in which pucks are
 * gained matters too. xUnit builds a new instance for each case, so the shared rules start afresh.
 */
using Strivane.Carrom.Legacy;

namespace Strivane.Carrom.Tests;

/// <summary>Pucks are letters: W, B, Q, and S for the striker. Player 0 shoots, and owns white.</summary>
public class GameRulesTests
{
    readonly GameRules<PlainPuck> rules = new();

    public GameRulesTests()
    {
        foreach (var entry in Formations.NinePuck) rules.Lay(PlainPuck.Of(entry));
    }

    /// <summary>
    /// The verdict is the outcome, then the notification. In "WB" with shot "S", the foul costs the
    /// last puck gained and leaves "W". In "W" with "SB", the puck just pocketed goes back along
    /// with the fine. A queen covered by a later shot is listed before the puck that covers her, as
    /// in "BQW". Two rows bring player 0 to nine pucks: that wins while the opponent has none, but
    /// is a foul when the opponent's nine leave only the queen on the board.
    /// </summary>
    [Theory]
    [InlineData("", "", "", false, "PASS None", "", "")]
    [InlineData("W", "", "", true, "NO_QUEEN_COVERED NO_QUEEN_COVERED", "W", "")]
    [InlineData("", "", "Q", false, "FOUL FOUL", "", "")]
    [InlineData("B", "", "Q", false, "QUEEN QUEEN", "B", "")]
    [InlineData("WB", "", "S", false, "FOUL FOUL", "W", "")]
    [InlineData("WB", "", "S", true, "NO_QUEEN_COVERED NO_QUEEN_COVERED", "W", "")]
    [InlineData("B", "", "W", true, "COVER_QUEEN COVER_QUEEN", "BQW", "")]
    [InlineData("", "", "QW", false, "COVER_QUEEN COVER_QUEEN", "QW", "")]
    [InlineData("", "", "WB", false, "CONTINUE TWO_COINS", "WB", "")]
    [InlineData("", "", "WBB", false, "CONTINUE THREE_COINS", "WBB", "")]
    [InlineData("W", "", "SB", false, "CONTINUE FOUL", "", "")]
    [InlineData("W", "", "SQ", false, "FOUL FOUL", "", "")]
    [InlineData("W", "", "SQB", false, "CONTINUE FOUL", "", "")]
    [InlineData("W", "", "SB", true, "NO_QUEEN_COVERED_WITH_TURN NO_QUEEN_COVERED", "", "")]
    [InlineData("W", "", "SBB", true, "NO_QUEEN_COVERED NO_QUEEN_COVERED", "", "")]
    [InlineData("WWWWBBBB", "WWWWWBBBB", "B", false, "FOUL FOUL", "WWWWBBB", "WWWWWBBBB")]
    [InlineData("WWWWWWWW", "", "B", false, "FINISHED FINISHED", "WWWWWWWWB", "")]
    public void FreeStyle(string mine, string his, string shot, bool mustCover, string verdict, string mineAfter, string hisAfter) =>
        Check(Play(true, mine, his, shot, mustCover), verdict, mineAfter, hisAfter);

    /// <summary>
    /// Pucks go to the owner of their colour, whoever pockets them. The queen needs an own puck
    /// first: "QB" is a foul with none and QUEEN with one. A ninth white together with the striker,
    /// while the queen is still out, gives the opponent the win; the ninth white that covers her
    /// finishes the game. So does pocketing the opponent's ninth black.
    /// </summary>
    [Theory]
    [InlineData("", "", "W", false, "CONTINUE None", "W", "")]
    [InlineData("", "", "B", false, "OPPONENT_COIN OPPONENT_COIN", "", "B")]
    [InlineData("", "", "QB", false, "FOUL FOUL", "", "B")]
    [InlineData("W", "", "QB", false, "QUEEN QUEEN", "W", "B")]
    [InlineData("W", "", "QBB", false, "NO_QUEEN_COVERED NO_QUEEN_COVERED", "W", "BB")]
    [InlineData("", "", "QW", false, "COVER_QUEEN COVER_QUEEN", "WQ", "")]
    [InlineData("W", "", "W", true, "COVER_QUEEN COVER_QUEEN", "WQW", "")]
    [InlineData("W", "", "B", true, "NO_QUEEN_COVERED NO_QUEEN_COVERED", "W", "B")]
    [InlineData("", "", "WBW", false, "CONTINUE TWO_COINS", "WW", "B")]
    [InlineData("W", "", "SW", false, "CONTINUE FOUL", "", "")]
    [InlineData("W", "", "SB", false, "FOUL FOUL", "", "B")]
    [InlineData("W", "", "SQ", false, "FOUL FOUL", "", "")]
    [InlineData("W", "", "SW", true, "CONTINUE NO_QUEEN_COVERED", "", "")]
    [InlineData("W", "", "SB", true, "NO_QUEEN_COVERED NO_QUEEN_COVERED", "", "B")]
    [InlineData("W", "", "SWB", true, "NO_QUEEN_COVERED NO_QUEEN_COVERED", "", "B")]
    [InlineData("W", "", "SBB", true, "FOUL NO_QUEEN_COVERED", "", "BB")]
    [InlineData("WWWWWWWW", "", "SW", false, "OPPONENT_WIN None", "WWWWWWWWW", "")]
    [InlineData("WWWWWWWW", "", "W", true, "FINISHED COVER_QUEEN", "WWWWWWWWQW", "")]
    [InlineData("", "BBBBBBBB", "B", false, "FINISHED OPPONENT_COIN", "", "BBBBBBBBB")]
    public void BlackAndWhite(string mine, string his, string shot, bool mustCover, string verdict, string mineAfter, string hisAfter) =>
        Check(Play(false, mine, his, shot, mustCover), verdict, mineAfter, hisAfter);

    /// <summary>
    /// The flag looks to whoever shoots next. A pocketed white keeps the turn, so player 0's eight
    /// pucks make the queen glow; without a pocketed puck the turn passes, and the opponent's eight
    /// count instead. Once someone owns the queen, nothing glows.
    /// </summary>
    [Theory]
    [InlineData(false, "WWWWWWW", "", "W", true)]
    [InlineData(false, "WWWWWWWW", "", "", false)]
    [InlineData(false, "", "BBBBBBBB", "", true)]
    [InlineData(false, "Q", "BBBBBBBB", "", false)]
    [InlineData(true, "WWWWBBBB", "WWWWWBBBB", "", true)]
    public void TheQueenIsPointedOutToWhoMustTakeHer(bool freeStyle, string mine, string his, string shot, bool glows) =>
        Assert.Equal(glows, Play(freeStyle, mine, his, shot, false).potQueen);

    [Fact]
    public void TheTossCanGiveTheFirstPlayerBlack()
    {
        rules.FirstPlayerIsWhite = false;
        Check(Play(false, "", "", "BW", false), "CONTINUE None", "B", "W");
    }

    PlainPuck Take(char letter)
    {
        // The striker isn't among the laid pucks, so it is made here, with an id of its own.
        if (letter == 'S') return new(404, Tags.Striker);
        var puck = rules.listTotalCoins.First(puck => puck._IsCoinActive == 1 && puck.tag == Tags.OfType($"{letter}"));
        // Deactivating at once keeps the next Take of the same letter from returning the same
        // puck.
        rules.DeactivateCoin(puck._CoinId);
        return puck;
    }

    RulesOutput Play(bool freeStyle, string mine, string his, string shot, bool mustCover)
    {
        // The order of taking matters: owned pucks leave the board first, then a waiting queen,
        // then the shot's pucks, all before ValidateRules runs.
        rules.listPlayer1Coins.AddRange(mine.Select(Take));
        rules.listPlayer2Coins.AddRange(his.Select(Take));
        // A queen awaiting her cover is off the board but in neither player's list; only
        // prevOutcome tells the rules about her.
        if (mustCover) Take('Q');
        return rules.ValidateRules(new()
        {
            isFreestyle = freeStyle,
            isFoul = shot.Contains('S'),
            isQueenPotted = shot.Contains('Q'),
            prevOutcome = mustCover ? GameOutcomes.QUEEN : GameOutcomes.PASS,
            listPottedObjects = [.. shot.Select(Take)],
        });
    }

    void Check(RulesOutput output, string verdict, string mine, string his)
    {
        // Tags have the form "Coin_W", so the character after the prefix is the letter.
        string Letters(int player) => string.Concat(rules.CoinsOf(player).Select(puck => puck.tag["Coin_".Length]));
        Assert.Equal((verdict, mine, his), ($"{output.curOutcome} {output.inGameNotificationsOutComes}", Letters(0), Letters(1)));

        // Whatever is nobody's lies on the board, each on a spot of its own; only a queen may wait for her cover.
        var lying = rules.listTotalCoins.Where(puck => puck._IsCoinActive == 1).ToArray();
        // The formation has 19 pucks. After "W" fails to cover the queen, 19 - 1 = 18 must lie
        // there, so she has to be back.
        Assert.Equal(19 - mine.Length - his.Length - (output.curOutcome == GameOutcomes.QUEEN ? 1 : 0), lying.Length);
        // Each puck finds itself within 0.5, so Single fails as soon as another lies that close.
        Assert.All(lying, puck => Assert.Single(lying, other => (other.position - puck.position).Length() < 0.5f));
    }
}
