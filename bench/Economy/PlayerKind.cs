namespace Strivane.Bench;

/// <summary>What tells players apart, and the server doesn't decide.</summary>
/// <param name="Wins">The share of his matches that he wins.</param>
/// <param name="Visits">When he comes on a day, and for how many minutes.</param>
sealed record PlayerKind(string Name, double Wins, params (int Hour, int Minutes)[] Visits)
{
    /// <summary>Of every seven days, those on which he comes.</summary>
    public int[] Days { get; init; } = [0, 1, 2, 3, 4, 5, 6];

    /// <summary>He watches whatever video brings him something; the others watch none.</summary>
    public bool WatchesVideos { get; init; }
}
