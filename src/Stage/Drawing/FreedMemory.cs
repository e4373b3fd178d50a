using System.Runtime.InteropServices;

namespace Strivane.Stage;

/// <summary>Returns the pixels of forgotten bitmaps to the system.</summary>
static class FreedMemory
{
    /// <summary>The collector works in the background, and doesn't tell when it is done.</summary>
    static readonly TimeSpan Collecting = TimeSpan.FromMilliseconds(500);

    /// <summary>For a worker. Another thread may still draw a forgotten bitmap, so only the collector knows when it can go.</summary>
    public static void GiveBack()
    {
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
        Task.Delay(Collecting).ContinueWith(static _ => Trim(), TaskScheduler.Default);
    }

    // Linux's allocator doesn't return freed memory to the system by itself.
    static unsafe void Trim()
    {
        if (NativeLibrary.TryGetExport(NativeLibrary.GetMainProgramHandle(), "malloc_trim", out var trim))
            ((delegate* unmanaged<nuint, int>)trim)(0);
    }
}
