namespace Strivane.Stage;

public enum Align { Left, Center, Right }

public enum VerticalAlign { Top, Middle, Bottom }

/// <summary>How a text is set: everything about it but its letters, colour and box.</summary>
public readonly record struct TextStyle(float Size, int Weight = 500)
{
    public Align Align { get; init; }
    public VerticalAlign Vertical { get; init; } = VerticalAlign.Middle;
    /// <summary>Added between letters, in units.</summary>
    public float Spacing { get; init; }
    /// <summary>From line to line, in sizes.</summary>
    public float LineHeight { get; init; } = 1.38f;
    /// <summary>Breaks lines at the width of the box; without it only at line breaks in the text.</summary>
    public bool Wrap { get; init; }
    /// <summary>Obeys &lt;color=…&gt; and &lt;b&gt; in the text. Leave it off for what players have written.</summary>
    public bool Marks { get; init; }
    /// <summary>How far a text that is too large may shrink before it ends in an ellipsis.</summary>
    public float Smallest { get; init; } = 0.8f;
}
