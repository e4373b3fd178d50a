namespace Strivane.Game;

/// <summary>What the last queen chest gave.</summary>
public sealed class ClaimQueenChestbox
{
    public ClaimQueenChestboxData d = new();
}

/// <summary>The earned coins and cash, and the counts and balances after the claim.</summary>
public sealed class ClaimQueenChestboxData
{
    public int eCash;
    public int eCoins;
    public int claimCount;
    public int queenCount;
    public int coins;
    public int cash;
}
