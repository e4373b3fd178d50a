namespace Strivane.Game;

/// <summary>What a chest promises. A range is its least and its most.</summary>
public class ChestPromise
{
    public List<int> cardCountRange = [];
    public List<CurrencyRewardInfo> currencyReward = [];
    public List<GuaranteedRewardInfo> guaranteedCards = [];
}

/// <summary>The rules of a won chest; times are milliseconds, prices cash.</summary>
public sealed class StaticProperties : ChestPromise
{
    public QuickUnlock quickUnlock = new();
    public WatchAds watchAds = new();
    public double unlockAfter = -1;
    public UnlockMoreChest unlockAnother = new();
    public int requiredUnlockKey;
}

public sealed class QuickUnlock
{
    public int amount = -1;
    public int reduceAmountPerHour;
}

public sealed class WatchAds
{
    public int adCount = -1;
    public double reduceTime = -1;
}

public sealed class UnlockMoreChest
{
    public int amount;
}

public sealed class CurrencyRewardInfo
{
    public CurrencyType currencyType;
    public List<int> amountRange = [];
}

public sealed class GuaranteedRewardInfo
{
    public CardTier cardType;
    public int count;
}

public enum CurrencyType { COIN, CASH, NONE }
