namespace Strivane.Game.Inbox;

/// <summary>The answer to a claim.</summary>
public sealed class InboxReward
{
    public int status;
    public InboxRewardData data = new();
}

/// <summary>The balances after a claim; below zero where the answer has none.</summary>
public sealed class InboxRewardData
{
    public string _id = "";
    public int CNS = -1;
    public int CSH = -1;
    public string TYP = ""; // what was paid: "coins", or cash
}
