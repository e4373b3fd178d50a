/*
 * Checks what FirebaseManager and its neighbours send to the analytics service and what
 * AnalyticsLogCapture keeps as text. A LocalAnalytics whose start hangs on a task takes the place
 * of the stage's own service, so a test decides when, and whether, the service comes up. Do runs a
 * report inside the app, Start completes the task and lets the app take a step, and Sent shows the
 * events that arrived. Reports made before Start show what is kept, and those after it what is
 * sent at once.
 */
using Strivane.Carrom;
using static Strivane.Game.FirebaseManager;

namespace Strivane.Game.Tests;

/// <summary>What reaches the analytics service and the capture.</summary>
public sealed class ReportTests : IDisposable
{
    /// <summary>
    /// Unfinished until a test completes it, which works only once: a second SetResult would throw.
    /// A test therefore calls Start once or sets an outcome of its own, never both.
    /// </summary>
    readonly TaskCompletionSource<DependencyStatus> starting = new();
    readonly LocalAnalytics service;
    readonly TestStage stage = new(GameServices.Start);

    public ReportTests()
    {
        service = new LocalAnalytics { Starting = starting.Task };
        // Put in before the step below, so that the manager meets this service and its pending
        // start when the app runs.
        stage.App.Get<FirebaseManager>().Service = service;
        stage.Step();
    }

    public void Dispose() => stage.Dispose();

    /// <summary>An operation, the event as it is sent, and its captured line.</summary>
    public static TheoryData<Action<FirebaseManager>, string, string> Reports => new()
    {
        {
            it => it.FireModeType("OMP"),
            "mode_type(Enter_mode=OMP)",
            "ANALYTICS : event=mode_type, param=Enter_mode, key=OMP"
        },
        {
            it => it.FireLoginGuest(),
            "login_guest()",
            "ANALYTICS : event=login_guest"
        },
        {
            it => it.FireOnlineWon(false, 3),
            "mode_status(Mode_Status=OMP-Black&White-R3-Win)",
            "ANALYTICS : event=mode_status, param=Mode_Status, key=OMP-Black&White-R3-Win"
        },
        {
            it => it.FireEarnCoins("IAP", 500),
            "soft_currency(value=500, source_soft_currency=IAP)",
            "ANALYTICS : event=soft_currency, param=source_soft_currency, key=IAP, value=500"
        },
        {
            it => it.FireReferNEarnVirtualCurrency("x", 5),
            "soft_currency(source_soft_currency=x, value=5)",
            "ANALYTICS : event=soft_currency, param=source_soft_currency, key=x, value=5"
        },
        {
            it => it.FireLevelUpEvent(4),
            "level_up(level=4)",
            "ANALYTICS : event=level_up, param=level, key=4"
        },
        {
            it => it.FireChestOpen("treasure_GOLD"),
            "chest_open(value=chest_open, chest_open=treasure_GOLD)",
            "ANALYTICS : event: chest_open, param: chest_open, key:treasure_GOLD"
        },
        {
            it => it.FireFullyUnlockItem(EquipmentItemType.STRIKER, EuipmentCardStatus.RARE, "Comet", 9),
            "chest_unlock_items(value=9, chest_unlock_items=unlock_striker_Comet_rare_level_1)",
            "ANALYTICS : event: chest_unlock_items param: chest_unlock_items, key: unlock_striker_Comet_rare_level_1  "
        },
        {
            it => it.FireGift(7, true, "2", 10, 0),
            "soft_currency(sink_soft_currency=send_gift_7_send_all_1_1v1_B&W_R2, value=30)",
            "ANALYTICS: event=soft_currency, param=sink_soft_currency, key=send_gift_7_send_all_1_1v1_B&W_R2, value=30"
        },
        {
            it => it.FireGoalEvent("chest_open", "chest_open", "k", 0),
            "chest_open(chest_open=k)",
            "ANALYTICS : event=chest_open, param=chest_open, key=k"
        },
        {
            it => it.FireGoalEvent("chest_open", "chest_open", "k", 5),
            "chest_open(value=5, chest_open=k)",
            "ANALYTICS : event=chest_open, param=chest_open, key=k, value=5"
        },
        {
            it => it.FireInboxNews(InboxNewsType.Update, "any", true),
            "inbox(inbox=news_update_True)",
            "ANALYTICS: event=inbox, param=inbox, key = news_update_True"
        },
        {
            it => it.FireReferNEarn(ReferralType.ShareBtn, ReferralRedirectType.Direct),
            "refer_earn(refer_earn=refer_share_button)",
            "ANALYTICS : event=refer_earn,param=refer_earn,key=refer_share_button"
        },
        {
            it => it.FireTrickShotStartEvent(0),
            "trickshot(Trickshot=Trickshot-start-L1)",
            "ANALYTICS : event=trickshot, param=Trickshot, key=Trickshot-start-L1"
        },
        {
            it => it.FireTrickShotModeCount(499),
            "mode_count(All_Modes=Trick-496-500)",
            "ANALYTICS : event=mode_count, param=All_Modes, key=Trick-496-500"
        },
        {
            it => it.FireSandboxFtue(true, SandboxFtueState.Skip),
            "sandbox_mode(sandbox_mode=13puck_ftue_skip)",
            "ANALYTICS: event: sandbox_mode, param: sandbox_mode, key: 13puck_ftue_skip"
        },
        {
            it => it.LogPaidAdImpression(new(12, "EUR", PrecisionType.Precise), "unit", "House"),
            "paid_ad_impression(valuemicros=12, currency=EUR, precision=Precise, adunitid=unit, network=House)",
            "ANALYTICS : event: paid_ad_impression, ValueMicros: 12, Precision: Precise, Currency: EUR, AdUnitId:unit, Network: House"
        },
    };

    /// <summary>
    /// The rows hold delegates, which test discovery can't serialise, so they are read only when
    /// the test runs. Indexes in them count from zero: trick shot 499 is level 500 and falls into
    /// the block of five 496-500.
    /// </summary>
    [Theory, MemberData(nameof(Reports), DisableDiscoveryEnumeration = true)]
    public void A_report_is_sent_and_captured(Action<FirebaseManager> report, string sent, string captured)
    {
        Start();
        Do(report);
        Assert.Equal([sent], Sent);
        // Only the last line is compared, so lines captured earlier don't disturb the test. The
        // text is fixed to the blank, uneven spacing included, so a tidied format breaks the rows.
        Assert.Equal(captured, stage.App.Do(() => AnalyticsLogCapture.logs)[^1]);
    }

    [Fact]
    public void Before_the_start_reports_are_lost_written_down_or_kept()
    {
        Do(it => it.FireOnlineWon(true, 1)); // leaves no trace
        Do(it => it.FireOMPExit(true, "1")); // only a line
        Do(it => it.FireEarnCash("IAP", 5));
        Do(it => it.FireFTUELoginBonus(LoginBonus.Google));
        // Four reports leave three lines: the first leaves none, the other three one each.
        Assert.Equal(3, stage.App.Do(() => AnalyticsLogCapture.logs.Count));
        Assert.Empty(Sent);
        Start();
        // Of those three, only the last two were kept for the service, and they go out in the
        // order in which they were made.
        Assert.Equal(["hard_currency(value=5, source_hard_currency=IAP)", "ftue_events(ftue=google_connect_bonus)"], Sent);
    }

    [Theory]
    [InlineData("13", null)]
    [InlineData("14", "new_equipment(equipment_new=avatar_using_Sage_EPIC)")]
    [InlineData("https://a.example/me", null)]
    public void An_avatar_in_use_is_reported_with_its_rarity(string picture, string? sent)
    {
        Start();
        Do(it =>
        {
            var data = GameManager.Instance.dataManager;
            // Avatar 13 has neither title nor card set and yields no event. Avatar 14 has both,
            // and they make up the end of the key, Sage_EPIC.
            data.equipmentDataRoot.d.avatars = [new() { id = 13 }, new() { id = 14, title = "Sage", card = (int)EuipmentCardStatus.EPIC }];
            // The picture is either the id of an avatar or a web address. An address matches no
            // avatar, so nothing is sent.
            data.PlayerProfileData.s_profile = picture;
            it.FireAvatarSelected();
        });
        // SingleOrDefault gives null when nothing was sent and throws on more than one event, so a
        // double report fails too.
        Assert.Equal(sent, Sent.SingleOrDefault());
    }

    [Fact]
    public void What_has_no_event_is_not_reported()
    {
        Start();
        // Values for which no event exists are passed over in silence. Only the unknown report
        // reason further down throws.
        Do(it => it.FireSandboxAddPuck(3, true));
        Do(it => it.FireReferTap(ReferralRedirectType.Direct));
        Do(it => it.FireInboxTap(InboxTapType.CommunityFB));
        Do(it => it.FireFirstTurnAdvantageWin(FirstTurnAdvantageGameType.VIP));
        Do(it => it.FireGoalEvent("", "p", "k", 1));
        // Caught inside the operation, so the exception doesn't leave the app's own call.
        Do(it => Assert.Throws<ArgumentOutOfRangeException>(() => it.FireReportPlayer((ReportPlayerType)9)));
        Assert.Empty(Sent);
    }

    [Fact]
    public void The_first_ten_matches_are_counted()
    {
        Do(it => it.FireFirstTenGamesStart()); // the service isn't up: neither counted nor reported
        Start();
        // No match has been counted yet, so this end sends nothing.
        Do(it => it.FireFirstTenGamesEnd());
        // Twelve starts, of which the last two lie beyond the limit and send nothing. The argument
        // is appended to the key as it stands.
        for (var i = 0; i < 12; i++) Do(it => it.FireFirstTenGamesStart("_VIP_loung"));
        Do(it => it.FireFirstTenGamesEnd());
        // Ten starts and the one end after them. That the first is game_1 shows that the start
        // made before the service was up didn't count.
        Assert.Equal(11, Sent.Count);
        Assert.Equal("first_10_games(first_games=game_1_start_VIP_loung)", Sent[0]);
        Assert.Equal("first_10_games(first_games=game_10_end)", Sent[^1]);
    }

    [Fact]
    public void The_first_run_ends_once_and_the_player_is_named_when_he_changes()
    {
        Start();
        Do(it => it.FireFirstTimeFTUE("first_open"));
        Do(it => it.SetFTUEFinished());
        // Once the first run is marked as finished, its events are no longer sent, so only
        // first_open remains.
        Do(it => it.FireFirstTimeFTUE("ftue_end"));
        Assert.Equal(["ftue_events(ftue=first_open)"], Sent);

        Do(it => it.FireUserID("anna"));
        stage.App.Settings.Set("", "bert");
        Do(it => it.FireUserID("bert"));
        Assert.Equal("anna", service.UserId);
    }

    [Fact]
    public void The_events_module_counts_the_runs_in_which_it_is_on() => stage.App.Do(() =>
    {
        var profile = GameManager.Instance.dataManager.PlayerProfileData;
        void Init(string token) => StrivaneAllEvents.InitProcess(token, profile, GameManager.Instance, "");
        // Comes before the module is switched on and must not count.
        Init("token");
        StrivaneAllEvents.SetModuleStatus(1);
        Init("");
        Assert.Equal(0, StrivaneAllEvents.ReopenCount);
        Init("token");
        Init("token");
        // Two calls in a row bring the count to 1, not 2.
        Assert.Equal(1, StrivaneAllEvents.ReopenCount);
    });

    [Theory]
    [InlineData(SceneState.COMPUTER, 1, "Comp-Shown-Pre", "Comp-Shown-Pre")]
    [InlineData(SceneState.COMPUTER, 2, "Comp-Shown-Pre", "Comp-Shown-Post")]
    [InlineData(SceneState.OMP, 2, "OMP-Fetch-Post", "OMP-Shown-Post")]
    [InlineData(SceneState.SANDBOX, 2, "sandbox_mode_pre", "sandbox_mode_post")]
    [InlineData(SceneState.TEAMUP, 2, null, "Teamup-Shown-Post")]
    [InlineData(SceneState.TEAMUP, 1, null, null)]
    public void A_full_screen_advert_is_reported_by_the_mode_that_it_interrupts(SceneState scene, int value, string? before, string? after)
    {
        Start();
        stage.App.Do(() =>
        {
            // The report before the advert takes no argument and reads the mode from this shared
            // state, so it has to be set first. The one after it is given the mode, and with it
            // the value that decides between Pre (1) and Post (2).
            GameUtility.currentSceneState = scene;
            InterstitialAnalytics.FireBeforeInterstitialAdOpen();
            InterstitialAnalytics.FireAfterInterstitialAdOpen(value, scene);
        });
        // A null stands for a report that isn't sent and is left out of the expected list. Team-up
        // with value 1 expects no event at all.
        Assert.Equal(new[] { before, after }.OfType<string>().Select(key => $"interstitial_ads(Interstitial_Ads={key})"), Sent);
    }

    [Fact]
    public void The_capture_is_written_when_the_game_is_quit()
    {
        // The service never starts here, so the file must come from the capture and not from what
        // was sent.
        Do(it => it.FireModeType("P&P"));
        // The file is read only after the app has quit and been disposed of, since quitting is
        // what writes it.
        stage.App.Quit();
        stage.App.Dispose();
        var stored = File.ReadAllLines(Path.Combine(stage.App.Folder, "AnalyticsLogs.txt"));
        Assert.Equal(["ANALYTICS : event=mode_type, param=Enter_mode, key=P&P"], stored);
    }

    [Theory]
    [InlineData("available", true)]
    [InlineData("missing", false)]
    [InlineData("failed", false)]
    [InlineData("cancelled", false)]
    public void Only_a_service_that_is_available_brings_reports_crash_keys_and_a_push_token(string outcome, bool starts)
    {
        // Made while the start is still open, so it is kept. It goes out only if the service turns
        // out to be available.
        Do(it => it.FireEarnCash("IAP", 5));
        // A start can miss in three ways: the task fails, is cancelled, or ends well with the
        // answer Missing. None of them may bring up the service or break the app's steps.
        if (outcome == "failed") starting.SetException(new IOException());
        else if (outcome == "cancelled") starting.SetCanceled();
        else starting.SetResult(starts ? DependencyStatus.Available : DependencyStatus.Missing);
        stage.Step(3);

        var hasKeys = stage.App.Get<LocalCrashReporter>().Keys.Count == 5;
        // The three effects go together: with an available service the kept report is sent, five
        // crash keys are set and a push token is stored; otherwise none of this happens.
        Assert.Equal((starts, starts, starts), (Sent.Count == 1, hasKeys, stage.App.Settings.Has(Constant.prefasFCMDeviceToken)));
    }

    /// <summary>
    /// Builds a new list from the service's events at each call, with each event as the text that
    /// it gives of itself, such as "level_up(level=4)".
    /// </summary>
    IReadOnlyList<string> Sent => [.. service.Events.Select(data => $"{data}")];

    /// <summary>
    /// Looks up the manager inside the app's call, because GameManager.Instance is meant to be read
    /// there.
    /// </summary>
    void Do(Action<FirebaseManager> report) => stage.App.Do(() => report(GameManager.Instance.firebaseManager));

    void Start()
    {
        starting.SetResult(DependencyStatus.Available);
        // The manager acts on the finished task only when the app steps. Without this the reports
        // that follow would still count as made before the start.
        stage.Step();
    }
}
