/*
 * Checks that spoiled or outdated data, kept on the device or sent by the server, does no lasting
 * harm. Most of the tests plant something bad, in the settings, in an answer or in the profile,
 * then restart the game or ask the server again and look at what is left. Planted data has to be
 * written to the settings or saved, since a restart begins from what is stored. Others tell a
 * token that is really withdrawn from a mere refusal, which lead to different screens.
 */
using System.Text.RegularExpressions;

namespace Strivane.Game.Tests;

/// <summary>What a server has once said mustn't outlast it.</summary>
public partial class HealingTests
{
    /// <summary>
    /// A key fits here only if its kept text holds a number that isn't a version; otherwise nothing
    /// could be altered and the check before the second restart would fail.
    /// </summary>
    static readonly string[] tables =
    [
        Constant.appJSONData, Constant.prefSpinWheelData, Constant.prefasOnlineLobbyData,
        Constant.prefMenuAdData, Constant.prefMenuAdCashData, Constant.prefasTeamupIAPData, Constant.prefasOnlineEquipmentData,
        Constant.prefasDailyRewardJsonV2, Constant.prefasLocalModeReward,
        Constant.prefasSandboxData, Constant.prefasOfflinePowerupJSON, Constant.prefasStoreData, Constant.giftConfig,
    ];

    static DataManager Data => GameManager.Instance.dataManager;

    static Dictionary<string, string> Kept(TestGame game) => tables.ToDictionary(key => key, key => game.App.Settings.GetString(key));

    [Fact]
    public void Every_kept_table_is_the_servers_again_after_a_start_although_its_version_is_the_same()
    {
        using var world = new World(out var ann);
        ann.Wait(2);
        // The honest texts are taken after a restart too, so that both sides of the comparison
        // have gone through the same start.
        ann.Restart();
        ann.Wait(4);
        var honest = Kept(ann);
        // Turns "amount":25 into "amount":7 and [5,10] into [7,7], but leaves "version":3 alone. A
        // game that trusted the equal version would therefore keep the sevens.
        foreach (var (key, text) in honest) ann.App.Settings.Set(key, Figures().Replace(text, "7"));
        Assert.All(honest, kept => Assert.NotEqual(kept.Value, ann.App.Settings.GetString(kept.Key)));

        ann.Restart();
        ann.UntilOnline();
        ann.Wait(4);
        var healed = Kept(ann);
        Assert.All(honest, kept => Assert.Equal(kept.Value, healed[kept.Key]));
    }

    /// <summary>
    /// The kept settings bar this very version in three ways and name a probe that can't be
    /// reached. Without a server nothing can replace them, and still the player must get into a
    /// game against the computer.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_kept_bar_and_a_probe_that_leads_nowhere_keep_nobody_out(bool isServerThere)
    {
        using var world = new World(out var ann);
        ann.Do(() =>
        {
            var barred = Data.appJSONData;
            List<string> us = [NetworkConstant.GetAppVersionCode()];
            barred.settings.is_under_maintenance = us;
            barred.updateSetting.forceUpdate.is_update = us;
            barred.updateSetting.hardUpdate.is_update = us;
            barred.pingPong = new() { isOn = 1, url = "http://nowhere.example/", delay = 0 };
            ann.App.Settings.Set(Constant.appJSONData, Json.Write(barred));
        });
        // Stopped before the restart, so that the new run never gets a fresh table.
        if (!isServerThere) world.Stop();
        ann.Restart();
        ann.Wait(5);
        Assert.Equal((isServerThere, false), (ann.IsConnected, ann.Do(() => SessionManager.Instance.IsHardUpdateAvailable())));
        ann.Click(isServerThere ? "Btn1v1" : "BtnVsComputer");
        ann.See(isServerThere ? "NewLobby" : "GameTypePannel");
    }

    [Fact]
    public void An_owners_wrong_probe_is_asked_only_now_and_then_and_an_open_line_counts_for_more()
    {
        using var world = new World();
        // The path is relative, so the probe comes to the test's own server and can be counted. A
        // delay of 2 over a wait of 10 makes about 5 requests, hence the range of 3 to 7.
        world.Switches.Configure(new { pingPong = new { isOn = 1, url = "/nowhere", delay = 2 } });
        var ann = world.SignIn("Annika");
        ann.Wait(10);
        Assert.True(ann.Do(() => ThirdParty.Instance.IsInternetAvailable()));
        Assert.InRange(world.Asked("/nowhere"), 3, 7);
    }

    /// <summary>
    /// Here the server no longer knows the token, so the game goes to the sign-in. In the next test
    /// a single call is refused while the token is still good, and that asks for PanelAuthorization
    /// instead.
    /// </summary>
    [Fact]
    public void A_token_that_is_withdrawn_in_the_middle_of_a_run_leads_to_the_sign_in()
    {
        using var world = new World(out var ann);
        ann.Change(player => world.Server.Tokens.Withdraw(player));
        ann.Do(() => SessionManager.Instance.GetProfile());
        ann.See("SelectLoginScreen");
        ann.Wait(3);
        Assert.Null(ann.Shown("PanelAuthorization"));
    }

    [Fact]
    public void A_game_that_the_server_refuses_may_finish_a_match_against_the_computer()
    {
        using var world = new World(out var ann);
        ann.Click("BtnVsComputer");
        ann.Click("btn_Play");
        ann.Until(static () => GameUtility.GetActiveScene() == Carrom.SceneState.COMPUTER);
        world.Switches.Answer(NetworkConstant.getProfile, 401, "{}");
        ann.Do(() => SessionManager.Instance.GetProfile());
        ann.Until(() => PopupPriority.Instance!.IsAskedFor(PriorityPanelState.PanelAuthorization));
        // Asked for but not shown: the panel has to wait while the match runs, and appears once
        // the menu is loaded.
        ann.Wait(3);
        Assert.Null(ann.Shown("PanelAuthorization"));
        ann.Do(() => ann.App.Scenes.Load("IntroScene"));
        ann.See("PanelAuthorization");
    }

    [Fact]
    public void No_answer_sets_what_only_this_machine_may_and_one_impossible_count_spoils_nothing()
    {
        using var world = new World(out var ann);
        ann.Wait(2);
        var token = ann.Profile.s_access_token;
        // The first row of fields belongs to the device, and an answer must not touch them. The
        // second holds counts whose plain sum would overflow an int.
        world.Switches.Answer(NetworkConstant.getProfile, 200, """
            {"s":200,"d":{
            "offlineCoins":-800,"offlineSent":{"Key":"k","coins":-800},"isDataChanged":true,"s_access_token":"x","loginType":0,
            "tsLevelStars":[3,2147483647,2147483647,-5],"sandbox":{"pucks":{"white":2147483647,"black":2147483647,"queen":1}}}}
            """);
        ann.Do(() => SessionManager.Instance.GetProfile());
        ann.Wait(1);
        var profile = ann.Profile;
        Assert.Equal((0, false, token, LoginType.GuestLogin, true),
            (profile.offlineCoins, profile.isDataChanged, profile.s_access_token, profile.loginType, profile.offlineSent == null));
        // The stars add up to 9 as 3 + 3 + 3 + 0, each level held between 0 and 3. The white pucks
        // come out as 9 as well.
        ann.Do(() => Assert.Equal((9, 9), (TrickShotProgress.Total, SandboxAPI.Instance.Available.White)));
        // A restart gives the game the chance to report offline coins; the server still having
        // 1000 shows that the -800 never got there.
        ann.Restart();
        ann.Wait(5);
        Assert.Equal(1000, ann.Player.Coins);
    }

    /// <summary>
    /// Minus two billion coins can never be accepted, so the report is thrown away with its wins,
    /// or it would be sent at each start. The 40 coins meet one answer of 400, stay, and are paid
    /// at the next attempt.
    /// </summary>
    [Fact]
    public void A_report_that_no_server_would_take_is_dropped_and_one_that_was_merely_refused_is_not()
    {
        using var world = new World(out var ann);
        ann.Do(() => Play(-2_000_000_000, wins: 3));
        ann.Restart();
        ann.UntilOnline();
        Assert.Equal((1000, 0), (ann.Do(() => Data.GetCoins()), ann.Profile.offlineCOMBWW));

        world.Switches.Answer(NetworkConstant.offlineSync, 400, "{}");
        ann.Do(() => Play(40, wins: 1));
        ann.Do(() => SessionManager.Instance.OfflineDataSynching());
        ann.Wait(1);
        Assert.Equal((1000, 40), (ann.Player.Coins, ann.Profile.offlineCoins));
        ann.Do(() => SessionManager.Instance.OfflineDataSynching());
        ann.Until(() => (ann.Player.Coins, ann.Profile.offlineCoins) == (1040, 0));

        static void Play(int coins, int wins)
        {
            Data.PlayerProfileData.offlineCoins = coins;
            Data.PlayerProfileData.offlineCOMBWW = wins;
            // Saved at once, as the restart would otherwise lose the figures.
            Data.SavePlayerProfile();
        }
    }

    /// <summary>All numbers but those of versions.</summary>
    [GeneratedRegex("""(?<!(version|conf_ver)":"?)(?<=[:\[,])-?\d+(\.\d+)?(?=[,}\]])""")]
    private static partial Regex Figures();
}
