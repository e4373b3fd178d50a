namespace Strivane.Game;

/// <summary>The answer to a claim of a level's coins.</summary>
public sealed class TrickshotRewardClaimRoot
{
    public TrickshotRewardClaimData d = new();
}

/// <summary>The new balance, and all level numbers that are paid.</summary>
public sealed class TrickshotRewardClaimData
{
    public int coins;
    public List<int> claimTsLevelReward = [];
}
