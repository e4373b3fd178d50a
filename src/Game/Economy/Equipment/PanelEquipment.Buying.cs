/*
 * Routes a purchase by its currency: cash and coins pass a check of the balance, a video must
 * first be watched, and both ways end in SocketEquipment.PurchaseEquipment. The answer comes back
 * through delegateEquipmentPurchased to OnItemPurchased, or through ShowNetworkError when there
 * was none. Each of the two popup fields holds one dialog at a time, so a new one destroys its
 * forerunner, and ClosePopups shuts what is still open when the screen hides.
 */
using Kind = Strivane.Game.EquipmentItemType;

namespace Strivane.Game;

// Paying for an item, the wait for a video, and the popups that follow.
public sealed partial class PanelEquipment
{
    readonly RewardVideo video = new("PanelEquipment Class AdCallbackWatchVideoAds : ");
    Dialog? popup, mPanelNetworkError;

    /// <summary>Begins to pay for an item in its own currency, or tells what is missing.</summary>
    public void Buy(Kind kind, EquipmentItemData item)
    {
        switch (item.currencyType)
        {
            case EuipmentCurrencyType.CASH or EuipmentCurrencyType.COIN: BuyFromPurse(kind, item); break;
            case EuipmentCurrencyType.VIDEO: BuyWithVideo(kind, item); break;
            case EuipmentCurrencyType.SEASON_PASS when !GameProperties.isSeasonRunning: Hub.toastMsg.ShowToast(Constant.msgNoSeason); break;
        }
    }

    /// <summary>Shows an item large: for a look at it, or because a purchase has made it the player's.</summary>
    public void PreviewCard(PurchaseResponseData argData, bool argIsPriview)
    {
        // An answer can leave the item locked, as when one video has only been counted towards it.
        // No card is shown then, but a preview passes whatever the state.
        if (!argIsPriview && argData.state != (int)EuipmentItemStatus.PURCHASED) return;
        var kind = (Kind)argData.type;
        if (Hub.dataManager.equipmentDataRoot.GetEquipmentData(kind)?.Find(item => item.id == argData.id) is { } item)
            Replace(ref popup, new PurchasedItemPopup(kind, item, argIsPriview));
    }

    /// <summary>
    /// Shares its field with the item card, so buying from this preview replaces it by the unlocked
    /// card.
    /// </summary>
    public void PreviewEmoji(EquipmentItemData emoji) => Replace(ref popup, new PanelPurchasedPreview(this, emoji));

    /// <summary>
    /// Has a field of its own, so the question lies above an open card instead of destroying it.
    /// </summary>
    public void ShowNetworkError(OfflineDataElement purchase) => Replace(ref mPanelNetworkError, new PanelNetworkError(this, purchase));

    void OnItemPurchased(PurchaseResponseData argData)
    {
        // The answer may come after the player has left the screen.
        if (Visible) PreviewCard(argData, false);
    }

    void BuyFromPurse(Kind kind, EquipmentItemData item)
    {
        // PurchaseEquipment would drop a second request by itself, but the spending below would
        // already have been reported.
        if (!Needs.Server() || !SocketEquipment.Instance.isPurchaseRequestFinished) return;
        var isCash = item.currencyType == EuipmentCurrencyType.CASH;
        if (!(isCash ? Hub.CheckForSufficientCash(item.amount) : Hub.CheckForSufficientCoin(item.amount, isOkButton: false)))
        {
            // The panel that tells what is missing leads back to this tab.
            if (Current != this) CurrentEquipmentTab = TabOf(kind);
            return;
        }
        var sink = string.Format(FirebaseConstants.keyAvatar, item.title, item.Rarity);
        if (isCash) Reports.FireSpendCash(sink, item.amount);
        else Reports.FireSpendCoins(sink, item.amount);
        SocketEquipment.Instance.PurchaseEquipment(item.id, kind);
    }

    void BuyWithVideo(Kind kind, EquipmentItemData item)
    {
        // If ClaimAgain takes up a request for this item, no further video is started.
        if (OfflineDataHandler.Instance.ClaimAgain(NetworkConstant.purchaseEquipment, $"{item.id}")) return;
        video.Watch(OnWatched, report: () => Reports.FireAvatarStartWatchingAd(item.title, item.Rarity));

        void OnWatched()
        {
            if (kind == Kind.AVATAR) Reports.FireAvatarVideoWatch(item.title, item.Rarity);
            SocketEquipment.Instance.PurchaseEquipment(item.id, kind);
        }
    }

    /// <summary>
    /// Taking the field by reference lets one method serve both; the old dialog goes before the new
    /// one is stored.
    /// </summary>
    static void Replace(ref Dialog? open, Dialog next)
    {
        open?.Destroy();
        open = Canvas.AddAbove(next);
    }

    void ClosePopups()
    {
        foreach (var open in (Dialog?[])[popup, mPanelNetworkError, powerUpPreview, powerupInfo])
            if (open is { Visible: true }) open.Close();
    }
}
