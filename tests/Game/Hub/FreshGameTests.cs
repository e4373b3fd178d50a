/*
 * Starts the game services on different stored settings and checks the data that GameManager and
 * its dataManager hold afterwards. A new machine gets built-in tables and a guest, a used one gets
 * its stored JSON back, and damaged JSON gives way to the built-in data. Settings that a test
 * needs at the start are written in the stage's start callback before GameServices.Start, because
 * later writes would miss the loading. Further tests merge a service's answer into the running
 * configuration, gather stars from older keys and look up countries.
 */
namespace Strivane.Game.Tests;

public class FreshGameTests
{
    [Fact]
    public void A_new_machine_has_a_guest_and_a_working_configuration()
    {
        using var stage = new TestStage(GameServices.Start);
        stage.Step();
        stage.App.Do(() =>
        {
            var hub = GameManager.Instance;
            var data = GameManager.Instance.dataManager;
            Assert.Matches("^Guest[0-9]{4,5}$", data.PlayerProfileData.s_name);
            Assert.Equal(("0", 1, 50), (data.PlayerProfileData.s_profile, data.PlayerProfileData.level, data.PlayerProfileData.xp));
            Assert.Equal(1, hub.challengesUnlocked);

            var config = data.appJSONData;
            // With no AI level chosen yet, the start stores the configuration's default as the
            // player's selection.
            Assert.Equal(config.ai_settings.defaultAiLevel, stage.App.Settings.GetInt(Constant.prefasUserAILevelSelection));
            // The pattern also fails when streakPocketData is null, so it checks presence and
            // values at once.
            Assert.True(config.settings.streakPocketData is { easy: > 0, medium: > 0, hard: > 0, veryHard: > 0 });
            Assert.Equal((0, 0, 0), (config.ads_setting.COM.pre, config.ads_setting.COM.post, config.ads_setting.OMP.post));
            // No service's answer has been merged yet, so no configuration version is stored.
            Assert.Equal("", stage.App.Settings.GetString(Constant.confVer));
        });
    }

    /// <summary>Every built-in table holds what its record asks for.</summary>
    [Fact]
    public void The_built_in_tables_fill_their_records()
    {
        using var stage = new TestStage(GameServices.Start);
        stage.App.Do(() =>
        {
            var hub = GameManager.Instance;
            var data = GameManager.Instance.dataManager;
            // An empty table gives the count 0 and fails here; a table missing altogether throws
            // while the list is built.
            Assert.All(
                [
                    data.spinWheelRoot.d.values.Count,
                    data.watchVideoEncapsulator.d.values.Count, data.watchVideoCashEncapsulator.d.values.Count,
                    data.onlineLobbyRoot.d.values.Count, data.queenchestboxJson.d.maxQueenCount, data.offlineStriker.data.Count,
                    data.appJSONData.lobby_setting.online.Count, data.appJSONData.tips.tip.Count,
                    data.appJSONData.preset_chat.inGameValues.Count,
                    hub.StoreData.coin.Count, hub.allCountries.CountryDetails.Count,
                ],
                count => Assert.True(count > 0));
            // Stars and challenges are parallel lists with one entry for each level, so a level
            // added to one needs its entry in the other.
            Assert.Equal(hub.GetStar().data.Count, hub.GetLevel().challenge.Count);
            // The stated coin count must match the coins listed: a level with coinCount 5 needs
            // five entries in coinInfo.
            Assert.All(hub.GetLevel().challenge, level => Assert.Equal(level.coinCount, level.coinInfo.Count));
            var items = ItemTable.BuiltIn;
            var lists = new[] { items.pucks, items.strikers, items.frames, items.avatars, items.trails, items.emojis, items.gifts };
            // In each of these lists an item's id is its position, counted from 0 without gaps.
            // Inserting an item in the middle without renumbering those after it fails here.
            foreach (var list in lists)
                Assert.Equal(Enumerable.Range(0, list.Count), list.Select(item => item.id));
            // NONE stands for no equipment and is left out; the pictures of the other kinds must
            // all be found.
            foreach (var kind in Enum.GetValues<EquipmentItemType>().Where(kind => kind != EquipmentItemType.NONE))
                Assert.All(items.Pictures(kind), picture => Assert.NotNull(Picture.Find(picture)));
            // The first entry is skipped because id 0 is no country and has no flag. Flag pictures
            // are looked up by the country code in lower case.
            foreach (var country in hub.allCountries.CountryDetails.Skip(1))
                Assert.NotNull(Picture.Find($"flags/{country.CountryCode.ToLowerInvariant()}"));
        });
    }

    [Fact]
    public void What_was_stored_comes_back_and_what_is_damaged_counts_as_absent()
    {
        using var stage = new TestStage(app =>
        {
            // The name and the coins come back as stored, but wkOffDay, stored as 3, is expected
            // to be 0 after the start.
            app.Settings.Set(Constant.playerDetailsJason, """{"s_name":"Mira","coins":70,"wkOffDay":3}""");
            app.Settings.Set(Constant.appJSONData, """{"conf_ver":"7","settings":{"rate":9},"ai_settings":{"defaultAiLevel":4}}""");
            // This JSON breaks off in the middle and the next value is none at all. Each is logged
            // once as absent, which makes the two lines counted at the end, and the built-in
            // tables take their place.
            app.Settings.Set(Constant.prefasStoreData, """{"coin":[""");
            app.Settings.Set(Constant.prefasOnlineLobbyData, "no JSON at all");
            app.Settings.Set("InitializeLevel", 1);
            app.Settings.Set(Constant.ChallangeUnlocked, 12);
            GameServices.Start(app);
        });
        stage.Step();
        stage.App.Do(() =>
        {
            var hub = GameManager.Instance;
            var data = GameManager.Instance.dataManager;
            Assert.Equal(("Mira", 70, 0), (data.PlayerProfileData.s_name, data.PlayerProfileData.coins, data.PlayerProfileData.wkOffDay));
            // The AI level 4 comes from the stored configuration, since the player has no
            // selection of his own in the settings.
            Assert.Equal((12, 4), (hub.challengesUnlocked, stage.App.Settings.GetInt(Constant.prefasUserAILevelSelection)));
            Assert.NotEmpty(hub.StoreData.coin);
            Assert.NotEmpty(data.onlineLobbyRoot.d.values);
            Assert.Equal(2, stage.App.Log.Lines.Count(line => line.Contains("counts as absent")));
        });
    }

    [Fact]
    public void An_answer_of_the_configuration_service_is_merged_onto_the_stored_copy()
    {
        using var stage = new TestStage(GameServices.Start);
        stage.App.Do(() =>
        {
            var data = GameManager.Instance.dataManager;
            var told = 0;
            // The handler is added with an owner and counts its calls; one merge must tell it
            // exactly once.
            GameManager.Instance.onGameConfigDataUpdated.Add(data, () => told++);

            // The entry "085" must not count as maintenance, though the later list with "84" and
            // "85" does. The aim length "abc" is no number and is read as 1.
            data.MergeConfiguration("""{"conf_ver":"8","settings":{"is_under_maintenance":["085"],"godFingerAim":"abc"}}""");

            Assert.Equal(("8", 1), (stage.App.Settings.GetString(Constant.confVer), told));
            // The answer doesn't mention tips, so those already present must survive: a merge
            // replaces what the answer names and keeps the rest.
            Assert.NotEmpty(data.appJSONData.tips.tip);
            Assert.Equal(1, data.appJSONData.settings.GetGodFingerAimLength());
            Assert.False(SessionManager.Instance.IsUnderMaintenanceAvailable());
            data.MergeConfiguration("""{"settings":{"is_under_maintenance":["84","85"]}}""");
            Assert.True(SessionManager.Instance.IsUnderMaintenanceAvailable());
            // The second answer has no conf_ver, so the 8 from the first one stays.
            Assert.Equal("8", data.appJSONData.conf_ver);
            Assert.False(SessionManager.Instance.IsForceUpdateAvailable());
        });
    }

    [Fact]
    public void Stars_of_older_games_are_gathered_once()
    {
        using var stage = new TestStage(app =>
        {
            // The four empty timer entries set the number of levels. Levels 0 and 2 have stars
            // under the older keys, so the gathered list is 2, 0, 3, 0, with zeros for the levels
            // without a key.
            app.Settings.Set(Constant.appJSONData, """{"leveltimer":{"data":[{},{},{},{}]}}""");
            app.Settings.Set("CHALENGE_LEVEL_0_STAR", 2);
            app.Settings.Set("CHALENGE_LEVEL_2_STAR", 3);
            GameServices.Start(app);
        });
        stage.App.Do(() =>
        {
            Assert.Equal([2, 0, 3, 0], GameManager.Instance.dataManager.tsCompletedLevels.data);
            // The older key is gone after the gathering, so a later start can't read it again. The
            // new list is stored at once, not just held in memory.
            Assert.False(stage.App.Settings.Has("CHALENGE_LEVEL_0_STAR"));
            Assert.Equal("""{"data":[2,0,3,0]}""", stage.App.Settings.GetString(Constant.prefasTsCompletedLevels));
        });
    }

    /// <summary>
    /// Id 1 is the first real country. Zero, a negative id and one beyond the table give an empty
    /// name and no picture instead of an exception.
    /// </summary>
    [Theory]
    [InlineData(1, "Afghanistan", true)]
    [InlineData(0, "", false)]
    [InlineData(-1, "", false)]
    [InlineData(9999, "", false)]
    public void Unknown_countries_have_neither_name_nor_flag(int id, string name, bool flag)
    {
        using var stage = new TestStage(GameServices.Start);
        stage.App.Do(() =>
        {
            var image = new Image();
            var label = new Label();
            GameManager.Instance.LoadFlagDetails(id, image, label);
            Assert.Equal((name, flag), (label.Text, image.Picture != null));
        });
    }
}
