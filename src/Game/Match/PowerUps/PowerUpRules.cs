using static Strivane.Game.PowerUpType;

namespace Strivane.Game;

/// <summary>How a kind of match deals with power-ups.</summary>
/// <param name="Kinds">Those that it allows.</param>
public sealed record PowerUpRules(params IReadOnlyList<PowerUpType> Kinds)
{
    public static PowerUpRules Computer { get; } = new(GOD_FINGER, POWDER, ASSISTANCE)
    {
        CardHoldsStriker = true,
        ShinesOnlyWithStock = true,
    };
    public static PowerUpRules Sandbox { get; } = Computer with { ShinesOnlyWithStock = false };
    public static PowerUpRules TrickShots { get; } = new(LASER_LINE) { IsTrickShot = true, ShinesOnlyWithStock = true };
    public static PowerUpRules Vip { get; } = new(LASER_LINE) { IsOnline = true };

    /// <summary>The striker waits while the card passes; not where a clock runs.</summary>
    public bool CardHoldsStriker { get; init; }

    public bool ShinesOnlyWithStock { get; init; }

    /// <summary>Locked in the first levels, the very first use is free, and the striker glows in place of the card.</summary>
    public bool IsTrickShot { get; init; }

    /// <summary>No store, a limit of its own, and some aimers for everybody.</summary>
    public bool IsOnline { get; init; }
}
