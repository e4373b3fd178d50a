namespace Strivane.Stage;

/// <summary>
/// Children one after another, with the size that they bring; hidden ones take no room. The stack grows and shrinks with
/// them, away from its anchor: one at the top of its parent grows downwards.
/// </summary>
public abstract class Stack(string name, bool down) : Node(name)
{
    public float Gap { get; set { field = value; Arrange(); } }

    /// <summary>Room before the first and after the last child.</summary>
    public float Padding { get; set { field = value; Arrange(); } }

    /// <summary>Where the children lie across the stack: 0 at its left or top, 1 at its right or bottom.</summary>
    public float Across { get; set { field = value; Arrange(); } } = 0.5f;

    /// <summary>Off: the stack keeps its size, and the children stand together in its middle.</summary>
    public bool Fits { get; set { field = value; Arrange(); } } = true;

    protected virtual bool IsReversed => false;

    protected override void OnArrange()
    {
        var children = Children.Where(child => child.Active).ToArray();
        if (IsReversed) Array.Reverse(children);
        var length = children.Sum(Length) + Gap * Math.Max(0, children.Length - 1) + 2 * Padding;
        if (Fits) this.Grow(down ? Width : length, down ? length : Height);
        var at = Padding + (Length(this) - length) / 2;
        foreach (var child in children)
        {
            var across = (down ? Width - child.Width : Height - child.Height) * Across;
            child.Put(down ? across : at, down ? at : across);
            at += Length(child) + Gap;
        }
    }

    float Length(Node node) => down ? node.Height : node.Width;
}
