namespace Strivane.Carrom;

/// <summary>A match on one device, without its screens: it gives the judge's turns their time, and lets the computer play.</summary>
/// <remarks>It moves only in <see cref="Update"/>. Persons act through its operations; screens follow its events and properties.</remarks>
public sealed class OfflineMatch : Match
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
        computers = [.. settings.Seats.Select(CreateComputer)];
        levelUpdaters = [.. computers.Select(CreateLevelUpdater)];
        isFormationFixed = settings.scene == SceneState.TUTORIALMATCH || computers.All(computer => computer is not null);

        Engine.eventData.onStrikerTriggered += _ =>
        {
            Phase = MatchPhase.Rolling;
            isAtRest = false;
        };
        Engine.eventData.onWaitingForTurn += () => isAtRest = true;
    }

    /// <summary>A shot of a seat was judged; the newest outcome comes first.</summary>
    public event Action<int, IReadOnlyCollection<OutcomeType>>? ShotJudged;

    public override OfflineMatchSettings Settings { get; }
    public override Engine Engine => judge.Engine;
    public ApplyRulesOnPocketed Rules => judge.Rules;
    public override int Turn => judge.Turn;

    /// <summary>Turns begun in this match. Whoever shoots again begins another, and a turn that is passed counts too.</summary>
    public int totalStrikeCount { get; private set; }

    public override IReadOnlyList<Tally> Tallies => judge.Tallies;
    public override MatchResult? Result => judge.Result;

    /// <summary>The computer that has the turn, with the aim that it shows; null for a person.</summary>
    public AIStrikerHandler? Computer => computers[Turn];

    public override bool CanPlace => Phase == MatchPhase.Aiming && Computer is null;

    /// <summary>Whether a person may shoot; not while the opening banner shows.</summary>
    public override bool CanShoot => CanPlace && time >= StartHold;

    public override int OwnSeat => Math.Max(0, Array.IndexOf(computers, null));

    public override StrikerAim? OthersAim => Phase == MatchPhase.Aiming && Computer is { } computer
        ? new(computer.AimDir, computer.AimLength)
        : null;

    public override void Update(float frameTime)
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

    public override void TurnFormation(float degrees)
    {
        if (Phase != MatchPhase.Formation || isFormationFixed) return;
        var (sin, cos) = MathF.SinCos(degrees * (MathF.PI / 180));
        foreach (var (puck, spot) in pucks.Zip(formation))
            puck.setXY(spot.x * cos - spot.y * sin, spot.x * sin + spot.y * cos);
    }

    public override void FixFormation() => isFormationFixed = true;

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

    AIStrikerHandler? CreateComputer(Seat seat, int index)
    {
        if (seat.Computer is not { } level) return null;
        var ai = new AI(Engine, Rules, index, level, Settings.streakPocketData, Settings.adaptive_ai_stats, Settings.Random);
        return new(Engine, ai, Settings.PullPerSpeed);
    }

    AiUpdateHandler? CreateLevelUpdater(AIStrikerHandler? computer)
    {
        var rows = Settings.aiDataList;
        return computer == null || rows == null ? null : new(Engine, computer.ai, rows);
    }

    void BeginTurn()
    {
        totalStrikeCount++;
        UpdateComputers();

        var isBreak = previousSeat is null;
        Engine.turnHandler.currentStriker.isShown = isBreak;
        var delay = hasBanner ? TurnChange.BannerDelay : 0;
        var duration = isBreak ? 0 : TurnChange.GlideTime;
        timeToAim = delay + duration;
        Phase = MatchPhase.TurnChange;
        RaiseTurnBegan(new(Turn, previousSeat, strikerPosLast, delay, duration));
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
        RaiseAimingBegan(Turn);
        if (Computer?.TriggerStriker() == false) PassTurn();
    }

    void Judge()
    {
        previousSeat = Turn;
        strikerPosLast = Engine.turnHandler.currentStriker.ipos;
        var verdict = judge.Judge();
        hasBanner = verdict.HasBanner;
        computers[verdict.Seat]?.ai.CountStreak(verdict);
        for (var rival = Seats.SideOf(verdict.Seat + 1); rival < levelUpdaters.Length; rival += Seats.Sides)
            levelUpdaters[rival]?.UpdateOnPlayerRoundOver(verdict.Earned.Length);
        Tell(verdict);
        ShotJudged?.Invoke(verdict.Seat, verdict.Outcomes);
        if (Result is null) BeginTurn();
        else End();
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
        RaiseEnded(Result!);
    }
}
