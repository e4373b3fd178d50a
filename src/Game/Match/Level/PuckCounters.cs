namespace Strivane.Game;

/// <summary>How many white and black pucks and queens have fallen, of how many. They stand side by side, or one above the other.</summary>
public sealed class PuckCounters : Surface, IFolds
{
    const float Inset = 14, Gap = 12, Lacking = 0.38f;

    readonly Dictionary<CarromItemTag, Counter> counters = [];
    bool isWide;

    public PuckCounters(BoardLook look) : base("Counters")
    {
        Radius = 44;
        CarromItemTag[] kinds = [CarromItemTag.W, CarromItemTag.B, CarromItemTag.Q];
        foreach (var kind in kinds) counters[kind] = Add(new Counter(kind, look.Of(kind)));
    }

    public Image ImageOf(CarromItemTag kind) => counters[kind].Puck;

    public void SetGoal(Tally goal)
    {
        foreach (var (kind, counter) in counters)
        {
            counter.Total.Text = $"/ {goal.Of(kind)}";
            counter.Content.Alpha = goal.Of(kind) > 0 ? 1 : Lacking;
        }
    }

    public void Show(Tally earned)
    {
        foreach (var (kind, counter) in counters)
        {
            if (earned.Of(kind) > counter.Pocketed.Value) counter.Puck.ScaleTo(1.35f, 1, 0.3f, Ease.OutBack);
            counter.Pocketed.Value = earned.Of(kind);
        }
    }

    public void Fold(bool isWide)
    {
        this.isWide = isWide;
        Arrange();
    }

    protected override void OnArrange()
    {
        var width = Width - 2 * Inset;
        var height = Height - 2 * Inset;
        var step = ((isWide ? height : width) + Gap) / counters.Count;
        foreach (var (i, counter) in counters.Values.Index())
        {
            var start = Inset + i * step;
            counter.Place = isWide ? Place.Box(Inset, start, width, step - Gap) : Place.Box(start, Inset, step - Gap, height);
        }
    }

    sealed class Counter : Box
    {
        public Counter(CarromItemTag kind, Picture picture) : base(CoinDisplay.NameOf(kind))
        {
            Fill = Palette.Night.Fade(0.72f);
            Radius = 30;
            Add(Content = new Node("Content") { Place = Place.At(0, 0, 240, 108) });
            if (kind == CarromItemTag.B)
                Content.Add(new Box("Rim") { Fill = Palette.GhostLine, Radius = 33, Place = Place.Left(58, 0, 66, 66) });
            Content.Add(Puck = new Image("Puck") { Picture = picture, Place = Place.Left(58, 0, 62, 62) });
            Content.Add(Pocketed = new SlidingNumber("Pocketed") { Scale = 1.28f, Place = Place.Left(126, 0, 48, 42) });
            Content.Add(Total = new Label("Total") { Style = Letter.Title, Color = Palette.Muted, Place = Place.Left(190, -4, 76, 44) });
        }

        public Node Content { get; }
        public Image Puck { get; }
        public SlidingNumber Pocketed { get; }
        public Label Total { get; }
    }
}
