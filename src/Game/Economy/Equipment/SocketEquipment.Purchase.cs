using static Strivane.Game.EquipmentItemType;

namespace Strivane.Game;

// Buying an item, one at a time.
public sealed partial class SocketEquipment
{
    public bool isPurchaseRequestFinished { get; private set; } = true;

    /// <summary>Buys an item, or counts one video towards it. The offline queue keeps the call until the server has answered.</summary>
    public void PurchaseEquipment(int argID, EquipmentItemType argItemType)
    {
        if (!isPurchaseRequestFinished) return;
        isPurchaseRequestFinished = false;
        LoadingHandler.Instance.ShowLoading();
        var entry = new OfflineDataElement
        {
            Tag = $"{NetworkConstant.purchaseEquipment}_{argID}",
            Id = $"{argID}",
            Type = $"{(int)argItemType}",
        };
        var take = SessionManager.ForThisAccount<Reply>(OnPurchased);
        ItemCall(NetworkConstant.purchaseEquipment, argID, argItemType, entry).Send(this, reply =>
        {
            ResetPurchaseRequest();
            LoadingHandler.Instance.HideLoading();
            take(reply);
        });
    }

    public void ResetPurchaseRequest() => isPurchaseRequestFinished = true;

    /// <summary>Writes an answer, at once or to a replay, into purse and inventory. Returns the item, if it is known.</summary>
    internal EquipmentItemData? TakePurchase(PurchaseResponseData bought)
    {
        if (bought.coins >= 0) Profile.coins = bought.coins;
        if (bought.cash >= 0) Profile.cash = bought.cash;
        Data.SavePlayerProfile();
        var kind = (EquipmentItemType)bought.type;
        Hub.SetStale(kind, true);
        var item = Inventory.GetEquipmentData(kind)?.Find(item => item.id == bought.id);
        if (item == null) return null;
        item.state = (EuipmentItemStatus)bought.state;
        if (bought.amount >= 0)
        {
            item.maxAmount = item.maxAmount == -1 ? item.amount : item.maxAmount;
            item.amount = bought.amount;
        }
        Changed();
        return item;
    }

    void OnPurchased(Reply reply)
    {
        if (!reply.Succeeded)
        {
            if (!TellRefusal(reply)) PanelEquipment.Current?.ShowNetworkError();
            AskAgain();
            return;
        }
        var bought = Accepted<PurchaseResponse>(reply)?.d;
        if (bought == null) return;
        Report(bought, TakePurchase(bought));
        if (IsInMenu) delegateEquipmentPurchased.Raise(bought);
    }

    static void Report(PurchaseResponseData bought, EquipmentItemData? item)
    {
        var kind = (EquipmentItemType)bought.type;
        if (kind is PUCK or FRAME)
        {
            StrivaneAllEvents.EquipmentsEquip($"{bought.id}", $"{kind}", true);
            if (bought.state == (int)EuipmentItemStatus.PURCHASED) AnalyticsEventOnPurchased(kind, bought.id);
        }
        else if (kind != STRIKER && item is { state: not EuipmentItemStatus.LOCKED })
        {
            if (bought.amount >= 0) Reports.FireAvatarUnlockFromAd(item.title, item.Rarity);
            Reports.FireAvatarUnlock(item.title, item.Rarity);
        }
    }

    static void AnalyticsEventOnPurchased(EquipmentItemType argItem, int argID)
    {
        var (purchase, key, placement) = argItem == PUCK
            ? ($"Puck_{argID}", $"puck_{argID}", "puk purchased")
            : ($"Frame_{argID}", $"frame_{argID}", "frame purchased");
        Reports.FireEquipmentPurchased(purchase);
        var item = Inventory.GetEquipmentOnId(argItem, argID);
        if (item == null) return;
        Reports.FireSpendCash(key, item.amount);
        StrivaneAllEvents.VirtualCurrencySpend("Equipments purchased", placement, "cash", item.amount, key);
    }
}
