using Material.Icons;

namespace Strivane.Kit;

/// <summary>
/// Large cards of which one stands in the middle; its neighbours are smaller, veiled, and only turn to. Hidden cards take no room.
/// </summary>
public class Carousel : PagedView
{
    public const float CardWidth = 720;
    const float Small = 0.88f, Gap = 32, Veil = 0.5f, DotsRoom = 100, WidestFade = 60;

    public readonly IconButton Left, Right;

    readonly Dots dots;

    // At 88 % a neighbour draws back from its edges: the pages stand nearer together by as much.
    public Carousel(string name) : base(name, CardWidth, Gap - CardWidth * (1 - Small) / 2)
    {
        Add(Left = new IconButton("BtnLeft", MaterialIconKind.ChevronLeft)
        {
            ForPointer = true,
            Place = Place.At(-468, DotsRoom / 2, 96, 96),
        });
        Add(Right = new IconButton("BtnRight", MaterialIconKind.ChevronRight)
        {
            ForPointer = true,
            Place = Place.At(468, DotsRoom / 2, 96, 96),
        });
        Add(dots = new Dots { Place = Place.BottomWide(32, 40) });
        Turned.Add(this, _ => Ends());
        Left.Clicked.Add(this, () => TurnBy(-1));
        Right.Clicked.Add(this, () => TurnBy(1));
    }

    /// <summary>Beyond the column the neighbours fade out, so that they don't cover what stands beside it.</summary>
    protected override EdgeFade Fade
    {
        get
        {
            var side = Math.Clamp((Width - App.ColumnWidth) / 2, 0, WidestFade);
            return new(side, 0, side, 0);
        }
    }

    /// <summary>Adds a card. It is always 100 lower than the carousel: the dots stand below it.</summary>
    public T AddCard<T>(T card) where T : Node
    {
        AddPage(card);
        var veil = card.Add(new Button("Veil") { Silent = true, ForPointer = true });
        veil.Add(new Box { Radius = 56, Fill = Palette.Veil });
        veil.Clicked.Add(this, () => TurnBy(MathF.Sign(card.CanvasMiddle.X - CanvasMiddle.X)));
        Arrange();
        return card;
    }

    /// <summary>An arrow, or a tap on a neighbour.</summary>
    protected virtual void TurnBy(int pages) => TurnTo(Page + pages);

    protected override void OnResize() => Arrange();

    protected override void OnArrange()
    {
        foreach (var card in Content.Children) card.Height = Height - DotsRoom;
        base.OnArrange();
        OnScroll();
        Ends();
    }

    protected override void OnScroll()
    {
        foreach (var (page, card) in Content.Children.Where(static card => card.Active).Index())
        {
            var away = Math.Min(1, MathF.Abs(DistanceTo(page)));
            card.Scale = 1 - (1 - Small) * away;
            if (card.Find("Veil") is { } veil)
            {
                veil.Alpha = Veil * away;
                veil.Active = away > 0.01f;
                veil.TakesTouches = away > 0.5f;
            }
            foreach (var button in card.Children.OfType<PushButton>())
            {
                button.Alpha = 1 - away;
                button.Active = away < 0.99f;
            }
        }
    }

    void Ends()
    {
        dots.Pages = Pages;
        dots.Page = Page;
        dots.Active = Pages > 1;
        Left.Active = Page > 0;
        Right.Active = Page < Pages - 1;
    }
}
