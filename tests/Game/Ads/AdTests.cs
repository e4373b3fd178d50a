using static Strivane.Game.AdStatus;

namespace Strivane.Game.Tests;

/// <summary>Adverts as the game asks for them, served by the house's network.</summary>
public sealed class AdTests : IDisposable
{
    readonly TestStage stage = new(static app =>
    {
        GameServices.StartPastSignIn(app);
        GameManager.Instance.isAppJSONDataFetched = true;
    });
    readonly List<AdStatus> heard = [];

    public void Dispose() => stage.Dispose();

    AdController Ads => stage.App.Get<AdController>();
    HouseAds House => stage.App.Get<HouseAds>();
    DataManager Data => stage.App.Get<DataManager>();
    void Listen(AdStatus status) => heard.Add(status);

    const int First = 0, Second = 2;

    public static TheoryData<int, AdType, string, AdStatus[]> Outcomes => new()
    {
        { First, AdType.VIDEO, "watched", [OPENED, REWARDED, CLOSED] },
        { First, AdType.VIDEO, "closed early", [OPENED, CLOSED] },
        { First, AdType.VIDEO, "no fill", [FAILED_TO_LOAD] },
        { First, AdType.VIDEO, "load error", [FAILED_TO_LOAD] },
        { First, AdType.VIDEO, "load unanswered", [FAILED_TO_LOAD] },
        { First, AdType.VIDEO, "offline", [FAILED_TO_LOAD] },
        { First, AdType.VIDEO, "show error", [FAILED_TO_SHOW] },
        { First, AdType.VIDEO, "show unanswered", [FAILED_TO_SHOW] },
        { First, AdType.VIDEO, "offline at the end", [OPENED, REWARDED, CLOSED] },
        { Second, AdType.VIDEO, "watched", [OPENED, REWARDED, CLOSED] },
        { Second, AdType.VIDEO, "closed early", [OPENED, CLOSED] },
        { Second, AdType.VIDEO, "no fill", [FAILED_TO_LOAD] },
        { Second, AdType.VIDEO, "load error", [FAILED_TO_LOAD] },
        { Second, AdType.VIDEO, "load unanswered", [FAILED_TO_LOAD] },
        { Second, AdType.VIDEO, "offline", [FAILED_TO_LOAD] },
        { Second, AdType.VIDEO, "show error", [FAILED_TO_LOAD] },
        { Second, AdType.VIDEO, "show unanswered", [FAILED_TO_SHOW] },
        { Second, AdType.VIDEO, "offline at the end", [OPENED, CLOSED] },
        { First, AdType.INTERSTITIAL, "watched", [OPENED, CLOSED] },
        { First, AdType.INTERSTITIAL, "no fill", [FAILED_TO_LOAD] },
        { First, AdType.INTERSTITIAL, "load unanswered", [FAILED_TO_LOAD] },
        { First, AdType.INTERSTITIAL, "offline", [FAILED_TO_LOAD] },
        { First, AdType.INTERSTITIAL, "show error", [FAILED_TO_SHOW] },
        { First, AdType.INTERSTITIAL, "show unanswered", [FAILED_TO_SHOW] },
        { Second, AdType.INTERSTITIAL, "watched", [OPENED, CLOSED] },
        { Second, AdType.INTERSTITIAL, "load error", [FAILED_TO_LOAD] },
        { Second, AdType.INTERSTITIAL, "show error", [FAILED_TO_LOAD] },
        { Second, AdType.INTERSTITIAL, "show unanswered", [FAILED_TO_SHOW] },
        { Second, AdType.INTERSTITIAL, "offline at the end", [OPENED, CLOSED] },
    };

    [Theory]
    [MemberData(nameof(Outcomes))]
    public void Every_caller_hears_one_end_and_the_network_serves_again_afterwards(
        int network, AdType type, string fate, AdStatus[] told) => stage.App.Do(() =>
    {
        var config = Data.appJSONData.ads_setting.getAdsConfig;
        config.rv_seq = [network];
        config.interstitial_seq = [network];
        Meet("no fill", AdNetworkMood.HasNothing);
        Meet("load error", AdNetworkMood.Fails);
        Meet("load unanswered", AdNetworkMood.NeverAnswers);
        Connect(fate != "offline");
        stage.Wait(2);
        Meet("show error", AdNetworkMood.Fails);
        Meet("show unanswered", AdNetworkMood.NeverAnswers);
        if (type == AdType.VIDEO) Ads.ShowRewardedVideo(Listen);
        else Ads.ShowInterstitial(Listen);
        stage.Wait(4);
        Ads.LoadAd(type); // somebody else's load takes nothing from this caller
        stage.Step(2);
        if (fate == "offline at the end") Connect(false);
        if (fate != "closed early") stage.Wait(1.5f);
        if (stage.Shown($"Ad_{type}/btn_Close") is { } close) stage.Tap(close);
        stage.Wait(40);

        House.Mood = AdNetworkMood.Serves;
        Connect(true);
        Ads.LoadAd(type);
        stage.Wait(12);
        Assert.Equal(told, heard.Where(static status => status is not (REQUESTED or LOADED)));
        Assert.Null(stage.Shown($"Ad_{type}"));
        Assert.True(Ads.IsAdAvailable(type));

        void Meet(string trouble, AdNetworkMood mood) => House.Mood = fate == trouble ? mood : House.Mood;
        void Connect(bool isOnline) => stage.App.Get<InternetCheck>().currentNetworkStatus(isOnline ? "true" : "false");
    });

    [Fact]
    public void The_back_key_closes_an_interstitial_and_costs_no_reward() => stage.App.Do(() =>
    {
        stage.Wait(2);
        Ads.ShowInterstitial(Listen);
        stage.See("Ad_INTERSTITIAL");
        stage.Back();
        Ads.ShowRewardedVideo(Listen);
        stage.See("Ad_VIDEO");
        stage.Back();
        stage.Wait(7);
        Assert.Equal([OPENED, CLOSED, OPENED, REWARDED, CLOSED], heard.Where(static status => status is not (REQUESTED or LOADED)));
    });

    [Fact]
    public void No_video_opens_on_somebody_who_has_given_up() => stage.App.Do(() =>
    {
        Ads.ShowRewardedVideo(Listen);
        Ads.UnRegisterCallBack(Listen);
        stage.Wait(30);
        Assert.Null(stage.Shown("Ad_VIDEO"));
    });

    [Theory]
    [InlineData("BtnAllow", true)]
    [InlineData("BtnDeny", false)]
    public void The_question_comes_with_the_first_video_and_again_from_the_settings(string answer, bool isAllowed) => stage.App.Do(() =>
    {
        LocalConsent.Forget(stage.App.Settings);
        stage.App.Settings.Set(Constant.prefasInGameCount, 3);
        stage.App.Scenes.Load("IntroScene");
        stage.Wait(5);
        Assert.Null(stage.Shown("ConsentForm"));
        Assert.False(Ads.IsAdAvailable(AdType.BANNER));
        Assert.False(stage.App.Get<PrimaryAdHandler>().IsInitialized());

        LoadingHandler.Instance.ShowLoading();
        Ads.ShowRewardedVideo(Listen);
        stage.Wait(30);
        stage.Back();
        Assert.Null(stage.Shown("Ad_VIDEO"));
        stage.Click(answer);
        stage.See("Ad_VIDEO");
        stage.Click("Ad_VIDEO/btn_Close");
        stage.Until(() => Ads.IsAdAvailable(AdType.RECTANGLE));
        Assert.Equal((isAllowed, true), (stage.App.Get<LocalConsent>().IsAllowed, Ads.canShowPrivacyOptionsBtn));

        Ads.onClickPrivacyOptions.Raise();
        stage.Click(isAllowed ? "BtnDeny" : "BtnAllow");
        Assert.Equal(!isAllowed, stage.App.Get<LocalConsent>().IsAllowed);
    });

    [Fact]
    public void Where_only_the_first_network_has_videos_the_question_comes_by_itself() => stage.App.Do(() =>
    {
        LocalConsent.Forget(stage.App.Settings);
        Data.appJSONData.ads_setting.getAdsConfig.rv_seq = [0, 1];
        stage.App.Settings.Set(Constant.prefasInGameCount, 3);
        stage.App.Scenes.Load("IntroScene");
        stage.Click("BtnDeny");
        stage.Until(static () => RewardVideo.IsReady);
    });

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_screen_takes_along_a_video_that_still_waits_for_consent(bool isDestroyed) => stage.App.Do(() =>
    {
        LocalConsent.Forget(stage.App.Settings);
        stage.Until(static () => RewardVideo.IsReady);
        var screen = stage.App.Root.Add(new Node("Screen"));
        var ends = new List<string>();
        screen.Add(new RewardVideo()).Watch("", () => ends.Add("paid"), () => ends.Add("not paid"));
        stage.See("ConsentForm");
        Assert.True(LoadingHandler.Instance.IsScreenOpen());
        HeaderNotificationManager.Instance.CheatData();
        stage.Wait(1);
        Assert.Null(stage.Shown("AddBuddyNotification"));

        if (isDestroyed) screen.Destroy();
        else screen.Active = false;
        stage.Click("BtnDeny");
        stage.Wait(25);
        Assert.Equal((false, null), (LoadingHandler.Instance.IsScreenOpen(), stage.Shown("Ad_VIDEO")));
        Assert.Equal(isDestroyed ? [] : ["not paid"], ends);
    });

    [Theory]
    [InlineData(0, Outcome.Refusal, true)]
    [InlineData(1, Outcome.Success, true)]
    [InlineData(1, Outcome.Refusal, false)]
    [InlineData(1, Outcome.NoAnswer, false)]
    public void A_failed_consent_stops_the_first_network_only(int isAsked, Outcome outcome, bool starts) => stage.App.Do(() =>
    {
        Data.appJSONData.ads_setting.admob_gdpr_on = isAsked;
        stage.App.Get<LocalConsent>().Outcome = outcome;
        stage.Wait(3);
        Assert.Equal((starts, starts && isAsked == 1), (Ads.IsAdAvailable(AdType.RECTANGLE), Ads.canShowPrivacyOptionsBtn));
        Assert.True(Ads.IsAdAvailable(AdType.VIDEO));
    });

    [Theory]
    [InlineData(60, AdNetworkMood.Serves, true)]
    [InlineData(61, AdNetworkMood.Serves, false)] // all is loaded anew first
    [InlineData(10, AdNetworkMood.Fails, false)]
    [InlineData(10, AdNetworkMood.NeverAnswers, false)]
    public void Coming_back_may_bring_an_advert_and_never_leaves_the_game_mute(
        int away, AdNetworkMood mood, bool isShown) => stage.App.Do(() =>
    {
        var rules = Data.appJSONData.ads_setting;
        var now = new DateTime(2026, 5, 1);
        rules.appOpenAd = 1;
        rules.adRefreshStats.adrefresh_check = 1;
        stage.App.Clock = () => now;
        stage.Wait(2);
        Return(1); // the consent's skip
        Assert.Null(stage.Shown("Ad_APP_OPEN"));
        Ads.ShowBanner(AdType.BANNER);
        House.Mood = mood;
        Return(away);
        Assert.Equal(isShown, stage.Shown("Ad_APP_OPEN") != null);
        if (isShown)
        {
            Assert.Equal((true, false), (stage.App.Sound.Held, Ads.isBannerShowing));
            stage.Click("btn_Close");
        }
        stage.Wait(6);
        Assert.Equal((false, true, false), (stage.App.Sound.Held, Ads.isBannerShowing, GameUIHandler.instance.IsShowingLoader()));
        Assert.True(Ads.IsAdAvailable(AdType.VIDEO, AdHandlerPlacements.PrimaryHigh));

        void Return(int seconds)
        {
            stage.App.Paused.Raise(true);
            now = now.AddSeconds(seconds);
            stage.App.Paused.Raise(false);
        }
    });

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
        config.banner_seq = [4, 1, 2, 0];
        config.banner_switch_interval = 3;
        Ads.ShowBanner(AdType.BANNER);
        Assert.True(Ads.IsBannerVisible(AdType.BANNER, AdHandlerPlacements.PrimaryCatch));
        stage.Wait(3.1f); // the best placement has loaded too, and takes over
        Assert.True(Ads.IsBannerVisible(AdType.BANNER, AdHandlerPlacements.PrimaryHigh));
        Ads.HideBanner(AdType.BANNER);
        Assert.False(Ads.isBannerShowing);

        config.rv_seq = [];
        Assert.False(Ads.IsAdAvailable(AdType.VIDEO));
        GameManager.Instance.isAppJSONDataFetched = false; // a kept configuration doesn't count
        Assert.True(Ads.IsAdAvailable(AdType.VIDEO));
    });

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_lesser_banner_gives_way_to_one_that_had_failed_unless_that_is_marked_as_the_high_one(bool isMarked) => stage.App.Do(() =>
    {
        stage.Wait(2);
        Data.appJSONData.ads_setting.getAdsConfig.banner_switch_interval = 3;
        var high = Ads.All().OfType<PrimaryBannerPlacement>().Single(place => place.Name == "BANNER_PrimaryHigh");
        high.isHighBanner = isMarked;
        high.DestroyBanner();
        House.Mood = AdNetworkMood.Fails;
        Ads.ShowBanner(AdType.BANNER);
        stage.Wait(4);
        House.Mood = AdNetworkMood.Serves;
        Ads.LoadAd(AdType.BANNER);
        stage.Wait(4);
        Assert.Equal((!isMarked, false), (high.isShowing, Ads.isBannerHighFailedToLoad));
    });

#if DEBUG
    [Fact]
    public void A_developer_looks_at_an_advert_by_a_button_that_only_the_debug_key_brings()
    {
        stage.App.Do(() => stage.App.Scenes.Load("IntroScene"));
        stage.See("BtnVip");
        Assert.Null(stage.Shown("AdTEST"));
        stage.App.Do(stage.App.DebugKey.Raise);
        stage.App.Do(() => ABProgressCanvas.instance.BtnCancel());
        stage.Click("AdTEST");
        stage.Wait(2);
        stage.Click("Body/BANNER");
        Assert.True(Ads.isBannerShowing);
        stage.Click("Body/INTERSTITIAL");
        stage.Until(() => stage.Says("OPENED"));
    }
#endif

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
