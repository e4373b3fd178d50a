/*
 * Checks buying, upgrading and equipping items, mostly through the equipment screen and with a
 * server whose answers can be delayed, dropped or replaced by errors. A test typically prepares
 * the player's holdings with Give, enters a tab with Open, and then compares three views:
 * ann.Player for what the server holds, ann.Profile for the game's own copy, and Purse or Pips for
 * what is drawn. Give restarts the game and therefore has to come before Open. The recurring rule
 * is that a lost answer may neither charge twice nor lose something already paid for.
 */
using Strivane.Carrom;
using Strivane.Game.Modes.Offline;
using Strivane.Server;

namespace Strivane.Game.Tests;

public sealed class EquipmentTests : IDisposable
{
    const string Buy = "/purchase_item/3", Upgrade = "/gacha/upgrade_user_striker", Rocky = "AVATAR_13/Card";
    const int Peacock = 12;

    readonly World world;
    readonly TestGame ann;

    /// <summary>
    /// The test framework creates a new instance for each test and each row of inline data, so no
    /// purse, queue or dropped answer carries over to the next one.
    /// </summary>
    public EquipmentTests() => world = new(out ann);

    public void Dispose() => world.Dispose();

    string Toast => ann.Do(() => GameManager.Instance.toastMsg.Text);
    /// <summary>
    /// This is the amount drawn in the header, which can lag behind the server's until an answer or
    /// a refusal brings the new one.
    /// </summary>
    long Purse => ((CurrencyPill)ann.See("UIMainMenuHeader/Coin")).Amount;
    int Pips(string value) => ((Pips)ann.See($"ImgStrikerProperties/{value}")).Value;

    /// <summary>Gives the player things on the server, and starts his game anew.</summary>
    void Give(params (string Field, object Value)[] gifts)
    {
        // The field is a path into the stored player, such as items.puck6. The restart makes the
        // game load the changed values instead of going on with those it already had.
        foreach (var (field, value) in gifts) world.Switches.Set(ann.Id, field, value);
        ann.Restart();
        ann.UntilOnline();
    }

    void Open(string tab = "BtnStriker")
    {
        // The tabs show the fetched inventory, so the click waits for it. The button that leads to
        // them is the one named BtnShare.
        ann.Until(() => GameManager.Instance.isFetchedEquipment);
        ann.Click("BtnShare");
        ann.Click($"Tabs/{tab}");
    }

    [Fact]
    public void An_avatar_is_bought_and_worn_and_a_striker_upgraded_equipped_and_felt_in_a_match_online_and_without_a_connection()
    {
        // A holding names ownership, level and cards in that order, so the striker is owned, at
        // level 1, with 9 cards towards the next.
        Give(
            ("coins", 2500),
            ($"items.striker{Peacock}", new Holding(true, 1, 9)),
            ("items.puck6", new Holding(true)),
            ("items.trail1", new Holding(true)));
        Open("BtnAvatar");
        // The place is remembered before the popup opens, so that the later tap lands where the
        // second half of a double click would.
        var price = ann.Middle(ann.See($"{Rocky}/Price/BtnCoin"));
        ann.Click($"{Rocky}/Price/BtnCoin");
        ann.Until(() => ann.Shown("PanelPurchasedPreview") != null);
        ann.Tap(price); // the second of a double click leaves the popup open
        ann.Wait(1);
        Assert.Equal("Rocky", ann.Read("TextItemName"));
        ann.Click("btnOK");
        ann.See($"{Rocky}/LabelOwned");
        // The avatar costs 800, and 2500 - 800 leaves 1700 on the server and in the header alike.
        Assert.Equal((1700, 1700), (ann.Player.Coins, Purse));

        ann.Click("Tabs/BtnPuck");
        ann.Click("PUCK_6/Card/BtnEquip");
        ann.Click("Tabs/BtnTrail");
        ann.Click("TRAIL_1/Card/BtnEquip");
        ann.Click("Tabs/BtnStriker");
        ann.Click($"STRIKER_{Peacock}/Card");
        var aim = Pips("Aim");
        // The list of upgrades starts with level 1 at index 0, so index 1 holds the price and the
        // properties of level 2. The checks below, down to those in the match, are computed from
        // it.
        var next = Server.Item.Of(ItemKind.Striker, Peacock).Upgrades![1];
        ann.Click("Stage/BtnUpgrade");
        ann.Until(() => Pips("Aim") == aim + 1 && Purse == 1700 - next.UpgradeCurrency.Amount);
        Assert.Equal("2", ann.Read("Stage/LevelNumber"));
        Assert.Equal(new Holding(true, 2, 9 - next.CardRequired), ann.Player.Holds(ItemKind.Striker, Peacock));
        ann.Click("Stage/BtnEquip");
        ann.See($"STRIKER_{Peacock}/Card/InUse");
        ann.Back();

        ann.OpenProfile();
        ann.Click("Avatar13");
        ann.Click("DoneButton");
        ann.Until(() => ann.Player.Avatar == 13);

        var bo = world.SignIn("Bodhi");
        // Either player may get the first shot. If it is the opponent, his hand plays until the
        // turn comes round, because the timer below is read in a turn of the striker's owner.
        if (world.Pair(ann, bo).Shooter != ann) world.PlayUntil(() => ann.Table!.Match.CanShoot, new Hand(world, bo));
        ann.Wait(1.5f);
        // Every point of Time adds 40 to the base of 15000, so a value of 10 would give 15400.
        Assert.Equal(15_000 + 40 * next.Time, ann.Table!.Events.GameTimer.data.waitTime);
        ItIsOnTheBoard(ann.Table!.Match!.OwnSeat);
        // The opponent's board has to show the same striker, so the choice has travelled through
        // the server.
        Assert.Equal("striker-peacock", bo.App.Get<BoardView>().Look.Striker(ann.Table!.Match!.OwnSeat));

        // The connection goes before the restart, so the game has to start and play with what it
        // stored on the device.
        ann.Plugged = false;
        ann.Restart();
        ann.Until(() => GameUtility.GetActiveScene() == SceneState.MAINMENU);
        ann.Click("BtnVsComputer");
        ann.Click("btn_Play");
        ann.Until(() => LocalVsGameStateMain.Instance?.Match is { Phase: MatchPhase.Formation });
        ann.Wait(3);
        ann.Do(() => LocalVsGameStateMain.Instance!.Match.FixFormation());
        ann.Until(() => LocalVsGameStateMain.Instance?.Match is { Phase: MatchPhase.Aiming, Turn: 0 });
        ItIsOnTheBoard(0);
        // The two looks are joined because the equipped puck may be on either colour.
        Assert.Contains("swirl", ann.App.Get<BoardView>().Look is var look ? look.White + look.Black : "");
        Assert.Equal(1, ann.Profile.trail);

        // Checks the look and also the effect on play. With Power 10 the striker's strength would
        // be 28 + 0.35 = 28.35, and with Aim 10 the length factor would be 0.95 + 0.03 = 0.98.
        void ItIsOnTheBoard(int seat) => ann.Do(() =>
        {
            var board = ann.App.Get<BoardView>();
            Assert.Equal("striker-peacock", board.Look.Striker(seat));
            Assert.Equal(28 + 0.035f * next.Power, board.Engine.carromCustomPhyConfig.striker.mPower, 0.001f);
            Assert.Equal(0.95f + 0.003f * next.Aim, GameManager.Instance.AimLengthFactor, 0.001f);
        });
    }

    /// <summary>
    /// The four rows cross two questions: did the request reach the server, and does the player
    /// retry or cancel? Only a request that never arrived and is then cancelled leaves the avatar
    /// unbought.
    /// </summary>
    [Theory]
    [InlineData(true, "BtnRetry")]
    [InlineData(false, "BtnRetry")]
    [InlineData(true, "BtnCancel")]
    [InlineData(false, "BtnCancel")]
    public void A_purchase_without_an_answer_is_paid_once_and_not_at_all_if_it_never_arrived_and_is_cancelled(bool arrives, string button)
    {
        Give(("coins", 2000));
        Open("BtnAvatar");
        // DropAnswer lets the server carry out the purchase and loses the reply, while Drop loses
        // the request before the server acts on it.
        if (arrives) world.Switches.DropAnswer(Buy);
        else world.Switches.Drop(Buy);
        var price = (Button)ann.See($"{Rocky}/Price/BtnCoin");
        // Both clicks happen within one call, with no frame between them, and must still lead to a
        // single request.
        ann.Do(() =>
        {
            price.Click();
            price.Click();
        });

        // A line that comes back has all that waits sent again, but not what the player is being asked about.
        ann.See("PanelNetworkError", 30);
        ann.Cut();
        ann.Wait(10);
        // The count is still one after the reconnection, so the open question has held the
        // purchase back.
        Assert.Equal(1, world.Asked(Buy));
        ann.Click($"Buttons/{button}");
        var isCancelled = button == "BtnCancel";
        if (!isCancelled) ann.See("PanelPurchasedPreview");
        ann.Wait(3);
        // The restart shows that the result is settled on the server and that nothing left on the
        // device buys again.
        ann.Restart();
        ann.UntilOnline();
        ann.Wait(2);

        var isBought = arrives || !isCancelled;
        // One payment turns 2000 into 1200. A second would show as 400, and a purchase cancelled
        // after it had arrived still counts as bought.
        var left = isBought ? 1200 : 2000;
        Assert.Equal((left, left, isBought), (ann.Player.Coins, ann.Profile.coins, ann.Player.Owns(ItemKind.Avatar, 13)));
        Assert.Empty(ann.Do(() => OfflineDataHandler.Instance.offlineData.list));
    }

    [Fact]
    public void Nobody_pays_a_price_that_he_hasnt_seen_and_each_video_for_an_item_counts_though_its_answer_is_lost()
    {
        Open("BtnAvatar");
        var version = ann.Hub.dataManager.equipmentDataRoot.d.version;
        // Raising the version in the game's copy makes it differ from the server's. The purchase
        // is then refused, and the wait below ends when the catalogue has been fetched again with
        // the old number.
        ann.Hub.dataManager.equipmentDataRoot.d.version++;
        ann.Click($"{Rocky}/Price/BtnCoin");
        ann.UntilToast("The prices have changed");
        ann.Until(() => ann.Hub.dataManager.equipmentDataRoot.d.version == version);
        world.Switches.Answer(Buy, 502, times: 3);
        // Avatar 13 costs coins and 16 costs videos, and all three requests carry a wrong version.
        // The coins must stay at 1000, while both videos are counted, since a video has no price
        // that could have changed.
        foreach (var avatar in (int[])[13, 16, 16])
        {
            ann.Hub.dataManager.equipmentDataRoot.d.version = version + 1;
            ann.Do(() => SocketEquipment.Instance.PurchaseEquipment(avatar, EquipmentItemType.AVATAR));
            ann.Until(() => SocketEquipment.Instance.isPurchaseRequestFinished);
        }
        // Cancelling answers the question on the screen, and the wait then gives the remaining
        // requests time to leave the queue.
        ann.Click("Buttons/BtnCancel");
        ann.Until(() => OfflineDataHandler.Instance.offlineData.list.Count == 0);
        Assert.Equal((1000, new Holding(Videos: 2)), (ann.Player.Coins, ann.Player.Holds(ItemKind.Avatar, 16)));
    }

    [Fact]
    public void Who_spends_his_last_coin_sees_an_empty_purse()
    {
        Give(("coins", 800));
        Open("BtnAvatar");
        // With exactly 800 coins the price can just be paid. Zero has to be drawn as a real amount
        // and not taken for a missing one.
        ann.Click($"{Rocky}/Price/BtnCoin");
        ann.Click("btnOK");
        ann.Wait(1);
        Assert.Equal((0, 0), (ann.Player.Coins, Purse));
    }

    [Fact]
    public void What_the_purse_or_the_server_refuses_is_told_and_never_bought_later()
    {
        Open("BtnAvatar");
        ann.Click("AVATAR_17/Card/Price/BtnCash");
        // The missing amount is kept in requiredAmtOnLobbyJoin, and the popup's text must name the
        // same 5.
        Assert.Equal((5, true), ann.Do(() => (GameManager.Instance.requiredAmtOnLobbyJoin, GameManager.Instance.isCashNotEnoughPopup)));
        Assert.Equal("You need 5 more cash", ann.Read("TextMessage"));
        ann.Click("BtnBack");
        ann.Click("BtnAvatar");

        // The coins drop to one below the price on the server alone. The game still believes it
        // can pay and asks, and the refusal must correct the header to 799.
        world.Switches.Set(ann.Id, "coins", 799);
        ann.Click($"{Rocky}/Price/BtnCoin");
        ann.Until(() => Toast == "Not enough coins" && Purse == 799);

        // The avatar is granted behind the game's back, and the purchase is called directly. The
        // refusal marks the card as owned and takes no coins.
        ann.Change(player => player.Grant(ItemKind.Avatar, 13));
        ann.Do(() => SocketEquipment.Instance.PurchaseEquipment(13, EquipmentItemType.AVATAR));
        ann.See($"{Rocky}/LabelOwned");
        Assert.Equal(("You have this already", 799), (Toast, ann.Player.Coins));
        Assert.Null(ann.Shown("PanelNetworkError"));
        // A refusal is a final answer, so unlike a lost one it must leave nothing in the queue to
        // be sent later.
        Assert.Empty(ann.Do(() => OfflineDataHandler.Instance.offlineData.list));
    }

    [Fact]
    public void An_upgrade_whose_answer_is_lost_can_be_asked_for_again_and_brings_one_level()
    {
        Give(("items.striker0", new Holding(true, 1, 100)));
        Open();
        world.Switches.DropAnswer(Upgrade);
        // With the inventory failing as well, the game can't learn that the upgrade went through,
        // so it goes on showing level 1 while the server is at level 2.
        world.Switches.Answer("/get_inventory", 502);
        ann.Click("Stage/BtnUpgrade");
        var button = (Button)ann.See("Stage/BtnUpgrade");
        Assert.False(button.Interactable);
        ann.Until(() => button.Interactable);
        Assert.Equal("1", ann.Read("Stage/LevelNumber"));

        ann.Click("Stage/BtnUpgrade");
        ann.Until(() => ann.Read("Stage/LevelNumber") == "2");
        // One upgrade costs 250 coins and 12 cards: 1000 becomes 750 and 100 becomes 88. Had the
        // second click been charged too, the striker would be at level 3 with fewer of both.
        Assert.Equal((750, new Holding(true, 2, 88)), (ann.Player.Coins, ann.Player.Holds(ItemKind.Striker, 0)));

        // Who leaves before the striker has finished its dance gets the level, too.
        ann.Click("Stage/BtnUpgrade");
        // Leaving at once cuts off the animation, so the server must reach level 3 without waiting
        // for it.
        ann.Back();
        ann.Until(() => ann.Player.Holds(ItemKind.Striker, 0).Level == 3, 0.5f);
    }

    [Fact]
    public void Five_whole_videos_bring_an_avatar_and_one_watched_elsewhere_counts_for_nothing()
    {
        const string watch = "AVATAR_16/Card/Price/BtnWatchVideo";
        Open("BtnAvatar");
        for (var watched = 0; watched < 5; watched++)
        {
            ann.Until(() => AdController.instance.IsAdAvailable(AdType.VIDEO));
            Assert.Equal($"{watched}/5", ann.Read(watch));
            ann.Click(watch);
            SitThrough();
            // Only the first round goes on to a video that was started elsewhere, with a callback
            // that does nothing. The next round must then read 1/5 and not 2/5.
            if (watched > 0) continue;
            ann.Do(() => AdController.instance.ShowRewardedVideo(static _ => { }));
            SitThrough();
            // Another video is requested here because the next round begins by waiting for one to
            // be available.
            ann.Do(() => AdController.instance.RequestVideo(null));
        }
        Assert.Equal("Chef Marco", ann.Read("TextItemName"));
        Assert.Equal(new Holding(true, Videos: 5), ann.Player.Holds(ItemKind.Avatar, 16));

        void SitThrough()
        {
            ann.SitThroughVideo();
            ann.Wait(1);
        }
    }

    [Fact]
    public void An_avatar_whose_last_video_has_had_no_answer_comes_without_another_one()
    {
        const string card = "AVATAR_16/Card", watch = $"{card}/Price/BtnWatchVideo";
        // Four of the five videos are already counted, so a single one decides.
        Give(("items.avatar16", new Holding(Videos: 4)));
        Open("BtnAvatar");
        world.Switches.Answer(Buy, 502, times: 9);
        ann.Watch(watch);
        ann.Click("Buttons/BtnCancel");
        Open("BtnAvatar");
        world.Mend();
        // This click sends the claim for the video already watched. The test sits through no
        // further one, and the label must come within two seconds.
        ann.Click(watch);
        ann.See($"{card}/LabelOwned", 2);
    }

    [Fact]
    public void The_grid_begins_with_what_is_in_use_and_follows_a_chests_cards_and_the_back_key_closes_one_thing_at_a_time()
    {
        Give(
            ("items.frame7", new Holding(true)),
            ("frame", 7),
            ("items.frame9", new Holding(Cards: 3)),
            ("items.frame4", new Holding(true)));
        Open("BtnFrame");
        // Frame 7 is in use and comes first, then the owned 0 and 4, then 9, which has cards but
        // isn't owned, and then the others by number.
        Assert.Equal([7, 0, 4, 9, 1, 2], ((EquipmentWindow)ann.See("WindowFrames")).Items.Take(6).Select(item => item.id));
        Assert.Equal("3/24", ann.Read("FRAME_9/Card/LevelProgress"));
        Assert.Contains("Lake Balcony+", ann.Read("FRAME_9/Card/UnlockTextInfo"));
        var inventory = ann.Do(() => GameManager.Instance.dataManager.equipmentDataRoot);
        // The count given is the new total and isn't added to the old one, so 3 cards become 11
        // and not 14.
        ann.Do(() => inventory.UpdateData(EquipmentItemType.FRAME, new() { id = 9, cardCount = 11 }));
        Assert.Equal("11/24", ann.Read("FRAME_9/Card/LevelProgress"));

        ann.Click("Tabs/BtnPowerUp");
        ann.Click("btnInfo");
        ann.See("ScreenPowerupInfo");
        // The first back closes the information and leaves the tab open, and the second leads to
        // the menu.
        ann.Back();
        ann.Until(() => ann.Shown("ScreenPowerupInfo") == null);
        ann.See("WindowPowerUp");
        ann.Back();
        ann.See("BtnVsComputer");
    }

    /// <summary>
    /// The striker holds 12 cards, enough for its first upgrade. Before the purchase the offer's 25
    /// are counted on top, and 37 reach Power 6. Once bought, the preview shows the single step
    /// from 4 to 5.
    /// </summary>
    [Theory]
    [InlineData(false, 6)]
    [InlineData(true, 5)]
    public void An_offers_preview_shows_what_its_cards_would_bring_and_once_they_are_bought_the_upgrade(bool isBought, int reached)
    {
        Give(("items.striker0", new Holding(true, 1, 12)));
        ann.Until(() => GameManager.Instance.isFetchedEquipment);
        ann.Do(() =>
        {
            GameManager.Instance.dataManager.appJSONData.strikerIAPOffer.cardCount = 25;
            var cell = ann.App.Root.Add(new CellEquipment(isStage: true).Init(0, EquipmentItemType.STRIKER, null));
            // Despite the name, passing true is the case in which BtnUpgrade is visible.
            cell.HideBtn(isBought);
            cell.ShowPreview();
        });
        ann.Wait(1);
        var power = (Pips)ann.See("ImgStrikerProperties/Power");
        Assert.Equal((4, reached, isBought), (power.Value, power.Coming, ann.Shown("BtnUpgrade") != null));
    }

    [Fact]
    public void A_striker_with_a_trajectory_has_a_switch_that_is_stored_for_it_alone()
    {
        Give(($"items.striker{Peacock}", new Holding(true, 1)), ("items.striker1", new Holding(true, 1)));
        Open();
        Assert.Null(ann.Shown("Stage/Trajectory"));
        var data = ann.Do(() => GameManager.Instance.dataManager);
        // Both strikers get a trajectory at level 1 in the game's copy of the catalogue, since the
        // switch is absent without one.
        foreach (var id in (int[])[1, Peacock]) data.equipmentDataRoot.d.strikers[id].upgrades[0].trajectory = true;

        ann.Click($"STRIKER_{Peacock}/Card");
        ann.Click("Trajectory/BtnToggle");
        ann.Click("STRIKER_1/Card");
        Assert.False(((Switch)ann.See("Trajectory/BtnToggle")).On);
        // Two taps bring the switch back to off but leave a stored choice of 0 for striker 1.
        // After the restart it must be the only 0, so the other striker's choice was kept apart.
        for (var taps = 0; taps < 2; taps++) ann.Click("Trajectory/BtnToggle");
        ann.Restart();
        var choices = ann.Do(() => GameManager.Instance.dataManager.offlineStriker.data);
        Assert.Equal([1], choices.Where(one => one.trajectory == 0).Select(one => one.id));
    }

    [Fact]
    public void The_power_ups_tab_fetches_a_missing_catalogue_and_opens_when_it_has_come()
    {
        Open();
        // Emptying the catalogue forces the tab to fetch it, and the delay leaves time to see that
        // the strikers stay on the screen meanwhile.
        ann.Do(() => PowerUpManager.instance.getPowerupsJson.powerupsJson = new());
        world.Switches.Delay("/get_powerups", 2);
        ann.Click("Tabs/BtnPowerUp");
        ann.Until(() => ann.Says(Constant.strFetchingData));
        Assert.NotNull(ann.Shown("WindowStrikers"));
        ann.See("Pack_ASSISTANCE_1");
    }

    [Fact]
    public void A_trails_card_names_the_level_that_brings_it()
    {
        var given = from level in Server.Tables.Read("levels", "levels").EnumerateArray()
                    from item in level.GetProperty("items").EnumerateArray()
                    select (item.GetProperty("id").GetInt32(), level.GetProperty("level").GetInt32());
        ann.Until(() => GameManager.Instance.isFetchedEquipment);
        var trails = ann.Do(() => GameManager.Instance.dataManager.equipmentDataRoot.d.trails);
        // The first trail is left out because no level brings it. The others must match the
        // server's level table in number and order as well as in level.
        Assert.Equal(given, trails.Skip(1).Select(trail => (trail.id, trail.unlockLevel)));
    }
}
