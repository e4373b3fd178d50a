using System.Diagnostics;

namespace Strivane.Bench;

/// <summary>
/// The real server, held to one core, with more and more matches over real sockets. The figure is the largest of these numbers of
/// matches at which 99 of 100 aims go from hand to hand in under 50 ms. There is none if not even the smallest is held although the
/// server had time left: then the aims have waited for a busy machine.
/// </summary>
public sealed class MatchesPerCore : Benchmark
{
    const double Limit = 50, Settling = 12, Measured = 15;

    /// <summary>The share of its core from which on the server itself may be what is slow.</summary>
    const double Full = 0.9;

    static readonly int[] steps = [1000, 1500, 2000];

    public override string Name => "matches-per-core";

    public override IEnumerable<(string, double, string)> Run()
    {
        using var program = new Built();
        using var server = OnOneCore(() => new Served(program));
        using var crowd = new Crowd(server);
        double held = 0;
        foreach (var matches in steps)
        {
            crowd.GrowTo(2 * matches);
            crowd.Play(Settling);
            var before = server.ProcessorTime;
            var delays = crowd.Play(Measured).Order().DefaultIfEmpty(double.NaN).ToArray();
            var busy = (server.ProcessorTime - before).TotalSeconds / Measured;
            var slowest = delays[delays.Length * 99 / 100];
            var isSlow = slowest >= Limit;
            if (crowd.Playing < 0.98 * matches && !isSlow)
                throw new InvalidOperationException($"Only {crowd.Playing} of {matches} matches are played");

            if (!isSlow) held = matches;
            else if (held == 0 && busy < Full) held = double.NaN;
            yield return ($"{Name}-usual-aim-at-{matches}", Math.Round(delays[delays.Length / 2], 1), "ms");
            yield return ($"{Name}-slow-aim-at-{matches}", Math.Round(slowest, 1), "ms");
            yield return ($"{Name}-busy-at-{matches}", Math.Round(100 * busy), "%");
        }
        yield return (Name, held, "matches");
    }

    // A program inherits the cores of the thread that starts it. macOS has no such thing: there the server takes what it gets.
    static Served OnOneCore(Func<Served> start)
    {
        if (!OperatingSystem.IsLinux() && !OperatingSystem.IsWindows()) return start();
        using var self = Process.GetCurrentProcess();
        var all = self.ProcessorAffinity;
        self.ProcessorAffinity = all & -all;
        try
        {
            return start();
        }
        finally
        {
            self.ProcessorAffinity = all;
        }
    }
}
