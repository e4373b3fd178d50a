namespace Strivane.Server;

/// <summary>A video pays the last reward of a kind once more, once. Who pays such a reward calls <see cref="Player.OfferDouble"/>.</summary>
sealed class DoubleUp(GameServer server) : Feature(server)
{
    public override void Open() => Post("/claim_double_up_ad_reward", Claim);

    static object Claim(Player player, Form form)
    {
        var type = form.Text("type");
        if (!player.Doubles.Remove(type, out var reward)) throw new Refused("there is nothing to double");
        player.Pay($"double {type}", reward.Coins, reward.Cash);
        return new { type, coins = Live.Coins, cash = Live.Cash, eCoins = reward.Coins, eCash = reward.Cash };
    }
}
