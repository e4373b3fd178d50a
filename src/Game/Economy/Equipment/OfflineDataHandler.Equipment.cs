namespace Strivane.Game;

// The replay of an item's purchase.
public partial class OfflineDataHandler
{
    // A repeated answer may count too few videos by now, so all is asked for anew.
    void OfflineDataPurchaseEquipment(OfflineDataElement entry) =>
        Replay<PurchaseResponse>(SocketEquipment.PurchaseCall(entry), OfflineRewardType.PurchaseEquipment, static answer =>
        {
            SocketEquipment.Instance.TakePurchase(answer.d);
            SocketEquipment.Instance.GetEquipmentStats();
        });
}
