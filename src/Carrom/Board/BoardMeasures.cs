namespace Strivane.Carrom;

/// <summary>The measures of the board in world units, for everybody who draws, judges or serves one.</summary>
public static class BoardMeasures
{
    /// <summary>Side of the playing surface.</summary>
    public const float InnerSide = 10.5f;

    public const float PuckRadius = 0.2573f;
    public const float StrikerRadius = 0.3497f;

    /// <summary>A pocket catches what touches this circle; it is drawn larger.</summary>
    public const float PocketRadius = 0.14f;

    public const float DrawnPocketRadius = 0.41f;

    /// <summary>From the centre to a baseline.</summary>
    public const float BaselineDistance = 3.841f;

    /// <summary>From the middle of a baseline to the striker's last spot on it.</summary>
    public const float BaselineReach = 3.3f;

    /// <summary>How far the striker is pulled for its highest speed.</summary>
    public const float FullPull = 2.93f;

    /// <summary>From the centre to the edge of what a narrow screen shows.</summary>
    public const float CameraBound = 6.51f;
}
