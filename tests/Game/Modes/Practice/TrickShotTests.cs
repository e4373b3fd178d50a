/*
 * Plays the trick shots from the menu on and checks stars, locks, the clock, hints, stored results
 * and adverts. OpenList starts the app, lets a test store earlier progress and opens the level
 * list, from where the tests click a level and play it with the steps of TrickShotSteps. Stars
 * depend on the time left, so the waits between the steps are part of what is tested.
 */
using Strivane.Game.Modes.Practice;

namespace Strivane.Game.Tests;

/// <summary>The trick shots on a device that has no server.</summary>
public class TrickShotTests
{
    static TestStage OpenList(Action<App>? prepare = null)
    {
        var stage = new TestStage(app =>
        {
            GameServices.StartPastSignIn(app);
            // Runs between the services and the first scene: the progress needs the services to be
            // stored, and has to be there before a scene shows it.
            prepare?.Invoke(app);
            app.Scenes.Load(GameScenes.First);
        });
        stage.Click("BtnChallenge");
        return stage;
    }

    [Fact]
    public void All_levels_earn_three_stars_one_after_another_whatever_was_played_before()
    {
        using var stage = OpenList(_ => TrickShotSteps.HavePlayed());
        // Leaves a game type of another mode behind, which must not disturb the levels.
        stage.App.Do(() => GameManager.Instance.gameType = GameType.blackAndWhite);
        stage.Click("BtnPlayLevel");

        for (var level = 1; level <= 120; level++)
        {
            stage.Solve(level);
            Assert.Equal($"Level {level} is solved!", stage.Read("ResultText"));
            if (level < 120) stage.Click("Btn_NextLevel");
        }

        Assert.Null(stage.Shown("Btn_NextLevel"));
        // Read back from the settings, so this checks what was saved and not just what is in
        // memory. 120 levels with 3 stars make the 360 below.
        var stored = Json.Read<TsCompletedLevels>(stage.App.Settings.GetString(Constant.prefasTsCompletedLevels));
        Assert.Equal(Enumerable.Repeat(3, 120), stored.data);
        stage.Click("Btn_SelectLevel");
        Assert.Equal(("360 of 360 stars", "16"), (stage.Read("txtStarCount"), stage.Read("btnCollect/Badge")));
    }

    [Fact]
    public void A_newcomer_is_shown_the_stars_the_locks_and_the_clock_which_waits_for_him()
    {
        using var stage = OpenList();
        stage.Click("FTUE_1");
        stage.Back();
        stage.Click("FTUE_1");
        stage.Click("FTUE_2");

        stage.Click("Level4");
        Assert.Equal(("Level 4", "Need 3"), (stage.App.Get<LockedLevelPopup>().FindDown<Ribbon>()!.Text, stage.Read("TxtNeedStar")));
        stage.Back();
        stage.Click("Level1");

        stage.See("FTUE_time");
        stage.Back();
        // Longer than the 25 seconds of the level, so a clock that ran behind the hint would have
        // run out.
        stage.Wait(40);
        Assert.Equal("00:25", stage.Read("timerText"));
        stage.Click("FTUE_time/Window/Body/Buttons/btnOK");
        stage.Until(() => stage.Says("% of the players won 3 stars"));
        Assert.InRange(stage.AtLevel(1).hudHandler.GetCurrentTime(), 23, 24);
    }

    [Fact]
    public void The_list_opens_at_the_next_level_and_a_result_reports_each_level_that_it_opens()
    {
        // 37 stars are stored and level 38 adds three. The 40 reached this way open levels 39 and
        // 40, and both have to be reported.
        using var stage = OpenList(_ => TrickShotSteps.HavePlayed([.. Enumerable.Repeat(1, 37), 0, 0]));
        stage.Click("Level38");
        stage.Solve(38);
        stage.See("ResultText");

        var logs = stage.App.Do(() => AnalyticsLogCapture.logs);
        Assert.Equal(["L39", "L40"], logs.Where(line => line.Contains("Unlocked")).Select(line => line.Split('-')[^1]));
        Assert.Contains(logs, line => line.Contains("trick_complete_38_previous_0_current_3_"));
    }

    [Fact]
    public void Pucks_behind_the_baseline_are_reached_by_pulling_the_other_way()
    {
        using var stage = OpenList(_ => TrickShotSteps.HavePlayed([.. Enumerable.Repeat(1, 9)]));
        stage.Click("Level10");
        stage.SolveByHand(10);
        Assert.Equal("Level 10 is solved!", stage.Read("ResultText"));
    }

    [Fact]
    public void A_level_that_a_try_has_opened_sheds_its_lock_back_in_the_list()
    {
        using var stage = OpenList(_ => TrickShotSteps.HavePlayed());
        stage.Click("Level1");
        stage.Solve(1);
        stage.Click("Btn_SelectLevel");
        // The lock has to be seen first and the stars after it, which shows that it comes off
        // while the list is open.
        stage.See("Level4/Content/lockedContainer");
        Assert.Null(stage.Shown("Level1/Content/lockedContainer"));
        stage.See("Level4/Content/starContainer");
        Assert.NotNull(stage.Shown("Level5/Content/lockedContainer"));
    }

    /// <summary>
    /// The marks are seconds used, not seconds left. Of 25 seconds, 19 left means 6 used, which
    /// still earns 3 stars, and 18 left means 7 used, which earns 2. The same edges lie at 9 used
    /// (16 left) and 23 used (2 left).
    /// </summary>
    [Theory]
    [InlineData(19, 3)]
    [InlineData(18, 2)]
    [InlineData(16, 2)]
    [InlineData(15, 1)]
    [InlineData(2, 1)]
    [InlineData(1, 0)]
    public void The_seconds_left_decide_the_stars(int left, int stars) =>
        Assert.Equal(stars, new StarMarks(25, new LevelStarData { star1 = 23, star2 = 9, star3 = 6 }).StarsAt(left));

    [Fact]
    public void The_clock_stands_behind_the_question_and_a_restart_winds_it_anew()
    {
        using var stage = OpenList(_ => TrickShotSteps.HavePlayed(3));
        stage.Click("BtnPlayLevel");
        var first = stage.AtLevel(2);
        stage.Back();
        // More than the level's 40 seconds, so the time left afterwards proves that the clock
        // stood still.
        stage.Wait(60);
        stage.Click("cancel");
        stage.AtLevel(2);
        Assert.InRange(first.hudHandler.GetCurrentTime(), 37, 38);
        stage.Wait(5);
        Assert.InRange(first.hudHandler.GetCurrentTime(), 31, 33);

        stage.Click("backButton");
        stage.Click("btnRestart");
        // A single step has to be enough: the old scene is gone, no loading screen shows and the
        // clock is full again.
        stage.Step();
        Assert.Equal((false, false, "00:40"), (first.Alive, stage.App.Get<LoadingScreen>().Visible, stage.Read("timerText")));

        stage.Click("backButton");
        stage.Click("ok");
        stage.Click("Header/BtnBack");
        stage.See("BtnVsComputer");
    }

    [Fact]
    public void A_shot_that_still_rolls_when_the_time_is_up_counts_for_nothing_and_a_slower_try_takes_no_star_away()
    {
        using var stage = OpenList(_ => TrickShotSteps.HavePlayed(2));
        stage.Click("Level1");
        var main = stage.AtLevel(1);
        stage.Until(() => main.hudHandler.GetCurrentTime() == 2);
        // Solve waits another second before it shoots, so the shot goes off just before the time
        // is up and is still rolling when it ends.
        stage.Wait(0.8f);
        stage.Solve(1);
        Assert.Equal("Level 1 isn't solved yet", stage.Read("ResultText"));
        // The puck did fall, as none is left on the board, yet nothing was earned.
        Assert.Equal((0, 0), (main.Match.Earned.Count, main.Match.Engine.CoinOnBoard().count));

        stage.Click("Btn_Restart");
        stage.AtLevel(1);
        // The lost time costs stars: this try earns one, while the stored best for level 1, at
        // index 0, stays at 2.
        stage.Wait(10);
        stage.Solve(1);
        stage.See("Star1");
        stage.Wait(1);
        Assert.Equal((null, 2), (stage.Shown("StarContainer/Star2"), stage.App.Do(() => TrickShotProgress.Best(0))));

        var log = Json.Read<LevelResultDetails>(stage.App.Settings.GetString(PlayLog.Key)).gamePlayinfos;
        Assert.Equal((2, 1, "Coin_White"), (log.Count, log[^1].strikerPlaycount, log[^1].pocketedCoinInfo.Single().coinName));
    }

    [Fact]
    public void A_try_that_follows_an_advert_begins_when_that_is_closed()
    {
        using var stage = OpenList(_ => TrickShotSteps.HavePlayed(3, 3, 3));
        stage.App.Do(() =>
        {
            // These settings and the requested advert have to be in place before the level ends,
            // so that one shows on the way to level 5.
            GameManager.Instance.dataManager.appJSONData.ads_setting.TS.post = 1;
            GameManager.Instance.isAppJSONDataFetched = true;
            AdController.instance.RequestInterstitial(null);
        });
        stage.Click("BtnPlayLevel");
        stage.Solve(4);
        stage.Click("Btn_NextLevel");
        stage.See("Ad_INTERSTITIAL");
        // Longer than the next level's clock would last; 33 to 35 seconds left show that it
        // started after closing.
        stage.Wait(60);
        stage.Click("btn_Close");
        Assert.InRange(stage.AtLevel(5).hudHandler.GetCurrentTime(), 33, 35);
    }
}
