/*
 * Turns a chest's promise into money and pieces of items, books them to the player and returns the
 * cards to show. Open and Uncover settle how many pieces of a rarity there are, Deal grants them
 * stack by stack to items out of Pool, and Hand pays for the spare ones and writes the cards. The
 * tally in drawn grows with each deal and is not emptied, so every opening needs a new instance.
 */
namespace Strivane.Server;

/// <summary>Rolls what a chest holds and gives it to the player. A bought one only opens items: cash buys no strength.</summary>
sealed class ChestDraw(Player player, Random dice, int lobby, bool isBought)
{
    const int Common = 0, Rare = 1, Epic = 2, MostStacks = 4;

    static readonly ItemKind[] kinds = [ItemKind.Striker, ItemKind.Puck, ItemKind.Frame];

    readonly OrderedDictionary<(ItemKind Kind, Item Item), (int Pieces, int Spare)> drawn = [];

    static ChestRules.Odds Odds => ChestRules.Table.Draw;

    /// <summary>The money first, and the rarest card last.</summary>
    public ChestCard[] Open(ChestRules.Promise promise)
    {
        var cards = new List<ChestCard>();
        foreach (var money in promise.currencyReward)
        {
            var amount = Within(money.amountRange);
            player.Pay("chest", money.IsCash() ? 0 : amount, money.IsCash() ? amount : 0);
            cards.Add(ChestCard.Of(money.IsCash(), amount));
        }
        var pieces = new int[Epic + 1];
        foreach (var sure in promise.guaranteedCards) pieces[sure.cardType] += sure.count;
        // Guaranteed pieces count towards the total: a roll of 20 with 6 guaranteed leaves 14 to
        // roll for. If more are guaranteed than rolled, none are added and the guaranteed ones are
        // still dealt.
        for (var left = Within(promise.cardCountRange) - pieces.Sum(); left > 0; left--) pieces[RollRarity()]++;
        // With 10 pieces in one card, 25 pieces make 3 stacks. Four pieces or more are split at
        // least in two, and a rarity without pieces deals nothing.
        foreach (var (rarity, count) in pieces.Index())
            Deal(rarity, count, Math.Clamp((count + Odds.PiecesInOneCard - 1) / Odds.PiecesInOneCard, count < 4 ? 1 : 2, MostStacks));
        return [.. cards, .. Hand()];
    }

    /// <summary>What a mystery card turns into.</summary>
    public ChestCard[] Uncover()
    {
        Deal(RollRarity(), Odds.PiecesInOneCard / 2, stacks: 1);
        return Hand();
    }

    /// <summary>
    /// Both ends are included, and a range of one number gives that number.
    /// </summary>
    int Within(int[] range) => dice.Next(range[0], range[^1] + 1);

    int RollRarity()
    {
        // One roll decides between all three: with Epic 0.05 and Rare 0.25, below 0.05 is epic,
        // below 0.30 rare, and the rest common.
        var roll = dice.NextDouble();
        if (roll < Odds.Epic) return Epic;
        return roll < Odds.Epic + Odds.Rare ? Rare : Common;
    }

    void Deal(int rarity, int pieces, int stacks)
    {
        // Rounded up, so 25 pieces in 3 stacks go out as 9, 9 and 7.
        var stack = (pieces + stacks - 1) / stacks;
        while (pieces > 0)
        {
            // Asked again for each stack, because the grant before may have opened or filled an
            // item.
            var pool = Pool(rarity);
            var (kind, item) = pool[dice.Next(pool.Length)];
            var toOpen = item.CardRequired - player.Holds(kind, item.Id).Cards;
            // A bought striker gets no more pieces than it lacks to open, and the rest goes to the
            // next pick. The lower bound of 1 keeps the loop moving.
            var most = isBought && kind == ItemKind.Striker ? Math.Clamp(toOpen, 1, stack) : stack;
            var given = Math.Min(pieces, most);
            var before = drawn.GetValueOrDefault((kind, item));
            drawn[(kind, item)] = (before.Pieces + given, before.Spare + player.Grant(kind, item.Id, given).SpareCards);
            pieces -= given;
        }
    }

    // A lobby that has no item of a promised rarity borrows from the first that has. What is of use comes before what is not.
    (ItemKind Kind, Item Item)[] Pool(int rarity)
    {
        var all = kinds.SelectMany(kind => Item.All(kind).Select(item => (Kind: kind, Item: item)))
            .Where(one => one.Item.Active == 1 && one.Item.Card == rarity && (one.Item.CardRequired > 0 || one.Item.Upgrades != null))
            .Where(one => !isBought || one.Kind != ItemKind.Striker || !player.Holds(one.Kind, one.Item.Id).Owned).ToArray();
        // In lobby 2, if the lowest item of this rarity belongs to lobby 4, the reach becomes 4.
        // Min throws on an empty list, so the tables must leave at least one item for each rarity
        // dealt.
        var reach = Math.Max(lobby, all.Min(one => one.Item.LobbyId));
        var near = Array.FindAll(all, one => one.Item.LobbyId <= reach);
        var wanted = Array.FindAll(near, IsOfUse);
        return wanted.Length > 0 ? wanted : near;

        bool IsOfUse((ItemKind Kind, Item Item) one)
        {
            var held = player.Holds(one.Kind, one.Item.Id);
            return !held.Owned || held.Level < one.Item.Upgrades?.Length;
        }
    }

    ChestCard[] Hand()
    {
        var cards = new List<ChestCard>();
        foreach (var ((kind, item), (pieces, spare)) in drawn)
        {
            // Read after all deals, so an item drawn twice makes one card with its final level and
            // count.
            var coins = spare * Odds.RepeatedPieceCoins[item.Card];
            player.Pay("repeated pieces", coins);
            cards.Add(ChestCard.Of(kind, item, player.Holds(kind, item.Id), pieces, new(0, coins, spare)));
        }
        return [.. cards];
    }
}
