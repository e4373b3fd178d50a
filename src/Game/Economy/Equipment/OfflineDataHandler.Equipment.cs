namespace Strivane.Game;

// The replay of an item's purchase.
public partial class OfflineDataHandler
{
    void OfflineDataPurchaseEquipment(OfflineDataElement entry) => Replay<PurchaseResponse>(
        new($"{NetworkConstant.purchaseEquipment}/{NetworkConstant.idVersion}")
        {
            ["version"] = Data.equipmentDataRoot.d.version,
            ["id"] = entry.Id,
            ["type"] = entry.Type,
            Queued = entry,
        }, OfflineRewardType.PurchaseEquipment, static answer => OfflineDataOnEquipmentPurchased(answer.d));

    static void OfflineDataOnEquipmentPurchased(PurchaseResponseData bought)
    {
        TakeBalances(bought.coins, bought.cash);
        var kind = (EquipmentItemType)bought.type;
        if (kind > EquipmentItemType.AVATAR || Data.equipmentDataRoot.GetEquipmentOnId(kind, bought.id) is not { } item) return;
        item.state = (EuipmentItemStatus)bought.state;
        if (bought.amount >= 0) item.amount = bought.amount;
    }
}
