namespace Strivane.Carrom;

/// <summary>The board: its bodies, whose turn it is, and each shot from waiting through rolling back to waiting.</summary>
/// <remarks>
/// It moves only when its owner calls <see cref="Update"/>, tells what happens through <see cref="eventData"/>, and knows no rules.
/// </remarks>
public sealed class Engine
{
    /// <summary>Nine of each colour and the queen.</summary>
    public const int MaxPucks = 19;

    // For a white puck, a black one and the queen.
    static readonly string[] ResetLogs = ["Reset White Puck ", "Reset Black Puck ", "Reset White Quick "];

    internal readonly List<PocketingAnimation> falls = [];
    readonly List<(CarromItemTag tag, Vec2 position)> loadingList = [];
    Entity[] all = [];
    StateController? stateController;

    public Engine(MatchSettings settings)
    {
        this.settings = settings;
        carromCustomPhyConfig = settings.physics.Copy();
        numberOfPlayers = settings.numberOfPlayers;
        isAntiClockWise = settings.isAntiClockWise;
        entityManager = new(this);
        turnHandler = new(this);
        cameraManager = new(this);
        physics = new(entityManager.motion);
    }

    /// <summary>An engine with the pieces of its settings on the board, waiting for a turn.</summary>
    public static Engine Load(MatchSettings settings)
    {
        var engine = new Engine(settings);
        foreach (var piece in settings.coinFormationInfo)
            engine.AddItemInLoadingList(piece.tag, piece.x, piece.z);
        engine.AddItemInLoadingList(CarromItemTag.Striker, 0, -BoardMeasures.BaselineDistance);
        foreach (var pocket in Formations.Pockets)
            engine.AddItemInLoadingList(CarromItemTag.Pocket, pocket.x, pocket.y);
        engine.AddItemInLoadingList(CarromItemTag.Board, 0, 0);
        engine.Init();
        engine.ApplyCustomConfig();
        return engine;
    }

    public MatchSettings settings { get; }
    public EntityManager entityManager { get; }
    public TurnHandler turnHandler { get; }
    public CameraManager cameraManager { get; }
    public EventData eventData { get; } = new();
    public CustomPhysics physics { get; }

    /// <summary>The configuration in use; call <see cref="ApplyCustomConfig"/> after a change.</summary>
    public CarromCustomPhyConfig carromCustomPhyConfig { get; set; }

    public UserInputType currInputType { get; set; }
    public int numberOfPlayers { get; set; }
    public bool isAntiClockWise { get; set; }

    /// <summary>Pucks that the board was loaded with.</summary>
    public int totalCoinsLoaded { get; private set; }

    /// <summary>Hear log lines; they are formed only for a listener.</summary>
    public Action<string>? log, logError;

    /// <summary>Hears a line for every contact. They are formed inside a step, so a match doesn't listen.</summary>
    public Action<string>? logContact;

    /// <summary>How far the running step has come, 0 to 1; see <see cref="Entity.drawn"/>.</summary>
    public float stepFraction => GetCurrentState() == EngineState.InPhysicsLoop ? physics.stepFraction : 1;

    internal float frameTime { get; private set; }
    internal ReadOnlySpan<Entity> bodies => all;

    /// <summary>Queues a piece for <see cref="Init"/>: first the pucks, then the striker, the pockets and the board.</summary>
    public void AddItemInLoadingList(CarromItemTag tag, float x, float y)
    {
        if (Refuses(x, y, "position")) return;
        if (tag <= CarromItemTag.Q && loadingList.Count(item => item.tag <= CarromItemTag.Q) == MaxPucks)
            logError?.Invoke($"Refused a puck: a board carries at most {MaxPucks}");
        else
            loadingList.Add((tag, new(x, y)));
    }

    /// <summary>Makes the queued pieces; afterwards the engine waits for a turn.</summary>
    public void Init()
    {
        stateController = new(new StateLoading(this));
        stateController.Register(new StateWaitForTurn(this));
        stateController.Register(new EmptyState((byte)EngineState.WaitingForUserInput));
        stateController.Register(new StateInPhysicsLoop(this));
        stateController.Start();
    }

    /// <summary>Moves everything by one frame, also between shots.</summary>
    public void Update(float frameTime)
    {
        this.frameTime = frameTime;
        var running = falls.Count;
        stateController?.Update();
        for (var i = 0; i < running; i++)
            falls[i].Update(frameTime);
        falls.RemoveAll(static fall => !fall.isPocketing);
        foreach (var body in all)
            body.Update(frameTime);
    }

    /// <summary>Drops the listeners of the board's events, when its scene ends.</summary>
    public void OnDisable() => eventData.Clear();

    public EngineState GetCurrentState() => (EngineState)(stateController?.GetCurrnetState() ?? 0);

    public void ChangeState(EngineState state) => stateController!.ChangeState(stateController.GetState((byte)state));

    /// <summary>Gives a seat the turn; ignored while pieces roll.</summary>
    public void SetTurn(int turnId)
    {
        if (GetCurrentState() is not (EngineState.WaitingForTurn or EngineState.WaitingForUserInput)) return;
        turnHandler.currentTurn = turnId;
        ChangeState(EngineState.WaitingForUserInput);
    }

    /// <summary>
    /// Gives a seat the turn, with the striker as near to the middle of its baseline as the pucks allow;
    /// false if they leave no spot.
    /// </summary>
    public bool BeginTurn(int seat)
    {
        SetTurn(seat);
        turnHandler.allowStrikerInteractionForTurnNo = seat;
        SetStrikerPosBasedOnBounds(0.5f);
        ResolveOverlapingOnStrip(out var factor);
        return factor >= 0;
    }

    public void TriggerStriker(Vec2 velocity) => TriggerStriker(velocity.x, velocity.y);

    /// <summary>Shoots the striker; ignored unless a seat has the turn and nothing rolls.</summary>
    public void TriggerStriker(float vx, float vy)
    {
        if (GetCurrentState() != EngineState.WaitingForUserInput || Refuses(vx, vy, "velocity")) return;
        var striker = turnHandler.currentStriker;
        striker.Return();
        striker.setVXY(vx, vy);
        ChangeState(EngineState.InPhysicsLoop);
        eventData.onStrikerTriggered?.Invoke(striker);
    }

    public void SetStrikerPos(float x, float y)
    {
        if (GetCurrentState() == EngineState.WaitingForUserInput) turnHandler.SetStrikerPos(x, y);
    }

    /// <summary>Puts the striker on the baseline of the seat that has the turn: 0 is its left end, 1 its right end.</summary>
    public void SetStrikerPosBasedOnBounds(float factor)
    {
        var spot = GetBoardConfig().GetPosition(turnHandler.currentTurn, factor);
        SetStrikerPos(spot.x, spot.y);
    }

    /// <summary>Moves the striker along its baseline until it overlaps no puck.</summary>
    /// <param name="boundFactor">Where on the baseline that is; -1 without a free spot.</param>
    public void ResolveOverlapingOnStrip(out float boundFactor)
    {
        // Unused entries stay at the centre, as if a puck lay there.
        Span<Vec2> coins = stackalloc Vec2[MaxPucks];
        coins.Clear();
        for (var i = 0; i < totalCoinsLoaded; i++)
            coins[i] = all[i].isActive ? all[i].ipos : default;
        var striker = turnHandler.currentStriker;
        var spot = GetBoardConfig().GetOverlapingResolvedPos(
            turnHandler.currentTurn, striker.ipos, coins, striker.radius, BoardMeasures.PuckRadius, out boundFactor);
        if (spot == Vec2.zero)
        {
            boundFactor = -1;
            logError?.Invoke("Extream case found : there is no place for striker");
        }
        else
            SetStrikerPos(spot.x, spot.y);
    }

    public Vec2 GetStrikerEntryPos(int index) => GetBoardConfig().GetStrikerEtryPosition(index);

    public BoardConfig GetBoardConfig() => ((Board)entityManager.GetEntityByTag(CarromItemTag.Board)!).pBoardConfig;

    /// <summary>Copies the configuration into the pucks and the striker.</summary>
    public void ApplyCustomConfig()
    {
        var config = carromCustomPhyConfig;
        foreach (var piece in all.OfType<Piece>())
        {
            CarromCustomPhyConfig.Piece values = piece is Coin ? config.coins : config.striker;
            var properties = piece.phyProperties;
            properties.mass = values.mass;
            properties.maxFriction = values.friction;
            properties.minFriction = values.mFriction;
            properties.powerLimitForFall = values.pPower;
            properties.fallSpeed = values.fSpeed;
            properties.wallStiffnessAngle = values.wsAngle;
            properties.allowStiffenessForSideWall = values.wsAngleSideWall;
            if (piece is Coin) properties.torqueMultiplier = config.coins.tMultiplier;
            entityManager.motion.maxFriction[piece.id] = properties.maxFriction;
            entityManager.motion.minFriction[piece.id] = properties.minFriction;
        }
    }

    /// <summary>Returns to the match's own physics, after a power-up or a tuning. The shooter's striker must be selected anew.</summary>
    public void RestorePhysics()
    {
        carromCustomPhyConfig = settings.physics.Copy();
        ApplyCustomConfig();
    }

    /// <summary>
    /// The pucks as a record of the board holds them. Active are those in play, whether their pictures have arrived or not.
    /// </summary>
    public GameResourcesData[] GetPucks() => [.. all.OfType<Coin>().Select(static puck => new GameResourcesData
    {
        type = puck.tag.ToString(),
        id = puck.id,
        x = puck.x,
        z = puck.y,
        isActive = puck.isActive ? 1 : 0,
    })];

    /// <summary>Puts the pucks where a record of the board has them, at rest. What names no puck of this board is passed over.</summary>
    public void Lay(IEnumerable<GameResourcesData> pieces)
    {
        foreach (var piece in pieces)
        {
            if (all.ElementAtOrDefault(piece.id) is not Coin puck) continue;
            puck.setXY(piece.x, piece.z);
            puck.setVXY(0, 0);
            puck.isActive = piece.isActive == 1;
            puck.isShown = puck.isActive && !puck.isCoinHudToBoardAnimRunning;
        }
    }

    /// <summary>How many pucks can be seen on the board, and whether the queen is one of them.</summary>
    public (int count, bool queen) CoinOnBoard()
    {
        var count = 0;
        var queen = false;
        foreach (var body in all)
            if (body is Coin { isShown: true })
            {
                count++;
                queen |= body.tag == CarromItemTag.Q;
            }
        return (count, queen);
    }

    public bool IsQueenOnBoard => Array.Exists(all, static body => body is Coin { tag: CarromItemTag.Q, isActive: true });

    /// <summary>Whether a seat must take the queen before the last puck: of its colour, or of all.</summary>
    public bool IsQueenDue(int seat)
    {
        var pucks = all.Where(body => body is Coin { isActive: true }).Select(body => body.tag).ToArray();
        var own = settings.GetPlayerCoinTypeOnIndex(seat);
        return pucks.Contains(CarromItemTag.Q) && (pucks.Length == 2 || (settings.isBlackWhite && pucks.Count(tag => tag == own) == 1));
    }

    /// <summary>Parks all pucks off the board, then lays out a starting formation if one is asked for.</summary>
    public void ResetPuck(ResetType type)
    {
        const float parked = -10000;
        foreach (var body in all)
            if (body is Coin)
            {
                body.setVXY(0, 0);
                body.setXY(parked, parked);
                body.isShown = body.isActive = true;
            }
        if (type is ResetType.CLEARALL or ResetType.NAN) return;
        var placed = new int[ResetLogs.Length];
        foreach (var piece in type == ResetType.SIXPUCK ? Formations.SixPuck : Formations.NinePuck)
            if (piece.isActive == 1 && Array.Find(all, body => body.tag == piece.tag && body.x == parked) is { } coin)
            {
                coin.setXY(piece.x, piece.z);
                log?.Invoke($"{ResetLogs[(int)piece.tag]}{++placed[(int)piece.tag]}");
            }
    }

    internal void CreateEntities()
    {
        foreach (var (tag, position) in loadingList)
            entityManager.CreateEntity(tag, position);
        all = [.. entityManager.listEntity];
        totalCoinsLoaded = all.Count(body => body is Coin);
        physics.RegisterEntity(all);
    }

    /// <summary>A number that isn't finite would never come to rest: it changes nothing.</summary>
    internal bool Refuses(float a, float b, string what)
    {
        if (float.IsFinite(a) && float.IsFinite(b)) return false;
        logError?.Invoke($"Refused a {what} that is not finite: {a}, {b}");
        return true;
    }
}
