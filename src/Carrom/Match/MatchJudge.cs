namespace Strivane.Carrom;

/// <summary>The referee of a match for two seats or four, with its board: whose turn it is, what a shot comes to, and who wins.</summary>
/// <remarks>
/// It knows no time. A server hands its shots to <see cref="Play"/>, which plays them to their end at once.
/// A match that shows the pieces rolling moves the board itself, and calls <see cref="Judge()"/> when they rest.
/// </remarks>
public sealed class MatchJudge
{
    /// <summary>Seconds after which a returned puck can be seen again.</summary>
    public const float ReturnTime = 0.5f;

    // What rounding may add to an honest shot: board units, and a share of the speed.
    const float Leeway = 0.001f;

    readonly TurnRules turnRules;
    readonly Coin[] pucks;
    readonly SeatRecord[] seats;
    readonly Tally[] tallies = new Tally[Seats.Sides];
    readonly List<Entity> pocketed = [];

    public MatchJudge(MatchSettings settings)
    {
        Engine = Engine.Load(settings);
        Rules = new(Engine);
        turnRules = new(settings, Rules);
        pucks = [.. Engine.entityManager.listEntity.OfType<Coin>()];
        seats = [.. Enumerable.Repeat(new SeatRecord(), settings.numberOfPlayers)];
        Engine.eventData.onPocketed += OnPocketed;

        // White breaks.
        BeginTurn(settings.GetPlayerCoinTypeOnIndex(0) == CarromItemTag.W ? 0 : 1);
    }

    /// <summary>A turn is over; the next one has begun, unless the match has ended.</summary>
    public event Action<Verdict>? Judged;

    public MatchSettings Settings => Engine.settings;
    public Engine Engine { get; }
    public ApplyRulesOnPocketed Rules { get; }

    /// <summary>The seat from whose baseline is shot, or was last.</summary>
    public int Turn { get; private set; }

    /// <summary>Who shoots: that seat's player, or his mate when he is gone.</summary>
    public int Shooter => seats[Turn].Gone is null ? Turn : Seats.MateOf(Turn, seats.Length);

    /// <summary>1 at the break, and one more with every verdict, the last one too.</summary>
    public int TurnNo { get; private set; } = 1;

    /// <summary>Pucks leave the striker no spot on the baseline: the turn can only be passed.</summary>
    public bool IsBlocked { get; private set; }

    public IReadOnlyList<SeatRecord> SeatRecords => seats;

    /// <summary>The pucks of each side.</summary>
    public IReadOnlyList<Tally> Tallies => tallies;

    /// <summary>How the match ended; null while it runs.</summary>
    public MatchResult? Result { get; private set; }

    /// <summary>A judge that goes on where another was stored.</summary>
    public static MatchJudge Restore(StoredMatch stored)
    {
        var judge = new MatchJudge(stored.Settings) { TurnNo = stored.TurnNo, Result = stored.Result };
        judge.Engine.Lay(stored.Pucks);
        judge.Rules.Restore(stored.Credits, stored.IsQueenCovered);
        stored.Seats.CopyTo(judge.seats, 0);
        judge.CountTallies();
        judge.BeginTurn(stored.Turn);
        return judge;
    }

    /// <summary>The match as it stands between two turns.</summary>
    public StoredMatch Store() =>
        new(Settings, Engine.GetPucks(), Turn, TurnNo, [.. seats], Rules.GetCredits(), Rules.IsQueenCovered(), Result);

    /// <summary>The highest speed of a seat's striker.</summary>
    public float GetPower(int seat) => Settings.strikerPowers?[seat] ?? Settings.physics.striker.mPower;

    /// <summary>Why a shot can't be played now, if it can't.</summary>
    public ShotRefusal Check(Shot shot) =>
        Result is not null ? ShotRefusal.MatchOver
        : shot.Shooter != Shooter ? ShotRefusal.WrongSeat
        : !shot.Spot.isFinite || !shot.Velocity.isFinite ? ShotRefusal.NotFinite
        : !IsOnBaseline(shot.Spot) ? ShotRefusal.OffBaseline
        : IsOnPuck(shot.Spot) ? ShotRefusal.OnPuck
        : shot.Velocity == Vec2.zero || shot.Velocity.magnitude > GetPower(Shooter) * (1 + Leeway) ? ShotRefusal.Speed
        : ShotRefusal.None;

    /// <summary>Plays a shot to its end at once, and judges it. Null if <see cref="Check"/> refuses it: then nothing has changed.</summary>
    public Verdict? Play(Shot shot)
    {
        if (Check(shot) != ShotRefusal.None) return null;
        Engine.SetStrikerPos(shot.Spot.x, shot.Spot.y);
        Engine.TriggerStriker(shot.Velocity);
        var steps = 0;
        for (; Engine.GetCurrentState() == EngineState.InPhysicsLoop; steps++)
            Engine.Update(CustomPhysics.FixedTimeStamp);
        return Judge(steps * CustomPhysics.FixedTimeStamp);
    }

    /// <summary>Judges what has happened on the board since the turn began. Without a shot that is a pass, which costs nothing.</summary>
    public Verdict Judge() => Judge(seconds: 0);

    /// <summary>The shooter's time has run out. The turn passes; with the last miss that is allowed he is out of the match.</summary>
    public Verdict Miss()
    {
        RequireRest();
        var shooter = Shooter;
        if (!IsBlocked) seats[shooter] = seats[shooter] with { Missed = seats[shooter].Missed + 1 };
        var verdict = JudgeShot();
        if (seats[shooter].Missed >= Settings.missedTurnsAllowed) Remove(shooter, GameOverReason.TimeOut);
        return Close(verdict, NextSeat);
    }

    /// <summary>A seat's player goes. His mate plays his turns from now on, a running one anew; without a mate his side has lost.</summary>
    /// <returns>Null if the turn goes on as it was.</returns>
    public Verdict? Leave(int seat, GameOverReason why = GameOverReason.Left)
    {
        if (Result is not null || seats[seat].Gone is not null) return null;
        var verdict = new Verdict(Turn, Shooter, TurnOutcome.Pass);
        Remove(seat, why);
        return Result is not null || seat == verdict.Shooter ? Close(verdict, Turn) : null;
    }

    int NextSeat => (Turn + 1) % seats.Length;

    // In free style the rules tell the sides apart by these colours, too.
    CarromItemTag Colour
    {
        get
        {
            if (Settings.isBlackWhite) return Settings.GetPlayerCoinTypeOnIndex(Turn);
            return Side == 0 ? CarromItemTag.W : CarromItemTag.B;
        }
    }

    int Side => Seats.SideOf(Turn);

    Verdict Judge(float seconds)
    {
        RequireRest();
        var verdict = JudgeShot() with { Seconds = seconds };
        return Close(verdict, turnRules.ShootsAgain(Side) ? Turn : NextSeat);
    }

    Verdict JudgeShot()
    {
        Rules.RoundPocketed(pocketed.Count > 0);
        Rules.CalculateResults(Colour);
        Rules.UpdateRemainingCoinValues();

        // A foul that ends the match returns nothing: the last pucks count where they fell.
        var isOver = turnRules.IsGameOver(tallies[0], tallies[1]);
        var returned = isOver ? [] : ReturnPucks();
        Coin[] earned = [.. Rules.GetEachRoundPotted()];
        Count(earned, returned);
        if (isOver || turnRules.IsGameOver(tallies[0], tallies[1]))
            Result = turnRules.GetResult(tallies[0], tallies[1], Side);

        OutcomeType[] outcomes = [.. Rules.GetAllOutcomes()];
        return new(Turn, Shooter, turnRules.GetOutcome())
        {
            Outcomes = outcomes,
            Notices = Array.FindAll(outcomes, turnRules.IsNotificationAllow),
            Pocketed = [.. pocketed],
            Earned = earned,
            Returned = returned,
        };
    }

    Verdict Close(Verdict verdict, int next)
    {
        TurnNo++;
        if (Result is null) BeginTurn(next);
        else verdict = verdict with { Outcome = TurnOutcome.Finished, Notices = [] };
        Judged?.Invoke(verdict);
        return verdict;
    }

    void BeginTurn(int seat)
    {
        Turn = seat;
        pocketed.Clear();
        Rules.GetAllOutcomes().Clear();
        Rules.ResestValues(queenFirstPocketRule: true);
        IsBlocked = !Engine.BeginTurn(seat);
    }

    void OnPocketed(Pocket pocket, Entity entity)
    {
        pocketed.Add(entity);
        if (Settings.isBlackWhite) Rules.SetPocketedEntity(entity, entity.tag, Side);
        else Rules.SetPocketedEntity(entity, Colour, -1);
    }

    Coin[] ReturnPucks()
    {
        Coin[] returned = [.. Rules.GetAllCoinToPlaceOnFoulEntity(Side)];
        FreeSpots.PutBack(Engine, returned);
        return returned;
    }

    // A puck of the other side's colour goes to the rival who plays next.
    void Count(Coin[] earned, Coin[] returned)
    {
        if (earned.Length + returned.Length == 0) return;
        for (var seat = 0; seat < seats.Length; seat++)
        {
            var kept = seats[seat].Coins.Where(id => !returned.Contains(pucks[id]));
            var won = earned.Where(puck => seat == (Settings.GetTallySide(Turn, puck.tag) == Side ? Shooter : NextSeat));
            seats[seat] = seats[seat] with { Coins = [.. kept, .. won.Select(puck => puck.id)] };
        }
        CountTallies();
    }

    void CountTallies()
    {
        Array.Clear(tallies);
        for (var seat = 0; seat < seats.Length; seat++)
        {
            foreach (var id in seats[seat].Coins)
                tallies[Seats.SideOf(seat)] = tallies[Seats.SideOf(seat)].With(pucks[id].tag, 1);
        }
    }

    void Remove(int seat, GameOverReason why)
    {
        seats[seat] = seats[seat] with { Gone = why };
        if (seats[Seats.MateOf(seat, seats.Length)].Gone is not null)
            Result ??= new(Seats.SideOf(seat + 1), why, [.. tallies]);
    }

    bool IsOnBaseline(Vec2 spot)
    {
        var board = Engine.GetBoardConfig();
        var line = board.GetTurnInfo(Turn);
        var along = line.strikerBound2 - line.strikerBound1;
        var nearest = board.GetPosition(Turn, Math.Clamp(Vec2.Dot(spot - line.strikerBound1, along) / along.sqrMagnitude, 0, 1));
        return Vec2.Distance(spot, nearest) <= Leeway;
    }

    bool IsOnPuck(Vec2 spot) =>
        Array.Exists(pucks, puck => puck.isActive && Vec2.Distance(puck.ipos, spot) < BoardMeasures.StrikerRadius + puck.radius - Leeway);

    void RequireRest()
    {
        if (Result is not null || Engine.GetCurrentState() == EngineState.InPhysicsLoop)
            throw new InvalidOperationException("A turn is judged only while the match runs and its pieces rest.");
    }
}
