using System.Numerics;
using Strivane.Carrom;
using Strivane.Game.Modes.Practice;

namespace Strivane.Game.Tests;

/// <summary>The sandbox through its screens.</summary>
public sealed class SandboxTests : IDisposable
{
    readonly World world;
    readonly TestGame ann;

    public SandboxTests()
    {
        world = new World(out ann);
        ann.Change(player => player.Level = 2);
        ann.Do(() => SessionManager.Instance.GetProfile());
        ann.Until(() => ann.Profile.level == 2);
    }

    SBGameStateMain Main => ann.App.Get<SBGameStateMain>();
    PowerUpType Armed => ann.App.Get<PowerUpManager>().powerUpType;

    public void Dispose() => world.Dispose();

    Vector2 At(Vec2 point) => Main.Board.ToCanvas(Main.Board.ToView(point));
    Vector2 Of(string name) => ann.Middle(ann.See(name));

    void Enter(string board)
    {
        ann.Click("BtnSB");
        ann.Click(board);
        ann.See("Undo");
        ann.Wait(1.5f);
    }

    void Drag(Vector2 from, Vector2 to)
    {
        ann.Drag(from, to);
        ann.Wait(1.2f);
    }

    /// <summary>A soft pull, during which these pucks roll into pockets.</summary>
    void Pocket(params Coin[] pucks)
    {
        ann.Until(() => Main.Match.CanShoot && !Main.Board.Aim.Locks.IsHeld);
        ann.Pull(new(0, -9));
        Assert.Equal(MatchPhase.Rolling, Main.Match.Phase);
        foreach (var (puck, pocket) in pucks.Zip(Formations.Pockets))
        {
            puck.setXY(pocket.x, pocket.y);
            puck.setVXY(0.1f, 0);
        }
        ann.Until(() => Main.Match.Phase is MatchPhase.Aiming or MatchPhase.Over);
    }

    [Theory]
    [InlineData(9 / 16f)]
    [InlineData(16 / 9f)]
    public void The_tutorial_a_board_and_a_refill_are_played_by_hand(float shape)
    {
        ann.App.Resize(shape);
        Enter("Btn6");
        Drag(Of("White"), At(new(3, 3)));
        Assert.Empty(Main.Pucks.Placed);
        Drag(Of("White"), At(new(-2, 1.6f)));
        Drag(Of("Black"), At(new(2, -1.6f)));
        Drag(At(new(-2, 1.6f)), At(new(4.1f, 3.9f)));
        Drag(At(new(2, -1.6f)), Of("Trash"));
        for (var tap = 0; tap < 5; tap++) ann.Tap(At(Vec2.zero));
        ann.Wait(1.2f);
        ann.Click("BtnPlay");
        Pocket([.. Main.Pucks.Placed]);
        ann.Click("BtnTutorialNext");
        ann.Wait(2);
        Assert.Equal((null, new(6, 6, 1)), (Main.FtueStateRunning, ann.Player.Sandbox));
        string[] keys =
            ["drag_white_puck", "drag_black_puck", "hold_to_drag", "drag_to_trash", "centre_circle", "play_tap", "tutorial_complete_next"];
        Assert.All(keys, key => Assert.Single(ann.Reports, report => report.Contains(key)));

        Drag(Of("White"), At(new(2, 2)));
        Drag(Of("Black"), At(new(2.2f, 2)));
        Assert.Equal(("5", "6"), (ann.Read("WhiteCount"), ann.Read("BlackCount")));
        ann.Tap(Of("Black"));
        ann.Click("BtnPlay");
        Pocket([.. Main.Pucks.Placed]);
        Assert.Equal("Completed!\nBoard Cleared!", ann.Read("TextMsg"));
        ann.Click("BtnNext");

        var coins = ann.Player.Coins;
        ann.Click("Btn6Puck");
        Assert.Equal("11/13 pucks in your collection", ann.Read("TextPuckCount"));
        ann.Click("BtnRefill");
        ann.Click("Btn6Puck");
        ann.Click("btnReady");
        Assert.Equal((13, coins - 20), (Main.Pucks.Placed.Count(), ann.Player.Coins));
        ann.Click("Undo");
        Assert.Empty(Main.Pucks.Placed);
        ann.Back();
        ann.Click("ok");
        ann.See("BtnSB");
    }

    [Theory]
    [InlineData(9 / 16f)]
    [InlineData(16 / 9f)]
    public void The_tutorial_and_a_board_are_played_by_keys(float shape)
    {
        ann.App.Resize(shape);
        Enter("Btn6");
        Choose(() => ann.Shown("White"));
        CarryTo(new(-2, 1.6f));
        Choose(() => ann.Shown("Black"));
        CarryTo(new(2, -1.6f));
        Choose(() => GripOf(CarromItemTag.W));
        CarryTo(new(4.1f, 3.9f));
        Choose(() => GripOf(CarromItemTag.B));
        ann.Press(Key.Delete);
        ann.Wait(1.2f);
        Assert.Single(Main.Pucks.Placed);
        for (var hint = 0; hint < 5; hint++) GoOn();
        ann.Wait(1);
        GoOn();
        ann.Until(() => Main.Match.CanShoot && !Main.Board.Aim.Locks.IsHeld);
        ann.Press(Key.Up);
        Assert.True(Main.Board.Aim.IsPulling);
        ann.Back();
        Pocket([.. Main.Pucks.Placed]);
        ann.See("BtnTutorialNext");
        ann.Wait(0.5f);
        GoOn();
        ann.Until(() => Main.FtueStateRunning == null && ann.Shown("Undo") != null);
        ann.Wait(1.5f);

        // A pile lays its puck at once; that is carried off, and put back by Escape.
        Choose(() => ann.Shown("White"));
        ann.Wait(0.5f);
        var white = Main.Pucks.Placed.Single();
        Assert.IsNotType<SBPuckGrip>(ann.TouchedAt(At(white.ipos + new Vec2(0.4f, 0))));
        ann.Press(Key.Up);
        Assert.Equal(GripOf(CarromItemTag.W), ann.App.Input.Steps.Framed);
        ann.Press(Key.Enter);
        CarryTo(new(3, 2));
        var spot = white.ipos;
        Assert.InRange(Vec2.Distance(new(3, 2), spot), 0, 0.15f);
        GoOn();
        ann.Press(Key.Left);
        ann.Back();
        ann.Wait(0.5f);
        Assert.Equal((spot, null), (white.ipos, ann.Shown("DragSprite")));
        Assert.Null(ann.Shown("ok"));
        ann.Press(Key.Delete);
        Assert.Empty(Main.Pucks.Placed);

        Node? GripOf(CarromItemTag colour) =>
            Main.Editor.Placement.Children.OfType<SBPuckGrip>().Single(grip => grip.Active && grip.Puck.tag == colour);

        void GoOn()
        {
            ann.Press(Key.Enter);
            ann.Wait(0.5f);
        }

        void Choose(Func<Node?> control)
        {
            for (var steps = 0; ann.App.Input.Steps.Framed is not { } framed || framed != control(); steps++)
            {
                Assert.True(steps < 40, "Tab never came there");
                ann.Press(Key.Tab);
            }
            ann.Press(Key.Enter);
        }

        void CarryTo(Vec2 goal)
        {
            var near = 0.08f * Vector2.Distance(At(new(1, 0)), At(Vec2.zero));
            for (var steps = 0; steps < 200; steps++)
            {
                var way = At(goal) - ann.See("DragSprite").CanvasPosition;
                if (Math.Abs(way.X) > near) ann.Press(way.X > 0 ? Key.Right : Key.Left);
                else if (Math.Abs(way.Y) > near) ann.Press(way.Y > 0 ? Key.Up : Key.Down);
                else break;
            }
            ann.Press(Key.Enter);
            ann.Wait(1.2f);
        }
    }

    [Fact]
    public void A_puck_slides_along_what_is_in_its_way_and_a_touch_alone_is_no_edit()
    {
        const float radius = BoardMeasures.PuckRadius;
        ann.App.Settings.Set(Constant.prefSandboxFtueDone, 1);
        Enter("Btn9");
        Drag(Of("White"), At(new(BoardMeasures.InnerSide / 2 + 0.3f, 1)));
        var white = Main.Pucks.Placed.Single();
        Assert.Equal(BoardMeasures.InnerSide / 2 - radius, white.x, 0.01f);
        Drag(Of("Black"), At(white.ipos + new Vec2(0.1f, 1.4f * radius)));
        Assert.Equal(2 * radius, Vec2.Distance(white.ipos, Main.Pucks.Placed.Single(puck => puck != white).ipos), 0.01f);

        var spot = white.ipos;
        Drag(At(spot), At(Formations.Pockets[0]));
        ann.Tap(At(spot));
        ann.Click("Undo");
        ann.Wait(0.5f);
        Assert.Equal((white, spot, true), (Main.Pucks.Placed.Single(), white.ipos, Main.Board.ViewOf(white).Visible));
        Assert.Null(ann.Shown("DragSprite"));
    }

    [Fact]
    public void The_wait_for_the_server_ends_when_the_pucks_are_counted()
    {
        ann.App.Settings.Set(Constant.prefSandboxFtueDone, 1);
        Enter("Btn6");
        ann.Do(static () => SandboxAPI.Instance.ConsumePuck(0, 0, queen: 2)); // is refused
        ann.Wait(1);
        Assert.NotEqual(Screens.ScreenNoInternet, Main.pScreenController.currScreen);
        ann.Do(() => Main.ShowScreen(Screens.ScreenSyncInProgress));
        Assert.Equal(Screens.ScreenSandBoxEditor, Main.pScreenController.currScreen);
        ann.Do(() =>
        {
            SandboxAPI.Instance.ConsumePuck(1, 0, 0);
            Main.ShowScreen(Screens.ScreenSyncInProgress);
            Assert.False(Main.Editor.Active);
        });
        ann.Until(() => Main.Editor.Active);
        Assert.Equal("5", ann.Read("WhiteCount"));
    }

    [Theory]
    [InlineData("Btn6", "BtnBuy", 30)]
    [InlineData("Btn9", "BtnFree", 0)]
    public void A_queen_that_was_not_covered_is_offered_anew(string board, string offer, int price)
    {
        ann.App.Settings.Set(Constant.prefSandboxFtueDone, 1);
        var coins = ann.Player.Coins;
        Enter(board);
        ann.Tap(Of("Queen"));
        ann.Click("BtnPlay");
        ann.Click("btnOk");
        ann.Wait(0.5f);
        Drag(Of("White"), At(new(3, 3)));
        ann.Click("BtnPlay");
        Pocket(Main.Pucks.Placed.Single(puck => puck.tag == CarromItemTag.Q));
        Pocket();
        ann.Click(offer);
        ann.Until(() => Main.Pucks.GetPlacedPucksCount(CarromItemTag.Q) == 1);
        Assert.Equal((coins - price, new(6, 6, 1)), (ann.Player.Coins, ann.Player.Sandbox));
        Pocket(Main.Pucks.Placed.Single(puck => puck.tag == CarromItemTag.W));
        Assert.Equal(SBResultType.COVER_NOT_AVIL, Main.resultType);
    }

    [Fact]
    public void Without_the_internet_play_waits_and_the_puck_is_reported_when_it_is_back()
    {
        Enter("Btn6");
        ann.Click("BtnSkip");
        ann.Wait(2);
        Drag(Of("White"), At(new(3, 3)));
        Drag(Of("White"), At(new(-3, 3)));
        ann.Click("BtnPlay");
        ann.Wait(2.5f);
        ann.Plugged = false;
        Pocket(Main.Pucks.Placed.First());
        ann.See("txtNoInternet");
        ann.Plugged = true;
        ann.See("Undo", 40);
        ann.Until(() => ann.Player.Sandbox.white == 5);
        ann.Wait(1);
        Assert.Equal("4", ann.Read("WhiteCount"));
    }

    [Fact]
    public void A_power_up_outlasts_a_visit_to_the_editor_and_its_store_leads_back_to_the_board()
    {
        ann.App.Settings.Set(Constant.prefSandboxFtueDone, 1);
        Enter("Btn9");
        Drag(Of("White"), At(new(3, 3)));
        ann.Click("BtnPlay");
        ann.Wait(2.5f);
        ann.Do(() => Main.ShowScreen(Screens.ScreenPowerupStore));
        ann.Wait(1);
        ann.Back();
        ann.Click("Btn_POWDER");
        ann.Until(() => Armed == PowerUpType.POWDER);
        ann.Click("BtnSandbox");
        ann.Click("BtnPlay");
        ann.Wait(1);
        Assert.Equal((PowerUpType.POWDER, 2), (Armed, ann.Player.PowerUps.powder));
        Pocket();
        Assert.Equal(PowerUpType.NONE, Armed);
    }

    [Fact]
    public void Once_the_sandbox_is_open_the_first_loss_against_the_computer_offers_it_and_later_ones_have_a_button()
    {
        var level = ann.Profile.level;
        ann.Profile.level = 1;
        Lose();
        Assert.Null(ann.Shown("BtnSandbox"));
        ann.Profile.level = level;

        void Lose()
        {
            ann.Do(() => ann.App.Scenes.Load("GameScene"));
            ann.Wait(3);
            ann.Do(() => Modes.Offline.LocalVsGameStateMain.Instance!.Match.EndByTimeOut(0));
            ann.See("BtnLocalMenu");
        }

        Lose();
        ann.Click("BtnCancel");
        Lose();
        Assert.Null(ann.Shown("PanelSandbox"));
        ann.Click("BtnSandbox");
        ann.See("Btn6");
    }

    [Fact]
    public void The_tutorial_can_be_played_again_and_leads_back_to_the_help()
    {
        ann.App.Settings.Set(Constant.prefSandboxFtueDone, 1);
        ann.Click("BtnSB");
        ann.Click("btnHelp");
        ann.Click("Replay");
        ann.Click("BtnSkip");
        ann.See("Replay");
    }
}
