namespace Strivane.Kit;

/// <summary>Covers its parent, and shows what was drawn for so much room as large as the present room allows.</summary>
public sealed class Enlarged : Node
{
    readonly float least, drawn;
    readonly Node all = new("All");

    /// <param name="width">The least width in which its parts can stand.</param>
    /// <param name="height">The height for which they were drawn.</param>
    public Enlarged(float width, float height) : base("Enlarged")
    {
        least = width;
        drawn = height;
        Add(all);
        Middle = all.Add(new Node("Middle")
        {
            Place = Place.TopWide(0, height) with { AnchorMin = new(0, 0.5f), AnchorMax = new(1, 0.5f) },
        });
    }

    /// <summary>So high as drawn, in the middle.</summary>
    public Node Middle { get; }

    /// <summary>Adds what keeps to an edge.</summary>
    public T Frame<T>(T part) where T : Node => all.Add(part);

    protected override void OnResize()
    {
        all.Zoom = Math.Max(1, Math.Min(Width / least, Height / drawn));
        all.Place = Place.At(0, 0, Width / all.Zoom, Height / all.Zoom);
    }
}
