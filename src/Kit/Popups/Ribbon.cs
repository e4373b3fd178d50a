using Material.Icons;
using SkiaSharp;

namespace Strivane.Kit;

/// <summary>The ruby ribbon with a popup's title; its tails reach out behind the popup's edges.</summary>
public sealed class Ribbon : Node
{
    const float Reaching = 56, Lower = 24, Overlap = 34, Notch = 30, Fold = 12;

    readonly Label title, shade;

    public Ribbon(string text, bool close) : base("Ribbon")
    {
        Add(shade = new Label("Shade", text) { Color = Palette.RibbonShade });
        Add(title = new Label("Title", text) { Color = Palette.Ivory });
        if (close) Add(Close = new RibbonButton("BtnClose", MaterialIconKind.Close));
    }

    public Button? Close { get; }

    /// <summary>An arrow on the left end, for a popup with windows inside.</summary>
    public Button AddBack() => Add(new RibbonButton("BtnBack", MaterialIconKind.ArrowLeft)
    {
        Place = Place.Left(62, 0, 0.62f * Height, 0.62f * Height),
    });

    public string Text { get => title.Text; set => title.Text = shade.Text = value; }

    protected override SKRect Reach => Palette.Low.Around(new(-Reaching, 0, Width + Reaching, Height + Lower));

    protected override void OnResize() => Arrange();

    protected override void OnArrange()
    {
        var size = 54 + 1.25f * (Height - 116);
        var side = Close == null ? 24 : 0.62f * Height + 34;
        shade.Style = title.Style = Letter.PopupTitle.Centered.At(size);
        title.Place = Place.Fill(side, 0, side, 0);
        shade.Place = Place.Fill(side, 3, side, -3);
        if (Close != null) Close.Place = Place.Right(-62, 0, 0.62f * Height, 0.62f * Height);
    }

    protected override void Draw(Painter painter)
    {
        Tail(painter, Width, 1);
        Tail(painter, 0, -1);
        var box = new SKRect(0, 0, Width, Height);
        painter.Shadow(box, 18, Palette.Low);
        painter.Box(box, 18, Palette.Ribbon);
        painter.Frame(box, 18, 3, Fill.EdgeLight(Palette.RibbonLight));
        painter.Box(new(18, 14, Width - 18, 16), 0, Palette.RibbonLine);
        painter.Box(new(18, Height - 16, Width - 18, Height - 14), 0, Palette.RibbonLine);
    }

    // One end: it begins under the ribbon, so many units inside its edge, and ends in a notch.
    void Tail(Painter painter, float edge, int way)
    {
        var inner = edge - way * Overlap;
        var outer = edge + way * Reaching;
        var top = Lower;
        var bottom = Height + Lower;
        var notch = new SKPoint(outer - way * Notch, (top + bottom) / 2);
        using var tail = Polygon(new(inner, top), new(outer, top), notch, new(outer, bottom), new(inner, bottom));
        painter.Shape(tail, Palette.RibbonTail);
        using var fold = Polygon(new(edge - way * Fold, Height - 2), new(inner, bottom), new(inner, Height - 2));
        painter.Shape(fold, Palette.RibbonFold);
    }

    static SKPath Polygon(params SKPoint[] corners)
    {
        using var path = new SKPathBuilder();
        path.AddPoly(corners, close: true);
        return path.Detach();
    }

    /// <summary>A round button on an end of the ribbon.</summary>
    sealed class RibbonButton(string name, MaterialIconKind sign) : Button(name)
    {
        public override string Purpose => Names.Of(sign);

        protected override Contour Contour => new(new(0, 0, Width, Height), Width / 2);

        protected override void OnStateChanged() => Redraw();

        protected override void Draw(Painter painter)
        {
            var box = new SKRect(0, 0, Width, Height);
            painter.Box(box, Width / 2, Down ? Palette.RibbonFold : Palette.DarkRuby);
            painter.Icon(sign, SKRect.Inflate(box, -0.178f * Width, -0.178f * Width), Palette.Ivory);
        }
    }
}
