using System.Numerics;
using Strivane.Carrom.Legacy;

namespace Strivane.Game.Modes.Legacy;

/// <summary>The pucks of the board, in the order in which they were laid. Turning it turns them about the centre.</summary>
public sealed class CoinGroup() : Node("CoinGroup")
{
    readonly Dictionary<LegacyCoin, Vector3> unturned = [];

    public IEnumerable<LegacyCoin> Pucks => Children.OfType<LegacyCoin>();

    /// <summary>Degrees clockwise from how the formation was laid, from 0 up to 360.</summary>
    public float yaw
    {
        get;
        set
        {
            field = BoardFrame.Wrapped(value);
            var turn = Matrix4x4.CreateRotationY(float.DegreesToRadians(field));
            foreach (var puck in Pucks.Where(static puck => puck._IsCoinActive == 1))
            {
                unturned.TryAdd(puck, puck.position);
                puck.position = Vector3.Transform(unturned[puck], turn);
            }
        }
    }
}
