using System.Numerics;
using Strivane.Carrom.Legacy;

namespace Strivane.Game.Modes.Legacy;

/// <summary>The picture of a rigid body, with its shadow.</summary>
public sealed class BodyRenderer(RigidWorld world, RigidBody body, PieceView view)
{
    Vector3? lastSeen;

    public PieceView View => view;

    /// <summary>Switched off, the picture sinks away where it was last seen.</summary>
    public bool enabled { get; set; } = true;

    /// <summary>The body is taken away in the very step in which it falls: its picture still goes into the pocket.</summary>
    public void FallInto(RigidBody net) => lastSeen = net.position;

    internal static void Park(PieceView piece)
    {
        piece.Body.setXY(BoardFrame.ParkingX, 0);
        piece.Body.isActive = false;
    }

    internal void Follow()
    {
        var place = lastSeen ?? (enabled ? world.Drawn(body) : null);
        if (place is { } at) view.Body.setXY(at.X, at.Z);
        view.Body.isShown = view.Body.isActive = place != null;
        lastSeen = null;
    }
}
