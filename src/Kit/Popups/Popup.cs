namespace Strivane.Kit;

/// <summary>
/// The frame of a popup, with the title on a ribbon. Put what it says into <see cref="Body"/>, from top to bottom and with the
/// buttons last: the popup grows with it.
/// </summary>
public class Popup : Node
{
    public const float Question = 840, Padding = 48;
    const float BelowRibbon = 44, RibbonAbove = 48;

    readonly Ribbon? ribbon;
    readonly float ribbonHeight, usualWidth;

    public Popup(string name, string title = "", float width = 920, bool close = true, float ribbonHeight = 116) : base(name)
    {
        this.ribbonHeight = ribbonHeight;
        usualWidth = width;
        Place = Place.At(0, title.Length == 0 ? 0 : -RibbonAbove / 2, width, 480);
        // A tap beside it closes it, so frame and ribbon keep one that meets no control.
        Add(new Box("Frame")
        {
            Fill = Palette.Popup,
            Radius = 56,
            Shadow = Palette.High,
            EdgeLight = Palette.BrightLight,
            Touchable = true,
        });
        Add(new Box("Hairline") { Border = Palette.Brass.Fade(0.28f), Radius = 42, Place = Place.Fill(16, 16, 16, 16) });
        Add(Body = new Column("Body") { Gap = 40, Place = Place.TopWide(-HeadRoom(title), 0, Padding) });
        if (title.Length == 0) return;
        Add(ribbon = new Ribbon(title, close)
        {
            Touchable = true,
            Place = Place.TopWide(RibbonAbove - ribbonHeight / 2, ribbonHeight, 20),
        });
        if (Close != null) Insert(0, new Beside(Close) { Touchable = true });
    }

    public Column Body { get; }

    /// <summary>The cross on the ribbon.</summary>
    public Button? Close => ribbon?.Close;

    /// <summary>Puts an arrow on the other end of the ribbon.</summary>
    public Button AddBack() => ribbon!.AddBack();

    public string Title
    {
        get => ribbon?.Text ?? "";
        set { if (ribbon != null) ribbon.Text = value; }
    }

    /// <summary>Off: the popup keeps the height that its place gives it.</summary>
    public bool Fits { get; init; } = true;

    /// <summary>
    /// A wide window shows it larger, as a <see cref="Closeup"/> would. Off where things around it must stay in their places.
    /// </summary>
    public bool Zooms { get; set; } = true;

    /// <summary>
    /// How wide it is in a wide window, where a long list would make it a pillar: with <see cref="Column.Least"/> its body has
    /// columns there. 0 keeps the usual width.
    /// </summary>
    public float WideWidth
    {
        get;
        set
        {
            field = value;
            FitWindow();
        }
    }

    /// <summary>It has that width now.</summary>
    public bool IsWide { get; private set; }

    /// <summary>It has become wide, or narrow again.</summary>
    public Signal Turned { get; } = new();

    /// <summary>Adds a text to the body: what matters, and below it, set back, what else there is to say.</summary>
    public Column Say(string text, params IReadOnlyList<string> more)
    {
        var lines = Body.Add(new Column("Text") { Gap = 14, Place = Place.TopWide(0, 0) });
        lines.Add(new Label("Line1", text)
        {
            Style = Letter.Body.Centered.Wrapped,
            Color = Palette.Ivory,
            Grows = true,
            Place = Place.TopWide(0, 0),
        });
        for (var i = 0; i < more.Count; i++)
            lines.Add(new Label($"Line{i + 2}", more[i])
            {
                Style = Letter.Body.Centered.Wrapped,
                Color = Palette.Muted,
                Grows = true,
                Place = Place.TopWide(0, 0),
            });
        return lines;
    }

    // What the popup says follows it, line after line, and rises a little.
    protected override void OnShow()
    {
        const float apart = 0.05f, rise = 24;
        FitWindow();
        var delay = 0f;
        foreach (var line in Body.Children)
        {
            line.Alpha = 0;
            line.FadeTo(1, 0.2f, delay: delay += apart);
        }
        // Each step is added to where the body stands now, for it may grow meanwhile.
        var risen = 0f;
        Count(0, rise, 0.25f + delay, at =>
        {
            Body.Y = Body.Y + at - risen;
            risen = at;
        });
        Body.Y -= rise;
    }

    protected override void OnFrame(float time) => FitWindow();

    protected override void OnArrange()
    {
        if (Fits) Height = HeadRoom(Title) + Body.Height + Padding;
    }

    /// <summary>Takes the size that suits the window; it does so by itself in every frame.</summary>
    public void FitWindow()
    {
        if (!Visible) return;
        var wasWide = IsWide;
        IsWide = WideWidth > 0 && WideCanvas.Growth(App.Width, App.Height) > 1;
        if (IsWide || wasWide) Width = IsWide ? WideWidth : usualWidth;
        if (IsWide != wasWide) Turned.Raise();
        Zoom = Zooms && FindUp<Closeup>() == null ? Closeup.Of(App, Height + 2 * (Math.Abs(Y) + RibbonAbove)) : 1;
    }

    float HeadRoom(string title) => title.Length == 0 ? Padding : ribbonHeight - RibbonAbove + BelowRibbon;
}
