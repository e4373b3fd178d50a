namespace Strivane.Game;

/// <summary>
/// The store's carousel of timed offers, moving on by itself while nobody touches anything: one at a time in the column, and in
/// a wide window as many as there is room for.
/// </summary>
public sealed class StoreOffersUI : Node
{
    public const float High = OfferStrip.High + 64, WideHigh = OfferStrip.High + 44;
    const float RestSeconds = 3, StripWidth = 1000, StripGap = 80;

    readonly PagedView scrollRect;
    readonly Dots dots;
    float timeElapsedSinceAutoScroll;

    public StoreOffersUI() : base("StoreOffers")
    {
        Add(scrollRect = new PagedView("Offers", StripWidth, StripGap));
        Add(dots = new Dots());
        scrollRect.Turned.Add(this, page =>
        {
            dots.Page = page;
            timeElapsedSinceAutoScroll = 0;
        });
    }

    /// <summary>Its last card has gone.</summary>
    public Signal Emptied { get; } = new();

    IEnumerable<OfferUI> Cards => scrollRect.Content.Children.OfType<OfferUI>();

    /// <summary>Takes the offers that are open now; without any it hides.</summary>
    public void Fill(bool mayShow)
    {
        scrollRect.Content.DestroyChildren();
        foreach (var card in mayShow ? WeekendOffers.OpenCards() : [])
        {
            card.Place = Place.At(0, 0, 0, OfferStrip.High);
            scrollRect.AddPage(card).OnOfferExpire.Add(this, HandleOnOfferExpire);
        }
        SetupScroll();
    }

    protected override void OnShow()
    {
        SessionManager.Instance.onEveryDayOfferPurchaseSuccessful.AddWhileShown(this, RefreshUI);
        SessionManager.Instance.delagateOnIAPPurchased.AddWhileShown(this, OnIapSuccess);
    }

    protected override void OnFrame(float time)
    {
        timeElapsedSinceAutoScroll = App.Input.Fingers > 0 || dots.Pages < 2 ? 0 : timeElapsedSinceAutoScroll + time;
        if (timeElapsedSinceAutoScroll >= RestSeconds) AutoScroll();
    }

    protected override void OnArrange()
    {
        if (Width > App.ColumnWidth) StandAbreast();
        else
        {
            scrollRect.Place = Place.Fill(0, 0, 0, 40);
            Fit(abreast: 1, StripWidth, StripGap);
            dots.Place = Place.BottomWide(24, 32);
        }
        dots.Page = scrollRect.Page;
        dots.Pages = scrollRect.Stops;
        dots.Active = dots.Pages > 1;
        scrollRect.Interactable = dots.Pages > 1;
    }

    // The view reaches a little beyond the cards, for their shadows, but not to the next one.
    void StandAbreast()
    {
        const float gap = Page.Gap;
        var room = Width - 2 * Page.Margin;
        var abreast = Math.Clamp((int)((room + gap) / (OfferStrip.Least + gap)), 1, Math.Max(1, scrollRect.Pages));
        scrollRect.Place = Place.Fill(Page.Margin - gap / 2, 0, Page.Margin - gap / 2, 20);
        Fit(abreast, (room + gap) / abreast - gap, gap);
        dots.Place = Place.BottomWide(10, 32);
    }

    void Fit(int abreast, float width, float gap)
    {
        scrollRect.Between = gap;
        scrollRect.PageWidth = width;
        scrollRect.Abreast = abreast;
    }

    void AutoScroll() => scrollRect.TurnTo((scrollRect.Page + 1) % dots.Pages);

    void SetupScroll()
    {
        scrollRect.Page = 0;
        Active = scrollRect.Pages > 0;
        Arrange();
    }

    void RefreshUI() => WeekendOffers.RefreshOfferUI(scrollRect.Content);

    // The time-limited and the every-day offer have popups of their own.
    void OnIapSuccess(StoreData grant)
    {
        if (Cards.Any(card => card is WeekendOfferUI && card.Id == grant.product)) PanelPurchaseSuccessful.Announce(grant);
    }

    void HandleOnOfferExpire(string id)
    {
        App.Log.Info($"Offer with id {id} expired, clearing");
        Cards.FirstOrDefault(card => card.Id == id)?.Destroy();
        SetupScroll();
        if (!Active) Emptied.Raise();
    }
}
