namespace Strivane.Game;

/// <summary>The pucks that a side has earned: a column for each kind that counts, and in free style the points that they make.</summary>
public class CoinDisplay : Box
{
    const float Column = 84, NarrowColumn = 68, Side = 6, Puck = 44;

    readonly List<(CarromItemTag Kind, Node Column, Image Picture, Box Veil, SlidingNumber Number)> columns = [];

    /// <summary>In black and white it counts the seat's colour and the queen, in free style all.</summary>
    public CoinDisplay(BoardLook look, MatchSettings settings, int seat) : base("CoinDisplay")
    {
        Fill = Palette.Night.Fade(0.72f);
        Radius = 30;
        CarromItemTag[] plain = settings.isBlackWhite ? [settings.GetPlayerCoinTypeOnIndex(seat)] : [CarromItemTag.W, CarromItemTag.B];
        foreach (var kind in plain.Append(CarromItemTag.Q))
        {
            var column = Add(new Node(NameOf(kind)));
            if (kind == CarromItemTag.B)
                column.Add(new Box("Rim") { Fill = Palette.GhostLine, Radius = 24, Place = Place.At(0, 21, 47, 47) });
            var picture = column.Add(new Image("Puck") { Picture = look.Of(kind), Place = Place.At(0, 21, Puck, Puck) });
            var veil = column.Add(new Box("Veil") { Fill = Palette.Unearned, Radius = 23, Place = Place.At(0, 21, 46, 46) });
            var number = column.Add(new SlidingNumber("Masking") { Place = Place.At(0, -26, NarrowColumn, 42) });
            columns.Add((kind, column, picture, veil, number));
        }
        if (!settings.isBlackWhite) Points = new PointCounter(settings.GetWinPoints());
    }

    /// <summary>
    /// The points, which stand beside the counts; whoever adds the counts adds them too. Null where pucks count for themselves.
    /// </summary>
    public PointCounter? Points { get; }

    /// <summary>How wide it likes to be.</summary>
    public float Breadth => columns.Count * Column + 2 * Side;

    /// <summary>How wide it is where the points need the room.</summary>
    public float NarrowBreadth => Points == null ? Breadth : columns.Count * NarrowColumn + 2 * Side;

    /// <summary>Shows new counts; each that has changed rolls.</summary>
    public void SetCoinsCount(Tally coins)
    {
        foreach (var (kind, _, _, veil, number) in columns)
        {
            if (coins.Of(kind) > number.Value) ShowCoinZoomAnimation(kind);
            number.Value = coins.Of(kind);
            veil.Active = number.Value == 0;
        }
        Points?.Show(10 * coins.Score);
    }

    public void ShowCoinZoomAnimation(CarromItemTag kind) => GetImage(kind).ScaleTo(1.35f, 1, 0.3f, Ease.OutBack);

    /// <summary>Where the pucks of a kind fly to.</summary>
    public Image GetImage(CarromItemTag kind) => columns.Find(column => column.Kind == kind).Picture;

    /// <summary>The name of a kind, by which its nodes are called.</summary>
    public static string NameOf(CarromItemTag kind) => kind switch
    {
        CarromItemTag.W => "White",
        CarromItemTag.B => "Black",
        _ => "Queen",
    };

    protected override void OnArrange()
    {
        var width = (Width - 2 * Side) / columns.Count;
        foreach (var (i, column) in columns.Index()) column.Column.Place = Place.Left(Side + (i + 0.5f) * width, 0, width, Height);
    }
}
