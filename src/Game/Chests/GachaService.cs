namespace Strivane.Game;

/// <summary>The player's chests, as the server has told them last. It outlives the menu, where <see cref="GachaSystem"/> shows them.</summary>
public sealed class GachaService() : Node("GachaService")
{
    readonly GachaChest?[] slots = new GachaChest?[GachaUtils.MAX_CHEST_SLOT];
    string account = "";

    public static GachaService Instance => App.Current.Get<GachaService>();

    /// <summary>The view in which chests are bought is open.</summary>
    public bool IsBuyChestPanelOpen => pSystem?.Children.Any(static view => view is UIProChestPurchaseView) == true;

    /// <summary>The chest of the first lesson is the chosen one.</summary>
    public bool IsFtueSlotSelected { get; set; }

    public GachaEvents Events { get; } = new();
    public GachaAPI API => field ??= new(this);
    public GachaAnalytics analyticsGacha => field ??= new();

    /// <summary>Null outside the menu.</summary>
    public GachaSystem? pSystem { get => field is { Alive: true } ? field : null; internal set; }

    /// <summary>By slot. Another account's chests are nobody's business.</summary>
    public IReadOnlyList<GachaChest?> ChestSlots => account == Data.PlayerProfileData._id ? slots : new GachaChest?[slots.Length];

    public int pParallelChestUnlockCount { get; private set; }

    public ChestBoxConfigResponse pChestBoxConfig
    {
        get => field ??= Data.Kept<ChestBoxConfigResponse>(GachaUtils.PrefChestConfig);
        internal set;
    }

    static DataManager Data => GameManager.Instance.dataManager;

    public int GetHachingChestCount() => ChestSlots.Count(static chest => chest?.State == ChestState.HATCHING);

    public GachaChest? GetChestInSlot(string chestId) => ChestSlots.FirstOrDefault(chest => chest?.UID == chestId);

    public void OnChestSlotsDataUpdated(SlotUpdateData? update)
    {
        if (update == null) return;
        Array.Clear(slots);
        (account, pParallelChestUnlockCount) = (Data.PlayerProfileData._id, update.d.slotState.parallelUnlockCount);
        foreach (var slot in update.d.slotState.slots)
        {
            if (slot.index is >= 0 and < GachaUtils.MAX_CHEST_SLOT) slots[slot.index] = new(slot, update.d.currentTime);
            else App.Log.Info($"There is no chest slot {slot.index}");
        }
        Events.ChestSlotsUpdateEventHandler.Raise();
    }

    /// <summary>A chest's clock has been started or shortened.</summary>
    internal void TakeClock(Slot told)
    {
        if (GetChestInSlot(told._id)?.pSlot is not { } slot) return;
        (slot.state, slot.unlocksAt, slot.watchedAdsCount) = (told.state, told.unlocksAt, told.watchedAdsCount);
        slots[slot.index] = new(slot, told.currentTime);
        Events.ChestSlotsUpdateEventHandler.Raise();
    }

    /// <summary>Writes all of a reward into profile and equipment at once; the screens only show it.</summary>
    internal List<GachaCard> TakeReward(Reward_Data given)
    {
        var cards = GachaCard.CreateGachaCards(given.reward.cards);
        foreach (var card in cards.Where(static card => card.Item != null)) Data.equipmentDataRoot.UpdateData(card.Itemtype, card.ToEquipmentData());
        Data.SaveOnlineEquipmentJson();
        if (given.chestUnlockKeys >= 0) Data.PlayerProfileData.chestUnlockKeys = given.chestUnlockKeys;
        Data.TakeBalances(given.coins, given.cash);
        GachaAnalytics.FireAllNewEquipmentEvents(cards);
        if (GetChestInSlot(given.reward._id) is { } opened) slots[opened.pSlot.index] = null;
        Events.ChestSlotsUpdateEventHandler.Raise();
        return cards;
    }

    internal void TakeConfig(ChestBoxConfigResponse? config)
    {
        if (config is not { d.chests.Count: > 0 }) return;
        App.Settings.Set(GachaUtils.PrefChestConfig, Json.Write(pChestBoxConfig = config));
        Events.PurchasableChestConfigResponse.Raise();
    }
}
