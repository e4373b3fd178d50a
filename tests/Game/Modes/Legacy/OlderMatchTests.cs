/*
 * Plays the older matches against the computer and between two on one device, from the turning of
 * the formation to the result and the way home. OlderTable runs the scene and offers the player's
 * actions, while the tests read the state from its Match, its Striker, the settings and the shown
 * texts. Begun leaves the formation behind and gives a table ready to play; tests of the formation
 * itself go without it. Lay replaces the pucks, its two strings naming those that the first and
 * second player have already earned. Player 0 is the user or "Ann" and sits at the lower baseline,
 * at negative Z.
 */
using System.Numerics;
using Strivane.Carrom.Legacy;
using Strivane.Game.Modes.Legacy;

namespace Strivane.Game.Tests;

/// <summary>The older matches on one device.</summary>
public class OlderMatchTests
{
    /// <summary>From the middle of the lower baseline straight into the upper right pocket, and a spot on that way.</summary>
    const float ToCorner = 29.05f, OnWayX = 3.84f, OnWayZ = 3.072f;

    /// <summary>
    /// The two-player table with the formation already accepted, so that a test can lay pucks or
    /// shoot at once.
    /// </summary>
    static OlderTable ForTwo(string gameType = GameType.blackAndWhite) => new OlderTable("LocalModeScene", gameType).Begun();

    [Fact]
    public void A_match_against_the_computer_is_played_to_its_result_and_counted()
    {
        using var table = new OlderTable("GameScene", GameType.blackAndWhite).Begun();
        table.PlayOut();

        var hasWon = table.Match.Result!.Winner == 0;
        Assert.Equal(hasWon ? "You won" : "You lost", table.Read("TxtLocalWinLoseSentence1"));
        var profile = table.App.Get<DataManager>().PlayerProfileData;
        Assert.Equal(hasWon ? (1, 0) : (0, 1), (profile.offlineCOMBWW, profile.offlineCOMBWL));
        // The winner stands first and normally has the nine pucks. A match lost for want of the
        // queen is the exception: there the loser has cleared all nine, so the 9 stands in second
        // place.
        Assert.Equal("9", table.Read("TxtScore" + (table.Match.Result.Reason == Carrom.GameOverReason.QueenNotCaptured ? 2 : 1)));

        var first = table.Match;
        table.Click("BtnLocalPlayAgain");
        // The old match has to be gone before Begin, or table.Match could still mean the finished
        // one.
        table.Until(() => !first.Alive);
        table.Begun();
        Assert.Equal((19, 0), (table.Match.Rules.listTotalCoins.Count, table.Match.Rules.listPlayer1Coins.Count));
        // InGameCount rises with each match begun and GameOverCount with each result: two begun
        // and one finished.
        Assert.Equal((2, 1), (table.App.Settings.GetInt("InGameCount"), table.App.Settings.GetInt("GameOverCount")));
    }

    [Theory]
    [InlineData(1080, 1920)]
    [InlineData(1920, 1080)]
    public void Two_play_a_match_by_keys_alone(float width, float height)
    {
        // Begun is left out, because the keys must turn the formation first: three presses of Left
        // at five degrees each give 15, and Enter accepts it.
        using var table = new OlderTable("LocalModeScene", GameType.blackAndWhite, width: width, height: height);
        table.See("btnReady");
        table.Wait(1);
        for (var i = 0; i < 3; i++) table.Press(Key.Left);
        Assert.Equal(15, table.Match._CoinGroup.yaw, 0.1f);
        table.Press(Key.Enter);
        table.Until(() => table.IsReady);

        table.Press(Key.Up);
        Assert.True(table.Striker.svAimer.IsShowing);
        // While an aim is showing, Back only puts it away; the turn is neither lost nor used up.
        table.Back();
        Assert.True(!table.Striker.svAimer.IsShowing && table.IsReady);

        table.PlayOut(byKeys: true);
        table.See("TxtLocalWinLoseSentence1");
    }

    /// <summary>
    /// The result itself adds one to the stored count, so 2 played makes this the third and 1 only
    /// the second. Against the computer this ending is a defeat of the user, who is not asked even
    /// at the third.
    /// </summary>
    [Theory]
    [InlineData("GameScene", 2, false)]
    [InlineData("LocalModeScene", 1, false)]
    [InlineData("LocalModeScene", 2, true)]
    public void Every_third_result_asks_a_winner_for_a_rating_first(string scene, int played, bool isAsked)
    {
        using var table = new OlderTable(scene, GameType.blackAndWhite).Begun();
        table.App.Settings.Set("rateusFrequency", 3);
        table.App.Settings.Set("GameOverCount", played);
        table.App.Do(table.Match.SVGameOverScenerioOpponent);
        table.Until(() => table.Match.Canvas.gameOverRoot.Visible);
        table.Wait(1);
        Assert.Equal((isAsked, !isAsked), (table.Shown("PanelRateNow") != null, table.Shown("BtnLocalMenu") != null));
        // Saying yes stores the answer and opens a link, and only then does the result panel with
        // its menu button follow.
        if (isAsked) table.Click("BtnYes");
        table.See("BtnLocalMenu");
        Assert.Equal((isAsked ? 1 : 0, isAsked), (table.App.Settings.GetInt("IsRateNowDone"), table.App.Links.Opened.Count > 0));
    }

    /// <summary>
    /// Goes through the menu instead of loading the match directly, to hold its texts against the
    /// pucks that are really laid: nine of each colour and the queen make 19.
    /// </summary>
    [Fact]
    public void The_menu_promises_what_the_older_match_lays_also_at_the_easiest_level()
    {
        using var table = new OlderTable(GameScenes.First, GameType.blackAndWhite);
        table.Click("BtnVsComputer");
        table.Click("btn1");
        Assert.True(table.Says("Your nine and the queen"));
        table.Click("BtnFreeStyle");
        Assert.Equal("170 points win, and chance picks who begins", table.Read("btn_freeStyle/Text"));
        table.Click("btn_Play");
        table.See("BtnQuit");
        table.Step();
        Assert.Equal((19, false), (table.Match.Rules.listTotalCoins.Count, table.Match.IsBlackAndWhite));
    }

    [Fact]
    public void Two_play_free_style_to_its_result_and_go_home_by_the_back_key()
    {
        using var table = ForTwo(GameType.freeStyle);
        table.PlayOut();

        var result = table.Match.Result!;
        Assert.True(result.Tallies.Max(tally => tally.Score) >= 16);
        Assert.Equal(result.Winner == 0 ? "Ann" : "Anna", table.Read("TxtLocalPlayer1Name"));
        Assert.Equal($"{result.Tallies[result.Winner ?? 1].Count}", table.Read("TxtLocalPlayer1TotalCount"));
        // The chain gives null only if both the profile and the quit button are hidden.
        Assert.Null(table.Shown("Profile1") ?? table.Shown("BtnQuit"));
        table.Back();
        table.See("BtnVsComputer");
        // The hub must let go of its controller on the way home, or it would keep a match that is
        // over.
        Assert.Null(table.App.Get<GameManager>().pBaseController);
    }

    [Fact]
    public void The_formation_swings_until_a_finger_turns_it_and_only_then_can_be_shot_at()
    {
        using var table = new OlderTable("LocalModeScene", GameType.blackAndWhite);
        table.Until(() => table.App.Find<GameController>()?._PositiveRoatation == GameController.SwingsBack);
        // The turning point is read in the frame that noticed it, so the yaw may have passed 90 by
        // up to one step.
        Assert.InRange(table.Match._CoinGroup.yaw, 90, 91);
        table.Until(() => table.Match._PositiveRoatation == GameController.SwingsForward);
        Assert.Null(table.Shown("SVStrikerSlider"));

        // From the striker, which can't be taken yet, to straight above the centre.
        table.Drag(table.StrikerOnScreen, table.Match.ToScreen(new(0, 0, 2)));
        // Three seconds at exactly 90 show that the finger has ended the swing, and the count of 0
        // that a drag begun on the striker was taken as a turn, not as a shot.
        table.Wait(3);
        Assert.Equal((90, 0), (table.Match._CoinGroup.yaw, table.Match._TurnCounterPermatch));
        Assert.Equal(0.5346f, table.Match.Rules.listTotalCoins[2].position.X, 0.001f);
        table.Shoot(0, 100);
        // The power comes from a slanted length: the pull of 100 is one leg and the camera's
        // height above the striker the other, with 1000 for every 273. It therefore doesn't grow
        // in proportion to the pull alone.
        Assert.Equal(1000 * new Vector2(100, table.Match.CameraHeight - SVStriker.positionY).Length() / 273, table.Match._Power, 1f);
    }

    /// <summary>
    /// Tails gives the break to the computer, so the user gets no ready button for the formation
    /// and sees only the black puck beside the name.
    /// </summary>
    [Fact]
    public void With_tails_the_computer_breaks_and_the_user_plays_black()
    {
        using var table = new OlderTable("GameScene", GameType.blackAndWhite, Constant.strTail);
        table.See("Profile1/CoinDisplay/Black");
        Assert.Null(table.Shown("btnReady") ?? table.Shown("Profile1/CoinDisplay/White"));
        table.Until(() => table.Striker.IsWaiting);
        // The striker is waiting, but for the computer. The user's pull must not move it, and the
        // shot counted afterwards is the computer's own.
        table.Pull(180, 200);
        Assert.False(table.Match.IsMovingStriker());
        table.Until(() => table.Match._TurnCounterPermatch == 1);
    }

    [Fact]
    public void A_pull_ends_without_a_shot_over_the_striker_by_a_second_finger_and_by_the_quit_window()
    {
        using var table = ForTwo();
        var input = table.App.Input;
        var at = table.StrikerOnScreen;
        var below = table.StrikerOnScreen - new Vector2(0, 150);
        // Back comes last because it leaves the quit window open, which would be in the way of
        // another round.
        Action[] ends = [() => input.Move(0, at), () => input.Press(1, at + new Vector2(300)), table.Back];
        foreach (var end in ends)
        {
            input.Press(0, at);
            table.Step();
            input.Move(0, below);
            table.Step();
            Assert.True(table.Striker.svAimer.IsShowing && table.Shown("SVStrikerSlider") == null);
            end();
            table.Step(3);
            // The first case lets go over the striker, where the finger already is. The others let
            // go at the full pull, which would be a shot had the pull not ended before.
            input.Release(0, end == ends[0] ? at : below);
            // Lifts the second finger too, so that it doesn't stay down for the next round; only
            // the second case has pressed it.
            input.Release(1, at);
            table.Wait(0.5f);
            Assert.True(table.Striker.IsWaiting && !table.Striker.svAimer.IsShowing && table.Shown("SVStrikerSlider") != null);
        }
        // With the quit window answered, a normal pull must still shoot, so nothing of the
        // broken-off ones has stuck.
        table.Click("cancel");
        table.Until(() => table.IsReady);
        table.Shoot(0, 200);
    }

    [Fact]
    public void A_click_beside_the_striker_that_slips_a_little_is_no_shot()
    {
        using var table = ForTwo();
        var beside = table.StrikerOnScreen + new Vector2(70, 0);
        // The slip of 8 and 6 is only 10 long and counts as a click, while the pull of 100 from
        // the same point is a shot. So a pull may start beside the striker.
        table.Drag(beside, beside + new Vector2(8, -6), 3);
        table.Step(3);
        Assert.True(table.IsReady);
        table.Drag(beside, beside + new Vector2(100, 0), 3);
        table.Step(3);
        Assert.False(table.IsReady);
    }

    [Fact]
    public void A_click_on_the_baseline_puts_the_striker_there()
    {
        using var table = ForTwo();
        var start = table.Striker.position.X;
        // The striker keeps its place from one row to the next. It stays at 2.1 for a click at
        // 2.3, too near to it to mean a new place, for one 1.2 off the baseline and for one at 9,
        // outside the board. The last row brings it back to the start.
        foreach (var (x, z, end) in new[] { (1.5f, 0, 1.5f), (2.1f, 0.1f, 2.1f), (2.3f, 0, 2.1f), (0, 1.2f, 2.1f), (9, 0, 2.1f), (start, 0, start) })
        {
            var at = table.App.Do(() => table.Match.ToScreen(BoardFrame.At(x, table.Striker.position.Z + z)));
            table.Drag(at, at, 1);
            table.Wait(0.2f);
            Assert.Equal(end, table.Striker.position.X, 0.02f);
            Assert.True(table.IsReady);
        }
    }

    [Fact]
    public void A_striker_that_runs_along_its_baseline_cannot_be_shot_again()
    {
        using var table = ForTwo();
        table.Pull(90, 60);
        table.Step(5);
        // The striker is still on its baseline, but it is moving, so this strong pull up the board
        // must do nothing and Z stays as it was.
        table.Pull(0, 250);
        table.Step(5);
        Assert.Equal(-SVStriker.positionZ, table.Striker.position.Z, 0.01f);
    }

    [Fact]
    public void The_striker_keeps_off_pucks_and_a_full_baseline_passes_the_turn()
    {
        using var table = ForTwo();
        // Two whites lie on the lower baseline at 2 and 0, and seven blacks fill the upper one
        // from -3.15 to 3.15 with gaps of 1.05, too narrow for the striker.
        table.Lay("", "", [('W', 2, -3.841f), ('W', 0, -3.841f), .. Enumerable.Range(-3, 7).Select(i => ('B', 1.05f * i, 3.841f))]);
        table.Slide(2.1f);
        // At 2.1 the striker would overlap the white at 2, so it is moved on to 2.6, which is 0.6
        // from the puck's centre.
        Assert.Equal(2.6f, table.Striker.position.X, 0.001f);

        table.Shoot(180, 50);
        table.Until(() => table.IsReady);
        // The second player finds no free spot, so the turn comes straight back. The middle is
        // taken by the white at 0, and the striker is set 0.6 beside it.
        Assert.Equal(0, table.Match._PlayerTurn);
        Assert.Equal(-0.6f, table.Striker.position.X, 0.001f);
    }

    [Fact]
    public void A_pocketed_puck_flies_to_the_owner_of_its_colour()
    {
        using var table = ForTwo();
        table.Lay("", "", ('B', OnWayX, OnWayZ), ('B', -3, 0), ('W', -4, 0));
        table.Pull(ToCorner, 150);
        var flight = table.See("UI_CoinFlyPrefab");
        var last = flight.CanvasPosition;
        // The position is noted before each step, so what remains is that of the last frame in
        // which the flying puck existed.
        for (; flight.Alive; table.Step()) last = flight.CanvasPosition;
        Assert.True(Vector2.Distance(last, table.See("Profile2/CoinDisplay/Black/Puck").CanvasPosition) < 1);
        table.Until(() => table.Says("Opponent's puck pocketed"));
        // The first player plays white, so the black counts for the second, and the turn passes.
        Assert.Equal((1, 1), (table.Match._PlayerTurn, table.Match.P2BlackCoins));
    }

    /// <summary>
    /// The first shot takes the queen. The second finds the way empty and carries the striker
    /// itself into the pocket, so the queen stays uncovered and the one earned white is owed as a
    /// penalty.
    /// </summary>
    [Fact]
    public void A_foul_after_the_queen_brings_her_and_a_penalty_back_to_spots_of_their_own()
    {
        using var table = ForTwo();
        var queen = table.Lay("W", "", ('Q', OnWayX, OnWayZ), ('B', -3, 0), ('W', -4, 0))[0];
        var earned = table.Match.Rules.listPlayer1Coins[0];
        table.Shoot(ToCorner, 150);
        table.Until(() => table.Says("QUEEN POCKETED") && table.IsReady);

        table.Shoot(ToCorner, 280);
        table.Until(() => table.Says("QUEEN NOT COVERED"));
        // Both stay hidden while the message is up; they are put back only later, before the next
        // turn.
        Assert.False(queen.meshRenderer.enabled || earned.meshRenderer.enabled);
        table.Until(() => table.IsReady && queen.meshRenderer.enabled);
        Assert.True(earned.meshRenderer.enabled && table.Striker.meshRenderer.enabled);
        // Queen and white would both belong in the middle; the distance shows that the second was
        // given a free spot beside the first.
        Assert.Equal(0.5145f, Vector3.Distance(queen.position, earned.position), 0.001f);
        Assert.Equal((1, 0), (table.Match._PlayerTurn, table.Match.P1WhiteCoins));
    }

    [Fact]
    public void The_last_puck_before_the_queen_loses_and_then_nobody_can_give_up()
    {
        using var table = ForTwo();
        // Eight whites are earned and the ninth lies ready to fall while the queen is still on the
        // board, which loses the match at once.
        table.Lay("WWWWWWWW", "", ('W', OnWayX, OnWayZ), ('B', -3, 0), ('Q', -4, 0));
        table.Pull(ToCorner, 150);
        // The question is opened while the shot is still running. The result has to replace it,
        // and Back may not bring it up again afterwards.
        table.Back();
        table.See("ok");
        table.Until(() => table.Says("Anna WIN") && table.Says("Queen not pocketed"));
        table.Wait(0.5f);
        table.Back();
        table.Wait(0.5f);
        Assert.Null(table.Shown("ok"));
        Assert.Equal(("Anna Won", "Anna"), (table.Read("TxtLocalWinLoseSentence1"), table.Read("TxtLocalPlayer1Name")));
    }

    [Fact]
    public void The_way_home_leads_on_when_the_starter_pack_is_closed()
    {
        using var table = ForTwo();
        var hub = table.App.Get<GameManager>();
        // The offer comes up on the way home only if its data counts as fetched and enough matches
        // have been begun, so both are set beforehand. Closing it must then carry on to the menu
        // and not strand the user on the result.
        hub.isFetchedStarterPack = hub.isFetchedEquipment = true;
        table.App.Settings.Set(Constant.prefasInGameCount, 20);
        table.App.Do(table.Match.SVGameOverScenerioOpponent);
        table.Click("BtnLocalMenu");
        table.See("ImgAllPanelBg");
        table.Back();
        table.Until(() => table.App.Scenes.Active == "IntroScene");
    }

    /// <summary>
    /// One puck lies beside the board at the height of play, the other has dropped below it. Either
    /// is first set aside at Outside and, once a shot is over, laid back in the middle without
    /// counting as pocketed.
    /// </summary>
    [Theory]
    [InlineData(6.5f, 0.178f)]
    [InlineData(3, -3)]
    public void A_puck_that_has_left_the_board_comes_back_when_the_shot_is_over(float x, float y)
    {
        using var table = ForTwo();
        var puck = table.Lay("", "", ('W', 1, 0), ('B', -3, 0))[0];
        puck.position = new(x, y, 0);
        table.Step(3);
        Assert.Equal(LegacyCoin.Outside, puck.position);
        table.Shoot(90, 50);
        Assert.Equal((BoardFrame.At(0, 0), 0), (puck.position, table.Match.P1WhiteCoins));
    }

    [Fact]
    public void Only_the_shooters_pucks_shine()
    {
        using var table = ForTwo();
        // The light comes up gradually, so the first sign of it is awaited before the pucks are
        // compared.
        table.Until(() => Shining().Any());
        Assert.Equal(Enumerable.Repeat("W", 9), Shining());

        IEnumerable<string> Shining() =>
            from puck in table.Match.Rules.listTotalCoins
            where puck.meshRenderer.View.Light > 0
            select puck._CoinType;
    }

    [Fact]
    public void The_quit_window_switches_the_sound_and_leaving_the_computer_is_a_loss()
    {
        using var table = new OlderTable("GameScene", GameType.blackAndWhite).Begun();
        table.Click("BtnQuit");
        table.Click("btnSound");
        Assert.Equal(0, table.App.Settings.GetInt("Sound"));
        table.Click("ok");
        table.See("BtnVsComputer");
        // Giving up against the computer is booked under the black and white losses, though no
        // result was ever shown.
        Assert.Equal(1, table.App.Get<DataManager>().PlayerProfileData.offlineCOMBWL);
    }

    [Fact]
    public void The_flying_stand_in_hides_the_striker_until_it_has_arrived()
    {
        using var table = ForTwo();
        var standIn = table.App.Do(() => table.Match.Add(new FakeStrikerAnimation(table.Match)));
        table.Shoot(90, 50);
        table.Until(() => standIn.animating);
        Assert.True(standIn.fakeStrikerMesh.Visible && !table.Striker.meshRenderer.enabled);
        table.Until(() => !standIn.animating, seconds: 1);
        Assert.True(!standIn.fakeStrikerMesh.Visible && table.Striker.meshRenderer.enabled);
    }

    [Fact]
    public void The_pocket_search_lists_the_near_pockets_that_nothing_bars_and_the_last_resort_grows_once()
    {
        using var table = ForTwo();
        var match = table.Match;
        // The black at -2, -2 stands on the diagonal from the white in the centre and bars that
        // pocket, so a single candidate is left.
        table.App.Do(table.Lay("", "", ('W', 0, 0), ('B', -2, -2), ('B', 0.8f, 3.841f))[0].DirectionToNetSelection);
        Assert.Equal((2, -45), (Assert.Single(match._SelectedCoins2)._StructNetNo, match._MySelectCoinStruct._StructNetAngle));
        for (var j = 0; j < 3; j++) match.StrikerSafeLastPos(j);
        // Of the three tries, 0 and -0.8 remain; the black at 0.8 on the upper baseline occupies
        // the place that would match on the other side.
        Assert.Equal([0, -0.8f], match._StrikerPosFinalList);

        // The last resort starts with 2000, rises to 2600 when it is needed again and then stays
        // there.
        foreach (var force in new[] { 2000, 2600, 2600 })
        {
            table.App.Do(match.LastOption);
            Assert.Equal(force, match._CompForce.Length(), 0.1f);
        }
    }
}
