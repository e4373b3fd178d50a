/*
 * Turns the store's entries into cards. OpenCards sends each weekend entry through CardOf, which
 * checks its window, its state and the days claimed, and logs why an entry gets no card; the
 * limited pack's card comes last. RefreshOfferUI later fills existing cards again by their ids.
 */
namespace Strivane.Game;

/// <summary>Makes the cards of the timed offers that are open, for the store's strip and the weekend popup.</summary>
public static class WeekendOffers
{
    public const string CashCoinCombo = "com.strivane.weekendcashcoincombooffer", EveryDayOffer = "com.strivane.weekendeverydaycoinoffer";

    static GameManager Hub => GameManager.Instance;
    static Offer Offer => Hub.dataManager.appJSONData.offer;

    /// <summary>A new card for a product; null if it has none.</summary>
    public static OfferUI? GetPrefab(string id) => id switch
    {
        CashCoinCombo => new WeekendOfferUI(),
        EveryDayOffer => new EveryDayOfferUI(),
        _ => id == Hub.StoreData.timeLimitedOffer.FirstOrDefault()?.id ? new LimitedTimeOfferUI() : null,
    };

    public static List<OfferUI> OpenCards()
    {
        // OfType drops the nulls of refused entries. The index counts the store's entries, so
        // refused ones leave gaps in the logged numbers.
        List<OfferUI> cards = [.. Hub.StoreData.weekendOffer.Select(CardOf).OfType<OfferUI>()];
        // For a day after PanelLimitedTimeOffer was shown, only the weekend cards come.
        if (!LimitedTimeOffer.IsDisplayed) return cards;
        if (GetPrefab(LimitedTimeOffer.Pack?.id ?? "") is { } card)
        {
            // It gets no window, as its clock asks LimitedTimeOffer; so the title, which
            // SetupTimer would set, is given here.
            card.Setup(null);
            card.Title = Offer.time_limited_offer_title;
            cards.Add(card);
        }
        else App.Current.Log.Info("Offer failed to load limited time offer prefab.");
        return cards;
    }

    /// <summary>Fills the cards again, after a purchase.</summary>
    public static void RefreshOfferUI(Node content)
    {
        App.Current.Log.Info("Refreshing offer UI");
        // A card whose id has no weekend entry is left as it is.
        foreach (var card in content.Children.OfType<OfferUI>())
            if (Hub.StoreData.weekendOffer.Find(entry => entry.id == card.Id) is { } offer) card.Setup(offer);
    }

    static OfferUI? CardOf(WeekendOffer entry, int index)
    {
        // Other products count as 0 days, so neither rule about days touches them.
        var days = entry.id == EveryDayOffer ? Hub.dataManager.PlayerProfileData.wkOffDay : 0;
        var isRunning = days > 0 && days < Constant.EveryDayOfferMaxDays;
        var window = Offer.GetOfferById(entry.id);
        // Even a run that has begun needs its window, for the card takes its title from it.
        if (window == null) return None($"Offer data for id {entry.id} not found!");
        // A run that has begun outlives its sale. At 0 days the entry must be active and its
        // window open; from 1 day to one below EveryDayOfferMaxDays neither matters; at the
        // maximum the next check refuses it.
        if (!isRunning && (entry.isActive != 1 || !window.IsWeekendOfferActive())) return None($"Offer with id {entry.id} is inactive!");
        if (days >= Constant.EveryDayOfferMaxDays) return None($"Offer with id {entry.id} is inactive due to wkOffDay!");
        App.Current.Log.Info($"Adding offer with index {index}");
        var card = GetPrefab(entry.id);
        if (card == null) return None($"Offer with id {entry.id} failed to initialize because prefab couldn't be loaded");
        // This only logs; the purchase itself hangs on the button's own listener.
        card.BtnPurchase.Clicked.Add(card, () => App.Current.Log.Info($"Purchasing for index {index}"));
        card.SetupTimer(window);
        card.Setup(entry);
        return card;
    }

    static OfferUI? None(string why)
    {
        App.Current.Log.Info(why);
        return null;
    }
}
