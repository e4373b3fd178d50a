namespace Strivane.Carrom;

/// <summary>The four inner edges of the frame.</summary>
public sealed class Walls(Board board)
{
    public enum Wall { NONE, X1, Y1, X2, Y2 }

    /// <summary>The partner of every bounce off a wall.</summary>
    public Board refEntity { get; } = board;

    public float x1 { get; } = board.x - board.size.x * 0.5f;
    public float y1 { get; } = board.y - board.size.y * 0.5f;
    public float x2 { get; } = board.size.x * 0.5f + board.x;
    public float y2 { get; } = board.size.y * 0.5f + board.y;
}
