namespace Strivane.Game;

// The replay of an item's purchase.
public partial class OfflineDataHandler
{
    // Nothing is bought while the player is being asked whether he still wants it.
    void OfflineDataPurchaseEquipment(OfflineDataElement entry)
    {
        if (App.Find<PanelNetworkError>() is { IsOpen: true }) return;
        Replay<PurchaseResponse>(SocketEquipment.PurchaseCall(entry), OfflineRewardType.PurchaseEquipment, static answer =>
        {
            SocketEquipment.Instance.TakePurchase(answer.d);
            SocketEquipment.Instance.GetEquipmentStats(); // an answer that is given again counts fewer videos than there may be by now
        });
    }
}
