namespace Strivane.Game;

/// <summary>A chest whose cards are being shown. The player has them already, and nothing that the slots do meanwhile touches it.</summary>
/// <param name="Kind">Its name, such as "GOLD" or "Pro".</param>
public sealed record OpenedChest(string Id, string Kind, List<GachaCard> CardList, OpenedChest.Offer? Another)
{
    /// <summary>The mystery card at this place has become a real one.</summary>
    public Signal<int> Uncovered { get; } = new();

    public void Uncover(GachaCard card)
    {
        var place = CardList.FindIndex(static held => held.CardType == CardType.MISTRY);
        if (place < 0) return;
        CardList[place] = card;
        Uncovered.Raise(place);
    }

    /// <summary>One more of the same kind, for cash.</summary>
    public sealed record Offer(int Price, int RegularPrice, Dictionary<string, object?> Request);
}
