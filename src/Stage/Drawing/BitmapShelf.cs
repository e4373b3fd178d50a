namespace Strivane.Stage;

/// <summary>Has pictures forget the bitmaps that were used longest ago when all together take too much memory.</summary>
static class BitmapShelf
{
    const long Room = 400_000_000;

    static readonly List<(Picture Picture, Bitmap Bitmap)> All = [];
    static long taken;

    public static void Add(Picture picture, Bitmap bitmap)
    {
        lock (All)
        {
            All.Add((picture, bitmap));
            if ((taken += bitmap.Bytes) < Room) return;
            // Not sorted in place: other threads go on using bitmaps, and here each last use is read only once.
            var latestFirst = All.OrderByDescending(static kept => kept.Bitmap.LastUse).ToArray();
            All.Clear();
            taken = 0;
            foreach (var kept in latestFirst)
            {
                if (taken > 0 && taken + kept.Bitmap.Bytes > Room / 2)
                {
                    kept.Picture.Forget(kept.Bitmap);
                    continue;
                }
                taken += kept.Bitmap.Bytes;
                All.Add(kept);
            }
        }
    }
}
