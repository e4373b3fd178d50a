namespace Strivane.Carrom;

/// <summary>
/// A place for every puck that must come back, however the others lie: one that lay on another would push it away with the next shot,
/// and with a puck missing a match couldn't be finished.
/// </summary>
public static class FreeSpots
{
    const float Apart = 2 * BoardMeasures.PuckRadius, Step = 1.05f * Apart;
    const int Reach = 5;

    /// <summary>Returns pucks to the board; they can be seen a moment later.</summary>
    public static void PutBack(Engine engine, Coin[] pucks)
    {
        foreach (var (puck, spot) in pucks.Zip(Find(engine, pucks.Length)))
        {
            puck.setXY(spot.x, spot.y);
            puck.SetActiveBeforeAnimationComplete(MatchJudge.ReturnTime);
        }
    }

    /// <summary>The usual spots round the centre as far as they are free, then the nearest free ones of a grid.</summary>
    public static List<Vec2> Find(Engine engine, int count)
    {
        List<Vec2> found = [];
        if (count == 0) return found;
        var onBoard = engine.entityManager.listEntity.Where(static body => body is Coin { isActive: true });
        var pucks = onBoard.Select(static puck => puck.ipos).ToArray();
        var usual = RefactorGamePlayUtility.FindAvailablePosListForCoinPlacement(engine, count, engine.totalCoinsLoaded);
        foreach (var spot in usual.Concat(Grid()))
        {
            if (pucks.Concat(found).All(other => Vec2.Distance(other, spot) >= Apart)) found.Add(spot);
            if (found.Count == count) break;
        }
        return found;
    }

    // A puck bars four of these 121 at most, and a board carries 19.
    static IEnumerable<Vec2> Grid() =>
        from x in Enumerable.Range(-Reach, 2 * Reach + 1)
        from y in Enumerable.Range(-Reach, 2 * Reach + 1)
        orderby x * x + y * y
        select new Vec2(x * Step, y * Step);
}
