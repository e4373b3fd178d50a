/*
 * Takes a paid product from its receipt to the player's belongings. CompletePurchase makes a queue
 * entry and SendReceipt sends it; OnPurchaseAnswer then tells a refusal, plans another try after a
 * failure, or hands the grant to ApplyPurchase. That one informs the screens, writes profile and
 * equipment, and raises onIapSuccessful last. Receipts still in the queue are sent again by
 * AskAgain, or by AskAgainFor when the player wants to buy the same product.
 */
using Popups = Strivane.Game.PriorityPanelState;

namespace Strivane.Game;

// A receipt goes to the server, and stays in the offline queue until that has granted or refused it.
public partial class SessionManager
{
    /// <summary>
    /// The product's id follows it. AskAgainFor looks for the whole tag, AskAgain for the beginning
    /// alone.
    /// </summary>
    internal const string PurchaseTag = NetworkConstant.purchase + ":";
    const float AskAgainSeconds = 10;

    /// <summary>The last answer that was applied in this run.</summary>
    public StoreClass StoreClass { get; internal set; } = new();

    /// <summary>Whether the player was free of adverts before the last purchase.</summary>
    public bool HadPreviouslyPurchasedNoAds { get; private set; }

    /// <summary>A grant has come; the profile doesn't have it yet.</summary>
    public Signal<StoreData> delagateOnIAPPurchased { get; } = new();

    public Signal onEveryDayOfferPurchaseSuccessful { get; } = new();
    public Signal onLimitedTimeOfferPurchaseSuccessful { get; } = new();

    /// <summary>A grant has been applied whole.</summary>
    public Signal onIapSuccessful { get; } = new();

    /// <summary>
    /// In the entry, Id holds the receipt and Type the product; SendReceipt reads them back that
    /// way.
    /// </summary>
    public void CompletePurchase(string productId, string receipt) =>
        SendReceipt(new() { Tag = PurchaseTag + productId, Id = receipt, Type = productId }, isAwaited: true);

    /// <summary>Sends the receipt of this product again if one still waits, and tells whether one did.</summary>
    internal bool AskAgainFor(string productId)
    {
        var queue = OfflineDataHandler.Instance;
        var waiting = queue.offlineData.list.Find(entry => entry.Tag == PurchaseTag + productId);
        if (waiting == null) return false;
        Hub.toastMsg.ShowToast("_Paid. Your pack comes when the server answers.");
        // A receipt that is under way is left to its own answer. The result is true in both cases,
        // which keeps Checkout from charging again.
        if (!queue.IsUnderWay(waiting)) SendReceipt(waiting, isAwaited: false);
        return true;
    }

    /// <summary>
    /// New and repeated receipts both go through here. Repeats pass isAwaited as false, which turns
    /// off the call's Toast.
    /// </summary>
    internal void SendReceipt(OfflineDataElement entry, bool isAwaited) =>
        new Call(NetworkConstant.purchase) { ["product"] = entry.Type, ["receipt"] = entry.Id, Queued = entry, Toast = isAwaited }
            .Send(this, ForThisAccount<Reply>(OnPurchaseAnswer));

    // A refusal is told whenever it comes: the player has paid, and waits for his pack.
    void OnPurchaseAnswer(Reply reply)
    {
        // Tested before Succeeded, because a refusal is final and mustn't reach the branch that
        // asks again.
        if (reply.Status == NetworkConstant.responceErrorCode)
        {
            if (reply.Read<StoreDataError>() is { e.Length: > 0 } error) Hub.toastMsg.ShowToast(error.e);
        }
        else if (!reply.Succeeded)
        {
            // Cancelling first leaves one try pending, however many receipts fail: after failures
            // at 0 and 4 seconds, AskAgain runs once, at 14.
            Cancel(AskAgain);
            After(AskAgainSeconds, AskAgain);
        }
        else
        {
            App.Log.Info(reply.Text);
            if (reply.Status == NetworkConstant.responseSuccessCode && reply.Read<StoreClass>() is { } answer) ApplyPurchase(answer);
        }
    }

    void AskAgain()
    {
        var queue = OfflineDataHandler.Instance;
        var receipts = queue.offlineData.list.Where(static entry => entry.Tag.StartsWith(PurchaseTag, StringComparison.Ordinal));
        // Sends all the waiting receipts, not just the one that failed, but skips those under way.
        foreach (var entry in receipts.Where(entry => !queue.IsUnderWay(entry))) SendReceipt(entry, isAwaited: false);
    }

    void ApplyPurchase(StoreClass answer)
    {
        var grant = answer.d;
        StoreClass = answer;
        // Has to be read before TakeBelongings writes the new noAds into the profile.
        HadPreviouslyPurchasedNoAds = Hub.IsNoAdsEnabled();
        // Asked before the signals are raised, since it counts their listeners, and a listener may
        // close its screen. Strikers and first days count as shown, for TakeStriker and
        // TakeFirstDay offer popups of their own.
        if (!IsShownByAScreen(grant)) PanelPurchaseSuccessful.Announce(grant);
        delagateOnIAPPurchased.Raise(grant);
        TakeBelongings(grant);
        ReportEarnings(grant);
        TakeItem(EquipmentItemType.FRAME, grant.frame);
        TakeItem(EquipmentItemType.PUCK, grant.puck);
        // A striker's inventoryId of -1 means that the grant has none, as a null card does.
        if (grant.striker is { inventoryId: not -1 } card) TakeStriker(card, grant.strikerIapVersion);
        if (grant.wkOffDay > 0) TakeFirstDay(grant);
        App.Log.Info($"Purchased type {grant.type}, puck {grant.puck}, frame {grant.frame}");
        if (grant.type is StoreData.LowPricePack or StoreData.StarterPack)
        {
            // Set before the signal, so that its listeners find the id.
            Hub.StarterPackPurchaseId = grant.product;
            SocketStarterPack.Instance.OnStarterPackPurchased.Raise();
        }
        if (LimitedTimeOffer.Is(grant.product)) onLimitedTimeOfferPurchaseSuccessful.Raise();
        // Comes last, so that listeners find profile and equipment already changed.
        onIapSuccessful.Raise();
    }

    // A grant that comes late, at the next start for one, finds the screen that sold it gone.
    bool IsShownByAScreen(StoreData grant) => grant switch
    {
        { striker.inventoryId: not -1 } or { wkOffDay: > 0 } => true,
        { type: StoreData.LowPricePack or StoreData.StarterPack } => SocketStarterPack.Instance.OnStarterPackPurchased.Count > 0,
        _ => delagateOnIAPPurchased.Count > 0 || (LimitedTimeOffer.Is(grant.product) && onLimitedTimeOfferPurchaseSuccessful.Count > 0),
    };

    // The purse follows the saved profile by itself.
    static void TakeBelongings(StoreData grant)
    {
        Profile.noAds = grant.noAds;
        Profile.iapStatus = grant.iapStatus;
        // The grant's coins and cash are new totals and replace the old ones: with 500 coins and a
        // grant of 1500, the profile has 1500, not 2000. A 0 leaves the purse as it is, while
        // noAds and iapStatus are taken over whatever they say.
        if (grant.coins > 0) Profile.coins = grant.coins;
        if (grant.cash > 0) Profile.cash = grant.cash;
        if (grant.sandbox != null) Profile.sandbox = grant.sandbox;
        Data.SavePlayerProfile();
    }

    static void ReportEarnings(StoreData grant)
    {
        // Reports what was earned, not the totals that TakeBelongings has stored.
        if (grant.earnedCoins > 0) Reports.FireEarnCoins(FirebaseConstants.evcIAPKey, grant.earnedCoins);
        if (grant.earnedCash > 0) Reports.FireEarnCash(FirebaseConstants.earncashIAPKey, grant.earnedCash);
        foreach (var (currency, amount) in (ReadOnlySpan<(string, int)>)[("coin", grant.earnedCoins), ("cash", grant.earnedCash)])
            if (amount > 0) StrivaneAllEvents.virtualCurrencyReceived("Session manager", "In app purchase", currency, amount, "IAP");
    }

    /// <summary>
    /// Marks an item as owned, runs the change and then saves, so the change is part of the same
    /// save. For an id without an item nothing happens, and the change doesn't run.
    /// </summary>
    static void TakeItem(EquipmentItemType kind, int id, Action<EquipmentItemData>? change = null)
    {
        var item = Data.equipmentDataRoot.GetEquipmentOnId(kind, id);
        if (item == null) return;
        // An equipped item stays equipped; PURCHASED would take it off.
        if (item.state != EuipmentItemStatus.EQUIPED) item.state = EuipmentItemStatus.PURCHASED;
        change?.Invoke(item);
        Data.SaveOnlineEquipmentJson();
    }

    static void TakeStriker(RewardCard card, int version)
    {
        // Saved apart from the item, so the version is kept even if no striker has this id.
        Profile.strikerIapVersion = version;
        Data.SavePlayerProfile();
        TakeItem(EquipmentItemType.STRIKER, card.inventoryId, striker =>
        {
            striker.level = card.level;
            striker.cardCount = card.cardCount;
            Reports.FireStriekrIAP(striker.title, striker.cardCount, Profile.level);
        });
        const Popups reveal = Popups.PanelStrikerOfferPurchaseSuccessful;
        var popup = PopupPriority.Instance?.GetPopUpOfType(reveal) as PanelStrikerOfferPurchaseSuccessful;
        // The card is filled in before the popup is offered, so that it doesn't open with older
        // contents.
        popup?.Setup(card);
        PopupPriority.Offer(0, reveal);
    }

    void TakeFirstDay(StoreData grant)
    {
        // The share is of one kind: 200 earned coins are announced as coins, and with 0 coins the
        // earned cash is announced.
        var isCoins = grant.earnedCoins > 0;
        // If the weekend panel is asked for, its reward sheet collects this grant, so the day's
        // popup mustn't let it fly a second time.
        var hasFlown = PopupPriority.Instance?.IsAskedFor(Popups.PanelWeekendOffer) == true;
        PanelEveryDayOfferReward.Announce(isCoins ? grant.earnedCoins : grant.earnedCash, grant.wkOffDay, isCoins, hasFlown);
        // Set before the signal, so that the cards are refreshed with the new day in the profile.
        Profile.wkOffDay = grant.wkOffDay;
        onEveryDayOfferPurchaseSuccessful.Raise();
    }
}
