using System.Numerics;

namespace Strivane.Kit;

/// <summary>Stands on the canvas itself, and takes another place or size in the same frame in which the window's shape changes.</summary>
public abstract class CanvasPart(string name) : Node(name)
{
    Vector2 canvas;

    /// <summary>A wide window, in which menus and matches stand on larger units.</summary>
    public bool IsWide => Growth > 1;

    /// <summary>How much larger those units are; else 1.</summary>
    protected float Growth { get; private set; } = 1;

    /// <summary>Takes the place that suits the canvas, whose size is given in units of the column.</summary>
    protected abstract void Fit(Vector2 canvas);

    /// <summary>Fits again: the place depends on more than the canvas, and that has changed.</summary>
    protected void Refit()
    {
        canvas = default;
        if (Visible) Look();
    }

    protected override void OnShow() => Look();
    protected override void OnFrame(float time) => Look();

    // Its own size doesn't tell: a column has the same on canvases of many shapes.
    void Look()
    {
        var now = new Vector2(App.Width, App.Height);
        if (canvas == now) return;
        canvas = now;
        Growth = WideCanvas.Growth(now.X, now.Y);
        Fit(now);
    }
}
