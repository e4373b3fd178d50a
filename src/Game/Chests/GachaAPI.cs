using Fields = System.Collections.Generic.Dictionary<string, object?>;

namespace Strivane.Game;

/// <summary>
/// The calls and events of the chests. An answer is taken first, and then told through <see cref="GachaEvents"/>.
/// Whatever opens a chest may be sent again: the server knows it, and charges it once.
/// </summary>
public sealed class GachaAPI(GachaService service)
{
    internal const string ConfigTable = "chests";
    const int Start = 1, Shorten = 2, Open = 3, Config = 4, Purchase = 5, Mystery = 6, Slots = 7, Another = 8;

    Opening? unanswered;

    static string UserId => GameManager.Instance.dataManager.PlayerProfileData._id;
    GachaEvents Events => service.Events;

    /// <param name="amount">The most cash that the player agrees to; none for a chest that is ready.</param>
    public void OnOpenChest(string chestID, int amount = -1)
    {
        var request = new Fields { ["flag"] = Open, ["chestId"] = chestID };
        if (amount >= 0)
        {
            request["amount"] = amount;
            request["currencyId"] = (int)CurrencyType.CASH;
        }
        Ask(Events.ChestRewardResponseEventHandler, request);
    }

    public void OnOpenChestViaKey(string chestID) =>
        Ask(Events.ChestRewardResponseEventHandler, new() { ["flag"] = Open, ["chestId"] = chestID, ["isChestUnlockKeyUsed"] = true });

    public void PurchaseChestByCash(string chestId, string? txid = null, int amount = 0)
    {
        var request = new Fields { ["flag"] = Purchase, ["chestId"] = chestId };
        if (txid != null)
        {
            request["txid"] = txid;
            request["amount2"] = amount;
        }
        Ask(Events.PurchaseChestResponseEventHandler, request);
    }

    public void PurchaseMoreChestFromLobby(string chestId, int lobbyId, int chestType) =>
        Ask(Events.OpenMoreChestResponseEventHandler, new()
        {
            ["flag"] = Another,
            ["chestId"] = chestId,
            ["lobbyId"] = lobbyId,
            ["chestType"] = chestType,
        });

    public void StartHatchingAPI(string chestID, bool adShow)
    {
        var entry = adShow ? Entry(NetworkConstant.GACHA_PARALLEL_UNLOCK, chestID) : null;
        Send<OpenResponseData>(StartCall(chestID, entry), "OnGachaOpenChestResultAPI", answer =>
        {
            if (adShow && answer != null) GachaService.CountSecondChest();
            OnGachaOpenChestResult(answer);
        });
    }

    public void ReduceTimeAfterWatchADAPI(string chestID)
    {
        var call = ShortenCall(Entry(NetworkConstant.GACHA_WATCH_AD, chestID, video: Call.NewKey()));
        Send<WatchedAdResponseData>(call, "OnWatchAdTimeReduced", OnReducedTimeWatchADResult);
    }

    public void GetMistryCardAfterWatchADAPI(string chestID)
    {
        var call = MysteryCall(Entry(NetworkConstant.GACHA_MISTRY_CARD, chestID));
        Send<RewardResponse>(call, "OnGetMistryCardAPIResult", OnGetMistryCardAfterWatchADResult);
    }

    /// <summary>The same on the event line, where a request that is lost isn't kept.</summary>
    public void GetMistryCardAfterWatchAD(string chestId) =>
        Emit<RewardResponse>(new()
        {
            ["flag"] = Mystery,
            ["game"] = GachaUtils.GameParam,
            ["chestId"] = chestId,
        }, OnGetMistryCardAfterWatchADResult);

    public void FetchSlotStatus() => Emit<SlotUpdateData>(new() { ["flag"] = Slots }, service.OnChestSlotsDataUpdated);

    public void FetchChestConfig(int version) =>
        Emit<ChestBoxConfigResponse>(new()
        {
            ["flag"] = Config,
            ["version"] = GameManager.Instance.dataManager.Confirmed.VersionOf(ConfigTable, version),
        }, service.OnPurchasableChestConfigResponse);

    /// <summary>The same, and without a connection the player is told.</summary>
    public void GetChestConfig(int version)
    {
        if (Needs.Internet()) FetchChestConfig(version);
    }

    /// <summary>Whether a page has come in place of an answer.</summary>
    public static bool IsFailed(string response) => response.Contains("HEAD");

    /// <summary>Asks for all that a chest can change.</summary>
    public void CatchUp()
    {
        FetchSlotStatus();
        SessionManager.Instance.GetCurrency(null);
        SocketEquipment.GetEquipment();
    }

    /// <summary>
    /// After a lost connection the server may have opened a chest without this game having heard of it. If the player still waits,
    /// the request is sent again, and he is shown the cards. Else only the new balances and items are fetched.
    /// </summary>
    public void SettleDoubt(bool isAwaited)
    {
        var opening = unanswered;
        if (opening == null) return;
        if (isAwaited) Ask(opening.Told, opening.Request);
        else
        {
            unanswered = null;
            CatchUp();
        }
    }

    internal static Call StartCall(string chestID, OfflineDataElement? queued) => new(NetworkConstant.GACHA_PARALLEL_UNLOCK)
    { ["flag"] = Start, ["userId"] = UserId, ["chestId"] = chestID, ["state"] = ChestState.HATCHING, Toast = true, Queued = queued };

    internal static Call ShortenCall(OfflineDataElement queued) => new(NetworkConstant.GACHA_WATCH_AD)
    { ["flag"] = Shorten, ["userId"] = UserId, ["chestId"] = queued.Id, Toast = true, Queued = queued };

    internal static Call MysteryCall(OfflineDataElement queued) => new(NetworkConstant.GACHA_MISTRY_CARD)
    { ["flag"] = Mystery, ["game"] = GachaUtils.GameParam, ["userId"] = UserId, ["chestId"] = queued.Id, Toast = true, Queued = queued };

    /// <summary>What a video has earned stays in the offline queue until the server has answered.</summary>
    /// <param name="video">A name for the video, where a chest takes several: each counts.</param>
    static OfflineDataElement Entry(string path, string chestID, string video = "") =>
        new() { Tag = $"{path}_{chestID}", Id = chestID, Reward = video };

    // An event has no header for a key, so it goes among the fields; the same request keeps it until it is answered.
    void Ask(Signal<RewardResponse?> told, Fields request)
    {
        var what = $"{UserId} {request["flag"]} {request["chestId"]} {request.GetValueOrDefault("txid")}";
        if (unanswered?.What != what) SettleDoubt(isAwaited: false);
        request["key"] = unanswered?.Request["key"] ?? Call.NewKey();
        unanswered = new(what, request, told);
        Emit<RewardResponse>(request, answer =>
        {
            if (unanswered?.Request["key"] != request["key"]) return;
            unanswered = null;
            if (answer != null) service.TakeReward(answer);
            told.Raise(answer is { Cards.Count: > 0 } ? answer : null);
        });
    }

    void OnGachaOpenChestResult(OpenResponseData? answer)
    {
        if (answer != null) service.TakeClock(answer.d.slot);
        Events.StartHatchingEventHandler.Raise(answer);
    }

    void OnReducedTimeWatchADResult(WatchedAdResponseData? answer)
    {
        service.App.Log.Info($"Time reduced by a video: {answer?.s}");
        if (answer != null) service.TakeClock(answer.d.slot);
        Events.WatchAdsTimeReduceEventHandler.Raise(answer);
    }

    void OnGetMistryCardAfterWatchADResult(RewardResponse? answer)
    {
        if (answer != null) service.TakeReward(answer);
        Events.MistryCardResponseEventHandler.Raise(answer);
    }

    void Send<T>(Call call, string name, Action<T?> handler) where T : class, new() =>
        call.Send(service, SessionManager.ForThisAccount<T?>(answer =>
        {
            if (answer == null)
            {
                service.App.Log.Info($"Response Null {name}");
                FetchSlotStatus();
            }
            handler(answer);
        }));

    void Emit<T>(Fields fields, Action<T?> handler) where T : class, new() =>
        MySocketManager.Instance.Emit(GachaUtils.EVENT_NAME, fields, service, SessionManager.ForThisAccount(handler));

    sealed record Opening(string What, Fields Request, Signal<RewardResponse?> Told);
}
