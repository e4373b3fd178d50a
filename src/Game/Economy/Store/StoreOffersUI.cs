namespace Strivane.Game;

/// <summary>The store's carousel of timed offers: one at a time, moving on by itself while nobody touches anything.</summary>
public sealed class StoreOffersUI : Node
{
    public const float High = OfferStrip.High + 64;
    const float RestSeconds = 3;

    readonly PagedView scrollRect;
    readonly Dots dots;
    float timeElapsedSinceAutoScroll;

    public StoreOffersUI() : base("StoreOffers")
    {
        Add(scrollRect = new PagedView("Offers", 1000, gap: 80) { Place = Place.Fill(0, 0, 0, 40) });
        Add(dots = new Dots { Place = Place.BottomWide(24, 32) });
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
        SessionManager.Instance.onEveryDayOfferPurchaseSuccessful.Add(this, RefreshUI);
        SessionManager.Instance.delagateOnIAPPurchased.Add(this, OnIapSuccess);
    }

    protected override void OnHide()
    {
        var session = App.Find<SessionManager>();
        if (session == null) return;
        session.onEveryDayOfferPurchaseSuccessful.Remove(RefreshUI);
        session.delagateOnIAPPurchased.Remove(OnIapSuccess);
    }

    protected override void OnFrame(float time)
    {
        timeElapsedSinceAutoScroll = App.Input.Fingers > 0 || dots.Pages < 2 ? 0 : timeElapsedSinceAutoScroll + time;
        if (timeElapsedSinceAutoScroll >= RestSeconds) AutoScroll();
    }

    void AutoScroll() => scrollRect.TurnTo((scrollRect.Page + 1) % dots.Pages);

    void SetupScroll()
    {
        scrollRect.Page = 0;
        dots.Page = 0;
        dots.Pages = scrollRect.Pages;
        dots.Active = dots.Pages > 1;
        scrollRect.Interactable = dots.Pages > 1;
        Active = dots.Pages > 0;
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
