namespace Strivane.Game;

/// <summary>What the chests tell the rest of the game.</summary>
public sealed class GachaEvents
{
    /// <summary>A chest's popup opens (true) or has closed.</summary>
    public Signal<bool> IsPopupOpen { get; } = new();

    /// <summary>The server has told the balances anew.</summary>
    public Signal CurrencyUpdateEvent { get; } = new();
}
