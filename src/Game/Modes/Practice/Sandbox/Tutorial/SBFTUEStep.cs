namespace Strivane.Game.Modes.Practice;

/// <summary>What the player does in the sandbox's tutorial.</summary>
public enum FTUEAction { SelectPlacedPuck, DragPuckAndSpawn, TrashPuck, Play, TapAnywhere, Pocket }

/// <summary>The states of that tutorial.</summary>
public enum SBFTUEState : byte { Waiting, DragPucks = 2, MovePuck, TrashPuck, TapAnywhere, PressPlay, PocketPuck, Completed }

/// <summary>One hint of it, and what ends it.</summary>
/// <param name="Done">Reported when it is done.</param>
/// <param name="Skipped">Reported when the tutorial is skipped here.</param>
public sealed record SBFTUEStep(FTUEAction EndsBy, string Text, string? Done, string? Skipped)
{
    /// <summary>The puck that may be taken.</summary>
    public CarromItemTag? Colour { get; init; }

    /// <summary>Where on the board it must go.</summary>
    public Vec2? Target { get; init; }

    /// <summary>The controls that stay lit.</summary>
    public Node[] Lit { get; init; } = [];

    /// <summary>A second passes before the next one.</summary>
    public bool Pauses { get; init; }
}
