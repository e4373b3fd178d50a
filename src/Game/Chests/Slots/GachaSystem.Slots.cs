/*
 * Tapping a slot stores its Slot in LobbyChest, and the later steps (hatching, ads, opening by
 * key) read the slot's id from there instead of taking a chest, so ShowChestPopupPanel has to
 * store it before the others run. Requests for hatching and opening show the loading screen and
 * then call API; the methods taking a response or answer deal with what comes back.
 * cashSpentOnOpeningChest carries the price across that gap, so each way of opening sets it before
 * it asks.
 */
namespace Strivane.Game;

// What is done with the chest whose slot was tapped last.
public sealed partial class GachaSystem
{
    /// <summary>
    /// -1 stands for an opening without a cash price, such as a chest that was ready or one opened
    /// by key; 0 and above is reported as paid in cash.
    /// </summary>
    int cashSpentOnOpeningChest = -1;

    /// <summary>It is stored, for the offer of one more when its slot is empty already.</summary>
    static Slot LobbyChest
    {
        get => Hub.dataManager.Kept<Slot>(GachaUtils.PrefLobbyChest);
        set => App.Current.Settings.Set(GachaUtils.PrefLobbyChest, Json.Write(value));
    }

    static string NameOf(Slot slot) => $"{UIGachaChestType.Known(slot.chestType)}";

    /// <summary>
    /// LobbyChest is stored before the chest opens or the popup is filled, since both paths lead to
    /// code that reads it. A chest that can be opened skips the popup.
    /// </summary>
    public void ShowChestPopupPanel(ChestElement element)
    {
        var chest = element.pChest;
        if (chest == null)
        {
            App.Log.Info($"Instance of the chest is NULL on the slot {element.SlotIndex}");
            return;
        }
        if (ViewManager.GetEnabledView() != null || !MayAct) return;
        LobbyChest = chest.pSlot;
        if (chest.CanOpenChest()) Open(chest, cost: -1);
        else ViewManager.GetView<ChestPopupView>()!.Init(chest, element);
    }

    public void AskForHatchingFromServer(bool adShow)
    {
        // After an ad the MayAct check is skipped, so that an ad already watched still leads to
        // its request.
        if (!adShow && !MayAct) return;
        ViewManager.GetView<ChestPopupView>()!.ShowFTUEMessageIfNeeded(LobbyChest);
        ShowLoading();
        API.StartHatchingAPI(LobbyChest._id, adShow);
    }

    /// <summary>The chest of the slot that was tapped last, while it is there.</summary>
    public static GachaChest? GetLastOpenedSlot() => Service.GetChestInSlot(LobbyChest._id);

    /// <summary>Takes the first chest's hint away; the popup closes by itself, when its chest is ready.</summary>
    public static void CloseChestPopupPanel()
    {
        if (ViewManager.GetEnabledView() is ChestPopupView popup) popup.ClosePanelIfFTUENotActive();
    }

    public void WatchAdForParallelUnlock() =>
        PlayVideoAd("parallel_chest_unlock", NetworkConstant.GACHA_PARALLEL_UNLOCK, LobbyChest._id, () =>
        {
            GachaAnalytics.WatchAdForParallelUnlock(NameOf(LobbyChest));
            AskForHatchingFromServer(adShow: true);
        });

    public void AskToReduceTimeOfSlotChest() => PlayVideoAd(
        "chest_time_skip", NetworkConstant.GACHA_WATCH_AD, LobbyChest._id, static () => API.ReduceTimeAfterWatchADAPI(LobbyChest._id));

    public void AskToOpenChest(GachaChest chest)
    {
        // The cost is read once, so the amount checked by Affords is the amount sent.
        var cost = chest.OpeningCost;
        if (MayAct && Affords(cost)) Open(chest, cost);
    }

    public void AskToOpenChestViaKey(int keyToOpen)
    {
        if (!MayAct || !Hub.CheckForSufficientKey(keyToOpen)) return;
        // Clears the price of an earlier cash opening, which would otherwise be reported for this
        // one.
        cashSpentOnOpeningChest = -1;
        ShowLoading();
        API.OnOpenChestViaKey(LobbyChest._id);
    }

    void Open(GachaChest chest, int cost)
    {
        cashSpentOnOpeningChest = cost;
        ShowLoading();
        API.OnOpenChest(chest.UID, cost);
    }

    void OnChestRewardResponse(RewardResponse? response)
    {
        if (!IsOpened(response)) return;
        // Held in a local, so that the offer below stays with this slot even if LobbyChest is set
        // anew before the player accepts.
        var slot = LobbyChest;
        var kind = NameOf(response.d.reward);
        if (cashSpentOnOpeningChest >= 0) GachaAnalytics.ChestOpenWithCash(kind, cashSpentOnOpeningChest);
        // One more is offered only if the reward came from the stored slot and its amount is above
        // zero: with matching ids and an amount of 50 the offer costs 50, with different ids the
        // price is 0 and null is passed.
        var price = slot._id == response.d.reward._id ? slot.staticProperties.unlockAnother.amount : 0;
        Reveal(response, kind, cashSpentOnOpeningChest, price > 0 ? new(price, price, () => PurchaseMoreChestFromLobby(slot)) : null);
    }

    static void HatchFetchedChestButton(OpenResponseData? answer)
    {
        // Runs before the null check, so the loading screen goes away after a failed request too.
        HideLoading();
        if (answer != null) Sound_handler.Instance.Play_GachaChestUnlockButtonTimmerSound();
    }

    static void ReduceTimeOfSlotChest(WatchedAdResponseData? answer)
    {
        HatchFetchedChestButton(answer);
        if (answer == null) return;
        CloseChestPopupPanel();
        GachaAnalytics.WatchAdToReduceTime("1.5");
        // Looks the chest up by the slot in the answer, not by LobbyChest; an empty slot just
        // leaves the event out.
        if (Service.GetChestInSlot(answer.d.slot._id) is { } chest) GachaAnalytics.VideoRewardSkipEvent($"{chest.ChestType}");
    }
}
