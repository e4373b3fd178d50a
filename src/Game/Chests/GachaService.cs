namespace Strivane.Game;

/// <summary>The player's chests, as the server told them last. It outlives the menu, where <see cref="GachaSystem"/> shows them.</summary>
public sealed class GachaService() : Node("GachaService")
{
    readonly GachaChest?[] slots = new GachaChest?[GachaUtils.MAX_CHEST_SLOT];
    KnownSlots known = new();

    public static GachaService Instance => App.Current.Get<GachaService>();

    /// <summary>The view in which chests are bought is open.</summary>
    public bool IsBuyChestPanelOpen => ViewManager.IsOpen<UIProChestPurchaseView>();

    /// <summary>The chest of the first lesson is the chosen one.</summary>
    public bool IsFtueSlotSelected { get; set; }

    public GachaEvents Events { get; } = new();
    public GachaAPI API => field ??= new(this);
    public GachaAnalytics analyticsGacha => field ??= new();

    /// <summary>Null outside the menu.</summary>
    public GachaSystem? pSystem { get => field is { Alive: true } ? field : null; private set; }

    /// <summary>By slot. They are empty as long as only another account's chests are known.</summary>
    public IReadOnlyList<GachaChest?> ChestSlots => KnowsSlots ? slots : new GachaChest?[slots.Length];

    public int pParallelChestUnlockCount => known.state.parallelUnlockCount;

    public ChestBoxConfigResponse pChestBoxConfig
    {
        get => field ??= GachaUtils.LoadAndGetChestConfigData() ?? new();
        internal set;
    }

    /// <summary>The server would still start a chest beside another for a video today.</summary>
    public static bool HasSecondChestLeft =>
        OfflineDataHandler.Instance.HasRoom(Data.PlayerProfileData.secondChestsLeft, NetworkConstant.GACHA_PARALLEL_UNLOCK);

    static DataManager Data => GameManager.Instance.dataManager;
    static long Now => GameUtility.ToEpochTime(GameUtility.UtcNow);
    bool KnowsSlots => known.account == Data.PlayerProfileData._id;

    public void InitServiceSystem(GachaSystem system) => pSystem = system;

    public int GetHachingChestCount() => ChestSlots.Count(static chest => chest?.State == ChestState.HATCHING);
    public int GetTotalChestInSlotsCount() => ChestSlots.Count(static chest => chest != null);
    public bool IsSlotFull() => GetTotalChestInSlotsCount() == slots.Length;
    public GachaChest? GetChestInSlot(int slot) => ChestSlots.ElementAtOrDefault(slot);
    public GachaChest? GetChestInSlot(string chestId) => ChestSlots.FirstOrDefault(chest => chest?.UID == chestId);

    public void OnChestSlotsDataUpdated(SlotUpdateData? update)
    {
        if (update == null) return;
        Keep(new()
        {
            account = Data.PlayerProfileData._id,
            state = update.d.slotState,
            serverAhead = Ahead(update.d.currentTime),
        });
    }

    /// <summary>Without a connection the slots show what they held when there last was one, and their clocks run on.</summary>
    public void RecallSlots()
    {
        if (!KnowsSlots && Data.Stored<KnownSlots>(GachaUtils.PrefChestSlots) is { } kept) ArrangeChestSlots(kept);
    }

    internal static void CountSecondChest()
    {
        if (Data.PlayerProfileData.secondChestsLeft > 0) Data.PlayerProfileData.secondChestsLeft--;
    }

    /// <summary>A chest's clock has been started or shortened.</summary>
    internal void TakeClock(Slot told)
    {
        var slot = GetChestInSlot(told._id)?.pSlot;
        if (slot == null)
        {
            App.Log.Info("Not found in the slot");
            return;
        }
        slot.state = told.state;
        slot.unlocksAt = told.unlocksAt;
        known.serverAhead = Ahead(told.currentTime);
        slot.watchedAdsCount = Math.Max(slot.watchedAdsCount, told.watchedAdsCount);
        Keep(known);
    }

    /// <summary>Makes a reward's cards, and writes all of it into profile, equipment and slots at once; the screens only show it.</summary>
    internal void TakeReward(RewardResponse response)
    {
        var given = response.d;
        response.Cards = GachaCard.CreateGachaCards(given.reward.cards);
        UpadteInventoryCards(response.Cards);
        if (given.chestUnlockKeys >= 0) Data.PlayerProfileData.chestUnlockKeys = given.chestUnlockKeys;
        Data.TakeBalances(given.coins, given.cash);
        RemoveChestFromSlot(given.reward._id);
    }

    /// <summary>Shows a chest in a slot although the server keeps none there, until the slots are told anew.</summary>
    internal void PutInSlot(Slot slot)
    {
        slots[slot.index] = new(slot, Now);
        Events.ChestSlotsUpdateEventHandler.Raise();
    }

    internal void RemoveChestFromSlot(string chestId)
    {
        if (known.state.slots.RemoveAll(slot => slot._id == chestId) > 0 || GetChestInSlot(chestId) != null) Keep(known);
    }

    // An answer that can't be read leaves the chests on sale as they were.
    internal void OnPurchasableChestConfigResponse(ChestBoxConfigResponse? config)
    {
        if (config is not { d.chests.Count: > 0 }) return;
        Data.Confirmed.Confirm(GachaAPI.ConfigTable);
        pChestBoxConfig = config;
        GachaUtils.SaveChestConfigData(config);
        Events.PurchasableChestConfigResponse.Raise();
    }

    static long Ahead(long serverTime) => (long)GachaUtils.GetTimeDifference(serverTime);

    void UpadteInventoryCards(List<GachaCard> cards)
    {
        foreach (var card in cards.Where(static card => card.Item != null))
        {
            Data.equipmentDataRoot.UpdateData(card.Itemtype, card.ToEquipmentData());
            App.Log.Info($"Updating {card.CardType} {card.Itemtype} {card.CellID} count {card.CardReceived}");
        }
        Data.SaveOnlineEquipmentJson();
        GachaAnalytics.FireAllNewEquipmentEvents(cards);
    }

    void Keep(KnownSlots told)
    {
        if (told.state.slots.Count > 0) App.Settings.Set(GachaUtils.PrefChestSlots, Json.Write(told));
        else App.Settings.Delete(GachaUtils.PrefChestSlots);
        ArrangeChestSlots(told);
    }

    void ArrangeChestSlots(KnownSlots told)
    {
        known = told;
        Array.Clear(slots);
        foreach (var slot in told.state.slots)
        {
            if (slot.index is >= 0 and < GachaUtils.MAX_CHEST_SLOT) slots[slot.index] = new(slot, Now + told.serverAhead);
            else App.Log.Info($"There is no chest slot {slot.index}");
        }
        Events.ChestSlotsUpdateEventHandler.Raise();
    }

    sealed class KnownSlots
    {
        public string? account;
        public SlotState state = new();
        public long serverAhead; // of this machine's clock, in milliseconds
    }
}
