using System.Runtime;

namespace Strivane.Desktop;

/// <summary>
/// Has the runtime prepare, on a worker, the methods that the last start needed, and note down those of this one. Most belong to
/// the first talk with the server, which the loader waits for.
/// </summary>
static class FirstMethods
{
    public static readonly TimeSpan Start = TimeSpan.FromSeconds(3);

    public static void Prepare(string folder)
    {
        ProfileOptimization.SetProfileRoot(folder);
        ProfileOptimization.StartProfile("first-methods.bin");
        Task.Delay(Start).ContinueWith(static _ => ProfileOptimization.StartProfile(null), TaskScheduler.Default);
    }
}
