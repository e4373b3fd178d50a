namespace Strivane.Carrom;

/// <summary>Decides after each judged shot whether the shooter goes on, what is announced, whether the match is over, and who won.</summary>
public sealed class MatchJudge(OfflineMatchSettings settings, ApplyRulesOnPocketed rules)
{
    // Half of all points of the large set.
    const int DrawScore = 16;

    readonly int eachCoinCount = settings.EachCoinCount;
    readonly int winScore = settings.GetWinPoints() / 10;

    Stack<OutcomeType> Outcomes => rules.GetAllOutcomes();

    /// <summary>Whether the seat that has just shot shoots again. Asked after the returned pucks were placed.</summary>
    public bool ShootsAgain(int seat)
    {
        if (!settings.isBlackWhite && !rules.IsQueenCovered() && Has(OutcomeType.FoulQueenCover))
            return false;
        return HasPocketed() || IsOwnCoinPotted(seat) || IsQueenPottedInRound(seat);
    }

    /// <summary>Whether an outcome is announced; some are drowned by others of the same shot.</summary>
    public bool IsNotificationAllow(OutcomeType outcome) => outcome switch
    {
        OutcomeType.CoinPottedQ => !Has(OutcomeType.QueenCovered),
        OutcomeType.QueenCovered => !Has(OutcomeType.Foul, OutcomeType.FoulQueenCover),
        OutcomeType.QueenNotCovered => !Has(OutcomeType.CoinPottedQ, OutcomeType.FoulFirstQueenPotted, OutcomeType.QueenCovered),
        OutcomeType.TwoPocketed or OutcomeType.ThreePocketed or OutcomeType.FourPocketed => !Has(OutcomeType.QueenCovered, OutcomeType.FoulQueenCover),
        OutcomeType.Foul => !Has(OutcomeType.QueenNotCovered) || Has(OutcomeType.CoinPottedQ),
        OutcomeType.FoulOpponentsCoin => !Has(OutcomeType.QueenNotCovered, OutcomeType.CoinPottedQ),
        _ => true,
    };

    /// <summary>Whether the match is over. Asked before and after the shot's pucks are counted.</summary>
    public bool IsGameOver(Tally one, Tally two)
    {
        if (!settings.isBlackWhite)
            return one.Score >= winScore || two.Score >= winScore || (one.Score == DrawScore && two.Score == DrawScore);

        var (whites, blacks) = (one.White + two.White, one.Black + two.Black);
        if (whites >= eachCoinCount || blacks >= eachCoinCount)
            return true;

        var (isLastWhite, isLastBlack) = (whites == eachCoinCount - 1, blacks == eachCoinCount - 1);
        if ((isLastWhite || isLastBlack) && Has(OutcomeType.FoulQueenCover))
            return true;
        var left = (rules.GetRemainingCoinByType(CarromItemTag.W), rules.GetRemainingCoinByType(CarromItemTag.B));
        return rules.GetRemainingCoinByType(CarromItemTag.Q) > 0 && ((left == (0, 1) && isLastWhite) || (left == (1, 0) && isLastBlack));
    }

    /// <summary>The result of a match that is over.</summary>
    /// <param name="last">The seat that shot last.</param>
    public MatchResult GetResult(Tally one, Tally two, int last)
    {
        if (!settings.isBlackWhite)
            return new(one.Score == two.Score ? null : one.Score > two.Score ? 0 : 1, GameOverReason.Points, [one, two]);
        if (one.Queen + two.Queen > 0)
            return new(one.Plain == two.Plain ? last : one.Plain > two.Plain ? 0 : 1, GameOverReason.PucksGone, [one, two]);

        // Who takes the last puck before the queen loses. That puck was not counted: the result table adds it.
        var winner = 1 - last;
        Tally[] shown = [one, two];
        ref var raised = ref shown[settings.IsComputerMode ? winner : last];
        raised = raised with { White = Raise(raised.White), Black = Raise(raised.Black) };
        return new(winner, GameOverReason.QueenNotCaptured, shown);
    }

    int Raise(int count) => count > 0 ? Math.Min(count + 1, eachCoinCount) : 0;

    bool HasPocketed() => !Has(OutcomeType.FoulOpponentsCoin) && Has(OutcomeType.CoinPottedW, OutcomeType.CoinPottedB, OutcomeType.CoinPottedQ);

    // After a foul the turn stays with a seat that keeps something of the shot.
    bool IsOwnCoinPotted(int seat)
    {
        var mayKeep = settings.isBlackWhite
            ? Has(OutcomeType.Foul, OutcomeType.FoulOpponentsCoin)
            : Has(OutcomeType.Foul) && (ArePucksLeft() || !rules.IsQueenCovered());
        return mayKeep && rules.HasPlayerPottedAnyOwnCoin(seat);
    }

    bool IsQueenPottedInRound(int seat) => rules.IsQueenPocketed()
        && (settings.isBlackWhite ? Has(OutcomeType.FoulOpponentsCoin) : ArePucksLeft() && rules.HasPlayerPottedAnyOwnCoin(seat));

    bool ArePucksLeft() => rules.GetRemainingCoinByType(CarromItemTag.W) + rules.GetRemainingCoinByType(CarromItemTag.B) > 0;

    bool Has(params ReadOnlySpan<OutcomeType> any)
    {
        foreach (var outcome in any)
        {
            if (Outcomes.Contains(outcome))
                return true;
        }
        return false;
    }
}
