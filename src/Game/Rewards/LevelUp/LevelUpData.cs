namespace Strivane.Game;

/// <summary>A new level and its reward.</summary>
public sealed class LevelUpData
{
    public LevelData data = new();
}

/// <summary>The level, and the experience that the next one takes.</summary>
public sealed class LevelData
{
    public RewardData reward = new();
    public int level;
    public int xpReq;
}

/// <summary>The reward of a level.</summary>
public sealed class RewardData
{
    public int coins;
    public int diamonds;
}
