namespace Strivane.Server.Tests;

public sealed class PurchaseTests : IDisposable
{
    const string Combo = "com.strivane.weekendcashcoincombooffer", EveryDay = "com.strivane.weekendeverydaycoinoffer";

    readonly TestServer server = new();
    readonly TestClient ann;
    int receipts;

    public PurchaseTests() => ann = server.Join();

    public void Dispose() => server.Dispose();

    /// <summary>Coins, cash, and whatever else a product gives.</summary>
    static readonly Dictionary<string, (int Coins, int Cash, string More)> contents = new()
    {
        ["coin_pack_1"] = (2000, 0, ""),
        ["coin_pack_2"] = (4200, 0, ""),
        ["coin_pack_3"] = (6600, 0, ""),
        ["coin_pack_4"] = (12000, 0, ""),
        ["coin_pack_5"] = (26000, 0, ""),
        ["coin_pack_6"] = (60000, 0, ""),
        ["cash_pack_1"] = (0, 20, ""),
        ["cash_pack_2"] = (0, 42, ""),
        ["cash_pack_3"] = (0, 66, ""),
        ["cash_pack_4"] = (0, 120, ""),
        ["cash_pack_5"] = (0, 260, ""),
        ["cash_pack_6"] = (0, 600, ""),
        ["coin_sack_offer"] = (26000, 0, ""),
        [Combo] = (5000, 50, ""),
        [EveryDay] = (1500, 0, "day1"),
        ["sandbox_pack_1"] = (0, 0, ""),
        ["striker_pack_1"] = (0, 0, "striker12 version1"),
        ["starter_pack_noads"] = (0, 0, "noAds status3"),
        ["starter_pack_coins"] = (9900, 0, "noAds status6"),
        ["starter_pack_coins_cash"] = (9000, 90, "noAds status5"),
        ["starter_pack_popular"] = (13500, 135, "frame2 puck3 noAds status4"),
        ["low_price_pack"] = (1000, 10, "frame1 status1"),
    };

    [Fact]
    public void Every_product_gives_exactly_its_contents()
    {
        server.OpenOffers(TimeSpan.FromHours(1));
        Assert.Equal(contents.Keys.Order(), Product.All.Select(product => product.Id).Order());
        foreach (var (id, (coins, cash, more)) in contents)
        {
            var buyer = server.Join();
            var grant = buyer.Post("/purchase", new { product = id, receipt = Receipt(), coins = 1_000_000 });
            Assert.Equal((id, 1000 + coins, 10 + cash, more), (id, buyer.Player.Coins, buyer.Player.Cash, More(buyer.Player)));
            Assert.Equal((coins, cash, 1000 + coins), ((int)grant["earnedCoins"], (int)grant["earnedCash"], (int)grant["coins"]));
        }
    }

    [Fact]
    public void The_sandbox_pack_fills_the_stock_and_ends_the_wait()
    {
        server.OpenOffers(TimeSpan.FromHours(1));
        ann.Post("/send_box/pucks_pocket", new { pucks = """{"white":2,"black":0,"queen":1}""" });
        Assert.Equal(new(4, 6, 0), ann.Player.Sandbox);
        ann.Post("/purchase", new { product = "sandbox_pack_1", receipt = Receipt() });
        Assert.Equal((new(6, 6, 1), null), (ann.Player.Sandbox, ann.Player.SandboxRefill));
    }

    [Fact]
    public void What_the_catalogues_promise_is_what_is_given()
    {
        var store = ann.Post("/get_iap_list_v2");
        var packs = ann.Post("/get_starter_pack_list");
        var promises = store["coin"].AsArray().Select(pack => (pack!["id"], (int)pack["reward"]!, 0))
            .Concat(store["cash"].AsArray().Select(pack => (pack!["id"], 0, (int)pack["reward"]!)))
            .Concat(packs["ten_pack"].AsArray().Select(pack => (pack!["id"], (int)pack["coins"]!, (int)pack["cash"]!)))
            .Concat(new[] { store["weekendOffer"], store["timeLimitedOffer"], packs["starter_pack"] }.SelectMany(list => list.AsArray())
                .Select(pack => (pack!["id"], (int)pack["coins"]!["reward"]!, (int)pack["cash"]!["reward"]!)));
        Assert.All(promises, promise =>
        {
            var product = contents[(string)promise.Item1!];
            Assert.Equal((product.Coins, product.Cash), (promise.Item2, promise.Item3));
        });
    }

    [Theory]
    [InlineData("coin_pack_7", "The store doesn't have this product.")]
    [InlineData(Combo, "This offer is over.")]
    [InlineData(EveryDay, "This offer is over.")]
    [InlineData("coin_sack_offer", "This offer is over.")]
    [InlineData("striker_pack_1", "This offer is over.")]
    public void What_is_not_on_sale_is_refused_and_changes_nothing(string product, string why)
    {
        Refused(product, Receipt(), why);
        server.OpenOffers(TimeSpan.FromHours(1));
        server.Advance(TimeSpan.FromMinutes(61));
        Refused(product, Receipt(), why);
    }

    [Fact]
    public void A_receipt_pays_once_whoever_brings_it_also_after_a_restart()
    {
        var receipt = Receipt();
        for (var sent = 0; sent < 2; sent++)
            Assert.Equal(3000, (int)ann.Post("/purchase", new { product = "coin_pack_1", receipt }, key: "first")["coins"]);
        server.Restart();
        Refused("coin_pack_6", receipt, "This receipt has been used before.");
        Assert.Equal(400, server.Join("Bo").Post("/purchase", new { product = "coin_pack_1", receipt }).Status);
        Refused("coin_pack_1", "made up", "This receipt can't be read.");
    }

    [Fact]
    public void An_offer_that_was_paid_in_time_is_honoured_after_its_end()
    {
        server.OpenOffers(TimeSpan.FromHours(1));
        var receipt = Receipt();
        server.Advance(TimeSpan.FromDays(3));
        Assert.Equal(6000, (int)ann.Post("/purchase", new { product = Combo, receipt })["coins"]);
    }

    [Fact]
    public void Packs_that_are_sold_once_add_their_digit_and_give_no_item_twice()
    {
        server.OpenOffers(TimeSpan.FromHours(1));
        ann.Change(player => player.Grant(ItemKind.Frame, 2));
        Buy("starter_pack_coins");
        var popular = Buy("starter_pack_popular");
        Assert.Equal((64, -1, 3), ((int)popular["iapStatus"], (int)popular["frame"], (int)popular["puck"]));
        Buy("striker_pack_1");
        Buy(EveryDay);
        foreach (var product in (string[])["starter_pack_coins", "low_price_pack", "striker_pack_1", EveryDay])
            Refused(product, Receipt(), "You have this pack already.");
        Assert.Equal(1, ann.Player.NoAds); // no later pack takes it back
    }

    [Fact]
    public void The_every_day_offer_pays_once_on_each_of_five_days_that_he_comes_and_returns_with_a_new_window()
    {
        server.OpenOffers(TimeSpan.FromHours(1));
        Buy(EveryDay);
        var shares = ((int[])[0, 1, 0, 4, 1, 1, 1]).Select(days =>
        {
            server.Advance(TimeSpan.FromDays(days));
            var profile = ann.Post("/get_profile_v1");
            return ((int?)profile.Data["weekendReward"]?["reward"] ?? 0, (int)profile["wkOffDay"]);
        }).ToArray();
        Assert.Equal([(0, 1), (1500, 2), (0, 2), (1500, 3), (1500, 4), (1500, 5), (0, 5)], shares);
        Assert.Equal(1000 + 7500, ann.Player.Coins);

        server.OpenOffers(TimeSpan.FromHours(1));
        Assert.Equal(0, (int)ann.Post("/get_profile_v1")["wkOffDay"]);
        Assert.Equal(1, (int)Buy(EveryDay)["wkOffDay"]);
    }

    Answer Buy(string product) => ann.Post("/purchase", new { product, receipt = Receipt() });

    string Receipt() => $"{(long)(server.Now - DateTime.UnixEpoch).TotalSeconds}-{++receipts:x16}";

    void Refused(string product, string receipt, string why)
    {
        var before = System.Text.Json.JsonSerializer.Serialize(ann.Player);
        var answer = ann.Post("/purchase", new { product, receipt });
        Assert.Equal((400, why, before), (answer.Status, (string?)answer["e"], System.Text.Json.JsonSerializer.Serialize(ann.Player)));
    }

    static string More(Player player) => string.Join(' ', ((string?[])
    [
        .. player.Items.Where(item => item.Value is { Owned: true, Cards: 0 }).Select(item => item.Key).Order(),
        player.NoAds == 1 ? "noAds" : null,
        player.IapStatus > 0 ? $"status{player.IapStatus}" : null,
        player.StrikerIapVersion > 0 ? $"version{player.StrikerIapVersion}" : null,
        player.EveryDay is { } plan ? $"day{plan.Days}" : null,
        player.Sandbox != new SandboxPucks(6, 6, 1) ? $"sandbox{player.Sandbox.white}/{player.Sandbox.black}/{player.Sandbox.queen}" : null,
    ]).OfType<string>());
}
