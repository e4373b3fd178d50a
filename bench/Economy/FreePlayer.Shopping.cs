using Strivane.Server;

namespace Strivane.Bench;

// What he buys, and what he has.
sealed partial class FreePlayer
{
    static readonly ItemKind[] collected = [ItemKind.Puck, ItemKind.Frame, ItemKind.Striker, ItemKind.Avatar, ItemKind.Trail];

    bool hasShopped;

    public static int AllItems => collected.Sum(kind => Item.All(kind).Count);

    int CountItems() => collected.Sum(kind => Item.All(kind).Count(item => player.Holds(kind, item.Id).Owned));

    void Shop()
    {
        while (BuyOne()) hasShopped = true;
    }

    /// <summary>
    /// The cheapest that he can have, while five entries of his table stay in the purse. Cash is for avatars, and then for chests.
    /// </summary>
    bool BuyOne()
    {
        var goods = Upgrades().Concat(Avatars()).OrderBy(goods => goods.Price.Amount).ToLookup(goods => goods.Price.CurrencyType);
        var spare = player.Coins - 5 * ChooseTable().Fee;
        var next = goods[Currency.Coins].FirstOrDefault(goods => goods.Price.Amount <= spare)
            ?? goods[Currency.Cash].FirstOrDefault(goods => goods.Price.Amount <= player.Cash)
            ?? goods[Currency.Videos].FirstOrDefault(_ => kind.WatchesVideos);
        if (next == null) return !goods.Contains(Currency.Cash) && BuyChest();
        Call(next.Path, ("type", (int)next.Kind), ("id", next.Id));
        return true;
    }

    bool BuyChest()
    {
        var chest = Rules.Sold.Chests[0];
        if (player.Cash < chest.Property.amount) return false;
        Emit("gachaSystem", ("flag", 5), ("chestId", chest.Id));
        CountPieces(player.LastChest!.Cards);
        return true;
    }

    IEnumerable<Goods> Upgrades() =>
        from striker in Item.All(ItemKind.Striker)
        let held = player.Holds(ItemKind.Striker, striker.Id)
        let next = striker.Upgrades!.ElementAtOrDefault(held.Level)
        where held.Owned && next != null && held.Cards >= next.CardRequired
        select new Goods(next.UpgradeCurrency, "/gacha/upgrade_user_striker", ItemKind.Striker, striker.Id);

    IEnumerable<Goods> Avatars() =>
        from avatar in Item.All(ItemKind.Avatar)
        where avatar is { Active: 1, State: ItemState.OnSale } && !player.Holds(ItemKind.Avatar, avatar.Id).Owned
        select new Goods(new(avatar.CurrencyType, avatar.Amount), "/purchase_item/3", ItemKind.Avatar, avatar.Id);

    sealed record Goods(Price Price, string Path, ItemKind Kind, int Id);
}
