using Material.Icons;
using SkiaSharp;

namespace Strivane.Kit;

/// <summary>One thing to set or to open, in a panel of such rows; a hairline parts it from the one above.</summary>
public class SettingRow : Button
{
    const float TextLeft = 116, Side = 32, NarrowBelow = 700;

    readonly Label text, value;
    readonly Icon chevron;

    public SettingRow(string name, Sign sign, string text, string value = "") : base(name)
    {
        Place = Place.TopWide(0, 116);
        Add(new Icon("Icon", sign) { Color = Palette.Muted, Place = Place.Left(64, 0, 46, 46) });
        Add(this.text = new Label("Text", text) { Style = Letter.Row, Color = Palette.Ivory });
        Add(this.value = new Label("Value", value)
        {
            Style = Letter.Value.Right,
            Color = Palette.Muted,
            Place = Place.Right(-238, 0, 300, 60),
        });
        Add(chevron = new Icon("Chevron", MaterialIconKind.ChevronRight) { Color = Palette.Muted, Place = Place.Right(-52, 0, 44, 44) });
    }

    /// <summary>What is set now, beside the chevron.</summary>
    public string Value
    {
        get => value.Text;
        set
        {
            this.value.Text = value;
            Arrange();
        }
    }

    protected override void OnArrange()
    {
        // In a narrow row the value stands below the name.
        var isBelow = value is { Active: true, Text: not "" } && Width < NarrowBelow;
        var beside = value.Text.Length > 0 && !isBelow ? 100 + value.NaturalWidth : 84;
        var above = (Height - 88) / 2;
        text.Place = Place.Fill(TextLeft, isBelow ? above : 0, chevron.Active ? beside : 160, isBelow ? above + 36 : 0);
        value.Place = isBelow ? Place.Fill(TextLeft, above + 48, 84, above) : Place.Right(-238, 0, 300, 60);
        value.Style = isBelow ? Letter.Caption : Letter.Value.Right;
    }

    protected override void OnResize() => Arrange();

    /// <summary>Puts a switch in the place of the chevron.</summary>
    protected Switch PutSwitch(bool on)
    {
        chevron.Active = value.Active = false;
        return Add(new Switch(on: on) { ForPointer = true, Place = Place.Right(-Side - 56, 0, 112, 60) });
    }

    protected override void Draw(Painter painter)
    {
        if (Down) painter.Box(new(0, 0, Width, Height), Side, Palette.GhostLine.Fade(0.12f));
        if (Index > 0) painter.Box(new(TextLeft, -1, Width - Side, 1), 0, Palette.GhostLine.Fade(0.22f));
    }

    protected override SKRect Reach => base.Reach with { Top = -1 };

    protected override void OnStateChanged() => Redraw();
}
