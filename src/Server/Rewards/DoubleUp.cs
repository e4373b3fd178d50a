namespace Strivane.Server;

/// <summary>A video pays a reward once more, once. Who pays such a reward calls <see cref="Player.OfferDouble"/>.</summary>
sealed class DoubleUp(GameServer server) : Feature(server)
{
    const string Doubles = "doubles";

    /// <summary>A trick shot pays once in a life, so its double counts against no day.</summary>
    const string TrickShot = "tsLevelUpReward";

    static int ADay => Tables.Read<int>("video-rewards", "doublesADay");

    public override void Open() => Post("/claim_double_up_ad_reward", Claim);

    public long Left(Player player) => player.Left(Doubles, ADay, Today);

    public Player.Doubled Pay(Player player, string type, string reward)
    {
        var doubled = player.TakeDouble(type, reward) ?? throw new Refused("there is nothing to double");
        if (type != TrickShot && player.Draw(Doubles, 1, ADay, Today) == 0) throw new Refused("no more of these rewards today");
        player.Pay($"double {type}", doubled.Coins, doubled.Cash);
        return doubled;
    }

    object Claim(Player player, Form form)
    {
        var type = form.Text("type");
        var doubled = Pay(player, type, form.Text("reward", ""));
        return new { type, coins = Live.Coins, cash = Live.Cash, eCoins = doubled.Coins, eCash = doubled.Cash };
    }
}
