/*
 * Sets up a made-up player and opens the equipment screen on a given tab for the preview entries.
 * They all go through Open, which writes the profile, replaces the inventory and returns a menu
 * scene. Shortly afterwards a delayed step moves that menu to the equipment panel and runs the
 * entry's own action, such as scrolling to an item or opening a popup.
 */
using static Strivane.Game.EquipmentItemType;

namespace Strivane.Game;

/// <summary>The equipment screen of a player who has come some way.</summary>
static class EquipmentPreviews
{
    [Preview("equipment")]
    static Node Strikers() => Open(EquipmentTab.STRIKER);

    [Preview("equipment-other")]
    static Node Other() => Open(EquipmentTab.STRIKER, static panel => panel.SnapToElement(12, STRIKER));

    [Preview("equipment-locked")]
    static Node Locked() => Open(EquipmentTab.STRIKER, static panel => panel.SnapToElement(18, STRIKER));

    [Preview("equipment-pucks")]
    static Node Pucks() => Open(EquipmentTab.PUCK);

    [Preview("equipment-power-ups")]
    static Node PowerUps() => Open(EquipmentTab.POWERUP);

    [Preview("equipment-power-ups-no-video")]
    static Node PowerUpsWithoutVideos()
    {
        PowerUpManager.Profile.powerUpVideosLeft = 0;
        return PowerUps();
    }

    [Preview("equipment-frames")]
    static Node Frames() => Open(EquipmentTab.FRAME);

    [Preview("equipment-avatars")]
    static Node Avatars() => Open(EquipmentTab.AVATAR);

    [Preview("equipment-trails")]
    static Node Trails() => Open(EquipmentTab.TRAIL);

    [Preview("equipment-emojis")]
    static Node Emojis() => Open(EquipmentTab.EMOJI);

    /// <summary>
    /// Inventory is read when the action runs, after Open has replaced it. 17 is a position in the
    /// list, so the table needs at least 18 emojis.
    /// </summary>
    [Preview("equipment-emoji")]
    static Node Emoji() => Open(EquipmentTab.EMOJI, static panel => panel.PreviewEmoji(Inventory.d.emojis[17]));

    [Preview("equipment-unlocked")]
    static Node Unlocked() =>
        Open(EquipmentTab.AVATAR, static panel => panel.PreviewCard(new() { type = (int)AVATAR, id = 14, state = 1 }, false));

    [Preview("equipment-no-answer")]
    static Node NoAnswer() => Open(EquipmentTab.AVATAR, static panel => panel.ShowNetworkError(new()));

    /// <summary>
    /// Looked up anew on each use, because Open puts another root in its place.
    /// </summary>
    static EquipmentDataRoot Inventory => GameManager.Instance.dataManager.equipmentDataRoot;

    static Node Open(EquipmentTab tab, Action<PanelEquipment>? then = null)
    {
        var hub = GameManager.Instance;
        var profile = GameManager.Instance.dataManager.PlayerProfileData;
        PowerUpShopPreviews.Stock();
        profile.s_name = "Mira";
        profile.s_profile = "0";
        profile.level = 12;
        profile.coins = 12450;
        profile.cash = 86;
        hub.isGameRunning = hub.isFetchedEquipment = true;
        // Written out and read back to get a separate copy, so that the changes below don't alter
        // the shared table.
        hub.dataManager.equipmentDataRoot = Json.Read<EquipmentDataRoot>(Json.Write(Tables.Get<EquipmentDataRoot>("server/equipment")))!;
        // Id, level, cards: (0, 3, 38) is striker 0 at level 3 with 38 cards. Has to follow the
        // new inventory, which would otherwise wipe it out.
        Own(STRIKER, (0, 3, 38), (1, 5, 0), (10, 1, 3), (12, 2, 14));
        Own(PUCK, (2, 0, 0), (6, 0, 0));
        Own(FRAME, (2, 0, 0), (4, 0, 0));
        Own(AVATAR, (14, 0, 0));
        Own(TRAIL, (1, 0, 0), (2, 0, 0));
        // Picked by position in the list, whereas Own goes by id. With cards above zero, a locked
        // item comes before the other locked ones in the grid.
        EquipmentItemData[] begun = [Inventory.d.strikers[11], Inventory.d.strikers[18], Inventory.d.pucks[7], Inventory.d.frames[8]];
        foreach (var item in begun) item.cardCount = 5;

        var menu = new MenuScene();
        // Delayed so that the menu can start first: the instances below are used without a null
        // check.
        menu.After(0.05f, () =>
        {
            // Frame 4 is among those owned above, so its card shows the new mark. Set before the
            // panel opens, since the cards look for it as they are drawn.
            ItroGameController.GetInstance()!.isEquipmentFrameBadge = 4;
            PanelEquipment.Instance!.CurrentEquipmentTab = tab;
            var navigator = LoadUnloadOnlineModePannel.GetInstance()!;
            navigator.OnlineTransitionToState(MainMenuUIPanelState.PanelEquipment, isblackBgOn: false, argFlash: true);
            then?.Invoke(PanelEquipment.Instance);
        });
        return menu;
    }

    static void Own(EquipmentItemType kind, params (int Id, int Level, int Cards)[] items)
    {
        foreach (var (id, level, cards) in items)
            Inventory.UpdateData(kind, new() { id = id, level = level, cardCount = cards, state = EuipmentItemStatus.PURCHASED });
    }
}
