/*
 * Tests the stars and coins of trick shots by playing levels in one game and comparing its profile
 * with the server's record of the player. AtList signs a player in with levels already played and
 * opens the list, from which each test goes on to the next level. Most tests then lose, delay or
 * repeat a claim, or restart the game, and check that a reward is neither lost nor paid twice. The
 * rest cover free aimers, their videos and the offers shown between levels.
 */
using Strivane.Game.Modes.Practice;

namespace Strivane.Game.Tests;

/// <summary>Stars and rewards of the trick shots, between a game and its server.</summary>
public class TrickShotTests
{
    const string Claim = "/trick_shot/reward_claim", Aimer = "/trick_shot/watch_ad/free_aimer_reward_claim";

    /// <summary>
    /// One number of stars for each level played, so the next level is one more than their count:
    /// 1, 1, 1, 1 leads to level 5.
    /// </summary>
    static TestGame AtList(World world, params int[] stars)
    {
        var ann = world.SignIn("Annika", _ => TrickShotSteps.HavePlayed(stars));
        ann.App.Resize(16 / 9f);
        ann.Click("BtnChallenge");
        return ann;
    }

    static void WatchVideo(TestGame game)
    {
        game.SitThroughVideo();
    }

    static void Unplug(TestGame game)
    {
        game.Plugged = false;
        // Waits until the game itself knows that it can't claim. Before that it would still act as
        // if it had a line, and the test would take another path.
        game.Until(() => !SessionManager.CanClaimTrickShots, 60);
    }

    [Fact]
    public void A_level_is_played_by_pulls_failed_retried_won_and_its_reward_collected_and_doubled()
    {
        using var world = new World();
        var ann = AtList(world, 1, 1, 1, 1);
        var before = ann.Player.Coins;
        ann.Click("BtnPlayLevel");
        ann.AtLevel(5);
        // This pull misses on purpose: a level that isn't solved may not offer the next one.
        ann.Pull(new(0, -9));
        ann.See("ResultText", 40);
        Assert.Equal(("Level 5 isn't solved yet", null), (ann.Read("ResultText"), ann.Shown("Btn_NextLevel")));

        ann.Click("Btn_Restart");
        ann.SolveByHand(5);
        Assert.Equal(("Level 5 is solved!", "+100"), (ann.Read("ResultText"), ann.Read("TextReward")));
        ann.Click("WatchAd");
        WatchVideo(ann);
        Assert.Equal("Rewarded +100", ann.Read("LblDoubleReward"));
        ann.Wait(3);

        var purse = ann.App.Get<TsGameOverScreen>().FindDown<CurrencyPill>()!;
        // 100 for the level and 100 for the video. The server, the profile and the purse on the
        // screen must all agree on the sum.
        Assert.Equal((before + 200, before + 200, before + 200), (ann.Player.Coins, ann.Profile.coins, purse.Amount));
        Assert.Equal([1, 1, 1, 1, 3], ann.Player.TsLevelStars);

        ann.Click("Btn_Restart");
        ann.Solve(5);
        ann.See("ResultText");
        // The level has paid already, so solving it again offers no reward and leaves the coins
        // alone.
        Assert.Equal((null, before + 200), (ann.Shown("DoubleReward"), ann.Player.Coins));
    }

    [Fact]
    public void Stars_won_offline_outlive_the_game_and_their_reward_is_paid_once_though_its_answer_is_lost()
    {
        using var world = new World();
        var ann = AtList(world, 1, 1, 1, 1);
        var before = ann.Player.Coins;
        Unplug(ann);
        ann.Click("BtnPlayLevel");
        ann.Solve(5);
        // The server knows nothing of level 5 yet, so the stars must have been kept by the game
        // itself to survive this restart.
        ann.Restart();
        ann.Wait(5);
        Assert.Empty(ann.Player.TsLevel);
        ann.Click("BtnChallenge");
        ann.Click("btnCollect");
        ann.Click("collectButton");
        ann.See("PanelNoInternet");
        ann.Back();

        ann.Plugged = true;
        // TsLevel holds the levels whose reward is still to be claimed. It was empty on the server
        // before and gets level 5 together with its stars once the line is back.
        ann.Until(() => ann.Player is { TsLevelStars: [1, 1, 1, 1, 3], TsLevel: [5] }, 60);
        // The first claim is paid but its answer is lost. The second click must collect the same
        // 100 and not add another, so the sum is before + 100 and not before + 200.
        world.Switches.DropAnswer(Claim, ann.Id);
        ann.Click("collectButton");
        ann.Wait(25);
        ann.Click("collectButton");
        Assert.Equal("+100 coins\ncollected", ann.Read("txtRewardClaimDesc"));
        Assert.Equal((before + 100, before + 100), (ann.Player.Coins, ann.Profile.coins));

        // The claim for the video reaches the server twice, yet it may add 100 only once.
        world.Switches.Twice("/claim_double_up_ad_reward", ann.Id);
        ann.Click("btnDoubleUp");
        WatchVideo(ann);
        ann.Until(() => ann.Shown("btnDoubleUp") == null);
        Assert.Equal((before + 200, before + 200), (ann.Player.Coins, ann.Profile.coins));
        ann.Back();
        ann.Wait(1);
        ann.See("Reward1/Face/collectedText");
        ann.Back();
        // 1 + 1 + 1 + 1 + 3 makes the 7 stars, and with nothing left to collect the badge is gone.
        Assert.Equal((null, "7 of 360 stars"), (ann.Shown("btnCollect/Badge"), ann.Read("txtStarCount")));
    }

    [Fact]
    public void A_reward_that_was_won_offline_is_claimed_on_the_result_when_the_server_is_back()
    {
        using var world = new World();
        var ann = AtList(world, 1, 1, 1, 1);
        var before = ann.Player.Coins;
        Unplug(ann);
        ann.Click("BtnPlayLevel");
        ann.Solve(5);
        ann.Click("BtnClaim");
        ann.Until(() => ann.Says("Something went wrong"));
        // A claim that can't be made must not add coins to the profile, and the button has to stay
        // for another try.
        Assert.Equal(before, ann.Profile.coins);

        ann.Plugged = true;
        ann.Click("BtnClaim");
        ann.See("WatchAd");
        ann.Wait(1);
        Assert.Equal((before + 100, before + 100), (ann.Player.Coins, ann.Profile.coins));
    }

    [Fact]
    public void A_claim_that_fails_while_the_result_is_shown_takes_its_coins_back_and_can_be_made_again()
    {
        using var world = new World();
        var ann = AtList(world, 1, 1, 1, 1);
        var before = ann.Player.Coins;
        // Held up for 600 seconds, far longer than the 90 that the test allows for BtnClaim to
        // come back, so the game has to give up waiting.
        world.Switches.Delay(Claim, 600, ann.Id);
        ann.Click("BtnPlayLevel");
        ann.Solve(5);
        ann.See("DoubleReward");
        ann.Wait(1);
        // The video doubles a reward that was paid, so it isn't offered before the claim has been
        // answered.
        Assert.Null(ann.Shown("WatchAd"));
        ann.See("BtnClaim", 90);
        ann.Wait(1);
        var purse = ann.App.Get<TsGameOverScreen>().FindDown<CurrencyPill>()!;
        Assert.Equal((before + 100, before + 100, null), (ann.Profile.coins, purse.Amount, ann.Shown("WatchAd")));

        ann.Click("BtnClaim");
        ann.See("WatchAd");
        ann.Wait(3);
        // Two claims were made for one level, but just 100 coins may have been added.
        Assert.Equal((before + 100, before + 100), (ann.Player.Coins, purse.Amount));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Coins_whose_answer_is_lost_are_in_the_purse_at_the_next_level_only_if_they_were_paid(bool arePaid)
    {
        using var world = new World();
        var ann = AtList(world, 1, 1, 1, 1);
        var before = ann.Player.Coins;
        // The two switches differ in what the server does: with DropAnswer it has paid and the
        // game doesn't know, with Drop the claim never gets there.
        if (arePaid) world.Switches.DropAnswer(Claim, ann.Id);
        else world.Switches.Drop(Claim, ann.Id);
        ann.Click("BtnPlayLevel");
        ann.Solve(5);
        ann.See("DoubleReward");
        ann.Wait(1);
        // The game shows the coins before it has an answer, so here both cases look the same.
        Assert.Equal(before + 100, ann.Profile.coins);
        ann.Click("Btn_NextLevel");
        ann.AtLevel(6);
        var paid = arePaid ? before + 100 : before;
        // At the next level the unconfirmed 100 are out of the profile again, even if the server
        // has paid them.
        Assert.Equal((paid, before), (ann.Player.Coins, ann.Profile.coins));
        ann.Wait(22);
        // By now the game has learnt what the server holds: 100 more if the claim was paid, the
        // old sum if it never arrived.
        Assert.Equal((paid, paid), (ann.Player.Coins, ann.Profile.coins));
    }

    [Fact]
    public void An_offer_that_is_due_comes_before_the_next_level_and_closing_it_goes_on()
    {
        using var world = new World();
        var ann = AtList(world, 1, 1, 1);
        ann.Hub.dataManager.appJSONData.ads_setting.starterPackAds.starterPack = [0];
        ann.Click("BtnPlayLevel");
        ann.Solve(4);
        ann.Click("Btn_NextLevel");
        ann.Until(() => PopupPriority.Instance!.CheckForActiveScreen(PriorityPanelState.StarterPackPanel));
        ann.Wait(1);
        // Closing the offer is enough to go on: the test doesn't press Btn_NextLevel again.
        ann.Back();
        ann.AtLevel(5);
    }

    [Fact]
    public void A_level_that_is_won_while_another_is_reported_keeps_its_reward()
    {
        using var world = new World(out var ann);
        ann.Do(() =>
        {
            var data = GameManager.Instance.dataManager;
            data.AddTrickShotReward(5, 100);
            // Added in the same step, after the report of level 5 was set off, so it isn't part of
            // that report.
            data.mOfflineTrickShotReward.levels.Add(10);
        });
        ann.Until(() => ann.Profile.claimTsLevelReward is [5]);
        // Only level 5 may be struck off when its report is answered. Clearing the whole list
        // would lose the reward of level 10.
        Assert.Equal("""{"levels":[10],"coins":0}""", ann.App.Settings.GetString(Constant.prefasOfflineTrickShotReward));

        ann.Do(() => SessionManager.Instance.OfflineTrickShotSynching());
        ann.Until(() => ann.Profile.claimTsLevelReward is [5, 10]);
        Assert.Equal((ann.Player.Coins, 0), (ann.Profile.coins, ann.Do(() => TrickShotProgress.ToCollect)));
    }

    [Fact]
    public void Who_has_no_aimer_may_skip_the_video_or_watch_it_and_gets_one_though_the_claim_is_cut()
    {
        using var world = new World();
        var ann = AtList(world, 1, 1, 1, 1, 1);
        ann.Change(player => player.PowerUps = new());
        // Emptied in the game as well as on the server, since the game decides by its own profile
        // whether to offer the video.
        ann.Profile.powerUps.laser_line = 0;
        ann.Until(() => RewardVideo.IsReady);
        ann.Click("BtnPlayLevel");
        ann.Back();
        // Going back from the offer must not start the level later either, so the scene is checked
        // after a pause.
        ann.Wait(10);
        Assert.Equal("IntroScene", ann.App.Scenes.Active);

        ann.Click("BtnPlayLevel");
        ann.Click("BtnSkip");
        ann.AtLevel(6);
        ann.Back();
        ann.Click("ok");

        world.Switches.Drop(Aimer, ann.Id);
        ann.Click("BtnPlayLevel");
        WatchVideo(ann);
        ann.AtLevel(6);
        // The claim is lost, so the server has given no aimer, and yet the level begins: the
        // player isn't held up by it.
        Assert.Equal(0, ann.Player.PowerUps.laser_line);
        ann.Restart();
        ann.Until(() => ann.Profile.powerUps.laser_line == 1);
        // The claim is made up for after the first restart. The second shows that it isn't sent
        // again, which would leave 2 aimers.
        ann.Restart();
        ann.Wait(10);
        Assert.Equal(1, ann.Player.PowerUps.laser_line);
    }

    [Fact]
    public void The_last_video_of_the_day_is_the_last_that_is_offered_for_an_aimer()
    {
        using var world = new World();
        var ann = AtList(world, 1, 1, 1, 1, 1);
        ann.Profile.powerUps.laser_line = 0;
        ann.Profile.powerUpVideosLeft = 1;
        ann.Until(() => RewardVideo.IsReady);
        ann.Click("BtnPlayLevel");
        WatchVideo(ann);
        ann.AtLevel(6);
        Assert.Equal(0, ann.Profile.powerUpVideosLeft);

        ann.Change(player =>
        {
            player.PowerUps = new();
            // Uses up all 3 of the day's videos on the server, to match the 0 that are left in the
            // profile.
            player.Draw("power-up videos", 3, 3, DateOnly.FromDateTime(world.Now));
        });
        ann.Back();
        ann.Click("ok");
        // A video is ready, so if none is offered, that is because of the day's limit and not
        // because it hasn't loaded.
        ann.Until(() => RewardVideo.IsReady && ann.Profile.powerUps.laser_line == 0);
        ann.Click("BtnPlayLevel");
        ann.AtLevel(6);
        Assert.Equal(1, world.Asked(Aimer));
    }

    [Fact]
    public void An_aimer_lasts_one_shot_and_the_clock_stands_while_more_are_bought()
    {
        using var world = new World();
        var ann = AtList(world, 1, 1, 1, 1, 1, 1);
        ann.Change(player => player.PowerUps = new(laser_line: 1));
        ann.Profile.powerUps.laser_line = 1;
        ann.Click("BtnPlayLevel");
        var main = ann.AtLevel(7);
        // The very first one is free.
        foreach (var stock in (int[])[1, 0])
        {
            ann.Click("Btn_LASER_LINE");
            ann.Until(() => main.Board.Power.Armed == PowerUpType.LASER_LINE);
            ann.Pull(new(0, -9));
            ann.AtLevel(7);
            Assert.Equal((PowerUpType.NONE, stock), (ann.Do(() => main.Board.Power.Armed), ann.Player.PowerUps.laser_line));
        }

        ann.Click("Btn_LASER_LINE");
        var left = main.hudHandler.GetCurrentTime();
        ann.Wait(60);
        ann.Back();
        ann.AtLevel(7);
        ann.Wait(2.5f);
        // 60 seconds pass with the shop open and 2.5 after it. From 50 the clock may stand at 47
        // to 48, so the 60 weren't counted.
        Assert.InRange(main.hudHandler.GetCurrentTime(), left - 3, left - 2);
    }
}
