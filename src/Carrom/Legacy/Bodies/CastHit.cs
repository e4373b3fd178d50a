using System.Numerics;

namespace Strivane.Carrom.Legacy;

/// <summary>What a cast has met, after which distance, and the normal of its surface there.</summary>
public readonly record struct CastHit(RigidBody body, float distance, Vector3 normal)
{
    public Vector3 point => body.position + normal * body.radius;
}
