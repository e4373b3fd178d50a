namespace Strivane.Carrom;

/// <summary>The physical constants of one body; the configuration sets them.</summary>
public sealed class CustomPhysicsPrperties
{
    /// <summary>Never moved, never slowed.</summary>
    public bool isStatic { get; internal set; }

    /// <summary>Share of its speed that the body loses in a second.</summary>
    public float maxFriction { get; internal set; }

    /// <summary>The least speed that one friction step takes.</summary>
    public float minFriction { get; internal set; }

    public float mass { get; internal set; }

    /// <summary>The body falls into a pocket only up to this speed.</summary>
    public float powerLimitForFall { get; internal set; } = -1;

    /// <summary>Acceleration of the fall into a pocket.</summary>
    public float fallSpeed { get; internal set; } = 9.8f;

    public float torqueMultiplier { get; internal set; }

    /// <summary>Above 0, a rebound shallower than this (degrees) slides along the wall.</summary>
    public float wallStiffnessAngle { get; internal set; }

    /// <summary>The same at the left and right walls.</summary>
    public bool allowStiffenessForSideWall { get; internal set; }
}
