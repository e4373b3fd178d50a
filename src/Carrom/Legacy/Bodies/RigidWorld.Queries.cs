using System.Numerics;

namespace Strivane.Carrom.Legacy;

// What lies at a place or on a way. Triggers are found, disabled bodies aren't, and heights don't count.
public sealed partial class RigidWorld
{
    /// <summary>Whether any body of these layers lies within a radius of a point.</summary>
    public bool CheckSphere(Vector3 point, float radius, BodyLayers layers)
    {
        for (var i = 0; i < BodyCount; i++)
            if (Found(i, layers) is { } body && Overlaps(body, point, radius)) return true;
        return false;
    }

    public RigidBody[] OverlapSphere(Vector3 point, float radius, BodyLayers layers)
    {
        RigidBody[] found = [];
        for (var i = 0; i < BodyCount; i++)
            if (Found(i, layers) is { } body && Overlaps(body, point, radius)) found = [.. found, body];
        return found;
    }

    /// <summary>The first body that a sphere meets on its way. What it overlaps at the start is passed over.</summary>
    public CastHit? SphereCast(
        Vector3 origin, float radius, Vector3 direction, BodyLayers layers, float maxDistance = float.PositiveInfinity)
    {
        var way = direction.Flat().normalized;
        RigidBody? first = null;
        for (var i = 0; i < BodyCount; i++)
        {
            var body = Found(i, layers);
            if (body == null || body.position.X >= BoardFrame.ParkingX || Overlaps(body, origin, radius)) continue;
            var distance = CustomCollision.TimeUntilTouch((body.position - origin).Flat(), -way, radius + body.radius);
            if (distance >= 0 && distance <= maxDistance)
            {
                first = body;
                maxDistance = distance;
            }
        }
        if (first == null) return null;
        var normal = (origin.Flat() + way * maxDistance - first.position.Flat()).normalized;
        return new(first, maxDistance, new(normal.x, 0, normal.y));
    }

    int BodyCount => pieces.Count + nets.Length;

    RigidBody? Found(int index, BodyLayers layers)
    {
        var body = index < pieces.Count ? pieces[index] : nets[index - pieces.Count];
        return body.enabled && (body.layer & layers) != 0 ? body : null;
    }

    static bool Overlaps(RigidBody body, Vector3 point, float radius) =>
        (body.position - point).Flat().sqrMagnitude < (body.radius + radius) * (body.radius + radius);
}
