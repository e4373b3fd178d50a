using static Strivane.Game.EquipmentItemType;
using static Strivane.Game.NetworkConstant;

namespace Strivane.Game;

/// <summary>The calls of the equipment: fetch, buy, equip and upgrade. They write the answers into inventory and profile.</summary>
public sealed partial class SocketEquipment() : Node("SocketEquipment")
{
    static readonly EquipmentItemType[] kinds = [PUCK, FRAME, STRIKER, AVATAR, TRAIL, EMOJI];

    public static SocketEquipment Instance => App.Current.Get<SocketEquipment>();

    public Signal<PurchaseResponseData> delegateEquipmentPurchased { get; } = new();

    /// <summary>Told the kind, the new choice and the one before.</summary>
    public Signal<EquipmentItemType, int, int> delegateEquipmentSelected { get; } = new();

    /// <summary>The server has told the player's states, or a striker's new level.</summary>
    public Signal InventoryChanged { get; } = new();

    static GameManager Hub => GameManager.Instance;
    static DataManager Data => Hub.dataManager;
    static APIPlayerProfileData Profile => Data.PlayerProfileData;
    static EquipmentDataRoot Inventory => Data.equipmentDataRoot;
    static FirebaseManager Reports => Hub.firebaseManager;
    static bool IsOnline => ThirdParty.Instance.IsInternetAvailable();

    /// <summary>Fetches the catalogue, and then where the player stands with each item.</summary>
    public static void GetEquipment()
    {
        if (!IsOnline || Profile.s_access_token == "") return;
        new Call(getInventory) { ["version"] = Data.Confirmed.VersionOf(getInventory, Inventory.d.version) }
            .Send<EquipmentDataRoot>(Instance, SessionManager.ForThisAccount<EquipmentDataRoot?>(Instance.OnCatalogue));
    }

    public void GetEquipmentStats()
    {
        if (!IsOnline) return;
        new Call($"{getUserInventory}/{idVersion}") { ["version"] = Inventory.d.version }
            .Send<EquipmentDataRoot>(this, SessionManager.ForThisAccount<EquipmentDataRoot?>(OnStates));
    }

    public void SelectEquipment(int argID, EquipmentItemType argItemType)
    {
        if (!IsOnline) return;
        new Call($"{selectEquipment}/{idVersion}")
        {
            ["version"] = Inventory.d.version,
            ["id"] = argID,
            ["type"] = argItemType,
            Toast = true,
        }.Send(this, SessionManager.ForThisAccount<Reply>(OnSelected));
    }

    /// <summary>Raises a striker by one level. The callback hears whether that has happened.</summary>
    public void UpgradeStrikerCard(int argID, EquipmentItemType argItemType, Action<bool> callback) => new Call(upgradeUserStriker)
    {
        ["version"] = Inventory.d.version,
        ["id"] = argID,
        ["type"] = argItemType,
        Toast = true,
        // Each level is left only once. So he pays for one upgrade, however often he asks before the answer has come.
        Key = $"striker-{argID}-from-{Inventory.GetEquipmentOnId(argItemType, argID)?.level}",
    }.Send(this, SessionManager.ForThisAccount<Reply>(reply => callback(TakeUpgrade(reply))));

    public static void UpdateInventoryData(List<EquipmentItemData> localData, List<EquipmentItemData> responseData)
    {
        foreach (var told in responseData)
        {
            var held = localData.Find(item => item.id == told.id);
            if (held == null) continue;
            if (held is { currencyType: EuipmentCurrencyType.VIDEO, maxAmount: -1 }) held.maxAmount = held.amount;
            Inventory.Update(localData, told);
            ShowIfOwned(held);
        }
    }

    static void ShowIfOwned(EquipmentItemData item)
    {
        if (item is { active: 0, state: not EuipmentItemStatus.LOCKED }) item.active = 1;
    }

    void OnCatalogue(EquipmentDataRoot? catalogue)
    {
        if (catalogue?.d == null) return;
        if (Data.Confirmed.Replaces(getInventory, catalogue.d.version, Inventory.d.version))
        {
            foreach (var kind in kinds) TakeStandings(catalogue.GetEquipmentData(kind)!, Inventory.GetEquipmentData(kind)!);
            Data.equipmentDataRoot = catalogue;
            Data.SaveOnlineEquipmentJson();
        }
        GetEquipmentStats();
    }

    // A catalogue says nothing of the player. Until the server has told his states, or if it never does, the known ones hold.
    static void TakeStandings(List<EquipmentItemData> fresh, List<EquipmentItemData> known)
    {
        foreach (var item in fresh)
        {
            var former = known.Find(former => former.id == item.id);
            if (former == null) continue;
            item.state = former.state;
            item.level = former.level;
            item.cardCount = former.cardCount;
            ShowIfOwned(item);
        }
    }

    void OnStates(EquipmentDataRoot? states)
    {
        if (states?.d == null) return;
        Hub.isFetchedEquipment = true;
        foreach (var kind in kinds) UpdateInventoryData(Inventory.GetEquipmentData(kind)!, states.GetEquipmentData(kind) ?? []);
        foreach (var striker in states.d.strikers ?? []) KnowStriker(striker.id);
        Changed();
        if (GameUtility.IsInMenu) MainMenuButtons.Instance?.shortcuts.Refresh();
    }

    static void KnowStriker(int id)
    {
        if (Data.offlineStriker.data.Exists(known => known.id == id)) return;
        Data.offlineStriker.data.Add(new() { id = id });
        Data.SaveOfflineStriker();
    }

    void OnSelected(Reply reply)
    {
        var chosen = Accepted<PurchaseResponse>(reply)?.d;
        if (chosen == null)
        {
            if (reply.Succeeded) PanelEquipment.Current?.GoHome();
            Refusals.Tell(reply);
            // The server may have carried it out, and it is the server's striker that plays online.
            SessionManager.Instance.GetProfile();
            return;
        }
        var kind = (EquipmentItemType)chosen.type;
        var before = Profile.Equipped(kind);
        Profile.Equip(kind, chosen.id);
        Data.SavePlayerProfile();
        if (GameUtility.IsInMenu && before != null) delegateEquipmentSelected.Raise(kind, chosen.id, before.Value);
    }

    bool TakeUpgrade(Reply reply)
    {
        if (Accepted<EquipmentDataRoot>(reply)?.d?.strikers is not [var told, ..])
        {
            App.Log.Info($"The upgrade has brought no striker, status {reply.Status}");
            Refusals.Tell(reply);
            AskAgain();
            return false;
        }
        SessionManager.Instance.GetCurrency();
        var striker = Inventory.GetEquipmentOnId(STRIKER, told.id);
        if (striker == null) return true;
        striker.level = told.level;
        striker.state = told.state;
        striker.cardCount = told.cardCount;
        var paid = striker.PreviousUpgrade() ?? striker.GetCurrentUpgrade();
        Reports.FireSpendCoins(FirebaseConstants.keyStrikerUpgrade, paid?.upgradeCurrency.amount ?? 0);
        GachaAnalytics.NewEquipmentEvent(FirebaseConstants.keyEquipmentStrikerUpgrade, $"{striker.title}_{striker.level}");
        Changed();
        return true;
    }

    // Stored with the player's states, so that a striker keeps its level in a match without a connection.
    void Changed()
    {
        Data.SaveOnlineEquipmentJson();
        InventoryChanged.Raise();
    }

    /// <summary>After a failure nobody knows what the server has done.</summary>
    static void AskAgain()
    {
        GetEquipment();
        SessionManager.Instance.GetCurrency();
    }

    static T? Accepted<T>(Reply reply) where T : class, new() =>
        reply is { Succeeded: true, Status: responseSuccessCode } ? reply.Read<T>() : null;
}
