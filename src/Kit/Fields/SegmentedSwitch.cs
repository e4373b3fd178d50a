namespace Strivane.Kit;

/// <summary>One of a few pages or kinds, side by side in a well.</summary>
public sealed class SegmentedSwitch : Node
{
    readonly Surface plate;
    readonly Button[] buttons;
    readonly Label[] labels;
    readonly Badge?[] marks;

    public SegmentedSwitch(string name, params string[] texts) : base(name)
    {
        Add(new Well { Radius = 44 });
        Add(plate = new Surface("Plate", Palette.Plate) { Shadow = Palette.Low, EdgeLight = Palette.PlateEdge });
        buttons = [.. texts.Select((_, i) => Add(new Segment($"Segment{i + 1}")))];
        labels = [.. texts.Select((text, i) => buttons[i].Add(new Label("Text", text)))];
        marks = new Badge?[texts.Length];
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

    public Button this[int segment] => buttons[segment];

    /// <summary>Hangs a hidden mark for news at the end of a segment's text.</summary>
    public Badge Mark(int segment)
    {
        var mark = buttons[segment].Add(Badge.News());
        mark.Place = Place.Top(0, -12, mark.Width, mark.Height).Around(0, 0.5f); // a longer number grows away from the text
        marks[segment] = mark;
        Arrange();
        return mark;
    }

    /// <summary>Shows a segment as chosen, and tells nobody.</summary>
    public void Show(int segment)
    {
        if (Selected == segment) return;
        Selected = segment;
        Colour();
        var to = PlateAt(segment, Widths());
        if (Visible) Slide(to);
        else Arrange();
    }

    /// <summary>Takes a segment away or gives it back; the others share its room.</summary>
    public void Offer(int segment, bool offered)
    {
        buttons[segment].Active = offered;
        Arrange();
    }

    // A plate that is on its way would end where its segment was.
    protected override void OnResize()
    {
        if (Visible) plate.StopTweens();
        Arrange();
    }

    protected override void OnArrange()
    {
        var widths = Widths();
        for (var i = 0; i < buttons.Length; i++) buttons[i].Place = Place.Box(LeftOf(i, widths), 0, widths[i], Height);
        plate.Place = PlateAt(Selected, widths);
        for (var i = 0; i < marks.Length; i++) marks[i]?.X = Math.Min(labels[i].NaturalWidth / 2 - 4, widths[i] / 2 - 34);
    }

    IEnumerable<int> Offered => Enumerable.Range(0, buttons.Length).Where(segment => buttons[segment].Active);
    float LeftOf(int segment, float[] widths) => Offered.Where(other => other < segment).Sum(other => widths[other]);
    Place PlateAt(int segment, float[] widths) => Place.Box(LeftOf(segment, widths) + 8, 8, widths[segment] - 16, Height - 16);

    /// <summary>Each segment has what its text needs, and an equal share of the rest.</summary>
    float[] Widths()
    {
        var needs = Array.ConvertAll(labels, label => FitsTexts ? TextBlock.NaturalWidth(label.Text, Letter.SegmentChosen) : 0);
        var share = (Width - Offered.Sum(segment => needs[segment])) / Math.Max(1, Offered.Count());
        return Array.ConvertAll(needs, need => need + share);
    }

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

    sealed class Segment(string name) : Button(name)
    {
        protected override Contour Contour => new(new(8, 8, Width - 8, Height - 8), Height / 2);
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
