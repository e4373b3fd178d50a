using System.Collections.Immutable;

namespace Strivane.Carrom;

/// <summary>The seats round the board: their baselines, and free spots for the striker on them.</summary>
public sealed class BoardConfig(Engine engine)
{
    /// <summary>A seat's baseline, from its player's left to the right, and where the striker stands when the turn begins.</summary>
    public readonly record struct TurnInfo(Vec2 strikerBound1, Vec2 strikerBound2, Vec2 strikerEntry);

    const float Distance = BoardMeasures.BaselineDistance, Reach = BoardMeasures.BaselineReach;

    /// <summary>The baselines: bottom, top, right, left.</summary>
    public static readonly ImmutableArray<TurnInfo> turnInfos =
    [
        new(new(-Reach, -Distance), new(Reach, -Distance), new(0, -Distance)),
        new(new(Reach, Distance), new(-Reach, Distance), new(0, Distance)),
        new(new(Distance, -Reach), new(Distance, Reach), new(Distance, 0)),
        new(new(-Distance, Reach), new(-Distance, -Reach), new(-Distance, 0)),
    ];

    /// <summary>The baseline of a seat. At a board for four the seats go round the board.</summary>
    public TurnInfo GetTurnInfo(int index) => turnInfos[(engine.numberOfPlayers, index, engine.isAntiClockWise) switch
    {
        (4, 2, _) => 1,
        (4, 1, true) or (4, 3, false) => 3,
        (4, 1, false) or (4, 3, true) => 2,
        _ => index,
    }];

    /// <summary>The spot on a seat's baseline: 0 is its left end, 1 its right end; not clamped.</summary>
    public Vec2 GetPosition(int index, float factor)
    {
        var seat = GetTurnInfo(index);
        return Vec2.Lerp(seat.strikerBound1, seat.strikerBound2, factor);
    }

    public Vec2 GetStrikerEtryPosition(int index) => GetTurnInfo(index).strikerEntry;

    public float GetBoundFactorOfStriker(int index, Vec2 strikerPos)
    {
        var seat = GetTurnInfo(index);
        return Vec2.Distance(strikerPos, seat.strikerBound1) / Vec2.Distance(seat.strikerBound2, seat.strikerBound1);
    }

    /// <summary>Half the height that the board's camera shows on a screen of this size.</summary>
    public static float GetOrthographicCameraSize(float width, float height) => (height / width) switch
    {
        < 1.3f => 9.3f,
        <= 1.6f => 9.5f,
        _ => 2 * BoardMeasures.CameraBound * 0.48f * height / width,
    };

    /// <summary>Whether a puck overlaps the striker, and the first one that does.</summary>
    public static bool IsStrikerOverlapigFound(
        Vec2 strikerPos, ReadOnlySpan<Vec2> coins, float radiusStriker, float radiusCoin, out Vec2 overlappingCoin)
    {
        foreach (var coin in coins)
            if (Vec2.Distance(coin, strikerPos) < radiusStriker + radiusCoin)
            {
                overlappingCoin = coin;
                return true;
            }
        overlappingCoin = default;
        return false;
    }

    /// <summary>
    /// The free spot for the striker that lies next on the way to the left end of the baseline, otherwise to the right end;
    /// (0, 0) if there is none.
    /// </summary>
    /// <param name="boundFactor">Where on the baseline that is; 0 without a free spot.</param>
    public Vec2 GetOverlapingResolvedPos(
        int index, Vec2 strikerPos, ReadOnlySpan<Vec2> coins, float radiusStriker, float radiusCoin, out float boundFactor)
    {
        boundFactor = 0;
        var seat = GetTurnInfo(index);
        var spot = strikerPos;
        if (IsStrikerOverlapigFound(strikerPos, coins, radiusStriker, radiusCoin, out var coin)
            && !FindThePlacement(seat.strikerBound1, coin, strikerPos, coins, radiusStriker, radiusCoin, out spot)
            && !FindThePlacement(seat.strikerBound2, coin, strikerPos, coins, radiusStriker, radiusCoin, out spot))
            return default;
        boundFactor = GetBoundFactorOfStriker(index, spot);
        return spot;
    }

    /// <summary>Walks the striker towards one end of the baseline, past each puck that it overlaps.</summary>
    static bool FindThePlacement(
        Vec2 bound, Vec2 coin, Vec2 striker, ReadOnlySpan<Vec2> coins, float radiusStriker, float radiusCoin, out Vec2 spot)
    {
        spot = striker;
        var touching = radiusStriker + radiusCoin;
        for (var round = 0; ; round++)
        {
            var apart = Vec2.Distance(striker, coin);
            var isPast = Vec2.Distance(spot, bound) < Vec2.Distance(coin, bound);
            var step = isPast ? touching - apart : apart + (touching - apart);
            // A step may lead back to where the two touch; rounding can make them overlap there again, and again.
            if (step >= 0 || round < 50) spot = spot.MoveTowards(bound, step);
            if (!IsStrikerOverlapigFound(spot, coins, radiusStriker, radiusCoin, out var next)) return true;
            if (next == coin) spot = spot.MoveTowards(bound, radiusCoin);
            if (Vec2.Distance(spot, bound) < 0.1f) return false;
            striker = spot;
            coin = next;
        }
    }
}
