/*
 * Plays matches for two friends or against the computer and checks turns, fouls, the queen,
 * results, banners, adverts and leaving. Begin writes the game type and toss into GameManager and
 * loads the scene, and Break ends the formation and returns the match. Tests that need a certain
 * puck to fall use Lay to put it in a corner, place the striker on the diagonal and call Shoot,
 * then wait until the match can go on. What the player would see is read from visible nodes by
 * name.
 */
using System.Numerics;
using Strivane.Carrom;
using Strivane.Game.Modes.Offline;

namespace Strivane.Game.Tests;

/// <summary>Matches on one device, played on the screen with a finger.</summary>
public class OfflineMatchTests
{
    const string Two = "LocalModeScene", Computer = "GameScene";

    static TestStage Begin(string scene, string gameType = GameType.freeStyle, string toss = "Head")
    {
        var stage = new TestStage(app =>
        {
            GameServices.Start(app);
            LocalConsent.Allow(app.Settings);
            // The type and the toss are set before the load, because the scene starts its match
            // from them.
            GameManager.Instance.gameType = gameType;
            GameManager.Instance.String_Toss = toss;
            app.Scenes.Load(scene);
        });
        stage.Step(2);
        return stage;
    }

    static LocalVsGameStateMain SceneOf(TestStage stage) => stage.App.Do(() => LocalVsGameStateMain.Instance!);

    /// <summary>
    /// Fails unless exactly one visible node of this type has the name, so hidden copies don't
    /// disturb it.
    /// </summary>
    static T Named<T>(TestStage stage, string name) where T : Node =>
        stage.App.Root.All().OfType<T>().Single(node => node.Visible && node.Name == name);

    static string[] States(TestStage stage) => [Named<PlayerPanel>(stage, "Profile1").State, Named<PlayerPanel>(stage, "Profile2").State];

    /// <summary>Turns the formation a little, which ends it, and waits for the first shot.</summary>
    static OfflineMatch Break(TestStage stage)
    {
        var main = SceneOf(stage);
        var middle = stage.Middle(SceneOf(stage).Board);
        // A quarter circle round the middle of the board, at a distance of 150.
        stage.Drag(middle + new Vector2(0, -150), middle + new Vector2(150, 0));
        stage.Until(() => main.Match.CanShoot);
        return main.Match;
    }

    /// <summary>Pulls the striker back and lets go.</summary>
    static void Shoot(TestStage stage, Vector2 pull)
    {
        var main = SceneOf(stage);
        // The pull runs against the shot: a pull of (-120, -120) sends the striker towards
        // positive X and Y.
        var striker = stage.App.Do(() => main.Board.GetCanvasPosition(main.Match.Engine.turnHandler.currentStriker));
        stage.Drag(striker, striker + pull, 30);
    }

    [Fact]
    public void Friends_take_turns_with_one_finger()
    {
        using var stage = Begin(Two);
        var puck = SceneOf(stage).Match.Engine.entityManager.GetEntityByTag(CarromItemTag.W)!;
        var laid = puck.ipos;
        Assert.Equal(["You begin", "Waiting"], States(stage));
        var match = Break(stage);
        // The turn of the formation must have moved the puck along, not just ended the phase.
        Assert.True(Vec2.Distance(laid, puck.ipos) > 0.1f);

        // The slider moves the striker, a weak pull past the pucks gives the turn away.
        var slider = Named<PlacementSlider>(stage, "Slider0");
        stage.Drag(stage.Middle(slider), stage.Middle(slider) + new Vector2(-280, 0));
        Assert.True(match.Engine.turnHandler.currentStriker.ipos.x < -2.5f);
        Shoot(stage, new(0, -80));
        Assert.Equal(MatchPhase.Rolling, match.Phase);
        stage.Until(() => match.CanShoot && match.Turn == 1);
        Assert.Equal(["Waiting", "Your turn"], States(stage));
        // The second player sits opposite, so the pull goes the other way.
        Shoot(stage, new(0, 80));
        stage.Until(() => match.CanShoot && match.Turn == 0);
    }

    [Fact]
    public void A_pocketed_puck_flies_into_the_tally_and_a_foul_is_told()
    {
        using var stage = Begin(Two, GameType.blackAndWhite);
        var match = Break(stage);
        var white = Named<PlayerPanel>(stage, "Profile1").Coins!.Find<SlidingNumber>("White/Masking")!;
        // One white waits in the corner at (4, 4), on the line of a striker that comes from (-3,
        // -3). The others lie off that diagonal, the nearest about 0.7 away, and a second white
        // keeps the match from ending.
        Lay(match, (CarromItemTag.W, 4, 4), (CarromItemTag.W, 0, 2), (CarromItemTag.B, -1, 0), (CarromItemTag.Q, 1, 0));
        match.Engine.SetStrikerPos(-3, -3);
        Shoot(stage, new(-120, -120));
        stage.Until(() => match.Tallies[0].White == 1);
        // The tally counts at once, but the number on the panel waits until the puck has flown
        // there.
        Assert.Equal(0, white.Value);
        stage.Wait(0.5f);
        Assert.Equal(1, white.Value);

        // The striker itself falls.
        stage.Until(() => match.CanShoot);
        match.Engine.SetStrikerPos(-3, -3);
        // The opposite pull sends the striker into the corner right behind it.
        Shoot(stage, new(50, 50));
        stage.Until(() => match.Turn == 1);
        Assert.Equal("FOUL", Named<SpeechBubble>(stage, "Bubble").Text);
        stage.Wait(1);
        // The foul costs the white that was won, so the panel falls back to 0.
        Assert.Equal(0, white.Value);
    }

    [Fact]
    public void The_panel_tells_when_the_queen_must_be_taken_and_covered()
    {
        using var stage = Begin(Two, GameType.blackAndWhite);
        var match = Break(stage);
        // Afterwards one white and the queen are left, which is when the panel starts to warn.
        Take(CarromItemTag.W, (CarromItemTag.Q, 1, 0));
        Assert.Equal(["Take the queen", "Waiting"], States(stage));
        Assert.True(Named<QueenWarning>(stage, "QueenWarning").Visible);
        // The queen falls and a white remains, so the same player must cover her with the next
        // shot.
        Take(CarromItemTag.Q);
        Assert.Equal(["Cover the queen", "Waiting"], States(stage));
        Assert.Null(stage.Shown("QueenWarning"));
        // A black doesn't cover the queen for the player of white, so the turn passes.
        Take(CarromItemTag.B);
        Assert.Equal(["Waiting", "Your turn"], States(stage));

        void Take(CarromItemTag tag, params (CarromItemTag, float, float)[] others)
        {
            // The wanted piece goes to the corner. The rest stays off its line, and without a
            // queen in the list she is off the board.
            Lay(match, [(tag, 4, 4), (CarromItemTag.W, 0, 2), (CarromItemTag.B, -1, 0), (CarromItemTag.B, -2, 0), .. others]);
            match.Engine.SetStrikerPos(-3, -3);
            Shoot(stage, new(-120, -120));
            stage.Until(() => match.CanShoot);
        }
    }

    // The last white falls before the queen: its shooter loses. His name begins like the winner's.
    [Fact]
    public void The_winner_is_named()
    {
        using var stage = Begin(Two, GameType.blackAndWhite);
        stage.App.Do(() =>
        {
            GameProperties.LocalPlayer1Name = "Game";
            GameProperties.LocalPlayer2Name = "GameOver";
        });
        // The scene is loaded a second time so that the panels take up the new names.
        stage.App.Do(() => stage.App.Scenes.Load(Two));
        stage.Step(3);
        Assert.Equal("GameOver", Named<PlayerPanel>(stage, "Profile2").Player); // also the key of a term
        var match = Break(stage);
        // Eight shots leave another white behind and go on; the ninth takes the last one while the
        // queen still lies there.
        for (var i = 0; i < 8; i++) TakeWhite((CarromItemTag.W, 0, 2));
        TakeWhite();
        // Players count from 0, so the winner is the second one.
        Assert.Equal(1, match.Result!.Winner);
        Assert.Equal("GameOver Won", stage.App.Do(() => GameManager.Instance.GameOverSentence));
        Assert.Equal("GameOver WIN", Named<Label>(stage, "TxtTitle").Text);
        Assert.Equal(["Well played", "Winner"], States(stage));
        stage.Wait(3);
        Assert.Equal("Game took the last puck before the queen was won.", Named<Label>(stage, "TxtReason").Text);
        Assert.Equal(("0", "9"), (Named<Label>(stage, "TxtScore1").Text, Named<Label>(stage, "TxtScore2").Text));

        void TakeWhite(params (CarromItemTag, float, float)[] others)
        {
            Lay(match, [(CarromItemTag.W, 4, 4), (CarromItemTag.B, -1, 0), (CarromItemTag.B, -2, 0), (CarromItemTag.Q, 1, 0), .. others]);
            match.Engine.SetStrikerPos(-3, -3);
            Shoot(stage, new(-120, -120));
            // The last shot ends the match and CanShoot doesn't come again, so the end must be
            // waited for too.
            stage.Until(() => match.CanShoot || match.Phase == MatchPhase.Over);
        }
    }

    [Fact]
    public void The_steps_of_a_turn_tell_a_clock_and_a_listener_what_happens()
    {
        using var stage = Begin(Two, GameType.blackAndWhite);
        var main = SceneOf(stage);
        var heard = new List<string>();
        var waiting = main.Running.WaitingForShot;
        var result = main.Running.TurnResult;
        // Added before the formation ends, otherwise the first "mine" would be missed.
        waiting.OnEnterWaitingForShot.Add(main, isPlayer => heard.Add(isPlayer ? "mine" : "other's"));
        waiting.OnExitWaitingForShot.Add(main, isPlayer => heard.Add(isPlayer ? "mine ends" : "other's ends"));
        result.OnQueenPocketed.Add(main, () => heard.Add("queen"));
        result.OnCoinPocketed.Add(main, () => heard.Add("puck"));
        var match = Break(stage);
        foreach (var tag in new[] { CarromItemTag.W, CarromItemTag.Q })
        {
            Lay(match, (tag, 4, 4), (CarromItemTag.W, 0, 2), (CarromItemTag.B, -1, 0), (CarromItemTag.B, -2, 0), (CarromItemTag.W, 1, 0));
            match.Engine.SetStrikerPos(-3, -3);
            Shoot(stage, new(-120, -120));
            // Checked straight after the release, while the pieces are still rolling.
            Assert.Equal(LocalVsGameStateRunning.SubState.InLoop, main.Running.Current);
            stage.Until(() => match.CanShoot);
        }
        // Both shots pocket something that keeps the turn, so each wait ends and begins again for
        // the same player. The queen is told apart from a plain puck.
        Assert.Equal(["mine", "mine ends", "puck", "mine", "mine ends", "queen", "mine"], heard);

        // A clock that has run out says so in every frame; it costs one turn.
        heard.Clear();
        for (var i = 0; i < 3; i++) stage.App.Do(() => waiting.HandleFTUETimerExpire(isPlayer: true));
        stage.App.Do(() => match.EndByTimeOut(1));
        // Three expiries in a row must end one wait and pass the turn once; a second change would
        // add another "mine". Ending the match closes the other player's wait.
        Assert.Equal(["mine ends", "other's", "other's ends"], heard);
    }

    [Theory]
    [InlineData(1366, 768, 560)]
    [InlineData(1920, 1080, 820)]
    public void The_board_fills_the_window_as_it_opens_on_a_screen(int width, int height, int least)
    {
        using var stage = Begin(Computer);
        stage.App.Resize(width / (float)height);
        var board = SceneOf(stage).Board;
        // The distance between the board's left and right edges, in canvas units.
        var onCanvas = stage.App.Do(() => board.ToCanvas(new(board.Width, 0)).X - board.CanvasPosition.X);
        // Converts to pixels for a window that is 0.9 of the screen's height. On 768 lines that is
        // 691, so a least width of 560 asks for about 81 percent of it.
        Assert.InRange(onCanvas / stage.App.Height * 0.9f * height, least, height);
    }

    [Fact]
    public void A_resize_in_the_middle_of_a_pull_fires_no_shot_and_loses_nothing()
    {
        using var stage = Begin(Two);
        var match = Break(stage);
        var main = SceneOf(stage);
        var input = stage.App.Input;
        var striker = match.Engine.turnHandler.currentStriker;
        // Away from the middle, so that a striker put back to its usual place would be noticed.
        match.Engine.SetStrikerPosBasedOnBounds(0.3f);
        var spot = striker.ipos;
        // Remembered to show that a new shape arranges the same panels again and doesn't build
        // others.
        var nodes = main.hudHandler.All().OfType<PlayerPanel>().ToArray();
        foreach (var shape in new[] { 16 / 9f, 0.43f, 1.1f, 3 })
        {
            var at = stage.App.Do(() => main.Board.GetCanvasPosition(striker));
            stage.App.Do(() => main.hudHandler.ShowQueenRelatedMsg("FOUL: Pocket one of yours before the queen!", 0));
            input.Press(0, at);
            input.Move(0, at - new Vector2(0, 150));
            stage.Step(20);
            // Makes sure that the pull is under way; otherwise the resize would interrupt nothing.
            Assert.True(main.Board.Aim.IsPulling);
            stage.App.Resize(shape);
            // The finger lifts after the resize, and this late release must not count as a shot.
            input.Release(0, at - new Vector2(0, 150));
            stage.Step(5);
            Assert.Equal((MatchPhase.Aiming, spot), (match.Phase, striker.ipos));
            Assert.Equal(nodes, main.hudHandler.All().OfType<PlayerPanel>());
            // The bubble is held to a width of 400 in the shapes wider than they are high, and may
            // be wider at 0.43.
            Assert.Equal(shape > 1, nodes[0].FindDown<SpeechBubble>()!.Width <= 400);
        }
        // A normal pull must still work after all the interrupted ones.
        Shoot(stage, new(0, -150));
        Assert.Equal(MatchPhase.Rolling, match.Phase);
    }

    [Fact]
    public void The_picture_from_a_social_network_is_seen_at_the_seat_and_in_the_result()
    {
        // The odd width of 7 tells this picture from any other that the avatar might show.
        using var photo = new SkiaSharp.SKBitmap(7, 7);
        var png = photo.Encode(SkiaSharp.SKEncodedImageFormat.Png, 100).ToArray();
        using var stage = new TestStage(app =>
        {
            GameServices.Start(app);
            var profile = GameManager.Instance.dataManager.PlayerProfileData;
            // The web below answers 200 to an address that ends in "/me" and 404 to the rest.
            profile.s_profile = "https://pictures.test/me";
            profile.loginType = LoginType.Google;
            GameProperties.AuthToken.SetValue("token");
            app.Scenes.Load(Computer);
        }, parts: new AppParts { Web = new Web((request, answer) => answer(new(request.Address.EndsWith("/me") ? 200 : 404, png))) });
        stage.Until(() => LocalVsMainHudHandler.Instance?.Players[0].Avatar.Picture?.Width == 7, 2);
        // Seat 1 is the computer's, so the player wins by its time-out.
        stage.App.Do(() => SceneOf(stage).Match.EndByTimeOut(1));
        stage.Wait(3);
        Assert.Equal(7, Named<Avatar>(stage, "ImgPlayer1").Picture!.Width);
        Assert.Equal("The computer ran out of time.", Named<Label>(stage, "TxtReason").Text);
    }

    [Fact]
    public void A_challenge_leaves_by_a_question_that_was_never_shown_once_and_without_an_advert()
    {
        using var stage = Begin(Computer);
        stage.App.Do(() =>
        {
            // Adverts after a match are switched on, so leaving without one is due to the accepted
            // challenge.
            GameManager.Instance.dataManager.appJSONData.ads_setting.COM.post = 1;
            HeaderNotificationManager.Instance.AcceptBtnClicked = true;
        });
        stage.Wait(2); // an advert has loaded
        var question = stage.App.Get<QuitScreen>();
        stage.App.Do(question.OnClickOk);
        // The second press must not book another loss; the count below stays at 1.
        stage.App.Do(question.OnClickOk);
        stage.Until(() => stage.App.Scenes.Active == "IntroScene", 3);
        Assert.Equal(1, stage.App.Do(() => GameManager.Instance.dataManager.PlayerProfileData.offlineCOMFSL));
    }

    [Fact]
    public void Leaving_is_asked_for_and_counts_as_lost()
    {
        using var stage = Begin(Computer);
        var match = SceneOf(stage).Match;
        var screens = SceneOf(stage).pScreenController;
        stage.Back();
        stage.Wait(0.3f);
        Assert.Equal(Screens.ScreenQuit, screens.currScreen);
        // Back also answers the question with no, and the match goes on.
        stage.Back();
        stage.Wait(0.3f);
        Assert.Equal(Screens.ScreenGameRunning, screens.currScreen);

        // The first press of the back key closes the settings, the next one asks.
        stage.Tap(Named<IconButton>(stage, "compModeSetting"));
        stage.Back();
        stage.Wait(0.3f);
        Assert.Equal(Screens.ScreenGameRunning, screens.currScreen);
        stage.Back();
        stage.Wait(0.3f);
        stage.Tap(Named<QuietButton>(stage, "ok"));
        stage.Wait(2);
        Assert.Equal("IntroScene", stage.App.Scenes.Active);
        Assert.Equal(1, stage.App.Do(() => GameManager.Instance.dataManager.PlayerProfileData.offlineCOMFSL));
        // The engine must be let go along with the scene, so nothing of the old match stays
        // reachable.
        Assert.Null(stage.App.Do(() => GameManager.Instance.engine));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_match_that_ends_behind_the_question_whether_to_leave_counts_as_it_ended_at_once(bool isChallenged)
    {
        using var stage = Begin(Computer);
        var main = SceneOf(stage);
        stage.Back();
        stage.Wait(0.3f);
        var leave = Named<QuietButton>(stage, "ok");
        // The computer's time runs out while the question is open, which makes the match a win for
        // the player.
        stage.App.Do(() => main.Match.EndByTimeOut(1));
        stage.Wait(0.5f);
        // The question may have closed by itself when the match ended, so the button is pressed
        // just if it is still there.
        if (leave.Visible) stage.Tap(leave);
        var profile = stage.App.Do(() => GameManager.Instance.dataManager.PlayerProfileData);
        Assert.Equal((1, 0), (profile.offlineCOMFSW, profile.offlineCOMFSL));
        // An accepted challenge takes the scene away, whereas otherwise the result screen follows.
        if (isChallenged) stage.App.Do(main.LeaveForChallenge);
        stage.Until(() => isChallenged ? !main.Alive : main.pScreenController.currScreen == Screens.ScreenGameOver, 5);
        // Checked again after the way out, because leaving must not add a loss or a second win.
        Assert.Equal((1, 0), (profile.offlineCOMFSW, profile.offlineCOMFSL));
    }

    [Fact]
    public void Who_has_black_is_told_so_and_lays_the_pucks_for_the_computer()
    {
        using var stage = Begin(Computer, GameType.blackAndWhite, "Tail");
        var banner = stage.App.Get<InGameNotification>().All().OfType<Image>();
        Assert.Equal(SceneOf(stage).Board.Look.Black, banner.Single(static image => image.Name == "ImgPuck").Picture);
        // With this toss the computer begins, and the player turns the formation for it.
        Assert.Equal(["Turn the pucks", "Begins"], States(stage));
        // Ends the formation by a direct call in place of a drag.
        stage.App.Do(SceneOf(stage).Match.FixFormation);
        stage.Step(2);
        Assert.Equal(["Waiting", "Playing"], States(stage));
    }

    [Fact]
    public void Banners_follow_one_another()
    {
        using var stage = Begin(Computer, GameType.blackAndWhite);
        var handler = SceneOf(stage).pInGameNotificationHandler;
        // Lets the banner that opens the match run out, so the next one starts from an empty
        // screen.
        stage.Wait(2.1f);
        Assert.Equal("", Banner());
        Show(InGameNotificationType.GAME_START_BLACK_AND_WHITE);
        Assert.Equal("GAME START: Pocket your [ImgPuck] puck", Banner());

        // The next one takes the place of the present one, and nothing of it.
        Show(InGameNotificationType.QUEEN_COVERED);
        Assert.Equal("QUEEN COVERED: [QueenContent]", Banner());
        Show(InGameNotificationType.FOUL_OPPONENT_COIN_POCKETED);
        Show(InGameNotificationType.NONE);
        // NONE neither shows a banner nor removes the present one.
        Assert.Equal("FOUL: Opponent's Puck Pocketed!", Banner());
        stage.Wait(2.1f);
        Assert.Equal("", Banner());

        void Show(InGameNotificationType type) => stage.App.Do(() => handler.ShowNotification(type));

        string Banner()
        {
            if (stage.App.Get<InGameNotification>() is not { Visible: true } banner) return "";
            var seen = banner.All().Where(node => node.Visible && node.Name is "TxtMsg1" or "ImgPuck" or "TxtMsg2" or "QueenContent");
            // Sorted by place on the canvas, so the text reads as a player sees it, whatever the
            // order of the nodes. A picture stands as its name in brackets.
            var words = seen.OrderBy(static node => node.CanvasPosition.X)
                .Select(static node => node is Label label ? label.Text : $"[{node.Name}]");
            return $"{banner.Find<Label>("TxtTitle")!.Text}: {string.Join(" ", words)}";
        }
    }

    [Theory]
    [InlineData(AdNetworkMood.Serves)]
    [InlineData(AdNetworkMood.Fails)]
    [InlineData(AdNetworkMood.NeverAnswers)]
    public void An_advert_on_the_way_out_keeps_nobody(AdNetworkMood mood)
    {
        using var stage = Begin(Two);
        stage.App.Do(() => GameManager.Instance.isAppJSONDataFetched = true);
        stage.App.Do(() => GameManager.Instance.dataManager.appJSONData.ads_setting.COM.post = 1);
        stage.Wait(2); // an advert has loaded
        // Changed after the loading, so the mood decides what happens when the advert is asked
        // for.
        stage.App.Get<HouseAds>().Mood = mood;
        var match = SceneOf(stage).Match;
        stage.Back();
        stage.Wait(0.3f);
        stage.Tap(Named<QuietButton>(stage, "ok"));
        // A call that comes in while the player is leaving must not start the match.
        stage.App.Do(match.FixFormation);
        stage.Wait(0.5f);
        Assert.Equal(MatchPhase.Formation, match.Phase); // nobody plays on
        if (mood == AdNetworkMood.Serves) stage.Tap("Ad_INTERSTITIAL/btn_Close");
        // Eight seconds are the limit even if the network gives no answer, so leaving can't depend
        // on one.
        stage.Until(() => stage.App.Scenes.Active == "IntroScene", 8);

        var reports = stage.App.Do(() => (LocalAnalytics)GameManager.Instance.firebaseManager.Service).Events;
        // An advert is reported once if it was really seen, and not at all when it failed or
        // stayed silent.
        var told = reports.Count(static report => $"{report}".Contains(FirebaseConstants.passShownPost));
        Assert.Equal(mood == AdNetworkMood.Serves ? 1 : 0, told);
    }

    /// <summary>Leaves only some pucks on the board, each where it is wanted.</summary>
    static void Lay(OfflineMatch match, params (CarromItemTag Tag, float X, float Y)[] pieces)
    {
        // Fallen pucks are still in this list, so a test can lay the same one again for its next
        // shot.
        var pucks = match.Engine.entityManager.listEntity.OfType<Coin>().ToArray();
        foreach (var puck in pucks) puck.isActive = false;
        foreach (var (tag, x, y) in pieces)
        {
            // Taking an inactive puck and activating it at once gives two entries of one colour
            // two different pucks. First throws when more are asked for than the set has.
            var puck = pucks.First(puck => puck.tag == tag && !puck.isActive);
            puck.isActive = true;
            puck.setXY(x, y);
        }
    }
}
