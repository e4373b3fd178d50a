/*
 * Runs the game on a TestStage and checks the prompts for updates, news and maintenance, the deep
 * links that arrive, and the addresses that may be opened. The tests of single popups start from
 * Alone, which lays one popup over a bare main menu, while the others build their own stage. State
 * inside the game is changed through stage.App.Do, and stage.Wait then lets the screens follow
 * before they are asked again. Hub reads a static instance, so it is used only once a stage has
 * been built.
 */
namespace Strivane.Game.Tests;

/// <summary>What the configuration can put before the player, and the links that lead in and out.</summary>
public class PromptTests
{
    static GameManager Hub => GameManager.Instance;

    static TestStage Alone(PriorityPanelState popup, Action? before = null)
    {
        var stage = new TestStage(GameServices.StartPastSignIn);
        // Registered before Load, so that the load finds this menu: it knows the main screen
        // alone, as a plain panel.
        stage.App.Scenes.Register("IntroScene", () => new MenuScene(new Dictionary<MainMenuUIPanelState, Func<MenuPanel>>
        {
            [MainMenuUIPanelState.MainMenuScreen] = static () => new TestMenu.PlainPanel(),
        }));
        stage.App.Scenes.Load("IntroScene");
        stage.Wait(1);
        stage.App.Do(() =>
        {
            TestMenu.Navigator.OnlineTransitionToState(MainMenuUIPanelState.MainMenuScreen, isblackBgOn: false, argFlash: true);
            // Runs after the menu has been entered and before the popup is queued, so what a test
            // changes here is in place when the popup fills itself.
            before?.Invoke();
            TestMenu.Popups.AddPriorityState(1, popup);
        });
        // The panel is looked up by the name of its enum value, so the two names have to stay
        // equal.
        stage.See(popup.ToString());
        return stage;
    }

    [Theory]
    [InlineData(PriorityPanelState.PanelUpdate, "You can go on playing", true)]
    [InlineData(PriorityPanelState.PanelForceUpdate, "the same version", false)]
    [InlineData(PriorityPanelState.HardUpdatePanel, "can't read the new boards", false)]
    [InlineData(PriorityPanelState.PanelAuthorization, "This version can't be used\nto play Strivane", false)]
    public void Each_prompt_leads_to_the_store_and_only_the_offer_can_be_put_off(PriorityPanelState popup, string words, bool canWait)
    {
        using var stage = Alone(popup);
        Assert.True(stage.Says(words));
        Assert.Equal(canWait, stage.Shown("BtnLater") != null);
        stage.Click("BtnUpdate");
        stage.Wait(0.3f);
        // Exactly one link may have been opened, and it may carry more after the store's address.
        Assert.StartsWith(Constant.urlAndroidStoreStrivane, Assert.Single(stage.App.Links.Opened));
        stage.Back();
        stage.Wait(1);
        // The back key closes the offer only. For the other three canWait is false, so the panel
        // must still be there.
        Assert.Equal(canWait, stage.Shown(popup.ToString()) == null);
    }

    [Fact]
    public void A_long_prompt_scrolls_and_is_filled_only_once()
    {
        using var stage = Alone(PriorityPanelState.PanelUpdate, () =>
        {
            var record = Hub.dataManager.appJSONData.updateSetting.softUpdate;
            record.rewardValue = 20;
            record.rewardType = 1;
            record.msgList = [.. Enumerable.Range(0, 30).Select(line => new UpdateMsg { msg = $"Line {line}" })];
        });
        // Closing the popup and queuing it again fills the same list a second time. Rows left over
        // from the first showing would make 60 instead of 30.
        stage.Click("BtnLater");
        stage.App.Do(() => TestMenu.Popups.AddPriorityState(1, PriorityPanelState.PanelUpdate));
        stage.Wait(2);
        var list = (ScrollView)stage.See("Scroll View");
        Assert.Equal(30, list.Content.Children.OfType<UpdateCell>().Count());
        // Thirty lines don't fit: the list has something to scroll, and the background stops
        // growing at 1500.
        Assert.True(list.Furthest > 0 && stage.See("ImgBackground").Height <= 1500);
        Assert.Equal("Update your game to get 20", stage.Read("TextReward"));
        Assert.True(stage.Shown("TextReward/Cash") != null && stage.App.Do(() => Hub.isUpdateShown));
    }

    /// <summary>
    /// Types 0 and 1 show an amount to claim, type 2 has only an OK button. Type 1 is the row that
    /// leaves by the back key and so keeps its reward.
    /// </summary>
    [Theory]
    [InlineData(0, true, false)]
    [InlineData(1, false, true)]
    [InlineData(2, true, false)]
    public void What_is_new_counts_as_seen_and_closing_it_drops_the_reward_but_the_back_key_does_not(int type, bool closes, bool isKept)
    {
        using var stage = Alone(PriorityPanelState.WhatsNewPanel, () =>
            {
                Hub.dataManager.PlayerProfileData.canLastClaim = true;
                Hub.dataManager.PlayerProfileData.claimReward = new() { type = type, reward = 50 };
            });
        Assert.Equal(type < 2, stage.Says("+50"));
        if (type < 2) stage.Click("BtnClaim"); // without a server it fails, and the popup stays
        stage.Wait(1);
        if (closes) stage.Click(type < 2 ? "Ribbon/BtnClose" : "BtnOk");
        else stage.Back();
        stage.Wait(1);
        Assert.Null(stage.Shown("WhatsNewPanel"));
        stage.App.Do(() =>
        {
            Assert.Equal(isKept, Hub.dataManager.PlayerProfileData.canLastClaim);
            // This and the setting below hold for all three rows: leaving by the back key counts
            // as seen too, although the reward stays.
            Assert.Equal("4.2.85", GameProperties.LastAppVersion);
        });
        Assert.Equal(1, stage.App.Settings.GetInt("ShowWhatNewPopUp"));
    }

    [Fact]
    public void Maintenance_says_why_and_leads_back()
    {
        using var stage = new TestStage(GameServices.StartPastSignIn);
        stage.App.Scenes.Load("IntroScene");
        // Both ways out run on one stage, so the second round also shows that the panel opens
        // again after it was left.
        foreach (var leave in (Action[])[stage.Back, () => stage.Click("BtnOk")])
        {
            stage.Wait(1);
            stage.App.Do(() =>
            {
                Hub.MaintenanceMsg = "Until noon";
                TestMenu.Navigator.OnlineTransitionToState(MainMenuUIPanelState.PanelMaintenance, isblackBgOn: true, argFlash: false);
            });
            stage.Wait(1);
            Assert.Equal("Until noon", stage.Read("TxtMaintenance"));
            leave();
            stage.See("MainMenuScreen");
        }
    }

    [Fact]
    public void A_store_link_waits_for_login_and_line_and_is_followed_once()
    {
        using var stage = TestMenu.Open([MainMenuUIPanelState.MainMenuScreen, MainMenuUIPanelState.Store]);
        foreach (var link in (string[])["strivane://open", "strivane://open?Store", "strivane://open?store"]) stage.App.Links.Arrive(link);
        stage.Wait(3);
        // The link without a query and the one with a capital S both fail, so the panel's name is
        // matched by case.
        Assert.Equal(2, stage.App.Log.Lines.Count(line => line.Contains("Failed to parse deep link! URL: strivane://open")));
        // The third link is valid, but it is held back while there is neither a login nor a
        // connection.
        Assert.Null(stage.Shown("Store"));
        stage.App.Do(() =>
        {
            Hub.dataManager.PlayerProfileData.loginType = LoginType.GuestLogin;
            MySocketManager.Instance.isGlobalConnect = true;
        });
        stage.See("Store");
        stage.Wait(1);
        // Back in the main menu, the same link arrives again with login and line standing, and
        // must not open the store a second time.
        stage.App.Do(() =>
            TestMenu.Navigator.OnlineTransitionToState(MainMenuUIPanelState.MainMenuScreen, isblackBgOn: false, argFlash: true));
        stage.App.Links.Arrive("strivane://open?store");
        stage.Wait(3);
        Assert.Null(stage.Shown("Store"));
    }

    [Fact]
    public void Only_web_pages_are_opened()
    {
        using var stage = new TestStage();
        // The file address, the bare path, the option and the market link are dropped. Only the
        // https address passes, with its space escaped as %20.
        foreach (var address in (string[])["file:///etc/passwd", "/bin/sh", "--help", "market://details", "https://strivane.example/a b"])
            stage.App.Links.Open(address);
        Assert.Equal(["https://strivane.example/a%20b"], stage.App.Links.Opened);
    }
}
