namespace Strivane.Game;

/// <summary>What the chests tell the rest of the game.</summary>
public sealed class GachaEvents
{
    /// <summary>A chest's popup opens (true) or has closed.</summary>
    public Signal<bool> IsPopupOpen { get; } = new();

    /// <summary>A slot has changed.</summary>
    public Signal ChestSlotsUpdateEventHandler { get; } = new();

    /// <summary>The server has told which chests are on sale.</summary>
    public Signal PurchasableChestConfigResponse { get; } = new();

    /// <summary>The server has told the balances anew.</summary>
    public Signal CurrencyUpdateEvent { get; } = new();

    /// <summary>A card has changed the item of this kind and id.</summary>
    public Signal<EquipmentItemType, int> EquipmentDataUpdateEvent { get; } = new();

    /// <summary>The goals' stars have opened a chest.</summary>
    public Signal<RewardResponse> GoalMileStoneComplete { get; } = new();

    /// <summary>All cards of a chest have been shown.</summary>
    public Signal ChestOpenCompleteEvent { get; } = new();
}
