namespace Strivane.Game;

/// <summary>The answer to reported stars.</summary>
public sealed class TrickShotRatingCallback
{
    public TrickShotRatingCallbackData d = new();
}

/// <summary>The server's best stars by level index.</summary>
public sealed class TrickShotRatingCallbackData
{
    public List<int> tsLevelStars = [];
    public PlayerProfilePowerUps powerUps = new();
}
