using System.Numerics;
using SkiaSharp;

namespace Strivane.Stage;

public partial class Node
{
    float alpha = 1;
    bool clips;
    bool? draws;
    List<Mark>? marks;

    /// <summary>How opaque the node is, with all below it.</summary>
    public float Alpha
    {
        get => alpha;
        set
        {
            var next = Math.Clamp(value, 0, 1);
            if (alpha == next) return;
            alpha = next;
            if (Visible) App.Changed();
        }
    }

    /// <summary>Whether what lies outside the node's rectangle is cut off from its children. The rectangle must stand upright.</summary>
    public bool Clips { get => clips; set => Change(ref clips, value); }

    /// <summary>Draws the node below its children, inside its <see cref="Reach"/>: from its upper left corner, y down.</summary>
    protected virtual void Draw(Painter painter) { }

    /// <summary>What <see cref="Draw"/> may cover: the node's own rectangle, unless a shadow or the like lies around it.</summary>
    protected virtual SKRect Reach => new(0, 0, width, height);

    /// <summary>
    /// Whether what the node draws leaves no gap in its rectangle. If nothing fades or cuts it, what lies wholly below isn't drawn.
    /// </summary>
    protected virtual bool IsSolid => false;

    /// <summary>How the children fade out towards the edges of a node that clips them.</summary>
    protected virtual EdgeFade Fade => default;

    /// <summary>What the node shows, or where, has changed.</summary>
    public void Redraw()
    {
        Look++;
        if (Visible) App.Changed();
    }

    /// <summary>For setters: keeps the value, and redraws if it is another one.</summary>
    protected void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Redraw();
    }

    /// <summary>A mark that is drawn once everything in the node has been cut off at its edges.</summary>
    internal Mark? Overlapping { private get; set; }

    /// <summary>The uppermost node that may cut this one off.</summary>
    internal Node? OutermostClip
    {
        get
        {
            Node? found = null;
            for (var above = Parent; above != null; above = above.Parent)
                if (above.clips) found = above;
            return found;
        }
    }

    internal void Bear(Mark mark)
    {
        (marks ??= []).Add(mark);
        tree?.Changed();
    }

    internal void Lose(Mark mark)
    {
        marks!.Remove(mark);
        if (marks.Count == 0) marks = null;
        tree?.Changed();
    }

    /// <summary>Counts the changes of what the node shows.</summary>
    internal int Look { get; private set; }

    /// <summary>Its <see cref="Zoom"/> with that of all above it.</summary>
    internal float ZoomInWindow => Zoom * (Parent?.ZoomInWindow ?? 1);

    /// <summary>Where the renderer has listed the node.</summary>
    internal int Slot { get; set; }

    internal void List(Renderer renderer, in Matrix3x2 above, float alphaAbove, SKRect clip)
    {
        var opacity = alpha * alphaAbove;
        if (!Visible || opacity < 0.004f) return;
        var matrix = Parent == null ? above : ToParent() * above;
        if (draws ??= ((Action<Painter>)Draw).Method.DeclaringType != typeof(Node))
            renderer.List(this, matrix, new(width, height), Ask(static node => node.Reach), opacity, clip);
        if (children.Count > 0) ListChildren(renderer, matrix, opacity, clip);
        if (marks == null) return;
        foreach (var mark in marks) mark.Follow(renderer, matrix, opacity, clip);
    }

    void ListChildren(Renderer renderer, in Matrix3x2 matrix, float opacity, SKRect clip)
    {
        if (!clips)
        {
            foreach (var child in children) child.List(renderer, matrix, opacity, clip);
            return;
        }
        var window = Around(new(0, 0, width, height), matrix);
        if (!clip.IntersectsWith(window)) return;
        clip.Intersect(window);
        var first = renderer.Listed;
        foreach (var child in children) child.List(renderer, matrix, opacity, clip);
        if (Ask(static node => node.Fade) is var fade && fade != default) renderer.Mask(first, window, fade, matrix.M22);
        Overlapping?.Lay(renderer, clip);
        Overlapping = null;
    }

    internal bool HidesWhatLiesBelow => Ask(static node => node.IsSolid);

    internal void Paint(Painter painter)
    {
        try { Draw(painter); }
        catch (Exception fault) { App.Report(this, fault); }
    }
}
