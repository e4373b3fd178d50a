/*
 * Judges a shot of a black and white match and moves its pucks accordingly. ValidateRules stores
 * the shot in rulesInput and calls JudgeBlackAndWhite, where the first case that applies gives the
 * verdict: queen out of order, empty shot, foul, then ordinary pucks. Those verdicts go through
 * Decide, which writes rulesOutput and at once runs the moves that credit pucks or put them back.
 * The end of the match is tested last, on the board those moves leave.
 */
using static Strivane.Carrom.Legacy.GameOutcomes;
using Banner = Strivane.Carrom.Legacy.InGameNotificationsOutcomes;

namespace Strivane.Carrom.Legacy;

// Black and white: each player clears his own colour, and the queen must be earned before his last puck.
public partial class GameRules<TPuck>
{
    const int PucksOfAColour = 9;

    /// <summary>How many of the shot's pucks have the shooter's colour.</summary>
    int Own => Shot.Count(IsOwn);

    public int IsBWCoinIsValid(int turnNo, IPiece coin)
    {
        if (coin.tag == Tags.Queen) return IsQueen;
        // With FirstPlayerIsWhite false, player 1 gives false == false, which is true, and so has
        // white.
        var colour = (turnNo == 0) == FirstPlayerIsWhite ? Tags.White : Tags.Black;
        return turnNo is 0 or 1 && coin.tag == colour ? His : NotHis;
    }

    bool IsOwn(TPuck coin) => IsBWCoinIsValid(Shooter, coin) == His;

    void JudgeBlackAndWhite()
    {
        if (!JudgeQueenOutOfOrder() && !JudgeEmptyShot())
        {
            if (IsFoul) JudgeFoul();
            else JudgePucks();
        }
        // Asked after the moves, since a last puck that has gone back is active again and keeps
        // the match going.
        if (rulesOutput.curOutcome == OPPONENT_WIN || (IsOnBoard(Tags.White) && IsOnBoard(Tags.Black))) return;
        rulesOutput.curOutcome = FINISHED;
        if (!Shot.All(IsOwn)) rulesOutput.msgGameOver = RulesOutput.OpponentsPuck;
    }

    bool IsOnBoard(string tag) => listTotalCoins.Exists(coin => coin.tag == tag && coin._IsCoinActive == 1);

    /// <summary>The queen may not come before a player's first puck, nor stay after his last.</summary>
    bool JudgeQueenOutOfOrder()
    {
        if (QueenFell)
        {
            if (IsFoul || IsPlayerPotAnyPuck(Shooter) || Own > 0) return false;
            rulesOutput.msgGameOver = RulesOutput.QueenTooEarly;
            Decide(FOUL, Banner.FOUL, SortBack, PotedQueenRevert);
            return true;
        }
        if (MustCover || IsQueenTakenByPlayer()) return false;
        // None of the shot is credited yet, so both counts are needed. The ninth puck loses the
        // match even on a foul.
        var own = CoinsOf(Shooter).Count(IsPlain) + Own;
        if (own == PucksOfAColour)
        {
            rulesOutput.msgGameOver = RulesOutput.QueenLeft;
            Decide(OPPONENT_WIN, Banner.None, Distribute);
            return true;
        }
        // Matters for smaller formations: with four of each colour and the queen, 9 / 2 = 4, so
        // the fourth puck is a foul and goes back.
        if (IsFoul || own < listTotalCoins.Count / 2) return false;
        Decide(FOUL, Banner.FOUL, SortBack, Penalty);
        return true;
    }

    void JudgePucks()
    {
        // Fallen counts the queen too. If she falls alone or with one opposing puck (Fallen 2, Own
        // 0), she is held for a cover; with two of them Fallen is 3 and she goes back.
        if (!MustCover && !QueenFell)
        {
            if (Own > 0) Decide(CONTINUE, PraiseFor(Own), Distribute);
            else Decide(OPPONENT_COIN, Banner.OPPONENT_COIN, Distribute);
        }
        else if (Own > 0 && Fallen == 1) Decide(COVER_QUEEN, Banner.COVER_QUEEN, PotedQueenAdd, PotedCoinAdd);
        else if (Own > 0) Decide(COVER_QUEEN, Banner.COVER_QUEEN, Distribute, PotedQueenAdd);
        else if (!MustCover && Fallen <= 2) Decide(QUEEN, Banner.QUEEN, Distribute, HoldQueen);
        else Decide(NO_QUEEN_COVERED, Banner.NO_QUEEN_COVERED, Distribute, PotedQueenRevert);
    }

    void JudgeFoul()
    {
        if (MustCover || QueenFell) PotedQueenRevert();
        // The striker is in Fallen, and JudgeEmptyShot has dealt with the striker alone, so 2
        // means one puck besides it.
        var outcome = (MustCover, Fallen == 2, Own > 0) switch
        {
            (false, _, true) or (true, true, true) => CONTINUE,
            (true, true, false) or (true, false, true) => NO_QUEEN_COVERED,
            (_, _, false) => FOUL,
        };
        var banner = MustCover ? Banner.NO_QUEEN_COVERED : Banner.FOUL;
        // The order settles which puck gets which free spot. The penalty is the same either way,
        // as SortBack credits nothing to the shooter.
        if (Fallen == 2) Decide(outcome, banner, SortBack, Penalty);
        else Decide(outcome, banner, Penalty, SortBack);
    }

    /// <summary>Each puck of the shot goes to the owner of its colour.</summary>
    void Distribute()
    {
        foreach (var coin in Shot) Credit(IsOwn(coin) ? Shooter : GetNextTurn(Shooter), coin);
    }

    /// <summary>The opponent keeps his pucks of the shot; the shooter's go back.</summary>
    void SortBack()
    {
        foreach (var coin in Shot)
        {
            if (IsOwn(coin)) PotedCoinRevertSingle(coin);
            else Credit(GetNextTurn(Shooter), coin);
        }
    }
}
