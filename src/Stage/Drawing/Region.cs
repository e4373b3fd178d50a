using SkiaSharp;

namespace Strivane.Stage;

/// <summary>A part of the window, as a few rectangles that don't overlap, since several threads paint them, and don't waste much.</summary>
sealed class Region
{
    const int Most = 6, Worth = 20_000; // a rectangle more costs about as much as so many pixels
    readonly List<SKRectI> parts = new(Most + 2);

    public List<SKRectI> Parts => parts;

    public void Clear() => parts.Clear();

    public void Add(SKRectI rect)
    {
        if (rect.IsEmpty) return;
        for (var i = 0; i < parts.Count; i++)
        {
            if (!parts[i].IntersectsWith(rect) && Waste(parts[i], rect) > Worth) continue;
            rect = SKRectI.Union(parts[i], rect);
            parts.RemoveAt(i);
            i = -1;
        }
        parts.Add(rect);
        if (parts.Count > Most) JoinTwo();
    }

    public bool Touches(SKRectI rect)
    {
        foreach (var part in parts)
            if (part.IntersectsWith(rect)) return true;
        return false;
    }

    void JoinTwo()
    {
        var first = 0;
        var second = 1;
        var least = long.MaxValue;
        for (var i = 0; i < parts.Count; i++)
            for (var j = i + 1; j < parts.Count; j++)
                if (Waste(parts[i], parts[j]) is var waste && waste < least)
                {
                    first = i;
                    second = j;
                    least = waste;
                }
        var joined = SKRectI.Union(parts[first], parts[second]);
        parts.RemoveAt(second);
        parts.RemoveAt(first);
        Add(joined);
    }

    static long Waste(SKRectI a, SKRectI b) => Area(SKRectI.Union(a, b)) - Area(a) - Area(b);

    static long Area(SKRectI rect) => (long)rect.Width * rect.Height;
}
