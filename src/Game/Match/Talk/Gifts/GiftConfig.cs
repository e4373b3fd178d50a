namespace Strivane.Game;

/// <summary>The gifts that the server sells at a table.</summary>
public sealed class GiftConfig
{
    public GiftDetailsParent? d = new();
}

public sealed class GiftDetailsParent
{
    public List<GiftDetails>? items = [];
    public int version;
}

public sealed class GiftDetails
{
    public int id;
    public int amt;
    public int cType; // 0: coins, else cash
}
