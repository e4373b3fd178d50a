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
            All.Sort(static (one, other) => other.Bitmap.LastUse.CompareTo(one.Bitmap.LastUse));
            for (var i = All.Count - 1; i > 0 && taken > Room / 2; i--)
            {
                taken -= All[i].Bitmap.Bytes;
                All[i].Picture.Forget(All[i].Bitmap);
                All.RemoveAt(i);
            }
        }
    }
}
