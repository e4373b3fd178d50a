using Strivane.Game.Tests;

namespace Strivane.Bench;

/// <summary>
/// Twenty hours of restless players, in eight evenings side by side. RESTLESS_HOURS=20 makes each evening so long: a leak then keeps its
/// rate, while what is only made at its first use, such as a popup's contents, dies down.
/// </summary>
public sealed class Restless : Evenings
{
    readonly TimeSpan length = TimeSpan.FromHours(double.Parse(Environment.GetEnvironmentVariable("RESTLESS_HOURS") ?? "2.5"));

    public override string Name => "restless";

    public override IEnumerable<(string, double, string)> Run()
    {
        var diaries = Array.ConvertAll(Seeds, OpenDiary);
        var evenings = Seeds.Zip(diaries, Begin).ToArray();
        Play(evenings, length / 2);
        // A census fills the heap itself, so both stand outside of what is weighed.
        var early = Count(evenings);
        var earlyHeap = Weigh();
        Play(evenings, length);
        var lateHeap = Weigh();
        var late = Count(evenings);
        var games = Pairs<RestlessPlayer>(early, late);
        var servers = Pairs<Evening>(early, late);
        foreach (var evening in evenings) evening.Dispose();
        foreach (var diary in diaries) diary?.Dispose();

        var faults = evenings.SelectMany(evening => evening.Faults).ToArray();
        List(faults);
        var unseen = Evening.Everything.Except(evenings.SelectMany(evening => evening.Seen)).ToArray();
        yield return (Name + "-played", evenings.Sum(evening => evening.Played) / 3600, "hours of game time");
        yield return (Name + "-errors", faults.Count(fault => fault.Kind == FaultKind.Error), "exceptions");
        yield return (Name + "-stuck", faults.Count(fault => fault.Kind == FaultKind.Stuck), "times");
        yield return (Name + "-coins-off", faults.Count(fault => fault.Kind == FaultKind.CoinsOff), "purses");
        yield return (Name + "-untidy", faults.Count(fault => fault.Kind == FaultKind.Untidy), "games at rest");
        yield return (Name + "-unseen", unseen.Length, $"({string.Join(", ", unseen)})");
        yield return Growth("nodes", games, census => census.Nodes);
        yield return Growth("ghosts", games, census => census.Ghosts);
        yield return Growth("handlers", games, census => census.Handlers);
        yield return Growth("objects", games, census => census.Objects.Values.Sum());
        yield return Growth("server-objects", servers, census => census.Objects.Values.Sum());
        yield return (Name + "-heap-grown", (lateHeap - earlyHeap) / 1024.0 / Seeds.Length / (length.TotalHours / 2),
            $"kB an hour for each evening, in its second half, from {earlyHeap / 1024 / Seeds.Length}");
        if (Folder != null) File.WriteAllLines(Path.Combine(Folder, "grown.txt"), Holders([.. games, .. servers]));
    }

    (string, double, string) Growth(string what, (Census Early, Census Late)[] pairs, Func<Census, int> count) => pairs.Length == 0
        ? ($"{Name}-{what}-grown", double.NaN, "(none ran to the end)")
        : ($"{Name}-{what}-grown", pairs.Average(pair => count(pair.Late) - count(pair.Early)),
            $"from {pairs.Average(pair => count(pair.Early)):0}, in the second half of {pairs.Length} that never ended");

    Evening Begin(int seed, StreamWriter? diary)
    {
        var evening = new Evening(seed, diary == null ? null : diary.WriteLine) { ServerStays = seed % 2 == 0 };
        Watch(evening, seed);
        return evening;
    }

    static void Play(Evening[] evenings, TimeSpan until) => Parallel.ForEach(evenings, evening =>
    {
        evening.PlayUntil(until);
        evening.LevelOut();
    });

    /// <summary>The heap without the pictures' bitmaps, which have a bound of their own.</summary>
    static long Weigh()
    {
        Picture.ForgetBitmaps();
        return GC.GetTotalMemory(forceFullCollection: true);
    }

    /// <summary>The games that have never ended, by their players, and the servers, by their evenings.</summary>
    static Dictionary<object, Census> Count(Evening[] evenings)
    {
        var stayed = evenings.SelectMany(evening => evening.Players).Where(player => player.Role.Stays && player.StartedAt == 0);
        var counted = stayed.ToDictionary(object (player) => player, player => new Census(player.Game.App));
        foreach (var evening in evenings.Where(evening => evening.ServerStays)) counted[evening] = new(evening.World.Server);
        return counted;
    }

    static (Census Early, Census Late)[] Pairs<T>(Dictionary<object, Census> early, Dictionary<object, Census> late) =>
        [.. late.Where(counted => counted.Key is T).Select(counted => (early[counted.Key], counted.Value))];

    static IEnumerable<string> Holders((Census Early, Census Late)[] pairs) =>
        from holder in pairs.SelectMany(pair => pair.Early.Objects.Keys.Concat(pair.Late.Objects.Keys)).Distinct()
        let before = pairs.Sum(pair => pair.Early.Objects.GetValueOrDefault(holder))
        let grown = pairs.Sum(pair => pair.Late.Objects.GetValueOrDefault(holder)) - before
        where grown > 0 || holder.StartsWith(Census.Dagger)
        orderby grown descending
        select $"{grown} more objects than {before} under {holder}";
}
