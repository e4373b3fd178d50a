namespace Strivane.Game;

/// <summary>Where a shot leads: to the first puck or wall, and on from there.</summary>
/// <param name="Contact">The striker's centre as it touches.</param>
/// <param name="Next">Where the way goes on: the touched puck's centre, or the striker's own at a wall.</param>
/// <param name="Direction">The unit vector of that way.</param>
/// <param name="IsPuck">Whether a puck is touched.</param>
public readonly record struct AimPath(Vec2 Contact, Vec2 Next, Vec2 Direction, bool IsPuck)
{
    /// <summary>Foretells a shot from a spot in a direction, a unit vector.</summary>
    public static AimPath Foretell(Engine engine, Vec2 from, Vec2 direction)
    {
        const float reach = BoardMeasures.StrikerRadius + BoardMeasures.PuckRadius;
        Coin? first = null;
        var way = float.PositiveInfinity;
        for (var id = 0; id < engine.totalCoinsLoaded; id++)
        {
            if (engine.entityManager.GetEntity(id) is not Coin { isActive: true } coin) continue;
            // What already overlaps the striker is pushed only by a shot towards it: its way is 0.
            var distance = CustomCollision.TimeUntilTouch(coin.ipos - from, -direction, reach);
            if (distance >= 0 && distance < way)
            {
                first = coin;
                way = distance;
            }
        }
        var walls = new Walls((Board)engine.entityManager.GetEntityByTag(CarromItemTag.Board)!);
        var toWall = CustomCollision.TimeUntilWall(from, direction, BoardMeasures.StrikerRadius, walls, out var wall);
        if (first != null && way <= toWall)
        {
            var contact = from + direction * way;
            return new(contact, first.ipos, (first.ipos - contact).normalized, IsPuck: true);
        }
        if (!float.IsFinite(toWall)) return new(from, from, direction, IsPuck: false);
        var bounce = from + direction * toWall;
        var isSide = wall is Walls.Wall.X1 or Walls.Wall.X2;
        var reflected = isSide ? new Vec2(-direction.x, direction.y) : new Vec2(direction.x, -direction.y);
        return new(bounce, bounce, reflected, IsPuck: false);
    }
}
