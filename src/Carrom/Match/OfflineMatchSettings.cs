namespace Strivane.Carrom;

/// <summary>All that a match on one device wants to know before it begins.</summary>
public sealed record OfflineMatchSettings : MatchSettings
{
    /// <summary>Two seats or four: the first plays from the bottom.</summary>
    public required Seat[] Seats
    {
        get;
        init
        {
            field = value;
            numberOfPlayers = value.Length;
        }
    }

    /// <summary>Where the computer draws its luck.</summary>
    public required RandomSource Random { get; init; }

    public required StreakPocketData streakPocketData { get; init; }
    public AdaptiveAiStats adaptive_ai_stats { get; init; } = new();

    /// <summary>Rules that set the computer's level anew at each of its turns; null leaves it to <see cref="adaptive_ai_stats"/>.</summary>
    public IReadOnlyList<AiModsData>? aiDataList { get; init; }

    /// <summary>How long a pull of the striker gives speed 1, in board units: it times the computer's aiming.</summary>
    public float PullPerSpeed { get; init; } = BoardMeasures.FullPull / 28;

    /// <summary>Whether the device's player faces the computer, rather than a second person.</summary>
    public bool IsComputerMode => Seats[1].Computer is not null;
}
