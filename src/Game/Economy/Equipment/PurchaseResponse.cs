namespace Strivane.Game;

/// <summary>The answer to buying or choosing an item.</summary>
public sealed class PurchaseResponse
{
    public PurchaseResponseData d = new();
    public string m = "";
    public int f;
}

/// <summary>The item's new state, and the balances; a negative number leaves its value as it is.</summary>
public sealed class PurchaseResponseData
{
    public int type;
    public int id;
    public int state;
    public int coins = -1;
    public int cash = -1;
    public int amount = -1;
    public int cType = -1;
}
