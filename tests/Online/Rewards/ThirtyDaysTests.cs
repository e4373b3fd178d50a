/*
 * Plays thirty days of rewards in one world and keeps its own account in `due`, to which Earn adds
 * whatever the tables promise. Each day begins with the daily reward, which is waiting after the
 * start, goes on with the wheel, and on some days adds a ladder, chest, level or rescue. Some
 * requests or answers are lost on purpose, and the restart at the end of the day must make up for
 * them. Only then are the server's record, the game's profile and the purse on screen compared
 * with `due`. A shorter test covers a profile that arrives late.
 */
namespace Strivane.Game.Tests;

/// <summary>A month of free rewards. What is due is added up here from the tables; its world compares purse and ledger.</summary>
public sealed class ThirtyDaysTests : IDisposable
{
    /// <summary>Seconds after which the game has given up on an answer.</summary>
    const float Unanswered = 21;

    readonly World world = new() { Greets = true };
    readonly TestGame ann;
    (long Coins, long Cash) due = (1000, 10);

    public ThirtyDaysTests() => ann = world.SignIn("Annika");

    public void Dispose() => world.Dispose();

    [Fact]
    public void Thirty_days_of_rewards_end_with_purse_ledger_and_tables_in_agreement()
    {
        // Taken while the game runs: after day 30 it is quit and not started again, so the player
        // is looked up by this id at the end.
        var id = ann.Id;
        for (var day = 1; day <= 30; day++)
        {
            TakeTheDay(day);
            Spin(day);
            // Each of these extras happens once with all answers arriving and once with some lost;
            // the amounts due are the same both times.
            if (day is 2 or 9) ClimbTheLadders(losesAnswers: day == 9);
            if (day is 6 or 16) OpenTheQueenChest(losesAnswer: day == 16);
            if (day == 11) ReachALevel();
            if (day == 19) BeRescued();

            // What was lost on the way is asked for again at the next arrival.
            ann.StartAgain();
            // Gives the notices of late rewards time to come up, since the loop below ends as soon
            // as none is shown.
            ann.Wait(2);
            while (ann.Shown("PanelOfflineReward") != null) CloseNotice();
            var stored = (ann.Player.Coins, ann.Player.Cash);
            var known = (ann.Profile.coins, ann.Profile.cash);
            // The day stands on both sides only so that a failure tells on which day the sums
            // parted.
            Assert.Equal((day, due, due, due), (day, stored, known, ann.Purse));
            Assert.Empty(ann.Do(() => OfflineDataHandler.Instance.offlineData.list));

            // Who stays away loses nothing.
            ann.Quit();
            // After day 12 four days pass, yet the next round expects day 13: the count goes by
            // days taken, not by the calendar.
            world.Advance(TimeSpan.FromDays(day == 12 ? 4 : 1));
            // Set between quitting and starting, so that it hits the first status request of day
            // 20, whose reward must be shown nevertheless.
            if (day == 19) world.Switches.DropAnswer(NetworkConstant.getDailyRewardStatus_V2);
            if (day < 30) ann.StartAgain();
        }
        var player = world[id];
        // Frames and pucks have no place in `due`, so they are checked on their own.
        Assert.All((int[])[1, 7, 9], frame => Assert.True(player.Owns(Server.ItemKind.Frame, frame)));
        Assert.All((int[])[1, 7], puck => Assert.True(player.Owns(Server.ItemKind.Puck, puck)));
    }

    [Fact]
    public void Who_signs_in_again_gets_his_day_though_his_profile_comes_late()
    {
        TakeTheDay(1);
        ann.Click("btn_Settings");
        ann.With(LoginType.Google, "Mirabai");
        ann.Click("GoogleLogoutButton");
        // A new day is due before the account is asked for again, so the daily reward must come up
        // even though the profile is held back.
        world.Advance(TimeSpan.FromDays(1));
        world.Switches.Delay(NetworkConstant.getProfile, 3);
        ann.Ask(LoginType.Google, "Mirabai");
        ann.See("DailyReward_V2");
    }

    void TakeTheDay(int day)
    {
        // The table starts over after 28 rows: day 28 reads row 27, day 29 row 0 and day 30 row 1.
        var row = Server.Tables.Read("daily-rewards", "d.items")[(day - 1) % 28];
        var coins = row.GetProperty("coins").GetInt32();
        // The first entry of `cash` counts in the first round and the second from day 29 on. Where
        // there is no such entry the cash is 0.
        var cash = row.GetProperty("cash").EnumerateArray().Select(c => c.GetInt32()).ElementAtOrDefault(day > 28 ? 1 : 0);
        ann.Until(() => ann.Shown("DailyReward_V2") != null, failure: $"Day {day} wasn't shown");
        // Nothing may have been paid before the reward is taken.
        Assert.Equal((day, due), (day, ann.Purse));
        // Doubling isn't offered on day 3 or on every seventh day, and the caption ends with "Day
        // 28 of 28". Day 29 has the button but no such caption.
        Assert.Equal((day % 7 != 0 && day != 3, day <= 28), (ann.Shown("BtnDoubleup") != null, ann.Says($"Day {day} of 28")));

        // On day 8 the answer to the claim is lost, on day 13 the claim itself. Both days are
        // doubled by a video, and the doubled amount must still be there after the restart.
        if (day == 8) world.Switches.DropAnswer(NetworkConstant.claimDailyReward_V2);
        if (day == 13) world.Switches.Drop(NetworkConstant.claimDailyReward_V2);
        var doubles = day is 5 or 8 or 13 or 29;
        if (doubles) ann.Watch("BtnDoubleup");
        else if (day == 4) ann.Back();
        else ann.Click("BtnClaim");
        ann.UntilPopupsAreGone();
        // Leaving with the back key, as on day 4, earns the plain reward just like the claim
        // button.
        Earn(coins * (doubles ? 2 : 1), cash * (doubles ? 2 : 1));
    }

    void Spin(int day)
    {
        ann.OpenFree("SpinWheel");
        // Without an answer no prize is shown, so on day 10 SpinOnce stops after the tap and there
        // is nothing to collect. The prize is due all the same.
        if (day == 10) world.Switches.DropAnswer(NetworkConstant.spinWheelClaim);
        SpinOnce(isSeen: day != 10);
        if (day is 1 or 15)
        {
            // This button is on the popup of the first spin, so the second spin can only follow a
            // finished one.
            ann.Watch("RewardedPopup/Buttons/btnSpinAgain");

            // The game is ended after the video: the spin is owed all the same.
            if (day == 15) ann.StartAgain();
            if (day == 15) ann.OpenFree("SpinWheel");
            SpinOnce(isSeen: true);
        }
        if (day != 10) ann.Click("BtnCollect");
        ann.UntilPopupsAreGone();
    }

    void SpinOnce(bool isSeen)
    {
        ann.See("BtnSpin");
        // The server has settled the slice before the wheel turns, so the prize can be read
        // beforehand. With no slice settled, Value throws and the test fails here.
        var index = ann.Player.NextSlice!.Value;
        var slice = Server.Tables.Read("SpinWheelJson", "d.values")[index];
        var amount = slice.GetProperty("val").GetInt32();
        // Type 0 is paid in coins, any other type in cash.
        var isCash = slice.GetProperty("type").GetInt32() != 0;
        Earn(isCash ? 0 : amount, isCash ? amount : 0);
        ann.Click("BtnSpin");
        if (!isSeen) return;
        // A second tap while the wheel turns must not spin again: Earn has counted one prize only.
        ann.Tap(ann.See("BtnSpin"));

        ann.Wait(WheelView.wheelRotationTime + 0.3f);
        // When the wheel stands still, the label with the greatest Y must belong to the slice the
        // server chose.
        Assert.Equal($"Slice{index}", ann.Do(() => ann.Shown("TextRoot")!.Children.MaxBy(label => label.CanvasMiddle.Y)!.Name));
        Assert.Equal(amount.ToString("N0"), ann.Read("RewardedPopup/Prize/txtAmount"));
    }

    void ClimbTheLadders(bool losesAnswers)
    {
        ann.OpenFree("FreeGift");
        if (losesAnswers) world.Switches.DropAnswer(NetworkConstant.menuAdsOnClaim);
        foreach (var tier in (int[])[1, 2, 3])
        {
            ann.Watch($"Tier{tier}/Card/BtnCollect");
            // Waits up to 21 seconds, because a tier whose answer was lost may change only after
            // the game has given up on it.
            ann.See($"Tier{tier}/Card/AfterCollect", Unanswered);
        }
        // The three coin tiers together: 350.
        Earn(100 + 100 + 150);

        // The third tier starts a wait of 20 hours, and a video takes four off: 19:59 becomes
        // 15:59, and the button goes.
        ann.Until(() => ann.Says("19:59:"));
        if (losesAnswers) world.Switches.DropAnswer(NetworkConstant.skipFreeRewardTimer);
        ann.Watch("BtnSkipTime");
        if (losesAnswers) ann.Wait(Unanswered);
        else ann.Until(() => ann.Says("15:59:") && ann.Shown("BtnSkipTime") == null);

        ann.Click("Tabs/Segment2");
        ann.Watch("Tier1/Card/BtnCollect");
        // Set after the first cash tier, so that only the second one's claim is lost.
        if (losesAnswers) world.Switches.Drop(NetworkConstant.menuAdsCashOnClaim);
        ann.Watch("Tier2/Card/BtnCollect");
        Earn(0, 1 + 2);
        // With answers lost, the purse may catch up only at the restart that ends the day, so it
        // isn't compared here.
        if (!losesAnswers) ann.Until(() => ann.Purse == due);
    }

    void OpenTheQueenChest(bool losesAnswer)
    {
        ann.Change(player => player.QueenCount = 11);
        // The count on the server was changed behind the game's back, so the game is told by a
        // push instead of a restart.
        ann.Push(NetworkConstant.queenChestCount, new { queenCount = 11 });
        ann.Click("BtnMoreGames");
        Assert.Equal("11/10", ann.Read("TxtQueenCount"));
        ann.Click("BtnQueenChest");
        ann.Click("BtnOk");
        ann.Click("BtnHome");

        TapThrough();
        if (losesAnswer) world.Switches.DropAnswer(NetworkConstant.rvDoubleUp);
        ann.Watch("BtnDoubleup");
        // When the answer is lost the cards aren't shown a second time; the game gives up waiting
        // and the chest is closed with the claim button.
        if (losesAnswer) ann.Wait(Unanswered);
        else TapThrough();
        ann.Click("BtnClaim");
        ann.UntilPopupsAreGone();
        // The chest's 400 coins and 3 cash, doubled by the video: 800 and 6, whether or not the
        // answer came.
        Earn(2 * 400, 2 * 3);
        // A chest costs 10 of the 11, which leaves 1.
        Assert.Equal((1, 1), (ann.Player.QueenCount, ann.Profile.queenCount));

        void TapThrough()
        {
            for (var tap = 0; tap < 3; tap++) ann.Tap(ann.See("TxtTap"));
            // The cards show the plain amounts both before and after the video, never the doubled
            // sum.
            Assert.Equal(("+400", "+3"), (ann.Read("CoinCard/CardValue"), ann.Read("CashCard/CardValue")));
        }
    }

    void ReachALevel()
    {
        ann.Change(player => player.GainXp(100));
        ann.StartAgain();
        // The 100 coins of level 2 are announced but not yet in the purse, which must still equal
        // `due`.
        Assert.Equal(("2", "+100", due), (ann.Read("TxtLevelTop"), ann.Read("TxtCoinsValue"), ann.Purse));
        ann.Watch("BtnDoubleup");
        ann.Click("OkayBtn");
        Earn(2 * 100);
        ann.Until(() => ann.Purse == due);
    }

    void BeRescued()
    {
        foreach (var forVideo in (bool[])[false, true])
        {
            // Brings the coins to exactly 40 whatever they were: from 340 it pays -300. That is
            // too little to play, so the rescue is offered.
            ann.Change(player => player.Pay("bad luck", 40 - player.Coins));
            ann.StartAgain();
            ann.Click("Btn1v1");
            ann.Click("BtnPlay");
            if (forVideo) ann.Watch("BtnWatchVideo");
            ann.Click("BtnClaim");
            // Each rescue adds 300 to the 40, the first one free and the second for a video.
            ann.Until(() => ann.Purse.Coins == 340);
        }
        // The coins were changed without Earn, so the sum is set outright; the cash stays as it
        // was.
        due.Coins = 340;
    }

    void CloseNotice()
    {
        ann.Click("BtnOk");
        ann.Wait(1);
    }

    /// <summary>
    /// Changes only what the test expects; it gives the player nothing.
    /// </summary>
    void Earn(long coins, long cash = 0) => due = (due.Coins + coins, due.Cash + cash);
}
