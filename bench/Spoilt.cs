using Strivane.Game.Tests;

namespace Strivane.Bench;

/// <summary>
/// Evenings against a server whose answers and events are spoilt at random. After each round every game starts against the honest server,
/// and once without any. The evenings come one after the other, for frames are timed and memory is weighed.
/// </summary>
public sealed class Spoilt : Evenings
{
    static readonly TimeSpan length = TimeSpan.FromHours(1), looksEvery = TimeSpan.FromMilliseconds(50);

    static readonly Role[] cast = [.. Role.Cast.Select(static role => role with { Stays = false })];

    public override string Name => "spoilt";

    public override IEnumerable<(string, double, string)> Run()
    {
        var faults = new List<Fault>();
        var highest = 0L;
        var longest = TimeSpan.Zero;
        using (new Timer(_ => highest = Math.Max(highest, Environment.WorkingSet), null, TimeSpan.Zero, looksEvery))
        {
            foreach (var seed in Seeds)
            {
                using var diary = OpenDiary(seed);
                using var evening = new Evening(seed, diary == null ? null : diary.WriteLine, cast, isSpoilt: true);
                Watch(evening, seed);
                evening.PlayUntil(length);
                faults.AddRange(evening.Faults);
                longest = evening.LongestFrame > longest ? evening.LongestFrame : longest;
            }
        }
        List(faults);
        yield return (Name + "-barred", faults.Count(static fault => fault.Kind == FaultKind.Stuck), "games");
        yield return (Name + "-purse-off", faults.Count(static fault => fault.Kind == FaultKind.CoinsOff), "purses");
        yield return (Name + "-memory", highest / 1e6, "MB, the highest");
        yield return (Name + "-freeze", longest.TotalMilliseconds, "ms, the longest frame");
    }
}
