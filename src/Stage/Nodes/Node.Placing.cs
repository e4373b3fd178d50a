using System.Numerics;
using SkiaSharp;

namespace Strivane.Stage;

// Geometry. Sizes are handed down as they change; positions are worked out when asked for.
public partial class Node
{
    Place place = Place.Fill();
    float width, height;
    float scaleX = 1, scaleY = 1, zoom = 1, rotation;
    bool arrangeDue, arranging;

    public Place Place
    {
        get { Settled(); return place; }
        set
        {
            if (place == value) return;
            place = value;
            Measure();
            Redraw();
        }
    }

    public float X { get { Settled(); return place.X; } set => Place = place with { X = value }; }
    public float Y { get { Settled(); return place.Y; } set => Place = place with { Y = value }; }

    /// <summary>The width in the parent's units, before the node's own scale.</summary>
    public float Width { get { Settled(); return width; } set => Place = place with { Width = value - Span.X }; }
    public float Height { get { Settled(); return height; } set => Place = place with { Height = value - Span.Y }; }

    public float Scale { get => scaleX; set => ScaleX = ScaleY = value; }
    public float ScaleX { get => scaleX; set => Change(ref scaleX, value); }
    public float ScaleY { get => scaleY; set => Change(ref scaleY, value); }

    /// <summary>A lasting scale on top of <see cref="Scale"/>, which stays free for motion.</summary>
    public float Zoom { get => zoom; set => Change(ref zoom, value); }

    /// <summary>In degrees, anticlockwise.</summary>
    public float Rotation { get => rotation; set => Change(ref rotation, value); }

    /// <summary>
    /// It is read, like a card of running text: in a language that runs from the right, its children and their texts change sides.
    /// </summary>
    public bool IsPassage { get; set; }

    internal bool IsMirrored => Parent is { IsPassage: true } && tree is { ReadsLeftwards: true };

    /// <summary>Where the pivot lies on the canvas, counted from its lower left corner.</summary>
    public Vector2 CanvasPosition
    {
        get => ToCanvas(Vector2.Zero);
        set
        {
            if (Parent == null) return;
            var inParent = Parent.ToLocal(value) + Parent.place.Pivot * new Vector2(Parent.Width, Parent.Height);
            var at = inParent with { X = Sided(inParent.X) } - AnchorPoint;
            Place = place with { X = at.X, Y = at.Y };
        }
    }

    /// <summary>Where the node's middle lies on the canvas.</summary>
    public Vector2 CanvasMiddle => ToCanvas((new Vector2(0.5f) - Place.Pivot) * new Vector2(Width, Height));

    /// <summary>How large the node's units are on the canvas.</summary>
    public float CanvasScale
    {
        get
        {
            var toTop = ToTop();
            return new Vector2(toTop.M11, toTop.M12).Length();
        }
    }

    /// <summary>From a point counted from this node's pivot to one on the canvas.</summary>
    public Vector2 ToCanvas(Vector2 local)
    {
        Settled();
        var drawn = Vector2.Transform(new Vector2(place.Pivot.X * width + local.X, (1 - place.Pivot.Y) * height - local.Y), ToTop());
        return new(drawn.X, App.Height - drawn.Y);
    }

    /// <summary>From a point on the canvas to one counted from this node's pivot.</summary>
    public Vector2 ToLocal(Vector2 canvas)
    {
        Settled();
        if (!Matrix3x2.Invert(ToTop(), out var back)) return default;
        var drawn = Vector2.Transform(new Vector2(canvas.X, App.Height - canvas.Y), back);
        return new(drawn.X - place.Pivot.X * width, (1 - place.Pivot.Y) * height - drawn.Y);
    }

    /// <summary>The node's size changed.</summary>
    protected virtual void OnResize() { }

    /// <summary>
    /// Containers place their children here; called before the next drawing,
    /// or the next reading of a size, after <see cref="Arrange"/>.
    /// </summary>
    protected virtual void OnArrange() { }

    /// <summary>Asks for <see cref="OnArrange"/>: what it depends on has changed.</summary>
    protected void Arrange()
    {
        if (arrangeDue) return;
        arrangeDue = true;
        if (!arranging) tree?.Arranging.Add(this);
    }

    internal void ArrangeNow()
    {
        if (!arrangeDue || !Alive) return;
        arrangeDue = false;
        arranging = true;
        Guard(static node => node.OnArrange());
        arranging = false;
        if (arrangeDue) tree?.Arranging.Add(this); // it has changed itself: once more, but never inside the first call
    }

    internal int Depth => Parent == null ? 0 : Parent.Depth + 1;

    /// <summary>From the node's drawing units (from its upper left corner, y down) to those of its parent.</summary>
    internal Matrix3x2 ToParent()
    {
        var pivot = new Vector2(place.Pivot.X * width, (1 - place.Pivot.Y) * height);
        var anchor = AnchorPoint;
        var at = new Vector2(Sided(anchor.X + place.X), (Parent?.height ?? 0) - anchor.Y - place.Y);
        if (rotation == 0 && scaleX == 1 && scaleY == 1 && zoom == 1) return Matrix3x2.CreateTranslation(at - pivot);
        return Matrix3x2.CreateTranslation(-pivot) * Matrix3x2.CreateScale(scaleX * zoom, scaleY * zoom)
            * Matrix3x2.CreateRotation(-rotation * MathF.PI / 180) * Matrix3x2.CreateTranslation(at);
    }

    /// <summary>From the node's drawing units to those of the canvas.</summary>
    internal Matrix3x2 ToTop()
    {
        if (Parent == null) return Matrix3x2.Identity;
        var matrix = ToParent();
        for (var above = Parent; above.Parent != null; above = above.Parent) matrix *= above.ToParent();
        return matrix;
    }

    /// <summary>The rectangle around a child, in this node's drawing units.</summary>
    internal SKRect BoundsOf(Node child) => Around(new(0, 0, child.Width, child.Height), child.ToParent());

    /// <summary>The contour's bounds on the canvas, from its upper left corner, y down.</summary>
    public SKRect Bounds => Around(Ask(static node => node.Contour).Box, ToTop());

    /// <summary>The same for the whole node, as it cuts off what is in it.</summary>
    internal SKRect WholeBounds => Around(new(0, 0, width, height), ToTop());

    internal bool CoversWindow
    {
        get
        {
            const float nearly = 2;
            var bounds = Bounds;
            return bounds.Left <= nearly && bounds.Right >= App.Width - nearly
                && bounds.Top <= nearly && bounds.Bottom >= App.Height - nearly;
        }
    }

    /// <summary>The upright rectangle around a box that a matrix may have tilted.</summary>
    internal static SKRect Around(SKRect box, in Matrix3x2 matrix)
    {
        var leftTop = Vector2.Transform(new(box.Left, box.Top), matrix);
        var rightTop = Vector2.Transform(new(box.Right, box.Top), matrix);
        var leftBottom = Vector2.Transform(new(box.Left, box.Bottom), matrix);
        var rightBottom = Vector2.Transform(new(box.Right, box.Bottom), matrix);
        var least = Vector2.Min(Vector2.Min(leftTop, rightTop), Vector2.Min(leftBottom, rightBottom));
        var most = Vector2.Max(Vector2.Max(leftTop, rightTop), Vector2.Max(leftBottom, rightBottom));
        return new(least.X, least.Y, most.X, most.Y);
    }

    // Where the pivot comes to lie when the node's box changes sides, and back.
    float Sided(float x) => IsMirrored ? Parent!.width - x + (2 * place.Pivot.X - 1) * width : x;

    // The point of the parent that X and Y count from; in a span it lies where the node's pivot does.
    Vector2 AnchorPoint => Parent == null ? default
        : (place.AnchorMin + (place.AnchorMax - place.AnchorMin) * place.Pivot) * new Vector2(Parent.width, Parent.height);

    Vector2 Span => Parent == null ? default : (place.AnchorMax - place.AnchorMin) * new Vector2(Parent.width, Parent.height);

    internal void Measure()
    {
        var span = Span;
        var newWidth = Math.Max(0, place.Width + span.X);
        var newHeight = Math.Max(0, place.Height + span.Y);
        if (newWidth == width && newHeight == height) return;
        width = newWidth;
        height = newHeight;
        // A child that reads a size has containers placed, which may exchange some of its siblings.
        foreach (var child in children.ToArray()) child.Measure();
        Arrange();
        Parent?.Arrange();
        Guard(static node => node.OnResize());
    }

    void Settled()
    {
        if (tree is { Arranging.Count: > 0 }) tree.ArrangeAll();
    }
}
