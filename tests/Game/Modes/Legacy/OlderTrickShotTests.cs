/*
 * Checks the trick shot levels from the menu to the result: judging, clock, stars, adverts, tuning
 * and camera. Most tests begin with Open, which loads a level by its number and waits for the
 * striker's slider. Pucks then fall in one of two ways: Sink moves pieces straight into a net
 * during a shot without force, while PocketOne looks for a yaw with Level.Try and pulls the
 * striker on the screen. The test runner makes a new instance for each case, so the stage isn't
 * shared.
 */
using System.Numerics;
using Strivane.Carrom.Legacy;
using Strivane.Game.Modes.Legacy;
using static Strivane.Carrom.Legacy.InGameNotificationsOutcomes;

namespace Strivane.Game.Tests;

/// <summary>The trick shots on rigid bodies.</summary>
public sealed class OlderTrickShotTests : IDisposable
{
    /// <summary>
    /// Set at the start of a test, by Open or by hand; the properties below and Dispose need it.
    /// </summary>
    TestStage stage = null!;

    /// <summary>
    /// Looked up anew on each use, since a restart or the next level brings another controller.
    /// </summary>
    ChallengesGameController Level => stage.App.Get<ChallengesGameController>();
    SVStriker Striker => Level.StrikerController.svStriker;
    GameManager Hub => stage.App.Get<GameManager>();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void A_newcomer_solves_the_first_level_by_touches_and_goes_on_to_the_next()
    {
        stage = new(app =>
        {
            GameServices.StartPastSignIn(app);
            GameManager.Instance._CodeBase = CodeBase.Legacy;
            app.Settings.Set(Constant.prefasFTUEtrickshotLevel, 100);
            app.Scenes.Load(GameScenes.First);
        });
        stage.Click("BtnChallenge");
        stage.Click("BtnPlayLevel");
        stage.See("FTUE_time");
        stage.Step();
        var time = stage.Read("timerText");
        // While the hint is open, five seconds must neither move the clock nor let touches
        // through.
        stage.Wait(5);
        Assert.Equal((time, false), (stage.Read("timerText"), Level._CameraObj.giveInputs));
        stage.Click("FTUE_time/Window/Body/Buttons/btnOK");

        while (Level._CoinGroup.Pucks.Any()) PocketOne();
        Assert.Equal("Level 1 is solved!", stage.Read("ResultText"));
        stage.Wait(1.5f);
        Assert.NotNull(stage.Shown("StarContainer/Star3"));
        // Index 0 holds the stars of level 1.
        Assert.Equal(3, Hub.dataManager.tsCompletedLevels.data[0]);
        Assert.Single(Json.Read<LevelResultDetails>(stage.App.Settings.GetString("LevelDetails")).gamePlayinfos);
        Assert.Contains(1, Hub.listOfUnlockLevelNumber);

        stage.Click("Btn_NextLevel");
        // The number counts from zero here, so 1 is the second level.
        stage.Until(() => ChallengesGameController.GetInstance()?._GamePlayinfo.currentLevelnumber == 1);
    }

    /// <summary>
    /// Runs upright and wide, as the keys must work in both shapes.
    /// </summary>
    [Theory]
    [InlineData(1080, 1920)]
    [InlineData(1920, 1080)]
    public void A_level_is_solved_by_keys_alone(float width, float height)
    {
        Open(1, width, height);
        stage.Press(Key.Up);
        var yaw = BoardFrame.YawOf(Level._ListCoins[0].position - Striker.position);
        // The key is chosen once from the sign of the shorter turn. The loop then stops within 0.3
        // degrees of the puck, or after 400 presses, so a wrong direction can't hang the test.
        var key = MathF.IEEERemainder(yaw - Striker.yaw, 360) > 0 ? Key.Right : Key.Left;
        for (var steps = 0; steps < 400 && Math.Abs(MathF.IEEERemainder(yaw - Striker.yaw, 360)) > 0.3f; steps++)
            stage.Press(key, shift: true);
        stage.Press(Key.Up, times: 10);
        stage.Press(Key.Enter);
        stage.See("ResultText");
        Assert.Equal("Level 1 is solved!", stage.Read("ResultText"));
    }

    [Fact]
    public void On_the_first_level_the_striker_does_not_follow_a_straight_hit_into_the_pocket()
    {
        Open(1);
        var straight = BoardFrame.YawOf(Level._ListCoins[0].position - Striker.position);
        // Eleven yaws from 0.5 degrees left to 0.5 right of the straight line, with three forces,
        // make 33 shots. Each must pocket one white and nothing else; a striker that followed
        // would add its tag to the list.
        var shots = from off in Enumerable.Range(-5, 11)
                    from force in new[] { 500, 750, 1000 }
                    select (Yaw: straight + 0.1f * off, Force: force);
        Assert.All(shots, shot => Assert.Equal([Tags.White], Level.Try(Striker.position, shot.Yaw, shot.Force)));
    }

    // The shots, and what falls in each: S is the striker.
    [Theory]
    [InlineData("WW", TWO_COINS, "BBQ")]
    [InlineData("WWB", THREE_COINS, "BQ")]
    [InlineData("S", FOUL, "BBQWW")]
    [InlineData("W BS", FOUL, "BBQWW")]
    [InlineData("Q", QUEEN, "BBWW")]
    [InlineData("Q -", NO_QUEEN_COVERED, "BBQWW")]
    [InlineData("Q B", COVER_QUEEN, "BWW")]
    [InlineData("WB QS", NO_QUEEN_COVERED, "BQWW")]
    [InlineData("BWW B", FOUL, "BBQ")]
    [InlineData("QB WW BS", FOUL, "BB")]
    public void A_shot_is_judged(string shots, InGameNotificationsOutcomes outcome, string left)
    {
        Open(11); // two white, two black and the queen
        // A space parts the shots. The dash in "Q -" is no letter, so that second shot pockets
        // nothing and the queen stays uncovered.
        foreach (var shot in shots.Split(' ')) Sink(shot);
        stage.Wait(1);

        LegacyCoin[] pucks = [.. Level._CoinGroup.Pucks];
        // The types are sorted before they are joined, so the expected string must be in
        // alphabetical order, such as "BBQWW".
        Assert.Equal((outcome, left), (Level.inGameNotificationsOutcomes, string.Concat(pucks.Select(puck => puck._CoinType).Order())));
        // The level starts with five pucks, so "WWB" leaves "BQ" and both counts must be 5 - 2 =
        // 3. Pucks that a foul brings back must leave the counts too.
        Assert.Equal((5 - left.Length, 5 - left.Length), (Level._GamePlayinfo.pocketCoinCount, Level._GamePlayinfo.pocketedCoinInfo.Count));
        // The queen shines when a single other puck is left beside her, which is the case in the
        // "BQ" row.
        Assert.Equal(left.Length == 2 && left.Contains('Q'), Level._Queen!.mQueenShine);
        // Pucks that came back must not overlap others: a sphere of a puck's size at each place
        // may touch that puck's body alone.
        Assert.All(pucks, puck => Assert.Equal([puck.Body], WhatLiesOn(puck.position)));

        RigidBody[] WhatLiesOn(Vector3 spot) => Level.World.OverlapSphere(spot, BoardFrame.PuckRadius, BodyLayers.InGame);
    }

    [Fact]
    public void The_clock_stands_behind_the_question_and_a_time_out_earns_nothing()
    {
        Open(5);
        stage.Back();
        stage.Wait(1);
        var time = stage.Read("timerText");
        // Longer than the clock's pace could hide: if it ran behind the question, the text would
        // differ.
        stage.Wait(200);
        Assert.Equal(time, stage.Read("timerText"));
        stage.Back();

        stage.Until(() => Level._IsGameOver, 200);
        // A shot let go after the end must not be counted, as the zero below shows.
        stage.App.Do(Level.SetPowerOff);
        stage.See("Btn_Restart");
        Assert.Equal(0, Level._GamePlayinfo.strikerPlaycount);
        // The list may be shorter than five entries, and a missing one counts as no stars.
        Assert.Equal(0, Hub.dataManager.tsCompletedLevels.data.ElementAtOrDefault(4));
        Assert.Null(stage.Shown("LblReward"));
        // Kept for comparison, because the restarted level is known by being a different
        // controller.
        var failed = Level;
        stage.Click("Btn_Restart");
        stage.Until(() => ChallengesGameController.GetInstance() is { } level && level != failed);
    }

    [Theory]
    [InlineData(0, 3)]
    [InlineData(1, 2)]
    public void Three_stars_take_their_last_second_and_book_the_reward_at_once(int late, int stars)
    {
        Open(5);
        const int roll = 2; // seconds until the shot is judged
        // The clock counts down, so three stars end when it shows the level's time less star3.
        var limit = stage.App.Do(() => int.Parse(Hub.GetLevel().challenge[4].time) - TrickShotProgress.Levels[4].star3);
        // The shot starts two seconds early. With late 0 it is judged as the clock shows the
        // limit, and with late 1 a second below it, which costs a star. The half second that
        // follows keeps the start away from the change of the text.
        stage.Until(() => stage.Read("timerText") == TimerConstant.SecondsToTime(limit - late + roll), 200);
        stage.Wait(0.5f);
        SinkAll();
        // The stars and the reward must be booked before the buttons appear, so a player who quits
        // during the show loses nothing.
        Assert.Null(stage.Shown("Btn_Home"));
        Assert.Equal(stars, Hub.dataManager.tsCompletedLevels.data[4]);
        // The rewards hold level numbers from 1, while the stars above are indexed from 0: level 5
        // is entry 4.
        Assert.Equal(stars == 3, Hub.dataManager.mOfflineTrickShotReward.levels.Contains(5));
        stage.See("Btn_Home");
        Assert.Equal(stars == 3, stage.Shown("LblReward") != null);
    }

    [Theory]
    [InlineData(3, "Btn_Home", false)]
    [InlineData(4, "Btn_Home", true)]
    [InlineData(4, "ok", true)]
    public void From_the_fourth_level_on_a_break_and_an_advert_come_before_the_menu(int number, string button, bool hasAdvert)
    {
        Open(number);
        Hub.isAppJSONDataFetched = true;
        Hub.dataManager.appJSONData.ads_setting.TS.post = 1;
        // One row leaves through the question, the others solve the level first.
        if (button == "ok") stage.Back();
        else SinkAll();
        stage.Click(button);
        Assert.Equal(hasAdvert, stage.Shown("panelTakeBreak") != null);
        if (hasAdvert)
        {
            stage.See("Ad_INTERSTITIAL");
            stage.Wait(10);
            // Behind the advert, a level that was left is already gone, while a solved one stays
            // until the advert is closed.
            Assert.Equal(button == "ok", stage.App.Find<ChallengesGameController>() == null);
            stage.Click("btn_Close");
        }
        stage.See("BtnVsComputer");
    }

    [Fact]
    public void A_level_can_be_left_from_outside_with_its_question_never_shown()
    {
        Open(4);
        Hub.isAppJSONDataFetched = true;
        Hub.dataManager.appJSONData.ads_setting.TS.post = 1;
        // Called without Back before it, so the question window has not been opened.
        stage.App.Do(RunningMatch.Leave);
        stage.See("panelTakeBreak");
        stage.Until(() => ChallengesGameController.GetInstance() == null);
    }

    [Fact]
    public void The_tuning_panel_acts_on_the_level_once_every_field_is_a_number()
    {
        Open(1);
        stage.Click("btnSettings");
        stage.Click("btnOpenEditor");
        stage.Fill("PowerField", "1400");
        stage.Fill("Coin/mass/InputField", "heavy");
        stage.Click("btnSetData");
        // One field that holds no number stops the whole panel: the valid 1400 isn't applied
        // either.
        Assert.Equal(1000, Striker.maxPower);

        stage.Fill("Coin/mass/InputField", "2");
        stage.Click("OuterBoard/BounceCombine/Dropdown");
        stage.Click("_Multiply");
        stage.Click("btnSetData");
        // The power typed earlier is still in its field and takes effect now, together with the
        // corrected mass.
        Assert.Equal((1400, 2), (Striker.maxPower, Level._ListCoins[0].Body.mass));
        Assert.Equal(CombineMode.Multiply, Level.World.matOuterBoard.bounceCombine);

        stage.App.Do(() =>
        {
            Level.Physics.SaveChallengePhysics(0);
            Level.Physics.ReloadPhysicsProperties();
        });
        // Reloading replaces the values that were set by hand with those of the saved level
        // physics.
        Assert.Equal((2000, 102, 1.2f), (Striker.maxPower, Striker.Body.mass, Level.World.matBoard.dynamicFriction));

        stage.App.Do(() =>
        {
            PhysicsEditor.Instance.ResetData();
            // ResetData fills in the defaults, and SetData1 carries them over to the pieces.
            PhysicsEditor.Instance.SetData1();
        });
        Assert.Equal((2000, 0.5f), (Striker.maxPower, Level._ListCoins[0].Body.mass));
    }

    [Theory]
    [InlineData(1080, 1920, 18.1f, 19.1f)]
    [InlineData(860, 2000, 23.6f, 24.7f)]
    [InlineData(1920, 1080, 16.7f, 16.7f)]
    public void The_camera_rises_until_the_board_fits(float width, float height, float least, float most)
    {
        Open(1, width, height);
        stage.Wait(6);
        // The narrower the window, the higher the camera must go. Rounding to two digits allows
        // the wide case to name a single height.
        Assert.InRange(MathF.Round(Level.CameraHeight, 2), least, most);
        Assert.Equal((true, false), (Level._IsBoardSetupFinished, Level._CameraObj.mainCam.move));
        // The pictures shrink as the camera rises: the scale is 1 at a height of 18.6 and 0.775 at
        // 24.
        Assert.Equal(18.6f / Level.CameraHeight, Level._uiImageScale, 0.001f);
    }

    void Open(int number, float width = 1080, float height = 1920)
    {
        stage = new(app =>
        {
            GameServices.StartPastSignIn(app);
            TrickShotSteps.HavePlayed();
            var hub = GameManager.Instance;
            hub._CodeBase = CodeBase.Legacy;
            // Tests name levels from 1, the game counts them from 0. This must be set before the
            // scene loads.
            hub.currentLevelNumber = number - 1;
            app.Scenes.Load("ChallengerSeries");
        }, width, height);
        stage.See("SVStrikerSlider");
        stage.Wait(0.5f);
    }

    /// <summary>A shot without force, during which these pieces are put into nets.</summary>
    void Sink(string pieces)
    {
        stage.Until(() => Striker.IsWaiting);
        stage.App.Do(Level.SetPowerOff);
        foreach (var type in pieces.Where(char.IsLetter))
        {
            // A puck that has fallen leaves the group, so the second W of "WW" finds another
            // white. The three steps below give it time to fall.
            RigidPiece piece = type == 'S' ? Striker : Level._CoinGroup.Pucks.First(puck => puck._CoinType == $"{type}");
            piece.position = Level.World.Nets[0].position;
            stage.Step(3);
        }
        stage.Wait(2.1f);
    }

    void SinkAll() => Sink(string.Concat(Level._ListCoins.Select(puck => puck._CoinType)));

    void PocketOne()
    {
        stage.Until(() => Striker.IsWaiting);
        // Tries straight ahead first and then ever wider to both sides, in tenths of a degree up
        // to 79.9.
        var yaws = Enumerable.Range(0, 800).SelectMany(tenth => new[] { tenth / 10f, -tenth / 10f });
        var at = stage.App.Do(() => Level.ToScreen(Striker.position));
        var ahead = BoardFrame.Forward(yaws.First(IsSafe));
        stage.Drag(at, at - new Vector2(ahead.X, ahead.Z) * 280, 3);
        // After the last puck the striker doesn't wait again, so the closing words end the wait as
        // well.
        stage.Until(() => Striker.IsWaiting || stage.Says("LEVEL COMPLETED"));

        // The drag may miss the yaw by a little.
        bool IsSafe(float yaw) => Pockets(yaw) && Pockets(yaw - 0.3f) && Pockets(yaw + 0.3f);
        // The pattern asks for exactly one fallen piece that isn't the striker.
        bool Pockets(float yaw) => Level.Try(Striker.position, yaw, 1000) is [not Tags.Striker];
    }
}
