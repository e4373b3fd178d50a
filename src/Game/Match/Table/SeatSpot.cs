namespace Strivane.Game;

/// <summary>How a seat is laid out.</summary>
public enum SeatForm
{
    /// <summary>Picture, name and counts in one line, above or below the board.</summary>
    Row,

    /// <summary>The row folded in two, beside the board.</summary>
    Folded,

    /// <summary>One of three side by side.</summary>
    Card,

    /// <summary>One of four around the board.</summary>
    Tile,
}

/// <summary>Where a seat stands, and its form in the column and on the wide table.</summary>
/// <param name="SpeaksUpwards">Its bubbles stand above it: it is the lowest.</param>
public sealed record SeatSpot(Spot Spot, SeatForm Column, SeatForm Wide, bool SpeaksUpwards = false);
