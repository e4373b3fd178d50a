namespace Strivane.Server;

/// <summary>The trick shots are played on the device. The server keeps their best stars, and pays each level's reward once.</summary>
sealed class TrickShots(GameServer server) : Feature(server)
{
    const int MostStars = 3;

    static Level[] Levels => Tables.Read<Level[]>("JsonFile_Challenge_LevelStar", "data");
    static Reward[] Rewards => Configured.Read<Reward[]>("ts_rewards");

    public override void Open()
    {
        Post("/save_player_trick_shot_rating", Rate);
        Post("/trick_shot/update_level", Update);
        Post("/trick_shot/reward_claim", Claim);
        Post("/trick_shot/watch_ad/free_aimer_reward_claim", ClaimAimer);
    }

    public static int StarsLeft(Player player) => Levels.Length * MostStars - player.TsLevelStars.Sum();

    object Rate(Player player, Form form)
    {
        var best = player.TsLevelStars;
        var before = player.TsLevelStars.Sum();
        foreach (var (index, stars) in form.Read<Ratings>("data").Data ?? throw new Refused("data is not valid"))
        {
            if (index < 0 || index >= Levels.Length) throw new Refused("no such level");
            if (stars is < 0 or > MostStars) throw new Refused("no such number of stars");
            while (best.Count <= index) best.Add(0);
            best[index] = Math.Max(best[index], stars);
        }
        Server.Get<Goals>().Count(player, new(DeedType.TrickShotStars), best.Sum() - before);
        return new { tsLevelStars = best, powerUps = player.PowerUps };
    }

    static object Update(Player player, Form form)
    {
        Record(player, form);
        return new { tsLevel = player.TsLevel };
    }

    // A level that is paid already is no fault: the first answer may have been lost.
    static object Claim(Player player, Form form)
    {
        foreach (var level in form.Has("levels") ? Record(player, form) : [form.Int("level")])
        {
            if (!player.TsLevel.Contains(level)) throw new Refused("this level isn't cleared");
            var coins = (Array.Find(Rewards, reward => reward.Level == level) ?? throw new Refused("this level has no reward")).Coins;
            if (player.ClaimTsLevelReward.Contains(level)) continue;
            player.ClaimTsLevelReward.Add(level);
            player.Pay("trick shot", coins);
            player.OfferDouble("tsLevelUpReward", level, coins);
        }
        return new { coins = Live.Coins, claimTsLevelReward = player.ClaimTsLevelReward };
    }

    // The stars that it takes are those of our table, whatever the game names.
    object ClaimAimer(Player player, Form form)
    {
        var from = Tables.Read<int>("offline-play", "d.tricksShotUnlockLaserLine.freeLaserLine.level");
        var required = Levels[Math.Clamp(from - 1, 0, Levels.Length - 1)].RequiredStar;
        if (player.TsLevelStars.Sum() < required) throw new Refused("not enough stars");
        Server.Get<PowerUpShop>().CountVideo(player);
        player.PowerUps = player.PowerUps.Plus(PowerUpKind.laser_line, 1);
        return new { powerUps = PowerUpShop.Stock };
    }

    static int[] Record(Player player, Form form)
    {
        int[] numbers = [.. form.Read<int[]>("levels").Distinct()];
        if (numbers.Any(static number => number < 1 || number > Levels.Length)) throw new Refused("no such level");
        player.TsLevel = [.. player.TsLevel.Union(numbers)];
        return numbers;
    }

    sealed record Level(int RequiredStar);
    sealed record Reward(int Level, int Coins);
    internal sealed record Ratings(Rating[]? Data);
    internal sealed record Rating(int Level, int Star);
}
