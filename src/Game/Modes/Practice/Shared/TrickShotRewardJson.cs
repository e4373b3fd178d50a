namespace Strivane.Game;

/// <summary>The coins for the first three stars on a trick-shot level.</summary>
public sealed class TrickShotRewardJson
{
    public int level;
    public int coins;
}
