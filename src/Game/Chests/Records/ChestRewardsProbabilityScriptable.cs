namespace Strivane.Game;

/// <summary>What each type of chest promises. The rules are the server's, so it knows only the types of the chests that it is given.</summary>
public sealed class ChestRewardsProbabilityScriptable(IEnumerable<GachaChest> chests)
{
    public readonly List<ChestRewardsMapping> chestRewards =
        [.. chests.Select(static chest => new ChestRewardsMapping(chest.ChestType, [.. RewardProbabilityData.Of(chest.Rules)]))];

    public List<RewardProbabilityData> GetData(ChestType type) => chestRewards.Find(mapping => mapping.chestType == type)?.probabilityData ?? [];
}

public sealed record ChestRewardsMapping(ChestType chestType, List<RewardProbabilityData> probabilityData);
