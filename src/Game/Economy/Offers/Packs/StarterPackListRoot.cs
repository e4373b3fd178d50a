namespace Strivane.Game;

/// <summary>The starter and low-price packs.</summary>
public sealed class StarterPackListRoot
{
    public int s;
    public StarterPackListData d = new();
    public string m = "";
    public int f;
}

/// <summary>A version of the packs. The starter packs have fixed positions: no adverts; with coins; with coins and cash; popular.</summary>
public sealed class StarterPackListData
{
    public int version;
    public List<TenPack> ten_pack = [];
    public List<StarterPack> starter_pack = [];
}

/// <summary>A starter pack.</summary>
public sealed class StarterPack
{
    public string id = "";
    public Coins coins = new();
    public Cash cash = new();
    public Puck puck = new();
    public Frame frame = new();
    public string noAds = "";
    public int discount;
    public int isActive;
}

/// <summary>The low-price pack.</summary>
public sealed class TenPack
{
    public string id = "";
    public int coins;
    public int cash;
    public Frame frame = new();
    public int discount;
    public int packValue;
}

/// <summary>The coins of a pack, the regular amount and the difference in percent.</summary>
public sealed class Coins
{
    public int reward;
    public int amount;
    public int discount;
}

/// <summary>The cash of a pack, the regular amount and the difference in percent.</summary>
public sealed class Cash
{
    public int reward;
    public int amount;
    public int discount;
}

/// <summary>The puck that a pack gives.</summary>
public sealed class Puck
{
    public int id;
}

/// <summary>The frame that a pack gives.</summary>
public sealed class Frame
{
    public int id;
}
