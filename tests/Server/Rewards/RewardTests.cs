namespace Strivane.Server.Tests;

/// <summary>What the free rewards refuse to a client that doesn't keep to the rules.</summary>
public sealed class RewardTests : IDisposable
{
    const string Timer = "/spin_wheel_timer", Spin = "/claim_spin_wheel", Tier = "/claim_video_ad_reward", Skip = "/skip_video_ad_timer";
    const string Rescue = "/check_bankrupt", Double = "/claim_double_up_ad_reward", Day = "/daily_reward_status";

    readonly TestServer server = new();
    readonly TestClient ann;

    public RewardTests() => ann = server.Join();

    public void Dispose() => server.Dispose();

    int NextSlice => (int)ann.Post(Timer)["index"]!;

    [Fact]
    public void The_wheel_stops_where_the_server_said_and_only_as_often_as_it_allows()
    {
        var index = NextSlice;
        Assert.Equal(index, NextSlice);
        Assert.Equal([400, 200], [StatusOf(Spin, new { index = (index + 1) % 18 }), StatusOf(Spin, new { index })]);
        Assert.Equal(400, StatusOf(Spin, new { index = NextSlice }));
        Assert.Equal([200, 400, 400], [Again(), Again(), StatusOf("/claim_spin_wheel_again_reward", new { index = NextSlice })]);

        ann.Change(player => player.GrantedSpins = 1);
        Assert.Equal(0, (int)ann.Post("/claim_spin_wheel_again_reward", new { index = NextSlice })["spinWheelAgainRewardCount"]!);
        server.Advance(TimeSpan.FromHours(20));
        Assert.Equal(200, StatusOf(Spin, new { index = NextSlice }));

        int Again() => StatusOf(Spin, new { index = NextSlice, spinAgain = 1 });
    }

    [Fact]
    public void A_ladder_is_climbed_in_order_and_its_rest_is_shortened_once_by_the_servers_hours()
    {
        var greedy = new { type = "coins", reduceHour = 100 };
        Assert.Equal(400, StatusOf(Skip, greedy));
        int[] tiers = [1, 0, 0, 1, 2, 3, 0];
        Assert.Equal([400, 200, 400, 200, 200, 400, 400], tiers.Select(currentIndex => StatusOf(Tier, new { currentIndex })));
        Assert.Equal([200, 400], [StatusOf(Skip, greedy), StatusOf(Skip, greedy)]);

        server.Advance(TimeSpan.FromHours(15.9));
        Assert.Equal(400, StatusOf(Tier, new { currentIndex = 0 }));
        server.Advance(TimeSpan.FromHours(0.2));
        Assert.Equal(200, StatusOf(Tier, new { currentIndex = 0 }));

        server.Switches.Configure(new { free_reward = new { coin = new { skip_button_frequency = 2 } } });
        foreach (var currentIndex in (int[])[1, 2]) ann.Post(Tier, new { currentIndex });
        Assert.Equal([200, 200, 400], [StatusOf(Skip, greedy), StatusOf(Skip, greedy), StatusOf(Skip, greedy)]);
    }

    [Fact]
    public void Only_an_empty_purse_is_rescued_once_a_day_and_once_for_a_video()
    {
        Assert.Equal((-1, 400), ((int)ann.Post(Rescue)["reward"]!, StatusOf(Rescue, new { video = 1 })));
        Assert.Equal([300, 0, 300, -1], [Broke(0), Broke(0), Broke(1), Broke(0)]);
        Assert.Equal(2, (int)ann.Post("/get_profile_v1")["bankrupt"]!);
        server.Advance(TimeSpan.FromDays(1));

        // What a game says it has lost, it may say tomorrow to have after all.
        ann.Change(player => player.Pay("luck", 5000));
        ann.Post("/offline_sync", new { coins = -10_000 });
        Assert.Equal((0, -1), (ann.Player.Coins, (int)ann.Post(Rescue)["reward"]!));
        ann.Post("/offline_sync", new { coins = 5000 });
        Assert.Equal(300, Broke(0));

        int Broke(int video)
        {
            ann.Change(player => player.Pay("bad luck", -player.Coins));
            return (int)ann.Post(Rescue, new { video })["reward"]!;
        }
    }

    [Fact]
    public void A_day_is_granted_once_and_two_rewards_are_doubled_in_it()
    {
        Assert.Equal([1, 0], [(int)ann.Post(Day)["status"]!, (int)ann.Post(Day)["status"]!]);
        ann.Change(player => player.QueenCount = 9);
        Assert.Equal(400, StatusOf("/claim_chestbox"));
        ann.Change(player => player.QueenCount = 10);
        ann.Change(player => player.GainXp(100));
        ann.Post("/claim_chestbox");

        var video = new { viewAd = 1 };
        var level = new { type = "levelUpReward" };
        var chest = new { type = "queenChestBoxReward" };
        Assert.Equal([200, 400], [StatusOf("/claim_daily_rewards", video), StatusOf("/claim_daily_rewards", video)]);
        Assert.Equal([200, 400], [StatusOf(Double, level), StatusOf(Double, chest)]);
        Assert.Equal(0, (int)ann.Post("/get_profile_v1")["doublesLeft"]!);
    }

    [Fact]
    public void What_was_had_while_the_clock_was_a_year_ahead_is_there_again_once_it_is_right()
    {
        var year = TimeSpan.FromDays(365);
        server.Advance(year);
        ann.Change(player =>
        {
            player.Chests = [new("won", 0, 0, 1, false, false, default)];
            player.EveryDay = new("com.strivane.weekendeverydaycoinoffer", 1, DateOnly.FromDateTime(server.Now), default);
        });
        Assert.Equal([200, 200, 400, 400], [Begin(), Had(), Begin(), Had()]);
        Assert.Equal((1, 1), ((int)ann.Post(Day)["status"]!, (int)ann.Post("/get_profile_v1")["wkOffDay"]!));

        server.Advance(-year);
        server.Restart();

        Assert.Equal(200, Had());
        Assert.Equal((1, 2), ((int)ann.Post(Day)["status"]!, (int)ann.Post("/get_profile_v1")["wkOffDay"]!));
        Assert.Equal(200, ann.Emit("gachaSystem", new { flag = 3, chestId = "won" }).Status);
        var pace = new Pace(AtOnce: 5, Seconds: 1);
        Assert.Equal(server.Now.AddSeconds(1), pace.Next(server.Now + year, server.Now));

        int Begin() => StatusOf("/gacha/startChestUnlocking", new { chestId = "won" });

        int Had()
        {
            var statuses = ((int[])[0, 1, 2]).Select(currentIndex => StatusOf(Tier, new { currentIndex }));
            return statuses.Append(StatusOf(Spin, new { index = NextSlice })).Distinct().Single();
        }
    }

    [Fact]
    public void A_video_doubles_the_reward_that_it_names_and_for_an_older_game_the_last_of_its_kind()
    {
        const string shot = "tsLevelUpReward", level = "levelUpReward";
        ann.Change(player =>
        {
            player.Doubles[level] = new(70, 0); // as an older server kept it
            player.OfferDouble(shot, 5, 100);
            player.OfferDouble(shot, 10, 150);
            player.OfferDouble(shot, 15, 200);
        });
        Assert.Equal([100, 0], [Paid(shot, 5), Paid(shot, 5)]);
        server.Restart();
        Assert.Equal([200, 150, 70], [Paid(shot), Paid(shot), Paid(level, 3)]);

        int Paid(string type, int? reward = null)
        {
            var before = ann.Player.Coins;
            ann.Post(Double, new { type, reward = $"{reward}" });
            return ann.Player.Coins - before;
        }
    }

    [Fact]
    public void The_bonus_for_an_update_goes_once_to_those_who_played_before_it()
    {
        const string claim = "/claim_whats_new_popup";
        Assert.Equal(400, StatusOf(claim));
        ann.Change(player => player.Since = new(2020, 1, 1));
        Assert.True((bool)ann.Post("/get_profile_v1")["canLastClaim"]!);
        Assert.Equal((1200, 400), ((int)ann.Post(claim)["coins"]!, StatusOf(claim)));
    }

    [Fact]
    public void The_queen_of_a_match_counts_for_the_one_who_pocketed_her()
    {
        var bo = server.Join("Bo");
        var match = TestMatch.Between(server, ann.Connect(), bo.Connect(), gameType: Carrom.MatchSettings.BlackWhite);
        match.PlayOut();
        var owner = Assert.Single((TestClient[])[ann, bo], client => client.Player.QueenCount > 0);
        Assert.Equal(1, (int)owner.Hear("queenChestCount")["queenCount"]!);
    }

    int StatusOf(string path, object? fields = null) => ann.Post(path, fields).Status;
}
