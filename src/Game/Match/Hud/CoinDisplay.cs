namespace Strivane.Game;

/// <summary>The pucks that a player has earned: a column for each kind that counts.</summary>
public sealed class CoinDisplay : Box
{
    public const float Column = 84;
    const float Side = 6, Puck = 44;

    readonly List<(CarromItemTag Kind, Image Picture, Box Veil, SlidingNumber Number)> columns = [];

    public CoinDisplay(BoardLook look, params IEnumerable<CarromItemTag> kinds) : base("CoinDisplay")
    {
        (Fill, Radius) = (Palette.Night.Fade(0.72f), 32);
        foreach (var kind in kinds)
        {
            var column = Add(new Node(NameOf(kind)) { Place = Place.Box(Side + columns.Count * Column, 0, Column, 108) });
            if (kind == CarromItemTag.B) column.Add(new Box("Rim") { Fill = Palette.GhostLine, Radius = 24, Place = Place.Top(0, -32, 47, 47) });
            var picture = column.Add(new Image("Puck") { Picture = look.Of(kind), Place = Place.Top(0, -32, Puck, Puck) });
            var veil = column.Add(new Box("Veil") { Fill = Palette.Unearned, Radius = 23, Place = Place.Top(0, -32, 46, 46) });
            columns.Add((kind, picture, veil, column.Add(new SlidingNumber("Masking") { Place = Place.Box(0, 60, Column, 42) })));
        }
        Place = Place.Right(-14 - Breadth / 2, 0, Breadth, 108);
    }

    float Breadth => columns.Count * Column + 2 * Side;

    /// <summary>Shows new counts; each that has changed rolls.</summary>
    public void SetCoinsCount(Tally coins)
    {
        foreach (var (kind, _, veil, number) in columns)
        {
            number.Value = coins.Of(kind);
            veil.Active = number.Value == 0;
        }
    }

    /// <summary>Where the pucks of a kind fly to.</summary>
    public Image GetImage(CarromItemTag kind) => columns.Find(column => column.Kind == kind).Picture;

    /// <summary>By which the nodes of a kind are called.</summary>
    public static string NameOf(CarromItemTag kind) => kind switch
    {
        CarromItemTag.W => "White",
        CarromItemTag.B => "Black",
        _ => "Queen",
    };
}
