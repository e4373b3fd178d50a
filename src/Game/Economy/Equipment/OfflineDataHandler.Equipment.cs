namespace Strivane.Game;

// The replay of an item's purchase.
public partial class OfflineDataHandler
{
    // An answer that is given again counts fewer videos than there may be by now.
    void OfflineDataPurchaseEquipment(OfflineDataElement entry) =>
        Replay<PurchaseResponse>(SocketEquipment.PurchaseCall(entry), OfflineRewardType.PurchaseEquipment, static answer =>
        {
            SocketEquipment.Instance.TakePurchase(answer.d);
            SocketEquipment.Instance.GetEquipmentStats();
        });
}
