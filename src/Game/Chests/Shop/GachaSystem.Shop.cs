/*
 * Sends purchases of chests for cash and turns the answers into reveals. Each purchase first
 * checks that the player may act and can pay, then shows the loading sign, which IsOpened takes
 * away when the answer comes. OnPurchaseChestResponse serves both the first chest and the cheaper
 * second one, and mCurrentPurchase and pOpenedChestWithReducedPrice carry from request to answer
 * which of them it was.
 */
namespace Strivane.Game;

// Chests for cash: those on sale, and one more of the kind just opened.
public sealed partial class GachaSystem
{
    PurchasableChestProperty mCurrentPurchase = new();
    bool pOpenedChestWithReducedPrice;

    public static void GetPurchasableChestConfig() => API.FetchChestConfig(Service.pChestBoxConfig.d.version);

    void OnPurchaseChestByCash(PurchasableChestProperty chest)
    {
        if (!MayAct || !Affords(chest.property.amount)) return;
        mCurrentPurchase = chest;
        pOpenedChestWithReducedPrice = false;
        ShowLoading();
        API.PurchaseChestByCash(chest.id);
    }

    void PurchaseProChest(string txid, int amount)
    {
        if (!MayAct || !Affords(amount)) return;
        pOpenedChestWithReducedPrice = true;
        ShowLoading();
        // The id is that of the chest bought first, which mCurrentPurchase still holds, and txid
        // comes from the answer to that purchase.
        API.PurchaseChestByCash(mCurrentPurchase.id, txid, amount);
    }

    void PurchaseMoreChestFromLobby(Slot slot)
    {
        if (!MayAct || !Affords(slot.staticProperties.unlockAnother.amount)) return;
        ShowLoading();
        API.PurchaseMoreChestFromLobby(slot._id, slot.lobbyId, slot.chestType);
    }

    // Only the second of a kind is cheaper.
    void OnPurchaseChestResponse(RewardResponse? response)
    {
        if (!IsOpened(response)) return;
        var name = mCurrentPurchase.name;
        var regular = mCurrentPurchase.property.amount;
        var reduced = mCurrentPurchase.property.amount2;
        if (pOpenedChestWithReducedPrice)
        {
            GachaAnalytics.ChestOpenAnother(name, reduced);
            Reveal(response, name, reduced);
            return;
        }
        GachaAnalytics.SpendCashSkipChestTimeEvent(name, regular);
        // The offer of another goes with the chest at full price and not with the reduced one, so
        // the chain ends at two. Its action keeps this answer's txid and price until the player
        // takes it.
        Reveal(response, name, regular, new(reduced, regular, () => PurchaseProChest(response.d.reward.txid, reduced)));
    }

    void OnOpenMoreChestResponse(RewardResponse? response)
    {
        if (!IsOpened(response)) return;
        var kind = NameOf(LobbyChest);
        var price = LobbyChest.staticProperties.unlockAnother.amount;
        GachaAnalytics.ChestOpenAnother(kind, price);
        Reveal(response, kind, price);
    }
}
