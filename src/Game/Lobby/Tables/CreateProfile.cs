namespace Strivane.Game;

/// <summary>The strip of lobby cards. A short drag turns one page, before the finger has lifted.</summary>
public sealed class CreateProfile(NewLobby lobbyReference) : Carousel("CarouselScroll")
{
    const float swipeThrustHold = 30, SimulatedDrag = 100;

    float dragAmount;
    bool canSwipe;

    /// <summary>Something of the lobby's own covers the strip.</summary>
    public bool DisableScroll
    {
        get;
        set
        {
            field = value;
            Interactable = IsFree;
        }
    }

    bool IsPopupOn
    {
        get;
        set
        {
            field = value;
            Interactable = IsFree;
        }
    }

    bool IsFree => !DisableScroll && !IsPopupOn;

    /// <summary>Takes the cards in place of those that it had.</summary>
    public void LoadObjects(IEnumerable<Node> cards)
    {
        Content.DestroyChildren();
        foreach (var card in cards) AddCard(card);
    }

    /// <summary>Cards have been hidden or shown: the others close up.</summary>
    public void UpdateObjectAfterDisable() => Arrange();

    /// <summary>The last page.</summary>
    public int VisibilityLobbyCount() => Math.Max(0, Pages - 1);

    public int JSONvisibleLobbyCount() => lobbyReference.JSONvisibleLobbyCount();

    /// <summary>
    /// A page that the lobby has chosen is there at once, and can be played. One that was swiped to glides in,
    /// and can be played once the finger has left the screen.
    /// </summary>
    public void ScrollToPage(int pageNo)
    {
        var isChosen = lobbyReference.bAutoEscalate;
        lobbyReference._CanClickPlay = isChosen;
        lobbyReference.bAutoEscalate = false;
        if (JSONvisibleLobbyCount() == 0) return;
        var page = Math.Clamp(pageNo, 0, JSONvisibleLobbyCount() - 1);
        if (isChosen) Page = page;
        else TurnTo(page);
        lobbyReference.PageCountCallback(Page);
    }

    /// <summary>As a drag to the right, which shows the page before, or to the left.</summary>
    public void SimulateSwipe(bool rightButton)
    {
        if (DisableScroll) return;
        dragAmount = rightButton ? SimulatedDrag : -SimulatedDrag;
        OnSwipeComplete();
    }

    protected override void OnShow()
    {
        var popups = App.Get<PopupPriority>();
        popups.onGetCurrentPopup.AddWhileShown(this, OnGetCurrentPopup);
        IsPopupOn = popups.CheckAnyActiveScreen();
    }

    protected override void OnFrame(float time)
    {
        base.OnFrame(time);
        if (IsFree && App.Input.Fingers == 0) lobbyReference._CanClickPlay = true;
    }

    protected override void TurnBy(int pages)
    {
        if (pages < 0) lobbyReference.OnLeftClicked();
        else lobbyReference.OnRightClicked();
    }

    protected override void OnPress(Touch touch)
    {
        canSwipe = IsFree;
        dragAmount = 0;
        base.OnPress(touch);
    }

    protected override void OnDrag(Touch touch)
    {
        if (!canSwipe || !IsFree) return;
        base.OnDrag(touch);
        dragAmount = touch.Position.X - touch.Start.X;
        if (MathF.Abs(dragAmount) <= swipeThrustHold) return;
        canSwipe = false;
        OnRelease(touch);
    }

    protected override bool OnLetGo()
    {
        OnSwipeComplete();
        return true;
    }

    protected override bool OnWheel(float steps, bool isSideways) =>
        IsFree && Pages > 0 && base.OnWheel(steps, isSideways);

    void OnSwipeComplete()
    {
        var page = MathF.Abs(dragAmount) > swipeThrustHold ? Page - MathF.Sign(dragAmount) : Page;
        if (page == Page || page > VisibilityLobbyCount()) TurnTo(Page);
        else ScrollToPage(page);
    }

    void OnGetCurrentPopup(PriorityPanelState state, bool entry) => IsPopupOn = entry;
}
