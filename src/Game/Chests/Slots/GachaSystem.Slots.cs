namespace Strivane.Game;

// What is done with the chest whose slot was tapped last.
public sealed partial class GachaSystem
{
    int cashSpentOnOpeningChest = -1;

    /// <summary>It is stored, for the offer of one more when its slot is empty already.</summary>
    static Slot LobbyChest
    {
        get => Hub.dataManager.Kept<Slot>(GachaUtils.PrefLobbyChest);
        set => App.Current.Settings.Set(GachaUtils.PrefLobbyChest, Json.Write(value));
    }

    static string NameOf(Slot slot) => $"{UIGachaChestType.Known(slot.chestType)}";

    public void ShowChestPopupPanel(ChestElement element)
    {
        if (element.pChest is not { } chest || ViewManager.GetEnabledView() != null || !MayAct) return;
        LobbyChest = chest.pSlot;
        if (chest.CanOpenChest()) Open(chest, cost: -1);
        else ViewManager.GetView<ChestPopupView>()!.Init(chest, element);
    }

    public void AskForHatchingFromServer(bool adShow)
    {
        if (!adShow && !MayAct) return;
        ShowLoading();
        API.StartHatchingAPI(LobbyChest._id, adShow);
    }

    public void WatchAdForParallelUnlock() => PlayVideoAd("parallel_chest_unlock", () =>
    {
        GachaAnalytics.WatchAdForParallelUnlock(NameOf(LobbyChest));
        AskForHatchingFromServer(adShow: true);
    });

    public void AskToReduceTimeOfSlotChest() => PlayVideoAd("chest_time_skip", static () => API.ReduceTimeAfterWatchADAPI(LobbyChest._id));

    public void AskToOpenChest(GachaChest chest)
    {
        if (chest.OpeningCost is var cost && MayAct && Affords(cost)) Open(chest, cost);
    }

    public void AskToOpenChestViaKey(int keyToOpen)
    {
        if (!MayAct || !Hub.CheckForSufficientKey(keyToOpen)) return;
        cashSpentOnOpeningChest = -1;
        ShowLoading();
        API.OnOpenChestViaKey(LobbyChest._id);
    }

    void Open(GachaChest chest, int cost)
    {
        ShowLoading();
        API.OnOpenChest(chest.UID, cashSpentOnOpeningChest = cost);
    }

    void OnChestRewardResponse(RewardResponse? response)
    {
        if (!IsOpened(response)) return;
        var (slot, kind) = (LobbyChest, NameOf(response.d.reward));
        if (cashSpentOnOpeningChest >= 0) GachaAnalytics.ChestOpenWithCash(kind, cashSpentOnOpeningChest);
        var price = slot._id == response.d.reward._id ? slot.staticProperties.unlockAnother.amount : 0;
        Reveal(response, kind, cashSpentOnOpeningChest, price > 0 ? new(price, price, () => PurchaseMoreChestFromLobby(slot)) : null);
    }

    static void HatchFetchedChestButton(OpenResponseData? answer)
    {
        HideLoading();
        if (answer != null) Sound_handler.Instance.Play_GachaChestUnlockButtonTimmerSound();
    }

    static void ReduceTimeOfSlotChest(OpenResponseData? answer)
    {
        HatchFetchedChestButton(answer);
        if (answer == null) return;
        GachaAnalytics.WatchAdToReduceTime("1.5");
        if (Service.GetChestInSlot(answer.d.slot._id) is { } chest) GachaAnalytics.VideoRewardSkipEvent($"{chest.ChestType}");
    }
}
