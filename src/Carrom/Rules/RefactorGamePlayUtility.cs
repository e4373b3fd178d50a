namespace Strivane.Carrom;

/// <summary>Finds free spots near the centre for pucks that come back.</summary>
public static class RefactorGamePlayUtility
{
    const float Gap = 0.02f;

    /// <summary>As many free spots as asked for, or fewer on a crowded board: the centre first, then ring after ring round it.</summary>
    /// <param name="maxCount">How many pieces, from the first on, can stand in the way.</param>
    public static List<Vec2> FindAvailablePosListForCoinPlacement(Engine engine, int count, int maxCount)
    {
        var found = new List<Vec2>();
        if (count == 0) return found;
        const float spacing = 2 * (BoardMeasures.PuckRadius + Gap);
        const int ringCount = (int)(BoardMeasures.InnerSide * 0.5f / spacing);
        var pieces = engine.entityManager.listEntity.Take(maxCount).Where(piece => piece.isActive).Select(piece => piece.ipos).ToArray();

        for (var ring = 0; ring < ringCount - 1 && found.Count < count; ring++)
        {
            var capacity = ring == 0 ? 1 : 6 * ring;
            var radius = spacing * ring;
            var occupied = pieces.Where(piece => ring == 0
                ? piece.magnitude < spacing
                : piece.magnitude > radius - spacing && piece.magnitude < radius + spacing).Take(capacity).ToList();
            while (found.Count < count && occupied.Count < capacity)
            {
                if (FindFreeAngle(occupied, 360f / capacity) is not { } angle)
                {
                    engine.log?.Invoke($"no more placements found:{ring}");
                    break;
                }
                var (sin, cos) = MathF.SinCos(angle * (MathF.PI / 180));
                var spot = new Vec2(radius * cos, radius * sin);
                engine.log?.Invoke($"fp positions:x{spot.x}");
                engine.log?.Invoke($"fp positions:y{spot.y}");
                occupied.Add(spot);
                found.Add(spot);
            }
        }
        if (found.Count < count)
            engine.logError?.Invoke($"Server Expecting more FP points : expected:{count} received:{found.Count}");
        return found;
    }

    // One sector below the upper end of the first gap that is two sectors wide.
    static float? FindFreeAngle(List<Vec2> occupied, float sector)
    {
        if (occupied.Count == 0) return 0;
        float[] angles = [0, .. occupied.Select(AIUtility.AngleOf).Order(), 360];
        for (var i = 1; i < angles.Length; i++)
        {
            if (angles[i] - angles[i - 1] >= 2 * sector) return angles[i] - sector;
        }
        return null;
    }
}
