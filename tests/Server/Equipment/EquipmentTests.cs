/*
 * Checks buying, wearing and upgrading items over the server's paths, from a newcomer's refusals
 * to a striker at its last level. The test runner builds a new instance for each case, so each has
 * its own server and a fresh Ann with 1000 coins and 10 cash. Requests go out through Ask or Ann's
 * Post, and results are read from the answers and the stored player. Steps within a test build on
 * each other's balance and holdings, so their order matters.
 */
namespace Strivane.Server.Tests;

public sealed class EquipmentTests : IDisposable
{
    const string Buy = "/purchase_item/3", Equip = "/equip_item/3", Upgrade = "/gacha/upgrade_user_striker";

    readonly TestServer server = new();
    readonly TestClient ann;

    public EquipmentTests() => ann = server.Join();

    public void Dispose() => server.Dispose();

    Answer Ask(string path, ItemKind kind, int id) => ann.Post(path, new { type = (int)kind, id });

    [Theory]
    [InlineData(Buy, ItemKind.Avatar, 14, "insufficient_coins")]
    [InlineData(Buy, ItemKind.Avatar, 17, "insufficient_cash")]
    [InlineData(Buy, ItemKind.Avatar, 99, "unknown_item")]
    [InlineData(Buy, ItemKind.Emoji, 3, "already_owned")]
    [InlineData(Buy, ItemKind.Striker, 20, "not_for_sale")]
    [InlineData(Buy, ItemKind.Trail, 1, "not_for_sale")]
    [InlineData(Equip, ItemKind.Puck, 1, "not_owned")]
    [InlineData(Upgrade, ItemKind.Striker, 1, "not_owned")]
    [InlineData(Upgrade, ItemKind.Striker, 0, "insufficient_cards")]
    [InlineData(Upgrade, ItemKind.Puck, 0, "no_higher_level")]
    public void ANewcomerGetsNothingForNothing(string path, ItemKind kind, int id, string why)
    {
        var answer = Ask(path, kind, id);
        Assert.Equal((400, why), (answer.Status, answer.Message));
        // Items stays empty although emoji 3 is refused as already owned and striker 0 lacks only
        // cards: what a newcomer starts with isn't listed there.
        Assert.Equal((1000, 10, 0, 0), (ann.Player.Coins, ann.Player.Cash, ann.Player.Puck, ann.Player.Items.Count));
    }

    [Fact]
    public void AnAvatarIsPaidOnceWithCoinsOrVideosAndThenWorn()
    {
        string Wear(int avatar) => (string)ann.Post("/update_profile", new { s_name = "Ann", s_profile = avatar })["s_profile"]!;
        Assert.NotEqual("13", Wear(13));
        // The avatar costs 800 of the 1000 coins.
        Assert.Equal(200, (int)Ask(Buy, ItemKind.Avatar, 13)["coins"]);
        Assert.Equal("already_owned", Ask(Buy, ItemKind.Avatar, 13).Message);
        Assert.Equal("13", Wear(13));

        // The query is lazy: the five purchases are sent only when ToArray runs below, and must be
        // enumerated just once. Each counts one video, and the fifth brings the amount to 0 and
        // the state from 3 to 1.
        var videos = Enumerable.Range(0, 5)
            .Select(_ => Ask(Buy, ItemKind.Avatar, 16))
            .Select(answer => ((int)answer["amount"], (int)answer["state"]));
        Assert.Equal([(4, 3), (3, 3), (2, 3), (1, 3), (0, 1)], videos.ToArray());
        Assert.Equal(("16", 200), (Wear(16), ann.Player.Coins));
    }

    [Fact]
    public void CardsOpenAnItemAndRaiseAStrikerToItsLastLevel()
    {
        ann.Change(player =>
        {
            // 19 cards are held without opening the puck; three more open it.
            Assert.Equal(new(new(Cards: 19), false, 0), player.Grant(ItemKind.Puck, 1, cards: 19));
            Assert.Equal(new(new(Owned: true), true, 2), player.Grant(ItemKind.Puck, 1, cards: 3));
            Assert.Equal(new(new(true, 1, 30), true, 8), player.Grant(ItemKind.Striker, 20, cards: 50));
        });
        Ask(Equip, ItemKind.Striker, 20);
        Assert.Equal("prices_changed", ann.Post(Upgrade, new { type = ItemKind.Striker, id = 20, version = 99 }).Message);
        Assert.Equal(2, (int)Ask(Upgrade, ItemKind.Striker, 20)["strikers"][0]!["level"]!);
        Assert.Equal("insufficient_coins", Ask(Upgrade, ItemKind.Striker, 20).Message);
        Assert.Equal(new(20, 2, "Crystal", 2, 50, 50, 50), ann.Player.EquippedStriker());
        Assert.Equal((29.75f, 2000), (ann.Player.EquippedStriker().TopSpeed(), ann.Player.EquippedStriker().ExtraMilliseconds()));

        // Exactly the price of the three steps from level 2 to 5, so the balance ends at 0 and the
        // fourth request fails for want of a level, not of coins.
        server.Switches.Set(ann.Id, "coins", 23_400);
        string[] answers = [.. Enumerable.Range(0, 4).Select(_ => Ask(Upgrade, ItemKind.Striker, 20).Message)];
        Assert.Equal(("no_higher_level", 0, new(true, 5)), (answers[^1], ann.Player.Coins, ann.Player.Holds(ItemKind.Striker, 20)));
    }
}
