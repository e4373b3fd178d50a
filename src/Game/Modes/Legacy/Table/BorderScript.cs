using Strivane.Carrom.Legacy;

namespace Strivane.Game.Modes.Legacy;

/// <summary>Stops whatever has left the board, and takes a puck out of the scene until the shot is over.</summary>
public class BorderScript(BaseController controller)
{
    public void Watch(RigidBody border) => border.Entered += OnCollisionEnter;

    void OnCollisionEnter(RigidBody body)
    {
        body.velocity = default;
        if (body.owner is not LegacyCoin puck || puck.Parent != controller._CoinGroup) return;
        puck.Stop();
        // Online it falls on, and counts as pocketed.
        puck.position = controller.IsOnline ? LegacyCoin.Outside with { Y = LegacyCoin.FallenDepth } : LegacyCoin.Outside;
        body.isFrozen = true;
    }
}

/// <summary>The same below the board.</summary>
public sealed class CarpetScript(BaseController controller) : BorderScript(controller);
