using System.Numerics;

namespace Strivane.Carrom.Legacy;

/// <summary>An older board without a scene, on which a server or a benchmark plays one shot.</summary>
public sealed class BareBoard
{
    public BareBoard(PhysicsContainer physics, IEnumerable<GameResourcesData> formation)
    {
        World = new(physics);
        foreach (var entry in formation.Where(static entry => entry.isActive == 1))
            Pucks[entry.id] = World.AddPuck(Tags.OfType(entry.type), BoardFrame.At(entry.x, entry.z));
        Striker = World.AddStriker(BoardFrame.At(0, -BoardMeasures.BaselineDistance));
        World.Stepping += Damp;
        foreach (var net in World.Nets) net.Entered += Pocket;
        foreach (var corner in World.Corners) corner.Stayed += piece => Draw(piece, corner);
    }

    public RigidWorld World { get; }
    public RigidBody Striker { get; }

    /// <summary>By their ids.</summary>
    public Dictionary<int, RigidBody> Pucks { get; } = [];

    /// <summary>In the order in which they fell; each lies on the centre of its net.</summary>
    public List<RigidBody> Pocketed { get; } = [];

    public bool IsMoving => World.Pieces.Any(static piece => piece.IsMoving);

    /// <summary>Gives the striker its force and takes the first step.</summary>
    public void Shoot(Vector3 from, float yaw, float force)
    {
        Striker.position = from;
        Striker.yaw = yaw;
        Striker.AddForce(Striker.forward * force);
        World.Step();
    }

    void Damp()
    {
        foreach (var puck in Pucks.Values) BoardForces.Damp(puck);
    }

    void Pocket(RigidBody piece)
    {
        piece.isTrigger = piece.isFrozen = true;
        Pocketed.Add(piece);
    }

    void Draw(RigidBody piece, RigidBody corner)
    {
        if (!BoardForces.Creeps(piece)) return;
        BoardForces.Pull(piece, corner.position, piece == Striker ? BoardForces.StrikerPull : BoardForces.PuckPull);
    }
}
