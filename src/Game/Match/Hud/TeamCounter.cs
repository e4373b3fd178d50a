/*
 * Lays out a team's panel once, in its constructor: coins at the right, the title at the left, and
 * under it either the points, if the coin collection has them, or the name of the side's colour.
 */
namespace Strivane.Game;

/// <summary>What a team has earned together, beside its name and its colour or points.</summary>
public sealed class TeamCounter : Surface
{
    public TeamCounter(string name, string title, SeatColors colors, BoardLook look, MatchSettings settings, int side)
        : base(name, colors.OnTurn)
    {
        Add(Coins = CoinCollection.For(look, settings, side));
        var width = Coins.NarrowBreadth;
        // The offset is to the middle, so the coins end 12 short of the right edge; the texts'
        // inset of width + 20 leaves 8 between.
        Coins.Place = Place.Right(-12 - width / 2, 0, width, 100);
        var heading = Add(new Label("TxtTeam", title) { Style = Letter.Title, Color = Palette.Ivory });
        heading.Place = Place.Fill(26, 18, width + 20, 58);
        if (Coins.Points is { } points)
        {
            heading.Style = Letter.TabChosen;
            heading.Y = heading.Y + 6;
            points.HasBar = false;
            points.Place = Place.Box(26, 55, PointCounter.Breadth, 56);
            Add(points);
            return;
        }
        var colour = settings.GetPlayerCoinTypeOnIndex(side) == CarromItemTag.W ? "_White" : "_Black";
        Add(new Label("TxtColour", colour) { Style = Letter.Caption, Color = colors.Muted, Place = Place.Fill(26, 66, width + 20, 18) });
    }

    public CoinCollection Coins { get; }
}
