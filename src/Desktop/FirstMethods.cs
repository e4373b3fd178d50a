using System.Runtime;

namespace Strivane.Desktop;

/// <summary>
/// Has the runtime prepare, on a worker, the methods that the last start needed, and note down those of this one. Most belong to
/// the first talk with the server, which the loader waits for.
/// </summary>
static class FirstMethods
{
    public static readonly TimeSpan Start = TimeSpan.FromSeconds(3);

    const string Notes = "first-methods.bin", Seal = "first-methods.sum";

    public static void Prepare(string folder)
    {
        var notes = Path.Combine(folder, Notes);
        var seal = Path.Combine(folder, Seal);
        ProfileOptimization.SetProfileRoot(folder);
        ProfileOptimization.StartProfile(Notes);
        // The runtime can crash on damaged notes, and would at every start. It has read them by now, and so waits for no check.
        Try(() =>
        {
            if (!AreWhole(notes, seal)) File.Delete(notes);
        });
        Task.Delay(Start).ContinueWith(_ =>
        {
            ProfileOptimization.StartProfile(null);
            Try(() => File.WriteAllBytes(seal, BitConverter.GetBytes(Sum(notes))));
        }, TaskScheduler.Default);
    }

    static bool AreWhole(string notes, string seal)
    {
        var kept = File.Exists(seal) ? File.ReadAllBytes(seal) : [];
        return kept.Length == sizeof(long) && BitConverter.ToInt64(kept) == Sum(notes);
    }

    static long Sum(string file)
    {
        var sum = 0L;
        foreach (var value in File.ReadAllBytes(file)) sum = sum * 257 + value;
        return sum;
    }

    // A fault only costs a start some time.
    static void Try(Action work)
    {
        try { work(); }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException) { }
    }
}
