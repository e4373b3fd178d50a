/*
 * Builds the shot backwards: from the pocket through the puck to a side of the board, and from
 * there, mirrored, to the baseline. GetShotData pairs playable pucks with two pockets, Rebound
 * checks each leg for pucks in the way, and GetNormal finds the side. The queen and end game
 * arguments play no part.
 */
namespace Strivane.Carrom;

/// <summary>Reaches a puck from behind after one bounce off a side of the board.</summary>
public sealed class AIMoveReboundShot : IAIMove
{
    public StrikerShotData? GetShotData(AIData aiData, Coin? queen = null, bool isEndGame = false)
    {
        StrikerShotData? found = null;
        // Only the two pockets nearest to the start of the baseline are tried.
        foreach (var pocket in aiData.pocketList.OrderBy(pocket => (pocket - aiData.baseline.Start).sqrMagnitude).Take(2))
        {
            foreach (var coin in aiData.GetValidCoins())
            {
                if (aiData.FindsFirst(pocket, coin.ipos, aiData.puckRadius))
                    found = Rebound(aiData, coin, pocket) ?? found;
            }
        }
        return found;
    }

    static StrikerShotData? Rebound(AIData aiData, Coin coin, Vec2 pocket)
    {
        var target = coin.ipos;
        var direction = (target - pocket).normalized;
        // The puck itself lies where this cast begins, so it is excepted; any other puck on the
        // way to the side rules the shot out.
        if (aiData.Cast(target, direction, aiData.strikerRadius, except: target) is not null
            || GetNormal(target, target + direction * 2000, out var wall) is not { } normal)
        {
            return null;
        }

        // Mirrors the direction at the side: (0.6, 0.8) with the normal (0, 1) becomes (0.6,
        // -0.8).
        var reflected = direction - normal * (2 * Vec2.Dot(direction, normal));
        return aiData.CrossBaseline(wall, wall + reflected * 20) is { } start
            && aiData.IsOnSafePoint(start)
            && aiData.Cast(start, (wall - start).normalized, aiData.strikerRadius, aiData.strikerRadius) is null
            ? aiData.Shoot(coin, start, wall, target, pocket)
            : null;
    }

    // The outward normal of the side that the segment crosses: bottom, top, left, right.
    static Vec2? GetNormal(Vec2 line1, Vec2 line2, out Vec2 wallStrikerHitPoint)
    {
        const float side = BoardMeasures.InnerSide / 2;
        Vec2 leftBot = new(-side, -side), rightBot = new(side, -side), leftTop = new(-side, side), rightTop = new(side, side);
        if (AIUtility.LineSegmentsIntersection(line1, line2, leftBot, rightBot, out wallStrikerHitPoint))
            return new(0, -1);
        if (AIUtility.LineSegmentsIntersection(line1, line2, leftTop, rightTop, out wallStrikerHitPoint))
            return new(0, 1);
        if (AIUtility.LineSegmentsIntersection(line1, line2, leftBot, leftTop, out wallStrikerHitPoint))
            return new(-1, 0);
        if (AIUtility.LineSegmentsIntersection(line1, line2, rightBot, rightTop, out wallStrikerHitPoint))
            return new(1, 0);
        return null;
    }
}
