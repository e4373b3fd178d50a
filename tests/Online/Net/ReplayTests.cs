/*
 * Covers the queue of calls that got no good answer and are sent again later, by a restart or by
 * SynchOfflineData. Entries come into it either through real calls whose request or answer is
 * lost, or straight through Push. Each entry carries a key that stays the same when it is
 * repeated, and the tests check by coins, counters and the length of the queue that each is paid
 * exactly once. Player holds the server's side and Profile the game's, so the two are compared at
 * the end.
 */
namespace Strivane.Game.Tests;

public class ReplayTests
{
    static OfflineDataHandler Queue => OfflineDataHandler.Instance;

    /// <summary>
    /// Each entry gets a new key, so two pushes are never taken for repeats of one another, even
    /// with the same tag.
    /// </summary>
    static void Push(TestGame game, string tag, string id, string type = "") =>
        game.Do(() => Queue.PushOfflineData(new() { Tag = tag, Id = id, Type = type, Key = Call.NewKey() }));

    /// <summary>
    /// If the call arrived, the server has already paid and must recognise the repeat; if not, the
    /// repeat is the first it hears of it. Both ways end at 1040.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_reward_is_paid_once_whether_the_call_or_its_answer_was_lost_and_though_the_game_has_ended(bool arrived)
    {
        using var world = new World(out var ann);
        if (arrived) world.Switches.DropAnswer(NetworkConstant.rvLocalReward);
        else world.Switches.Drop(NetworkConstant.rvLocalReward);
        ann.Do(() => SessionManager.Instance.RVLocalRewardRequest("3", "a match", static _ => { }));
        ann.Wait(1);
        // The server is restarted as well, so what it knows of paid rewards has to outlive its own
        // run.
        world.Restart();
        // The delay keeps the replay open while the profile is fetched and the queue is set off
        // again. Asked must stay at 2, the first call and one replay, so an entry on its way isn't
        // sent a second time.
        world.Switches.Delay(NetworkConstant.rvLocalReward, 3);

        ann.Restart();
        ann.UntilOnline();
        ann.Do(() => SessionManager.Instance.GetProfile());
        ann.Wait(1.5f);
        ann.Do(() => Queue.SynchOfflineData());
        ann.Wait(4);

        Assert.Equal((2, 1040, 1040), (world.Asked(NetworkConstant.rvLocalReward), ann.Player.Coins, ann.Profile.coins));
        Assert.Empty(ann.Do(() => Queue.offlineData.list));
        ann.Until(() => ann.Profile.computerVideosLeft == 4);
    }

    /// <summary>
    /// The second attempt at the avatar must reuse the key of the first, while the frame has its
    /// own. Separate keys throughout would leave "1", "3", "3" after DistinctBy, and one key for
    /// both kinds would leave just "1".
    /// </summary>
    [Fact]
    public void A_purchase_isnt_taken_for_a_lost_one_of_another_kind_with_the_same_number()
    {
        const string Purchase = NetworkConstant.purchaseEquipment + "/3";
        using var world = new World(out var ann);
        ann.Wait(3);
        foreach (var kind in (EquipmentItemType[])[EquipmentItemType.FRAME, EquipmentItemType.AVATAR, EquipmentItemType.AVATAR])
        {
            world.Switches.Answer(Purchase, 502);
            ann.Do(() => SocketEquipment.Instance.PurchaseEquipment(13, kind));
            // The next purchase waits until this one has failed, so that its entry is already in
            // the queue to be compared with.
            ann.Until(static () => SocketEquipment.Instance.isPurchaseRequestFinished);
        }
        var entries = ann.Do(() => Queue.offlineData.list);
        Assert.Equal(["1", "3"], entries.DistinctBy(static entry => entry.Key).Select(static entry => entry.Type));
    }

    [Fact]
    public void Rewards_of_one_kind_that_wait_together_are_each_paid()
    {
        using var world = new World(out var ann);
        ann.Change(player =>
        {
            player.OfferDouble("tsLevelUpReward", 5, 100);
            player.OfferDouble("tsLevelUpReward", 10, 150);
        });
        // One double reward is paid without the game hearing of it, and the other never arrives;
        // both match rewards are paid unheard. The replay must tell these apart, though they share
        // a kind: 1000 + 100 + 150 + 40 + 40 = 1330.
        world.Switches.DropAnswer(NetworkConstant.rvDoubleUp);
        world.Switches.Drop(NetworkConstant.rvDoubleUp);
        world.Switches.DropAnswer(NetworkConstant.rvLocalReward, times: 2);
        foreach (var level in (int[])[5, 10])
            ann.Do(() =>
            {
                SessionManager.Instance.RVDoubleUpRewardRequest(NetworkConstant.typeRVTrickShot, level, static _ => { });
                SessionManager.Instance.RVLocalRewardRequest("3", $"match {level}", static _ => { });
            });
        ann.Wait(1);
        ann.Restart();
        ann.UntilOnline();
        ann.Until(() => Queue.offlineData.list.Count == 0);
        Assert.Equal((1000 + 100 + 150 + 40 + 40, 0), (ann.Player.Coins, ann.Player.Doubles.Count));
        Assert.Equal(ann.Player.Coins, ann.Profile.coins);
    }

    [Fact]
    public void A_replay_says_nothing_of_a_failure_covers_nothing_and_sends_no_skip_before_there_is_a_wait()
    {
        const string Pack = NetworkConstant.powerupPurchase, Skip = NetworkConstant.skipFreeRewardTimer;
        using var world = new World(out var ann);
        ann.Wait(3);
        Push(ann, $"{Pack}-0", "1");
        Push(ann, $"{Skip}_coins", "coins");
        Push(ann, "/claim_video_ad_reward_0", "0");
        world.Switches.Answer(Pack, 502);
        world.Switches.DropAnswer(NetworkConstant.menuAdsOnClaim);
        ann.Do(() => Queue.SynchOfflineData());
        ann.Wait(1);
        // All three entries are still queued: the pack was refused, the answer to the claim was
        // lost, and the skip wasn't sent at all, since no wait was running that it could shorten.
        Assert.Equal((false, 3, 0), (ann.Says(Constant.msgOnToastSomethingwentWrong), Queued(), world.Asked(Skip)));
        world.Switches.Delay(Pack, 1);
        ann.Do(() => Queue.SynchOfflineData());
        // Half of the pack's delay, so the replay is certainly still under way when the loading
        // screen is looked for.
        ann.Wait(0.5f);
        Assert.False(ann.Do(() => PopupPriority.Instance!._IapLoadingScreen.IsScreenOpen()));

        // By the time that the first tier's answer comes, the ladder has been climbed on another machine.
        ann.Change(player => player.Ladders["coins"] = new(Tier: 3, world.Now.AddHours(16)));
        ann.Click("Buttons/BtnOk");
        // The one that remains is the skip. It can go out only once the game has learnt of the
        // long wait at tier 3.
        ann.Until(() => Queued() == 1);
        ann.Until(static () => VideoLadder.Coins is { Table.currentIndex: 3, IsWaitLong: true });
        ann.Do(() => Queue.SynchOfflineData());
        ann.Until(() => Queued() == 0);
        Assert.Equal((4, 1, 1), (ann.Profile.powerUps.powder, ann.Player.Ladders["coins"].Skips, ann.Do(() => VideoLadder.Coins.Skips)));

        int Queued() => ann.Do(() => Queue.offlineData.list.Count);
    }

    [Fact]
    public void Each_kind_of_entry_is_sent_with_its_arguments_and_announced_in_turn_and_an_unknown_one_stays()
    {
        using var world = new World(out var ann);
        ann.Wait(3);
        // Gives the purchase of item 16 a local record to change; its amount must go from 5 to 4.
        ann.Do(() => GameManager.Instance.dataManager.equipmentDataRoot.d.avatars = [new() { id = 16, amount = 5 }]);
        Push(ann, "/claim_video_ad_reward_2", "2");
        Push(ann, "/claim_video_ad_cash_reward_1", "1");
        Push(ann, "/purchase_item_16", "16", "3");
        // No handler knows this tag. It stands in the middle, so the entries after it show that it
        // doesn't hold up the queue.
        Push(ann, "/of_a_newer_game", "0");
        Push(ann, "/claim_daily_rewards_1", "1", "4");
        Push(ann, "/goal/watch/ads_4", "4");
        ann.Change(player =>
        {
            // The tiers match the two queued claims, 2 for coins and 1 for cash.
            player.Ladders["coins"] = new(Tier: 2);
            player.Ladders["cash"] = new(Tier: 1);
            player.OfferDouble("day", 5, 0, 1);
            player.OfferDouble("tsLevelUpReward", 5, 100);
        });
        Push(ann, "/claim_double_up_ad_reward_tsLevelUpReward", "0", "tsLevelUpReward");

        ann.Do(() => Queue.SynchOfflineData());

        var told = new List<string>();
        ann.See("PanelOfflineReward");
        while (ann.Shown("PanelOfflineReward") != null)
        {
            told.Add(ann.Read("TxtMsg").Split("\nfor ")[^1].Trim());
            // The second panel is closed with the back key and the others with the button, as both
            // must bring up the next one.
            if (told.Count == 2) ann.Back();
            else ann.Click("Buttons/BtnOk");
            ann.Wait(0.5f);
        }
        // Sorted before comparing, so the order of the announcements isn't laid down here.
        Assert.Equal(["a daily goal", "a free reward", "a free reward", "a trick shot", "an avatar", "the daily reward"], told.Order());
        Assert.Equal(1, ann.Player.Goals![4].Achieved);
        Assert.Equal((1000 + 150 + 100, 10 + 2 + 1), (ann.Player.Coins, ann.Player.Cash));
        Assert.Equal((ann.Player.Coins, ann.Player.Cash), (ann.Profile.coins, ann.Profile.cash));
        ann.Do(() =>
        {
            var data = GameManager.Instance.dataManager;
            Assert.Equal((4, 3), (data.equipmentDataRoot.d.avatars[0].amount, data.watchVideoEncapsulator.d.currentIndex));
            Assert.Equal("/of_a_newer_game", Assert.Single(Queue.offlineData.list).Tag);
        });
    }
}
