namespace Strivane.Game;

/// <summary>A side of the board as it lies on the screen.</summary>
public enum Edge
{
    Bottom,
    Top,
    Right,
    Left,
}
