namespace Strivane.Bench;

/// <summary>A benchmark; deriving from this class is enough for the runner to find it.</summary>
public abstract class Benchmark
{
    /// <summary>The name on the command line.</summary>
    public abstract string Name { get; }

    /// <summary>Warms up, measures, and gives the figures. One that isn't a number couldn't be measured.</summary>
    public abstract IEnumerable<(string name, double value, string unit)> Run();
}
