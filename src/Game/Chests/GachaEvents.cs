namespace Strivane.Game;

/// <summary>What the chests tell each other and the rest of the game. An answer is null if the request has failed.</summary>
public sealed class GachaEvents
{
    /// <summary>The player wants to buy this chest.</summary>
    public Signal<PurchasableChestProperty> PurchaseChestByCashEventHandler { get; } = new();

    // A chest is open, and the player has what it held: from a slot, bought, one more of a won kind, or by the goals' stars.
    public Signal<RewardResponse?> ChestRewardResponseEventHandler { get; } = new();
    public Signal<RewardResponse?> PurchaseChestResponseEventHandler { get; } = new();
    public Signal<RewardResponse?> OpenMoreChestResponseEventHandler { get; } = new();
    public Signal<RewardResponse> GoalMileStoneComplete { get; } = new();

    /// <summary>The player wants to see a video for a mystery card.</summary>
    public Signal WatchAdsEvent { get; } = new();

    /// <summary>What that card has become.</summary>
    public Signal<RewardResponse?> MistryCardResponseEventHandler { get; } = new();

    /// <summary>The video that was asked for under this name has brought nothing.</summary>
    public Signal<string> AdComplete { get; } = new();

    // A chest's clock has been started, or shortened.
    public Signal<OpenResponseData?> StartHatchingEventHandler { get; } = new();
    public Signal<WatchedAdResponseData?> WatchAdsTimeReduceEventHandler { get; } = new();

    /// <summary>The screens of the chests may show again, if somebody has put them away for a login.</summary>
    public Signal LoginCompleteEventHandler { get; } = new();

    /// <summary>A slot has changed.</summary>
    public Signal ChestSlotsUpdateEventHandler { get; } = new();

    /// <summary>The server has told which chests are on sale.</summary>
    public Signal PurchasableChestConfigResponse { get; } = new();

    /// <summary>The server has told the balances anew.</summary>
    public Signal CurrencyUpdateEvent { get; } = new();

    /// <summary>Whether the server could be reached for what the player has just tapped.</summary>
    public Signal<bool> InternetReachabilityEventhandler { get; } = new();

    /// <summary>A card has changed the item of this kind and id.</summary>
    public Signal<EquipmentItemType, int> EquipmentDataUpdateEvent { get; } = new();

    /// <summary>A screen of the chests opens (true), or the last has closed.</summary>
    public Signal<bool> IsPopupOpen { get; } = new();

    /// <summary>All cards of a chest have been shown.</summary>
    public Signal ChestOpenCompleteEvent { get; } = new();
}
