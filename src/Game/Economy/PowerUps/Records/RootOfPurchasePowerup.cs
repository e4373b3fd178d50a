namespace Strivane.Game;

/// <summary>The answer to the purchase of a pack.</summary>
public sealed class RootOfPurchasePowerup
{
    public DataOfPurchasePowerup d = new();
    public string m = "";
    public int f;
}

/// <summary>Counts and balances after it, and which pack it was.</summary>
public sealed class DataOfPurchasePowerup : PowerUpCounts
{
    public int coins = -1, cash = -1, id = -1;
}
