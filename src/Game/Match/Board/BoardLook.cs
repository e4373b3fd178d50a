namespace Strivane.Game;

/// <summary>The pictures that a board is drawn with.</summary>
public sealed record BoardLook
{
    public Picture Board { get; init; } = "board";
    public Picture White { get; init; } = "puck-white";
    public Picture Black { get; init; } = "puck-black";
    public Picture Queen { get; init; } = "puck-queen";

    /// <summary>The striker of each seat; the last one serves for all further seats.</summary>
    public IReadOnlyList<Picture> Strikers { get; init; } = ["striker-marigold"];

    public Picture Striker(int seat) => Strikers[Math.Min(seat, Strikers.Count - 1)];

    public Picture Of(CarromItemTag puck) => puck switch
    {
        CarromItemTag.W => White,
        CarromItemTag.B => Black,
        _ => Queen,
    };
}
