/*
 * Judges a shot of a free style match and settles where its pucks go. JudgeFreeStyle tries queen
 * out of order, then an empty shot, then a foul or ordinary pucks; Decide records the verdict and
 * runs its moves. Those moves change Uncredited and the scores, so AllCoinPottedFreeStyle is asked
 * before them and the end of the match after them.
 */
using static Strivane.Carrom.Legacy.GameOutcomes;
using Banner = Strivane.Carrom.Legacy.InGameNotificationsOutcomes;

namespace Strivane.Carrom.Legacy;

// Free style: any puck may be played; black counts 1, white 2 and the queen 5.
public partial class GameRules<TPuck>
{
    /// <summary>
    /// Nine black, nine white and the queen make 9 + 18 + 5 = 32, so a player with 17 can't be
    /// caught.
    /// </summary>
    const int HalfOfAllPoints = 16;

    public int IsFreeStyleCoinIsValid(IPiece coin)
    {
        if (coin.tag == Tags.Queen) return IsQueen;
        return IsPlain(coin) ? His : NotHis;
    }

    /// <summary>
    /// A queen that waits for her cover is in neither list, and so scores for nobody.
    /// </summary>
    public int ScoreOf(int player) => CoinsOf(player).Where(static coin => coin._IsCoinActive == 0).Sum(PointsOf);

    /// <summary>With this shot's pucks, no more than one is left.</summary>
    public bool AllCoinPottedFreeStyle() => Uncredited - Shot.Count() <= 1;

    /// <summary>The queen and one more are left.</summary>
    public bool SingleCoinRemainingFreeStyle() => Uncredited == 2;

    static int PointsOf(TPuck coin) => coin.tag switch
    {
        Tags.Queen => 5,
        Tags.White => 2,
        _ => 1,
    };

    void JudgeFreeStyle()
    {
        if (!JudgeQueenOutOfOrderFreeStyle() && !JudgeEmptyShot())
        {
            if (IsFoul) JudgeFoulFreeStyle();
            else JudgePucksFreeStyle();
        }
        if (Uncredited <= 0 || ScoreOf(0) > HalfOfAllPoints || ScoreOf(1) > HalfOfAllPoints) Decide(FINISHED, Banner.FINISHED);
    }

    /// <summary>The queen may be neither a player's first puck nor the board's last.</summary>
    bool JudgeQueenOutOfOrderFreeStyle()
    {
        if (IsFoul) return false;
        if (QueenFell)
        {
            // If another puck falls with her, it covers her at once, even as the player's first.
            if (Fallen != 1 || IsPlayerPotAnyPuck(Shooter)) return false;
            rulesOutput.msgGameOver = RulesOutput.QueenTooEarly;
            Decide(FOUL, Banner.FOUL, PotedQueenRevert);
            return true;
        }
        // With the queen and one puck left, potting that puck gives 2 - 1 = 1: it goes back, and a
        // credited one follows as the penalty.
        if (MustCover || IsQueenTakenByPlayer() || !AllCoinPottedFreeStyle()) return false;
        Decide(FOUL, Banner.FOUL, PotedCoinRevert, Penalty);
        return true;
    }

    void JudgePucksFreeStyle()
    {
        if (!MustCover && !QueenFell) Decide(CONTINUE, PraiseFor(Fallen), PotedCoinAdd);
        else if (!MustCover && Fallen == 1) Decide(QUEEN, Banner.QUEEN, HoldQueen);
        else Decide(COVER_QUEEN, Banner.COVER_QUEEN, PotedQueenAdd, PotedCoinAdd);
    }

    void JudgeFoulFreeStyle()
    {
        if (MustCover)
        {
            var outcome = Fallen == 2 ? NO_QUEEN_COVERED_WITH_TURN : NO_QUEEN_COVERED;
            Decide(outcome, Banner.NO_QUEEN_COVERED, PotedQueenRevert, PotedCoinRevert, Penalty);
        }
        else if (QueenFell)
        {
            // Fallen is 2 when the queen and the striker fell without any other puck.
            var outcome = Fallen == 2 || AllCoinPottedFreeStyle() ? FOUL : CONTINUE;
            Decide(outcome, Banner.FOUL, PotedQueenRevert, PotedCoinRevert, Penalty);
        }
        else if (Fallen == 2) Decide(CONTINUE, Banner.FOUL, Penalty, PotedCoinRevert);
        else Decide(CONTINUE, Banner.FOUL, PotedCoinRevert, Penalty);
    }
}
