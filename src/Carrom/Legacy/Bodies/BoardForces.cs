using System.Numerics;

namespace Strivane.Carrom.Legacy;

/// <summary>What the board does to its pieces beyond plain physics, the same in a scene and on a server.</summary>
public static class BoardForces
{
    public const float PuckPull = 50, StrikerPull = 25;

    /// <summary>Takes a hundredth of a puck's speed at a step. False for one too slow for that.</summary>
    public static bool Damp(RigidBody puck)
    {
        if (puck.velocity.Length() <= 0.1f) return false;
        puck.velocity *= 0.99f;
        return true;
    }

    /// <summary>Slow enough for a corner to draw it in, and not yet at rest.</summary>
    public static bool Creeps(RigidBody piece) => piece.velocity.LengthSquared() is > 0.01f and < 0.1f;

    public static void Pull(RigidBody piece, Vector3 towards, float force) =>
        piece.AddForce(Vector3.Normalize(towards - piece.position) * force);
}
