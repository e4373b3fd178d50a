namespace Strivane.Game;

/// <summary>What a purchase has granted. Balances are the new ones; an item below 0 is none.</summary>
public sealed class StoreData
{
    public const int CoinPack = 1, CashPack = 2, LowPricePack = 4, StarterPack = 5;

    public string product = "";
    public int type;
    public int coins;
    public int cash;
    public int earnedCoins;
    public int earnedCash;
    public int noAds;
    public int iapStatus;
    public int frame = -1;
    public int puck = -1;
    public RewardCard? striker;
    public int strikerIapVersion;
    public int wkOffDay;
    public Sandbox? sandbox;
}

/// <summary>The answer to a purchase.</summary>
public sealed class StoreClass
{
    public StoreData d = new();
}

/// <summary>Why a purchase was refused, in words for the player.</summary>
public sealed class StoreDataError
{
    public string e = "";
}
