using System.Numerics;
using Strivane.Carrom.Legacy;

namespace Strivane.Game.Modes.Legacy;

/// <summary>What the help scene's striker and puck share: a body with its picture, a rest test, and the way back after a miss.</summary>
public abstract class HelpPiece : Node
{
    const float ReturnTime = 0.5f, MovedSquared = 0.1f;

    Vector3 lastMovingAt;

    protected HelpPiece(string name, SVHelpController help, RigidBody body, CarromItemTag kind) : base(name)
    {
        Help = help;
        Body = body;
        Picture = help.Table.Show(body, kind);
    }

    public RigidBody Body { get; }
    public BodyRenderer Picture { get; }

    protected SVHelpController Help { get; }

    /// <summary>It passes through whatever lies on the way.</summary>
    public Tween Return(Vector3 to)
    {
        var start = Body.position;
        Body.velocity = default;
        Body.isTrigger = true;
        return Count(0, 1, ReturnTime, part =>
        {
            Body.position = part < 1 ? Vector3.Lerp(start, to, part) : to;
            Body.isTrigger = part < 1;
        });
    }

    /// <summary>Whether it has got away from where it was last found moving.</summary>
    protected bool HasMoved(Vector3 position)
    {
        if (Vector3.DistanceSquared(position, lastMovingAt) <= MovedSquared) return false;
        lastMovingAt = position;
        return true;
    }
}
