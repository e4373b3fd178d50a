namespace Strivane.Carrom;

/// <summary>A match on one device, without its screens: turns, tallies, fouls, the end and the result.</summary>
/// <remarks>It moves only in <see cref="Update"/>. Persons act through its operations; screens follow its events and properties.</remarks>
public sealed class OfflineMatch : IMatch
{
    const float StartHold = 2, BannerDelay = 2, TurnChangeTime = 0.5f, ReturnTime = 0.5f;

    readonly MatchJudge judge;
    readonly AIStrikerHandler?[] computers;
    readonly AiUpdateHandler?[] levelUpdaters;
    readonly Coin[] pucks;
    readonly Vec2[] formation;
    readonly Tally[] tallies = new Tally[2];

    float time, timeToAim;
    Vec2 strikerPosLast;
    int? previousSeat;
    bool isFormationFixed, isNoPositionFound, isPocketed, isAtRest, hasBanner;

    public OfflineMatch(OfflineMatchSettings settings)
    {
        Settings = settings;
        Engine = Engine.Load(settings);
        Rules = new(Engine);
        judge = new(settings, Rules);
        pucks = [.. Engine.entityManager.listEntity.OfType<Coin>()];
        formation = [.. pucks.Select(puck => puck.ipos)];
        computers = [.. settings.Seats.Select((seat, index) => seat.Computer is { } level
            ? new AIStrikerHandler(Engine, new(Engine, Rules, index, level, settings.streakPocketData, settings.adaptive_ai_stats, settings.Random), settings.PullPerSpeed)
            : null)];
        levelUpdaters = [.. computers.Select(computer => computer is not null && settings.aiDataList is { } rows ? new AiUpdateHandler(Engine, computer.ai, rows) : null)];

        // White breaks.
        Turn = settings.GetPlayerCoinTypeOnIndex(0) == CarromItemTag.W ? 0 : 1;
        isFormationFixed = settings.scene == SceneState.TUTORIALMATCH || computers.All(computer => computer is not null);
        if (!isFormationFixed)
            Engine.BeginTurn(Turn);

        Engine.eventData.onStrikerTriggered += _ => (Phase, isPocketed, isAtRest) = (MatchPhase.Rolling, false, false);
        Engine.eventData.onPocketed += OnCoinPocketed;
        Engine.eventData.onWaitingForTurn += () => isAtRest = true;
    }

    public event Action<TurnChange>? TurnBegan;
    public event Action<int>? AimingBegan;
    public event Action<int, Coin>? PuckEarned, PuckReturned;
    public event Action? TalliesChanged;
    public event Action<int, OutcomeType>? Noticed;
    public event Action<MatchResult>? Ended;

    /// <summary>A shot of a seat was judged; the newest outcome comes first.</summary>
    public event Action<int, IReadOnlyCollection<OutcomeType>>? ShotJudged;

    public OfflineMatchSettings Settings { get; }
    public Engine Engine { get; }
    public ApplyRulesOnPocketed Rules { get; }
    public MatchPhase Phase { get; private set; }

    /// <summary>The seat that shoots, or shot last.</summary>
    public int Turn { get; private set; }

    /// <summary>Shots begun in this match.</summary>
    public int totalStrikeCount { get; private set; }

    public IReadOnlyList<Tally> Tallies => tallies;

    /// <summary>How the match ended; null while it runs.</summary>
    public MatchResult? Result { get; private set; }

    /// <summary>The computer that has the turn, with the aim that it shows; null for a person.</summary>
    public AIStrikerHandler? Computer => computers[Turn];

    /// <summary>Whether a person may place the striker.</summary>
    public bool CanPlace => Phase == MatchPhase.Aiming && Computer is null;

    /// <summary>Whether a person may shoot; not while the opening banner shows.</summary>
    public bool CanShoot => CanPlace && time >= StartHold;

    public int OwnSeat => Math.Max(0, Array.IndexOf(computers, null));

    public StrikerAim? OthersAim => Phase == MatchPhase.Aiming && Computer is { } computer ? new(computer.AimDir, computer.AimLength) : null;

    public bool IsQueenDue => Engine.IsQueenDue(Turn);

    /// <summary>Set by a power-up that changed the physics for one shot; the end of the shot restores them.</summary>
    public bool IsPowerUpArmed { get; set; }

    public void Update(float frameTime)
    {
        time += frameTime;
        Engine.Update(frameTime);
        switch (Phase)
        {
            case MatchPhase.Formation when isFormationFixed:
                BeginTurn();
                break;
            case MatchPhase.TurnChange when (timeToAim -= frameTime) <= 0:
                BeginAiming();
                break;
            case MatchPhase.Aiming:
                Computer?.Update(frameTime);
                break;
            case MatchPhase.Rolling when isAtRest:
                Judge();
                break;
        }
    }

    /// <summary>Turns the starting formation about the centre, anticlockwise from how it was laid.</summary>
    public void TurnFormation(float degrees)
    {
        if (Phase != MatchPhase.Formation || isFormationFixed)
            return;
        var (sin, cos) = MathF.SinCos(degrees * (MathF.PI / 180));
        foreach (var (puck, spot) in pucks.Zip(formation))
            puck.setXY(spot.x * cos - spot.y * sin, spot.x * sin + spot.y * cos);
    }

    /// <summary>Leaves the formation as it is; the break can begin.</summary>
    public void FixFormation() => isFormationFixed = true;

    /// <summary>Shoots a person's striker, off the pucks that it overlaps; false if that isn't possible now.</summary>
    public bool Shoot(Vec2 velocity)
    {
        if (!CanShoot || !velocity.isFinite || velocity == Vec2.zero)
            return false;
        Engine.ResolveOverlapingOnStrip(out _);
        Engine.TriggerStriker(velocity);
        return true;
    }

    /// <summary>Ends the turn without a shot: time is up, or there is nothing to play.</summary>
    public void PassTurn()
    {
        if (Phase is not (MatchPhase.TurnChange or MatchPhase.Aiming))
            return;
        Computer?.Stop();
        isPocketed = false;
        Judge();
    }

    /// <summary>Ends the match: a seat has used up its time.</summary>
    public void EndByTimeOut(int seat)
    {
        if (Phase != MatchPhase.Over)
            End(new(1 - seat, GameOverReason.TimeOut, [.. tallies]));
    }

    void BeginTurn()
    {
        Rules.ResestValues(queenFirstPocketRule: true);
        totalStrikeCount++;
        UpdateComputers();

        var hasSpot = Engine.BeginTurn(Turn);
        var isBreak = previousSeat is null;
        isNoPositionFound = !hasSpot && !isBreak;
        Engine.turnHandler.currentStriker.isShown = isBreak;
        var change = new TurnChange(Turn, previousSeat, strikerPosLast, hasBanner ? BannerDelay : 0, isBreak ? 0 : TurnChangeTime);
        (timeToAim, hasBanner) = (change.Delay + change.Duration, false);
        Phase = MatchPhase.TurnChange;
        TurnBegan?.Invoke(change);
    }

    void BeginAiming()
    {
        Engine.turnHandler.currentStriker.isShown = true;
        if (isNoPositionFound)
        {
            (previousSeat, strikerPosLast) = (Turn, Engine.turnHandler.currentStriker.ipos);
            Turn = 1 - Turn;
            BeginTurn();
            return;
        }
        Phase = MatchPhase.Aiming;
        AimingBegan?.Invoke(Turn);
        if (Computer?.TriggerStriker() == false)
            PassTurn();
    }

    void OnCoinPocketed(Pocket pocket, Entity entity)
    {
        isPocketed = true;
        if (Settings.isBlackWhite)
            Rules.SetPocketedEntity(entity, entity.tag, Turn);
        else
            Rules.SetPocketedEntity(entity, Turn == 0 ? CarromItemTag.W : CarromItemTag.B, -1);
    }

    void Judge()
    {
        (previousSeat, strikerPosLast) = (Turn, Engine.turnHandler.currentStriker.ipos);
        RestorePhysics();

        Rules.RoundPocketed(isPocketed);
        Rules.CalculateResults(Settings.isBlackWhite ? Settings.GetPlayerCoinTypeOnIndex(Turn) : Turn == 0 ? CarromItemTag.W : CarromItemTag.B);
        Rules.UpdateRemainingCoinValues();
        var outcomes = Rules.GetAllOutcomes();
        levelUpdaters[1 - Turn]?.UpdateOnPlayerRoundOver(Rules.GetEachRoundPotted().Count);

        if (!IsGameOver())
        {
            ReturnPucks();
            CountPucks();
        }
        var isOver = IsGameOver();
        OutcomeType[] notices = isOver ? [] : [.. outcomes.Where(judge.IsNotificationAllow)];
        foreach (var outcome in notices)
        {
            hasBanner |= outcome is OutcomeType.TwoPocketed or OutcomeType.ThreePocketed or OutcomeType.FourPocketed;
            Noticed?.Invoke(Turn, outcome);
        }
        ShotJudged?.Invoke(Turn, outcomes);
        foreach (var outcome in outcomes)
        {
            if (outcome is OutcomeType.CoinPottedW or OutcomeType.CoinPottedB or OutcomeType.CoinPottedQ)
                Computer?.ai.IncrementStreak();
        }

        if (isOver)
        {
            End(judge.GetResult(tallies[0], tallies[1], Turn));
            return;
        }
        if (!judge.ShootsAgain(Turn))
            Turn = 1 - Turn;
        outcomes.Clear();
        BeginTurn();
    }

    bool IsGameOver() => judge.IsGameOver(tallies[0], tallies[1]);

    void ReturnPucks()
    {
        var returned = Rules.GetAllCoinToPlaceOnFoulEntity(Turn);
        var spots = RefactorGamePlayUtility.FindAvailablePosListForCoinPlacement(Engine, returned.Count, pucks.Length);
        foreach (var (puck, spot) in returned.Zip(spots))
        {
            puck.setXY(spot.x, spot.y);
            puck.SetActiveBeforeAnimationComplete(ReturnTime);
            PuckReturned?.Invoke(Turn, puck);
        }
        if (Rules.GetFoulCount() > 0)
            SetCoinCount(Rules.GetFoulType(), -Rules.GetFoulCount());
    }

    void CountPucks()
    {
        foreach (var puck in Rules.GetEachRoundPotted())
        {
            SetCoinCount(puck.tag, 1);
            PuckEarned?.Invoke(Turn, puck);
        }
    }

    void SetCoinCount(CarromItemTag type, int value)
    {
        ref var tally = ref tallies[Settings.GetTallySide(Turn, type)];
        tally = tally.With(type, value);
        TalliesChanged?.Invoke();
    }

    // The played level follows the score, and a streak ends with the other seat's turn.
    void UpdateComputers()
    {
        for (var seat = 0; seat < computers.Length; seat++)
        {
            if (computers[seat]?.ai is not { } ai)
                continue;
            var lead = tallies[seat].Count - tallies[1 - seat].Count;
            if (Math.Abs(lead) > Settings.adaptive_ai_stats.adaptive_ai_max_puck_difference)
                ai.ModifyEffectiveDifficulty(-Math.Sign(lead));
            else
                ai.ResetEffectiveDifficulty();

            if (seat == Turn)
                levelUpdaters[seat]?.OnComputerTurn();
            else
                ai.ResetStreak();
        }
    }

    void RestorePhysics()
    {
        if (!IsPowerUpArmed)
            return;
        IsPowerUpArmed = false;
        Engine.carromCustomPhyConfig = CarromCustomPhyConfig.Offline();
        Engine.ApplyCustomConfig();
    }

    void End(MatchResult result)
    {
        Computer?.Stop();
        (Phase, Result) = (MatchPhase.Over, result);
        Ended?.Invoke(result);
    }
}
