using System.Numerics;
using SkiaSharp;

namespace Strivane.Stage;

/// <summary>
/// Something drawn over a node and all below it, such as light or a frame. It stands in no tree: it goes where its node goes.
/// </summary>
public abstract class Mark(string name) : Node(name)
{
    Contour drawn;
    Matrix3x2 matrix;
    float opacity;

    /// <summary>The node that bears the mark.</summary>
    public Node? On
    {
        get;
        set
        {
            if (field == value) return;
            field?.Lose(this);
            field = value;
            value?.Bear(this);
        }
    }

    /// <summary>How far it reaches out of the control's contour.</summary>
    protected virtual float Margin => 0;

    /// <summary>Whether a list that cuts its node off leaves the mark room at its edges.</summary>
    protected virtual bool Overlaps => false;

    protected internal override Contour Contour => drawn;

    /// <summary>The mark looks different now.</summary>
    protected void Renew()
    {
        Redraw();
        On?.Tree?.Changed();
    }

    internal void Follow(Renderer renderer, in Matrix3x2 at, float alpha, SKRect clip)
    {
        matrix = at;
        opacity = alpha;
        var contour = On!.Ask(static node => node.Contour);
        if (drawn != contour) Redraw();
        drawn = contour;
        if (Overlaps && On.OutermostClip is { } window) window.Overlapping = this;
        else Lay(renderer, clip);
    }

    internal void Lay(Renderer renderer, SKRect clip)
    {
        var reach = SKRect.Inflate(drawn.Box, Margin, Margin);
        if (Overlaps) clip.Inflate(Margin * matrix.M22, Margin * matrix.M22);
        renderer.List(this, matrix, drawn.Box.Size, reach, opacity, clip);
    }
}
