namespace Strivane.Game;

/// <summary>Limits of aim and power as the configuration sets them; 0 keeps the game's own value.</summary>
public sealed class StrikerPhysicsConfig
{
    public float MinAim;
    public float MaxAim;
    public float MinPower;
    public float MaxPower;
    public float MaxDistanceFromStriker;
    public float MaxDistanceMultiplier;
    public float MinDistanceFromStrikerRequired;
    public float ArrowHeadPosMultiplier;
    public float GodArrowHeadPosMultiplier;
}
