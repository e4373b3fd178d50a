namespace Strivane.Game;

/// <summary>
/// The store's list of what is sold one by one: one below the other in the column. In a wide window they are cards as high as the
/// page, side by side, as long as that is high enough for them.
/// </summary>
/// <param name="name">The node's name.</param>
/// <param name="low">The height of one that isn't a card.</param>
/// <param name="leastCard">The least width of a card.</param>
public sealed class OfferShelf(string name, float low, float leastCard)
    : ScrollView(name, content: new Column("Content") { Gap = Page.Gap, Padding = Free })
{
    const float Free = 20, LeastHeight = 700, LeastStrip = 880, MostHeight = 1100, WidestCard = 640;

    Column Offers => (Column)Content;

    public T Put<T>(T offer) where T : Node
    {
        offer.Place = Place.TopWide(0, low, Page.Margin);
        Offers.Add(offer);
        Arrange();
        return offer;
    }

    protected override void OnArrange()
    {
        var room = Math.Min(MostHeight, Height - Free - Page.Margin);
        var hasCards = Width > App.ColumnWidth && room >= LeastHeight;
        Offers.Least = hasCards ? leastCard : LeastStrip;
        Offers.Widest = hasCards ? WidestCard : float.PositiveInfinity;
        foreach (var offer in Offers.Children) offer.Height = hasCards ? room : low;
        base.OnArrange();
    }
}
