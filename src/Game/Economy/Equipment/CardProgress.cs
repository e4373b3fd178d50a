namespace Strivane.Game;

/// <summary>The cards that a player has of an item, out of those that open it or bring its next level.</summary>
public sealed class CardProgress : Node
{
    const float FillTime = 1;

    readonly Image card;
    readonly ProgressBar bar;
    readonly Label cardsCollected;
    Tween? tween;

    public CardProgress() : base("LevelProgress")
    {
        Add(card = new Image("Card") { Place = Place.Left(16, 0, 44, 44) });
        Add(bar = new ProgressBar("Background") { Place = Place.Fill(42, 10, 104, 10) });
        Add(cardsCollected = new Label("CardsCollected")
        {
            Style = Letter.Tab.Right,
            Color = Palette.Ivory,
            Place = Place.Right(-49, 0, 98, 40),
        });
    }

    /// <summary>Returns the tween that fills the bar from nothing, if there is one.</summary>
    public Tween? SetProgressValue(EquipmentItemData item, int needed, bool isAnimate)
    {
        StopFilling();
        card.Picture = RarityLabel.CardOf(item);
        cardsCollected.Text = item.IsMaxedOut() ? "_Maxed!" : $"{item.cardCount}/{needed}";
        var share = item.IsMaxedOut() ? 1 : item.cardCount / (float)Math.Max(1, needed);
        var runs = isAnimate && share > 0;
        bar.Share = runs ? 0 : share;
        return tween = runs ? bar.FillTo(Math.Min(1, share), FillTime) : null;
    }

    public void StopFilling() => tween?.Stop();
}
