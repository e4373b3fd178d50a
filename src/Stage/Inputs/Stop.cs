using System.Numerics;
using SkiaSharp;

namespace Strivane.Stage;

/// <summary>A control that the keyboard can choose now.</summary>
/// <param name="Node">The control.</param>
/// <param name="Box">Its bounds on the canvas, from the upper left corner, y down.</param>
/// <param name="At">A point on the canvas where a touch reaches it.</param>
readonly record struct Stop(Node Node, SKRect Box, Vector2 At)
{
    // Something may lie on a control's middle, as a button does on its card.
    static readonly Vector2[] Spots =
    [
        new(0.5f),
        new(0.5f, 0.2f), new(0.5f, 0.8f), new(0.2f, 0.5f), new(0.8f, 0.5f),
        new(0.1f), new(0.9f, 0.1f), new(0.1f, 0.9f), new(0.9f),
    ];

    /// <summary>All that a touch would reach.</summary>
    public static List<Stop> All(App app)
    {
        var found = new List<Stop>();
        foreach (var node in app.Root.AllActive())
            if (Of(node) is { } stop) found.Add(stop);
        return found;
    }

    /// <summary>The same as one reads them. What only the pointer needs still holds together what lies on it.</summary>
    public static List<Stop> Read(App app)
    {
        var found = new List<Stop>();
        foreach (var node in app.Root.AllActive())
            if (node.Visible && node.Cursor != Cursor.Arrow && Reach(node) is { } stop) found.Add(stop);
        return Reading.Order(found, static stop => stop.Node.WholeBounds).FindAll(static stop => stop.Node.IsStop);
    }

    /// <summary>Null while something covers the control, or it is out of sight.</summary>
    public static Stop? Of(Node node) => node.Visible && node.Ask(static node => node.IsStop) ? Reach(node) : null;

    /// <summary>Whether it is in sight at this height of the canvas.</summary>
    public bool ShowsAt(float y)
    {
        var touched = Node.App.Root.Touched(At with { Y = y });
        while (touched != null && touched != Node) touched = touched.Parent;
        return touched != null;
    }

    static Stop? Reach(Node node)
    {
        if (node.CoversWindow && node is not Button { IsMain: true }) return null;
        var app = node.App;
        var whole = node.Bounds;
        var box = whole;
        box.Intersect(new(0, -app.Headroom, app.Width, app.Height));
        for (var above = node.Parent; above != null; above = above.Parent)
            if (above.Clips) box.Intersect(above.WholeBounds);
        if (box.Width < 1 || box.Height < 1) return null;
        foreach (var spot in Spots)
        {
            var at = new Vector2(box.Left + spot.X * box.Width, app.Height - box.Top - spot.Y * box.Height);
            if (app.Root.Touched(at) == node) return new(node, whole, at);
        }
        return null;
    }
}
