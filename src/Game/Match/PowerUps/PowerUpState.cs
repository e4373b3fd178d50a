namespace Strivane.Game;

/// <summary>What the button of a power-up stands for.</summary>
public enum PowerUpState
{
    None,

    /// <summary>The player has at least one.</summary>
    InUse,
    ZeroCount,

    /// <summary>The level is too early for it.</summary>
    CantUse,

    /// <summary>Pressed for this shot.</summary>
    IsActive,
}
