namespace Strivane.Carrom;

/// <summary>The referee's word on a match: how the last turn went, and who shoots next on which board.</summary>
/// <param name="Seat">From whose baseline is shot.</param>
/// <param name="Shooter">Who shoots: that seat's player, or his mate.</param>
public sealed record TurnRecord(int TurnNo, int Seat, int Shooter, IReadOnlyList<GameResourcesData> Pucks)
{
    /// <summary>Stands for the striker among the ids of pocketed pieces.</summary>
    public const int StrikerId = 404;

    /// <summary>For each seat the ids of the pucks that count for it.</summary>
    public IReadOnlyList<IReadOnlyList<int>> Coins { get; init; } = [];

    public TurnOutcome Outcome { get; init; } = TurnOutcome.Pass;

    /// <summary>What fell in the last turn, in the order of falling.</summary>
    public IReadOnlyList<int> Events { get; init; } = [];

    /// <summary>The shot of the last turn, if there was one.</summary>
    public Shot? Shot { get; init; }

    /// <summary>Why the match is over; null while it runs.</summary>
    public GameOverReason? End { get; init; }

    /// <summary>The side that has won; null for a draw, and while the match runs.</summary>
    public int? Winner { get; init; }

    /// <summary>A match as it stands with its judge, after a verdict or before the first.</summary>
    public static TurnRecord Of(MatchJudge judge, Verdict? verdict = null, Shot? shot = null) =>
        new(judge.TurnNo, judge.Turn, judge.Shooter, judge.Engine.GetPucks())
        {
            Coins = [.. judge.SeatRecords.Select(seat => seat.Coins)],
            Outcome = verdict?.Outcome ?? TurnOutcome.Pass,
            Events = [.. verdict?.Pocketed.Select(IdOf) ?? []],
            Shot = shot,
            End = judge.Result?.Reason,
            Winner = judge.Result?.Winner,
        };

    internal static int IdOf(Entity piece) => piece is Striker ? StrikerId : piece.id;
}
