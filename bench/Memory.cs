namespace Strivane.Bench;

/// <summary>What game and server hold of the machine's memory in the menu, the shared libraries' pages included.</summary>
public sealed class Memory : Benchmark
{
    public override string Name => "memory";

    public override IEnumerable<(string, double, string)> Run()
    {
        using var window = new Windowed();
        var game = window.Settled();
        var bytes = game.WorkingSet64;
        Built.End(game);
        yield return (Name, bytes / (double)(1 << 20), "MB");
    }
}
