namespace Strivane.Game;

/// <summary>What each type of chest promises. The rules come with the chests, so only the types of the given ones are known.</summary>
public sealed class ChestRewardsProbabilityScriptable(IEnumerable<GachaChest> chests)
{
    public readonly List<ChestRewardsMapping> chestRewards =
        [.. chests.Select(static chest => new ChestRewardsMapping(chest.ChestType, [.. RewardProbabilityData.Of(chest.Rules)]))];

    public List<RewardProbabilityData> GetData(ChestType type) =>
        chestRewards.Find(mapping => mapping.chestType == type)?.probabilityData ?? [];
}

public sealed record ChestRewardsMapping(ChestType chestType, List<RewardProbabilityData> probabilityData);
