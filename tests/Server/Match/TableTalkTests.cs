namespace Strivane.Server.Tests;

/// <summary>Lines and gifts of a client that doesn't keep to the game's limits.</summary>
public sealed class TableTalkTests : IDisposable
{
    readonly TestServer server = new();
    readonly TestClient ann, bo;
    readonly TestMatch match;

    public TableTalkTests() => match = TestMatch.Between(server, ann = server.Join("Ann"), bo = server.Join("Bo"));

    public void Dispose() => server.Dispose();

    [Fact]
    public void A_line_that_is_too_long_is_cut_and_stays_one_line()
    {
        (string Sent, string Heard)[] lines =
        [
            (new('w', 3000), new('w', 100)),
            ("one\r\ntwo\0\u2028three ", "one two  three"),
            (new string('w', 99) + "\U0001F600!", new string('w', 99) + "\U0001F600"),
            ("tall e" + new string('\u0301', 900), "tall"),
        ];
        foreach (var (msg, heard) in lines)
        {
            ann.Tell("inGameChat", new { game_id = match.Id, msg, src = 2 });
            Assert.Equal(heard, (string?)bo.Hear("inGameChat")["msg"]);
        }
    }

    [Fact]
    public void A_guest_keeps_to_the_preset_lines_unless_the_configuration_lets_him_write()
    {
        bo.Change(player => player.LoginType = LoginType.GuestLogin);
        foreach (var msg in new[] { "My own words", "Good luck!" }) bo.Tell("inGameChat", new { game_id = match.Id, msg });
        server.Step(3);
        server.Switches.Configure(new { settings = new { customchat_fb_only = 0 } });
        bo.Tell("inGameChat", new { game_id = match.Id, msg = "At last" });
        server.Step(3);
        Assert.Equal(["Good luck!", "At last"], ann.HearAll("inGameChat").Select(line => (string?)line["msg"]));
    }

    [Fact]
    public void Lines_that_come_too_fast_are_dropped_until_their_sender_has_rested()
    {
        foreach (var (sent, heard, rest) in new[] { (30, TableTalk.Pace.AtOnce, 2.0), (30, 2, 60), (3, 3, 0) })
        {
            for (var i = 0; i < sent; i++) ann.Tell("inGameChat", new { game_id = match.Id, msg = "Hello" });
            server.Step(3);
            Assert.Equal(heard, bo.HearAll("inGameChat").Count);
            server.Advance(TimeSpan.FromSeconds(rest));
        }
    }

    [Fact]
    public void Who_has_left_the_table_is_neither_heard_there_nor_charged()
    {
        var owned = Item.All(ItemKind.Emoji).Where(emoji => ann.Player.Owns(ItemKind.Emoji, emoji.Id));
        var tease = owned.First(emoji => emoji.Spend is { Amt: > 0, Type: 0 }).Id;
        ann.Emit("exitGame", new { _id = match.Id });
        var coins = ann.Player.Coins;
        ann.Emit("inGameChat", new { game_id = match.Id, msg = "Hello" });
        ann.Emit("inGameEmoji", new { game_id = match.Id, msg = tease });
        ann.Emit("inGameGift", new { game_id = match.Id, receiverId = bo.Id, id = 0 });
        Assert.DoesNotContain(bo.Heard, name => name.StartsWith("inGame"));
        Assert.Equal(coins, ann.Player.Coins);
    }

    [Fact]
    public void A_gift_for_nobody_at_the_table_or_of_no_known_kind_is_refused_and_costs_nothing()
    {
        var cy = server.Join("Cy");
        var coins = ann.Player.Coins;
        (TestClient Sender, string To, int Id, bool ToAll)[] gifts =
            [(ann, ann.Id, 0, false), (ann, cy.Id, 0, false), (ann, bo.Id, 99, false), (ann, bo.Id, 0, true), (cy, bo.Id, 0, false)];
        foreach (var (sender, receiverId, id, sendAll) in gifts)
            Assert.Equal(400, sender.Emit("inGameGift", new { game_id = match.Id, receiverId, id, sendAll }).Status);
        Assert.Equal(coins, ann.Player.Coins);
        Assert.DoesNotContain("inGameGift", bo.Heard);
    }
}
