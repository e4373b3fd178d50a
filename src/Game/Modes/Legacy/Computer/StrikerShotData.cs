namespace Strivane.Game.Modes.Legacy;

/// <summary>A shot as the older computer plans it: a place on its baseline, a yaw and a force.</summary>
public sealed class StrikerShotData
{
    public float posX, angle, force;

    /// <summary>The force of a full pull, by which the aim's length is reckoned.</summary>
    public float maxForce;

    public float pocketDistance, cutDistance;
    public int coinsInRadius;
}
