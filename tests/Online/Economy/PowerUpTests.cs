/*
 * Plays matches against the computer and checks what each power-up does to a shot, how its use is
 * confirmed and how packs are bought. Sit loads the profile and a match and waits for the player's
 * turn; Arm, Pull, Shoot and Guide then act as the player's finger. Stock is the server's count,
 * ann.Profile the game's copy and Armed what is active on the board, and the tests watch these
 * three drift apart and meet again when answers are late or lost. A pointer pressed by Pull stays
 * down until the caller releases it.
 */
using Strivane.Carrom;
using Strivane.Game.Modes.Offline;
using static Strivane.Game.PowerUpType;

namespace Strivane.Game.Tests;

/// <summary>Power-ups in a match against the computer, as a player uses and buys them.</summary>
public sealed class PowerUpTests : IDisposable
{
    const string Use = "/use_powerups", Purchase = "/purchase_powerup";

    readonly World world;
    readonly TestGame ann;

    public PowerUpTests() => world = new World(out ann);

    /// <summary>
    /// Looked up anew on each access, because loading a scene or restarting replaces the object.
    /// </summary>
    LocalVsGameStateMain Main => ann.App.Get<LocalVsGameStateMain>();
    Engine Engine => Main.Match.Engine;
    PowerUpType Armed => ann.App.Get<PowerUpManager>().powerUpType;
    Server.PowerUps Stock => ann.Player.PowerUps;

    public void Dispose() => world.Dispose();

    /// <summary>
    /// The number is the least gain in the speed of the shot. GOD_FINGER makes it at least 1.4
    /// times as fast, while POWDER may leave the speed alone and has to show its effect in the
    /// distance.
    /// </summary>
    [Theory]
    [InlineData(GOD_FINGER, 1.4f)]
    [InlineData(POWDER, 1f)]
    public void The_same_pull_carries_the_striker_further_for_one_shot(PowerUpType type, float faster)
    {
        Sit();
        var plain = Shoot();
        ann.Click($"Btn_{type}");
        ann.Until(() => Armed == type);
        // Arming interrupts the aim, and a pull made before it runs again wouldn't count as a fair
        // comparison.
        Assert.False(Main.Board.Aim.isScreenStateRunning);
        ann.Until(() => Main.Board.Aim.isScreenStateRunning);
        var helped = Shoot();

        Assert.InRange(helped.Speed / plain.Speed, faster - 0.001f, faster * 1.2f);
        Assert.InRange(helped.Way / plain.Way, 1.3f, 3);
        // One of the initial three is gone and one of the five uses in a match is taken. The cast
        // relies on both enumerations giving a kind the same number.
        Assert.Equal((NONE, 2, "1 / 5"), (Armed, Stock.Count((Server.PowerUpKind)type), ann.Read("PowerUpCount")));
        var after = Shoot();
        Assert.Equal(plain.Speed, after.Speed);
        Assert.InRange(after.Way / plain.Way, 0.97f, 1.03f); // it is measured frame by frame
    }

    [Theory]
    [InlineData(GOD_FINGER)]
    [InlineData(POWDER)]
    public void At_full_power_in_any_direction_the_pieces_stay_on_the_board_and_come_to_rest(PowerUpType type)
    {
        Sit();
        var match = Main.Match;
        ann.Do(() =>
        {
            // Steps of 3 from 1 to 358 make 120 directions, none of them exactly along an axis.
            // Each gets an engine of its own, so no shot starts from the mess of the last.
            for (var degrees = 1; degrees < 360; degrees += 3)
            {
                var engine = new MatchJudge(match.Settings).Engine;
                new BoardView(engine).Power.ActivatePower(type);
                var (sin, cos) = MathF.SinCos(float.DegreesToRadians(degrees));
                engine.TriggerStriker(new Vec2(cos, sin) * engine.carromCustomPhyConfig.striker.mPower);
                for (var frame = 0; frame < 600; frame++) engine.Update(Stage.TestStage.FrameTime);

                // After 600 frames the engine must have stopped by itself. The last check makes
                // sure that the striker has moved at all, since a shot that never started would
                // pass the others.
                Assert.NotEqual(EngineState.InPhysicsLoop, engine.GetCurrentState());
                Assert.All(engine.entityManager.listEntity.OfType<Piece>().Where(piece => piece.isActive),
                    piece => Assert.InRange(Math.Max(Math.Abs(piece.x), Math.Abs(piece.y)), 0, BoardMeasures.InnerSide / 2));
                Assert.NotEqual(engine.GetStrikerEntryPos(0), engine.turnHandler.currentStriker.ipos);
            }
        });
    }

    [Fact]
    public void A_kind_of_which_nothing_is_sold_has_no_row_in_the_shop()
    {
        ann.Until(() => PowerUpManager.instance.Catalogue.version > 0);
        ann.Do(() =>
        {
            // All packs of the kind are switched off in the game's copy of the catalogue, and the
            // row has to go with them.
            PowerUpManager.instance.Catalogue.laser_line.ForEach(static pack => pack.active = 0);
            ann.App.Root.Add(new PowerUpWindow(SceneState.OMP, top: 0));
        });
        ann.Step();
        Assert.Null(ann.Shown("Packs_LASER_LINE"));
    }

    [Fact]
    public void Assistance_draws_the_way_beyond_the_first_touch_and_god_finger_a_longer_arrow()
    {
        Sit();
        var plain = Guide();
        Arm(ASSISTANCE);
        var assisted = Guide();
        // A power-up lasts for one shot, so this one uses up the assistance before the next is
        // armed.
        Shoot();
        Arm(GOD_FINGER);

        Assert.True(assisted.Dots > plain.Dots + 5, $"{assisted} against {plain}");
        Assert.Equal(plain.Arrow, assisted.Arrow);
        Assert.True(Guide().Arrow > 1.15f * plain.Arrow);
    }

    [Fact]
    public void A_shot_takes_one_and_a_match_five_and_a_turn_without_a_shot_ends_it_too()
    {
        Sit(new(god_finger: 9, powder: 9));
        world.Switches.Delay(Use, 1);
        // The delay keeps the first request open while the other two taps come, and these must be
        // ignored.
        foreach (var type in (PowerUpType[])[GOD_FINGER, GOD_FINGER, POWDER]) ann.Tap(ann.See($"Btn_{type}"));
        ann.Until(() => Armed == GOD_FINGER);
        // Each round passes the turn without a shot and checks that this ended the power-up and
        // restored the friction to 0.7. Four POWDER follow the one GOD_FINGER, which makes five
        // uses.
        for (var use = 2; use <= 5; use++)
        {
            NextTurn();
            Assert.Equal((NONE, 0.7f), (Armed, Engine.turnHandler.currentStriker.phyProperties.maxFriction));
            Arm(POWDER);
        }
        NextTurn();
        ann.Tap(ann.See("Btn_GOD_FINGER"));
        ann.Wait(0.5f);

        // The sixth tap reaches no server. Of nine each, 8 GOD_FINGER and 5 POWDER are left.
        Assert.Equal(("5/5", 5, new Server.PowerUps(8, 5)), (ann.Read("Quantity"), world.Asked(Use), Stock));
    }

    [Fact]
    public void A_use_works_only_when_the_server_has_answered_and_a_lost_answer_costs_no_second_one()
    {
        Sit(new(powder: 1));
        ann.Do(() => ann.App.Get<InternetCheck>().currentNetworkStatus("false"));
        ann.Click("Btn_POWDER");
        ann.Until(() => ann.Says("Internet access required to use power-ups"));
        ann.Do(() => ann.App.Get<InternetCheck>().currentNetworkStatus("true"));

        world.Switches.DropAnswer(Use);
        ann.Click("Btn_POWDER");
        ann.Until(() => ann.Says(Constant.msgOnToastSomethingwentWrong));
        // The server has taken the only one, but without its answer nothing is armed.
        Assert.Equal((NONE, 0), (Armed, Stock.powder));
        Fetch();
        // The stock is empty now, yet arming succeeds, because asking again is answered with the
        // use that was already taken.
        Arm(POWDER);
        Assert.Equal((0, 0), (Stock.powder, ann.Profile.powerUps.powder));
    }

    [Fact]
    public void One_that_is_confirmed_after_the_shot_has_left_waits_for_the_next()
    {
        Sit();
        // The delay has to outlast the pull, so that the answer finds the pieces rolling.
        world.Switches.Delay(Use, 1.2);
        ann.Click("Btn_POWDER");
        Assert.Null(ann.Shown("Btn_POWDER/Tick"));
        Pull();
        ann.App.Input.Release(0, default);
        ann.Until(() => ann.Profile.powerUps.powder == 2);
        ann.Step(2);
        Assert.Equal((MatchPhase.Rolling, NONE), (Main.Match.Phase, Armed));
        // The computer plays its turn in full here, hence the long limit of 60 seconds.
        ann.Until(() => Armed == POWDER, 60);
        Assert.True(Main.Match.CanPlace);
    }

    [Fact]
    public void One_that_is_confirmed_in_the_middle_of_a_pull_shows_at_once_and_helps_that_shot()
    {
        Sit();
        world.Switches.Delay(Use, 1.2);
        ann.Click("Btn_ASSISTANCE");
        // This pull points straight up the board, where the guide meets pieces and the assistance
        // has something to add.
        Pull(0, -1.6f);
        var plain = Main.Board.Aimer.Dots;
        ann.Until(() => Armed == ASSISTANCE);
        ann.Step(2);
        // The finger hasn't moved, so the additional dots come from the confirmation alone.
        Assert.InRange(Main.Board.Aimer.Dots, plain + 5, 100);
        ann.App.Input.Release(0, default);
        ann.Step();
        // The power-up stays armed while the pieces roll and isn't cleared at the release.
        Assert.Equal((MatchPhase.Rolling, ASSISTANCE), (Main.Match.Phase, Armed));
    }

    [Fact]
    public void The_plus_leads_to_the_shop_where_nothing_is_charged_twice()
    {
        Sit(new());
        var coins = ann.Player.Coins;
        ann.Click("Btn_POWDER");
        // A version the server doesn't have makes the first purchase fail without a charge, and
        // the right one is fetched afterwards.
        ann.Do(static () => PowerUpManager.instance.Catalogue.version = 99);
        Buy("Pack_POWDER_2");
        ann.UntilToast("The prices have changed");
        ann.Until(static () => PowerUpManager.instance.Catalogue.version != 99);
        world.Switches.DropAnswer(Purchase);
        Buy("Pack_POWDER_2");
        ann.Until(() => ann.Says(Constant.msgOnToastSomethingwentWrong));
        // The server has already carried out the purchase whose answer was dropped, so asking
        // again confirms it and charges no second time.
        Buy("Pack_POWDER_2");
        ann.Until(() => ann.Says("Power-up purchased!"));
        ann.Tap(ann.Middle(ann.Shown("Pack_POWDER_2")!.FindDown<Kit.PushButton>()!)); // the second of a double click
        ann.Wait(1);
        Assert.Equal((5, coins - 270, coins - 270), (Stock.powder, ann.Player.Coins, ((Kit.CurrencyPill)ann.See("Coins")).Amount));

        // Paying the difference sets the purse to exactly 50, whatever it held. The pack costs 60,
        // which gives the missing 10 below.
        ann.Change(player => player.Pay("test", 50 - player.Coins));
        Fetch();
        Buy("Pack_POWDER_1");
        Assert.Equal("10", ann.Read("TxtMissingCount"));
        ann.Back();
        ann.Wait(0.5f);
        ann.Click("Pack_POWDER_1");
        ann.See("PanelPowerUpPreview");
        ann.Back();
        ann.Wait(0.5f);
        Assert.Equal(Screens.ScreenPowerupStore, Main.pScreenController.currScreen);
        ann.Back();
        Arm(POWDER);
        // The three requests are the refused one, the one without an answer and its repetition. A
        // purchase beyond the purse and a preview that was closed ask for nothing.
        Assert.Equal((4, 50, 3), (Stock.powder, ann.Player.Coins, world.Asked(Purchase)));
    }

    [Fact]
    public void The_shop_offers_no_video_beyond_the_third_of_a_day_though_a_claim_still_waits()
    {
        Sit(new());
        ann.Click("Btn_POWDER");
        // The server books this video and its answer is lost, so the next click claims the pack
        // without showing another.
        world.Switches.DropAnswer(Purchase, ann.Id);
        ann.Watch("Pack_ASSISTANCE_0/btnWatch");
        ann.Until(() => ann.Says(Constant.msgOnToastSomethingwentWrong), 30);
        ann.Click("Pack_ASSISTANCE_0/btnWatch"); // asks again, without a video
        ann.Until(() => ann.Profile.powerUps.assistance == 1, 2);
        // This request never arrives. The claim waits on the device and must count towards the
        // day's three, although the server knows only two.
        world.Switches.Drop(Purchase, ann.Id);
        ann.Watch("Pack_GOD_FINGER_0/btnWatch");
        ann.Until(() => ann.Says(Constant.msgOnToastSomethingwentWrong), 30);
        ann.Watch("Pack_ASSISTANCE_0/btnWatch");
        Assert.Equal((2, "No more videos today"), (Stock.assistance, ann.Read("Pack_POWDER_0/TxtUsedUp")));
        Assert.Null(ann.Shown("btnWatch"));

        // Sending the waiting claim delivers the pack and must not open a place for a fourth
        // video.
        ann.Do(() => OfflineDataHandler.Instance.SynchOfflineData());
        ann.Until(() => ann.Profile.powerUps.god_finger == 1);
        Assert.Null(ann.Shown("btnWatch"));
        world.Advance(TimeSpan.FromDays(1));
        Fetch();
        ann.See("btnWatch");
    }

    [Fact]
    public void In_the_menu_the_aimers_on_offer_follow_the_cash_and_the_wheel_reaches_the_last_row()
    {
        Fetch();
        ann.Do(() => PanelEquipment.Open(EquipmentTab.POWERUP));
        ann.Wait(1);
        // Which aimer packs are shown depends on the cash in the profile. The purchase below
        // brings it down to 5, and packs 0 to 2 take the place of 3 to 6.
        Assert.Equal([3, 4, 5, 6], Aimers());
        ann.App.Input.Wheel(ann.Middle(ann.See("Pack_ASSISTANCE_1")), -10);
        ann.Wait(1);
        ann.Tap(ann.See("Packs_POWDER").Find("BtnRightArrow")!);
        ann.Wait(1);
        Buy("Pack_POWDER_3");
        ann.Until(() => ann.Profile.cash == 5);

        Assert.Equal([0, 1, 2], Aimers());
        // The pack holds 10, added to the initial three.
        Assert.Equal(13, Stock.powder);

        int[] Aimers() => [.. Enumerable.Range(0, 7).Where(id => ann.Shown($"Pack_LASER_LINE_{id}") != null)];
    }

    [Fact]
    public void A_refusal_brings_what_the_player_really_has()
    {
        Sit();
        // The server's stock and coins are lowered without the game knowing. The first click
        // therefore asks for a use, and its refusal empties the game's count, so the second click
        // opens the shop instead.
        ann.Change(player => player.PowerUps = new());
        ann.Change(player => player.Pay("test", 50 - player.Coins));
        ann.Click("Btn_POWDER");
        ann.Until(() => ann.Says(Constant.msgOnToastSomethingwentWrong));
        Assert.Equal((NONE, 0), (Armed, ann.Profile.powerUps.powder));
        ann.Click("Btn_POWDER");
        Buy("Pack_POWDER_1");
        ann.Until(() => ann.Profile.coins == 50);
        Assert.Equal(new(), Stock);
    }

    [Fact]
    public void A_pack_for_a_video_outlives_a_lost_call_and_the_game()
    {
        Sit(new());
        ann.Click("Btn_ASSISTANCE");
        world.Switches.Drop(Purchase);
        Buy("Pack_ASSISTANCE_0");
        ann.SitThroughVideo();
        ann.Until(() => world.Asked(Purchase) == 1);
        // The video has been watched and the request sent, but nothing has reached the server's
        // stock.
        Assert.Equal(0, Stock.assistance);

        ann.Restart();
        ann.Until(() => ann.Profile.powerUps.assistance == 1);
        // The claim was stored on the device, sent after the restart and then removed from the
        // queue.
        Assert.Equal((1, 0), (Stock.assistance, ann.Do(() => OfflineDataHandler.Instance.offlineData.list.Count)));
    }

    [Fact]
    public void Where_there_is_little_room_one_button_slides_the_others_out()
    {
        Sit();
        // The panel is put into the layout with little room, where the buttons stay hidden until
        // PowerUpButton is clicked.
        ann.Do(() => Main.hudHandler.Table.Put(Main.hudHandler.powerUpPanel!, TableLayout.One.PowerUps!.Value));
        ann.Click("PowerUpButton");
        ann.See("Btn_POWDER");
        ann.Back();
        ann.Wait(0.5f);
        Assert.Equal((null, Screens.ScreenGameRunning), (ann.Shown("Btn_POWDER"), Main.pScreenController.currScreen));
        ann.Click("PowerUpButton");
        Arm(POWDER);
        Assert.True(Main.Board.Placement.GetSlider(0).Interactable);
    }

    /// <summary>
    /// Null keeps the initial stock of three of a kind, while an empty one leaves nothing. The
    /// stock is set before the profile is fetched, so the game and the server agree when the match
    /// starts.
    /// </summary>
    void Sit(Server.PowerUps? stock = null)
    {
        if (stock != null) ann.Change(player => player.PowerUps = stock);
        Fetch();
        ann.Do(() => ann.App.Scenes.Load("GameScene"));
        ann.Wait(1);
        ann.Click(Main.Board.Ready!.Name);
        ann.Wait(0.15f);
        ann.Tap(ann.Middle(Main.Board.Ready) - new System.Numerics.Vector2(100, 0)); // an impatient second click spends nothing
        UntilOwnTurn();
    }

    void Fetch()
    {
        ann.Do(() => SessionManager.Instance.GetProfile());
        ann.Wait(0.5f);
    }

    /// <summary>
    /// The condition also acts: as long as the computer has the turn, each check passes it on, so
    /// the computer moves nothing and the table stays comparable.
    /// </summary>
    void UntilOwnTurn() => ann.Until(() =>
    {
        if (Main.Match.Turn == 1) Main.Match.PassTurn();
        return Main.Match.CanShoot && Main.Board.Aim is { isScreenStateRunning: true, IsActivated: true };
    });

    void NextTurn()
    {
        ann.Do(Main.Match.PassTurn);
        UntilOwnTurn();
    }

    /// <summary>
    /// Waiting for the armed kind isn't enough, since the aim pauses during arming and a pull would
    /// come too early.
    /// </summary>
    void Arm(PowerUpType type)
    {
        ann.Click($"Btn_{type}");
        ann.Until(() => Armed == type && Main.Board.Aim.isScreenStateRunning);
    }

    void Buy(string pack)
    {
        // The pause lets the shop settle after whatever was done before, so that the tap finds the
        // button in its place.
        ann.Wait(0.5f);
        ann.Tap(ann.See(pack).FindDown<Kit.PushButton>()!);
    }

    /// <summary>Aims along the own baseline, where no puck lies.</summary>
    void Pull(float x = -1.6f, float y = 0)
    {
        var board = Main.Board;
        var at = ann.Do(() => board.GetCanvasPosition(Engine.turnHandler.currentStriker));
        ann.App.Input.Press(0, at);
        ann.Step();
        // The offset is given in board units and converted through the board's own coordinates, so
        // the pull has the same strength however large the board is drawn.
        ann.App.Input.Move(0, ann.Do(() => board.ToCanvas(board.ToLocal(at) + new System.Numerics.Vector2(x, y) * board.Unit)));
        ann.Step(30);
    }

    (float Speed, float Way) Shoot()
    {
        Pull();
        ann.App.Input.Release(0, default);
        ann.Step();
        var striker = Engine.turnHandler.currentStriker;
        var way = 0f;
        // Adds up the striker's steps from frame to frame, so a path that bounces counts in full:
        // 3 up and 2 back make 5 and not 1.
        for (var last = striker.ipos; Main.Match.Phase == MatchPhase.Rolling; ann.Step())
        {
            way = way + Vec2.Distance(last, striker.ipos);
            last = striker.ipos;
        }
        UntilOwnTurn();
        return (MathF.Round(Main.Board.Aim.velocity.magnitude, 2), way);
    }

    /// <summary>What an aim at the formation shows.</summary>
    (int Dots, float Arrow) Guide()
    {
        Pull(0.1f, -1);
        var guide = ann.Do(() => (Main.Board.Aimer.Dots, MathF.Round(Main.Board.Aimer.Tip, 2)));
        // Going back first drops the aim, and the release then makes no shot, so the turn and
        // whatever is armed remain.
        ann.Back();
        ann.App.Input.Release(0, default);
        ann.Step(2);
        return guide;
    }
}
