namespace Strivane.Carrom;

/// <summary>A match on one device, without its screens: it gives the judge's turns their time, and lets the computer play.</summary>
/// <remarks>It moves only in <see cref="Update"/>. Persons act through its operations; screens follow its events and properties.</remarks>
public sealed class OfflineMatch : IMatch
{
    const float StartHold = 2;

    readonly MatchJudge judge;
    readonly AIStrikerHandler?[] computers;
    readonly AiUpdateHandler?[] levelUpdaters;
    readonly Coin[] pucks;
    readonly Vec2[] formation;

    float time, timeToAim;
    Vec2 strikerPosLast;
    int? previousSeat;
    bool isFormationFixed, isAtRest, hasBanner;

    public OfflineMatch(OfflineMatchSettings settings)
    {
        Settings = settings;
        judge = new(settings);
        pucks = [.. Engine.entityManager.listEntity.OfType<Coin>()];
        formation = [.. pucks.Select(puck => puck.ipos)];
        computers = [.. settings.Seats.Select((seat, index) => seat.Computer is { } level
            ? new AIStrikerHandler(Engine, new(Engine, Rules, index, level, settings.streakPocketData, settings.adaptive_ai_stats, settings.Random), settings.PullPerSpeed)
            : null)];
        levelUpdaters = [.. computers.Select(computer => computer is not null && settings.aiDataList is { } rows ? new AiUpdateHandler(Engine, computer.ai, rows) : null)];

        isFormationFixed = settings.scene == SceneState.TUTORIALMATCH || computers.All(computer => computer is not null);

        Engine.eventData.onStrikerTriggered += _ =>
        {
            Phase = MatchPhase.Rolling;
            isAtRest = false;
        };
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
    public Engine Engine => judge.Engine;
    public ApplyRulesOnPocketed Rules => judge.Rules;
    public MatchPhase Phase { get; private set; }

    /// <summary>The seat that shoots, or shot last.</summary>
    public int Turn => judge.Turn;

    /// <summary>Shots begun in this match.</summary>
    public int totalStrikeCount { get; private set; }

    public IReadOnlyList<Tally> Tallies => judge.Tallies;

    /// <summary>How the match ended; null while it runs.</summary>
    public MatchResult? Result => judge.Result;

    /// <summary>The computer that has the turn, with the aim that it shows; null for a person.</summary>
    public AIStrikerHandler? Computer => computers[Turn];

    /// <summary>Whether a person may place the striker.</summary>
    public bool CanPlace => Phase == MatchPhase.Aiming && Computer is null;

    /// <summary>Whether a person may shoot; not while the opening banner shows.</summary>
    public bool CanShoot => CanPlace && time >= StartHold;

    public int OwnSeat => Math.Max(0, Array.IndexOf(computers, null));

    public StrikerAim? OthersAim => Phase == MatchPhase.Aiming && Computer is { } computer ? new(computer.AimDir, computer.AimLength) : null;

    public bool IsQueenDue => Engine.IsQueenDue(Turn);

    public void Update(float frameTime)
    {
        time += frameTime;
        Engine.Update(frameTime);
        switch (Phase)
        {
            case MatchPhase.Formation when isFormationFixed:
                foreach (var computer in computers)
                    computer?.ai.LogStreakAllowed();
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
        if (Phase != MatchPhase.Formation || isFormationFixed) return;
        var (sin, cos) = MathF.SinCos(degrees * (MathF.PI / 180));
        foreach (var (puck, spot) in pucks.Zip(formation))
            puck.setXY(spot.x * cos - spot.y * sin, spot.x * sin + spot.y * cos);
    }

    /// <summary>Leaves the formation as it is; the break can begin.</summary>
    public void FixFormation() => isFormationFixed = true;

    /// <summary>Shoots a person's striker, off the pucks that it overlaps; false if that isn't possible now.</summary>
    public bool Shoot(Vec2 velocity)
    {
        if (!CanShoot || !velocity.isFinite || velocity == Vec2.zero) return false;
        Engine.ResolveOverlapingOnStrip(out _);
        Engine.TriggerStriker(velocity);
        return true;
    }

    /// <summary>Ends the turn without a shot: time is up, or there is nothing to play.</summary>
    public void PassTurn()
    {
        if (Phase is not (MatchPhase.TurnChange or MatchPhase.Aiming)) return;
        Computer?.Stop();
        Judge();
    }

    /// <summary>Ends the match: a seat has used up its side's time.</summary>
    public void EndByTimeOut(int seat)
    {
        if (Phase == MatchPhase.Over) return;
        judge.Leave(seat, GameOverReason.TimeOut);
        judge.Leave(Seats.MateOf(seat, computers.Length), GameOverReason.TimeOut);
        End();
    }

    void BeginTurn()
    {
        totalStrikeCount++;
        UpdateComputers();

        var isBreak = previousSeat is null;
        Engine.turnHandler.currentStriker.isShown = isBreak;
        var change = new TurnChange(Turn, previousSeat, strikerPosLast, hasBanner ? TurnChange.BannerDelay : 0, isBreak ? 0 : TurnChange.GlideTime);
        timeToAim = change.Delay + change.Duration;
        Phase = MatchPhase.TurnChange;
        TurnBegan?.Invoke(change);
    }

    void BeginAiming()
    {
        Engine.turnHandler.currentStriker.isShown = true;
        if (judge.IsBlocked)
        {
            PassTurn();
            return;
        }
        Phase = MatchPhase.Aiming;
        AimingBegan?.Invoke(Turn);
        if (Computer?.TriggerStriker() == false) PassTurn();
    }

    void Judge()
    {
        previousSeat = Turn;
        strikerPosLast = Engine.turnHandler.currentStriker.ipos;
        var verdict = judge.Judge();
        hasBanner = verdict.Notices.Any(static outcome => outcome is OutcomeType.TwoPocketed or OutcomeType.ThreePocketed or OutcomeType.FourPocketed);
        computers[verdict.Seat]?.ai.CountStreak(verdict);
        for (var rival = Seats.SideOf(verdict.Seat + 1); rival < levelUpdaters.Length; rival += Seats.Sides)
            levelUpdaters[rival]?.UpdateOnPlayerRoundOver(verdict.Earned.Length);
        Tell(verdict);
        if (Result is null) BeginTurn();
        else End();
    }

    void Tell(Verdict verdict)
    {
        foreach (var puck in verdict.Returned)
            PuckReturned?.Invoke(verdict.Seat, puck);
        foreach (var puck in verdict.Earned)
            PuckEarned?.Invoke(verdict.Seat, puck);
        if (verdict.Returned.Length + verdict.Earned.Length > 0) TalliesChanged?.Invoke();
        foreach (var outcome in verdict.Notices)
            Noticed?.Invoke(verdict.Seat, outcome);
        ShotJudged?.Invoke(verdict.Seat, verdict.Outcomes);
    }

    // The played level follows the score, and a streak ends with another seat's turn.
    void UpdateComputers()
    {
        for (var seat = 0; seat < computers.Length; seat++)
        {
            var ai = computers[seat]?.ai;
            if (ai == null) continue;
            var lead = Tallies[Seats.SideOf(seat)].Count - Tallies[Seats.SideOf(seat + 1)].Count;
            if (Math.Abs(lead) > Settings.adaptive_ai_stats.adaptive_ai_max_puck_difference)
                ai.ModifyEffectiveDifficulty(-Math.Sign(lead));
            else
                ai.ResetEffectiveDifficulty();

            if (seat == Turn) levelUpdaters[seat]?.OnComputerTurn();
            else ai.ResetStreak();
        }
    }

    void End()
    {
        Computer?.Stop();
        Phase = MatchPhase.Over;
        Ended?.Invoke(Result!);
    }
}
