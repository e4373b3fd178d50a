namespace Strivane.Game;

/// <summary>What the server gives to a player who can't pay for any table.</summary>
public sealed class BankruptResponse
{
    public int s;
    public BankruptResponseData d = new();
    public string m = "";
    public int f;
}

/// <summary>The coins given now (below 0: none, not for a video either), those that a video would give, and the balance after it.</summary>
public sealed class BankruptResponseData
{
    public int reward = -1;
    public int videoReward;
    public int coins;
}

public sealed partial class PopupPriority
{
    /// <summary>For the next showing of <see cref="PriorityPanelState.BankruptPanel"/>.</summary>
    public BankruptResponse? bankruptResponse;
}
