/*
 * Builds the whole panel in its constructor. Cards, coins and cash become cells of equal width,
 * and those without a range are left out. Guaranteed cards above the common tier go into a strip
 * below, made by Promise, and the panel is taller only when there are such cards. Nothing is
 * updated later, so another promise needs a new object.
 */
using SkiaSharp;

namespace Strivane.Game;

/// <summary>What a closed chest promises: pieces, coins and cash side by side, and below them the cards that are certain.</summary>
sealed class ChestRewardRows : Well
{
    const float Upper = 226, Lower = 92;

    public ChestRewardRows(ChestPromise promise, float wide = 824) : base("Rewards")
    {
        // A currency that isn't promised gives an empty list, which the filter below drops
        // together with its cell.
        List<int> Money(CurrencyType type) => promise.currencyReward.Find(money => money.currencyType == type)?.amountRange ?? [];
        (string Name, string Picture, List<int> Range, SKColor Color)[] all =
        [
            ("_Cards", "cards", promise.cardCountRange, Palette.Ivory),
            ("_Coins", "coin", Money(CurrencyType.COIN), Palette.Coins),
            ("_Cash", "cash", Money(CurrencyType.CASH), Palette.InUseText),
        ];
        var shown = Array.FindAll(all, static one => one.Range.Count > 0);
        foreach (var (i, (name, picture, range, color)) in shown.Index())
        {
            // The width is shared among the cells shown: of 824, two get 412 each. The node's name
            // is the text key without its underscore, "_Cards" becoming "Cards".
            var cell = Add(new Node(name[1..]) { Place = Place.Box(i * wide / shown.Length, 0, wide / shown.Length, Upper) });
            // Equal ends are written once: [5, 5] gives "5", [220, 320] gives "220 - 320". A range
            // with one number works too, as first and last are then the same.
            cell.Line("Text", range[0] == range[^1] ? $"{range[0]}" : $"{range[0]} - {range[^1]}", Letter.Title, color, 152);
            cell.Line("LabelText", name, Letter.Caption, Palette.Muted, 194);
            cell.Add(new Image("Icon") { Picture = picture, Place = Place.Top(0, -72, 104, 104) });
            if (i > 0) cell.Add(new Box("Rule") { Fill = Palette.WellLine.Fade(0.4f), Place = Place.Box(0, 40, 2, 150) });
        }
        // The pattern also drops null entries and counts of zero. With any left the panel is 226 +
        // 92 = 318 high, otherwise 234.
        var certain = promise.guaranteedCards.FindAll(static cards => cards is { count: > 0, cardType: not EuipmentCardStatus.COMMON });
        (Radius, Place) = (36, Place.TopWide(0, certain.Count > 0 ? Upper + Lower : Upper + 8));
        if (certain.Count > 0) Promise(certain);
    }

    void Promise(List<GuaranteedRewardInfo> certain)
    {
        Add(new Box("Rule") { Fill = Palette.WellLine.Fade(0.4f), Place = Place.TopWide(-Upper, 2, 32) });
        var row = Add(new Row("Guaranteed") { Gap = 16, Place = Place.Bottom(0, Lower / 2, 0, 60) });
        row.Add(new Label("Heading", "_At least") { Style = Letter.Value, Color = Palette.Muted, SnugTo = 200, Place = Place.At(0, 0, 0, 60) });
        foreach (var cards in certain)
        {
            // Common cards are already filtered out, so whatever isn't epic is shown as rare; a
            // further tier would need its own case here.
            var isEpic = cards.cardType == EuipmentCardStatus.EPIC;
            row.Add(new Image("Icon") { Picture = isEpic ? "card-epic" : "card-rare", Place = Place.At(0, 0, 60, 60) });
            var text = RewardLook.Term(isEpic ? "_{0} epic" : "_{0} rare", cards.count);
            row.Add(new Label("Text", text) { Style = Letter.CardTitle, Color = Palette.Ivory, SnugTo = 220, Place = Place.At(0, 0, 0, 60) });
        }
    }
}
