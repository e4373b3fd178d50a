using System.Collections.Concurrent;

namespace Strivane.Bench;

/// <summary>
/// Whole online matches of real games at different frame rates, while lines are cut, answers dropped, the server's disk is full, and
/// games and server started anew at random moments. Each must end, show the referee's board at every turn, and leave all purses right.
/// </summary>
public class CutMatches : Benchmark
{
    public override string Name => "cut-matches";

    protected virtual int Matches => 200;
    protected virtual int Seats => 2;

    public override IEnumerable<(string, double, string)> Run()
    {
        var played = new ConcurrentBag<CutMatch.Outcome>();
        Parallel.For(0, Matches, new() { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount / 2) }, seed =>
        {
            using var match = new CutMatch(seed, Seats);
            played.Add(match.Play());
        });
        foreach (var fault in played.SelectMany(outcome => outcome.Faults).Order()) Console.Error.WriteLine(fault);
        yield return (Name + "-unended", played.Count(outcome => !outcome.HasEnded), $"of {Matches}");
        var compared = played.Sum(outcome => outcome.BoardsCompared);
        yield return (Name + "-boards-differ", played.Sum(outcome => outcome.BoardsDiffer), $"of {compared} compared");
        yield return (Name + "-coins-off", played.Sum(outcome => outcome.CoinsOff), "coins");
        yield return (Name + "-rematches", played.Count(outcome => outcome.HasRematch), "were played besides");
        yield return (Name + "-mishaps", played.Sum(outcome => outcome.Mishaps), "in all");
        var missed = 100.0 * played.Sum(outcome => outcome.Missed) / played.Sum(outcome => outcome.Turns);
        yield return (Name + "-missed", missed, "% of the turns ran out");
        yield return (Name + "-timed-out", played.Count(outcome => outcome.HasTimedOut), "matches were lost by missed turns");
        if (Seats == 2) yield break;
        yield return (Name + "-for-mates", played.Sum(outcome => outcome.TurnsForMates), "turns were played for a mate who had gone");
    }
}
