/*
 * Follows a search from Play to its end: a match, a way back by the player, a notice that nobody
 * was found, a lost connection or a refusal by the server. BeginSearch or OpenAs leads to the
 * search, then the tests cut lines, close the house or wait, and measure the time against the
 * countdown of 45 seconds. The room with a private code is fed with made answers instead of a
 * server's.
 */
using Panel = Strivane.Game.MainMenuUIPanelState;

namespace Strivane.Game.Tests;

/// <summary>The wait for an opponent, and every way in which it ends.</summary>
public class SearchTests
{
    [Fact]
    public void Two_who_search_meet_pay_into_the_chest_and_sit_down()
    {
        using var world = new World(out var ann, out var bo);
        // A purse of 500 opens the lobby at the table for 300, the third, which is why the entry
        // below is 300 and 200 coins remain at the end.
        ann.Having(500).BeginSearch();
        bo.Having(500).BeginSearch();
        Assert.Contains("Online multiplayer | Black and white", ann.See("SearchingPlayerPannel").Words());
        Assert.Equal("Entry | 300", ann.See("Player2/TextEntryPrize").Words());

        ann.Until(() => ann.Says("Opponent found"));
        bo.Until(() => bo.Says("Opponent found"));
        Assert.Equal(("Bodhi", "Annika"), (ann.Read("Player2/TxtPlayerName"), bo.Read("Player2/TxtPlayerName")));
        // The two truths must differ, so exactly one of them begins.
        Assert.NotEqual(ann.Says("You begin"), bo.Says("You begin"));
        // Each sees himself as Player1, so her own colour must be the one he sees on his opponent.
        Assert.Equal(ann.Read("Player1/Color"), bo.Read("Player2/Color"));
        ann.Back();
        ann.UntilToast("You can't go back here!");
        ann.See("boxFull");
        Assert.Contains("OMP-Black&White-R3", ann.Reported);

        world.Until(() => ann.App.Scenes.Active == SocketResumeGame.MatchScene && bo.App.Scenes.Active == SocketResumeGame.MatchScene);
        Assert.Equal((200, 200), (ann.Player.Coins, bo.Player.Coins));
    }

    [Fact]
    public void It_can_be_left_for_five_seconds_and_then_leads_to_a_house_player()
    {
        using var world = new World(out var ann);
        ann.BeginSearch();
        ann.Wait(4);
        ann.Click("BtnBack");
        ann.UntilPanel(Panel.NewLobby);
        // Long enough for a search that was not really ended to find a house player or to report
        // failure.
        ann.Wait(20);
        Assert.Equal((null, false), (ann.Shown("PanelNoPlayerFound"), ann.Player.LastGame.IsRunning));

        var began = ann.App.Time;
        ann.Click("BtnPlay");
        Assert.Equal("00:45", ann.Read("TxtTime"));
        ann.Wait(7.1f);
        ann.Back();
        ann.UntilToast("You can't go back here!");
        // After 7.1 of 45 seconds 37.9 are left, shown as 00:38. The five seconds are over, so the
        // button is gone and the back key only brings a toast.
        Assert.Equal(("00:38", null), (ann.Read("TxtTime"), ann.Shown("BtnBack")));
        ann.Until(() => ann.App.Scenes.Active == SocketResumeGame.MatchScene);
        Assert.InRange(ann.App.Time - began, 11, 12);
    }

    [Fact]
    public void A_search_in_vain_polls_seven_times_says_so_once_and_can_be_tried_again()
    {
        using var world = new World(out var ann);
        // Without house players nobody can turn up, and the countdown runs to its end.
        world.Switches.HouseIsOpen = false;
        world.Switches.DropAnswer(NetworkConstant.exitLobby, times: 7);
        ann.Having(300).BeginSearch();
        var began = ann.App.Time;
        var notice = ann.See("PanelNoPlayerFound", 50);
        Assert.InRange(ann.App.Time - began, 45, 45.5);
        Assert.Equal(7, ann.Do(() => SerchingPlayer.Instance!.waitForResponseCnt));
        Assert.Contains("Nobody found", notice.Words());
        Assert.Contains("matchmaking_failed_2", ann.Reported);

        ann.Click("BtnOk");
        ann.Click("BtnPlay");
        ann.See("GlobalMode");
        ann.Click("BtnBack");
        ann.UntilPanel(Panel.NewLobby);
        // A search in vain and one that is left both cost nothing, and the old notice does not
        // come back.
        Assert.Equal((null, 300), (ann.Shown("PanelNoPlayerFound"), ann.Player.Coins));
    }

    /// <summary>
    /// A line lost after one second ends the search at 7 seconds; one lost after eight is waited
    /// for until the countdown is over at 45.
    /// </summary>
    [Theory]
    [InlineData(1, 7)]
    [InlineData(8, 45)]
    public void A_lost_line_is_not_blamed_on_missing_players(int lostAt, int endsAt)
    {
        using var world = new World(out var ann);
        world.Switches.HouseIsOpen = false;
        ann.BeginSearch();
        var began = ann.App.Time;
        ann.Wait(lostAt);
        ann.Cut();
        ann.Until(() => !ann.IsConnected);
        // The plug is pulled only after the game has noticed the cut, and keeps it from connecting
        // again.
        ann.Plugged = false;
        Assert.Contains("Searching failed!", ann.See("PanelNoPlayerFound", 50).Words());
        Assert.InRange(ann.App.Time - began, endsAt, endsAt + 0.5);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_search_says_that_its_line_is_lost_and_goes_on_when_that_is_back(bool byRestart)
    {
        using var world = new World(out var ann);
        ann.Having(100).BeginSearch();
        ann.Wait(6.5f);
        if (byRestart) world.Restart();
        else ann.Cut();
        ann.Until(() => ann.Says(Constant.strConnectingtoserver));
        ann.Until(() => ann.Says("Looking for an opponent"));
        ann.Until(() => ann.App.Scenes.Active == SocketResumeGame.MatchScene, 30);
        // The entry of 100 has been paid once, although the line was opened twice.
        Assert.Equal(0, ann.Player.Coins);
    }

    [Fact]
    public void Who_has_fewer_coins_than_his_game_thinks_is_told_at_once_and_learns_his_balance()
    {
        using var world = new World(out var ann);
        // Only the game's own number is raised to 100. Its check therefore lets the search begin,
        // and it is the server, which knows of 50, that refuses.
        ann.Having(50).Profile.coins = 100;
        ann.BeginSearch();
        ann.UntilToast(Constant.strNotEnoughCoins);
        ann.UntilPanel(Panel.NewLobby);
        Assert.Equal((null, 50), (ann.Shown("PanelNoPlayerFound"), ann.Profile.coins));
    }

    [Fact]
    public void A_room_shows_its_code_asks_before_it_is_left_and_ends_with_its_code()
    {
        using var world = new World(out var ann);
        var copied = "";
        ann.App.Input.WriteClipboard = text => copied = text;
        // Hands the lobby an answer to the creation of a room, as if the server had sent it. The
        // room is given 20 seconds to live.
        void Answer(int status, int code, int flag = 0)
        {
            PVPCreateRoomRootObject room = new() { status = status, flag = flag };
            room.data = new() { game_id = "g1", roomCode = code, exipresAt = 20 };
            ann.Do(() => ann.App.Get<NewLobby>().OnCreateRoom(room));
        }

        ann.OpenAs(OMPGameType.PlayWithPrivateCode);
        Answer(400, 0, flag: 7);
        ann.UntilToast("Please sign in for the VIP lounge");
        Answer(400, 0, flag: 2);
        ann.UntilToast(Constant.msgOnToastLobbyLocked);
        Answer(200, 4821);
        // A second answer while the first room is shown must not replace its code.
        Answer(200, 9999);
        Assert.Equal("Room code 4821", ann.Read("TextRoomCode"));
        ann.Click("BtnShare");
        ann.Until(() => copied != "");
        Assert.Contains("“4821”", copied);

        ann.Back();
        ann.Click("BtnNo");
        ann.Click("BtnBack");
        ann.Click("BtnYes");
        ann.UntilPanel(Panel.NewLobby);

        Answer(200, 77);
        // After 19 of the 20 seconds the room still stands; within the next two it has to close by
        // itself.
        ann.Wait(19);
        Assert.Equal(Panel.SearchingPlayerPannel, ann.MenuPanel);
        ann.Until(() => ann.MenuPanel == Panel.MainMenuScreen, 2);
    }

    [Fact]
    public void A_friend_who_never_comes_leads_back_without_a_notice_and_the_switches_keep_their_choice()
    {
        using var world = new World(out var ann);
        ann.OpenAs(OMPGameType.PlayWithFBfriends, Panel.SearchingPlayerPannel);
        ann.Click("MusicOn");
        ann.Click("SoundOn");
        Assert.Equal((0, 0), (ann.App.Settings.GetInt(Constant.keyMusic), ann.App.Settings.GetInt(Constant.keySound)));
        ann.Click("SoundOff");
        Assert.Equal(1, ann.App.Settings.GetInt(Constant.keySound));

        // Just over the 45 seconds of a search. For a friend the end leads to the main menu, and
        // bNoPlayerFound stays false so that no notice follows.
        ann.Until(() => ann.MenuPanel == Panel.MainMenuScreen, 46);
        Assert.Equal((false, false), (ann.Hub.bNoPlayerFound, ann.Player.LastGame.IsRunning));
    }
}
