namespace Strivane.Game;

/// <summary>The pictures that a board is drawn with, by their names.</summary>
public sealed record BoardLook
{
    public string Board { get; init; } = "board";
    public string White { get; init; } = "puck-white";
    public string Black { get; init; } = "puck-black";
    public string Queen { get; init; } = "puck-queen";

    /// <summary>The striker of each seat; the last one serves for all further seats.</summary>
    public IReadOnlyList<string> Strikers { get; init; } = ["striker-marigold"];

    /// <summary>The trail of each seat, by its id in the shop. Without them only the own seat has its own.</summary>
    public IReadOnlyList<int>? Trails { get; init; }

    /// <summary>All seats look at the same upright screen: no striker turns to face its seat.</summary>
    public bool IsUpright { get; init; }

    /// <summary>The black puck of a design, which is known by its white one.</summary>
    public static string BlackOf(string white) => white.Replace("-white", "-black");

    public string Striker(int seat) => Strikers[Math.Min(seat, Strikers.Count - 1)];

    public string Of(CarromItemTag puck) => puck switch
    {
        CarromItemTag.W => White,
        CarromItemTag.B => Black,
        _ => Queen,
    };
}
