using System.Numerics;
using SkiaSharp;

namespace Strivane.Kit;

/// <summary>
/// A small panel that hangs below the button which opened it, or stands above it where there is no room; the button stays in sight.
/// A tap outside, or the back key, closes it.
/// </summary>
public sealed class Popover : Node, ITakesBack
{
    const float Below = 42, Padding = 28, Time = 0.2f;

    readonly Node control;
    readonly Panel panel;
    readonly Dim dim;
    readonly Surface? held;
    bool closing;
    Vector2 hungAt;

    /// <param name="name">The node's name.</param>
    /// <param name="control">The button below which it opens.</param>
    /// <param name="width">The panel's width.</param>
    public Popover(string name, Node control, float width = 520) : base(name)
    {
        this.control = control;
        Layer = 1;
        Add(dim = new Dim(0.5f));
        Add(panel = new Panel { Touchable = true, Place = Place.TopLeft(0, 0, width, 0) });
        panel.Add(Rows = new Column("Rows") { Place = Place.TopWide(-Padding, 0) });
        dim.Clicked.Add(this, Close);
        var sign = (control as PushButton)?.Sign;
        if (sign == null) return;
        held = Add(new Surface("Control", Palette.Plate) { EdgeLight = Palette.PlateEdge });
        held.Add(new Icon("Icon", sign) { Color = Palette.Ivory, Place = Place.At(0, 0, 0.54f * control.Height, 0.54f * control.Height) });
    }

    /// <summary>What it offers; rows are 108 high here.</summary>
    public Column Rows { get; }

    public Signal Closed { get; } = new();

    public void Close()
    {
        if (closing) return;
        closing = true;
        Closed.Raise();
        panel.ScaleTo(0.9f, Time / 2);
        dim.FadeTo(0, Time / 2);
        panel.FadeTo(0, Time / 2).Then(Destroy);
    }

    protected override void OnShow()
    {
        panel.Alpha = dim.Alpha = 0;
        panel.FadeTo(1, Time);
        dim.FadeTo(1, Time);
        panel.ScaleTo(0.9f, 1, Time, Ease.OutBack);
    }

    // It follows its button, and closes when it has nothing left to hang on, as when the scene has changed.
    protected override void OnFrame(float time)
    {
        if (!control.Visible) Close();
        else if (control.CanvasPosition != hungAt) Arrange();
    }

    void ITakesBack.OnClickBack() => Close();

    protected override void OnArrange()
    {
        hungAt = control.CanvasPosition;
        var middle = ToLocal(hungAt) + new Vector2(Width, -Height) / 2;
        if (held != null)
        {
            held.Radius = 0.34f * control.Height;
            held.Place = Place.TopLeft(middle.X, middle.Y, control.Width, control.Height);
        }
        var height = Rows.Height + 2 * Padding;
        var top = -middle.Y + control.Height / 2 + Below;
        panel.StandsAbove = top + height > Height;
        if (panel.StandsAbove) top = -middle.Y - control.Height / 2 - Below - height;
        var left = Math.Clamp(middle.X - panel.Width / 2, 40, Math.Max(40, Width - 40 - panel.Width));
        panel.TailAt = middle.X - left;
        var tailShare = Math.Clamp(panel.TailAt / Math.Max(1, panel.Width), 0, 1);
        panel.Place = Place.Box(left, top, panel.Width, height).Around(tailShare, panel.StandsAbove ? 0 : 1);
    }

    /// <summary>The panel with its tail.</summary>
    sealed class Panel() : Node("Panel")
    {
        public float TailAt { get; set => Change(ref field, value); }
        public bool StandsAbove { get; set => Change(ref field, value); }

        protected override SKRect Reach => Palette.High.Around(base.Reach);

        // The rows have grown, and the popover fits the panel to them.
        protected override void OnArrange() => (Parent as Popover)?.Arrange();

        protected override void Draw(Painter painter)
        {
            var box = new SKRect(0, 0, Width, Height);
            painter.Shadow(box, 44, Palette.High);
            using var path = new SKPathBuilder();
            var (root, tip) = StandsAbove ? (Height - 4, Height + 33) : (4, -33);
            path.AddPoly([new(TailAt - 36, root), new(TailAt - 3, tip), new(TailAt + 3, tip), new(TailAt + 36, root)], close: true);
            using var tail = path.Detach();
            painter.Shape(tail, StandsAbove ? Palette.PopoverBottom : Palette.PopoverTop);
            painter.Box(box, 44, Palette.Popover);
            painter.Frame(box, 44, 3, Fill.EdgeLight(Palette.TileLight));
        }
    }
}
