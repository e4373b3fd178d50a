namespace Strivane.Game;

/// <summary>The answer to claiming the reward for an update.</summary>
public sealed class UpdateRewardJson
{
    public int s;
    public string m = "";
    public UpdateRewardJsonData d = new();
}

/// <summary>The new balance of the currency that was paid; the other is 0.</summary>
public sealed class UpdateRewardJsonData
{
    public string lastClaimVersion = "";
    public int coins;
    public int cash;
}

/// <summary>An older form of the reward for an update: its type, its amount and its picture's address. No call sends it.</summary>
public sealed class UpdateReward
{
    public string TYP = "";
    public int A;
    public string IU = "";
}
