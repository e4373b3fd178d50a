namespace Strivane.Carrom;

/// <summary>
/// What follows from a judged shot: whether the shooter goes on, what is announced, whether the match is over, and which side won.
/// </summary>
public sealed class TurnRules(MatchSettings settings, ApplyRulesOnPocketed rules)
{
    // Half of all points of the large set.
    const int DrawScore = 16;

    readonly int eachCoinCount = settings.EachCoinCount;
    readonly int winScore = settings.GetWinPoints() / 10;

    Stack<OutcomeType> Outcomes => rules.GetAllOutcomes();

    /// <summary>Whether the side that has just shot shoots again. Asked after the returned pucks were placed.</summary>
    public bool ShootsAgain(int side)
    {
        if (!settings.isBlackWhite && !rules.IsQueenCovered() && Has(OutcomeType.FoulQueenCover))
            return false;
        return HasPocketed() || IsOwnCoinPotted(side) || IsQueenPottedInRound(side);
    }

    /// <summary>Whether an outcome is announced; some are drowned by others of the same shot.</summary>
    public bool IsNotificationAllow(OutcomeType outcome) => outcome switch
    {
        OutcomeType.CoinPottedQ => !Has(OutcomeType.QueenCovered),
        OutcomeType.QueenCovered => !Has(OutcomeType.Foul, OutcomeType.FoulQueenCover),
        OutcomeType.QueenNotCovered => !Has(OutcomeType.CoinPottedQ, OutcomeType.FoulFirstQueenPotted, OutcomeType.QueenCovered),
        OutcomeType.TwoPocketed or OutcomeType.ThreePocketed or OutcomeType.FourPocketed =>
            !Has(OutcomeType.QueenCovered, OutcomeType.FoulQueenCover),
        OutcomeType.Foul => !Has(OutcomeType.QueenNotCovered) || Has(OutcomeType.CoinPottedQ),
        OutcomeType.FoulOpponentsCoin => !Has(OutcomeType.QueenNotCovered, OutcomeType.CoinPottedQ),
        _ => true,
    };

    /// <summary>The weightiest of the shot's outcomes.</summary>
    public TurnOutcome GetOutcome() =>
        Has(OutcomeType.Foul, OutcomeType.FoulQueenCover, OutcomeType.FoulFirstQueenPotted) ? TurnOutcome.Foul
        : Has(OutcomeType.QueenCovered) ? TurnOutcome.QueenCovered
        : Has(OutcomeType.CoinPottedQ) ? TurnOutcome.Queen
        : Has(OutcomeType.QueenNotCovered) ? TurnOutcome.QueenNotCovered
        : Has(OutcomeType.FoulOpponentsCoin) ? TurnOutcome.OpponentsPuck
        : Has(OutcomeType.CoinPottedW, OutcomeType.CoinPottedB) ? TurnOutcome.Continue
        : TurnOutcome.Pass;

    /// <summary>Whether the match is over. Asked before and after the shot's pucks are counted.</summary>
    public bool IsGameOver(Tally one, Tally two)
    {
        if (!settings.isBlackWhite)
            return one.Score >= winScore || two.Score >= winScore || (one.Score == DrawScore && two.Score == DrawScore);

        var whites = one.White + two.White;
        var blacks = one.Black + two.Black;
        if (whites >= eachCoinCount || blacks >= eachCoinCount) return true;

        var isLastWhite = whites == eachCoinCount - 1;
        var isLastBlack = blacks == eachCoinCount - 1;
        if ((isLastWhite || isLastBlack) && Has(OutcomeType.FoulQueenCover)) return true;
        var left = (rules.GetRemainingCoinByType(CarromItemTag.W), rules.GetRemainingCoinByType(CarromItemTag.B));
        var isOnlyLastLeft = (left == (0, 1) && isLastWhite) || (left == (1, 0) && isLastBlack);
        return rules.GetRemainingCoinByType(CarromItemTag.Q) > 0 && isOnlyLastLeft;
    }

    /// <summary>The result of a match that is over.</summary>
    /// <param name="last">The side that shot last.</param>
    public MatchResult GetResult(Tally one, Tally two, int last)
    {
        Tally[] tallies = [one, two];
        if (!settings.isBlackWhite)
        {
            var leader = one.Score > two.Score ? 0 : 1;
            return new(one.Score == two.Score ? null : leader, GameOverReason.Points, tallies);
        }

        var rival = 1 - last;
        if (tallies[last].Plain < eachCoinCount && tallies[rival].Plain >= eachCoinCount)
            return new(rival, GameOverReason.OpponentsLastPuck, tallies);
        // Whoever takes the last puck before the queen loses.
        return one.Queen + two.Queen > 0
            ? new(last, GameOverReason.PucksGone, tallies)
            : new(rival, GameOverReason.QueenNotCaptured, tallies);
    }

    bool HasPocketed() => !Has(OutcomeType.FoulOpponentsCoin)
        && Has(OutcomeType.CoinPottedW, OutcomeType.CoinPottedB, OutcomeType.CoinPottedQ);

    // After a foul the turn stays with a side that keeps something of the shot.
    bool IsOwnCoinPotted(int side)
    {
        var mayKeep = settings.isBlackWhite
            ? Has(OutcomeType.Foul, OutcomeType.FoulOpponentsCoin)
            : Has(OutcomeType.Foul) && (ArePucksLeft() || !rules.IsQueenCovered());
        return mayKeep && rules.HasPlayerPottedAnyOwnCoin(side);
    }

    bool IsQueenPottedInRound(int side)
    {
        if (!rules.IsQueenPocketed()) return false;
        return settings.isBlackWhite ? Has(OutcomeType.FoulOpponentsCoin) : ArePucksLeft() && rules.HasPlayerPottedAnyOwnCoin(side);
    }

    bool ArePucksLeft() => rules.GetRemainingCoinByType(CarromItemTag.W) + rules.GetRemainingCoinByType(CarromItemTag.B) > 0;

    bool Has(params ReadOnlySpan<OutcomeType> any)
    {
        foreach (var outcome in any)
        {
            if (Outcomes.Contains(outcome)) return true;
        }
        return false;
    }
}
