namespace Strivane.Game;

/// <summary>A chest whose cards are being shown. The player has them already, and nothing that the slots do meanwhile touches it.</summary>
/// <param name="Kind">Its name, such as "GOLD" or "Pro".</param>
public sealed record OpenedChest(string Id, string Kind, List<GachaCard> CardList, OpenedChest.Offer? Another)
{
    /// <summary>The mystery card at this place has become a real one.</summary>
    public Signal<int> Uncovered { get; } = new();

    public int GetCardsRemainingToOpen() => CardList.Count(static card => card.State == CardState.UNLOCKED);

    /// <summary>Null when all have been shown.</summary>
    public GachaCard? GetNextCard()
    {
        var next = CardList.Find(static card => card.State == CardState.UNLOCKED);
        next?.State = CardState.AWARDED;
        return next;
    }

    public void Uncover(GachaCard card)
    {
        var place = CardList.FindIndex(static held => held.CanWatchAd);
        if (place < 0) return;
        card.State = CardList[place].State;
        CardList[place] = card;
        Uncovered.Raise(place);
    }

    /// <summary>One more of the same kind, for cash.</summary>
    public sealed record Offer(int Price, int RegularPrice, Action Take);
}
