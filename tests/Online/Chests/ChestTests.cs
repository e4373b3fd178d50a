/*
 * Plays chests from winning or buying them to the last card, with answers that get lost, refused
 * or doubled on the way. The constructor gives each test its own world and the player ann. Give
 * and WantOneCard set up her data on the server; Give also restarts the client and waits until it
 * agrees. The tests then click through the client and compare its Profile and screens with the
 * server's Player, so that nothing is paid or granted twice.
 */
using Strivane.Server;

namespace Strivane.Game.Tests;

public sealed class ChestTests : IDisposable
{
    const int Bronze = 0, Silver = 1, Gold = 2;

    readonly World world;
    readonly TestGame ann;

    public ChestTests() => world = new(out ann);

    public void Dispose() => world.Dispose();

    /// <summary>
    /// Pays the difference to the wanted cash, which may be negative: from 30 to 10 it pays -20.
    /// The chests replace those held and are named by slot from c0, while the screen counts from
    /// one, so c0 is Chest1. No chests at all empties the slots.
    /// </summary>
    void Give(int cash, params int[] chests)
    {
        ann.Change(player =>
        {
            player.Pay("test", 0, cash - player.Cash);
            player.Chests = [.. chests.Select((type, slot) => new HeldChest($"c{slot}", type, slot, 1, false, false, world.Now))];
        });
        ann.StartAgain();
        // The wait keeps a test from clicking on slots or cash that the client hasn't loaded yet.
        ann.Until(() => GachaService.Instance.ChestSlots.Count(chest => chest != null) == chests.Length && ann.Profile.cash == cash);
    }

    /// <summary>Leaves only the first striker with a use for common cards, of which it lacks one.</summary>
    void WantOneCard() => ann.Change(player =>
    {
        foreach (var kind in (ItemKind[])[ItemKind.Striker, ItemKind.Puck, ItemKind.Frame])
            foreach (var item in Server.Item.All(kind)) player.Keep(kind, item.Id, new(true, item.Upgrades?.Length ?? 0));
        // This must follow the loop, which has just put striker 0 at its highest level like the
        // other items.
        player.Keep(ItemKind.Striker, 0, new(true, 1, 11));
    });

    /// <summary>
    /// Ends in the middle of a reveal, on the card that offers an upgrade. WantOneCard runs before
    /// Give because Give restarts the client, which then loads the changed items.
    /// </summary>
    void RevealAnUpgrade()
    {
        WantOneCard();
        Give(cash: 10, Bronze);
        ann.Until(() => GameManager.Instance.isFetchedEquipment);
        ann.Click("Chest1/Niche");
        ann.Click("OpenNow");
        ann.See("CardShowcase");
        for (var taps = 0; ann.Shown("CardHolder/Card/BtnUpgrade") == null; taps++)
        {
            // The bound turns a chest without an upgradable card into a failure instead of an
            // endless loop.
            Assert.InRange(taps, 0, 20);
            ann.Tap(new System.Numerics.Vector2(60, 900));
            ann.Wait(0.5f);
        }
        ann.Wait(1);
    }

    [Fact]
    public void A_striker_is_upgraded_also_if_the_next_card_is_called_at_once()
    {
        RevealAnUpgrade();
        ann.Click("BtnUpgrade");
        // The tap for the next card comes straight after the upgrade click, so the request has to
        // survive its card leaving the screen.
        ann.TapThroughCards();
        ann.Until(() => ann.Player.Holds(ItemKind.Striker, 0).Level == 2, 1);
        ann.See("BtnCollect");
    }

    [Fact]
    public void A_striker_is_upgraded_on_the_card_that_the_chest_has_revealed_and_a_lack_of_coins_doesnt_end_the_reveal()
    {
        RevealAnUpgrade();
        // Only the client's copy of the coins is lowered. The upgrade costs 250, so 100 leaves 150
        // missing; GetCurrency then brings the server's balance back.
        ann.Profile.coins = 100;
        ann.Click("BtnUpgrade");
        Assert.Equal("You need 150 more coins", ann.Read("DialogBox/Body/TextMessage"));
        Assert.Null(ann.Shown("BtnBuyNow"));
        ann.Click("BtnOkNow");
        ann.Do(() => SessionManager.Instance.GetCurrency());
        ann.Wait(1);

        var coins = ann.Player.Coins;
        // A refused request has to leave the button usable, because the next click must work on
        // the same card.
        world.Switches.Answer("/gacha/upgrade_user_striker", 502);
        ann.Click("BtnUpgrade");
        ann.UntilToast(Constant.msgOnToastSomethingwentWrong);
        ann.Until(() => ann.Shown("BtnUpgrade") is Button { Interactable: true });
        // Here the server carries out the upgrade and just the answer is lost. After the wait the
        // level must be 2 and 250 coins paid once, whatever was sent again.
        world.Switches.DropAnswer("/gacha/upgrade_user_striker");
        ann.Click("BtnUpgrade");
        ann.Wait(15);
        ann.Until(() => ann.Shown("CardHolder/Card") != null && ann.Shown("BtnUpgrade") == null);
        Assert.EndsWith("for level 3", ann.Read("CardHolder/Card/Standing"));
        Assert.Equal((2, coins - 250), (ann.Player.Holds(ItemKind.Striker, 0).Level, ann.Player.Coins));
        ann.TapThroughCards();
        ann.See("BtnCollect");
        Assert.Equal(Constant.ViewFormatPrize(coins - 250), ann.Read("Purse/Coin"));
        Assert.False(ann.Says("Ready to upgrade!"));
    }

    [Fact]
    public void A_won_chest_is_waited_out_and_opened_and_its_cards_upgrade_a_striker()
    {
        WantOneCard();
        var bo = world.SignIn("Bodhi");
        world.Pair(ann, bo);
        // The match is counted as played before Bodhi leaves, so that his exit gives ann a win
        // with a chest.
        new TestMatch(world, ann.Table!.Join._id).CountAsPlayed();
        bo.Do(() => SocketExitGame.EmitExitGameRefactored(bo.Table!.Join._id, ""));
        ann.See("GachaChestReward", 30);
        ann.Click("btnMainMenu");

        ann.Click("Chest1/Niche");
        ann.Click("HatchButton");
        ann.See("WatchAD");
        ann.Back();
        // The clock of the world is moved instead of waiting; after these 15 minutes the chest can
        // be opened without paying.
        world.Advance(TimeSpan.FromMinutes(15));
        ann.Click("Chest1/Niche/State/BtnOpen");
        ann.CollectCards();
        Assert.Equal("Win a match", ann.Read("Chest1"));

        ann.Click("BtnShare");
        ann.Click("Tabs/BtnStriker");
        ann.Click("Stage/BtnUpgrade");
        // The striker lacked one card, so reaching level 2 shows that the chest delivered it.
        ann.Until(() => ann.Player.Holds(ItemKind.Striker, 0).Level == 2);
    }

    [Fact]
    public void Videos_start_a_second_chest_shorten_it_and_uncover_its_mystery_card_and_a_third_has_to_wait()
    {
        Give(cash: 10, Gold, Silver, Bronze);
        ann.Click("Chest1/Niche");
        ann.Click("HatchButton");
        ann.Click("BtnClose");
        ann.Click("Chest2/Niche");
        ann.Watch("ParallelUnlockBtn");
        ann.Watch("WatchAD");
        // A silver chest takes three hours; one video takes an hour off, and the clock has already
        // begun to run.
        ann.Until(() => ann.Read("ChestDescription").StartsWith("01h:59m"));
        ann.Click("BtnClose");
        ann.Click("Chest3/Niche");
        // Gold and silver are both running now, so the third slot gets a note instead of an offer.
        Assert.Equal("No more chests can unlock just now.", ann.Read("Note"));
        ann.Click("BtnClose");

        ann.Click("Chest2/Niche");
        ann.Click("OpenNow");
        ann.TapThroughCards();
        // Opening the silver chest early cost 2 of the 10 cash.
        Assert.Equal(8, ann.Player.Cash);
        ann.Watch("WatchAdButton");
        ann.Until(() => ann.Shown("WatchAdButton") == null && ann.Player.MysteryCards.Count == 0);
        ann.Click("BtnOpenMore");
        ann.CollectCards();
        // BtnOpenMore spent the remaining 8 on a further chest that came from no slot, so gold and
        // bronze are still held.
        Assert.Equal((0, 2), (ann.Player.Cash, ann.Player.Chests.Count));
    }

    [Fact]
    public void After_the_last_second_chest_of_the_day_no_video_is_offered_for_another()
    {
        // The day's count is set before Give, so the restarted client knows it. One more second
        // chest is still offered after that.
        ann.Change(player => player.Draw("second chests", 2, 2, DateOnly.FromDateTime(world.Now)));
        Give(cash: 0, Gold, Bronze, Silver);
        ann.Click("Chest1/Niche");
        ann.Click("HatchButton");
        ann.Click("BtnClose");
        ann.Click("Chest2/Niche");
        ann.Watch("ParallelUnlockBtn");
        ann.Click("BtnClose");
        world.Advance(TimeSpan.FromMinutes(15));
        ann.Click("Chest3/Niche");
        // The bronze chest has finished and only gold is running. A clock is therefore free, and
        // it is the day's limit that refuses the third chest.
        Assert.Equal(1, ann.Do(() => GachaService.Instance.GetHachingChestCount()));
        Assert.Equal("No more chests can unlock just now.", ann.Read("Note"));
        Assert.Null(ann.Shown("ParallelUnlockBtn"));
    }

    [Fact]
    public void A_lost_answer_is_asked_for_again_and_costs_one_key_and_too_little_cash_opens_nothing()
    {
        Give(cash: 0, Bronze, Gold);
        var keys = ann.Player.ChestUnlockKeys;
        ann.Click("Chest1/Niche");
        ann.Click("BtnKey");
        // The server opens the chest and takes the key, but the client hears nothing. After the
        // connection is cut and restored it must ask again and get the same cards.
        world.Switches.DropAnswer(GachaUtils.EVENT_NAME, ann.Id);
        ann.Click("BtnUseKeys");
        ann.Until(() => ann.Player.Chests.Count == 1);
        var coins = ann.Player.Coins;
        ann.Cut();
        ann.CollectCards();
        // The coins were read after the server had opened the chest, so a second opening would
        // change them as well as the keys.
        Assert.Equal((keys - 1, coins), (ann.Player.ChestUnlockKeys, ann.Player.Coins));

        ann.Click("Chest2/Niche");
        ann.Click("OpenNow");
        ann.Wait(1);
        // Without cash the click opens no view, and the gold chest stays on the server.
        Assert.Null(ann.Do(ViewManager.GetEnabledView));
        Assert.Single(ann.Player.Chests);
    }

    [Fact]
    public void Who_is_signed_out_elsewhere_finds_no_chest_and_no_popup_over_the_sign_in_screen()
    {
        Give(cash: 10, Gold);
        ann.Click("Chest1/Niche");
        ann.Click("OpenNow");
        ann.See("CardShowcase");
        // A popup is put over the running reveal, so the sign-out has two things to clear. AsGuest
        // then has to get through the sign-in screen.
        ann.Do(static () => PopupPriority.Offer(0, PriorityPanelState.PanelInbox, PopupAnimationType.Flash));
        ann.See("PanelInbox");
        ann.Push(NetworkConstant.autoLogout);
        ann.Click("PanelAutoLogout/Frame/DialogBox/Body/Buttons/BtnOk");
        ann.AsGuest();
    }

    [Fact]
    public void A_video_whose_answer_is_lost_counts_once_after_a_restart_and_a_reveal_that_is_cut_short_loses_nothing()
    {
        Give(cash: 10, Gold);
        ann.Click("Chest1/Niche");
        ann.Click("HatchButton");
        world.Switches.DropAnswer(NetworkConstant.GACHA_WATCH_AD, ann.Id);
        ann.Watch("WatchAD");
        ann.StartAgain();
        // Two requests arrived, one before the restart and one after it, yet the chest counts one
        // video.
        ann.Until(() => world.Asked(NetworkConstant.GACHA_WATCH_AD) == 2 && ann.Read("Chest1") == "05h:59m");
        Assert.Equal(1, ann.Player.Chests[0].Videos);

        ann.StartAgain();
        ann.Click("Chest1/Niche");
        ann.Click("OpenNow");
        ann.See("CardShowcase");
        ann.StartAgain();
        // Cards that brought no pieces are skipped, and the last of the rest is taken. The client
        // must show its count as the server recorded it, even though the reveal was never
        // finished.
        var card = ann.Player.LastChest!.Cards.Last(card => card.cardReceived > 0);
        ann.Until(() => ann.Profile.coins == ann.Player.Coins && GameManager.Instance.dataManager.equipmentDataRoot
            .GetEquipmentOnId((EquipmentItemType)card.inventoryType, card.inventoryId)?.cardCount == card.cardCount);
        Assert.Equal("Win a match", ann.Read("Chest1"));
    }

    [Fact]
    public void A_second_clock_and_a_mystery_card_that_videos_have_earned_come_with_the_replay()
    {
        Give(cash: 10, Gold, Silver);
        ann.Click("Chest1/Niche");
        ann.Click("HatchButton");
        ann.Click("BtnClose");
        ann.Click("Chest2/Niche");
        // Drop loses the request itself, so the second clock can start only when the stored
        // request is replayed after the restart.
        world.Switches.Drop(NetworkConstant.GACHA_PARALLEL_UNLOCK, ann.Id);
        ann.Watch("ParallelUnlockBtn");
        ann.StartAgain();
        ann.Until(() => ann.Read("Chest2") == "02h:59m");

        ann.StartAgain();
        ann.Click("Chest2/Niche");
        ann.Click("OpenNow");
        ann.TapThroughCards();
        world.Switches.DropAnswer(NetworkConstant.GACHA_MISTRY_CARD, ann.Id);
        ann.Watch("WatchAdButton");
        ann.Until(() => ann.Shown("WatchAdButton") is Button { Interactable: true });
        // The items are noted after the server has granted the card and its answer was lost. The
        // replay must then leave them unchanged and empty the offline list.
        var items = ann.Player.Items.ToArray();
        ann.Do(() => OfflineDataHandler.Instance.SynchOfflineData());
        ann.Until(() => ann.Shown("WatchAdButton") == null);
        Assert.Equal(items, ann.Player.Items.ToArray());
        Assert.Empty(ann.Do(() => OfflineDataHandler.Instance.offlineData.list));
    }

    [Fact]
    public void A_mystery_card_can_be_asked_for_on_the_event_line_and_a_chest_that_is_put_back_goes_with_its_summary()
    {
        Give(cash: 10, Bronze, Silver);
        ann.Click("Chest2/Niche");
        ann.Click("OpenNow");
        ann.TapThroughCards();
        ann.See("WatchAdButton");
        ann.Do(() => GachaService.Instance.pSystem!.GetThisChest());
        // While the summary is open, the client's slot 0 holds c1, the chest just opened, in place
        // of c0. Collecting has to put c0 back there.
        Assert.Equal("c1", ann.Do(() => GachaService.Instance.GetChestInSlot(0)!.UID));
        ann.Do(() => GachaService.Instance.API.GetMistryCardAfterWatchAD("c1"));
        ann.Until(() => ann.Shown("WatchAdButton") == null && ann.Player.MysteryCards.Count == 0);
        ann.Click("Foot/Buttons/BtnCollect");
        Assert.Equal(("c0", ann.Player.Coins), (ann.Do(() => GachaService.Instance.GetChestInSlot(0)!.UID), ann.Profile.coins));
    }

    [Fact]
    public void Without_a_connection_the_slots_keep_their_chests_and_clocks_and_open_nothing()
    {
        Give(cash: 10, Silver, Bronze);
        ann.Click("Chest1/Niche");
        ann.Click("HatchButton");
        ann.See("WatchAD");
        ann.Plugged = false;
        world.Advance(TimeSpan.FromHours(1));
        ann.Restart();
        // The client starts without a server and still takes the hour that has passed off the
        // silver chest's three.
        ann.Until(() => ann.Shown("Chest1") != null && ann.Read("Chest1") == "01h:59m");
        ann.Click("Chest2/Niche");
        Assert.Equal(("15m:00s", Constant.strConnectingtoserver), (ann.Read("Chest2"), ann.Do(() => GameManager.Instance.toastMsg.Text)));
        Assert.Null(ann.Do(ViewManager.GetEnabledView));
    }

    [Fact]
    public void A_push_the_back_key_and_early_taps_disturb_no_reveal_and_an_offer_waits_for_its_end()
    {
        Give(cash: 10, Gold);
        ann.Click("Chest1/Niche");
        ann.Click("BtnKey");
        // The back key closes the key dialog before anything is spent, so it has to be opened
        // again.
        ann.Back();
        ann.Click("BtnKey");
        ann.Click("BtnUseKeys");
        ann.See("CardShowcase");
        ann.Do(() => PopupPriority.Instance!.AddPriorityState(1, PriorityPanelState.PanelStrikerOffer));
        ann.Until(() => ann.Shown("CardHolder") != null);
        var cards = ann.Player.LastChest!.Cards.Length;
        // The push claims that the slots are empty. Arriving during the reveal, it must not end it
        // or take its cards.
        world.Switches.Push(ann.Id, GachaUtils.EVENT_NAME, Envelope.Short.Wrap(new { slotState = new { slots = Array.Empty<object>() } })!);
        ann.Tap(new System.Numerics.Vector2(60, 900));
        ann.Back();
        ann.Wait(2);
        // The early tap and the back key may not skip a card: of five cards, four must be left.
        Assert.Equal($"{cards - 1}", ann.Read("CardsLeft"));
        ann.TapThroughCards();
        ann.See("BtnCollect");
        Assert.Equal(cards, ann.See("AllCardShowcase").All().OfType<CardElement>().Count());
        Assert.Equal(Constant.ViewFormatPrize(ann.Player.Coins), ann.Read("Purse/Coin"));
        // The offer made during the reveal still isn't on screen while the summary is open.
        Assert.False(ann.Do(() => PopupPriority.Instance!.CheckAnyActiveScreen()));
    }

    [Fact]
    public void Two_cards_of_a_striker_merge_in_the_summary()
    {
        ann.Until(() => GameManager.Instance.isFetchedEquipment);
        static RewardCard Pieces(int id, int count) =>
            new() { inventoryType = (int)EquipmentItemType.STRIKER, inventoryId = id, cardReceived = count };
        ann.Do(() =>
        {
            // Cards of the same striker are added up at the place of the first: 3 and 4 become 7,
            // ahead of the single piece of the other.
            var cards = GachaCard.CreateGachaCards([Pieces(1, 3), Pieces(2, 1), Pieces(1, 4)]);
            ViewManager.GetView<AllCardShowcaseView>()!.Init(new("c", "GOLD", cards, null));
        });
        ann.Wait(3);
        Assert.Equal([7, 1], ann.See("AllCardShowcase").All().OfType<CardElement>().Select(static face => face.Pieces));
    }

    [Fact]
    public void The_store_tells_what_a_chest_holds_and_sells_it()
    {
        Give(cash: 60);
        ann.Click("UIMainMenuHeader/Cash");
        ann.Click("BtnChest");
        ann.Click("ChestMaster");
        Assert.Equal("60 - 72", ann.Read("DialogBox/Body/Rewards/Cards"));
        ann.Click("Buttons/BtnBuyChest");
        ann.CollectCards();
        // The chest costs the whole 60 cash.
        Assert.Equal(0, ann.Player.Cash);
    }

    [Fact]
    public void A_player_who_is_older_than_the_chests_is_given_his_first()
    {
        // The value -1 makes the restarted client offer the first chest; claiming it must leave 1
        // on both client and server.
        ann.Change(player => player.Ftue = -1);
        ann.StartAgain();
        ann.Click("BtnClaim");
        ann.Until(() => ann.Read("Chest1") == "15s");
        Assert.Equal((1, 1), (ann.Profile.ftue, ann.Player.Ftue));
    }

    [Fact]
    public void A_locked_item_leads_to_the_chests_on_sale_and_the_second_is_cheaper_once()
    {
        Give(cash: 100);
        ann.Until(() => GameManager.Instance.isFetchedEquipment);
        ann.Click("BtnShare");
        ann.Click("Tabs/BtnPuck");
        ann.Click("PUCK_1/Card/Lock");
        // The answer arrives twice, but the price of 25 is paid once, which leaves 75 of the 100.
        world.Switches.Twice(GachaUtils.EVENT_NAME, ann.Id);
        ann.Click("ChestPro/BtnBuyChest");
        ann.TapThroughCards();
        Assert.Equal(75, ann.Player.Cash);
        // With the network reported as down, the second purchase ends in a toast. The final
        // balance shows that this click cost nothing.
        ann.Do(static () => App.Current.Get<InternetCheck>().currentNetworkStatus("false"));
        ann.Click("BtnOpenMore");
        ann.UntilToast(Constant.strNoInterNet);
        ann.Do(static () => App.Current.Get<InternetCheck>().currentNetworkStatus("true"));
        ann.Click("BtnOpenMore");
        ann.TapThroughCards();
        ann.See("BtnCollect");
        Assert.Null(ann.Shown("BtnOpenMore"));
        // The second chest costs 20 instead of 25, so 75 becomes 55. After it the offer is gone,
        // as it holds for one chest.
        Assert.Equal((55, 55), (ann.Player.Cash, ann.Profile.cash));
    }

    [Fact]
    public void Who_cant_pay_for_the_second_chest_is_told_what_is_missing()
    {
        Give(cash: 30);
        ann.Click("UIMainMenuHeader/Cash");
        ann.Click("BtnChest");
        ann.Click("ChestPro/BtnBuyChest");
        ann.TapThroughCards();
        ann.Click("BtnOpenMore");
        // The first chest takes 25 of the 30 and leaves 5. The second costs 20, so 15 are missing
        // and nothing is paid.
        Assert.Equal("You need 15 more cash", ann.Read("TextMessage"));
        Assert.Equal(5, ann.Player.Cash);
    }
}
