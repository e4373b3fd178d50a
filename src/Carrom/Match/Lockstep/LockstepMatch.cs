namespace Strivane.Carrom;

/// <summary>
/// A match for two seats or four that is judged elsewhere: it plays every shot on its own board, and follows the referee's records.
/// </summary>
/// <remarks>
/// It knows seats, but no players and no line. What arrives is handed to the <c>Take</c> operations in the order of arrival, and
/// shows with the next <see cref="Update"/>; what is to be sent comes out of <see cref="Aimed"/>, <see cref="ShotPlayed"/> and
/// <see cref="Reported"/>.
/// </remarks>
public sealed class LockstepMatch : Match
{
    const int SpareSpots = 3;

    readonly Coin[] pucks;
    readonly List<int> events = [];
    readonly Tally[] tallies = new Tally[Seats.Sides];

    // This device may be behind the referee: it shows one turn, and has heard of a later one, perhaps of its aim and shot too.
    TurnRecord? turn;
    TurnRecord newest;
    Stance? stanceAhead;
    Shot? shotAhead;

    Shot? shot;
    ShotReport? report;
    StanceFollower? follower;
    StrikerAim ownAim;
    Stance? lastStance;
    float? timeToSend;
    float timeToAim, clock;
    int clockTurnNo;
    bool isBlocked, isCut;
    MatchResult? result;

    /// <param name="first">The record that the match begins with here: that of the break, or a later one when it is resumed.</param>
    public LockstepMatch(MatchSettings settings, int ownSeat, TurnRecord first)
    {
        Phase = MatchPhase.Waiting;
        Engine = Engine.Load(settings);
        OwnSeat = ownSeat;
        newest = first;
        pucks = [.. Engine.entityManager.listEntity.OfType<Coin>()];
        Engine.Lay(first.Pucks);
        Engine.eventData.onPocketed += (_, piece) => events.Add(TurnRecord.IdOf(piece));
        Count(first);
    }

    /// <summary>Told before all else that belongs to the new phase.</summary>
    public event Action<MatchPhase>? PhaseChanged;

    /// <summary>A turn is over, and its pucks have set out for their tallies.</summary>
    public event Action<Judgement>? Judged;

    /// <summary>To be sent: the own stance, half a second after it has changed.</summary>
    public event Action<Stance>? Aimed;

    /// <summary>To be sent: the own shot.</summary>
    public event Action<Shot>? ShotPlayed;

    /// <summary>To be sent: the own shot has come to rest. It is told again if the referee turns out not to have heard.</summary>
    public event Action<ShotReport>? Reported;

    /// <summary>The clock of a turn runs whose record hasn't come: the referee is to be asked for it.</summary>
    public event Action? FellBehind;

    public override Engine Engine { get; }
    public override int OwnSeat { get; }

    /// <summary>The record of the turn that is shown, or was last.</summary>
    public TurnRecord Record => turn ?? newest;

    public override int Turn => Record.Seat;
    public bool IsOwnTurn => Record.Shooter == OwnSeat;
    public override bool CanPlace => CanShoot;

    /// <summary>From the first word of the turn's clock until it has run out, while the line holds.</summary>
    public override bool CanShoot => Phase == MatchPhase.Aiming && IsOwnTurn && HasTime && !isCut && !isBlocked && !HasMovedOn;

    /// <summary>The clock of this turn has spoken, and hasn't run out.</summary>
    public bool HasTime => clockTurnNo == Record.TurnNo && clock > 0;

    public override StrikerAim? OthersAim => Phase == MatchPhase.Aiming ? follower?.Shown.Aim : null;
    public override IReadOnlyList<Tally> Tallies => tallies;
    public override MatchResult? Result => result;

    bool HasMovedOn => !ReferenceEquals(newest, turn);
    Striker Striker => Engine.turnHandler.currentStriker;

    /// <summary>Takes a turn record. Only a later turn or the end is news; the same turn again says that the line is back.</summary>
    public void Take(TurnRecord record)
    {
        isCut = false;
        if (newest.End is not null || !IsSound(record)) return;
        if (record.TurnNo > newest.TurnNo || record.End is not null)
        {
            newest = record;
            stanceAhead = null;
            shotAhead = null;
        }
        else if (Phase == MatchPhase.Waiting) Report();
    }

    /// <summary>Takes a word of a turn's clock.</summary>
    public void TakeClock(int turnNo, float secondsLeft)
    {
        if (turnNo < clockTurnNo) return;
        var isNew = turnNo > clockTurnNo;
        clockTurnNo = turnNo;
        clock = secondsLeft;
        if (isNew && turnNo > newest.TurnNo) FellBehind?.Invoke();
        // The referee still waits for a shot that has come to rest here: a report that comes while no clock runs is refused.
        if (Phase == MatchPhase.Waiting && turnNo == Record.TurnNo) Report();
    }

    /// <summary>Takes the stance of a shooter elsewhere.</summary>
    public void TakeAim(Stance stance)
    {
        if (!stance.IsFinite) return;
        if (HasMovedOn) stanceAhead = stance;
        else if (shot is null) follower?.Follow(stance, Stance.Interval);
    }

    /// <summary>Takes the shot of a shooter elsewhere. It leaves when the striker has come to its spot.</summary>
    public void TakeShot(Vec2 spot, Vec2 velocity)
    {
        if (HasMovedOn) shotAhead = new(newest.Shooter, spot, velocity);
        else Follow(new Shot(Record.Shooter, spot, velocity));
    }

    /// <summary>Takes the aim of the hand at this device.</summary>
    public void TakeOwnAim(StrikerAim aim) => ownAim = aim;

    /// <summary>The line is lost: nothing is shot or reported until a record comes.</summary>
    public void Cut() => isCut = true;

    public override void Update(float frameTime)
    {
        clock -= frameTime;
        Engine.Update(frameTime);
        if (Phase == MatchPhase.Rolling && Engine.GetCurrentState() != EngineState.InPhysicsLoop) Rest();
        if (HasMovedOn && Phase is not (MatchPhase.Rolling or MatchPhase.Over) && !HasShotToShow()) MoveOn();
        else if (Phase == MatchPhase.TurnChange && (timeToAim -= frameTime) <= 0) BeginAiming();
        else if (Phase == MatchPhase.Aiming && follower is not null) Watch(follower, frameTime);
        else if (CanShoot) Stream(frameTime);
    }

    public override bool Shoot(Vec2 velocity)
    {
        if (!CanShoot || !IsShot(velocity)) return false;
        Engine.ResolveOverlapingOnStrip(out var place);
        if (place < 0) return false;
        shot = new(OwnSeat, Striker.ipos, velocity);
        ShotPlayed?.Invoke(shot.Value);
        Fire(shot.Value);
        return true;
    }

    bool IsSound(TurnRecord record) =>
        record.End is not null || ((uint)record.Seat < Settings.numberOfPlayers && (uint)record.Shooter < Settings.numberOfPlayers);

    // A watcher sees the shot that has ended the shown turn, also if only the next record has told of it.
    bool HasShotToShow()
    {
        if (follower is null || Phase == MatchPhase.Waiting || newest.TurnNo != Record.TurnNo + 1) return false;
        if (newest.Shot is not { } played) return false;
        Follow(played);
        return shot is not null;
    }

    void Follow(Shot played)
    {
        if (follower is null || shot is not null || !played.Spot.isFinite || !played.Velocity.isFinite)
            return;
        shot = played;
        follower.Follow(Stance.Of(played, Engine.carromCustomPhyConfig.striker.mPower), seconds: 0);
    }

    void MoveOn()
    {
        var last = turn;
        var from = Striker.ipos;
        if (Phase != MatchPhase.Waiting) Enter(MatchPhase.Waiting);
        var hasBanner = Show(last, newest);
        if (newest.End is { } reason)
        {
            result = new(newest.Winner, reason, [.. tallies]);
            Enter(MatchPhase.Over);
            RaiseEnded(result);
            return;
        }
        var delay = hasBanner ? TurnChange.BannerDelay : 0;
        var duration = last is null ? 0 : TurnChange.GlideTime;
        BeginTurn(new(newest.Seat, last?.Seat, from, delay, duration) { Shooter = newest.Shooter });
    }

    // Which pucks fly is told by comparing the two records, so it is right also if others between them were missed.
    // True if a banner shows.
    bool Show(TurnRecord? last, TurnRecord next)
    {
        Coin[] returned = [.. pucks.Where(puck => !puck.isActive && next.Pucks.Any(piece => piece.id == puck.id && piece.isActive == 1))];
        foreach (var puck in returned)
            puck.SetActiveBeforeAnimationComplete(MatchJudge.ReturnTime);
        Engine.Lay(next.Pucks);
        if (Count(next)) RaiseTalliesChanged();
        if (last is null) return false;

        foreach (var puck in returned)
            RaisePuckReturned(HolderOf(puck, last) ?? last.Seat, puck);
        foreach (var puck in pucks)
        {
            if (HolderOf(puck, next) is { } holder && HolderOf(puck, last) is null)
                RaisePuckEarned(holder, puck);
        }

        // If records were missed, the newest one tells the outcome of a later turn: there is nothing to announce to this shooter.
        var hasMissedTurns = next.TurnNo > last.TurnNo + 1;
        var judgement = hasMissedTurns ? new(last.Seat, last.Shooter, next) : Judgement.For(OwnSeat, last, next, Settings);
        if (judgement.Notice is { } notice) RaiseNoticed(last.Shooter, notice);
        Judged?.Invoke(judgement);
        return judgement.HasBanner;
    }

    void BeginTurn(TurnChange change)
    {
        turn = newest;
        shot = null;
        report = null;
        ownAim = default;
        lastStance = null;
        timeToSend = null;
        isBlocked = !Engine.BeginTurn(turn.Seat);
        Striker.isShown = change.Previous is null;
        follower = IsOwnTurn ? null : new(Striker.ipos);
        if (stanceAhead is { } stance) TakeAim(stance);
        if (shotAhead is { } played) Follow(played);
        timeToAim = change.Delay + change.Duration;
        Enter(MatchPhase.TurnChange);
        RaiseTurnBegan(change);
    }

    void BeginAiming()
    {
        Striker.isShown = true;
        Enter(MatchPhase.Aiming);
        RaiseAimingBegan(Turn);
    }

    void Watch(StanceFollower follower, float frameTime)
    {
        if (!follower.HasArrived)
        {
            follower.Update(frameTime);
            Striker.setXY(follower.Shown.Spot.x, follower.Shown.Spot.y);
        }
        else if (shot is { } played) Fire(played);
    }

    void Stream(float frameTime)
    {
        var stance = new Stance(Striker.ipos, ownAim);
        if ((timeToSend -= frameTime) <= 0)
        {
            timeToSend = null;
            Aimed?.Invoke(stance);
        }
        else if (stance != lastStance) timeToSend ??= Stance.Interval;
        lastStance = stance;
    }

    void Fire(Shot played)
    {
        events.Clear();
        Engine.SetStrikerPos(played.Spot.x, played.Spot.y);
        Enter(MatchPhase.Rolling);
        Engine.TriggerStriker(played.Velocity);
    }

    void Rest()
    {
        if (IsOwnTurn)
        {
            var spots = FreeSpots.Find(Engine, CalNumOfCoinsRequireNewPlacement());
            report = new(Record.TurnNo, shot!.Value, Engine.GetPucks(), [.. events], spots);
        }
        Enter(MatchPhase.Waiting);
        Report();
    }

    // More pucks may come back than have fallen: a penalty, or the queen.
    int CalNumOfCoinsRequireNewPlacement() => events.Count + SpareSpots;

    void Report()
    {
        if (report is not null && !isCut && !HasMovedOn) Reported?.Invoke(report);
    }

    // True if a tally has changed.
    bool Count(TurnRecord record)
    {
        var before = (tallies[0], tallies[1]);
        Array.Clear(tallies);
        foreach (var puck in pucks)
        {
            if (HolderOf(puck, record) is { } seat)
                tallies[Seats.SideOf(seat)] = tallies[Seats.SideOf(seat)].With(puck.tag, 1);
        }
        return before != (tallies[0], tallies[1]);
    }

    static int? HolderOf(Coin puck, TurnRecord record)
    {
        for (var seat = 0; seat < record.Coins.Count; seat++)
        {
            if (record.Coins[seat].Contains(puck.id)) return seat;
        }
        return null;
    }

    void Enter(MatchPhase phase)
    {
        Phase = phase;
        PhaseChanged?.Invoke(phase);
    }
}
