using System.Numerics;
using SkiaSharp;

namespace Strivane.Kit;

/// <summary>A field to write into, with a frame that tells whether it is in use or what is wrong.</summary>
public sealed class InputField : Node
{
    readonly Well well;
    readonly Label reason;

    public InputField(string name, string hint = "", Sign? sign = null) : base(name)
    {
        Place = Place.At(0, 0, 488, 96);
        Add(well = new Well("Well", 1) { Radius = 30 });
        if (sign != null) Add(new Icon("Icon", sign) { Color = Palette.Hint, Place = Place.Left(56, 0, 48, 48) });
        Add(Field = new Entry(this)
        {
            Style = Letter.Input,
            HintStyle = Letter.Subtitle,
            Hint = hint,
            Color = Palette.Ivory,
            HintColor = Palette.Hint,
            CaretColor = Palette.TealLine,
            SelectionColor = Palette.TealLine.Fade(0.35f),
            Place = Place.Fill(sign == null ? 32 : 100, 0, 32, 0),
        });
        Add(reason = new Label("Reason") { Style = Letter.Reason, Color = Palette.Alert, Place = Place.BottomWide(-26, 36, 32) });
        Field.Focused.Add(this, _ => Frame());
        Frame();
    }

    public TextField Field { get; }
    public string Text { get => Field.Text; set => Field.Text = value; }

    /// <summary>What is wrong with the text, below the field; empty when nothing is.</summary>
    public string Error
    {
        get => reason.Text;
        set
        {
            reason.Text = value;
            Frame();
        }
    }

    void Frame()
    {
        SKColor? line = Field.HasFocus ? Palette.TealLine : null;
        if (Error.Length > 0) line = Palette.RubyLine;
        well.Border = line ?? Palette.WellLine.Fade(0.5f);
        well.BorderWidth = line == null ? 2 : 3;
    }

    /// <summary>Answers taps anywhere on the field, also beside the text.</summary>
    sealed class Entry(InputField input) : TextField("Field")
    {
        protected override Contour Contour =>
            new(SKRect.Create((Width - input.Width) / 2 - X, 0, input.Width, input.Height), input.well.Radius);

        protected override bool Covers(Vector2 point) => input.Covers(input.ToLocal(ToCanvas(point)));
    }
}
