using Fields = System.Collections.Generic.Dictionary<string, object?>;

namespace Strivane.Game;

/// <summary>The calls and events of the chests. Whatever opens one may be sent again: the server knows it, and charges it once.</summary>
public sealed class GachaAPI(GachaService service)
{
    const int Open = 3, Config = 4, Purchase = 5, Slots = 7, Another = 8, CashId = 1;

    (string What, string Key)? unanswered;

    static string UserId => GameManager.Instance.dataManager.PlayerProfileData._id;

    public static Fields OnOpenChest(string chestID, int amount = -1) => amount < 0
        ? new() { ["flag"] = Open, ["chestId"] = chestID }
        : new() { ["flag"] = Open, ["chestId"] = chestID, ["amount"] = amount, ["currencyId"] = CashId };

    public static Fields OnOpenChestViaKey(string chestID) => new() { ["flag"] = Open, ["chestId"] = chestID, ["isChestUnlockKeyUsed"] = true };

    public static Fields PurchaseChestByCash(string chestId, string? txid = null, int amount = 0) => txid == null
        ? new() { ["flag"] = Purchase, ["chestId"] = chestId }
        : new() { ["flag"] = Purchase, ["chestId"] = chestId, ["txid"] = txid, ["amount2"] = amount };

    public static Fields PurchaseMoreChestFromLobby(Slot slot) =>
        new() { ["flag"] = Another, ["chestId"] = slot._id, ["lobbyId"] = slot.lobbyId, ["chestType"] = slot.chestType };

    public static Call StartHatchingAPI(string chestID, OfflineDataElement? queued) =>
        new(NetworkConstant.GACHA_PARALLEL_UNLOCK) { ["flag"] = 1, ["userId"] = UserId, ["chestId"] = chestID, ["state"] = 2, Toast = true, Queued = queued };

    public static Call ReduceTimeAfterWatchADAPI(OfflineDataElement queued) =>
        new(NetworkConstant.GACHA_WATCH_AD) { ["flag"] = 2, ["userId"] = UserId, ["chestId"] = queued.Id, Toast = true, Queued = queued };

    public static Call GetMistryCardAfterWatchADAPI(OfflineDataElement queued) =>
        new(NetworkConstant.GACHA_MISTRY_CARD) { ["flag"] = 6, ["game"] = "sv", ["userId"] = UserId, ["chestId"] = queued.Id, Toast = true, Queued = queued };

    /// <summary>What a video has earned stays in the offline queue until the server has answered.</summary>
    public static OfflineDataElement Entry(string path, string chestID) => new() { Tag = $"{path}_{chestID}", Id = chestID };

    public void FetchSlotStatus() => Emit<SlotUpdateData>(new() { ["flag"] = Slots }, service.OnChestSlotsDataUpdated);

    public void FetchChestConfig() => Emit<ChestBoxConfigResponse>(new() { ["flag"] = Config, ["version"] = service.pChestBoxConfig.d.version }, service.TakeConfig);

    /// <summary>Sends one of the requests above. The handler gets the reward, which is taken by then, or null if it was refused.</summary>
    public void Ask(Fields request, Action<ChestReward?, List<GachaCard>> handler)
    {
        var what = $"{UserId} {request["flag"]} {request["chestId"]} {request.GetValueOrDefault("txid")}";
        var asked = (what, key: unanswered is { } open && open.What == what ? open.Key : Call.NewKey());
        (unanswered, request["key"]) = (asked, asked.key);
        Emit<RewardResponse>(request, answer =>
        {
            if (unanswered != asked) return;
            unanswered = null;
            if (answer is { d.reward.cards.Count: > 0 }) handler(answer.d.reward, service.TakeReward(answer.d));
            else handler(null, []);
        });
    }

    /// <summary>Asks for all that a chest can change.</summary>
    public void CatchUp()
    {
        FetchSlotStatus();
        SessionManager.Instance.GetCurrency(null);
        SocketEquipment.GetEquipment();
    }

    /// <summary>Nobody waits for an answer any more: the server may have opened a chest of which this game knows nothing.</summary>
    public void SettleDoubt()
    {
        if (unanswered == null) return;
        unanswered = null;
        CatchUp();
    }

    void Emit<T>(Fields fields, Action<T?> handler) where T : class, new() =>
        MySocketManager.Instance.Emit(GachaUtils.EVENT_NAME, fields, service, SessionManager.ForThisAccount(handler));
}
