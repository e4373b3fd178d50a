using Material.Icons;

namespace Strivane.Kit;

/// <summary>Large cards of which one stands in the middle; its neighbours are smaller, veiled, and only turn to.</summary>
public sealed class Carousel : Node
{
    const float CardWidth = 720, Small = 0.88f, Gap = 32, Veil = 0.5f;

    readonly PagedView pages;
    readonly Dots dots;
    readonly IconButton left, right;
    readonly List<(Node Card, Box Veil)> cards = [];

    public Carousel(string name) : base(name)
    {
        // At 88 % a neighbour draws back from its edges: the pages stand nearer together by as much.
        Add(pages = new PagedView("Pages", CardWidth, Gap - CardWidth * (1 - Small) / 2) { Clips = false });
        Add(left = new IconButton("BtnLeft", MaterialIconKind.ChevronLeft));
        Add(right = new IconButton("BtnRight", MaterialIconKind.ChevronRight));
        Add(dots = new Dots { Place = Place.BottomWide(-56, 40) });
        pages.Scrolled.Add(this, _ => Look());
        pages.Turned.Add(this, OnTurned);
        left.Clicked.Add(this, () => pages.TurnTo(pages.Page - 1));
        right.Clicked.Add(this, () => pages.TurnTo(pages.Page + 1));
    }

    /// <summary>Told the card that comes into the middle.</summary>
    public Signal<int> Turned { get; } = new();

    public int Page { get => pages.Page; set => pages.Page = value; }

    /// <summary>Adds a card as high as the carousel.</summary>
    public T AddCard<T>(T card) where T : Node
    {
        pages.AddPage(card);
        var veil = card.Add(new Box("Veil") { Radius = 56, Fill = Palette.Veil, Touchable = true });
        cards.Add((card, veil));
        dots.Pages = cards.Count;
        Arrange();
        return card;
    }

    protected override void OnResize() => Arrange();

    protected override void OnArrange()
    {
        var side = (Width - App.ColumnWidth) / 2;
        left.Place = Place.Left(side + 72, 0, 96, 96);
        right.Place = Place.Right(-side - 72, 0, 96, 96);
        Look();
        Ends();
    }

    void OnTurned(int page)
    {
        dots.Page = page;
        Ends();
        Turned.Raise(page);
    }

    void Ends() => (left.Active, right.Active) = (pages.Page > 0, pages.Page < cards.Count - 1);

    void Look()
    {
        for (var i = 0; i < cards.Count; i++)
        {
            var away = Math.Min(1, MathF.Abs(pages.DistanceTo(i)));
            var (card, veil) = cards[i];
            card.Scale = 1 - (1 - Small) * away;
            veil.Alpha = Veil * away;
            veil.Active = away > 0.01f;
            foreach (var button in card.Children.OfType<PushButton>()) button.Alpha = 1 - away;
        }
    }
}
