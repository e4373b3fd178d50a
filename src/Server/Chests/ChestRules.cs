/*
 * Holds the numbers that chests run by and works out what a won chest contains. Of finds the kind
 * by its type, scales its coins to the lobby and, for a first chest, puts in that chest's own wait
 * and price. Won chests, milestones and goods on sale all extend Promise, which is all that
 * ChestDraw needs to open any of them.
 */
namespace Strivane.Server;

/// <summary>The table of the chests. What goes to the games as it stands has the names of the wire.</summary>
sealed record ChestRules(int MaxSlots, int ParallelUnlockCount, int[] Round, double[] CoinsByLobby,
    ChestRules.Kind[] Won, ChestRules.Gift First, ChestRules.Earned[] Milestones, ChestRules.Shop Sold, ChestRules.Odds Draw)
{
    public static ChestRules Table => Tables.Read<ChestRules>("chests");

    /// <summary>A won chest as its popup promises it: dearer lobbies give more coins.</summary>
    public Contents Of(int type, int lobby, bool isFirst = false)
    {
        var plain = Won.First(kind => kind.ChestType == type).StaticProperties;
        // Lobbies count from 1 and the array from 0. A lobby beyond the table takes the last
        // factor, and one below 1 the first.
        var factor = CoinsByLobby[Math.Clamp(lobby, 1, CoinsByLobby.Length) - 1];
        var raised = plain with { currencyReward = [.. plain.currencyReward.Select(Raised)] };
        if (!isFirst) return raised;
        // The price follows the replaced wait, so a chest not yet started costs as much as one
        // whose whole wait is still ahead.
        var price = plain.quickUnlock.PriceOf(TimeSpan.FromMilliseconds(First.UnlockAfter));
        return raised with { unlockAfter = First.UnlockAfter, quickUnlock = plain.quickUnlock with { amount = price } };

        // Cash stays as it is in every lobby. Both ends of a coin range are scaled: 100 to 200
        // with factor 1.5 becomes 150 to 300.
        Money Raised(Money money) =>
            money.IsCash() ? money : money with { amountRange = [.. money.amountRange.Select(end => (int)Math.Round(end * factor))] };
    }

    public sealed record Kind(int ChestType, Contents StaticProperties);
    public sealed record Gift(int ChestType, int UnlockAfter);
    /// <summary>
    /// The place of a chest in Chests serves as its type when it is sold, so changing the order
    /// changes the types.
    /// </summary>
    public sealed record Shop(int Version, OnSale[] Chests);
    public sealed record OnSale(string Id, string Name, Goods Property);
    /// <summary>
    /// Rare and Epic are shares of a single roll. RepeatedPieceCoins is indexed by rarity and needs
    /// an entry for each. Won chests of type MysteryCardFrom or higher bring a mystery card.
    /// </summary>
    public sealed record Odds(double Rare, double Epic, int PiecesInOneCard, int[] RepeatedPieceCoins, int MysteryCardFrom);

    public record Promise(int[] cardCountRange, Money[] currencyReward, Guarantee[] guaranteedCards);

    public sealed record Earned(int chestType, int[] cardCountRange, Money[] currencyReward, Guarantee[] guaranteedCards)
        : Promise(cardCountRange, currencyReward, guaranteedCards);

    public sealed record Goods(int[] cardCountRange, Money[] currencyReward, Guarantee[] guaranteedCards, int amount, int amount2)
        : Promise(cardCountRange, currencyReward, guaranteedCards);

    public sealed record Contents(int[] cardCountRange, Money[] currencyReward, Guarantee[] guaranteedCards,
        Hurry quickUnlock, Videos watchAds, int unlockAfter, Another unlockAnother, int requiredUnlockKey)
        : Promise(cardCountRange, currencyReward, guaranteedCards);

    public sealed record Money(int rewardCategory, int itemType, int currencyType, int[] amountRange)
    {
        public bool IsCash() => currencyType == 1;
    }

    public sealed record Guarantee(int rewardCategory, int itemType, int cardType, int count);

    /// <param name="amount">What it costs before the time has begun to run.</param>
    public sealed record Hurry(int currencyType, int amount, int reduceAmountPerHour)
    {
        /// <summary>
        /// Part of an hour is charged in proportion and the sum rounded up: 61 minutes at 10 an
        /// hour cost 11.
        /// </summary>
        public int PriceOf(TimeSpan left) => (int)Math.Ceiling(left.TotalHours * reduceAmountPerHour);
    }

    public sealed record Videos(int adCount, int reduceTime);
    public sealed record Another(int currencyType, int amount, int repeat);
}
