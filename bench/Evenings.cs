using Strivane.Game.Tests;

namespace Strivane.Bench;

/// <summary>
/// Evenings of restless players. RESTLESS_SEEDS=3,4 plays only those, and RESTLESS_DIARY=DIR writes down there each move, and a picture
/// of each fault.
/// </summary>
public abstract class Evenings : Benchmark
{
    protected string? Folder { get; } = Environment.GetEnvironmentVariable("RESTLESS_DIARY");

    protected int[] Seeds { get; } =
    [
        .. Environment.GetEnvironmentVariable("RESTLESS_SEEDS")?.Split(',').Select(int.Parse) ?? Enumerable.Range(1, 8),
    ];

    private protected StreamWriter? OpenDiary(int seed)
    {
        if (Folder == null) return null;
        Directory.CreateDirectory(Folder);
        return new(Path.Combine(Folder, $"{seed}.txt")) { AutoFlush = true }; // it may end in a frame that never does
    }

    private protected void Watch(Evening evening, int seed)
    {
        if (Folder != null) evening.Found = (_, game) => game?.Save(Path.Combine(Folder, $"{seed}-{evening.World.Seconds:0}.png"), 540);
    }

    private protected static void List(IEnumerable<Fault> faults)
    {
        foreach (var alike in faults.GroupBy(fault => fault.What)) Console.Error.WriteLine($"{alike.Count()} x {alike.First()}");
    }
}
