namespace Strivane.Carrom;

/// <summary>The board as the computer sees it from its seat. Pucks are live; what lies still is looked up once for a match.</summary>
public sealed class AIData
{
    const float SpotStep = 0.1f, CushionGap = 0.1f;

    readonly Engine engine;
    readonly ApplyRulesOnPocketed rules;
    Vec2[] positions = [];

    public AIData(Engine engine, ApplyRulesOnPocketed rules, int seat)
    {
        this.engine = engine;
        this.rules = rules;
        this.seat = seat;
        pucks = [.. engine.entityManager.listEntity.OfType<Coin>()];
        queen = Array.Find(pucks, puck => puck.tag == CarromItemTag.Q);
        pocketList = [.. engine.entityManager.listEntity.OfType<Pocket>().Select(pocket => pocket.ipos)];
        var line = engine.GetBoardConfig().GetTurnInfo(seat);
        baseline = (line.strikerBound1, line.strikerBound2);
        strikerPositions = [.. CreateStrikerPositions()];
    }

    public int seat { get; }
    public Coin[] pucks { get; }
    public Coin? queen { get; }
    public Vec2[] pocketList { get; }
    public (Vec2 Start, Vec2 End) baseline { get; }

    /// <summary>The spots of the baseline that are tried, from its start on.</summary>
    public Vec2[] strikerPositions { get; }

    public float strikerRadius => BoardMeasures.StrikerRadius;
    public float puckRadius => BoardMeasures.PuckRadius;
    public float strikerFriction => engine.carromCustomPhyConfig.striker.friction;
    public float puckFriction => engine.carromCustomPhyConfig.coins.friction;

    /// <summary>Looks where the pucks lie now.</summary>
    public void Refresh() => positions = [.. pucks.Where(puck => puck.isActive).Select(puck => puck.ipos)];

    /// <summary>The pucks that the seat may play: its own and the queen.</summary>
    public IEnumerable<Coin> GetValidCoins() => pucks.Where(IsCoinValid);

    public bool IsCoinValid(Coin coin) => coin.isActive
        && (!engine.settings.isBlackWhite || coin.tag == CarromItemTag.Q || coin.tag == engine.settings.GetPlayerCoinTypeOnIndex(seat));

    public int GetPlayerPocketedCount() => rules.GetPlayerPocketedCount(Seats.SideOf(seat));

    /// <summary>Whether the queen is all that may be struck: one more puck would be the last.</summary>
    /// <param name="playerMaxPuck">Pucks of a side.</param>
    public bool IsEndGame(int playerMaxPuck) => queen is { isActive: true } && !rules.IsQueenCovered()
        && (engine.settings.isBlackWhite
            ? GetPlayerPocketedCount() >= playerMaxPuck - 1
            : rules.GetTotalPocketedCount() >= Seats.Sides * playerMaxPuck - 1);

    /// <summary>Whether the striker can stand there; touching a puck is allowed.</summary>
    public bool IsOnSafePoint(Vec2 strikerPos) =>
        !BoardConfig.IsStrikerOverlapigFound(strikerPos, positions, strikerRadius, puckRadius, out _);

    /// <summary>Whether the striker would stand there without so much as touching a puck.</summary>
    public bool IsClearOfPucks(Vec2 strikerPos) =>
        !pucks.Any(puck => puck.isActive && AIUtility.CircleAndCircleInterSection(strikerPos, strikerRadius, puck.ipos, puckRadius) > 0);

    public bool IsAtCushion(Coin coin) =>
        BoardMeasures.InnerSide / 2 - Math.Max(MathF.Abs(coin.x), MathF.Abs(coin.y)) < puckRadius + CushionGap;

    /// <summary>Where a way crosses the baseline.</summary>
    public Vec2? CrossBaseline(Vec2 from, Vec2 to) =>
        AIUtility.LineSegmentsIntersection(from, to, baseline.Start, baseline.End, out var crossing) ? crossing : null;

    /// <summary>What a moving circle meets first, if anything.</summary>
    /// <param name="except">A puck that isn't in the way: the one that moves.</param>
    public Vec2? Cast(Vec2 from, Vec2 direction, float radius, float? targetRadius = null, Vec2? except = null)
    {
        var targets = except is null ? positions : Array.FindAll(positions, position => position != except);
        return CustomCollision.CircleCast(from, radius, direction, targetRadius ?? puckRadius, targets, out var met) ? met : null;
    }

    /// <summary>Whether a circle on its way to a puck meets that puck before any other.</summary>
    public bool FindsFirst(Vec2 from, Vec2 puck, float radius) => Cast(from, (puck - from).normalized, radius) == puck;

    /// <summary>Whether a circle can go from one puck or spot to another without meeting a third.</summary>
    public bool IsPathValid(Vec2 from, Vec2 to, float radius) =>
        Cast(from, (to - from).normalized, radius, except: from) is not { } met || met == to;

    /// <summary>A shot along a path: the striker's spot, what it heads for, and on to the pocket.</summary>
    public StrikerShotData Shoot(Coin coin, params ReadOnlySpan<Vec2> path) => new()
    {
        pos = path[0],
        velocity = AIUtility.CalculateValocity(path[0], path[1], CalculateForceFromTravelDistance(path)),
        coinsInRadius = CountOfCoinInRadius(coin.ipos),
    };

    /// <summary>The speed that carries a hit along a path.</summary>
    public static float CalculateForceFromTravelDistance(ReadOnlySpan<Vec2> path)
    {
        var first = Vec2.Distance(path[0], path[1]);
        var rest = 0f;
        for (var i = 2; i < path.Length; i++)
            rest += Vec2.Distance(path[i - 1], path[i]);
        var (a, c) = first > rest ? (2f, 1.4f) : (2.4f, 1.3f);
        var b = first + rest < 5.7f ? 1.5f : 1;
        return Math.Min(rest * c + first * a * b, StrikerShotData.MaxForce);
    }

    /// <summary>
    /// The speed with which the striker runs so far. On a slick board its least friction stops it, long before its share would.
    /// </summary>
    public float GetSpeedToRun(float way)
    {
        var braking = engine.carromCustomPhyConfig.striker.mFriction / CustomPhysics.FixedTimeStamp;
        var speed = MathF.Sqrt(2 * braking * way);
        return speed * strikerFriction <= braking ? speed : way * strikerFriction + braking / (2 * strikerFriction);
    }

    // The circle around the puck is two strikers wide; a puck wholly inside it doesn't count.
    int CountOfCoinInRadius(Vec2 coin) => positions.Count(position => position != coin
        && AIUtility.CircleAndCircleInterSection(coin, 2 * strikerRadius, position, puckRadius) > 0);

    IEnumerable<Vec2> CreateStrikerPositions()
    {
        var direction = (baseline.End - baseline.Start).normalized;
        var length = Vec2.Distance(baseline.Start, baseline.End);
        for (var t = 0f; t <= length; t += SpotStep)
            yield return baseline.Start + direction * t;
    }
}
