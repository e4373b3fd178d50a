using System.Numerics;
using Strivane.Carrom.Legacy;

namespace Strivane.Game.Modes.Legacy;

// What the searches ask of the board, and their geometry.
public sealed partial class SVAI
{
    const BodyLayers Obstacles = BodyLayers.InGame;

    static IEnumerable<LegacyCoin> ValidCoins => Rules.listTotalCoins.Where(IsCoinValid);

    static bool IsCoinValid(LegacyCoin coin)
    {
        if (coin._IsCoinActive != 1) return false;
        return IsFreeStyle ? IsFreeStyleCoinIsWalid(coin) : IsBlackWhiteCoinIsWalid(coin);
    }

    static bool IsFreeStyleCoinIsWalid(LegacyCoin coin) => coin.tag is Tags.Black or Tags.White;
    static bool IsBlackWhiteCoinIsWalid(LegacyCoin coin) => coin.tag == OwnColour;

    /// <summary>The tag of the computer's pucks in black and white.</summary>
    internal static string OwnColour => Hub.String_Toss == Constant.strHead ? Tags.Black : Tags.White;

    static bool IsOnSafePoint(Vector3 point) => !World.CheckSphere(point, strikerDiameter, Obstacles);

    static bool IsSafeCutReflectionPoint(Vector3 point, LegacyCoin coin) =>
        World.OverlapSphere(point, coinDiameter, Obstacles).All(body => body.owner == coin);

    static int CountOfCoinInRadius(Vector3 point) => World.OverlapSphere(point, 2 * strikerDiameter, Obstacles).Length;

    /// <summary>Where a striker that goes from one point towards another meets the puck; null if it meets anything else first.</summary>
    static CastHit? Reaches(LegacyCoin coin, Vector3 from, Vector3 towards) =>
        World.SphereCast(from, strikerDiameter, towards - from, Obstacles) is { } hit && hit.body.owner == coin ? hit : null;

    /// <summary>The free spots, in the order that suits a puck.</summary>
    IEnumerable<Vector3> SpotsFor(LegacyCoin coin)
    {
        UpdateStartCheckingPosition(coin.position);
        return listOfStrikerPosition.Where(IsOnSafePoint);
    }

    /// <summary>Orders the spots so that those which are likely to serve for a puck come first.</summary>
    public void UpdateStartCheckingPosition(Vector3 puck)
    {
        var isLeft = puck.X < 0;
        var isAtAnEnd = Math.Abs(puck.Z) > lastPositionOfX;
        if (isLeft == isAtAnEnd) SortPositionDescending();
        else SortPositionAscending();
        if (isAtAnEnd) return;
        var later = listOfStrikerPosition.TakeWhile(spot => isLeft ? spot.X < 2 * puck.X + 5 : spot.X > puck.X - 1).Count();
        listOfStrikerPosition = [.. listOfStrikerPosition[later..], .. listOfStrikerPosition[..later]];
    }

    void SortPositionAscending() => listOfStrikerPosition.Sort(static (a, b) => a.X.CompareTo(b.X));
    void SortPositionDescending() => listOfStrikerPosition.Sort(static (a, b) => b.X.CompareTo(a.X));

    static Vector3 CalculatePositionWithDegreeOffsetInDirection(Vector3 start, Vector3 end, float degree, float distance) =>
        end + BoardFrame.Forward(CalculateAngle(start, end) + degree) * distance;

    /// <summary>Where the stretch from the first point to the second crosses that from the third to the fourth.</summary>
    static bool LineLineIntersection(Vec2 p1, Vec2 p2, Vec2 p3, Vec2 p4, out Vec2 intersectionPoint)
    {
        var a = p2 - p1;
        var b = p3 - p4;
        var c = p1 - p3;
        var denominator = a.y * b.x - a.x * b.y;
        var alpha = (b.y * c.x - b.x * c.y) / denominator;
        var beta = (a.x * c.y - a.y * c.x) / denominator;
        intersectionPoint = p1 + a * alpha;
        return alpha is >= 0 and <= 1 && beta is >= 0 and <= 1;
    }

    /// <summary>The force for a path from the striker's spot over the point of contact to the pocket.</summary>
    public float CalculateForceFromTravelDistance(IReadOnlyList<Vector3> path, float factor)
    {
        var legs = path.Zip(path.Skip(1), Vector3.Distance).ToArray();
        var first = legs[0];
        var rest = legs.Skip(1).Sum();
        var isFirstLonger = first > rest;
        var forFirst = isFirstLonger ? 90 : 100;
        var forRest = isFirstLonger ? 70 : 60;
        var boost = first + rest < 5.7f ? 1.5f : 1;
        return Math.Min(rest * forRest + first * forFirst * boost * factor, normalStrikeFroce);
    }
}
