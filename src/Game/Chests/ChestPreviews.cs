/*
 * Builds preview screens of the chests from invented data, without asking the server. Each preview
 * goes through Open, which fills the game's shared managers with equipment, keys, store chests and
 * three held slots, opens the menu, and shortly afterwards runs the preview's own action on the
 * chest system. Held, OnSale, Opened and Pieces make the sample data. As the managers are global,
 * a preview that changes a shared table has to replace it with a copy first.
 */
namespace Strivane.Game;

/// <summary>The screens of the chests, over a menu with three of them.</summary>
static class ChestPreviews
{
    /// <summary>
    /// In milliseconds: 60 × 60 × 1000.
    /// </summary>
    const long Hour = 3_600_000;

    /// <summary>
    /// Held and OnSale put these same objects into their lists, for a spread copies the references
    /// and not the objects. Changing a range on one chest would change it on all of them.
    /// </summary>
    static readonly CurrencyRewardInfo[] money =
    [
        new() { amountRange = [220, 320] },
        new() { currencyType = CurrencyType.CASH, amountRange = [1, 2] },
    ];

    [Preview("menu-chests")]
    static Node Menu() => Open(static _ => { });

    [Preview("chest-popup", After = 1.5f)]
    static Node Unlocking() => Open(static system => Popup(system, 1));

    [Preview("chest-popup-locked", After = 1.5f)]
    static Node Locked() => Open(static system => Popup(system, 2));

    [Preview("chest-keys", After = 1.5f)]
    static Node Keys() => Open(static _ => ViewManager.GetView<ChestKeyView>()!.SetUI(2));

    [Preview("chest-open", After = 5.5f)]
    static Node Reveal() => Open(static _ =>
    {
        var view = ViewManager.GetView<CardShowcaseView>()!;
        view.Init(Opened(CardState.UNLOCKED));
        // The times count from the opening of the view, and each tap stands for the player's. The
        // cast is needed because foreach can't infer a type for a bare collection expression.
        foreach (var moment in (float[])[2.2f, 3.4f]) view.After(moment, view.Find<Button>("BtnTap")!.Click);
    });

    [Preview("chest-upgrade", After = 4)]
    static Node Upgrade() => Open(static _ => RevealStriker());

    [Preview("chest-upgrade-too-dear", After = 5)]
    static Node TooDear() => Open(static system =>
    {
        RevealStriker();
        // Set after Open has filled the profile, and far below the 1200 asked for later: 900 coins
        // are missing, so the check fails.
        GameManager.Instance.dataManager.PlayerProfileData.coins = 300;
        system.After(3.5f, static () => GameManager.Instance.CheckForSufficientCoin(1200, isOkButton: true));
    });

    /// <summary>
    /// Shows a purchased striker that has enough pieces for an upgrade. It needs the equipment
    /// table that Open has set, with a striker at index 10 and an upgrade at index 2.
    /// </summary>
    static void RevealStriker()
    {
        // A copy, for all previews share the table.
        var data = GameManager.Instance.dataManager;
        // Writing to JSON and reading back makes new objects at every depth; a shallow copy would
        // still share the striker that is changed below.
        data.equipmentDataRoot = Json.Read<EquipmentDataRoot>(Json.Write(data.equipmentDataRoot));
        var striker = data.equipmentDataRoot.d.strikers[10];
        striker.state = EuipmentItemStatus.PURCHASED;
        striker.level = 2;
        // Three pieces more than the upgrade at index 2 requires: if that is 20, the striker holds
        // 23. The card below gets the same two numbers, so that it agrees with the table.
        striker.cardCount = striker.upgrades[2].cardRequired + 3;
        RewardCard[] cards =
        [
            Pieces(EquipmentItemType.STRIKER, 10, 1, striker.cardCount, striker.upgrades[2].cardRequired),
            new() { rewardCategory = 2, amount = 280 },
        ];
        // Pieces marks each card as LOCKED, so state and level are set again here to match the
        // purchased striker.
        cards[0].state = (int)EuipmentItemStatus.PURCHASED;
        cards[0].level = 2;
        ViewManager.GetView<CardShowcaseView>()!.Init(new("1", "GOLD", GachaCard.CreateGachaCards(cards), null));
    }

    [Preview("chest-summary", After = 2.5f)]
    static Node Summary() => Open(static _ => ViewManager.GetView<AllCardShowcaseView>()!.Init(Opened(CardState.AWARDED)));

    [Preview("chest-buy", After = 1.5f)]
    static Node Buy() => Open(static _ => ViewManager.GetView<UIProChestPurchaseView>()!.Init(EquipmentItemType.STRIKER, 12));

    [Preview("chest-info", After = 1.5f)]
    static Node Info() => Open(static _ => ViewManager.GetView<UIPurchasableChestInfoPopup>()!.Init(OnSale("Master", 60)));

    /// <summary>
    /// Needs no action of its own, as Open has already chosen the chest tab of the store.
    /// </summary>
    [Preview("store-chests", After = 1.5f)]
    static Node Store() => Open(static _ => { }, MainMenuUIPanelState.Store);

    /// <summary>
    /// The slot number serves twice, as index into ChestSlots and as position among the
    /// ChestElements under the system's parent, so the elements must stand in slot order. Open puts
    /// a hatching chest in slot 1 and a locked one in slot 2.
    /// </summary>
    static void Popup(GachaSystem system, int slot)
    {
        var element = system.Parent!.All().OfType<ChestElement>().ElementAt(slot);
        ViewManager.GetView<ChestPopupView>()!.Init(GachaService.Instance.ChestSlots[slot]!, element);
    }

    /// <summary>
    /// The action waits 0.3 after the menu is handed over, because pSystem is used without a null
    /// check and must exist by then.
    /// </summary>
    static Node Open(Action<GachaSystem> then, MainMenuUIPanelState panel = MainMenuUIPanelState.MainMenuScreen) =>
        MenuPreviews.Open(panel, menu => menu.After(0.3f, () => then(GachaService.Instance.pSystem!)), before: static () =>
        {
            GameManager.Instance.CurrentStoreTab = StoreTab.Chest;
            // This is the shared table and not a copy; see RevealStriker for a preview that
            // changes it.
            GameManager.Instance.dataManager.equipmentDataRoot = Tables.Get<EquipmentDataRoot>("server/equipment");
            // One more than the two keys that Held asks for, so a chest can be unlocked with keys.
            GameManager.Instance.dataManager.PlayerProfileData.chestUnlockKeys = 3;
            List<PurchasableChestProperty> chests = [OnSale("Pro", 25), OnSale("Master", 60), OnSale("Supreme", 140)];
            GachaService.Instance.pChestBoxConfig = new() { d = { chests = chests } };
            List<Slot> slots =
            [
                Held(0, ChestType.SILVER, ChestState.READY),
                Held(1, ChestType.GOLD, ChestState.HATCHING),
                Held(2, ChestType.BRONZE, ChestState.LOCKED),
            ];
            // Goes through the handler that also takes the server's answer to FetchSlotStatus, so
            // the slots are filled in the same way as in the game.
            GachaService.Instance.OnChestSlotsDataUpdated(new() { d = { slotState = { slots = slots, parallelUnlockCount = 2 } } });
        });

    /// <summary>
    /// Only a hatching chest gets an unlock time, 5 h 14 min 10 s in milliseconds, which lies
    /// within the 8 hours of unlockAfter; the other states get 0.
    /// </summary>
    static Slot Held(int index, ChestType type, ChestState state) => new()
    {
        _id = $"{index}",
        index = index,
        chestType = (int)type,
        state = (int)state,
        unlocksAt = state == ChestState.HATCHING ? 5 * Hour + 850_000 : 0,
        staticProperties = new()
        {
            cardCountRange = [22, 30],
            currencyReward = [.. money],
            guaranteedCards = [new() { cardType = CardTier.RARE, count = 4 }],
            unlockAfter = 8 * Hour,
            requiredUnlockKey = 2,
            quickUnlock = { amount = 8, reduceAmountPerHour = 1 },
            watchAds = { adCount = 3, reduceTime = 2 * Hour },
        },
    };

    /// <summary>
    /// The price also sets the number of cards, to make the chests differ: 25 gives 25 to 37 cards,
    /// 60 gives 60 to 72.
    /// </summary>
    static PurchasableChestProperty OnSale(string name, int price) => new()
    {
        name = name,
        property =
        {
            amount = price,
            cardCountRange = [price, price + 12],
            currencyReward = [money[0]],
            guaranteedCards = [new() { cardType = CardTier.RARE, count = 14 }, new() { cardType = CardTier.EPIC, count = 1 }],
        },
    };

    /// <summary>
    /// One set of six cards serves two previews: UNLOCKED for the reveal, AWARDED for the summary.
    /// </summary>
    static OpenedChest Opened(CardState state) => new("1", "GOLD", GachaCard.CreateGachaCards(
    [
        new() { rewardCategory = 2, amount = 280 },
        new() { rewardCategory = 2, rewardType = 1, amount = 2 },
        Pieces(EquipmentItemType.STRIKER, 10, 1, 14, 20),
        Pieces(EquipmentItemType.PUCK, 2, 0, 12, 30),
        Pieces(EquipmentItemType.FRAME, 8, 2, 4, 16),
        new() { rewardCategory = 1 },
    ]).ConvertAll(card =>
    {
        // Changes the card in place; ConvertAll is used as a loop that can stand inside an
        // expression.
        card.State = state;
        return card;
    }), new(20, 25, static () => { }));

    /// <summary>
    /// Each card brings 4 pieces; held and needed are the two sides of its progress, such as 14 of
    /// 20.
    /// </summary>
    static RewardCard Pieces(EquipmentItemType kind, int id, int tier, int held, int needed) => new()
    {
        inventoryType = (int)kind,
        inventoryId = id,
        cardType = tier,
        cardReceived = 4,
        cardCount = held,
        maxCardCount = needed,
        state = (int)EuipmentItemStatus.LOCKED,
    };
}
