namespace Strivane.Game;

/// <summary>Where a part of a match stands, in both shapes of the table.</summary>
/// <param name="Column">On 1080 x 1920.</param>
/// <param name="Share">How much of a taller window's extra height lies above it.</param>
/// <param name="Wide">On 2048 x 1200.</param>
public readonly record struct Spot(Place Column, float Share, Place Wide)
{
    // A taller window's extra height makes three shares: one above the board, one below it,
    // and one that is halved between the room above the head and that below the foot.
    public const float Head = 1 / 6f, Middle = 3 / 6f, Foot = 5 / 6f;
}
