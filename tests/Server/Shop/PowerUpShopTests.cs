using Strivane.Carrom;

namespace Strivane.Server.Tests;

public sealed class PowerUpShopTests : IDisposable
{
    const string Purchase = "/purchase_powerup", Use = "/use_powerups";
    const int Aimer = (int)PowerUpKind.laser_line;

    readonly TestServer server = new();
    readonly TestClient ann;

    public PowerUpShopTests() => ann = server.Join();

    public void Dispose() => server.Dispose();

    [Theory]
    [InlineData(1, 2, 1, 730, 10, 8)]
    [InlineData(1, 3, 1, 1000, 5, 13)]
    [InlineData(1, 0, 0, 1000, 10, 4)]
    public void A_pack_costs_what_the_table_says(int category, int id, int version, int coins, int cash, int powder)
    {
        var bought = ann.Post(Purchase, new { category, id, version, amount = 1, reward = 99 });
        Assert.Equal((coins, cash, powder), ((int)bought["coins"], (int)bought["cash"], (int)bought["powder"]));
        Assert.Equal((coins, cash, new PowerUps(3, powder, 3, 2)), (ann.Player.Coins, ann.Player.Cash, ann.Player.PowerUps));
    }

    [Theory]
    [InlineData(0, 2, 1, "insufficient_coins")]
    [InlineData(3, 6, 1, "insufficient_cash")]
    [InlineData(0, 4, 1, "no such pack")]
    [InlineData(4, 1, 1, "category is not valid")]
    [InlineData(0, 1, 7, "prices_changed")]
    public void A_refused_purchase_changes_nothing(int category, int id, int version, string message)
    {
        ann.Change(player => player.Pay("test", -900, -5));
        Assert.Equal(message, ann.Post(Purchase, new { category, id, version }).Message);
        Assert.Equal((100, 5, new PowerUps(3, 3, 3, 2)), (ann.Player.Coins, ann.Player.Cash, ann.Player.PowerUps));
    }

    [Fact]
    public void Videos_pay_three_power_ups_a_day_in_the_shop_and_the_trick_shots_together()
    {
        ann.Change(player => player.TsLevelStars = [.. Enumerable.Repeat(3, 20)]);
        Assert.Equal([200, 200, 200, 400, 400, 200], [Buy(0, 0), Claim(), Buy(Aimer, 3), Buy(1, 0), Claim(), Buy(1, 1)]);
        Assert.Equal(new PowerUps(4, 4, 3, 4), ann.Player.PowerUps);
        server.Advance(TimeSpan.FromDays(1));
        Assert.Equal((200, 2), (Buy(1, 0), (int)ann.Post("/get_profile_v1")["powerUpVideosLeft"]));

        int Buy(int category, int id) => ann.Post(Purchase, new { category, id, version = 1 }).Status;
        int Claim() => ann.Post("/trick_shot/watch_ad/free_aimer_reward_claim").Status;
    }

    [Fact]
    public void An_answer_that_is_given_again_has_the_present_counts()
    {
        ann.Post(Use, new { category = 0 }, key: "first");
        ann.Post(Use, new { category = 0 }, key: "second");
        Assert.Equal((1, 1), ((int)ann.Post(Use, new { category = 0 }, key: "first")["god_finger"], ann.Player.PowerUps.god_finger));
    }

    [Fact]
    public void Only_the_very_first_aimer_of_a_trick_shot_is_free()
    {
        ann.Change(player => player.PowerUps = new());
        Assert.Equal(400, ann.Post(Use, new { category = 0, isTsPowerUp = "True" }).Status);
        Assert.Equal(400, ann.Post(Use, new { category = Aimer }).Status);
        Assert.Equal(200, ann.Post(Use, new { category = Aimer, isTsPowerUp = "True" }).Status);
        Assert.Equal(400, ann.Post(Use, new { category = Aimer, isTsPowerUp = "True" }).Status);
        Assert.Equal(1, (int)ann.Post("/get_profile_v1")["tsPowerUp"]);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(9)]
    public void At_a_vip_table_everybody_has_two_aimers_and_keeps_his_own(int owned)
    {
        ann.Change(player =>
        {
            player.Level = 10;
            player.LoginType = LoginType.Google;
            player.PowerUps = new(powder: 1, laser_line: owned);
        });
        TestMatch.Search(ann, "1", MatchSettings.BlackWhite, vip: true);
        var gameId = (string)ann.Hear("joinGameV1")["_id"]!;

        Assert.Equal(400, server.Join("Bo").Post(Use, new { category = Aimer, gameId }).Status);
        Assert.Equal(400, ann.Post(Use, new { category = Aimer, gameId = "made up" }).Status);
        Assert.Equal(400, ann.Post(Use, new { category = 1, gameId }).Status);
        Assert.Equal([0, 0, 5], [Flag(), Flag(), Flag()]);
        Assert.Equal(owned, ann.Player.PowerUps.laser_line);

        int Flag() => (int)ann.Post(Use, new { category = Aimer, gameId })["flag"];
    }
}
