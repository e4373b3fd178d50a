/*
 * Plays the store as a player would: clicks on named controls, a pretended payment, then a look at
 * what the screen, the client's profile and the server's player hold. The constructor signs one
 * player in to a private world, and the tests bend that world first by opening offers, losing
 * requests or moving its clock. Arrive restarts the game so that changed player data and offers
 * take effect, and Pay carries a purchase through to its grant. Tests in which the grant is late,
 * lost or refused click through the payment themselves, since Pay fails when nothing is granted in
 * time.
 */
using Panel = Strivane.Game.MainMenuUIPanelState;
using Popups = Strivane.Game.PriorityPanelState;

namespace Strivane.Game.Tests;

public sealed class StoreTests : IDisposable
{
    /// <summary>
    /// Names the purchase request both when it is made to fail and when it is counted, so the two
    /// always speak of the same call.
    /// </summary>
    const string Purchase = NetworkConstant.purchase;

    readonly World world = new();
    readonly TestGame ann;

    /// <summary>
    /// xUnit builds a new instance for each test case, so purses and switches never carry over. The
    /// sums below start from 1,000 coins and 10 cash.
    /// </summary>
    public StoreTests() => ann = world.SignIn("Annika");

    public void Dispose() => world.Dispose();

    (int Coins, int Cash) Purse => (ann.Profile.coins, ann.Profile.cash);
    bool AnyPopup => ann.App.Get<PopupPriority>().CheckAnyActiveScreen();

    [Fact]
    public void Packs_are_bought_from_the_tab_and_from_the_purse()
    {
        ann.Click("BtnStore");
        Assert.Equal("$1.99", ann.Read("coin_pack_2/BtnBuy/Face/Row/Text"));
        // The pack's 4,000 coins and 5% extra make 4,200, which takes the purse from 1,000 to the
        // 5,200 awaited below.
        Assert.Equal("4,200", ann.Read("coin_pack_2/CashArea/txtdiscountReward"));
        Assert.Equal("4,000", ann.Read("coin_pack_2/CashArea/txtbaseReward"));
        Assert.Equal("+5%", ann.Read("coin_pack_2/Discount"));
        Assert.Null(ann.Shown("StoreOffers"));
        ann.Click("coin_pack_2/BtnBuy");
        ann.Until(() => ann.Says("No money is taken"));
        // Leaves the payment open for longer than the 31 within which an unanswered one must fail,
        // to show that a player who is slow to choose is not cut off.
        ann.Wait(40);
        Assert.False(ann.Says(Constant.strIapPurchaseFailed));
        ann.Click("BtnPaid");
        // Catches the purse while it is still counting up, at neither its first nor its last
        // value, because the toast has to be measured while both are on screen.
        ann.Until(() => ann.Read("UIMainMenuHeader/Coin") is not ("1,000" or "5,200"));
        Assert.True(ann.Hub.toastMsg.Y < -170, "The toast covers the purse");
        ann.Until(() => ann.Read("UIMainMenuHeader/Coin") == "5,200");
        ann.Back();
        ann.Until(() => ann.MenuPanel == Panel.MainMenuScreen);

        ann.Click("UIMainMenuHeader/Cash");
        Pay("cash_pack_1");
        // Compares the client's purse with the server's player, so a grant shown on one side only
        // fails. The cash pack adds 20 to the first 10.
        Assert.Equal(((5200, 30), 5200, 30, false), (Purse, ann.Player.Coins, ann.Player.Cash, AnyPopup));
    }

    /// <summary>
    /// The number is how long the failure message may take. Zero stands for a cancelled payment,
    /// after which no message is awaited.
    /// </summary>
    [Theory]
    [InlineData("BtnCancelled", 0)]
    [InlineData("BtnFailed", 1)]
    [InlineData("BtnNoAnswer", 31)]
    public void A_payment_that_comes_to_nothing_grants_nothing_and_frees_the_store(string choice, int failsWithin)
    {
        ann.App.Get<LocalPurchases>().HasMishaps = true;
        ann.Click("BtnStore");
        ann.Click("coin_pack_1");
        ann.Click(choice);
        if (failsWithin > 0) ann.Until(() => ann.Says(Constant.strIapPurchaseFailed), failsWithin);
        // Opening another tab shows that the store takes input again after the payment has ended.
        ann.Click("BtnCash");
        Assert.Equal((0, (1000, 10)), (world.Asked(Purchase), Purse));
    }

    /// <summary>
    /// With true the server handles the purchase and only its answer is lost; with false the
    /// request itself is lost. The client can't tell these apart, so it must ask again in both
    /// cases, and the server must grant once.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_kill_between_payment_and_grant_loses_nothing_and_doubles_nothing(bool reachedTheServer)
    {
        if (reachedTheServer) world.Switches.DropAnswer(Purchase);
        else world.Switches.Drop(Purchase);
        ann.Click("BtnStore");
        ann.Click("coin_pack_1");
        ann.Click("BtnPaid");
        ann.Restart();
        ann.Until(() => ann.Shown("PanelPurchaseSuccessful") != null && ann.Says("2,000"));
        ann.Click("BtnOk");
        ann.Until(() => !AnyPopup);
        // The second restart looks for a purchase that is still remembered after its grant. One
        // would bring a third request, where two are expected: the lost one and its repeat. The
        // coins stay at 1,000 + 2,000.
        ann.Restart();
        ann.UntilOnline();
        ann.Wait(3);
        Assert.Equal((3000, 3000, 2), (Purse.Coins, ann.Player.Coins, world.Asked(Purchase)));
    }

    [Fact]
    public void After_a_cut_the_pack_comes_by_itself_and_is_not_paid_for_again()
    {
        world.Switches.Drop(Purchase, times: 2);
        ann.Click("BtnStore");
        ann.Click("coin_pack_1");
        ann.Click("BtnPaid");
        // Pressed while the paid pack is still on its way: the player has to be told so instead of
        // being shown a second payment.
        ann.Click("coin_pack_1");
        ann.Until(() => ann.Says("Paid. Your pack comes"));
        ann.Until(() => Purse.Coins == 3000, 60);
        Assert.Null(ann.Shown("PaymentDialog"));
    }

    [Fact]
    public void A_store_that_is_ready_late_says_so_and_then_shows_its_prices()
    {
        // Swaps in purchases that give no answer before the game is set running, so the store
        // opens without prices.
        ann.Restart(static app =>
        {
            app.Get<LocalPurchases>().Destroy();
            app.Root.Add(new LocalPurchases { Outcome = Outcome.NoAnswer });
            GameManager.Instance.isGameRunning = true;
        });
        ann.UntilOnline();
        ann.Click("BtnStore");
        ann.Click("coin_pack_1");
        ann.Until(() => ann.Says(Constant.strIapNotInitialized));
        Assert.Equal(("Loading..", null), (ann.Read("coin_pack_1/BtnBuy/Face/Row/Text"), ann.Shown("BtnComboOffer")));
        ann.App.Get<LocalPurchases>().Outcome = Outcome.Success;
        ann.Click("coin_pack_1");
        ann.See("BtnComboOffer");
        Assert.Equal("$0.99", ann.Read("coin_pack_1/BtnBuy/Face/Row/Text"));
    }

    [Fact]
    public void Starter_packs_go_as_they_are_bought_and_their_tab_with_the_last()
    {
        ann.Click("BtnStarterPack");
        Pay("BtnBuyPopular");
        ann.Until(() => ann.Says("It's yours!") && ann.Says("13,500") && ann.Says("No adverts") && ann.Says("Tree Ring"));
        Assert.Equal(EuipmentItemStatus.PURCHASED, ann.Hub.dataManager.equipmentDataRoot.d.pucks[3].state);
        ann.Click("BtnOk");
        Assert.Null(ann.Shown("BtnStarterPack"));

        ann.Click("BtnStore");
        ann.Click("BtnComboOffer");
        foreach (var pack in (string[])["NoAds+Coins+CashPack", "NoAds+CoinsPack"])
        {
            Assert.Null(ann.Shown("Popular"));
            Pay($"{pack}/BtnBuy");
            // The first pack's result named "No adverts"; these later results must not, though
            // both packs carry NoAds in their names.
            Assert.Equal((true, false, null), (ann.Says("It's yours!"), ann.Says("No adverts"), ann.Shown(pack)));
            ann.Back();
        }
        ann.See("coin_pack_1");
        // The status has the digits 4, 5 and 6, one for each pack bought. The theory on the status
        // expects the same digits, as 654, to mean that no pack is left.
        Assert.Equal((null, (33400, 235), 456), (ann.Shown("BtnComboOffer"), Purse, ann.Profile.iapStatus));
    }

    [Theory]
    [InlineData(Panel.MainMenuScreen)]
    [InlineData(Panel.Store)]
    public void The_low_price_pack_is_for_a_first_purchase_in_its_countries_and_leads_back(Panel from)
    {
        Assert.Null(ann.Shown("BtnRs10"));
        // The button is absent before this change, so its appearance after the restart is owed to
        // the country.
        ann.Change(player => player.IpCountry = "IN");
        Arrive();
        ann.Click(from == Panel.Store ? "BtnStore" : "BtnRs10");
        if (from == Panel.Store) ann.Click("BtnComboOffer");
        ann.Until(() => ann.Says("Rs 9"));
        Pay(from == Panel.Store ? "Rs10Pack/BtnBuy" : "Panel/Body/Buttons/BtnBuy");
        ann.Click("BtnOk");
        ann.Wait(1);
        Assert.Equal((from, (2000, 20), null, null), (ann.MenuPanel, Purse, ann.Shown("BtnRs10"), ann.Shown("Rs10Pack")));
    }

    [Fact]
    public void Unasked_the_popup_lists_all_packs_on_offer_and_a_result_goes_on_when_it_closes()
    {
        var wentOn = 0;
        // Counts how often the flow after a game goes on: closing the popup must release it
        // exactly once.
        ann.Hub._DelegateOnGameOverComplete.Add(ann.App.Root, () => wentOn++);
        ann.Do(() => PopupPriority.Offer(100, Popups.StarterPackPanel, PopupAnimationType.Flash));
        var cards = ann.See("ImgAllPanelBg/Body").Children;
        Assert.Equal(["NoAds+CoinsPack", "NoAds+Coins+CashPack", "Popular"], cards.Select(card => card.Name));
        ann.Back();
        Assert.Equal((1, false), (wentOn, AnyPopup));
    }

    [Fact]
    public void A_newcomer_meets_no_offer_unasked_and_nobody_two_at_once()
    {
        world.OpenOffers(TimeSpan.FromHours(1));
        Arrive();
        Assert.False(AnyPopup);
        Arrive(level: 2);
        ann.Click("PanelWeekendOffer/Offers/Ribbon/BtnClose");
        // Gives a second popup time to show itself. The striker offer is open too, but may come
        // only after the player has left the main screen and returned.
        ann.Wait(3);
        Assert.False(AnyPopup);
        ann.Click("BtnStore");
        ann.Click("BtnHome");
        ann.See("PanelStrikerOffer");
    }

    [Fact]
    public void The_weekend_offer_is_bought_in_its_popup_and_in_the_store_until_its_end()
    {
        world.OpenOffers(TimeSpan.FromHours(51), "combo", "everyDay");
        Arrive(level: 2);
        // 51 hours are 2 days and 3 hours. Moments later a little less than 2 days, 2 hours and 60
        // minutes remains, and the begun minute is shown as a whole one.
        Assert.Equal("2d:02h:60m", ann.Read("WeekendOffer/TxtExpiresIn"));
        Pay("WeekendOffer/BtnBuy");
        ann.Click("RewardPanel/Body/Buttons/BtnOk");
        ann.Click("PanelWeekendOffer/Offers/Ribbon/BtnClose");

        ann.Click("BtnStore");
        var pages = (PagedView)ann.See("StoreOffers/Offers");
        // Nothing is clicked here: the view has to turn to its second offer and back by itself.
        ann.Until(() => pages.Page == 1, 4);
        ann.Until(() => pages.Page == 0, 4);
        ann.App.Resize(16 / 9f);
        ann.Wait(4);
        Assert.Equal((1, 0), (pages.Stops, pages.Page));     // both are in sight, so nothing moves on
        Pay("WeekendOffer/BtnBuy");
        ann.Click("PanelPurchaseSuccessful/Panel/Body/Buttons/BtnOk");
        ann.Until(() => !AnyPopup);
        // The offer is bought twice, each time for 5,000 coins and 50 cash.
        Assert.Equal((11000, 110), Purse);

        world.Advance(TimeSpan.FromHours(51));
        ann.Until(() => ann.Shown("StoreOffers") == null, 11);
    }

    [Fact]
    public void An_offer_that_ends_during_the_payment_is_refused_and_its_popup_closes()
    {
        world.OpenOffers(TimeSpan.FromHours(1), "combo");
        Arrive(level: 2);
        // Stops at the open payment so that the offer can run out before it is confirmed.
        ann.Click("WeekendOffer/BtnBuy");
        ann.See("BtnPaid");
        world.Advance(TimeSpan.FromHours(1));
        ann.Click("BtnPaid");
        ann.Until(() => ann.Says("This offer is over."));
        ann.Until(() => !AnyPopup, 11);
        // The empty list shows that the refused purchase is not kept to be sent again.
        Assert.Equal(((1000, 10), 0), (Purse, ann.Do(() => OfflineDataHandler.Instance.offlineData.list.Count)));
    }

    [Fact]
    public void A_machine_whose_clock_is_behind_cannot_buy_an_offer_that_is_over()
    {
        world.OpenOffers(TimeSpan.FromHours(1), "limited");
        world.Advance(TimeSpan.FromHours(2));
        ann.Restart(app =>
        {
            // The offer ended an hour ago by the world's clock, but this machine's clock reads the
            // moment it opened. The client therefore still sells it, and the refusal has to come
            // from the server.
            app.Clock = () => world.Now.AddHours(-2).ToLocalTime();
            GameManager.Instance.isGameRunning = true;
        });
        ann.UntilOnline();
        ann.Wait(2);
        ann.Click("BtnStore");
        ann.Click("LimitedTimeOffer/BtnBuy");
        ann.Click("BtnPaid");
        ann.Until(() => ann.Says("This offer is over."));
        Assert.Equal(1000, ann.Player.Coins);
    }

    [Fact]
    public void A_starter_pack_that_is_granted_late_takes_its_button_away()
    {
        world.Switches.Drop(Purchase);
        ann.Click("BtnStarterPack");
        ann.Click("BtnBuyPopular");
        ann.Click("BtnPaid");
        // The popup is closed before the grant arrives, so the button must go without the popup's
        // help.
        ann.Click("ImgPopularPanelBg/Ribbon/BtnClose");
        ann.Until(() => ann.Shown("PanelPurchaseSuccessful") != null, 60);
        Assert.Null(ann.Shown("BtnStarterPack"));
    }

    [Fact]
    public void The_every_day_offer_outlives_its_window_and_goes_after_its_last_day()
    {
        world.OpenOffers(TimeSpan.FromHours(1), "everyDay");
        Arrive();
        ann.Click("BtnStore");
        Pay("EveryDayOffer/BtnBuy");
        for (var day = 1; day <= 5; day++)
        {
            // The first day's reward comes with the purchase; each later one needs a day to pass
            // and a new start. The offer's window of one hour is long over by day 2.
            if (day > 1)
            {
                world.Advance(TimeSpan.FromDays(1));
                Arrive();
            }
            ann.See("PanelEveryDayOfferReward");
            Assert.Equal($"{day}/5 days claimed", ann.Read("TxtLine"));
            Assert.True(ann.Says("Coins every day"));
            Assert.Equal(1000 + 1500 * day, Purse.Coins);
            ann.Click("BtnOk");
            ann.Click("BtnStore");
            ann.See("coin_pack_1");
            // The long wait on day 2 gives the store time to drop an offer whose window has
            // closed, which must not happen to one already bought. Other tests allow the same 11
            // for an ended offer to leave.
            ann.Wait(day == 2 ? 11 : 0.1f);
            Assert.Equal((day < 5, null), (ann.Shown("TxtDaysClaimed") != null, ann.Shown("EveryDayOffer/BtnBuy")));
        }
    }

    [Fact]
    public void The_time_limited_offer_is_bought_on_its_tab_and_in_its_popup_until_its_end()
    {
        world.OpenOffers(TimeSpan.FromHours(1), "limited");
        Arrive();
        ann.Click("BtnStore");
        ann.See("LimitedTimeOffer");
        ann.See("BtnComboOffer/Badge");
        ann.Click("BtnComboOffer");
        Assert.Equal((" $9.99 ", null), (ann.Read("TextActualPrice"), ann.Shown("BtnComboOffer/Badge")));
        Pay("StoreCellLimitedTimeOffer/BtnBuy");
        ann.Click("LimitedTimeOfferPurchaseSuccessful/Panel/Body/Buttons/BtnOk");
        Assert.Equal(Panel.MainMenuScreen, ann.MenuPanel);

        ann.Do(() => PopupPriority.Offer(0, Popups.PanelLimitedTimeOffer));
        Pay("BtnPurchase");
        ann.Click("BtnOk");
        ann.Click("BtnStore");
        ann.Click("BtnComboOffer");
        ann.See("StoreCellLimitedTimeOffer");
        // Two purchases of 26,000 coins on top of the first 1,000.
        Assert.Equal((53000, null), (Purse.Coins, ann.Shown("StoreOffers")));
        world.Advance(TimeSpan.FromHours(1));
        ann.Until(() => ann.Shown("StoreCellLimitedTimeOffer") == null, 2);
    }

    [Fact]
    public void The_striker_offer_is_bought_once_and_leads_to_the_striker()
    {
        world.OpenOffers(TimeSpan.FromHours(1), "striker");
        Arrive();
        ann.Click("BtnStrikerOffer");
        ann.Until(() => ann.Says("Rare : Pack of 16 pieces"));
        var power = (Pips)ann.See("StrikerStage/Stage/ImgStrikerProperties/Power");
        Assert.InRange(power.Value, 1, power.Coming);
        Pay("Panel/Body/Buttons/BtnBuy");
        ann.Click("BtnCheckItem");
        ann.Until(() => ann.MenuPanel == Panel.PanelEquipment);
        Assert.Equal(EuipmentItemStatus.PURCHASED, ann.Hub.dataManager.equipmentDataRoot.d.strikers[12].state);
        Assert.Equal(1, ann.Profile.strikerIapVersion);
        // Level 2 matters: at level 1 no offer pops up unasked, so a missing popup would prove
        // nothing.
        Arrive(level: 2);
        Assert.Equal((null, false), (ann.Shown("BtnStrikerOffer"), AnyPopup));
    }

    /// <summary>
    /// With coins the striker goes from level 1 to 2. Without them it stays at 1 and a note appears
    /// over the popup, which remains open in both cases.
    /// </summary>
    [Theory]
    [InlineData(100_000, 2, true)]
    [InlineData(0, 1, false)]
    public void Bought_cards_are_put_to_use_in_the_popup_and_what_is_missing_is_told_in_front_of_it(int coins, int level, bool canPay)
    {
        world.OpenOffers(TimeSpan.FromHours(1), "striker");
        world.Switches.Set(ann.Id, "items.striker12", new Server.Holding(true, 1, 10));
        world.Switches.Set(ann.Id, "coins", coins);
        Arrive();
        ann.Click("BtnStrikerOffer");
        Pay("Panel/Body/Buttons/BtnBuy");
        ann.Click("StrikerStage/Stage/BtnUpgrade");
        ann.Wait(3);
        Assert.Equal((level, true), (ann.Hub.dataManager.equipmentDataRoot.d.strikers[12].level, AnyPopup));
        Assert.Equal(canPay, ann.Shown("OutOfCoinsNote") == null);
        if (canPay) return;
        ann.Click("OutOfCoinsNote/Frame/DialogBox/Body/Buttons/BtnBuyNow");
        ann.Until(() => ann.MenuPanel == Panel.Store && !AnyPopup);
    }

    [Fact]
    public void The_striker_offer_needs_room_for_its_cards_and_ends_by_the_servers_clock()
    {
        world.OpenOffers(TimeSpan.FromHours(1), "striker");
        Arrive(level: 2);
        var offer = ann.Hub.dataManager.appJSONData.strikerIAPOffer;
        var striker = ann.Hub.dataManager.equipmentDataRoot.d.strikers[12];
        // The most cards a player may hold and still fit in the whole offer. If all upgrades took
        // 100 cards and the offer held 16, room would be 84: 84 is allowed and 85 is not.
        var room = striker.upgrades.Sum(level => level.cardRequired) - offer.cardCount;
        // The refused count is tried first so that the striker is left with the allowed one, which
        // the rest of the test needs to keep the offer active.
        Assert.Equal([false, true], ((int[])[room + 1, room]).Select(cards =>
        {
            striker.cardCount = cards;
            return ann.Do(offer.IsOfferActive);
        }));
        ann.See("PanelStrikerOffer");
        world.Advance(TimeSpan.FromMinutes(59));
        ann.Wait(2);
        Assert.True(AnyPopup);
        world.Advance(TimeSpan.FromMinutes(1));
        ann.Until(() => !AnyPopup && ann.Shown("BtnStrikerOffer") == null, 2);
    }

    [Fact]
    public void A_refund_is_told_once()
    {
        ann.Change(player => player.ShowRefundPopup = true);
        Arrive();
        ann.Click("PanelRefundSuccessful/Panel/Body/Buttons/BtnOk");
        // The second start must be silent, so having been shown the popup has to outlast a
        // restart.
        Arrive();
        Assert.False(AnyPopup);
    }

    [Fact]
    public void Who_is_short_of_cash_is_led_to_its_tab()
    {
        ann.Do(() => OutOfCoins.Tell(15, isCash: true));
        ann.Until(() => ann.Says("You need 15 more cash"));
        ann.Click("BtnBuyNow");
        ann.See("cash_pack_1");
    }

    /// <summary>
    /// The tests do not exclude one another: 12 passes two of them, while 34 and 45 pass none.
    /// Names are joined in the order of the table below, so "none" stands before "lowPrice".
    /// </summary>
    [Theory]
    [InlineData(0, "all")]
    [InlineData(10, "lowPrice")]
    [InlineData(13, "noAds")]
    [InlineData(34, "")]
    [InlineData(45, "")]
    [InlineData(654, "none")]
    [InlineData(12, "none lowPrice")]
    public void Each_digit_of_the_status_is_a_pack(int status, string holds)
    {
        ann.Profile.iapStatus = status;
        (string Name, Func<bool> Test)[] tests =
        [
            ("all", IAPStatusHelper.IsAllPackActive), ("none", IAPStatusHelper.IsNoPackActive),
            ("lowPrice", IAPStatusHelper.IsOnlyStarterPackPurchased), ("noAds", IAPStatusHelper.IsOnlyNoAdsPurchased),
        ];
        Assert.Equal(holds, string.Join(' ', tests.Where(row => ann.Do(row.Test)).Select(row => row.Name)));
    }

    void Pay(string button)
    {
        // Read before the click, because a grant is recognised by this value changing. Read later,
        // it might already be the new one, and the wait would run out.
        var granted = ann.App.Get<SessionManager>().StoreClass;
        ann.Click(button);
        ann.Click("BtnPaid");
        ann.Until(() => SessionManager.Instance.StoreClass != granted, 2, "Nothing was granted");
        ann.Wait(0.5f);
    }

    /// <summary>Starts the game anew, and waits for what pops up.</summary>
    void Arrive(int level = 1)
    {
        // Sets the level on every call, so a plain Arrive() puts a player of level 2 back to 1.
        ann.Change(player => player.Level = level);
        ann.Restart(static _ => GameManager.Instance.isGameRunning = true);
        ann.UntilOnline();
        // Tests that expect no popup rely on this pause; without it they could pass before one had
        // time to appear.
        ann.Wait(2);
    }
}
