namespace Strivane.Carrom;

/// <summary>Why a shot isn't played.</summary>
public enum ShotRefusal
{
    None,
    MatchOver,
    WrongSeat,
    NotFinite,
    OffBaseline,
    OnPuck,

    /// <summary>No speed at all, or more than the shooter's striker has.</summary>
    Speed,
}
