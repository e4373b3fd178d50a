using System.Numerics;

namespace Strivane.Stage;

public enum TouchPhase { Began, Moved, Still, Ended, Cancelled }

/// <summary>A finger or a mouse button on the canvas; the left button is the first finger.</summary>
public sealed class Touch(int id, Vector2 position, double time)
{
    /// <summary>How far a finger or a mouse may slip in a click, in units of the canvas.</summary>
    public const float Still = 20;
    const float Short = 0.5f;

    public int Id { get; } = id;

    /// <summary>On the canvas, counted from its lower left corner.</summary>
    public Vector2 Position { get; internal set; } = position;
    public Vector2 Start { get; } = position;
    public Vector2 Moved { get; internal set; }
    public double Began { get; } = time;
    public TouchPhase Phase { get; internal set; }

    /// <summary>
    /// So far it may be a mere click: short, and as still as a hand is. What has once been more, such as a pull, stays more.
    /// </summary>
    public bool IsClick { get; private set; } = true;

    /// <summary>It ends a double click.</summary>
    public bool IsSecondHalf { get; internal init; }

    /// <summary>The node that it belongs to.</summary>
    public Node? Node { get; internal set; }

    internal void Follow(double time) => IsClick &= time - Began < Short && Vector2.Distance(Start, Position) < Still;
}
