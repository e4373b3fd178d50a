/*
 * Flattens a chest's promise into typed rows, each with a least and a most amount, and words such
 * a range for display. Of gathers the rows in a fixed order, from card count to epic, and drops
 * those with an empty list.
 */
namespace Strivane.Game;

public enum RewardProbabilityType { CARD, COIN, CASH, EPIC, RARE }

/// <summary>One thing that a closed chest promises, and how much of it.</summary>
public sealed record RewardProbabilityData(RewardProbabilityType ProbabilityType, RewardProbabilityData.Range range)
{
    /// <summary>All that a chest promises, but for what has no amount.</summary>
    public static IEnumerable<RewardProbabilityData> Of(ChestPromise chest)
    {
        List<int> Money(CurrencyType type) => chest.currencyReward.Find(money => money.currencyType == type)?.amountRange ?? [];
        // A guaranteed count becomes a list of one, so its least equals its most. A missing tier
        // or a zero count gives an empty list and thus no row.
        List<int> Certain(CardTier tier) =>
            chest.guaranteedCards.Find(cards => cards.cardType == tier) is { count: > 0 } cards ? [cards.count] : [];
        (RewardProbabilityType Type, List<int> Ends)[] all =
        [
            (RewardProbabilityType.CARD, chest.cardCountRange),
            (RewardProbabilityType.COIN, Money(CurrencyType.COIN)),
            (RewardProbabilityType.CASH, Money(CurrencyType.CASH)),
            (RewardProbabilityType.RARE, Certain(CardTier.RARE)),
            (RewardProbabilityType.EPIC, Certain(CardTier.EPIC)),
        ];
        // A list of one serves as both ends: [3] gives 3 to 3, and [2, 5] gives 2 to 5.
        return from row in all where row.Ends.Count > 0 select new RewardProbabilityData(row.Type, new(row.Ends[0], row.Ends[^1]));
    }

    public readonly record struct Range(int Min, int Max)
    {
        public bool HasSameRange() => Min == Max;
        public string GetRangeValue() => HasSameRange()
            ? Constant.ViewFormatPrize(Max)
            : $"{Constant.ViewFormatPrize(Min)} - {Constant.ViewFormatPrize(Max)}";
    }
}
