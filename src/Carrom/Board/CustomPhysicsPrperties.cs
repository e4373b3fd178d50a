namespace Strivane.Carrom;

/// <summary>The physical constants of one body.</summary>
public sealed class CustomPhysicsPrperties
{
    /// <summary>Never moved, never slowed.</summary>
    public bool isStatic;

    /// <summary>Share of its speed that the body loses in a second.</summary>
    public float maxFriction;

    /// <summary>The least speed that one friction step takes.</summary>
    public float minFriction;

    public float mass;

    /// <summary>The body falls into a pocket only up to this speed.</summary>
    public float powerLimitForFall = -1;

    /// <summary>Acceleration of the fall into a pocket.</summary>
    public float fallSpeed = 9.8f;

    public float torqueMultiplier;

    /// <summary>Above 0, a rebound shallower than this (degrees) slides along the wall.</summary>
    public float wallStiffnessAngle;

    /// <summary>The same at the left and right walls.</summary>
    public bool allowStiffenessForSideWall;
}
