namespace Strivane.Carrom;

/// <summary>The board itself, the partner of every bounce off a wall.</summary>
public sealed class Board : Entity
{
    // No radius: bodies meet the board's walls, never a circle.
    internal Board(Engine engine, int id, Vec2 position) : base(engine, id, CarromItemTag.Board, position, float.NaN)
    {
        phyProperties.isStatic = true;
        pBoardConfig = new(engine);
    }

    /// <summary>Extent of the playing surface.</summary>
    public Vec2 size { get; } = new(BoardMeasures.InnerSide, BoardMeasures.InnerSide);

    public BoardConfig pBoardConfig { get; }
}
