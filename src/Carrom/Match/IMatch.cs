namespace Strivane.Carrom;

/// <summary>A match as its screens follow it, whoever judges it: this device, a server, or the rules of a level.</summary>
/// <remarks>It moves only in <see cref="Update"/>, and it alone puts the striker on a baseline when a turn begins.</remarks>
public interface IMatch
{
    /// <summary>The striker sets out for its next shot; its body already stands on the new baseline.</summary>
    event Action<TurnChange>? TurnBegan;

    /// <summary>The striker has arrived at a seat.</summary>
    event Action<int>? AimingBegan;

    /// <summary>A puck that fell in a seat's shot counts. It flies to the tally of <see cref="MatchSettings.GetTallySide"/>.</summary>
    event Action<int, Coin>? PuckEarned;

    /// <summary>A puck lies on the board again after a seat's shot; its picture appears a moment later.</summary>
    event Action<int, Coin>? PuckReturned;

    event Action? TalliesChanged;

    /// <summary>An outcome of a seat's shot is to be announced.</summary>
    event Action<int, OutcomeType>? Noticed;

    event Action<MatchResult>? Ended;

    MatchSettings Settings => Engine.settings;
    Engine Engine { get; }
    MatchPhase Phase { get; }

    /// <summary>The seat from whose baseline is shot, or was last.</summary>
    int Turn { get; }

    /// <summary>The seat of this device's player: the board is seen from there.</summary>
    int OwnSeat { get; }

    /// <summary>Whether a person at this device may place the striker. It can come and go within a turn, with a clock or a connection.</summary>
    bool CanPlace { get; }

    /// <summary>Whether that person may shoot, too.</summary>
    bool CanShoot { get; }

    /// <summary>The aim of a shooter who isn't at this device: the computer, or a player elsewhere.</summary>
    StrikerAim? OthersAim { get; }

    /// <summary>The pucks of each side.</summary>
    IReadOnlyList<Tally> Tallies { get; }

    /// <summary>How the match ended; null while it runs.</summary>
    MatchResult? Result { get; }

    void Update(float frameTime);

    /// <summary>Shoots a person's striker, off the pucks that it overlaps; false if that isn't possible now.</summary>
    bool Shoot(Vec2 velocity);

    /// <summary>In <see cref="MatchPhase.Formation"/>: turns the pucks about the centre, anticlockwise from how they were laid.</summary>
    void TurnFormation(float degrees) { }

    /// <summary>In <see cref="MatchPhase.Formation"/>: leaves the pucks as they are; the break can begin.</summary>
    void FixFormation() { }
}
