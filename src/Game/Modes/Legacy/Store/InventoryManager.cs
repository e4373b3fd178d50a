namespace Strivane.Game.Modes.Legacy;

/// <summary>Balances that are held for a while, and stored nowhere.</summary>
public sealed class InventoryManager
{
    public int tempDiamonds, tempXP, tempCoins;

    public int DIAMONDS { get => tempDiamonds; set => tempDiamonds = value; }
    public int COINS { get => tempCoins; set => tempCoins = value; }
}
