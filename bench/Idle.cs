namespace Strivane.Bench;

/// <summary>What a still screen, with its server and a line to it, takes of one core.</summary>
public sealed class Idle : Benchmark
{
    static readonly TimeSpan Watched = TimeSpan.FromSeconds(10);

    /// <summary>The day's reward beckons for some seconds before the screen is still.</summary>
    static readonly TimeSpan Greeting = TimeSpan.FromSeconds(10);

    public override string Name => "idle";

    public override IEnumerable<(string, double, string)> Run()
    {
        using var window = new Windowed();
        var game = window.Settled();
        Thread.Sleep(Greeting);
        game.Refresh();
        var before = game.TotalProcessorTime;
        Thread.Sleep(Watched);
        game.Refresh();
        var share = (game.TotalProcessorTime - before) / Watched;
        Built.End(game);
        yield return (Name, 100 * share, "% of a core");
    }
}
