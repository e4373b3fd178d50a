namespace Strivane.Game;

/// <summary>The store catalogue.</summary>
public sealed class Store
{
    public int version;
    public List<CoinData> coin = [];
    public List<CoinData> cash = [];
    public List<CoinData> starterPack = [];
    public List<CoinData> tenPack = [];
    public List<LimitedTimeOfferData> timeLimitedOffer = [];
    public List<WeekendOffer> weekendOffer = [];
    public List<SandBoxOffer> sandBoxOffer = [];
    public List<StrikerStoreData> strikerOffer = [];
}

/// <summary>The answer that carries a catalogue.</summary>
public sealed class StoreVersionGetData
{
    public Store d = new();
}

/// <summary>A pack: what it gives, the regular amount, and by how many percent it gives more.</summary>
public sealed class CoinData
{
    public string id = ""; // the product id
    public int reward;
    public int amount;
    public int discount;
}

/// <summary>An offer with an end.</summary>
public sealed class LimitedTimeOfferData
{
    public string discountOn = "";
    public string id = "";
    public int reward;
    public int priceDiscount;
    public int isActive;
    public CoinData coins = new();
    public CoinData cash = new();
}

/// <summary>An offer of the weekend, or of every day up to MAX_COUNT.</summary>
public sealed class WeekendOffer
{
    public int isActive;
    public string id = "";
    public string discountOn = "";
    public StoreReward cash = new();
    public StoreReward coins = new();
    public int type;
    public string UNIT = "";
    public int MAX_COUNT;
}

/// <summary>An amount of coins or cash.</summary>
public sealed class StoreReward
{
    public int reward;
}

/// <summary>An offer of sandbox pucks.</summary>
public sealed class SandBoxOffer
{
    public int isActive;
    public string id = "";
    public int type;
    public int sandboxPucks;
}

/// <summary>An offer of striker cards.</summary>
public sealed class StrikerStoreData
{
    public int isActive;
    public string id = "";
    public int type;
    public List<StrikerStoreDataItem> strikers = [];
}

/// <summary>A striker on offer.</summary>
public sealed class StrikerStoreDataItem
{
    public int id;
    public string slug = "";
}
