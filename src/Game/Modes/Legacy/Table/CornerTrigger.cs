using System.Numerics;
using Strivane.Carrom.Legacy;

namespace Strivane.Game.Modes.Legacy;

/// <summary>Draws a puck that creeps past a pocket into it.</summary>
public class CornerTrigger(BodyLayers drawn = BodyLayers.Pucks, float force = BoardForces.PuckPull)
{
    public void Watch(RigidBody corner) => corner.Stayed += body =>
    {
        if (body.layer == drawn && BoardForces.Creeps(body)) ApplyForce(body, corner.position);
    };

    public void ApplyForce(RigidBody body, Vector3 position) => BoardForces.Pull(body, position, force);
}

/// <summary>The same for the striker, with half the force.</summary>
public sealed class CornerTriggerStriker() : CornerTrigger(BodyLayers.Striker, BoardForces.StrikerPull);
