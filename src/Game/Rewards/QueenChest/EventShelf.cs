namespace Strivane.Game;

/// <summary>The running events, one below the other; in a wide window the first is large, and the goals stand beside it.</summary>
sealed class EventShelf : Node
{
    const float Below = 32, Aside = 560, Widest = 900;

    readonly Node first, goals;

    public EventShelf(Node first, Node goals) : base("Events")
    {
        Add(this.first = first);
        Add(this.goals = goals);
    }

    protected override void OnArrange()
    {
        if (Width > Height) ArrangeWide();
        else
        {
            first.Place = Place.Box(0, 0, Width, 740);
            goals.Place = Place.Box(0, first.Active ? 740 + Below : 0, Width, 140);
        }
    }

    void ArrangeWide()
    {
        var left = Width - Aside - Page.Gap;
        first.Place = Place.Box(0, 0, left, Height);
        goals.Place = first.Active ? Place.Box(left + Page.Gap, 0, Aside, Height) : Place.At(0, 0, Widest, Height);
    }
}
