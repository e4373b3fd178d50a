using System.Runtime.CompilerServices;

namespace Strivane.Stage;

/// <summary>Has pictures forget the bitmaps that were used longest ago when all together take too much memory.</summary>
static class BitmapShelf
{
    const long Room = 400_000_000;

    // It holds nothing itself: a picture that nobody has any more, such as a box of a former size, goes with its bitmaps.
    static readonly ConditionalWeakTable<Bitmap, Picture> All = [];

    /// <summary>At most so much; those that have gone are taken off when all are counted.</summary>
    static long taken;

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

    /// <summary>All but the very latest go, unless they fit into so many bytes.</summary>
    public static void KeepLatest(long room)
    {
        lock (All)
        {
            taken = 0;
            // Other threads go on using bitmaps: this way of sorting reads each last use only once.
            foreach (var (bitmap, picture) in All.OrderByDescending(static kept => kept.Key.LastUse).ToArray())
            {
                if (taken == 0 || taken + bitmap.Bytes <= room)
                {
                    taken += bitmap.Bytes;
                    continue;
                }
                picture.Forget(bitmap);
                All.Remove(bitmap);
            }
        }
    }
}
