namespace Strivane.Carrom;

/// <summary>A match as its screens follow it, whoever judges it: this device, a server, or the rules of a level.</summary>
/// <remarks>It moves only in <see cref="Update"/>, and it alone puts the striker on a baseline when a turn begins.</remarks>
public abstract class Match
{
    /// <summary>The striker sets out for its next shot; its body already stands on the new baseline.</summary>
    public event Action<TurnChange>? TurnBegan;

    /// <summary>The striker has arrived at a seat.</summary>
    public event Action<int>? AimingBegan;

    /// <summary>A puck that fell in a seat's shot counts. It flies to the tally of <see cref="MatchSettings.GetTallySide"/>.</summary>
    public event Action<int, Coin>? PuckEarned;

    /// <summary>A puck lies on the board again after a seat's shot; its picture appears a moment later.</summary>
    public event Action<int, Coin>? PuckReturned;

    public event Action? TalliesChanged;

    /// <summary>An outcome of a seat's shot is to be announced.</summary>
    public event Action<int, OutcomeType>? Noticed;

    public event Action<MatchResult>? Ended;

    public virtual MatchSettings Settings => Engine.settings;
    public abstract Engine Engine { get; }
    public MatchPhase Phase { get; private protected set; }

    /// <summary>The seat from whose baseline is shot, or was last.</summary>
    public abstract int Turn { get; }

    /// <summary>The seat of this device's player: the board is seen from there.</summary>
    public abstract int OwnSeat { get; }

    /// <summary>
    /// Whether a person at this device may place the striker. It can come and go within a turn, with a clock or a connection.
    /// </summary>
    public abstract bool CanPlace { get; }

    /// <summary>Whether that person may shoot, too.</summary>
    public abstract bool CanShoot { get; }

    /// <summary>The aim of a shooter who isn't at this device: the computer, or a player elsewhere.</summary>
    public abstract StrikerAim? OthersAim { get; }

    /// <summary>The pucks of each side.</summary>
    public abstract IReadOnlyList<Tally> Tallies { get; }

    /// <summary>How the match ended; null while it runs.</summary>
    public abstract MatchResult? Result { get; }

    public QueenTask QueenTask
    {
        get
        {
            if (Engine.IsQueenDue(Turn)) return Settings.isBlackWhite ? QueenTask.TakeOrLose : QueenTask.Take;
            var isCovered = Tallies.Any(static tally => tally.Queen > 0);
            return Engine.IsQueenOnBoard || isCovered ? QueenTask.None : QueenTask.Cover;
        }
    }

    public abstract void Update(float frameTime);

    /// <summary>Shoots a person's striker, off the pucks that it overlaps; false if that isn't possible now.</summary>
    public virtual bool Shoot(Vec2 velocity)
    {
        if (!CanShoot || !IsShot(velocity)) return false;
        Engine.ResolveOverlapingOnStrip(out _);
        Engine.TriggerStriker(velocity);
        return true;
    }

    /// <summary>In <see cref="MatchPhase.Formation"/>: turns the pucks about the centre, anticlockwise from how they were laid.</summary>
    public virtual void TurnFormation(float degrees) { }

    /// <summary>In <see cref="MatchPhase.Formation"/>: leaves the pucks as they are; the break can begin.</summary>
    public virtual void FixFormation() { }

    private protected static bool IsShot(Vec2 velocity) => velocity.isFinite && velocity != Vec2.zero;

    private protected void RaiseTurnBegan(TurnChange change) => TurnBegan?.Invoke(change);
    private protected void RaiseAimingBegan(int seat) => AimingBegan?.Invoke(seat);
    private protected void RaisePuckEarned(int seat, Coin puck) => PuckEarned?.Invoke(seat, puck);
    private protected void RaisePuckReturned(int seat, Coin puck) => PuckReturned?.Invoke(seat, puck);
    private protected void RaiseTalliesChanged() => TalliesChanged?.Invoke();
    private protected void RaiseNoticed(int seat, OutcomeType outcome) => Noticed?.Invoke(seat, outcome);
    private protected void RaiseEnded(MatchResult result) => Ended?.Invoke(result);

    /// <summary>Tells what a shot has changed.</summary>
    private protected void Tell(Verdict verdict)
    {
        foreach (var puck in verdict.Returned) RaisePuckReturned(verdict.Seat, puck);
        foreach (var puck in verdict.Earned) RaisePuckEarned(verdict.Seat, puck);
        if (verdict.Returned.Length + verdict.Earned.Length > 0) RaiseTalliesChanged();
        foreach (var outcome in verdict.Notices) RaiseNoticed(verdict.Seat, outcome);
    }
}
