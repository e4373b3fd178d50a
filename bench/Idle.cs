namespace Strivane.Bench;

/// <summary>What a still screen takes of one core.</summary>
public sealed class Idle : Benchmark
{
    static readonly TimeSpan Settling = TimeSpan.FromSeconds(4), Watched = TimeSpan.FromSeconds(10);

    public override string Name => "idle";

    public override IEnumerable<(string, double, string)> Run()
    {
        using var window = new Windowed();
        var game = window.Play();
        Thread.Sleep(Settling);
        game.Refresh();
        var before = game.TotalProcessorTime;
        Thread.Sleep(Watched);
        game.Refresh();
        var share = (game.TotalProcessorTime - before) / Watched;
        Windowed.End(game);
        yield return (Name, 100 * share, "% of a core");
    }
}
