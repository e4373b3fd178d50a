/*
 * Walks through the menu's first panels as a player would, with taps, typed names and the back
 * key. `Open` loads the menu past the sign-in and taps the named nodes in turn, which brings a
 * test to the panel it needs; other test classes start from it too. The results are read from the
 * active panels, from `GameManager` and from the stored settings. A second passes after most
 * actions, because panels take time to change.
 */
namespace Strivane.Game.Tests;

/// <summary>The menu's first panels, by taps and keys.</summary>
public class MenuTests
{
    internal static TestStage Open(params string[] taps)
    {
        var stage = new TestStage(app =>
        {
            GameServices.StartPastSignIn(app);
            app.Scenes.Load("IntroScene");
        });
        stage.Wait(1);
        foreach (var name in taps)
        {
            // The same name occurs in several panels, so the first visible node is taken. A name
            // that is not on screen throws and ends the test at once.
            stage.Tap(stage.App.Root.All().First(node => node.Name == name && node.Visible));
            stage.Wait(1);
        }
        return stage;
    }

    [Fact]
    public void The_back_key_closes_what_is_uppermost_and_then_asks_whether_to_leave()
    {
        using var stage = Open("BtnVsComputer", "BtnInfo");
        var menu = stage.App.Do(() => IntroSceneCanvas.GetInstance()!);
        // Three layers now lie over the menu: the game type panel, its info and this window. The
        // five back keys close them from the top, then open the question to leave, then close
        // that.
        stage.App.Do(() => stage.App.Root.Add(new ListWindow("_Achievements", [])));
        var seen = new List<string>();
        for (var i = 0; i < 5; i++)
        {
            stage.Back();
            stage.Wait(1);
            // `Single` throws unless exactly one panel is active, so this also catches two panels
            // left open together.
            seen.Add($"{menu.dictUIPanels.Single(panel => panel.Value.Active).Key} {menu.panelTypeInfo.Active}");
        }
        string[] expected =
            ["GameTypePannel True", "GameTypePannel False", "MainMenuScreen False", "PanelQuit False", "MainMenuScreen False"];
        Assert.Equal(expected, seen);
        Assert.Equal(1, stage.App.Settings.GetInt(Constant.exitPanelCounter));
        Assert.False(stage.App.Quitting);
    }

    [Theory]
    [InlineData(AdNetworkMood.Serves)]
    [InlineData(AdNetworkMood.Fails)]
    [InlineData(AdNetworkMood.NeverAnswers)]
    public void An_advert_on_the_way_out_leads_to_the_question_however_it_ends(AdNetworkMood mood)
    {
        using var stage = Open();
        stage.App.Do(() => GameManager.Instance.isAppJSONDataFetched = true);
        stage.App.Do(() => GameManager.Instance.dataManager.appJSONData.ads_setting.exitAd = 1);
        // The advert has to be loaded while the network still serves. The mood is changed
        // afterwards, so that it is the showing that fails or stays unanswered.
        stage.App.Do(() => AdController.instance.RequestInterstitial(null));
        stage.Until(() => AdController.instance.IsAdAvailable(AdType.INTERSTITIAL));
        stage.App.Get<HouseAds>().Mood = mood;
        stage.Back();
        // Only an advert that is really shown has a button to close. In the other two cases the
        // question must come without help from the player.
        if (mood == AdNetworkMood.Serves)
        {
            stage.Wait(1);
            stage.Tap("Ad_INTERSTITIAL/btn_Close");
        }
        stage.Until(() => LoadUnloadOnlineModePannel.GetInstance()!._OnlineCurrState == MainMenuUIPanelState.PanelQuit);
    }

    [Fact]
    public void A_second_finger_counts_in_a_match_only()
    {
        using var stage = Open();
        var input = stage.App.Input;
        var tile = stage.Middle(stage.See("BtnVsComputer"));
        input.Press(0, tile);
        // The second finger lands while the first is still down. In the menu it is ignored, so
        // lifting the first still counts as a tap on the tile.
        input.Press(1, default);
        stage.Step();
        input.Release(0, tile);
        stage.Wait(1);
        Assert.Equal(MainMenuUIPanelState.GameTypePannel, stage.App.Do(() => LoadUnloadOnlineModePannel.GetInstance()!._OnlineCurrState));
        stage.Tap(stage.App.Root.All().First(static node => node is { Name: "btn_Play", Visible: true }));
        stage.Wait(1);
        Assert.True(input.MultiTouch);
    }

    /// <summary>
    /// "Bob" has three characters and is refused. " Bob " has five, as its spaces count, and is
    /// kept untrimmed. Four spaces are long enough but get a message of their own.
    /// </summary>
    [Theory]
    [InlineData("Bob", "Player 1", "Enter at least 4 characters")]
    [InlineData("    ", "Player 1", "Spaces alone are not allowed")]
    [InlineData(" Bob ", " Bob ", "")]
    public void A_name_has_four_letters_or_the_former_comes_back(string typed, string kept, string told)
    {
        using var stage = Open("BtnPassPlay", "Player1");
        stage.Type(typed);
        stage.Press(Key.Enter);
        var name = stage.App.Root.All().OfType<InputField>().Single(field => field.Name == "Player1").Text;
        Assert.Equal(kept, name);
        Assert.Equal((kept, told), stage.App.Do(() => (GameProperties.LocalPlayer1Name, GameManager.Instance.toastMsg.Text)));
    }

    [Fact]
    public void A_match_begins_only_with_names_that_the_player_has_seen()
    {
        using var stage = Open("BtnPassPlay", "Player1");
        stage.Type("Bob");
        // The first tap on play ends the typing, puts the former name back in place of "Bob" and
        // stays in the menu. The second finds a name already on screen and starts the match.
        foreach (var scene in (string[])["IntroScene", "LocalModeScene"])
        {
            stage.Tap(stage.App.Root.All().First(static node => node is { Name: "btn_Play", Visible: true }));
            stage.Wait(1);
            Assert.Equal(scene, stage.App.Scenes.Active);
        }
    }

    /// <summary>Level, number of pucks and game are remembered; the colour that was chosen is the one that is played.</summary>
    [Fact]
    public void Answers_hold_until_the_match()
    {
        // The game is changed after the number of pucks was picked, and the way then leads through
        // the other mode and back. All three answers must survive both.
        using var stage = Open(
            "BtnVsComputer", "BtnFreeStyle", "btn3", "BtnBlackWhite", "btn_Black", "BtnBack",
            "BtnPassPlay", "BtnBack", "BtnVsComputer");
        var chosen = stage.App.Root.All().OfType<AnswerCard>().Where(card => card.On);
        Assert.Equal(["BtnBlackWhite", "btn3", "btn_Black"], chosen.Select(card => card.Name));
        stage.App.Do(() =>
        {
            var hub = GameManager.Instance;
            // The cards stand for values: "btn3" means 9 pucks, and "btn_Black" is kept as "Tail".
            Assert.Equal((GameType.blackAndWhite, 9, "Tail"), (hub.gameType, hub.puckCountOfVSComputer, hub.String_Toss));
        });
    }
}
