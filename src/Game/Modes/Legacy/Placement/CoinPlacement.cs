using System.Numerics;
using Strivane.Carrom.Legacy;

namespace Strivane.Game.Modes.Legacy;

/// <summary>Lays nineteen pucks in two rings round the first, as its scene starts.</summary>
public sealed class CoinPlacement(IReadOnlyList<RigidBody> coinHolder) : Node(nameof(CoinPlacement))
{
    /// <summary>Which pucks lie how many radii out, every 60 degrees from which angle on.</summary>
    static readonly (int[] Pucks, float Radii, float First)[] rings =
        [([1, 10, 2, 11, 3, 12], 1, 30), ([4, 5, 6, 7, 8, 9], 2, 30), ([13, 14, 15, 16, 17, 18], MathF.Sqrt(3), 60)];

    /// <summary>From one puck to its neighbour.</summary>
    public float radius = 0.5346f;

    public IReadOnlyList<RigidBody> CoinHolder => coinHolder;

    protected override void OnStart()
    {
        var height = new Vector3(0, CoinHolder[0].position.Y, 0);
        foreach (var (pucks, radii, first) in rings)
        {
            foreach (var (i, puck) in pucks.Index())
            {
                var outwards = BoardFrame.Forward(90 - first - 60 * i);
                CoinHolder[puck].position = height + outwards * radii * radius;
            }
        }
    }
}
