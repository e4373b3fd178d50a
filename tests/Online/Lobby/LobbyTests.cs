/*
 * Plays the lobbies through a simulated player: which card is shown first, how the pages turn, and
 * what Play does with the purse, the connection and the help for an empty purse. A test builds its
 * own World, sets the purse, acts through the steps of LobbySteps, and then compares cards, panels
 * and coins. Player holds the balance on the server and Profile the one the game believes, so the
 * tests of the rescue check both. The tables obstacles and mishaps turn the short names in the
 * theories' rows into actions, which run once the lobby is open.
 */
using System.Numerics;
using Panel = Strivane.Game.MainMenuUIPanelState;

namespace Strivane.Game.Tests;

/// <summary>The cards of the lobbies, their pages, and what Play checks.</summary>
public class LobbyTests
{
    /// <summary>
    /// The rows at 299 and 300 mark a step: with 300 the table for 300 can be paid, so the one
    /// below it, for 200, is shown, while 299 still gives the one for 100. With 40 nothing can be
    /// paid and the table for 100 stands there all the same. The room with a private code shows
    /// that table even to a purse of 9,000, and the VIP lobby has a single page, so there is
    /// nothing below it.
    /// </summary>
    [Theory]
    [InlineData(OMPGameType.Global, 40, 10, "Village Porch | 200 | for the winner | Entry | 100")]
    [InlineData(OMPGameType.Global, 299, 10, "Village Porch | 200 | for the winner | Entry | 100")]
    [InlineData(OMPGameType.Global, 300, 10, "Tea Stall | 400 | for the winner | Entry | 200")]
    [InlineData(OMPGameType.Global, 9000, 10, "Lake Balcony | 7,000 | for the winner | Entry | 4,000")]
    [InlineData(OMPGameType.TeamUp, 3000, 10, "Mountain Lodge | 3,800 | for the winner | Entry | 2,000")]
    [InlineData(OMPGameType.PlayWithPrivateCode, 9000, 6, "Village Porch | 200 | for the winner | Entry | 100")]
    [InlineData(OMPGameType.VipLobby, 9000, 1, "Velvet Room | 2,000 | for the winner | Entry | 1,000")]
    public void It_opens_one_table_below_the_dearest_that_can_be_paid(OMPGameType kind, int coins, int tables, string card)
    {
        using var world = new World(out var ann);
        ann.Having(coins);
        // The tile in the main menu is drawn again here, so that the prize read from it belongs to
        // the purse just given.
        ann.Do(() => MainMenuButtons.Instance!.SetUI());
        // The bars around the number make it match a whole label of the card: "Win 200" becomes "|
        // 200 |", which is not found in "| 7,000 |".
        if (kind == OMPGameType.Global) Assert.Contains($"| {ann.Read("Btn1v1/Prize").Replace("Win ", "")} |", card);
        ann.OpenAs(kind);
        Assert.Contains($"{card} | Board | 19 pucks", ann.Card.Words());
        Assert.Equal(tables, ann.Lobby.createProfileRef.Pages);
    }

    [Fact]
    public void Until_the_first_match_is_over_its_prize_is_promised()
    {
        // The same 40 coins promise 200 in the first row of the theory above, so the 1,000
        // expected here comes from ftue being 0. It is set before SetUI because that call writes
        // the tile.
        using var world = new World(out var ann);
        ann.Having(40);
        ann.Do(() =>
        {
            ann.Profile.ftue = 0;
            MainMenuButtons.Instance!.SetUI();
        });
        Assert.Equal("Win 1,000", ann.Read("Btn1v1/Prize"));
    }

    [Fact]
    public void Arrows_drags_and_the_wheel_turn_one_page_and_Play_takes_the_table_that_is_seen()
    {
        using var world = new World(out var ann);
        ann.Having(200).OpenLobby();
        var middle = ann.Middle(ann.Card);
        // Acts, gives the card half a second to settle, and returns the page. On the way it checks
        // that the hub's table, counted from 0, is the one whose number, counted from 1, stands on
        // the middle card.
        int After(Action act)
        {
            act();
            ann.Wait(0.5f);
            Assert.Equal($"{ann.Hub.currLobby + 1}", ann.Card.LobbyID);
            return ann.Lobby.lobbyPage;
        }
        int Dragged(float by) => After(() => ann.Drag(middle, middle + new Vector2(by, 0)));

        Assert.Null(ann.Shown("BtnLeft"));
        // The drags run in the order of the array, starting on page 0. To the right there is
        // nothing before the first page; 25 to the left is too short and 31 is enough; 500 still
        // turns a single page; 60 to the right goes back.
        Assert.Equal([0, 0, 1, 2, 1], new[] { Dragged(200), Dragged(-25), Dragged(-31), Dragged(-500), Dragged(60) });
        Assert.Equal(2, After(() => ann.App.Input.Wheel(middle, -1)));
        // Seven clicks lead from page 2 to page 9, the last of ten, where the right arrow is gone
        // and a further drag changes nothing.
        for (var page = 3; page < 10; page++) Assert.Equal(page, After(() => ann.Click("BtnRight")));
        Assert.Null(ann.Shown("BtnRight"));
        Assert.Equal(9, Dragged(-200));

        // A drag that begins on Play is no tap on it.
        var play = ann.Middle(ann.See("BtnPlay"));
        Assert.Equal(8, After(() => ann.Drag(play, play + new Vector2(80, 0))));
        ann.Press(Key.Left);
        // The page was 8 before the two presses of Left, which follow each other without a wait
        // and together end on 7.
        Assert.Equal([7, 8], new[] { After(() => ann.Press(Key.Left)), After(() => ann.Press(Key.PageDown)) });
        // The purse of 200 could not pay for page 8, so it is filled first. The amounts in the hub
        // then prove that Play took the card in the middle and not the one the lobby opened with.
        ann.Having(4000).Click("BtnPlay");
        ann.See("GlobalMode");
        Assert.Equal((4000, 7000), (ann.Hub.onlineLobbyAmt, ann.Hub.onlineWinAmt));
    }

    [Fact]
    public void Each_game_has_its_own_tables_the_choice_is_remembered_and_the_back_key_closes_the_explanation_first()
    {
        using var world = new World(out var ann);
        // Free style is cut down to two tables, so page and table number part: page 1 holds table
        // "7", which is currLobby 6 with an entry of 2,000.
        ann.Hub.dataManager.appJSONData.lobby_setting.online_global_freestyle = ["3", "7"];
        ann.Having(100).OpenLobby();
        ann.Click("BtnFreeStyle");
        ann.Click("BtnRight");
        ann.Wait(0.5f);
        Assert.Equal((GameType.freeStyle, "7", 6, 2000), (ann.Hub.gameType, ann.Card.LobbyID, ann.Hub.currLobby, ann.Lobby.lobbyEntryAmt));

        ann.Click("BtnInfo");
        Assert.Contains("the goal beside your points", ann.See("PanelTypeInfo").Words());
        ann.Back();
        Assert.Equal((null, Panel.NewLobby), (ann.Shown("PanelTypeInfo"), ann.MenuPanel));
        ann.Click("BtnLeft");
        Assert.Equal(0, ann.Lobby.lobbyPage);
        ann.Back();
        ann.UntilPanel(Panel.Online1v1SelectModePanel);
        ann.Click("1v1Button");
        ann.UntilPanel(Panel.NewLobby);
        // The way back through the choice of the mode must keep both the game and its two pages.
        Assert.Equal((GameType.freeStyle, 2), (ann.Hub.gameType, ann.Lobby.createProfileRef.Pages));

        ann.Hub.dataManager.appJSONData.lobby_setting.online_global_blackandwhite = [];
        ann.Click("BtnBlackWhite");
        ann.Wait(0.5f);
        // With no tables there is no Play button to click, so its handler is called directly. It
        // must leave the lobby where it is.
        ann.Do(ann.Lobby.OnPlayClicked);
        Assert.Equal((null, null, Panel.NewLobby), (ann.Shown("BtnPlay"), ann.Shown("BtnRight"), ann.MenuPanel));
    }

    [Fact]
    public void The_cards_count_who_is_really_there()
    {
        using var world = new World(out var ann);
        // House players are kept out, so that Bo is the one person to be counted.
        world.Switches.HouseIsOpen = false;
        ann.Wait(5);
        TestMatch.Search(world.Join("Bo"), "1", GameType.freeStyle);
        ann.Having(100).OpenLobby();
        Assert.DoesNotContain("Players", ann.Card.Words());
        ann.Click("BtnFreeStyle");
        // The space after the 1 belongs to the separator between labels, so 10 or 1,250 would not
        // pass.
        Assert.Contains("Players online: 1 ", ann.Card.Words());

        ann.Push("playerCount", new { isShow = 1, FSA = new[] { 1250 }, lastGameId = "g7" });
        ann.Until(() => ann.Card.Words().Contains("Players online: 1,250"));
        Assert.Equal("g7", ann.Do(GameProperties.OnlineGameId.GetValue));
        // The number is sent along again, so it is isShow that hides the line.
        ann.Push("playerCount", new { isShow = 0, FSA = new[] { 1250 } });
        ann.Until(() => !ann.Card.Words().Contains("Players"));
    }

    /// <summary>
    /// Rows of a theory can carry only constants, hence names that lead to actions. The purse is
    /// changed in the profile alone, after the lobby has opened on the table for 200: 160 coins
    /// then lack 40, and 40 coins lack 160.
    /// </summary>
    static readonly Dictionary<string, Action<TestGame>> obstacles = new()
    {
        ["update"] = static game =>
            game.Hub.dataManager.appJSONData.updateSetting.forceUpdate.is_update = [NetworkConstant.GetAppVersionCode()],
        ["no internet"] = static game => game.App.Get<InternetCheck>().currentNetworkStatus("false"),
        ["no line"] = static _ => MySocketManager.Instance.isGlobalConnect = false,
        ["a match runs"] = static _ => GameProperties.OnlineJoinGameId.SetValue("g7"),
        ["too poor for this table"] = static game => game.Profile.coins = 160,
        ["too poor for any"] = static game => game.Profile.coins = 40,
        ["helped twice"] = static game =>
        {
            game.Profile.coins = 40;
            // Two rescues already counted keep the game from asking the server, which is why this
            // row expects no plea where the one before it expects one.
            game.Profile.bankrupt = 2;
        },
    };

    [Theory]
    [InlineData("update", "")]
    [InlineData("no internet", Constant.strNoInterNet)]
    [InlineData("no line", Constant.strConnectingtoserver)]
    [InlineData("a match runs", Constant.strResumeGame)]
    [InlineData("too poor for this table", "You need 40 more coins")]
    [InlineData("too poor for any", "You need 160 more coins", 1)]
    [InlineData("helped twice", "You need 160 more coins")]
    public void Play_says_what_stands_in_its_way(string obstacle, string told, int pleas = 0)
    {
        using var world = new World(out var ann);
        // The server's answer arrives but grants nothing, so the player with 40 coins is told what
        // is missing after the plea.
        world.Switches.Answer(NetworkConstant.bankrupt, 200, """{ "s": 200, "d": { "reward": -1 } }""");
        ann.Having(300).OpenLobby();
        ann.Do(() => obstacles[obstacle](ann));
        ann.Tap(ann.See("BtnPlay"));
        // A forced update is recognised by its panel, since that row brings no text.
        if (told != "") ann.Until(() => ann.Says(told), 2);
        else ann.Until(static () => PopupPriority.Instance!.CheckForActiveScreen(PriorityPanelState.PanelForceUpdate), 2);
        Assert.NotEqual(Panel.SearchingPlayerPannel, ann.MenuPanel);
        Assert.Equal(pleas, world.Asked(NetworkConstant.bankrupt));
    }

    [Fact]
    public void An_empty_purse_is_rescued_once_however_impatient_the_taps_and_plays_on()
    {
        using var world = new World(out var ann);
        ann.Having(0).OpenLobby();
        // The delay keeps the first plea unanswered while the second click comes. The wait of
        // three seconds then leaves time for a second plea to show up in the count.
        world.Switches.Delay(NetworkConstant.bankrupt, 1, ann.Id, times: 2);
        ann.Click("BtnPlay");
        ann.Click("BtnPlay");
        ann.Wait(3);
        Assert.Equal((1, Panel.NewLobby), (world.Asked(NetworkConstant.bankrupt), ann.MenuPanel));
        ann.Click("BtnClaim");
        ann.Click("BtnPlay");
        ann.See("GlobalMode");
        // The rescue brings 300, and beginning a search takes nothing from it yet.
        Assert.Equal((300, 300), (ann.Player.Coins, ann.Profile.coins));
    }

    [Fact]
    public void Who_has_used_up_both_rescues_gets_the_next_days_at_once_though_the_game_still_counts_yesterdays()
    {
        using var world = new World(out var ann);
        // The rescues are used up by calls to the server, with the purse emptied again between
        // them. The game learns of them only by fetching its profile, and the test goes on when
        // that shows 2.
        ann.Having(0).Bare().Post(NetworkConstant.bankrupt);
        ann.Having(0).Bare().Post(NetworkConstant.bankrupt);
        ann.Bare().Post(NetworkConstant.bankrupt, new { video = 1 });
        ann.Having(0).Do(static () => SessionManager.Instance.GetProfile());
        ann.Until(() => ann.Profile.bankrupt == 2);
        ann.OpenLobby();
        // Moves the clock to 20 seconds before midnight: at 15:00 it advances by 8 hours, 59
        // minutes and 40 seconds. The first Play is thus refused today, and the second, after the
        // wait, falls on the next day.
        world.Advance(TimeSpan.FromDays(1) - world.Now.TimeOfDay - TimeSpan.FromSeconds(20));
        ann.Click("BtnPlay");
        ann.Until(() => ann.Says("You need 100 more coins"), 2);
        ann.Back();
        ann.Wait(20);
        ann.Click("BtnPlay");
        ann.Click("BtnClaim");
        // The 2 is still the old count in the profile, so it alone must not decide whether the
        // server is asked.
        Assert.Equal((300, 300, 2), (ann.Player.Coins, ann.Profile.coins, ann.Profile.bankrupt));
    }

    static readonly Dictionary<string, Action<Server.Switches>> mishaps = new()
    {
        ["the call is lost"] = static switches => switches.Answer(NetworkConstant.bankrupt, 502),
        ["half an answer comes"] = static switches => switches.Answer(NetworkConstant.bankrupt, 200, """{ "s": 2"""),
        ["the answer is late"] = static switches => switches.Delay(NetworkConstant.bankrupt, 5),
        ["the answer is lost"] = static switches => switches.DropAnswer(NetworkConstant.bankrupt),
        ["the purse is lost too"] = static switches =>
        {
            // The balance is withheld as well, so the game cannot learn of the payment from its
            // first look at the purse either.
            switches.DropAnswer(NetworkConstant.bankrupt);
            switches.DropAnswer(NetworkConstant.getEconomy);
        },
    };

    [Theory]
    [InlineData("the call is lost", true)]
    [InlineData("the answer is late", true)]
    [InlineData("the answer is lost", true)]
    [InlineData("the call is lost", false)]
    [InlineData("half an answer comes", false)]
    [InlineData("the answer is lost", false)]
    [InlineData("the purse is lost too", false)]
    public void A_rescue_whose_answer_fails_to_come_is_paid_once_and_for_one_video(string mishap, bool isForVideo)
    {
        using var world = new World(out var ann);
        ann.Having(0);
        // One rescue is used up beforehand, which makes Play offer the next one for a video. The
        // purse is emptied again after it.
        if (isForVideo) ann.Bare().Post(NetworkConstant.bankrupt);
        ann.Having(0).OpenLobby();
        if (isForVideo) ann.Click("BtnPlay");
        if (isForVideo) ann.See("BtnWatchVideo");
        // The mishap is set only now, so that it strikes the rescue under test and not the call
        // that prepared it.
        mishaps[mishap](world.Switches);
        if (isForVideo) ann.Watch("BtnWatchVideo");
        else ann.Click("BtnPlay");
        if (mishap != "the call is lost" && ann.Shown("BtnWatchVideo") != null) ann.Back();
        // Taps Play until the game knows of coins, at most 13 times. On the way neither another
        // video nor a refusal may appear.
        for (var taps = 0; ann.Profile.coins == 0; taps++)
        {
            Assert.InRange(taps, 0, 12);
            ann.Click("BtnPlay");
            ann.Wait(2);
            Assert.Equal((null, null, false), (ann.Shown("Ad_VIDEO"), ann.Shown("BtnWatchVideo"), ann.Says("more coins")));
        }
        // Exactly 300 on both sides shows that the repeated taps were not paid again.
        Assert.Equal((300, 300), (ann.Player.Coins, ann.Profile.coins));
        if (ann.Shown("BtnClaim") != null) ann.Click("BtnClaim");
        ann.Click("BtnPlay");
        ann.See("GlobalMode");
    }

    [Fact]
    public void A_challenge_is_noted_for_a_minute_and_its_refusal_is_told()
    {
        using var world = new World(out var ann);
        ann.Hub.dataManager._ChallengeRecieverId = "bo";
        ann.OpenAs(OMPGameType.PlayWithFBfriends);
        ann.Click("BtnPlay");
        var noted = Json.Read<SentChallengePlayers>(ann.App.Settings.GetString(Constant.sentChallengePlayers));
        var sent = noted._ListSentChallengePlayersData.Single();
        Assert.Equal(("bo", 1), (sent._fbId, ann.App.Settings.GetInt(Constant.prefasChallengeSentCounter)));
        // In spite of its name, _SentTime lies ahead: it is the moment, stored as the text of a
        // binary date, at which the minute ends.
        Assert.InRange((DateTime.FromBinary(long.Parse(sent._SentTime)) - ann.App.Now).TotalSeconds, 59, 60);

        // Flag 10 decides what is told; the message "old" in the answer is not what the toast
        // shows.
        ann.Do(() => SocketPVPChallenge.SendChallengeCallback(new(false, new(400, """{ "e": { "flag": 10, "message": "old" } }"""))));
        ann.UntilToast(Constant.strfriendOnLowerVersion);
    }
}
