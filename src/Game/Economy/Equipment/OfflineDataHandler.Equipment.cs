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
        }, OfflineRewardType.PurchaseEquipment, static answer => SocketEquipment.Instance.TakePurchase(answer.d));
}
