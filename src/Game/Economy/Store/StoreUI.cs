/*
 * Shows one tab of the store at a time and shares the page's height between it and the carousel of
 * timed offers. OnShow fills the carousel and opens the tab that another screen asked for; later
 * taps come through OnTabChosen. Both ways end in OnClickHeaderTab, which settles the field
 * current and derives from it the packs, the visible windows, the badge and the layout. MakeRoom
 * has to run after whatever shows or hides the carousel or the video row, since it sizes the packs
 * by both.
 */
using State = Strivane.Game.MainMenuUIPanelState;

namespace Strivane.Game;

/// <summary>The store: coins, cash, offers and chests, each on its tab, below the carousel of timed offers.</summary>
public sealed class StoreUI : MenuPanel
{
    const float Top = 264, WideTop = 252, InternetCheckSeconds = 4;

    /// <summary>The tabs from left to right. A visit is reported by one of two names: with, and without the tab of offers.</summary>
    static readonly (StoreTab Tab, string Button, string Text, string Visited, string VisitedWithoutOffers)[] tabs =
    [
        (StoreTab.Coin, "BtnCoin", "_Coins", "coin_0", "coin_1"),
        (StoreTab.Cash, "BtnCash", "_Cash", "cash_0", "cash_1"),
        (StoreTab.Offer, "BtnComboOffer", "_Offers", "combo_1", "combo_1"),
        (StoreTab.Chest, "BtnChest", "_Chests", "chest_1", "chest_1"),
    ];

    readonly Page page;
    readonly SegmentedSwitch mHeader;
    readonly Badge mStoreBadge;
    readonly StoreOffersUI storeOffers;
    readonly Node pages, mComboOfferWindow, m_ChestWindow, storeVideoAds;
    readonly ScrollView packWindow;
    readonly Grid cells = new("Packs") { GapX = 24, GapY = 28, Place = Place.TopWide(0, 0, 40) };
    /// <summary>
    /// None outside a visit; OnClickHeaderTab sets it and OnHide clears it.
    /// </summary>
    StoreTab current = StoreTab.None;
    Routine? internetCheckCoroutine;

    public StoreUI()
    {
        Add(page = new Page(tabs: true));
        var header = page.Put(new Header("_Store", back: false, purse: true));
        header.AddFirst(new ReferAndEarnButton(FirebaseManager.ReferralRedirectType.IAPStoreScreen));
        page.Put(mHeader = new("Tabs", [.. tabs.Select(static tab => tab.Text)]) { Place = Place.Box(40, 164, 1000, 88) },
            Place.Box(Page.Margin, Page.Head, 917, 88));
        page.Put(storeOffers = new StoreOffersUI
        {
            Active = false,
            Place = Place.TopWide(-Top - 8 - StoreOffersUI.High / 2, StoreOffersUI.High),
        }, Place.TopWide(-WideTop - StoreOffersUI.WideHigh / 2, StoreOffersUI.WideHigh));
        page.Add(pages = new Node("Pages"));
        var shelf = new Column("Content") { Gap = 28, Padding = 20 };
        shelf.Add(cells);
        pages.Add(packWindow = new ScrollView("PackWindow", content: shelf) { Fades = true });
        pages.Add(mComboOfferWindow = new ComboOffersWindow { Active = false });
        shelf.Add(storeVideoAds = new Column("Video") { Active = false, Place = Place.TopWide(0, 0, 40) });
        // StoreParts.Makers must hold a maker for both parts before a store is built.
        storeVideoAds.Add(StoreParts.Makers[StorePart.Video]());
        pages.Add(m_ChestWindow = StoreParts.Makers[StorePart.Chests]()).Active = false;

        // The segments of the switch have the same indices as the rows of tabs; SegmentOf and
        // OnTabChosen rely on it.
        foreach (var (index, tab) in tabs.Index()) mHeader[index].Name = tab.Button;
        mStoreBadge = mHeader.Mark(SegmentOf(StoreTab.Offer));
        mHeader.Chosen.Add(this, OnTabChosen);
        storeOffers.Emptied.Add(this, MakeRoom);
        page.Turned.Add(this, MakeRoom);
    }

    /// <summary>Null unless the player is in the store.</summary>
    public static StoreUI? Current =>
        IntroSceneCanvas.GetInstance()?.dictUIPanels.GetValueOrDefault(State.Store) is StoreUI { Visible: true } store ? store : null;

    public StoreTab ShownTab => current;

    static SessionManager Session => SessionManager.Instance;

    static bool HasFetchedAll => IPurchaseService.Instance.IsReady && Hub.isFetchedStarterPack && Hub.isFetchedEquipment;
    static bool HasOffers => HasFetchedAll && !IAPStatusHelper.IsNoPackActive()
        && (Hub.dataManager.appJSONData.settings.starter_pack == 1 || LimitedTimeOffer.IsRunning);

    /// <summary>Changes the tab, unless what it needs hasn't come yet.</summary>
    public void OnClickHeaderTab(StoreTab argItem)
    {
        // Only the tab of offers can be refused. The shown tab then stays, or coins open if the
        // visit has just begun: from cash it stays cash, from None it becomes coins. The steps
        // below run either way, so the switch returns to the tab that is really shown.
        var isThere = argItem != StoreTab.Offer || (Needs.StarterPacks() && Needs.Equipment() && HasOffers);
        if (isThere) current = argItem;
        else if (current == StoreTab.None) current = StoreTab.Coin;
        mHeader.Show(SegmentOf(current));
        InstantiateCells();
        packWindow.Active = current is StoreTab.Coin or StoreTab.Cash;
        mComboOfferWindow.Active = current == StoreTab.Offer;
        m_ChestWindow.Active = current == StoreTab.Chest;
        storeVideoAds.Active = current == StoreTab.Coin;
        SetStoreBadge();
        // Reads whether the video row is active, so it follows the lines that set it.
        MakeRoom();
    }

    /// <summary>The tab of offers is there while it has something to sell.</summary>
    public void CheckForHeaderBtns() => mHeader.Offer(SegmentOf(StoreTab.Offer), HasOffers);

    /// <summary>
    /// These stay subscribed while the store is hidden, which is why OnApplicationPause checks
    /// Visible.
    /// </summary>
    protected override void OnWake()
    {
        IPurchaseService.Instance.Ready.Add(this, CheckForHeaderBtns);
        SocketEquipment.Instance.InventoryChanged.Add(this, CheckForHeaderBtns);
        App.Paused.Add(this, OnApplicationPause);
    }

    protected override void OnShow()
    {
        IPurchaseService.Instance.Initialize();
        Session.onLimitedTimeOfferPurchaseSuccessful.AddWhileShown(this, LimitedTimeOfferPurchased);
        Session.onIapSuccessful.AddWhileShown(this, HandleIapSuccess);
        Session.delagateOnIAPPurchased.AddWhileShown(this, OnGrant);
        Session.RequestMenuAds();
        CheckForHeaderBtns();
        SetupStoreOffers();
        OpenWantedTab();
    }

    protected override void OnHide()
    {
        // With None a refused tab of offers falls back to coins on the next visit, not to the tab
        // shown last.
        current = StoreTab.None;
        mComboOfferWindow.Active = false;
    }

    /// <summary>
    /// Gives -1 for a tab without a row, such as None, which OpenWantedTab replaces beforehand.
    /// </summary>
    static int SegmentOf(StoreTab tab) => Array.FindIndex(tabs, row => row.Tab == tab);

    // The videos may have rested enough while the game was away.
    void OnApplicationPause(bool paused)
    {
        if (paused || !Visible) return;
        // Ends an earlier wait, so that returning to the game repeatedly doesn't leave several
        // loops asking for ads.
        Stop(internetCheckCoroutine);
        internetCheckCoroutine = Run(RequestVideosOnceOnline());
    }

    static IEnumerable<Wait> RequestVideosOnceOnline()
    {
        while (!ThirdParty.Instance.IsInternetAvailable()) yield return Wait.Seconds(InternetCheckSeconds);
        Session.RequestMenuAds();
    }

    void OpenWantedTab()
    {
        var wanted = Hub.CurrentStoreTab;
        // The wish counts once. Without clearing it, the next visit would open the same tab again.
        Hub.CurrentStoreTab = StoreTab.None;
        var usual = Hub._ShowCashStore || Hub.isCashNotEnoughPopup ? StoreTab.Cash : StoreTab.Coin;
        OnClickHeaderTab(wanted == StoreTab.None ? usual : wanted);
    }

    void OnTabChosen(int segment)
    {
        var tab = tabs[segment];
        OnClickHeaderTab(tab.Tab);
        // HasOffers picks the name: a tap on coins reports coin_0 while there are offers, else
        // coin_1. Only taps are reported, not the tab that opens with the store.
        StrivaneAllEvents.StoreVisited(HasOffers ? tab.Visited : tab.VisitedWithoutOffers);
        if (tab.Tab == StoreTab.Chest) Hub.firebaseManager.FireEquipmentVisit("Chest_in_store");
    }

    /// <summary>
    /// Rebuilds the grid for the current tab and scrolls to its top. On offers and chests the grid
    /// stays empty, so OnGrant finds no card there.
    /// </summary>
    void InstantiateCells()
    {
        cells.DestroyChildren();
        var packs = current switch { StoreTab.Coin => Hub.StoreData.coin, StoreTab.Cash => Hub.StoreData.cash, _ => [] };
        var isCoins = current == StoreTab.Coin;
        foreach (var (index, pack) in packs.Index()) cells.Add(new CoinStoreCell(pack, isCoins, index)).SetNoAds();
        packWindow.Offset = 0;
    }

    void SetStoreBadge() => mStoreBadge.Active =
        current != StoreTab.Offer && App.Settings.GetInt(Constant.LimitedTimeOfferShown) == 0 && LimitedTimeOffer.IsRunning;

    void SetupStoreOffers()
    {
        var data = Hub.dataManager;
        // A wkOffDay above zero counts as an offer even when no weekend window is active. The
        // carousel may still end up hidden if no card is open.
        var hasOffer = data.appJSONData.offer.IsAnyWeekendOfferActive() || data.PlayerProfileData.wkOffDay > 0;
        storeOffers.Fill(hasOffer && Hub.StoreData.weekendOffer.Count > 0);
        MakeRoom();
    }

    // With the whole page to themselves the packs stand larger, in two columns.
    void MakeRoom()
    {
        if (page.Fills)
        {
            FillPage();
            return;
        }
        // Without the carousel the pages move up by its height. The cells are then 442 high in two
        // columns, or 390 when the video row needs room below them; with it they are 430 high in
        // three.
        pages.Place = Place.Fill(0, Top + (storeOffers.Active ? StoreOffersUI.High : 0), 0, TabBar.Room);
        cells.Columns = storeOffers.Active ? 3 : 2;
        var tall = storeVideoAds.Active ? 390 : 442;
        cells.CellHeight = storeOffers.Active ? 430 : tall;
    }

    // All packs are in sight: in two rows, or in one where the timed offers leave no room for a second.
    void FillPage()
    {
        const float above = 20, least = 300;
        // Set first, because the room below is measured from the height that this gives.
        pages.Place = Place.Fill(0, WideTop + (storeOffers.Active ? StoreOffersUI.WideHigh : 0), 0, 0);
        // GapY also stands for the gap between packs and videos, as the shelf's Gap is 28 too; the
        // 20 above equals its padding.
        var room = pages.Height - above - Page.Margin - (storeVideoAds.Active ? storeVideoAds.Height + cells.GapY : 0);
        // A room of 628 gives (628 - 28) / 2 = 300, just enough for two rows of three. With 627 it
        // is 299.5, so six stand in one row, 627 high.
        var half = (room - cells.GapY) / 2;
        cells.Columns = half < least ? 6 : 3;
        cells.CellHeight = half < least ? room : half;
    }

    // A pack that was paid for earlier has no card in sight to fly from.
    void OnGrant(StoreData grant)
    {
        var isPack = grant.type is StoreData.CoinPack or StoreData.CashPack;
        // Finds the card by the product's id, and only among the packs of the current tab.
        if (isPack && cells.Find(grant.product) == null) PanelPurchaseSuccessful.Announce(grant);
    }

    void HandleIapSuccess()
    {
        foreach (var cell in cells.Children.OfType<CoinStoreCell>()) cell.OnIapSuccess(Session.StoreClass.d);
        if (!IAPStatusHelper.IsNoPackActive()) return;
        CheckForHeaderBtns();
        // The offers have just lost their tab. The wish was cleared on opening, so this normally
        // leads to coins or cash.
        if (current == StoreTab.Offer) OpenWantedTab();
    }

    void LimitedTimeOfferPurchased()
    {
        PopupPriority.Offer(0, PriorityPanelState.LimitedTimeOfferPurchaseSuccessful, PopupAnimationType.Flash);
        OnClickBack();
    }

    protected override void OnBackKey()
    {
        // Back does nothing while a purchase is loading or more than one finger is down.
        if (App.Input.Fingers > 1 || PopupPriority.Instance!._IapLoadingScreen.IsScreenOpen()) return;
        IntroSceneCanvas.LogStoreLeft();
        IntroSceneCanvas.OpenTab(State.MainMenuScreen);
    }
}
