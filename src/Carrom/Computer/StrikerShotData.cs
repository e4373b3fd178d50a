namespace Strivane.Carrom;

/// <summary>A shot as the computer plans it.</summary>
public sealed record StrikerShotData
{
    /// <summary>The largest speed that the computer gives.</summary>
    public const float MaxForce = 31;

    /// <summary>Where the striker stands.</summary>
    public required Vec2 pos { get; init; }

    /// <summary>What the striker is given.</summary>
    public required Vec2 velocity { get; init; }

    /// <summary>How far the striker hits beside the straight line, in degrees.</summary>
    public float cutDistance { get; init; }

    /// <summary>How many pucks crowd the target.</summary>
    public int coinsInRadius { get; init; }
}
