namespace Strivane.Kit;

/// <summary>One of a few pages or kinds, side by side in a well.</summary>
public sealed class SegmentedSwitch : Node
{
    readonly Surface plate;
    readonly Button[] buttons;
    readonly Label[] labels;

    public SegmentedSwitch(string name, params string[] texts) : base(name)
    {
        Add(new Well { Radius = 44 });
        Add(plate = new Surface("Plate", Palette.Plate) { Shadow = Palette.Low, EdgeLight = Palette.PlateEdge });
        buttons = [.. texts.Select((_, i) => Add(new Button($"Segment{i + 1}")))];
        labels = [.. texts.Select((text, i) => buttons[i].Add(new Label("Text", text)))];
        for (var i = 0; i < buttons.Length; i++)
        {
            var segment = i;
            buttons[i].Clicked.Add(this, () => Choose(segment));
        }
        Colour();
    }

    /// <summary>Told the segment that the player has chosen.</summary>
    public Signal<int> Chosen { get; } = new();

    /// <summary>Each segment is as wide as its text needs; else all are alike.</summary>
    public bool FitsTexts { get; init; }

    public int Selected { get; private set; }

    /// <summary>Where a badge can be hung.</summary>
    public Button this[int segment] => buttons[segment];

    /// <summary>Shows a segment as chosen, and tells nobody.</summary>
    public void Show(int segment)
    {
        if (Selected == segment) return;
        Selected = segment;
        Colour();
        var to = PlateAt(segment);
        if (Visible) Slide(to);
        else Arrange();
    }

    /// <summary>Takes a segment away or gives it back; the others share its room.</summary>
    public void Offer(int segment, bool offered)
    {
        buttons[segment].Active = offered;
        Arrange();
    }

    protected override void OnResize() => Arrange();

    protected override void OnArrange()
    {
        for (var i = 0; i < buttons.Length; i++) buttons[i].Place = Place.Box(LeftOf(i), 0, WidthOf(i), Height);
        plate.Place = PlateAt(Selected);
    }

    IEnumerable<int> Offered => Enumerable.Range(0, buttons.Length).Where(segment => buttons[segment].Active);
    float Need(int segment) => FitsTexts ? new TextBlock(labels[segment].Text, Letter.SegmentChosen).Width : 0;
    float WidthOf(int segment) => Need(segment) + (Width - Offered.Sum(Need)) / Math.Max(1, Offered.Count());
    float LeftOf(int segment) => Offered.Where(other => other < segment).Sum(WidthOf);
    Place PlateAt(int segment) => Place.Box(LeftOf(segment) + 8, 8, WidthOf(segment) - 16, Height - 16);

    void Slide(Place to)
    {
        plate.StopTweens();
        plate.MoveTo(to.X, to.Y, 0.25f);
        if (FitsTexts) plate.Count(plate.Width, to.Width, 0.25f, width => plate.Width = width);
    }

    void Choose(int segment)
    {
        if (segment == Selected) return;
        Show(segment);
        Chosen.Raise(segment);
    }

    void Colour()
    {
        for (var i = 0; i < labels.Length; i++)
        {
            labels[i].Style = (i == Selected ? Letter.SegmentChosen : Letter.Segment).Centered;
            labels[i].Color = i == Selected ? Palette.Ivory : Palette.Muted;
        }
    }
}
