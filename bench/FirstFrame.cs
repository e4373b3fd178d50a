namespace Strivane.Bench;

/// <summary>From the start of the program to its first frame, be it the loader's or the menu's.</summary>
public sealed class FirstFrame : Benchmark
{
    public override string Name => "first-frame";

    public override IEnumerable<(string, double, string)> Run()
    {
        using var window = new Windowed();
        foreach (var figure in window.TimeTo(Name, Windowed.FirstFrame)) yield return figure;
    }
}
