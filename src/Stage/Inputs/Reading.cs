using SkiaSharp;

namespace Strivane.Stage;

/// <summary>
/// The order in which one reads what stands on the screen. It falls apart at the gaps that run right through it: into lines,
/// else into columns, and each piece again.
/// </summary>
static class Reading
{
    const float LeastGap = 1;

    public static List<T> Order<T>(List<T> parts, Func<T, SKRect> box)
    {
        var read = new List<T>(parts.Count);
        Read(parts);
        return read;

        void Read(List<T> group)
        {
            var lines = Lines(group);
            if (lines.Count > 1)
            {
                foreach (var line in lines) Read(line);
                return;
            }
            var columns = Columns(group, box);
            if (columns.Count < 2)
            {
                // They lie over one another, like a button on its card.
                read.AddRange(group.OrderBy(part => box(part).Top).ThenBy(part => box(part).Left));
                return;
            }
            // As many columns as have common lines belong together.
            var together = columns.Count - 1;
            while (together > 1 && Lines([.. columns[..together].SelectMany(static column => column)]).Count < 2) together--;
            Read([.. columns[..together].SelectMany(static column => column)]);
            Read([.. columns[together..].SelectMany(static column => column)]);
        }

        List<List<T>> Lines(List<T> group) => Split(group, part => box(part).Top, part => box(part).Bottom);
    }

    /// <summary>What stands between two gaps that run through from top to bottom.</summary>
    public static List<List<T>> Columns<T>(List<T> parts, Func<T, SKRect> box) =>
        Split(parts, part => box(part).Left, part => box(part).Right);

    static List<List<T>> Split<T>(List<T> group, Func<T, float> from, Func<T, float> to)
    {
        var pieces = new List<List<T>>();
        var end = float.NegativeInfinity;
        foreach (var part in group.OrderBy(from))
        {
            if (pieces.Count == 0 || from(part) >= end + LeastGap) pieces.Add([]);
            pieces[^1].Add(part);
            end = Math.Max(end, to(part));
        }
        return pieces;
    }
}
