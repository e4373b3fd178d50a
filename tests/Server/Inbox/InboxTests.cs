namespace Strivane.Server.Tests;

public class InboxTests
{
    [Fact]
    public void An_entry_pays_each_player_once_and_only_what_the_table_says()
    {
        using var server = new TestServer();
        var ann = server.Join();
        var bo = server.Join();
        var had = ann.Player.Coins;
        Assert.Equal(400, ann.Post("/inbox/acknowledge", new { id = "first-gift" }).Status);
        Assert.Equal(had + 200, (int)ann.Post("/inbox/claim", new { id = "first-gift", AMT = 9999 })["CNS"]!);
        server.Restart();
        Assert.All(["first-gift", "welcome", "nothing"], id => Assert.Equal(400, ann.Post("/inbox/claim", new { id }).Status));
        Assert.Equal(200, bo.Post("/inbox/claim", new { id = "first-gift" }).Status);
        Assert.Equal((had + 200, had + 200), (ann.Player.Coins, bo.Player.Coins));

        ann.Post("/inbox/read", new { RID = """["welcome","welcome","made up"]""" });
        Assert.Equal(["welcome"], ann.Player.InboxRead);
    }
}
