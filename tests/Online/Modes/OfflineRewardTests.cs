using Strivane.Game.Modes.Offline;

namespace Strivane.Game.Tests;

public class OfflineRewardTests
{
    [Fact]
    public void A_video_after_a_victory_over_the_computer_brings_coins_into_the_purse_and_so_does_a_purchase()
    {
        using var world = new World(out var ann);
        var before = ann.Player.Coins;
        WinAndWatch(ann);
        ann.Wait(3);

        var purse = ann.App.Get<VideoReward>().FindDown<CurrencyPill>()!;
        Assert.Equal((before + 20, before + 20, before + 20), (ann.Player.Coins, ann.Profile.coins, purse.Amount));
        Assert.Null(ann.Shown("BtnWatchAd"));

        ann.Do(() => PopupPriority.Offer(100, PriorityPanelState.StarterPackPanel, PopupAnimationType.Flash));
        ann.Click("NoAds+CoinsPack/BtnBuy");
        ann.Click("BtnPaid");
        ann.Until(() => ann.Profile.coins > before + 20);
        ann.Wait(1);
        Assert.Equal(ann.Player.Coins, purse.Amount);
    }

    [Fact]
    public void The_reward_reaches_the_purse_of_who_plays_on_before_its_answer()
    {
        using var world = new World(out var ann);
        var before = ann.Player.Coins;
        world.Switches.Delay(NetworkConstant.rvLocalReward, 12);
        WinAndWatch(ann);
        ann.Click("BtnLocalPlayAgain");
        ann.Wait(12);
        Assert.Equal((before + 20, before + 20), (ann.Player.Coins, ann.Profile.coins));
    }

    static void WinAndWatch(TestGame ann)
    {
        ann.Do(() => OfflineDataConfig.Instance.GetJson());
        ann.App.Resize(16 / 9f);
        ann.Do(() => ann.App.Scenes.Load("GameScene"));
        ann.Wait(3);
        ann.Do(() => LocalVsGameStateMain.Instance!.Match.EndByTimeOut(1));
        ann.Click("BtnWatchAd");
        ann.SitThroughVideo();
    }
}
