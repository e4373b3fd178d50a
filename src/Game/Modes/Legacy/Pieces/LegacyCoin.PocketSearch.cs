/*
 * Collects the pockets that a puck can be sent to, adding a candidate for each to the match's
 * _SelectedCoins2. DirectionToNetSelection has FindDirection work out the four directions, then
 * casts once for each pocket. NetNo and MainDirectionToNet carry the pocket into CoinSphereCast,
 * so both must be set before it runs.
 */
using System.Numerics;
using Strivane.Carrom.Legacy;

namespace Strivane.Game.Modes.Legacy;

// Which pockets a puck has a free way to, for the older of the two computer players.
public sealed partial class LegacyCoin
{
    const float Corner = 4.98f, FarBand = 3.74f, ProbeRadius = 0.2572741f;

    /// <summary>
    /// Pocket n is at index n - 1: 1 and 2 have negative Z, 3 and 4 positive.
    /// </summary>
    static readonly (float X, float Z)[] corners = [(-Corner, -Corner), (Corner, -Corner), (Corner, Corner), (-Corner, Corner)];

    public Vector3 Direction1, Direction2, Direction3, Direction4, MainDirectionToNet, DirectionToStriker;

    /// <summary>The pocket of the search under way, 1 to 4.</summary>
    public int NetNo;

    public float TempCoinToNetDist;

    /// <summary>Adds each of them to the controller's candidates.</summary>
    public void DirectionToNetSelection()
    {
        if (_IsCoinActive == 0) return;
        FindDirection();
        foreach (var (index, direction) in new[] { Direction1, Direction2, Direction3, Direction4 }.Index())
        {
            NetNo = index + 1;
            MainDirectionToNet = direction;
            CoinSphereCast();
        }
    }

    public void FindDirection()
    {
        // Points from the striker to the puck, not the other way round.
        DirectionToStriker = Vector3.Normalize(position - Controller.StrikerController.svStriker.position);
        Direction1 = Towards(1);
        Direction2 = Towards(2);
        Direction3 = Towards(3);
        Direction4 = Towards(4);

        Vector3 Towards(int net) => Vector3.Normalize(CornerOf(net) - position);
    }

    public void CoinSphereCast()
    {
        var hit = Controller.World.SphereCast(position, ProbeRadius, MainDirectionToNet, BodyLayers.InGame);
        // Pockets 3 and 4 count only for a puck beyond Z 3.74, 1 and 2 only for the others; at Z 0
        // that leaves 1 and 2.
        var isOnNetsSide = (NetNo > 2) == (position.Z > FarBand);
        var match = Match;
        // Whatever else the sphere meets first rules the pocket out.
        if (match == null || hit?.body.tag != Tags.Net || !isOnNetsSide) return;
        var way = CornerOf(NetNo) - position;
        TempCoinToNetDist = way.Length();
        match._MySelectCoinStruct = new()
        {
            _StructCoin = this,
            _StructDist = TempCoinToNetDist,
            _StructNetAngle = float.RadiansToDegrees(MathF.Atan2(way.Z, way.X)),
            _StructNetNo = NetNo,
            _StructNetPoint = CornerOf(NetNo),
        };
        match._SelectedCoins2.Add(match._MySelectCoinStruct);
    }

    Vector3 CornerOf(int net) => new(corners[net - 1].X, position.Y, corners[net - 1].Z);
}
