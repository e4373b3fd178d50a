namespace Strivane.Server;

/// <summary>The server's chance. What the switch <see cref="Switches.Roll"/> has laid ready comes first.</summary>
public sealed class Dice(Random random) : Random
{
    internal Random Source { get; set; } = random;
    internal Queue<int> Ready { get; } = [];

    public override int Next() => Source.Next();
    public override int Next(int below) => Next(0, below);
    public override int Next(int from, int below) => Ready.TryDequeue(out var rolled) ? rolled : Source.Next(from, below);
    protected override double Sample() => Source.NextDouble();
}
