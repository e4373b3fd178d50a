/*
 * Opens the store, the menu or the popup of an offer in a prepared state. Each preview goes
 * through Shop or Pop, or straight to Open, which hands MenuPreviews.Open one step to run
 * beforehand. That step loads equipment and starter packs from the assets, switches the timed
 * offers on if asked, and runs the preview's own preparation last. The state is written to the
 * shared GameManager, DataManager and SessionManager, where the screens read it.
 */
using Panel = Strivane.Game.MainMenuUIPanelState;
using Popups = Strivane.Game.PriorityPanelState;

namespace Strivane.Game;

/// <summary>The store and its offers, with every switch on.</summary>
static class StorePreviews
{
    static GameManager Hub => GameManager.Instance;
    static DataManager Data => Hub.dataManager;

    [Preview("store")]
    static Node Coins() => Shop(StoreTab.Coin, timed: false);

    [Preview("store-weekend")]
    static Node Weekend() => Shop(StoreTab.Coin, timed: true);

    [Preview("store-cash")]
    static Node Cash() => Shop(StoreTab.Cash, timed: false);

    [Preview("store-offers")]
    static Node Offers() => Shop(StoreTab.Offer, timed: false, InIndia);

    /// <summary>
    /// A wkOffDay above zero is enough for StoreUI to try to fill its carousel, even with no
    /// weekend window active.
    /// </summary>
    [Preview("store-offers-timed", After = 2)]
    static Node TimedOffers() => Shop(StoreTab.Offer, timed: true, static () => Data.PlayerProfileData.wkOffDay = 2);

    [Preview("menu-offers", After = 2)]
    static Node Shortcuts() => Open(Panel.MainMenuScreen, timed: true, static () => { });

    [Preview("offer")]
    static Node Popular() => Pop(Popups.StarterPackPanel, static () => Hub._isStarterPackClicked = true);

    [Preview("offer-starter-packs")]
    static Node AllPacks() => Pop(Popups.StarterPackPanel);

    [Preview("offer-bought")]
    static Node Bought() => Pop(Popups.StarterPackPurchaseSuccessful, static () =>
    {
        Hub.StarterPackPurchaseId = "starter_pack_popular";
        Grant(new() { earnedCoins = 13500, earnedCash = 135, noAds = 1, puck = 3, frame = 2 });
    });

    [Preview("offer-low-price")]
    static Node LowPrice() => Open(Panel.Rs10Panel, timed: false, InIndia);

    [Preview("offer-low-price-bought")]
    static Node LowPriceBought() =>
        Open(Panel.Rs10PurchaseSuccessfull, timed: false, static () => Grant(new() { earnedCoins = 1000, earnedCash = 10, frame = 1 }));

    [Preview("offer-timed")]
    static Node Timed() => Pop(Popups.PanelLimitedTimeOffer);

    [Preview("offer-timed-bought")]
    static Node TimedBought() => Pop(Popups.LimitedTimeOfferPurchaseSuccessful);

    [Preview("offer-list")]
    static Node List() => Pop(Popups.PanelWeekendOffer);

    [Preview("offer-list-sale")]
    static Node Sale() => Pop(Popups.PanelWeekendOffer, static () =>
    {
        Data.appJSONData.offer.showBigSaleImg = 1;
        Data.PlayerProfileData.wkOffDay = 2;
    });

    [Preview("offer-weekend-bought")]
    static Node WeekendBought() => Open(Panel.MainMenuScreen, timed: false, static () =>
        PanelPurchaseSuccessful.Announce(new() { earnedCoins = 5000, earnedCash = 50 }));

    [Preview("offer-every-day")]
    static Node EveryDay() =>
        Open(Panel.MainMenuScreen, timed: false, static () => PanelEveryDayOfferReward.Announce(1500, 3, isCoins: true));

    [Preview("offer-striker")]
    static Node Striker() => Pop(Popups.PanelStrikerOffer);

    /// <summary>
    /// Setup reaches the popup before it is offered, so PopupPriority and this popup must exist by
    /// then; without them the preview throws.
    /// </summary>
    [Preview("offer-striker-bought", After = 1.5f)]
    static Node StrikerBought() => Pop(Popups.PanelStrikerOfferPurchaseSuccessful, static () =>
        ((PanelStrikerOfferPurchaseSuccessful)PopupPriority.Instance!.GetPopUpOfType(Popups.PanelStrikerOfferPurchaseSuccessful)!)
            .Setup(new() { inventoryId = 12, cardReceived = 16 }));

    /// <summary>
    /// StoreUI takes the tab from CurrentStoreTab as it shows, so it is set before the panel opens.
    /// </summary>
    static Node Shop(StoreTab tab, bool timed, Action? before = null) => Open(Panel.Store, timed, () =>
    {
        Hub.CurrentStoreTab = tab;
        before?.Invoke();
    });

    /// <summary>
    /// The preparation comes before the offer, so that the popup finds its data. The timed offers
    /// are on for each popup, also for those that don't need them.
    /// </summary>
    static Node Pop(Popups popup, Action? before = null) => Open(Panel.MainMenuScreen, timed: true, () =>
    {
        before?.Invoke();
        PopupPriority.Offer(0, popup);
    });

    static Node Open(Panel panel, bool timed, Action before) => MenuPreviews.Open(panel, before: () =>
    {
        Data.equipmentDataRoot = Json.Read<EquipmentDataRoot>(App.Current.Assets.Text("server/equipment.json"));
        Data.starterPackListRoot = Json.Read<StarterPackListRoot>(App.Current.Assets.Text("server/starter-packs.json"));
        // The first pack is on whatever the file says.
        Data.starterPackListRoot.d.starter_pack[0].isActive = 1;
        if (timed) SwitchOn(Data.appJSONData.offer, Data.appJSONData.strikerIAPOffer);
        // Comes last, so that a preview can override what was loaded and switched on above.
        before();
    });

    /// <summary>
    /// Both weekend windows and the striker's run from a day ago to 1751 minutes ahead, so 29 hours
    /// and 11 minutes are left.
    /// </summary>
    static void SwitchOn(Offer offer, StrikerIAPOffer striker)
    {
        var start = $"{OfferTime.Now.AddDays(-1):s}";
        var end = $"{OfferTime.Now.AddMinutes(1751):s}";
        foreach (var window in (WeekendOfferStartEnd[])[offer.weekendCashCoinCombo, offer.weekendEveryDayCombo])
        {
            window.isActive = 1;
            window.start = start;
            window.end = end;
        }
        striker.isActive = 1;
        striker.startTime = start;
        striker.endTime = end;
        // The time-limited offer counts in whole seconds since the Unix epoch, not in text. It
        // began an hour ago and has 191,550 seconds left: 2 days, 5 hours, 12 minutes and 30
        // seconds.
        var now = (long)(GameUtility.UtcNow - DateTime.UnixEpoch).TotalSeconds;
        offer.time_limited_offer = 1;
        offer.time_limited_offer_start = now - 3600;
        offer.time_limited_offer_end = now + 191_550;
    }

    static void InIndia() => Data.PlayerProfileData.ipCountry = "IN";
    /// <summary>
    /// Stands in StoreClass as the answer to a purchase, where StoreUI too looks for what was
    /// bought.
    /// </summary>
    static void Grant(StoreData grant) => SessionManager.Instance.StoreClass = new() { d = grant };
}
