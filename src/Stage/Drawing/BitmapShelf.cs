using System.Runtime.CompilerServices;

namespace Strivane.Stage;

/// <summary>Has pictures forget the bitmaps that were used longest ago when all together take too much memory.</summary>
static class BitmapShelf
{
    const long Room = 400_000_000, LeastRoom = 32_000_000;

    /// <summary>
    /// A window's room, in bitmaps of its own size:
    /// one screen takes up to 5, the way from the menu through a match to its result 12.
    /// </summary>
    const int Windowfuls = 13;

    // It holds nothing itself: a picture that nobody has any more, such as a box of a former size, goes with its bitmaps.
    static readonly ConditionalWeakTable<Bitmap, Picture> All = [];

    /// <summary>At most so much; those that have gone are taken off when all are counted.</summary>
    static long taken;

    /// <summary>What was left when bitmaps were last forgotten.</summary>
    static long left;

    public static void Add(Picture picture, Bitmap bitmap)
    {
        lock (All)
        {
            All.Add(bitmap, picture);
            if ((taken += bitmap.Bytes) >= Room) KeepLatest(Room / 2);
        }
    }

    /// <summary>The window has another size, and most bitmaps will never fit again.</summary>
    public static void Thin() => KeepLatest(Room / 10);

    /// <summary>
    /// Keeps to the room of a window of so many bytes.
    /// What was used since then stays, however much, or each frame would draw it anew.
    /// </summary>
    public static void Fit(long window, long since)
    {
        var room = Math.Max(LeastRoom, Windowfuls * window);
        if (Volatile.Read(ref taken) <= Math.Max(room, Volatile.Read(ref left) + room / 4)) return;
        KeepLatest(room * 3 / 4, since);
        Task.Run(FreedMemory.GiveBack);
    }

    /// <summary>All but the very latest and those used since then go, unless they fit into so many bytes.</summary>
    public static void KeepLatest(long room, long since = long.MaxValue)
    {
        lock (All)
        {
            taken = 0;
            // Other threads go on using bitmaps: this way of sorting reads each last use only once.
            foreach (var (bitmap, picture) in All.OrderByDescending(static kept => kept.Key.LastUse).ToArray())
            {
                if (taken == 0 || bitmap.LastUse > since || taken + bitmap.Bytes <= room)
                {
                    taken += bitmap.Bytes;
                    continue;
                }
                picture.Forget(bitmap);
                All.Remove(bitmap);
            }
            left = taken;
        }
    }
}
