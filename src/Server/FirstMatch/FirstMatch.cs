namespace Strivane.Server;

/// <summary>A newcomer's first match is played on his device. Its end is told here, and a win is paid once in his life.</summary>
sealed class FirstMatch(GameServer server) : Feature(server)
{
    public override void Open()
    {
        Post("/ftueMatchComplete", Complete).In(Envelope.Long);
        Post("/ftueEmoji", PayEmoji);
    }

    // "coins" is what this call has paid.
    object Complete(Player player, Form form)
    {
        var isPaid = player.Ftue == 0 && form.Flag("isWin");
        var coins = isPaid ? Tables.Read<int>("rules", "firstMatch.coinsForWin") : 0;
        player.Pay("first match", coins);
        var chestBox = isPaid ? Server.Get<Chests>().GiveFirst(player) : ChestBox.None;
        if (player.Ftue == 0) Count(player, form.Flag("isWin"));
        player.Ftue = 1;
        return new { ftue = player.Ftue, coins, chestBox };
    }

    void Count(Player player, bool isWon)
    {
        Server.Get<Referrals>().CountMatch(player);
        var goals = Server.Get<Goals>();
        goals.Count(player, Deed.AtFirst(DeedType.PlayMatch));
        if (isWon) goals.Count(player, Deed.AtFirst(DeedType.WinMatch));
    }

    // The call names no emoji, only a price: it must be one that an emoji has.
    static object PayEmoji(Player player, Form form)
    {
        var price = new EmojiPrice(form.Int("amt"), form.Int("cType"));
        if (!Item.All(ItemKind.Emoji).Any(emoji => emoji.Spend == price)) throw new Refused("no emoji has that price");
        var isCoins = price.Type == 0;
        player.Pay("emoji", isCoins ? -price.Amt : 0, isCoins ? 0 : -price.Amt);
        return new { cType = price.Type, amt = isCoins ? Live.Coins : Live.Cash };
    }
}
