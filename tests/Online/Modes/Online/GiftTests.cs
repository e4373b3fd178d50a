namespace Strivane.Game.Tests;

/// <summary>Gifts at a table of two, and with typed lines at one of four.</summary>
public sealed class GiftTests : IDisposable
{
    readonly World world;
    readonly TestGame ann, bo;

    public GiftTests() => world = new(out ann, out bo);

    public void Dispose() => world.Dispose();

    [Theory]
    [InlineData(0, "20", 20, 0, 6.6)]
    [InlineData(7, "100", 100, 0, 2.15)]
    [InlineData(8, "02", 0, 2, 6.8)]
    public void A_gift_flies_to_the_other_seat_on_both_tables_and_costs_what_its_cell_says(
        int gift, string price, int coins, int cash, double life)
    {
        world.Pair(ann, bo);
        var left = (ann.Player.Coins - coins, ann.Player.Cash - cash);
        var others = bo.Player.Coins;
        ann.Click("btnGift");
        Assert.Equal(price, ann.Read($"CellGift{gift}"));
        Assert.Null(ann.Shown("SendAll"));
        ann.Click($"CellGift{gift}");
        world.Until(() => GiftsAt(bo).Length > 0);
        Assert.Equal([2], GiftsAt(bo));
        world.Wait(1.2);
        Assert.Equal([2, 1], [.. GiftsAt(ann), .. GiftsAt(bo)]);
        Assert.Equal((left, left, others), ((ann.Player.Coins, ann.Player.Cash), (ann.Profile.coins, ann.Profile.cash), bo.Player.Coins));
        Assert.Equal(Constant.ViewFormatPrize(left.Item1), ann.Read("Profile1/Stakes/Coins"));
        Assert.Single(ann.Reports, report => report.Contains($"send_gift_{gift}_"));
        world.Wait(life - 1.4);
        Assert.NotEmpty(GiftsAt(bo));
        world.Wait(0.4);
        Assert.Empty(GiftsAt(bo));
    }

    [Fact]
    public void A_seat_shows_the_newest_of_gift_and_emoji_and_a_strangers_gift_is_ignored()
    {
        world.Pair(ann, bo);
        bo.Click("Talk/btnChat");
        bo.Click("CellEmoji0");
        ann.See("EmojiAnim");
        foreach (var (index, userId) in new[] { (1, ann.Id), (2, ann.Id), (3, "nobody") })
            ann.Push("inGameGift", new { index, userId, receiverId = bo.Id });
        world.Wait(1.2);
        Assert.Null(ann.Shown("EmojiAnim"));
        Assert.Same(ann.Do(() => Picture.Get("gift-balloon")), Assert.Single(ann.See("GiftAnimation").Children).FindDown<Image>()!.Picture);
        ann.Push("inGameEmoji", new { msg = 1, userId = ann.Id });
        world.Wait(0.2);
        Assert.Equal([2], GiftsAt(ann));
        ann.Push("inGameEmoji", new { msg = 1, userId = bo.Id });
        world.Wait(0.2);
        Assert.Empty(GiftsAt(ann));
    }

    [Fact]
    public void A_gift_that_cant_be_paid_isnt_sent_whether_the_game_knows_it_or_only_the_server()
    {
        world.Pair(ann, bo);
        ann.Change(player => player.Pay("test", 19 - player.Coins));
        ann.Click("btnGift");
        ann.Click("CellGift0");
        ann.Until(() => ann.Profile.coins == 19 && ann.Screen == Screens.ScreenGameRunning, 1);
        ann.Click("btnGift");
        ann.Click("CellGift0");
        ann.Until(() => ann.Says("Not enough cash or coins!"), 1);
        Assert.Equal((Screens.ScreenGift, 19, 0), (ann.Screen, ann.Player.Coins, GiftsAt(bo).Length));
    }

    [Theory]
    [InlineData("", "The gifts couldn't be loaded")]
    [InlineData("{ half", "Failed to load gift, please try again")]
    public void The_prices_outlast_a_start_and_without_them_the_tray_says_why_and_stays_shut(string stored, string toast)
    {
        var fetched = ann.App.Settings.GetString(Constant.giftConfig);
        ann.Restart();
        ann.UntilOnline();
        Assert.Equal((fetched, 1), (ann.App.Settings.GetString(Constant.giftConfig), ann.App.Settings.GetInt(Constant.giftConfigVersion)));
        world.Pair(ann, bo);
        ann.App.Settings.Set(Constant.giftConfig, stored);
        ann.Click("btnGift");
        ann.Until(() => ann.Says(toast), 1);
        Assert.Equal(Screens.ScreenGameRunning, ann.Screen);
    }

    [Fact]
    public void At_a_table_of_four_a_gift_goes_to_one_seat_or_to_all_three_and_a_typed_line_to_everybody()
    {
        var cy = world.Join("Cy");
        var di = world.Join("Di");
        world.SeatFour(GameType.freeStyle, ann, bo, cy, di);
        ann.See("Profile3/GiftButton");
        world.Wait(3);
        var coins = ann.Player.Coins;
        ann.Click("Profile3/GiftButton/btnGift");
        ann.Click("CellGift0");
        world.Wait(1.3);
        Assert.Equal([3, 2], [.. GiftsAt(ann), .. GiftsAt(bo)]);

        ann.Click("Profile2/GiftButton/btnGift");
        ann.Click("tglSendAll");
        Assert.Equal("90", ann.Read("CellGift2"));
        ann.Click("CellGift2");
        world.Wait(1.3);
        Assert.Equal([2, 3, 4, 1, 2, 3], [.. GiftsAt(ann), .. GiftsAt(bo)]);
        Assert.Equal((coins - 110, Constant.ViewFormatPrize(coins - 110)), (ann.Player.Coins, ann.Read("Profile1/Stakes/Coins")));
        ann.Click("Profile2/GiftButton/btnGift");
        Assert.Equal(("30", coins - 110L), (ann.Read("CellGift2"), ((CurrencyPill)ann.See("HudUIHeader/Coin")).Amount));

        bo.Profile.loginType = LoginType.Apple;
        bo.Change(player => player.LoginType = Server.LoginType.Apple);
        bo.Click("btnCustomChat");
        bo.Type("Thank you");
        bo.Press(Key.Enter);
        Assert.Equal("Thank you", ann.Read("Profile2/Bubble"));
        var line = Assert.Single(ann.App.Get<OnlineScene>().inGameChatHistory.groupChatHistory.chatList);
        Assert.Equal((bo.Id, 2), (line.userId, line.src));
        Assert.Contains("Thank you", di.Hear("inGameChatV2").Text);

        ann.Change(player => player.LoginType = Server.LoginType.Google);
        ann.Do(() => ann.App.Root.Add(new Modes.TeamUp.TeamUpCustomChat(ann.App.Get<Modes.TeamUp.TeamUpGame>())).EmitChatMsg("Welcome"));
        Assert.Equal("Welcome", bo.Read("Profile4/Bubble"));
    }

    [Fact]
    public void A_gift_costs_nothing_for_a_seat_that_was_left_while_it_was_chosen()
    {
        var cy = world.Join("Cy");
        var di = world.Join("Di");
        var id = world.SeatFour(GameType.freeStyle, ann, bo, cy, di);
        ann.See("Profile3/GiftButton");
        world.Wait(3);
        var coins = ann.Player.Coins;
        ann.Click("Profile3/GiftButton/btnGift");
        cy.Emit("exitGame", new { gameId = id }, Server.LineKind.TeamUp);
        ann.See("playerLeftImage");
        ann.Click("CellGift0");
        ann.UntilToast("Cy left the match.");
        Assert.Equal((coins, coins, 0), (ann.Player.Coins, ann.Profile.coins, GiftsAt(bo).Length));

        // Who is only cut off still has his seat.
        di.Disconnect(Server.LineKind.TeamUp);
        ann.Click("Profile2/GiftButton/btnGift");
        ann.Click("tglSendAll");
        ann.Click("CellGift2");
        ann.Until(() => ann.Profile.coins == coins - 60);
    }

    /// <summary>For each gift on the table, the number of the seat that is nearest to it.</summary>
    static int[] GiftsAt(TestGame game)
    {
        return game.Do(() => GiftAnimation.Instance!.Children.Select(SeatAt).Order().ToArray());

        int SeatAt(Node gift)
        {
            var at = gift.Find("Body")!.CanvasMiddle;
            var seats = game.App.Get<OnlineScene>().Hud!.Players;
            return seats.MinBy(seat => (seat.Avatar.CanvasMiddle - at).Length())!.Name[^1] - '0';
        }
    }
}
