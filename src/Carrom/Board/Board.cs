namespace Strivane.Carrom;

/// <summary>The board itself, the partner of every bounce off a wall.</summary>
public sealed class Board : Entity
{
    internal Board(Engine engine, int id, Vec2 position) : base(engine, id, CarromItemTag.Board, position, 0)
    {
        phyProperties.isStatic = true;
        pBoardConfig = new(engine);
    }

    /// <summary>Extent of the playing surface.</summary>
    public Vec2 size { get; } = new(BoardMeasures.InnerSide, BoardMeasures.InnerSide);

    public BoardConfig pBoardConfig { get; }
}
