/*
 * Exercises GameManager and its dataManager in a running game: pucks and strikers, purses, bans,
 * rewards, sign-in, banners and the pause between challenges. xUnit makes a new instance for each
 * case, so each has its own stage with fresh services, and Dispose ends it. Play hands the hub to
 * a test's code inside App.Do. Tests in which time or a scene change matters split their work into
 * several Play calls and let the stage step or wait in between.
 */
using Strivane.Carrom;

namespace Strivane.Game.Tests;

public sealed class HubTests : IDisposable
{
    readonly TestStage stage = new(GameServices.Start);

    public void Dispose() => stage.Dispose();

    void Play(Action<GameManager> play) => stage.App.Do(() => play(GameManager.Instance));

    /// <summary>
    /// The player's own puck stands and the opponent's gives way: to the one below, or to 1 when
    /// both are 0. An id out of range or not a number counts as 0, so 999 and -4 both become 0 and
    /// the opponent gets 1.
    /// </summary>
    [Theory]
    [InlineData("2", "3", 2, 3)]
    [InlineData("\"2\"", "\"3\"", 2, 3)] // older tables name their equipment in texts
    [InlineData("2", "2", 2, 1)]
    [InlineData("1", "1", 1, 0)]
    [InlineData("999", "-4", 0, 1)]
    [InlineData("\"gold\"", "2", 0, 2)]
    public void Online_players_have_pucks_that_can_be_told_apart(string own, string opponent, int ownId, int opponentId) => Play(hub =>
    {
        GameProperties.StrOnlinePlayerId = "me";
        // The opponent comes first in the list, so the player must be found by user id and not by
        // position. His entry has no frame, which gives 0.
        hub.OMPPuckSelectionIDSetup(Json.Read<JoinGame.Data>(
            $$"""{"players":[{"userId":"you","puck":{{opponent}},"frame":"4"},{"userId":"me","puck":{{own}}}]}""").players);

        Assert.Equal((ownId, opponentId), (hub.ompUserPuckID, hub.ompOpponentPuckID));
        Assert.Equal((0, 4), (hub.ompPlayerFrameID, hub.ompOponentFrameID));
    });

    [Fact]
    public void The_computer_never_takes_the_players_puck() => Play(hub =>
    {
        var data = hub.dataManager;
        // The player's puck goes through 0 to 12 about fifteen times, so a choice that collides
        // only now and then would still be caught.
        for (var round = 0; round < 200; round++)
        {
            data.PlayerProfileData.puck = round % 13;
            hub.ComputerAIPuckSelection();
            Assert.NotEqual(hub.comUserPuckID, hub.comAIPuckID);
            // Puck 0 and the last one are outside the range from which the computer takes its
            // puck.
            Assert.InRange(hub.comAIPuckID, 1, data.GetSpriteCount(EquipmentItemType.PUCK) - 2);
        }

        // Once equipment is fetched, only active pucks count. The player has 1 and 2 is inactive,
        // so 0 remains as the last resort; as soon as 2 is active, it is preferred.
        hub.isFetchedEquipment = true;
        data.PlayerProfileData.puck = 1;
        data.equipmentDataRoot.d.pucks = [new() { active = 1 }, new() { active = 1 }, new()];
        hub.ComputerAIPuckSelection();
        Assert.Equal(0, hub.comAIPuckID);
        data.equipmentDataRoot.d.pucks[2].active = 1;
        hub.ComputerAIPuckSelection();
        Assert.Equal(2, hub.comAIPuckID);
    });

    /// <summary>
    /// Levels count from 1, with 0 taken as the first and 9 as the last of the two. Only whole tens
    /// matter: power 9 gives 0 and aim 29 gives 2, while 50 and 100 give 5 and 10, so the power
    /// becomes 28 + 0.35 × 5 = 29.75 and the aim factor 1.25.
    /// </summary>
    [Theory]
    [InlineData(5, 0, 1, 1)] // not in the catalogue: one unit above the minimum
    [InlineData(2, 1, 0, 2)]
    [InlineData(2, 2, 5, 10)]
    [InlineData(2, 9, 5, 10)]
    [InlineData(2, 0, 0, 2)]
    public void A_striker_shoots_by_the_whole_tens_of_its_level(int striker, int level, int power, int aim) => Play(hub =>
    {
        // The striker's power is written into the loaded engine's configuration, so an engine has
        // to exist before the call.
        hub.engine = Engine.Load(new MatchSettings());
        hub.dataManager.equipmentDataRoot.d.strikers =
            [new() { id = 2, level = 1, upgrades = [new() { power = 9, aim = 29 }, new() { power = 50, aim = 100 }] }];

        hub.SetSelectedStrikerPhysics(striker, level);

        Assert.Equal(28 + 0.35f * power, Engine.instance!.carromCustomPhyConfig.striker.mPower, 0.0001f);
        Assert.Equal(0.95f + 0.03f * aim, hub.AimLengthFactor, 0.0001f);
    });

    [Fact]
    public void A_known_striker_without_levels_changes_nothing() => Play(hub =>
    {
        hub.dataManager.equipmentDataRoot.d.strikers = [new() { id = 2 }];
        hub.SetSelectedStrikerPhysics(2, 3);
        // 0.9 is the factor from before the call; a computed one would be at least 0.95.
        Assert.Equal(0.9f, hub.AimLengthFactor);
    });

    [Fact]
    public void Purses() => Play(hub =>
    {
        // Both purses count together: 60 + 40 covers 100 but not 101. What is kept for the popup
        // is the missing amount, here 1, and not the price.
        hub.dataManager.PlayerProfileData.coins = 60;
        hub.dataManager.PlayerProfileData.offlineCoins = 40;

        Assert.True(hub.CheckForSufficientCoin(100, true));
        Assert.False(hub.isOutOfCoinPopUpOkButton);
        Assert.False(hub.CheckForSufficientCoin(101, false));
        Assert.Equal((1, false), (hub.requiredAmtOnLobbyJoin, hub.isCashNotEnoughPopup));
        Assert.False(hub.CheckForSufficientCash(5));
        // The same field now holds the missing cash, and the flag tells which of the two
        // currencies it means.
        Assert.Equal((5, true), (hub.requiredAmtOnLobbyJoin, hub.isCashNotEnoughPopup));
        Assert.False(hub.CheckForSufficientKey(1));
        Assert.Equal("Not enough keys!", hub.toastMsg.Text);
    });

    /// <summary>
    /// The permanent type is looked at first. 13 bans even after the end time, and "0" there keeps
    /// the temporary 3 from having effect. With no permanent type, 3 bans until its end, while 12
    /// doesn't ban from chat.
    /// </summary>
    [Theory]
    [InlineData("", "3", 60, true)]
    [InlineData("", "3", -60, false)]
    [InlineData("", "12", 60, false)]
    [InlineData("13", "", -60, true)]
    [InlineData("0", "3", 60, false)]
    public void Chat_bans(string permanent, string temporary, int secondsLeft, bool banned) => Play(hub =>
    {
        var end = new DateTimeOffset(stage.App.Now).ToUnixTimeSeconds() + secondsLeft;
        Assert.False(hub.dataManager.IsBan(ReportType.Ban_Chat));
        hub.dataManager.PlayerProfileData.ban = new() { paramentType = permanent, type = temporary, chatEndTime = end };
        Assert.Equal(banned, hub.dataManager.IsBan(ReportType.Ban_Chat));
        Assert.False(hub.dataManager.IsBan(ReportType.Warning_Chat));
    });

    [Fact]
    public void A_trick_shot_pays_once() => Play(hub =>
    {
        var data = hub.dataManager;
        // Only some levels pay: 4 gives nothing and 5 gives 100.
        Assert.Equal((0, 100), (data.GetTrickShotReward(4), data.GetTrickShotReward(5)));
        data.AddTrickShotReward(5, 100);
        data.AddTrickShotReward(5, 100);
        // A level counts as paid when it was added here or already stands in the profile's
        // tsLevel. Adding 5 twice leaves a single entry in the stored record.
        data.PlayerProfileData.tsLevel.Add(10);
        Assert.Equal((0, 0, 150 + 50), (data.GetTrickShotReward(5), data.GetTrickShotReward(10), data.GetTrickShotReward(15)));
        Assert.Equal("""{"levels":[5],"coins":0}""", stage.App.Settings.GetString(Constant.prefasOfflineTrickShotReward));
    });

    /// <summary>
    /// Without a token the sign-in is refused, and name, login type and former auth token stay as
    /// they were. With one, the former token is emptied, and an empty name is replaced by a guest
    /// name.
    /// </summary>
    [Theory]
    [InlineData("a1", "token", "Zola", "Zola")]
    [InlineData("a1", "token", "", "Guest")]
    [InlineData("a1", "", "Zola", null)]
    public void Apples_user_becomes_the_player(string id, string token, string name, string? begin) => Play(hub =>
    {
        var profile = hub.dataManager.PlayerProfileData;
        profile.s_name = "Mira";
        GameProperties.AuthToken.SetValue("former");

        hub.OnAppleLoginCompleted(new(id, token, name));

        Assert.StartsWith(begin ?? "Mira", profile.s_name);
        var expected = begin == null ? (LoginType.None, "former") : (LoginType.Apple, "");
        Assert.Equal(expected, (profile.loginType, GameProperties.AuthToken.GetValue()));
    });

    [Fact]
    public void A_match_shows_one_banner_at_a_time()
    {
        stage.App.Do(() => stage.App.Scenes.Register("GameScene", () => new Node()));
        Play(hub =>
        {
            hub.prefInGameNotification = () => new Node("Banner");
            stage.App.Scenes.Load("GameScene");
        });
        // The scene has to become the active one before a banner can be asked for, so a frame
        // passes between the two Play calls.
        stage.Step();
        Play(hub =>
        {
            hub.PlayInGameNotification();
            var first = hub.mInGameNotification!;
            hub.PlayInGameNotification();
            // The second banner removes the first instead of lying over it, so the canvas never
            // holds both.
            Assert.False(first.Alive);
            Assert.Single(hub.mInGameNotificationCanvas.Children);
            hub.StopInGameNotification();
            Assert.Empty(hub.mInGameNotificationCanvas.Children);
            Assert.Equal("NoPageToShow", hub.GetOpenScreenName());
        });
    }

    /// <summary>
    /// In Teamup a banner that comes while another is showing is dropped; in Sandbox it cuts the
    /// first one short. Either way the next one must start clean.
    /// </summary>
    [Theory]
    [InlineData("Teamup", "YOU WON!")]
    [InlineData("Sandbox", "QUEEN COVERED")]
    public void A_banner_that_was_dropped_or_cut_short_leaves_nothing_to_the_next(string scene, string second)
    {
        var banners = new InGameNotificationHandler();
        stage.App.Scenes.Register(scene, () => new Node());
        stage.App.Scenes.Load(scene);
        stage.Step();
        Play(_ => banners.ShowNotification(InGameNotificationType.YOU_WON));
        Play(_ => banners.ShowNotification(InGameNotificationType.QUEEN_COVERED));
        Assert.Equal(second, stage.Read("TxtTitle"));
        stage.Wait(2.1f);
        Play(_ => banners.ShowNotification(InGameNotificationType.FOUL));
        // FOUL must show no QueenContent, which would be left over from the QUEEN COVERED banner
        // before it.
        Assert.Equal(("FOUL", null), (stage.Read("TxtTitle"), stage.Shown("QueenContent")));
    }

    [Fact]
    public void Taps_on_challenges_rest_two_seconds_after_the_first()
    {
        Play(hub => hub.OneChallengeResponded());
        // The pause counts from the first tap. The second, at 1.5 seconds, doesn't extend it: at
        // 1.9 it still holds, at 2.1 it is over.
        stage.Wait(1.5f);
        Play(hub => hub.OneChallengeResponded());
        stage.Wait(0.4f);
        Play(hub => Assert.True(hub.IsOneRespondedMode()));
        stage.Wait(0.2f);
        Play(hub => Assert.False(hub.IsOneRespondedMode()));
    }
}
