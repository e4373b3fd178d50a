using Strivane.Game.Tests;

namespace Strivane.Bench;

/// <summary>
/// Twenty hours of restless players, in eight evenings side by side. RESTLESS_SEEDS=3,4 plays only those evenings, and
/// RESTLESS_DIARY=DIR writes down there each move, and a picture of each fault.
/// </summary>
public sealed class Restless : Benchmark
{
    static readonly TimeSpan length = TimeSpan.FromHours(2.5);

    readonly string? folder = Environment.GetEnvironmentVariable("RESTLESS_DIARY");
    readonly int[] seeds = [.. Environment.GetEnvironmentVariable("RESTLESS_SEEDS")?.Split(',').Select(int.Parse) ?? Enumerable.Range(1, 8)];

    public override string Name => "restless";

    public override IEnumerable<(string, double, string)> Run()
    {
        var diaries = Array.ConvertAll(seeds, OpenDiary);
        var evenings = seeds.Zip(diaries, Begin).ToArray();
        var (early, late) = (Play(evenings, length / 2), Play(evenings, length));
        var (before, after) = (late.Games.Keys.Select(player => early.Games[player]).ToArray(), late.Games.Values.ToArray());
        foreach (var evening in evenings) evening.Dispose();
        foreach (var diary in diaries) diary?.Dispose();

        var faults = evenings.SelectMany(evening => evening.Faults).ToArray();
        foreach (var alike in faults.GroupBy(fault => fault.What)) Console.Error.WriteLine($"{alike.Count()} x {alike.First()}");
        var unseen = Evening.Everything.Except(evenings.SelectMany(evening => evening.Seen)).ToArray();
        yield return (Name + "-played", evenings.Sum(evening => evening.Played) / 3600, "hours of game time");
        yield return (Name + "-errors", faults.Count(fault => fault.Kind == FaultKind.Error), "exceptions");
        yield return (Name + "-stuck", faults.Count(fault => fault.Kind == FaultKind.Stuck), "times");
        yield return (Name + "-coins-off", faults.Count(fault => fault.Kind == FaultKind.CoinsOff), "purses");
        yield return (Name + "-untidy", faults.Count(fault => fault.Kind == FaultKind.Untidy), "games at rest");
        yield return (Name + "-unseen", unseen.Length, $"({string.Join(", ", unseen)})");
        yield return Growth("nodes", census => census.Nodes);
        yield return Growth("ghosts", census => census.Ghosts);
        yield return Growth("handlers", census => census.Handlers);
        yield return Growth("objects", census => census.Objects.Values.Sum());
        yield return (Name + "-heap-grown", (late.Heap - early.Heap) / 1024.0 / seeds.Length,
            $"kB for each evening, from {early.Heap / 1024 / seeds.Length}");
        if (folder != null) File.WriteAllLines(Path.Combine(folder, "grown.txt"), Holders(before, after));

        (string, double, string) Growth(string what, Func<Census, int> count) =>
            ($"{Name}-{what}-grown", after.Average(count) - before.Average(count),
                $"from {before.Average(count):0}, in the second half of {after.Length} games that never ended");
    }

    StreamWriter? OpenDiary(int seed) => folder == null ? null : File.CreateText(Path.Combine(Directory.CreateDirectory(folder).FullName, $"{seed}.txt"));

    Evening Begin(int seed, StreamWriter? diary)
    {
        var evening = new Evening(seed, diary == null ? null : diary.WriteLine);
        if (folder != null) evening.Found = (_, game) => game?.Save(Path.Combine(folder, $"{seed}-{evening.World.Seconds:0}.png"), 540);
        return evening;
    }

    static (Dictionary<RestlessPlayer, Census> Games, long Heap) Play(Evening[] evenings, TimeSpan until)
    {
        Parallel.ForEach(evenings, evening =>
        {
            evening.PlayUntil(until);
            evening.LevelOut();
        });
        var heap = GC.GetTotalMemory(forceFullCollection: true);
        var stayed = evenings.SelectMany(evening => evening.Players).Where(player => player.Role.Stays && player.StartedAt == 0);
        return (stayed.ToDictionary(player => player, player => new Census(player.Game.App)), heap);
    }

    static IEnumerable<string> Holders(Census[] early, Census[] late) =>
        from holder in late.Concat(early).SelectMany(census => census.Objects.Keys).Distinct()
        let before = early.Sum(census => census.Objects.GetValueOrDefault(holder))
        let grown = late.Sum(census => census.Objects.GetValueOrDefault(holder)) - before
        where grown > 0 || holder.StartsWith(Census.Dagger)
        orderby grown descending
        select $"{grown} more objects than {before} under {holder}";
}
