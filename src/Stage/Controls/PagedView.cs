using System.Numerics;

namespace Strivane.Stage;

/// <summary>A row of pages, dragged sideways, that comes to rest with one of them in the middle.</summary>
public class PagedView : ScrollView
{
    const float Flick = 500;
    const float Swipe = 0.2f;   // what follows sooner belongs to the same swipe on a touchpad
    int page;
    float wheeled;
    double wheeledAt;
    bool hasSwiped;

    public PagedView(string name, float pageWidth, float gap = 0) : base(name, sideways: true)
    {
        PageWidth = pageWidth;
        Row.Gap = gap;
    }

    /// <summary>The width of all pages; the one in the middle stays there when it changes.</summary>
    public float PageWidth
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            foreach (var page in Content.Children) page.Width = value;
            Arrange();
            if (!Held) Offset = OffsetOf(page); // also if it was on its way there
        }
    }

    /// <summary>What is free between two pages.</summary>
    public float Between
    {
        get => Row.Gap;
        set
        {
            Row.Gap = value;
            Arrange();
        }
    }

    /// <summary>How many pages stand side by side in the middle. The first of them is the page that the view tells.</summary>
    public int Abreast
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Choose(page);
            Arrange();
        }
    } = 1;

    /// <summary>How many places the view can come to rest in.</summary>
    public int Stops => Math.Max(0, Pages - Abreast + 1);

    Row Row => (Row)Content;

    /// <summary>Told the new page as soon as it is clear which it will be.</summary>
    public Signal<int> Turned { get; } = new();

    public int Pages => Content.Children.Count(static page => page.Active);

    /// <summary>The page in the middle; setting it jumps there.</summary>
    public int Page { get => page; set { Choose(value); Offset = OffsetOf(page); } }

    /// <summary>How far the middle is from a page, in pages: 0 for the one that stands there.</summary>
    public float DistanceTo(int page) => (Offset - OffsetOf(page)) / Step;

    public TPage AddPage<TPage>(TPage page) where TPage : Node
    {
        page.Place = Place.Left(0, 0, PageWidth, page.Place.Height) with
        {
            AnchorMin = page.Place.AnchorMin with { X = 0 },
            AnchorMax = page.Place.AnchorMax with { X = 0 },
        };
        return Content.Add(page);
    }

    public void TurnTo(int page)
    {
        Choose(page);
        ScrollTo(OffsetOf(this.page));
    }

    protected override void OnArrange()
    {
        Row.Padding = Math.Max(0, (Width - Abreast * Step + Between) / 2);
        base.OnArrange();
        if (Rests) Offset = OffsetOf(page);
    }

    protected override bool OnLetGo()
    {
        var nearest = (int)MathF.Round(Offset / Step);
        var flicked = nearest == page && MathF.Abs(Speed) > Flick ? page + MathF.Sign(Speed) : nearest;
        TurnTo((int)flicked);
        return true;
    }

    protected internal override bool OnWheel(float steps, bool isSideways)
    {
        // A touchpad tells one swipe in many small steps, also for a while after it. All of them turn one page.
        var isNotch = steps == MathF.Round(steps);
        if (isNotch || wheeled * steps < 0 || App.Uptime - wheeledAt > Swipe)
        {
            wheeled = 0;
            hasSwiped = false;
        }
        wheeledAt = App.Uptime;
        wheeled += steps;
        if (MathF.Abs(wheeled) < 1 || hasSwiped) return true;
        TurnTo(page - MathF.Sign(wheeled));
        hasSwiped = !isNotch;
        return true;
    }

    // What can be chosen stands on the page in the middle.
    internal override void Reveal(Node node) { }

    internal override bool Advance(float forwards, Vector2? way)
    {
        var before = page;
        if (way is { X: not 0 }) Page += MathF.Sign(forwards);
        return page != before;
    }

    internal override void Turn(Key key) => TurnTo(key switch
    {
        Key.Home => 0,
        Key.End => Pages,
        Key.PageUp => page - 1,
        _ => page + 1,
    });

    float Step => PageWidth + Between;
    float OffsetOf(int page) => page * Step;

    void Choose(int wanted)
    {
        wanted = Math.Clamp(wanted, 0, Math.Max(0, Stops - 1));
        if (page == wanted) return;
        page = wanted;
        Turned.Raise(page);
    }
}
