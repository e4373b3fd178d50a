using System.Numerics;

namespace Strivane.Stage;

public enum TouchPhase { Began, Moved, Still, Ended, Cancelled }

/// <summary>A finger or a mouse button on the canvas; the left button is the first finger.</summary>
public sealed class Touch(int id, Vector2 position, double time)
{
    public int Id { get; } = id;

    /// <summary>On the canvas, counted from its lower left corner.</summary>
    public Vector2 Position { get; internal set; } = position;
    public Vector2 Start { get; } = position;
    public Vector2 Moved { get; internal set; }
    public double Began { get; } = time;
    public TouchPhase Phase { get; internal set; }

    /// <summary>It ends a double click.</summary>
    public bool IsSecondHalf { get; internal init; }

    /// <summary>The node that it belongs to.</summary>
    public Node? Node { get; internal set; }
}
