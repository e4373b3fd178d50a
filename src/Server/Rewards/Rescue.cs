namespace Strivane.Server;

/// <summary>Nobody is stuck: who can't pay for any table gets coins, once a day, and once more for a video.</summary>
sealed class Rescue(GameServer server) : Feature(server)
{
    const string Gifts = "rescues", Videos = "rescue videos";

    static Limits Rules => Tables.Read<Limits>("rules", "rescue");

    public override void Open() => Post("/check_bankrupt", (player, form) => form.Flag("video") ? PayVideo(player) : Check(player));

    /// <summary>As the profile tells it: 0 while a gift is left today, 1 while a video is, else 2.</summary>
    public int StageOf(Player player)
    {
        if (player.Left(Gifts, Rules.ADay, Today) > 0) return 0;
        return player.Left(Videos, Rules.VideosADay, Today) > 0 ? 1 : 2;
    }

    object Check(Player player)
    {
        var coins = player.Coins + Server.Get<OfflinePlay>().LostToday(player);
        if (coins >= Rules.Below || StageOf(player) == 2) return Answer(-1);
        if (player.Draw(Gifts, 1, Rules.ADay, Today) > 0) return Pay(player, Rules.Coins);
        player.IsRescueOffered = true;
        return Answer(0);
    }

    object PayVideo(Player player)
    {
        if (!player.IsRescueOffered || player.Draw(Videos, 1, Rules.VideosADay, Today) == 0) throw new Refused("no video was offered");
        player.IsRescueOffered = false;
        return Pay(player, Rules.VideoCoins);
    }

    static object Pay(Player player, int coins)
    {
        player.Pay("rescue", coins);
        return Answer(coins);
    }

    static object Answer(int reward) => new { reward, videoReward = Rules.VideoCoins, coins = Live.Coins };

    sealed record Limits(int Below, int Coins, int ADay, int VideoCoins, int VideosADay);
}
