namespace Strivane.Game;

/// <summary>The store tab to open next.</summary>
public enum StoreTab
{
    Cash,
    Coin,
    Offer,
    Chest,
    None = 100,
}
