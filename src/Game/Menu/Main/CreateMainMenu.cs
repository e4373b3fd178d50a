namespace Strivane.Game;

/// <summary>The pages at the head of the main screen. A short drag turns one; those beside it draw back and fade.</summary>
public sealed class CreateMainMenu : PagedView
{
    const float wide = 1000, spaceBetweenProfileImages = 30, swipeThrustHold = 30, Beside = 0.9f;

    float pressedAt, dragAmount;

    public CreateMainMenu() : base("CarouselScroll", wide, spaceBetweenProfileImages)
    {
        Clips = false;
        Turned.Add(this, page => LastPage = page);
    }

    /// <summary>The page on which the menu opens next time.</summary>
    public static int LastPage { get => GameManager.Instance.lastMenuPage; private set => GameManager.Instance.lastMenuPage = value; }

    /// <summary>Keeps the arrows from turning.</summary>
    public bool DisableScroll { get; set; }

    /// <summary>Takes the pages that there are, and opens the one that was seen last.</summary>
    public void LoadObjects(IEnumerable<Node> tiles)
    {
        foreach (var tile in tiles) AddPage(new Node("Page")).Add(tile);
        Page = LastPage;
        OnScroll();
    }

    public int VisibilityTileCount() => Pages;

    public void ScrollToPage(int pageNo) => TurnTo(pageNo);

    /// <summary>As a drag to the right, which shows the page before, or to the left.</summary>
    public void SimulateSwipe(bool rightButton)
    {
        if (DisableScroll) return;
        dragAmount = rightButton ? 100 : -100;
        OnSwipeComplete();
    }

    protected override void OnWake() => GachaService.Instance.Events.IsPopupOpen.Add(this, GachaPopupOpen);

    protected override void OnArrange()
    {
        PageWidth = Width;
        base.OnArrange();
    }

    protected override void OnPress(Touch touch)
    {
        pressedAt = touch.Start.X;
        dragAmount = 0;
        base.OnPress(touch);
    }

    protected override void OnRelease(Touch touch)
    {
        dragAmount = touch.Position.X - pressedAt;
        base.OnRelease(touch);
    }

    protected override bool OnLetGo()
    {
        OnSwipeComplete();
        return true;
    }

    protected override void OnScroll()
    {
        foreach (var (number, page) in Content.Children.Index())
        {
            var away = Math.Min(1, MathF.Abs(DistanceTo(number)));
            page.Scale = 1 - (1 - Beside) * away;
            page.Alpha = 1 - away * away;
            page.TakesTouches = away < 0.5f;
        }
    }

    void OnSwipeComplete() => ScrollToPage(MathF.Abs(dragAmount) > swipeThrustHold ? Page - MathF.Sign(dragAmount) : Page);

    void GachaPopupOpen(bool entry) => Interactable = !entry;
}
