namespace Strivane.Server.Tests;

public class TrickShotTests
{
    const string Rate = "/save_player_trick_shot_rating", Update = "/trick_shot/update_level", Claim = "/trick_shot/reward_claim";
    const string Double = "/claim_double_up_ad_reward", Aimer = "/trick_shot/watch_ad/free_aimer_reward_claim";

    static object Stars(params (int Level, int Star)[] stars) =>
        new { data = new { data = stars.Select(one => new { level = one.Level, star = one.Star }) } };

    [Fact]
    public void The_best_stars_stay_and_a_level_or_a_number_of_stars_that_does_not_exist_spoils_the_whole_call()
    {
        using var server = new TestServer();
        var ann = server.Join();
        ann.Post(Rate, Stars((0, 3), (2, 1)));
        ann.Post(Rate, Stars((0, 1), (2, 2)));

        Assert.All([(120, 1), (-1, 1), (1, 4), (1, -1)], wrong => Assert.Equal(400, ann.Post(Rate, Stars((1, 1), wrong)).Status));
        Assert.All([0, 121], wrong => Assert.Equal(400, ann.Post(Update, new { levels = new[] { 5, wrong } }).Status));
        Assert.Equal([3, 0, 2], ann.Player.TsLevelStars);
        Assert.Empty(ann.Player.TsLevel);
    }

    [Fact]
    public void A_reward_is_paid_once_and_doubled_once_and_only_for_a_cleared_level_that_has_one()
    {
        using var server = new TestServer();
        var ann = server.Join();
        var before = ann.Player.Coins;
        var video = new { type = "tsLevelUpReward" };
        ann.Post(Update, new { levels = new[] { 4, 10 } });
        Assert.Equal([400, 400], [ann.Post(Claim, new { level = 5 }).Status, ann.Post(Claim, new { level = 4 }).Status]);
        Assert.Equal(400, ann.Post(Double, video).Status);

        Assert.Equal(before + 150, (int)ann.Post(Claim, new { level = 10 })["coins"]!);
        Assert.Equal(150, (int)ann.Post(Double, video)["eCoins"]!);
        server.Restart();
        Assert.Equal(before + 300, (int)ann.Post(Claim, new { level = 10 })["coins"]!);
        Assert.Equal(400, ann.Post(Double, video).Status);
        Assert.Equal(before + 400, (int)ann.Post(Claim, new { levels = new[] { 5, 5, 10 }, coins = 9999 })["coins"]!);
    }

    [Fact]
    public void The_free_aimer_takes_the_stars_of_our_own_table()
    {
        using var server = new TestServer();
        var ann = server.Join();
        var had = ann.Player.PowerUps.laser_line;
        ann.Post(Rate, Stars((0, 3), (1, 1)));
        Assert.Equal(400, ann.Post(Aimer, new { reqStars = 0 }).Status);

        ann.Post(Rate, Stars((1, 2)));
        ann.Post(Aimer);
        Assert.Equal(had + 1, ann.Player.PowerUps.laser_line);
    }
}
