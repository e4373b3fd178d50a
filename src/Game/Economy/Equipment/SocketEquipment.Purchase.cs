using static Strivane.Game.EquipmentItemType;

namespace Strivane.Game;

// Buying an item, one at a time.
public sealed partial class SocketEquipment
{
    public bool isPurchaseRequestFinished { get; private set; } = true;

    /// <summary>Buys an item, or counts one video towards it. The offline queue keeps the call until the server has answered.</summary>
    public void PurchaseEquipment(int argID, EquipmentItemType argItemType)
    {
        var isVideo = Inventory.GetEquipmentOnId(argItemType, argID)?.currencyType == EuipmentCurrencyType.VIDEO;
        PurchaseEquipment(new()
        {
            Tag = $"{NetworkConstant.purchaseEquipment}_{argID}",
            Id = $"{argID}",
            Type = $"{(int)argItemType}",
            Reward = isVideo ? Call.NewKey() : "",
            Version = Inventory.d.version,
        });
    }

    /// <summary>Asks again for a purchase that had no answer; the server carries it out once.</summary>
    public void PurchaseEquipment(OfflineDataElement entry)
    {
        if (!isPurchaseRequestFinished) return;
        isPurchaseRequestFinished = false;
        LoadingHandler.Instance.ShowLoading();
        var take = SessionManager.ForThisAccount<Reply>(reply => OnPurchased(reply, entry));
        PurchaseCall(entry).Send(this, reply =>
        {
            ResetPurchaseRequest();
            LoadingHandler.Instance.HideLoading();
            take(reply);
        });
    }

    /// <summary>Takes a purchase without an answer out of the queue. One that a video has paid for stays, and is made later.</summary>
    public static void CancelPurchase(OfflineDataElement entry)
    {
        if (entry.Reward == "") OfflineDataHandler.Instance.PopOfflineData(entry.Tag, entry.Type);
    }

    public void ResetPurchaseRequest() => isPurchaseRequestFinished = true;

    // An entry of an older game names no catalogue.
    internal static Call PurchaseCall(OfflineDataElement entry) => new($"{NetworkConstant.purchaseEquipment}/{NetworkConstant.idVersion}")
    {
        ["version"] = entry.Version > 0 ? entry.Version : Inventory.d.version,
        ["id"] = entry.Id,
        ["type"] = entry.Type,
        Toast = true,
        Queued = entry,
    };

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

    void OnPurchased(Reply reply, OfflineDataElement entry)
    {
        if (!reply.Succeeded)
        {
            if (!Refusals.Tell(reply)) PanelEquipment.Current?.ShowNetworkError(entry);
            AskAgain();
            return;
        }
        var bought = Accepted<PurchaseResponse>(reply)?.d;
        if (bought == null) return;
        Report(bought, TakePurchase(bought));
        if (GameUtility.IsInMenu) delegateEquipmentPurchased.Raise(bought);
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
