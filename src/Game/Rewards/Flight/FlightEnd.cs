using System.Numerics;

namespace Strivane.Game;

/// <summary>Where a flight ends: a point of the canvas, or the middle of a node, wherever that stands by then.</summary>
public sealed class FlightEnd
{
    readonly Node? node;
    Vector2 last;

    FlightEnd(Node? node, Vector2 last)
    {
        this.node = node;
        this.last = last;
    }

    /// <summary>Where it lies on the canvas now; once the node is gone, where that stood last.</summary>
    public Vector2 Now
    {
        get
        {
            if (node is { Alive: true }) last = node.CanvasMiddle;
            return last;
        }
    }

    public static implicit operator FlightEnd(Vector2 point) => new(null, point);
    public static implicit operator FlightEnd(Node node) => new(node, node.CanvasMiddle);
}
