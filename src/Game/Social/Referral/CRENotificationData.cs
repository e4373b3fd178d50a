namespace Strivane.Game;

/// <summary>The rewards for invitations that wait for their claim.</summary>
public sealed class CRENotificationData
{
    public List<CNotificationData> d = [];
}

/// <summary>One of them: <see cref="from"/> has invited <see cref="to"/>, and the player is one of the two.</summary>
public sealed class CNotificationData
{
    public string _id = "";
    public CREReward nAmount = new();
    public int status;
    public CREUserData from = new();
    public CREUserData to = new();
}

/// <summary>An amount of coins (0) or of cash.</summary>
public class NAmount
{
    public int type;
    public int amount;
}

public sealed class CREReward : NAmount
{
    public string GetCurrencyType() => type != 0 ? "Cashs" : "Coins";
}

public sealed class CREUserData
{
    public string _id = "";
    public string s_name = "";
}

/// <summary>The answer to a claim.</summary>
public sealed class CREClaimData
{
    public ClaimData d = new();
}

/// <summary>What was paid, and the balances with it.</summary>
public sealed class ClaimData
{
    public string _id = "";
    public NAmount nAmount = new();
    public int coins = -1;
    public int cash = -1;
}
