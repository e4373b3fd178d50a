namespace Strivane.Carrom;

/// <summary>A turn as the referee has judged it, at the moment at which this device shows it.</summary>
/// <param name="Seat">From whose baseline it was played.</param>
/// <param name="Shooter">Who played it.</param>
/// <param name="Record">The record that has ended it.</param>
public sealed record Judgement(int Seat, int Shooter, TurnRecord Record)
{
    /// <summary>What there is to announce, if anything. Several pucks at once are announced to their shooter alone.</summary>
    public OutcomeType? Notice { get; init; }

    public bool HasBanner => Notice?.HasBanner() == true;

    /// <summary>The turn as the player of one seat is told it.</summary>
    public static Judgement For(int seat, TurnRecord turn, TurnRecord next, MatchSettings settings)
    {
        var isOwn = seat == turn.Shooter;
        var isOurs = Seats.SideOf(seat) == Seats.SideOf(turn.Shooter);
        CarromItemTag[] fallen = [.. next.Pucks.Where(puck => next.Events.Contains(puck.id)).Select(puck => puck.tag)];
        var counting = fallen.Count(kind => kind != CarromItemTag.Q && settings.GetTallySide(turn.Seat, kind) == Seats.SideOf(turn.Seat));
        var hasNone = !next.Coins.Where((_, holder) => Seats.SideOf(holder) == Seats.SideOf(turn.Seat)).Any(coins => coins.Count > 0);
        return new(turn.Seat, turn.Shooter, next)
        {
            Notice = next.Outcome switch
            {
                TurnOutcome.Foul when isOurs && hasNone && fallen.Contains(CarromItemTag.Q) => OutcomeType.FoulFirstQueenPotted,
                TurnOutcome.Foul => OutcomeType.Foul,
                TurnOutcome.Continue when isOwn && counting >= 2 => OutcomeType.TwoPocketed + Math.Min(counting, 4) - 2,
                TurnOutcome.Queen => OutcomeType.CoinPottedQ,
                TurnOutcome.QueenCovered => OutcomeType.QueenCovered,
                TurnOutcome.QueenNotCovered => OutcomeType.QueenNotCovered,
                TurnOutcome.OpponentsPuck => OutcomeType.FoulOpponentsCoin,
                _ => null,
            },
        };
    }
}
