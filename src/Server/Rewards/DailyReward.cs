namespace Strivane.Server;

/// <summary>A track of 28 rewards, one a day. It waits for who stays away, and then begins again, with less cash and no gifts.</summary>
sealed class DailyReward(GameServer server) : Feature(server)
{
    const string Table = "daily-rewards", OfADay = "day";

    static Day[] Days => Tables.Read<Day[]>(Table, "d.items");

    public override void Open()
    {
        Post("/get_daily_rewards", static (_, form) => VersionedTables.Answer(form, Table));
        Post("/daily_reward_status", Grant);
        Post("/claim_daily_rewards", Double);
    }

    // To ask for the day's reward is to take it: the game's button only shows it.
    object Grant(Player player, Form form)
    {
        if (Clocks.IsHad(player.RewardedOn, Today)) return Status(player, status: 0);
        var day = Days[player.DaysRewarded % Days.Length];
        var isFirst = player.DaysRewarded < Days.Length;
        player.DaysRewarded++;
        player.RewardedOn = Today;
        var cash = day.Cash.ElementAtOrDefault(isFirst ? 0 : 1);
        player.Pay("daily reward", day.Coins, cash);

        var (frame, puck) = isFirst ? (day.Frame.Id, day.Puck.Id) : (-1, -1);
        if (frame >= 0) player.Grant(ItemKind.Frame, frame);
        if (puck >= 0) player.Grant(ItemKind.Puck, puck);
        if (frame < 0 && puck < 0) player.OfferDouble(OfADay, DayOf(player), day.Coins, cash);
        return Status(player, status: 1, frame, puck);
    }

    // A claim that was kept from an earlier day names that day.
    object Double(Player player, Form form)
    {
        if (!form.Flag("viewAd")) throw new Refused("only a video doubles it");
        Server.Get<DoubleUp>().Pay(player, OfADay, $"{form.Int("offlineDay", DayOf(player))}");
        return Status(player, status: 1);
    }

    static object Status(Player player, int status, int frame = -1, int puck = -1) => new
    {
        status,
        currentDay = DayOf(player),
        firstCollect = player.DaysRewarded <= Days.Length ? 1 : 0,
        lastConsecutive = player.DaysRewarded,
        coins = Live.Coins,
        cash = Live.Cash,
        frame,
        puck,
    };

    static int DayOf(Player player) => (player.DaysRewarded - 1) % Days.Length + 1;

    sealed record Day(int Coins, int[] Cash, Gift Frame, Gift Puck);
    sealed record Gift(int Id);
}
