/*
 * Checks how chests are won, unlocked, opened and bought, first through the server's calls and at
 * the end by drawing from ChestDraw directly. Ann starts each test on a new server with 10 cash,
 * and the tests put her chests in place through Change or MatchEnded before they send requests.
 * Several requests stand in lazy queries, so each of those must be run exactly once, by ToList,
 * and in the order of the steps they depend on.
 */
namespace Strivane.Server.Tests;

public sealed class ChestTests : IDisposable
{
    readonly TestServer server = new();
    readonly TestClient ann;

    public ChestTests() => ann = server.Join();

    public void Dispose() => server.Dispose();

    /// <summary>
    /// Only the status comes back. The flag among the fields chooses what gachaSystem does, so a
    /// refusal shows as 400.
    /// </summary>
    int Ask(object fields) => ann.Emit("gachaSystem", fields).Status;

    [Fact]
    public void ThreeChestsADayStartBesideAnotherAndOneAloneAlwaysDoes()
    {
        Assert.Equal([200, 200, 200, 400], [StartSecond(), StartSecond(), StartSecond(), StartSecond()]);
        server.Advance(TimeSpan.FromDays(1));
        // The tuple is evaluated from left to right: the start uses one of the new day's three,
        // and the profile read after it reports 2.
        Assert.Equal((200, 2), (StartSecond(), (int)ann.Post("/get_profile_v1")["secondChestsLeft"]));

        int StartSecond()
        {
            // Both chests are put back locked each time. The first therefore starts alone and
            // succeeds even in the fourth round, where the second is refused; only the start
            // beside it uses up the day's three.
            ann.Change(player => player.Chests =
                [new("first", 0, 0, 1, false, false, default), new("second", 0, 1, 1, false, false, default)]);
            foreach (var status in (int[])[200, 400])
                Assert.Equal(status, ann.Post("/gacha/startChestUnlocking", new { chestId = "first" }).Status);
            return ann.Post("/gacha/startChestUnlocking", new { chestId = "second" }).Status;
        }
    }

    [Fact]
    public void WinsFillFourSlotsInTheirRoundAndNothingOpensForLessThanItsPrice()
    {
        var ends = Enumerable.Range(0, 5).Select(_ => new MatchEnd("m", new("", "2", false, 0, 0), Status.Won, default, default)).ToList();
        foreach (var end in ends) server.Change(ann.Id, player => server.Server.Get<Chests>().MatchEnded(player, end));
        // The first four wins bring 0, 0, 1, 0. The fifth finds the four slots full and gets -1
        // with true instead of a chest.
        Assert.Equal([new(0, false), new(0, false), new(1, false), new(0, false), new ChestBox(-1, true)], ends.Select(end => end.Chest));

        var chestId = ann.Player.Chests[2].Id;
        // Before it is started the chest can't be opened without an amount or for 2, which is
        // below its price, and flag 8 is refused as well.
        int[] refused = [Ask(new { flag = 3, chestId }), Ask(new { flag = 3, chestId, amount = 2 }), Ask(new { flag = 8, chestId })];
        Assert.Equal([400, 400, 400], refused);
        // Nothing is sent until ToList below. The second chest starts alone, the third beside it,
        // and the fourth is one too many. The third is chestId, so the ads that follow need this
        // step.
        var started = ann.Player.Chests.Skip(1).Select(chest => ann.Post("/gacha/startChestUnlocking", new { chestId = chest.Id }).Status);
        Assert.Equal([200, 200, 400], started.ToList());
        Assert.Equal([200, 200, 400], Enumerable.Range(0, 3).Select(_ => ann.Post("/gacha/onWatchAds", new { chestId }).Status).ToList());

        // An hour is left, which costs 1 whatever is offered; and asking again costs nothing.
        Assert.Equal([200, 200], [Ask(new { flag = 3, chestId, amount = 3 }), Ask(new { flag = 3, chestId, amount = 3 })]);
        // Offered 3 twice, she has paid 1 once: 10 - 1 = 9. The opened chest has left its slot, so
        // three remain.
        Assert.Equal((9, 3), (ann.Player.Cash, ann.Player.Chests.Count));
        var uncovered = Enumerable.Range(0, 2).Select(_ => ann.Post("/gacha/onCollectWatchAdCardReward", new { chestId }).Status);
        Assert.Equal([200, 400], uncovered.ToList());
        Assert.Equal([400, 400], [Ask(new { flag = 5, chestId = "0" }), Ask(new { flag = 5, chestId = "0", txid = chestId })]);
    }

    [Fact]
    public void TheFirstChestCostsOneFromTheBeginning()
    {
        ann.Change(player => player.Ftue = 0);
        ann.Post("/ftueMatchComplete", new { isWin = 1 });
        var contents = ann.Emit("gachaSystem", new { flag = 7 })["slotState"]["slots"]![0]!["staticProperties"]!;
        // A wait of 15,000 still costs 1, so nothing opens for 0: the offer of 0 is refused and
        // that of 1 accepted.
        Assert.Equal((15_000, 1), ((int)contents["unlockAfter"]!, (int)contents["quickUnlock"]!["amount"]!));
        var chestId = ann.Player.Chests[0].Id;
        Assert.Equal([400, 200], [Ask(new { flag = 3, chestId, amount = 0 }), Ask(new { flag = 3, chestId, amount = 1 })]);
    }

    [Fact]
    public void TheLoungeBringsTheChestOfTheDearestTableThatCostsNoMore()
    {
        var lounge = new Terms("", "1", IsVip: true, 1000, 2000);
        server.Change(ann.Id, player => server.Server.Get<Chests>().MatchEnded(player, new("m", lounge, Status.Won, default, default)));
        // The terms name table "1", yet the chest belongs to lobby 5, and the player's best lobby
        // rises to 5 with it.
        Assert.Equal((5, 5), (ann.Player.Chests[0].Lobby, ann.Player.BestLobby));
    }

    [Fact]
    public void NoCardOfABoughtChestIsAnUpgradeNorIsItsMysteryCard()
    {
        ann.Change(player =>
        {
            player.Pay("test", 0, 100_000);
            // With each striker owned, any striker card would be an upgrade and raise a count in
            // Strikers(), so equal texts before and after prove that none came.
            foreach (var item in Item.All(ItemKind.Striker)) player.Grant(ItemKind.Striker, item.Id);
        });
        var before = Strikers();
        for (var round = 0; round < 30; round++)
        {
            // Every round needs a chest just won, from which flag 8 buys another, and sends a key
            // of its own. Thirty rounds give chance enough room to show a forbidden card.
            ann.Change(player => player.LastChest = new("won", "", 2, 10, [], ChestOffer.AnotherWon));
            var second = ann.Emit("gachaSystem", new { flag = 8, chestId = "won", key = $"{round}" })["reward"];
            Assert.Equal(200, ann.Post("/gacha/onCollectWatchAdCardReward", new { chestId = (string)second["_id"]! }).Status);
        }
        Assert.Equal(before, Strikers());

        string Strikers() => string.Join(' ', Item.All(ItemKind.Striker).Select(item => ann.Player.Holds(ItemKind.Striker, item.Id).Cards));
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(1, false)]
    [InlineData(2, false)]
    [InlineData(4, false)]
    [InlineData(5, false)]
    [InlineData(6, false)]
    [InlineData(7, false)]
    [InlineData(0, true)]
    [InlineData(1, true)]
    [InlineData(2, true)]
    public void TenThousandChestsKeepTheirPromiseAndBoughtOnesUpgradeNothing(int type, bool isBought)
    {
        // A fixed seed for each type makes a failure repeatable.
        var dice = new Random(type);
        var player = new Player();
        var hasEarlyUpgrade = false;
        for (var i = 0; i < 10_000; i++)
        {
            // A new player comes every 50 chests and the lobby rises every 1000, from 1 to 10.
            // Since 50 divides 1000, each player stays in one lobby.
            if (i % 50 == 0) player = new();
            var lobby = 1 + i / 1000;
            var earned = ChestRules.Table.Milestones.FirstOrDefault(chest => chest.chestType == type);
            // Bought chests have their own promises. A won one follows the milestone of its type
            // if there is one, and otherwise the table for its type and lobby.
            var promise = isBought
                ? ChestRules.Table.Sold.Chests[type].Property
                : earned ?? (ChestRules.Promise)ChestRules.Table.Of(type, lobby);
            var cards = new ChestDraw(player, dice, lobby, isBought).Open(promise);
            var pieces = cards.Where(card => card.cardReceived > 0).ToList();
            Assert.InRange(pieces.Sum(card => card.cardReceived), promise.cardCountRange[0], promise.cardCountRange[1]);
            // The money cards must come first and in the order of currencyReward, since Zip pairs
            // them by position.
            foreach (var (money, card) in promise.currencyReward.Zip(cards))
                Assert.InRange(card.amount, money.amountRange[0], money.amountRange[1]);
            foreach (var sure in promise.guaranteedCards)
                Assert.True(pieces.Where(card => card.cardType == sure.cardType).Sum(card => card.cardReceived) >= sure.count);
            if (isBought) Assert.DoesNotContain(pieces, card => card is { state: (int)ItemState.Owned, cardCount: > 0 });

            // The striker that everybody owns doesn't wait until all others are open.
            if (i % 50 == 9 && lobby >= 5) hasEarlyUpgrade |= player.Holds(ItemKind.Striker, 0).Cards > 0;
        }
        Assert.Equal(!isBought, hasEarlyUpgrade);
    }
}
