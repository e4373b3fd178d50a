namespace Strivane.Server;

/// <summary>
/// What matches against the computer bring. Only here does the server believe a game's amounts, and only so much in a day.
/// </summary>
sealed class OfflinePlay(GameServer server) : Feature(server)
{
    /// <summary>More than any real game reports at once.</summary>
    const int Absurd = 1_000_000;
    const string Videos = "computer videos", Coins = "offline coins";

    static Limits Rules => Tables.Read<Limits>("rules", "offlinePlay");

    /// <summary>The counters of matches against the computer.</summary>
    static IEnumerable<string> Results => Profile.Outcomes.Select(static outcome => "COM" + outcome);

    public override void Open()
    {
        Post("/offline_sync", Sync);
        Post("/computer_mode/reward_claim", ClaimVideo);
    }

    /// <summary>
    /// Adds the coins and results that a form reports.
    /// What exceeds the day's limit is dropped, and a debt takes only what is there.
    /// </summary>
    public void Take(Player player, Form form)
    {
        var coins = Math.Max(form.Int("coins", 0, -Absurd, Absurd), -player.Coins);
        player.Pay("offline play", player.Draw(Coins, coins, Rules.CoinsADay, Today));
        foreach (var result in Results)
            if (player.Draw("offline matches", form.Int(result, 0, 0, Absurd), Rules.MatchesADay, Today) is > 0 and var matches)
                player.Results[result] = player.Results.GetValueOrDefault(result) + (int)matches;
    }

    /// <summary>What his game says that he has lost today. It may say tomorrow that he has it after all.</summary>
    public long LostToday(Player player) => player.Left(Coins, 0, Today);

    /// <summary>How many more videos after a victory are paid today.</summary>
    public long VideosLeft(Player player) => player.Left(Videos, Rules.VideosADay, Today);

    object Sync(Player player, Form form)
    {
        Take(player, form);
        var profile = Results.ToDictionary(result => result, object (result) => player.Results.GetValueOrDefault(result));
        profile["coins"] = Live.Coins;
        return profile;
    }

    object ClaimVideo(Player player, Form form)
    {
        var level = form.Int("bLevel");
        var reward = Tables.Read<Reward[]>("offline-play", "d.computerMode.rewards").FirstOrDefault(reward => reward.BLevel == level)
            ?? throw new Refused("no such level");
        if (player.Draw(Videos, 1, Rules.VideosADay, Today) == 0) throw new Refused("no more of these rewards today");
        var (eCoins, eCash) = reward.CType == 0 ? (reward.Amt, 0) : (0, reward.Amt);
        player.Pay("computer video", eCoins, eCash);
        return new { coins = Live.Coins, cash = Live.Cash, eCoins, eCash };
    }

    sealed record Limits(int CoinsADay, int MatchesADay, int VideosADay);

    sealed record Reward(int BLevel, int Amt, int CType);
}
