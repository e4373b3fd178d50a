using System.Globalization;

namespace Strivane.Game;

// The replay of a pack of power-ups that a video has paid for.
public partial class OfflineDataHandler
{
    void OfflinePowerUpPurchase(OfflineDataElement entry)
    {
        if (entry.Tag.Split('-', 2) is [_, var pack] && int.TryParse(entry.Id, CultureInfo.InvariantCulture, out var category))
            PowerUpManager.instance.purchasePowerups.PurchasePowerUp(category, pack, includeTag: true, OfflinePowerUpPurchaseCallback);
    }

    void OfflinePowerUpPurchaseCallback(bool isBought)
    {
        if (isBought) ShowPopup(OfflineRewardType.FreeAimer);
    }
}
