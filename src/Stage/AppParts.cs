namespace Strivane.Stage;

/// <summary>What an App stands on. As it is, it suits tests: settings in memory, no sound, the machine's clock.</summary>
public sealed record AppParts
{
    public Log Log { get; init; } = new();
    public Assets Assets { get; init; } = Assets.BesideProgram;
    public Settings Settings { get; init; } = new();
    public Sound Sound { get; init; } = new();
    public Random Random { get; init; } = new();
    public Func<DateTime> Clock { get; init; } = () => DateTime.Now;
}
