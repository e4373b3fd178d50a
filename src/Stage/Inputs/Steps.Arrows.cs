using System.Numerics;

namespace Strivane.Stage;

// Where an arrow leads: to what lies straight that way, as one looks.
public sealed partial class Steps
{
    static readonly Vector2[] ways = [new(-1, 0), new(1, 0), new(0, -1), new(0, 1)];

    /// <summary>Which of some controls no arrow leads to, beginning with the first.</summary>
    internal static IEnumerable<Node> Unreached(List<Stop> stops)
    {
        var reached = stops.Take(1).ToList();
        for (var i = 0; i < reached.Count; i++)
            foreach (var way in ways)
                if (Nearest(stops, reached[i], way) is { } next && !reached.Contains(next)) reached.Add(next);
        return stops.Except(reached).Select(static stop => stop.Node);
    }

    /// <summary>Leads from the chosen control to the nearest of some others. False if none of them lies that way.</summary>
    public bool Go(Key key, IEnumerable<Node> others)
    {
        if (Way(key) is not { } way) return false;
        var stops = Stop.All(app);
        var from = stops.Find(stop => stop.Node == chosen);
        if (from.Node == null || Least(stops.Where(stop => others.Contains(stop.Node)), from, way) is not { } next) return false;
        Choose(next.Node);
        return true;
    }

    static Vector2? Way(Key key) => key switch
    {
        Key.Left => new(-1, 0),
        Key.Right => new(1, 0),
        Key.Up => new(0, -1),
        Key.Down => new(0, 1),
        _ => null,
    };

    /// <summary>
    /// Up and down one reads on in the same column: the next line counts, even if it begins a little aside. To the sides one crosses
    /// the page: there it is what lies straight ahead, however far, and else something in another column.
    /// </summary>
    static Stop? Nearest(List<Stop> stops, Stop from, Vector2 way)
    {
        var column = Reading.Columns(stops, static stop => stop.Box).Find(column => column.Contains(from))!;
        if (way.X == 0) return Least(column, from, way) ?? Least(stops, from, way);
        return Least(stops.Where(stop => Aside(stop, from, way) < 0 && ShowsBeside(stop, from)), from, way)
            ?? Least(stops.Except(column), from, way);
    }

    /// <summary>A card can run on under a bar: there it lies behind the bar's buttons, not beside them.</summary>
    static bool ShowsBeside(Stop stop, Stop from)
    {
        var middle = (Math.Max(stop.Box.Top, from.Box.Top) + Math.Min(stop.Box.Bottom, from.Box.Bottom)) / 2;
        float[] heights = [from.At.Y, stop.At.Y, stop.Node.App.Height - middle];
        return heights.Any(y => stop.ShowsAt(y) && from.ShowsAt(y));
    }

    static Stop? Least(IEnumerable<Stop> stops, Stop from, Vector2 way)
    {
        Stop? nearest = null;
        var least = float.PositiveInfinity;
        foreach (var stop in stops)
        {
            var distance = Distance(stop, from, way);
            if (distance >= least) continue;
            least = distance;
            nearest = stop;
        }
        return nearest;
    }

    /// <summary>How far a control is that way. What lies aside counts more, and what stands beside or behind not at all.</summary>
    static float Distance(Stop to, Stop from, Vector2 way)
    {
        const float besides = 1.5f, offMiddle = 0.1f, least = 2, overlap = 4;
        var middles = Middles(to, from);
        var ahead = Vector2.Dot(middles, way);
        if (ahead < least) return float.PositiveInfinity;
        var gap = ahead - Reach(to, from, way);
        var distance = Math.Max(0, gap) + offMiddle * (Math.Abs(middles.X) + Math.Abs(middles.Y));
        var aside = Aside(to, from, way);
        if (aside < 0) return distance;
        if (gap < -overlap) return float.PositiveInfinity;
        var half = (way.X == 0 ? from.Box.Width : from.Box.Height) / 2;
        return distance + besides * (aside + half);
    }

    /// <summary>How far a control lies off the way; less than nothing if it lies straight ahead.</summary>
    static float Aside(Stop to, Stop from, Vector2 way)
    {
        const float least = 1;
        var across = new Vector2(way.Y, way.X);
        return Math.Abs(Vector2.Dot(Middles(to, from), across)) - Reach(to, from, across) + least;
    }

    static Vector2 Middles(Stop to, Stop from) => new(to.Box.MidX - from.Box.MidX, to.Box.MidY - from.Box.MidY);

    // At this distance of their middles two controls touch.
    static float Reach(Stop to, Stop from, Vector2 way) =>
        Math.Abs(Vector2.Dot(new(to.Box.Width + from.Box.Width, to.Box.Height + from.Box.Height), way)) / 2;
}
