/*
 * Checks, for six kinds of claim, that a watched video whose claim fails isn't asked for a second
 * time. The test looks up the entry of `ways` under the claim's name, which takes a player to the
 * screen where the video is offered. It then has the claim answered with 502 and uses the same
 * button twice. The first use plays the video and its claim fails; the second may only send the
 * claim. A new InlineData row therefore needs an entry in `ways` under the same constant.
 */
using Strivane.Server;

namespace Strivane.Game.Tests;

/// <summary>A video whose claim has had no answer is paid for later: nobody watches another one for the same reward.</summary>
public class OwedVideoTests
{
    const int Silver = 1;

    static readonly Dictionary<string, Action<World, TestGame>> ways = new()
    {
        [NetworkConstant.menuAdsOnClaim] = static (_, ann) => ann.OpenFree("FreeGift"),
        [NetworkConstant.skipFreeRewardTimer] = static (world, ann) =>
        {
            // With the ladder already at 3 and its time 16 hours ahead, the skip button is offered
            // without three videos being watched first.
            ann.Change(player => player.Ladders["coins"] = new(3, world.Now.AddHours(16)));
            ann.OpenFree("FreeGift");
            ann.Click("Tabs/Segment1");
        },
        [NetworkConstant.GACHA_WATCH_AD] = static (world, ann) => UnlockTheFirstOfTwoChests(world, ann),
        [NetworkConstant.GACHA_PARALLEL_UNLOCK] = static (world, ann) =>
        {
            UnlockTheFirstOfTwoChests(world, ann);
            ann.Click("BtnClose");
            ann.Click("Chest2/Niche");
        },
        [NetworkConstant.GACHA_MISTRY_CARD] = static (world, ann) =>
        {
            UnlockTheFirstOfTwoChests(world, ann);
            // The second chest is opened while the first is still unlocking, and its cards have to
            // be tapped away before the video button can be reached.
            ann.Click("BtnClose");
            ann.Click("Chest2/Niche");
            ann.Click("OpenNow");
            ann.TapThroughCards();
        },
        [NetworkConstant.goalWatchads] = static (_, ann) =>
        {
            ann.Change(static player => player.Goals = [new HeldGoal("goal-41")]);
            ann.App.Settings.Set(Constant.keyNewgoalPopup, 1);
            ann.Click("BtnGoals");
            ann.Wait(3);
        },
    };

    [Theory]
    [InlineData(NetworkConstant.menuAdsOnClaim, "Tier1/Card/BtnCollect")]
    [InlineData(NetworkConstant.skipFreeRewardTimer, "BtnSkipTime")]
    [InlineData(NetworkConstant.GACHA_WATCH_AD, "WatchAD")]
    [InlineData(NetworkConstant.GACHA_PARALLEL_UNLOCK, "ParallelUnlockBtn")]
    [InlineData(NetworkConstant.GACHA_MISTRY_CARD, "WatchAdButton")]
    [InlineData(NetworkConstant.goalWatchads, "BtnWatch")]
    public void The_next_tap_only_claims_again(string claim, string button)
    {
        using var world = new World(out var ann);
        ways[claim](world, ann);
        // Counted only after the way has been walked, so that claims sent on the way don't enter
        // the difference.
        var asked = world.Asked(claim);
        world.Switches.Answer(claim, 502);
        ann.Watch(button);
        ann.Click(button);
        ann.Wait(1);
        Assert.Null(ann.Shown("Ad_VIDEO"));
        Assert.Empty(ann.Do(static () => OfflineDataHandler.Instance.offlineData.list));
        // Two more claims: the one that got the 502 and the one sent by the plain tap. The
        // server's purse and the game's profile must then agree, which shows that the reward
        // reached both.
        Assert.Equal((asked + 2, ann.Player.Coins, ann.Player.Cash), (world.Asked(claim), ann.Profile.coins, ann.Profile.cash));
    }

    static void UnlockTheFirstOfTwoChests(World world, TestGame ann)
    {
        ann.Change(player => player.Chests = [.. Enumerable.Range(0, 2)
            .Select(slot => new HeldChest($"c{slot}", Silver, slot, 1, false, false, world.Now))]);
        // The chests were put straight into the player's record on the server, in slots 0 and 1;
        // the game starts again before they are tapped.
        ann.StartAgain();
        ann.Click("Chest1/Niche");
        ann.Click("HatchButton");
    }
}
