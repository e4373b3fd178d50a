namespace Strivane.Game;

/// <summary>The answer to claiming a milestone on the way to the queen chest. No call sends it.</summary>
public sealed class ClaimMilestoneReward
{
    public ClaimMilestoneRewardData d = new();
}

/// <summary>Its coins and cash.</summary>
public sealed class ClaimMilestoneRewardData
{
    public int coins;
    public int cash;
}
