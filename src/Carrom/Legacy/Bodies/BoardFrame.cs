using System.Numerics;

namespace Strivane.Carrom.Legacy;

/// <summary>
/// The measures of the older board. It lies in the x-z plane with y up; a yaw is in degrees, 0 facing +z and 90 facing +x.
/// </summary>
public static class BoardFrame
{
    public const float Height = 0.178f, Cushion = 5.26f, PuckRadius = 0.25f, StrikerRadius = 0.3497f, CornerRadius = 0.25f;

    /// <summary>From this x on a puck is off the board.</summary>
    public const float ParkingX = 123;

    /// <summary>Where a pocketed puck waits.</summary>
    public static Vector3 Parking => new(ParkingX, Height, 0.5f);

    public static Vector3 At(float x, float z) => new(x, Height, z);

    public static Vec2 Flat(this Vector3 point) => new(point.X, point.Z);

    public static Vector3 Forward(float yaw) => new(MathF.Sin(float.DegreesToRadians(yaw)), 0, MathF.Cos(float.DegreesToRadians(yaw)));

    public static float YawOf(Vector3 direction) => float.RadiansToDegrees(MathF.Atan2(direction.X, direction.Z));

    /// <summary>The same angle from 0 up to 360.</summary>
    public static float Wrapped(float degrees) => (degrees % 360 + 360) % 360;
}
