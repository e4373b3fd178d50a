/*
 * Plays the team mode with up to five simulated players: the public search, where house players
 * fill the empty seats, and the private room, which friends enter by a code and its owner starts.
 * Open and Enter bring a player to the seats, Seats reads them from his own side, Quit leaves, and
 * IsAtTable tells that the match has been reached. Much of it concerns the separate connection of
 * this mode, reached through Line: it must survive cuts while a seat is held and be closed when
 * none is.
 */
using Strivane.Game.Modes.TeamUp;
using Strivane.Server;
using Panel = Strivane.Game.MainMenuUIPanelState;

namespace Strivane.Game.Tests;

/// <summary>The search and the room of the teams, through their screens.</summary>
public class TeamLobbyTests
{
    [Fact]
    public void Two_who_search_see_each_other_get_house_partners_and_pay_into_the_chest()
    {
        using var world = new World(out var ann, out var bo);
        foreach (var game in new[] { ann, bo }) Open(game.Having(3000), OMPGameType.TeamUp);
        Assert.Contains("Team up | Black and white", ann.See("SearchingPlayerPannel").Words());
        Assert.Equal("Entry | 2,000 | Each winner gets | 3,800", ann.See("Stakes").Words());

        // Each stands first in his own list, and the other is a rival in the third place. The
        // partners' seats are still empty and are filled before boxFull.
        ann.Until(() => Seats(ann) == "Annika,,Bodhi,");
        Assert.Equal("Bodhi,,Annika,", Seats(bo));
        ann.Back();
        ann.UntilToast("You can't go back here!");
        ann.See("boxFull");
        Assert.DoesNotContain("", Seats(ann).Split(','));
        world.Until(() => IsAtTable(ann) && IsAtTable(bo));
        // Of 3,000 coins the entry of 2,000 is gone, on the server and in the game's own count.
        Assert.Equal((1000, 1000, 1000), (ann.Player.Coins, bo.Player.Coins, ann.Do(GameUtility.GetTeamupCoins)));
        Assert.Equal(3800, world.MatchOf(ann.Player.LastGame.Id)!.Terms.Prize);
    }

    [Fact]
    public void A_search_that_is_left_in_time_opens_no_line_and_one_in_vain_leaves_none_open()
    {
        using var world = new World(out var ann);
        world.Switches.HouseIsOpen = false;
        Open(ann, OMPGameType.TeamUp);
        ann.Wait(3);
        ann.Click("Cancel/ImgBackBg/BtnBack");
        ann.UntilPanel(Panel.NewLobby);
        ann.Wait(10);
        // The search was left after three seconds, and ten more show that no connection follows
        // late.
        Assert.Empty(TeamLines(world));

        ann.Click("BtnPlay");
        ann.See("PanelNoPlayerFound", 47);
        // Single also proves that the second search dialled once, without further attempts.
        Assert.Matches(
            @"token=\w+&socketVersion=v5&bconnectafterlogin=0&n_app_version=4.2.85&s_device_type=ANDROID&lobby=teamup-\d",
            TeamLines(world).Single());
        Assert.False(Line(ann).isConnected || Line(ann).IsRequired());
    }

    [Fact]
    public void A_search_goes_on_after_a_cut_and_a_refused_one_says_why()
    {
        using var world = new World(out var ann, out var bo);
        Open(bo, OMPGameType.TeamUp);
        // Emptied on the server after the search has begun, so the refusal comes from there and
        // not from the lobby's own check.
        bo.Change(player => player.Pay("test", -player.Coins));
        bo.UntilToast(Constant.strNotEnoughCoins);
        bo.UntilPanel(Panel.NewLobby);

        Open(ann, OMPGameType.TeamUp);
        ann.Wait(7);
        ann.Cut();
        ann.See("boxFull");
    }

    [Fact]
    public void Friends_fill_a_room_and_its_owner_swaps_and_starts()
    {
        using var world = new World(out var ann, out var bo, out var cy, out var di);
        Open(ann.Having(100), OMPGameType.TeamUpPrivateCode4P);
        Assert.Matches(@"^Room code \d{8}$", ann.Read("TextRoomCode"));
        Enter(bo, ann);
        Enter(cy, ann);
        // The same room from two sides: Cyrus has an empty seat beside him and sees Annika and
        // Bodhi as rivals.
        Assert.Equal(("Annika,Bodhi,Cyrus,", "Cyrus,,Bodhi,Annika"), (Seats(ann), Seats(cy)));
        Assert.True(ann.Says("Waiting for one more"));
        Assert.Equal((null, null), (ann.Shown("BtnStart"), ann.Shown("BtnSwap")));

        Enter(di, ann);
        Assert.Equal((null, null), (bo.Shown("BtnStart"), bo.Shown("BtnSwap")));
        ann.Click("Player4/BtnSwap");
        di.UntilToast(Constant.msgSwitchPlayer);
        // Annika's partner and the player on the fourth seat have changed places; Cyrus has kept
        // his.
        Assert.Equal("Annika,Divya,Cyrus,Bodhi", Seats(ann));

        // Who is cut off is waited for, and finds the room as it was.
        cy.Cut();
        ann.Click("BtnStart");
        ann.UntilToast("Not everybody is ready to play.");
        // Starting works again only when his connection is back and his seat confirmed, so both
        // are awaited.
        cy.Until(() => Line(cy).Membership != null && Line(cy).isConnected);
        ann.Click("BtnStart");
        cy.See("boxFull");
        Assert.Equal("Cyrus,Bodhi,Divya,Annika", Seats(cy));
        // The entry is 100: she had just that, he had 1,000.
        Assert.Equal((0, 900), (ann.Player.Coins, cy.Player.Coins));
        world.Until(() => new[] { ann, bo, cy, di }.All(IsAtTable));
    }

    [Theory]
    [InlineData("BtnResume")]
    [InlineData("BtnExit")]
    public void After_a_restart_the_seat_in_the_match_is_taken_again_or_given_up(string answer)
    {
        using var world = new World(out var ann);
        Open(ann.Having(100), OMPGameType.TeamUp);
        ann.Until(() => IsAtTable(ann));
        ann.Restart();
        ann.Click(answer);
        ann.Wait(3);
        var isBack = answer == "BtnResume";
        Assert.Equal((isBack, isBack, isBack), (IsAtTable(ann), ann.Player.LastGame.IsRunning, Line(ann).isConnected));
        // The entry has been paid with the match, and giving the seat up does not bring it back.
        Assert.Equal((null, 0), (ann.Shown("PanelResumeGame"), ann.Player.Coins));
    }

    /// <summary>
    /// A row serves an entry up to its own number. For 800 the row 500 is too small and 1,000 is
    /// the first that fits; for 6,000 none does, and no packs are shown.
    /// </summary>
    [Theory]
    [InlineData(800, "5000", 5000, 1000)]
    [InlineData(800, "1000", 500, 1000, 5000)]
    [InlineData(6000, "", 500, 1000, 5000)]
    public void The_coin_packs_are_those_of_the_first_row_that_serves_the_entry(int entry, string offered, params int[] rows)
    {
        using var world = new World(out var ann);
        // Each row gets one pack named after it, so the names of the cells tell which row was
        // chosen.
        ann.Hub.dataManager._TeamupGameOverIAPClass.data =
            [.. rows.Select(row => new TeamupGameOverIAPData { lobby = row, iaps = [new() { id = $"{row}" }] })];
        var screen = ann.Do(() => ann.App.Root.Add(new TeamUpIAPScreen(entry)));
        Assert.Equal(offered, string.Concat(screen.All().OfType<TeamUpIAPCell>().Select(cell => cell.Name)));
    }

    [Fact]
    public void A_guest_who_leaves_or_starts_anew_frees_his_seat_and_the_owner_takes_the_room_along()
    {
        using var world = new World(out var ann, out var bo, out var cy, out var di);
        Open(ann, OMPGameType.TeamUpPrivateCode4P);
        foreach (var guest in new[] { bo, cy, di }) Enter(guest, ann);
        bo.Back();
        // Answering No must keep him in the room, from which he then really leaves.
        bo.Click("BtnNo");
        Quit(bo);
        cy.Restart();
        ann.Until(() => Seats(ann) == "Annika,,,Divya", 10);

        // The notice must also reach a line that was opened anew.
        di.Cut();
        di.Wait(7);
        Quit(ann);
        di.UntilToast(Constant.msgTableDestroyed);
        di.UntilPanel(Panel.MainMenuScreen);
        // The match never began, so nobody has paid, not even those who held a seat to the end.
        Assert.All(new[] { ann, bo, cy, di }, game => Assert.Equal(1000, game.Player.Coins));
    }

    [Fact]
    public void Who_comes_back_too_late_learns_that_his_seat_is_gone()
    {
        using var world = new World(out var ann, out var bo);
        Open(ann, OMPGameType.TeamUpPrivateCode4P);
        Enter(bo, ann);
        bo.Plugged = false;
        // The seat is kept for SeatKept seconds after the line is lost; the 15 on top leave time
        // for the loss to be noticed.
        ann.Until(() => Seats(ann) == "Annika,,,", (float)TeamRooms.SeatKept + 15);
        bo.Plugged = true;
        bo.UntilToast(Constant.msgTableDestroyed);
        bo.UntilPanel(Panel.MainMenuScreen);
        Assert.False(Line(bo).IsRequired());
    }

    [Fact]
    public void A_room_waits_behind_a_friends_profile_and_behind_another_friends_challenge()
    {
        using var world = new World(out var ann, out var bo, out var cy);
        cy.Befriend(world, ann);
        Open(ann.Having(1000), OMPGameType.TeamUpPrivateCode4P);
        Enter(bo, ann);
        // Remembered before the detour, to be compared after it.
        var room = Room();
        ann.Click("BtnInvite");
        ann.Click("GameCell");
        ann.UntilPanel(Panel.OtherPlayerStats);
        ann.Cut();
        ann.Wait(20);

        // The challenge is for another table and brings its own seats, amount and game, which
        // could overwrite those of the waiting room.
        cy.Challenge(ann, "3");
        ann.Click(ChallengeSteps.Accept);
        ann.Click("Cancel/ImgBackBg/BtnBack");
        ann.Click("BtnYes");
        ann.UntilPanel(Panel.OtherPlayerStats);
        ann.Back();
        ann.See("PanelChallenge");
        ann.Back();
        ann.Wait(20);
        // Both detours have been closed, and the seats, the code, the entry and the stored game
        // are the room's again.
        Assert.Equal(room, Room());
        Quit(ann);
        bo.UntilToast(Constant.msgTableDestroyed);

        string Room() => $"{Seats(ann)} {ann.Read("TextRoomCode")} {ann.Hub.onlineLobbyAmt} {ann.Do(GameProperties.OnlineGameId.GetValue)}";
    }

    /// <summary>
    /// In the second row Bodhi also accepts Eve's challenge and waits for her game, and his team's
    /// match must still take precedence.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_looks_at_a_profile_or_waits_for_another_is_fetched_when_the_match_of_his_room_begins(bool waits)
    {
        using var world = new World(out var ann, out var bo, out var cy, out var di);
        var eve = world.SignIn("Eve");
        eve.Befriend(world, bo);
        Open(ann, OMPGameType.TeamUpPrivateCode4P);
        foreach (var guest in new[] { bo, cy, di }) Enter(guest, ann);
        bo.Do(() => bo.App.Find<TeamUpPVP>()!.OnClickInvite());
        bo.Click("GameCell");
        bo.UntilPanel(Panel.OtherPlayerStats);
        if (waits)
        {
            eve.Challenge(bo);
            bo.Click(ChallengeSteps.Accept);
            bo.UntilPanel(Panel.SearchingPlayerPannel);
        }
        ann.Click("BtnStart");
        world.Until(() => IsAtTable(ann) && IsAtTable(bo), 20);
    }

    [Fact]
    public void The_owner_who_has_minimised_his_window_is_called_while_all_four_wait_for_him()
    {
        using var world = new World(out var ann, out var bo, out var cy, out var di);
        Open(ann, OMPGameType.TeamUpPrivateCode4P);
        ann.Minimised = true;
        foreach (var guest in new[] { bo, cy }) Enter(guest, ann);
        // Three are seated, which is no reason yet to call the owner.
        Assert.Null(ann.App.Calls);
        Enter(di, ann);
        world.Until(() => ann.App.Calls == "All four are here");
        Assert.Null(bo.App.Calls);
        // One seat is empty again, so the call has lost its reason and must stop.
        Quit(di);
        world.Until(() => ann.App.Calls == null);
    }

    [Fact]
    public void The_late_answer_to_leaving_a_room_does_not_close_the_next_one()
    {
        using var world = new World(out var ann, out var bo);
        Open(ann, OMPGameType.TeamUpPrivateCode4P);
        // This way tells nobody, so the line gives the seat up by itself.
        ann.Do(() => ann.App.Get<LoadUnloadOnlineModePannel>().OnlineTransitionToState(Panel.MainMenuScreen, AnimationType.LEFTENTRY));
        world.Switches.Delay("exitRoom", 4, ann.Id);
        // The second room may be opened only when the server no longer has her in the first, or
        // this would not be a new room.
        world.Until(() => world.Server.Do(() => world.Server.Get<TeamRooms>().Of(ann.Player)) == null);
        Open(ann, OMPGameType.TeamUpPrivateCode4P);
        // Outlasts the delay of 4, so the late answer has arrived before Bodhi tries to enter.
        ann.Wait(10);
        Enter(bo, ann);
        Assert.Equal("Annika,Bodhi,,", Seats(ann));
    }

    /// <summary>
    /// The game object alone is not enough: the table counts as reached once it has its Hud.
    /// </summary>
    static bool IsAtTable(TestGame game) => game.App.Find<TeamUpGame>() is { Hud: not null };

    static ParallelSocketManager Line(TestGame game) => game.Do(static () => ParallelSocketManager.instance);

    /// <summary>
    /// Picks the dialled addresses of the team connection by a word in their query, socketVersion.
    /// </summary>
    static IEnumerable<string> TeamLines(World world) =>
        world.Dialled.Select(address => address.Query).Where(query => query.Contains("socketVersion"));

    /// <summary>The names on the seats: the own, the partner's, the rivals'.</summary>
    static string Seats(TestGame game) =>
        string.Join(',', ((TeamsView)game.See("Teams")).Seats.Select(seat => seat.Find<Label>("TxtPlayerName")!.Text));

    /// <summary>
    /// Opens the lobby of the kind, presses Play and waits for the seats. The purse must already
    /// cover the entry.
    /// </summary>
    static void Open(TestGame game, OMPGameType kind)
    {
        game.OpenAs(kind);
        game.Click("BtnPlay");
        game.UntilPanel(Panel.SearchingPlayerPannel);
    }

    static void Enter(TestGame guest, TestGame owner)
    {
        guest.OpenRoomCodes();
        // The code is the last eight characters of "Room code" and its digits, so the owner must
        // have his room on the screen.
        guest.JoinRoom(owner.Read("TextRoomCode")[^8..]);
        guest.UntilPanel(Panel.SearchingPlayerPannel);
    }

    /// <summary>
    /// Leaves through the question before it and waits for the main menu, so that what follows does
    /// not run while the player is still in the room.
    /// </summary>
    static void Quit(TestGame game)
    {
        game.Click("Header/BtnBack");
        game.Click("BtnYes");
        game.UntilPanel(Panel.MainMenuScreen);
    }
}
