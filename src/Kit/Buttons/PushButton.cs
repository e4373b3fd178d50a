using SkiaSharp;

namespace Strivane.Kit;

/// <summary>A raised button with a lip: icon or picture and text, centred together. Pressed, its face sinks by the lip.</summary>
public class PushButton : Button
{
    const float PressTime = 0.08f, ReleaseTime = 0.16f, DarkWhenPressed = 0.08f;

    readonly Node face = new("Face");
    readonly Row row = new("Row") { Place = Place.At(0, 0, 0, 0) };
    readonly Label label;
    ButtonLook look;
    Icon? icon;
    Image? picture, currency;
    Label? price;
    Tween? press;
    float sunk;

    public PushButton(string name, string text, ButtonLook look) : base(name)
    {
        this.look = look;
        Add(face).Add(row).Add(label = new Label("Text", text) { Place = Place.At(0, 0, 0, 0), Active = text.Length > 0 });
        Colour();
    }

    public string Text
    {
        get => label.Text;
        set
        {
            label.Text = value;
            label.Active = value.Length > 0;
            Arrange();
        }
    }

    public ButtonLook Look { get => look; set { Change(ref look, value); Colour(); } }

    /// <summary>The size of the text; by itself it follows from the button's height.</summary>
    public float? TextSize { get; set { field = value; Arrange(); } }

    public Sign? Sign
    {
        get => icon?.Sign;
        set
        {
            icon ??= row.Insert(0, new Icon("Icon") { Place = Place.At(0, 0, 0, 0) });
            icon.Sign = value;
            icon.Active = value != null;
            Colour();
            Arrange();
        }
    }

    /// <summary>A picture before the text, such as the currency of a price.</summary>
    public Picture? Picture
    {
        get => picture?.Picture;
        set
        {
            picture ??= row.Insert(0, new Image("Picture") { Place = Place.At(0, 0, 0, 0) });
            picture.Picture = value;
            picture.Active = value != null;
            Arrange();
        }
    }

    /// <summary>What sinks when it is pressed, for a button that shows more than one line.</summary>
    protected Node Face => face;

    /// <summary>It looks switched off, but still answers: to say why there is nothing to do.</summary>
    public bool Idle { get; set { Change(ref field, value); Colour(); } }

    /// <summary>By itself, the marigold one is.</summary>
    public override bool IsMain { get => field || Look == Palette.Primary; set; }

    /// <summary>By itself, a button with a price does.</summary>
    public override bool Spends { get => field || price is { Active: true }; set; }

    bool IsLit => Interactable && !Idle;

    protected virtual float Radius => Math.Min(36, 0.32f * Height);
    protected virtual float IconSize => 1.2f * SizeOfText;
    protected virtual float Light => 0.75f;

    float Lip => Math.Max(5, MathF.Round(0.07f * Height));
    float SizeOfText => TextSize ?? Math.Max(30, MathF.Round(0.37f * Height));

    /// <summary>What the action costs, after the text.</summary>
    public void ShowPrice(Picture currency, string price)
    {
        if (this.price == null)
        {
            row.Add(new Node("Gap") { Place = Place.At(0, 0, 4, 0) });
            row.Add(this.currency = new Image("Currency") { Place = Place.At(0, 0, 44, 44) });
            row.Add(this.price = new Label("Price") { Style = Letter.PlayerName, SnugTo = 300, Place = Place.At(0, 0, 0, 44) });
            Colour();
        }
        this.currency!.Picture = currency;
        this.price.Text = price;
        Arrange();
    }

    /// <summary>Puts something into the line of the text, such as a time that runs.</summary>
    public T AddToLine<T>(T part, bool isFirst = false) where T : Node => isFirst ? row.Insert(0, part) : row.Add(part);

    protected override Contour Contour => new(new(0, 0, Width, Height), Radius);

    protected override SKRect Reach => Palette.Low.Around(base.Reach);

    protected override void OnResize() => Arrange();

    protected override void OnArrange()
    {
        Sink(sunk);
        var size = SizeOfText;
        row.Gap = 0.35f * size;
        label.Style = label.Style with { Size = size, Weight = 800 };
        if (icon != null) icon.Width = icon.Height = IconSize;
        if (picture != null) picture.Width = picture.Height = 1.2f * size;
        var others = row.Children.Where(child => child.Active && child != label).Sum(child => child.Width + row.Gap);
        label.SnugTo = Math.Max(0, Width - others - 0.4f * Height);
        label.Height = Height - Lip;
    }

    protected override void OnStateChanged()
    {
        Colour();
        press?.Stop();
        press = Count(sunk, Down ? 1 : 0, Down ? PressTime : ReleaseTime, Sink, Down ? Ease.Linear : Ease.OutBack);
        Redraw();
    }

    protected override void Draw(Painter painter)
    {
        var colours = IsLit || look.Face == null ? look : Palette.Off;
        var lip = Lip;
        var radius = Radius;
        var shape = new SKRect(0, 0, Width, Height - lip);
        var top = SKRect.Create(0, sunk * lip, shape.Width, shape.Height);
        if (colours.Face == null)
        {
            painter.Frame(top, radius, 3, colours.Lip);
            return;
        }
        shape.Offset(0, lip);
        if (IsLit && sunk < 0.5f) painter.Shadow(shape, radius, Palette.Low);
        if (sunk < 1) painter.Box(shape, radius, colours.Lip);
        painter.Box(top, radius, colours.Face);
        if (!IsLit) return;
        if (sunk > 0) painter.Box(top, radius, SKColors.Black.Fade(DarkWhenPressed * Math.Min(1, sunk)));
        painter.Frame(top, radius, 3, Fill.EdgeLight(colours.Light.Fade(Light)));
    }

    void Sink(float to)
    {
        sunk = to;
        face.Place = Place.Fill(0, sunk * Lip, 0, (1 - sunk) * Lip);
        Redraw();
    }

    void Colour()
    {
        var color = IsLit || look.Face == null ? look.Text : Palette.Off.Text;
        foreach (var text in row.Children.OfType<Label>()) text.Color = color;
        if (icon != null) icon.Color = color;
    }
}
