namespace Strivane.Game;

/// <summary>The server's answer to a claimed reward.</summary>
public sealed class Wallet
{
    public RvReward d = new();
}

/// <summary>What the player has now, and what of it was earned.</summary>
public sealed class RvReward
{
    public string type = "";
    public int coins;
    public int cash;
    public int eCoins;
    public int eCash;
}
