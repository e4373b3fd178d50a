namespace Strivane.Bench;

/// <summary>From the start of the program to the menu, with the profile fetched from the server that it has started itself.</summary>
public sealed class Ready : Benchmark
{
    public override string Name => "ready";

    public override IEnumerable<(string, double, string)> Run()
    {
        using var window = new Windowed();
        foreach (var figure in window.TimeTo(Name, Windowed.Ready)) yield return figure;
    }
}
