using Strivane.Stage;

namespace Strivane.Game.Tests;

/// <summary>Adverts as the game asks for them, served by the house's network.</summary>
public sealed class AdTests : IDisposable
{
    readonly TestStage stage = new(GameServices.Start);
    readonly List<AdStatus> heard = [];

    public void Dispose() => stage.Dispose();

    AdController Ads => stage.App.Get<AdController>();
    HouseAds House => stage.App.Get<HouseAds>();
    DataManager Data => stage.App.Get<DataManager>();
    void Listen(AdStatus status) => heard.Add(status);

    [Fact]
    public void A_video_rewards_whoever_sees_it_to_the_end()
    {
        stage.App.Do(() => Ads.ShowRewardedVideo(Listen)); // nothing is loaded yet: it waits
        stage.Until(() => heard.Contains(AdStatus.OPENED));
        stage.Wait(5.1f);
        stage.Tap("Ad_VIDEO/btn_Close");
        Assert.Equal([AdStatus.REQUESTED, AdStatus.LOADED, AdStatus.OPENED, AdStatus.REWARDED, AdStatus.CLOSED], heard);

        heard.Clear();
        stage.App.Do(() => Ads.ShowRewardedVideo(Listen));
        stage.Until(() => heard.Contains(AdStatus.OPENED));
        stage.Tap("Ad_VIDEO/btn_Close");
        Assert.Equal(AdStatus.CLOSED, heard[^1]);
        Assert.DoesNotContain(AdStatus.REWARDED, heard);
    }

    [Theory]
    [InlineData(AdNetworkMood.Fails)]
    [InlineData(AdNetworkMood.HasNothing)]
    [InlineData(AdNetworkMood.NeverAnswers)]
    public void Everyone_hears_an_end_whatever_the_network_does(AdNetworkMood mood)
    {
        House.Mood = mood;
        stage.App.Do(() => Ads.ShowRewardedVideo(Listen));
        stage.Until(() => heard.Contains(AdStatus.FAILED_TO_LOAD));
        stage.App.Do(() => Ads.UnRegisterCallBack(Listen));
        House.Mood = AdNetworkMood.Serves;
        stage.Wait(30);
        Assert.Equal(AdStatus.FAILED_TO_LOAD, heard[^1]); // no video opens on somebody who has given up

        stage.App.Do(() => Ads.RequestInterstitial(null));
        stage.Wait(2);
        House.Mood = mood == AdNetworkMood.HasNothing ? AdNetworkMood.Fails : mood;
        stage.App.Do(() => Ads.ShowInterstitial(Listen));
        stage.Until(() => heard[^1] == AdStatus.FAILED_TO_SHOW);
    }

    [Fact]
    public void Who_paid_against_adverts_sees_only_videos() => stage.App.Do(() =>
    {
        Data.PlayerProfileData.noAds = 1;
        Data.appJSONData.ads_setting.OMP.post = 1;
        stage.Wait(2);
        Ads.ShowInterstitial(Listen);
        Ads.ShowBanner(AdType.BANNER);
        stage.Wait(1);
        Assert.Empty(heard);
        Assert.False(Ads.isBannerShowing);
        Assert.False(Data.checkAdForShowing.CanShowOMPAd());
        Ads.ShowRewardedVideo(Listen);
        stage.Until(() => heard.Contains(AdStatus.OPENED));
    });

    [Fact]
    public void The_sequence_of_the_configuration_decides() => stage.App.Do(() =>
    {
        stage.Wait(2);
        var config = Data.appJSONData.ads_setting.getAdsConfig;
        config.banner_seq = [4, 2, 1, 0];
        config.banner_switch_interval = 3;
        Ads.ShowBanner(AdType.BANNER);
        Assert.True(Ads.IsBannerVisible(AdType.BANNER, AdHandlerPlacements.PrimaryCatch));
        stage.Wait(3.1f); // the best placement has loaded too, and takes over
        Assert.True(Ads.IsBannerVisible(AdType.BANNER, AdHandlerPlacements.PrimaryHigh));
        Ads.HideBanner(AdType.BANNER);
        Assert.False(Ads.isBannerShowing);

        config.rv_seq = [];
        Assert.False(Ads.IsAdAvailable(AdType.VIDEO));
    });

    [Fact]
    public void An_interstitial_is_due_at_every_so_many_occasions() => stage.App.Do(() =>
    {
        var rules = Data.appJSONData.ads_setting;
        var due = Data.checkAdForShowing;
        rules.COM.post = rules.COM.pre = rules.TS.post = 2;

        Assert.False(due.CanShowOfflineModeAd(AdPlacement.WF));
        Assert.False(due.CanShowOfflineModeAd(AdPlacement.WF)); // due, but not loaded yet
        stage.Wait(2);
        Assert.Equal([true, false], Ask(2, () => due.CanShowOfflineModeAd(AdPlacement.WF)));

        Data.PlayerProfileData.newUser = 1; // is left in peace for his first matches, which count
        rules.starterPackAds.pre = 3;
        Assert.Equal([false, false, false], Ask(3, () => due.CanShowOfflineModeAd(AdPlacement.RTB)));
        stage.App.Settings.Set(Constant.prefasInGameCount, 3);
        Assert.Equal([true, false, true], Ask(3, () => due.CanShowOfflineModeAd(AdPlacement.RTB)));

        Assert.Equal([false, false], Ask(2, () => due.CanShowTrickShotAd(false)));
        Assert.Equal([false, true, false], Ask(3, () => due.CanShowTrickShotAd(true)));
    });

    [Theory]
    [InlineData(2, false)]
    [InlineData(3, true)]
    [InlineData(4, false)]
    [InlineData(25, true)]
    public void The_starter_pack_is_offered_after_certain_matches(int matches, bool offered) => stage.App.Do(() =>
    {
        var hub = GameManager.Instance;
        hub.isFetchedEquipment = hub.isFetchedStarterPack = true;
        Data.appJSONData.settings.starter_pack = 1;
        Data.appJSONData.ads_setting.starterPackAds.starterPack = [3, 10, 20];
        stage.App.Settings.Set(Constant.prefasInGameCount, matches);
        Assert.Equal(offered, Data.checkAdForShowing.CanShowStarterPack());
    });

    static bool[] Ask(int times, Func<bool> question) => [.. Enumerable.Range(0, times).Select(_ => question())];
}
