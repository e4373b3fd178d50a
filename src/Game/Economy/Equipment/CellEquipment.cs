/*
 * Draws one inventory item and passes on what the player does with it. Init or Rebind stores an id
 * and a kind; UpdateCell then looks up the record, turns off the changing parts and lets
 * UpdateCellData turn on those that fit its state. While in sight the cell listens to inventory
 * events, which lead back to UpdateCell. Taps go out to the socket, the panel or a callback and
 * leave the record alone, so a new state appears when an event reports it.
 */
using static Strivane.Game.EquipmentItemType;
using static Strivane.Game.EuipmentItemStatus;

namespace Strivane.Game;

/// <summary>One item of the inventory with the one thing that can be done with it: a card of a grid, or wide on a stage.</summary>
public sealed partial class CellEquipment : Button
{
    /// <summary>
    /// Null until the first UpdateCell, and State reads LOCKED until then.
    /// </summary>
    EquipmentItemData? itemData;
    PanelEquipment? panelEquipment;
    Action<CellEquipment>[] calls = [];
    bool isPreview, showBtn, isNew, listens;

    public int cellID { get; private set; } = -1;
    public EquipmentItemType equipmentItemType { get; private set; } = NONE;
    public EuipmentItemStatus State => itemData?.state ?? LOCKED;

    static GameManager Hub => GameManager.Instance;
    static DataManager Data => Hub.dataManager;
    PanelEquipment? Panel => panelEquipment ??= PanelEquipment.Instance;

    /// <summary>Binds it to an item, which it shows from its next refresh on.</summary>
    public CellEquipment Init(int cellId, EquipmentItemType type, PanelEquipment? panel)
    {
        levelProgress.StopFilling();
        // A grid reuses its cells, so the mark survives if the same item is bound again and is
        // dropped for another.
        isNew &= (cellID, equipmentItemType) == (cellId, type);
        cellID = cellId;
        equipmentItemType = type;
        panelEquipment = panel;
        return this;
    }

    /// <summary>The first one is called when the lock is tapped.</summary>
    public void AddCallback(params Action<CellEquipment>[] callbacks) => calls = callbacks;

    /// <summary>
    /// Equipped gives null for avatars and emojis, which equals no id, so those kinds don't count
    /// as selected here.
    /// </summary>
    public bool IsEquipmentSelected() => itemData != null && Data.PlayerProfileData.Equipped(equipmentItemType) == itemData.id;

    public EquipmentTab TabType() => PanelEquipment.TabOf(equipmentItemType);

    public void UpdateCell(bool isAnimate)
    {
        itemData = LoadEquipmentData();
        // Turned off before the item is looked at, so that nothing of the last state or item is
        // left; the steps below turn on what is needed.
        foreach (var part in changing) part.Active = false;
        // An item that isn't active hides its cell, unless it is being previewed.
        if (itemData == null || (itemData.active == 0 && !isPreview))
        {
            Active = false;
            return;
        }
        UpdateCellData(itemData, isAnimate || isPreview);
        SetCard();
    }

    /// <summary>From now on it only shows its item: no state, no lock and no buttons.</summary>
    public void ShowPreview()
    {
        isPreview = true;
        UpdateCell(true);
    }

    /// <summary>With <paramref name="sBtn"/> the offered cards have been bought, and the upgrade button may follow the preview.</summary>
    public void HideBtn(bool sBtn)
    {
        showBtn = sBtn;
        foreach (var button in changing.OfType<Button>()) button.Active = false;
    }

    public void AttachCardData()
    {
        if (cellID >= 0) UpdateCell(false);
        // Out of sight it waits for OnShow, which calls this again. The flag keeps a cell that is
        // rebound in sight from subscribing twice; OnHide clears it for the next visit.
        if (listens || !Visible) return;
        listens = true;
        var socket = SocketEquipment.Instance;
        socket.InventoryChanged.AddWhileShown(this, Refresh);
        socket.delegateEquipmentPurchased.AddWhileShown(this, OnItemPurchased);
        socket.delegateEquipmentSelected.AddWhileShown(this, OnItemEquiped);
        GachaService.Instance.Events.EquipmentDataUpdateEvent.AddWhileShown(this, OnItemDataUpdated);
    }

    public void DetachedCardData()
    {
        levelProgress.StopFilling();
        btnUpgrade.Forget();
    }

    /// <summary>Shows another item at once.</summary>
    public void Rebind(int cellId, EquipmentItemType type, PanelEquipment panel)
    {
        Init(cellId, type, panel);
        // A cell that is active but out of sight refreshes in OnShow. One in sight is refreshed
        // here. One that UpdateCell had turned off is turned on again, which leaves the refresh to
        // OnShow.
        if (!Visible && Active) return;
        DetachedCardData();
        if (Active) AttachCardData();
        else Active = true;
    }

    protected override void OnShow() => AttachCardData();

    protected override void OnHide()
    {
        isNew = false;
        listens = false;
        DetachedCardData();
    }

    void Refresh() => UpdateCell(false);

    void OnItemPurchased(PurchaseResponseData argData) => UpdateCell(true);

    void OnItemEquiped(EquipmentItemType type, int currentSelection, int lastSelection)
    {
        // Two cards change: going from 3 to 7 redraws cells 3 and 7, and 7 alone bounces.
        if (type != equipmentItemType || (cellID != currentSelection && cellID != lastSelection)) return;
        UpdateCell(true);
        if (cellID == currentSelection) picture.ScaleTo(0.8f, 1, 0.35f, Ease.OutBack);
    }

    void OnItemDataUpdated(EquipmentItemType type, int id)
    {
        if (type == equipmentItemType && id == cellID) UpdateCell(true);
    }

    /// <summary>
    /// Falls back to the first item of the kind when the id is unknown, and gives null when the
    /// list is missing or empty. After a fallback itemData.id differs from cellID: the picture and
    /// the taps go by the former, the events by the latter.
    /// </summary>
    EquipmentItemData? LoadEquipmentData()
    {
        var items = Data.equipmentDataRoot.GetEquipmentData(equipmentItemType);
        if (items?.Find(item => item.id == cellID) is { } bound) return bound;
        App.Log.Info($"You dont have {equipmentItemType} of {cellID}");
        return items?.FirstOrDefault();
    }

    void UpdateCellData(EquipmentItemData item, bool isAnimate)
    {
        var kind = equipmentItemType;
        textName.Text = item.title;
        textCardName.Show(item);
        btnMagnify.Active = !isPreview && !isStage;
        if (kind == STRIKER) SetStrikerData(item, isAnimate);
        else if (kind is PUCK or FRAME && item.IsLocked) ShowCards(item, item.cardRequired, isAnimate);
        if (!isPreview) SetCardLabelsStatus(item);
        // Comes last because SetCardLabelsStatus is what turns inUse on.
        ShowMood(isLocked: item.IsLocked && !isPreview, isInUse: inUse.Active);
    }

    /// <summary>
    /// Gives the tween of the filling bar, or null if there is none to wait for.
    /// </summary>
    Tween? ShowCards(EquipmentItemData item, int needed, bool isAnimate)
    {
        levelProgress.Active = true;
        return levelProgress.SetProgressValue(item, needed, isAnimate);
    }

    void SetCardLabelsStatus(EquipmentItemData item)
    {
        // The item in use gets its label and neither a button nor a badge.
        if (IsEquipmentSelected())
        {
            inUse.Active = true;
            return;
        }
        // The first match wins, so a locked item of any kind gets the lock. An unlocked trail gets
        // its price, a purchased trail or an unlocked puck the equip button, and an unlocked emoji
        // matches nothing.
        switch (equipmentItemType, item.state)
        {
            case (_, LOCKED): AddLockStateEvent(item); break;
            case (AVATAR, PURCHASED): labelOwned.Active = true; break;
            case (AVATAR or TRAIL, UNLOCKED) or (EMOJI, PURCHASED): PurchaseItemOption(item); break;
            case (not EMOJI, PURCHASED or UNLOCKED): btnEquip.Active = true; break;
        }
        SetEquipmentBadge(item);
    }

    void PurchaseItemOption(EquipmentItemData item)
    {
        if (item.currencyType == EuipmentCurrencyType.DAILY_REWARD) btnEquip.Active = true;
        else price.Show(item);
    }

    // The mark stays while this card is in sight; the next visit finds none.
    void SetEquipmentBadge(EquipmentItemData item)
    {
        if (equipmentItemType is PUCK or FRAME && ItroGameController.GetInstance() is { } menu)
        {
            // A reference to the menu's own field, so that -1 is written there and the badge is
            // used up. With 4 pending, frame 4 takes it; later refreshes find -1, and isNew keeps
            // the mark on.
            ref var pending = ref equipmentItemType == PUCK ? ref menu.isEquipmentPuckBadge : ref menu.isEquipmentFrameBadge;
            if (pending == item.id)
            {
                isNew = true;
                pending = -1;
            }
        }
        inNew.Active = isNew;
    }

    void AddLockStateEvent(EquipmentItemData item)
    {
        lockButton.Active = unlockTextInfo.Active = true;
        var (term, where) = item.unlockLevel > 0
            ? ("_Opens at", Phrase.Of("_Level {0}", item.unlockLevel))
            : ("_Find it in lobby", GetLobbyName(item));
        // The mask drops the alpha byte and X6 pads to six digits, so 0xFF00C107 becomes 00C107.
        unlockTextInfo.Text = $"{Phrase.Of(term)}\n<color=#{(uint)Palette.Prize & 0xffffff:X6}>{where}</color>";
    }

    static string GetLobbyName(EquipmentItemData item)
    {
        // Lobbies count from 1: lobbyId 3 reads index 2, 0 reads the first, and one past the end
        // gives an empty name.
        var lobby = Data.onlineLobbyRoot.d.values.ElementAtOrDefault(Math.Max(0, item.lobbyId - 1));
        return string.IsNullOrEmpty(lobby?.name) ? "" : $"{Phrase.Say(lobby.name)}+";
    }

    void SetCard() => picture.Show(equipmentItemType, itemData!.id);

    void OnClickEquip()
    {
        if (itemData == null || IsEquipmentSelected() || !Needs.Server()) return;
        // Sends the choice and draws nothing; OnItemEquiped does that when the selection is
        // reported.
        SocketEquipment.Instance.SelectEquipment(itemData.id, equipmentItemType);
    }

    void OnClickBuy()
    {
        if (itemData != null) Panel?.Buy(equipmentItemType, itemData);
    }

    void OnClickLock()
    {
        App.Log.Info("Open Gacha system purchasable chest");
        // The callback list is empty until AddCallback, and then a tap does nothing.
        calls.FirstOrDefault()?.Invoke(this);
    }

    public void OnClickMagnify()
    {
        var item = itemData;
        if (item == null) return;
        // The panel's preview takes a purchase answer, so one is made up from the record as it
        // stands.
        var shown = new PurchaseResponseData
        {
            type = (int)equipmentItemType,
            id = item.id,
            state = (int)item.state,
            cType = (int)item.currencyType,
        };
        Panel?.PreviewCard(shown, true);
    }
}
