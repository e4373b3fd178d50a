/*
 * Plays buddy requests, removals, hints and reports with one to three games that share a world.
 * Most steps go through the screens. Where only the result matters, the tests write to the
 * server's store or post a request without the screens, and the game then hears of it by a
 * restart, a push or a new request for its lists. Meet makes two players recent opponents in this
 * way, and OpenTab leads to a tab of the buddy panel. Banners are often waited out before the next
 * tap.
 */
using Strivane.Server;

namespace Strivane.Game.Tests;

/// <summary>Becoming buddies, parting, and reporting, through the screens.</summary>
public sealed class BuddyTests
{
    [Fact]
    public void Two_become_buddies_at_the_table_and_part_in_the_menu()
    {
        using var world = new World(out var ann, out var bo);
        world.Pair(ann, bo);
        ann.Click("Profile2/Portrait/btnProfilePic");
        ann.Click("btnAddBuddy");
        ann.See("txtWaitingForOpponent");
        Assert.Equal("Annika", bo.Read("AddBuddyNotification/TextName"));
        // The request is kept under the player's id at the table, so that the profile opened there
        // knows of it.
        Assert.Equal([ann.Id], bo.Do(() => RequestedPlayers.Of(bo.Table!.Join._id).listPendingRequests));
        bo.Click("BtnChallengeAccept");
        ann.Until(() => ann.Shown("txtWaitingForOpponent") == null);
        Assert.Null(ann.Shown("btnAddBuddy"));
        ann.UntilBanner("Accepted your friend request!");
        Assert.Contains("accept_buddy", bo.Reported);

        // The match is ended first, so that both come back to the menu and not to the table.
        new TestMatch(world, ann.Player.LastGame.Id).Decide(null);
        foreach (var game in new[] { ann, bo })
        {
            game.Restart();
            game.UntilOnline();
        }
        ann.Click("FriendsOnlineNotification/BtnContainer/ChallengeButton");
        ann.See("OnlineSelectModePanel");
        // The challenge from the banner must already name its receiver while the mode is still
        // being chosen.
        Assert.Equal(bo.Id, ann.Do(() => GameManager.Instance.dataManager._ChallengeRecieverId));

        OpenTab(ann, "BtnGame");
        OpenTab(bo, "BtnGame");
        Assert.Equal($"Online · Level {bo.Player.Level}", ann.Read("GameCell/Content/Caption"));
        ann.Write("GameScrollView/SearchPlayer/InputField/Field", "x");
        ann.See("NobodyFound");
        // Capitals find "Bodhi" too: the search doesn't mind the case.
        ann.Write("GameScrollView/SearchPlayer/InputField/Field", "BOD");
        ann.Click("BtnRemoveMode");
        ann.Click("GameCell/BtnRemove");
        ann.Click("BtnYes");
        ann.See("LabelNoData");
        // Removing works on both sides, and Bodhi's open list must empty without his doing
        // anything.
        bo.See("LabelNoData");
    }

    [Fact]
    public void However_many_strangers_ask_at_once_the_list_is_fetched_now_and_then_and_is_whole()
    {
        using var world = new World(out var ann);
        // The first request for the list during the rush is refused, which must neither show a
        // message nor leave the list incomplete.
        world.Switches.Answer("/buddy/pending", 429, "", ann.Id);
        var before = world.Asked("/buddy/pending");
        // Thirty requests in about three seconds, each of which could make the game fetch the
        // list.
        for (var number = 0; number < 30; number++)
        {
            world.Join($"Stranger {number}").Post("/buddy/sendRequest", new { buddyId = ann.Id });
            world.Wait(0.1);
            Assert.False(ann.Says(Constant.msgOnToastSomethingwentWrong));
        }
        world.Wait(6);
        // Two fetches for thirty requests: the refused one and a later one. As the first brought
        // nothing, the second must have brought all 30.
        Assert.Equal(before + 2, world.Asked("/buddy/pending"));
        Assert.Equal(30, ann.Do(() => MySocketManager.Instance.eventPendingBuddies.rootPendingBuddies.d.list.Count));
    }

    [Fact]
    public void A_buddy_who_comes_online_disturbs_neither_the_search_nor_the_order()
    {
        using var world = new World(out var ann, out var bo, out var cy);
        foreach (var buddy in new[] { bo, cy })
        {
            buddy.Quit();
            // Both are offline when they are linked, so the list starts without anybody online.
            world.Server.Do(() => world.Server.Get<Buddies>().Link(ann.Player, buddy.Player));
        }
        ann.Restart();
        ann.UntilOnline();
        OpenTab(ann, "BtnGame");
        ann.Click("BtnRemoveMode");
        ann.Write("GameScrollView/SearchPlayer/InputField/Field", "Y");
        // Takes in the cells hidden by the search, so that the order of all of them can be
        // compared.
        var cells = ann.App.Root.All().OfType<GameCell>().ToArray();
        var order = cells.Select(static cell => cell.GetName()).ToArray();
        // The last in the list comes online, because a list sorted anew would move this one first.
        var last = order[^1] == "Cyrus" ? cy : bo;
        last.Restart();
        ann.Until(() => cells[^1].dataRef.isOnline == 1);
        Assert.Equal(order, cells.Select(static cell => cell.GetName()));
        // Only "Cyrus" contains a y. If it is Bodhi who comes online, his cell must be updated and
        // still stay hidden.
        Assert.Equal(["Cyrus"], cells.Where(static cell => cell.Visible).Select(static cell => cell.GetName()));
        // The remove mode, switched on before, must have outlasted the update as well.
        ann.See("GameCell/BtnRemove");
    }

    [Fact]
    public void A_request_from_the_recent_opponents_waits_behind_the_badge_and_is_accepted_on_the_profile()
    {
        using var world = new World(out var ann, out var bo);
        Meet(world, ann, bo);
        OpenTab(ann, "BtnRecent");
        ann.Click("RecentCell/BtnAdd");
        ann.UntilBanner("Bodhi");
        bo.See("AddBuddyNotification");
        // The request isn't answered on the banner, so from here on only the badge leads to it.
        bo.UntilNoBanner();

        bo.See("BtnPVP/Badge");
        bo.Click("BtnPVP");
        Assert.Equal("1", bo.Read("BtnRequest/Badge"));
        bo.Click("BtnRequest");
        bo.Click("PendingBuddyCell");
        Assert.Equal(("Annika", "0.00%"), (bo.Read("OtherPlayerStats/Column/Card/BtnEditName"), bo.Read("OneVsOne/Large")));
        bo.Click("btnAddBuddy");
        bo.Back();
        // Accepting on the profile must also clear the request from the list behind it.
        bo.See("RequestsScrollView/TxtNoFriendsAvailable");
        bo.Click("BtnGame");
        Assert.Equal("Annika", bo.Read("GameCell/Content/Name"));

        // Who has been challenged can't be again for a minute.
        ann.UntilNoBanner();
        bo.Click("GameCell/BtnChallenge");
        bo.See("OnlineSelectModePanel");
        // Sends the challenge directly instead of through the choice of mode, as only the state of
        // the cell afterwards is of interest.
        bo.Do(() => SocketPVPChallenge.Challenge("1", TeamUpRoomMode.GLOBLE));
        bo.Click("BtnPVP");
        bo.Click("PanelChallengeSentFTUE/Frame/DialogBox/Body/Buttons/BtnOk");
        bo.Click("BtnGame");
        bo.Until(() => bo.Says("Sent"));
        // Moves the world's clock on by the whole minute, after which the button must be usable
        // again within two seconds.
        world.Advance(TimeSpan.FromMinutes(1));
        bo.Until(() => bo.Shown("GameCell/BtnChallenge") is Button { Interactable: true }, 2);
    }

    [Fact]
    public void A_full_list_brings_the_cell_back()
    {
        using var world = new World(out var ann, out var bo);
        Meet(world, ann, bo);
        bo.Bare().Post("/buddy/sendRequest", new { buddyId = ann.Id });
        // Filled only after Bodhi's request has arrived, so that it is the accepting that meets
        // the limit of 100.
        world.Server.Do(() => world.Server.Store.Get<Circle>(ann.Id).Buddies = [.. Enumerable.Range(0, 100).Select(i => $"buddy{i}")]);
        ann.Click("AddBuddyNotification/BtnContainer/BtnClose");
        OpenTab(ann, "BtnRequest");
        ann.Click("PendingBuddyCell/BtnAccept");
        ann.UntilToast(Constant.strMaxBudiesReached);
        ann.UntilBanner("Your friend list is full");
        // The cell must have come back after the refusal, or there would be nothing here to
        // reject.
        ann.Click("PendingBuddyCell/BtnReject");
        ann.See("RequestsScrollView/TxtNoFriendsAvailable");
        ann.UntilNoBanner();
        ann.Click("BtnRecent");
        ann.Click("RecentCell/BtnAdd");
        ann.UntilBanner("Your friend list is full");
        // The same holds in the other direction: a request that can't be sent leaves the opponent
        // in the list of recent ones.
        ann.See("RecentCell");
    }

    [Fact]
    public void A_guest_signs_in_for_the_friends_at_Facebook_and_each_hint_comes_once()
    {
        using var world = new World();
        var bo = world.Start().With(LoginType.Facebook, "Bodhi");
        var ann = world.SignIn("Annika", static app =>
        {
            // Without these two settings the hints count as not yet seen, so both come up in this
            // test.
            app.Settings.Delete(Constant.prefasFTUERoomCode);
            app.Settings.Delete(Constant.prefasFTUEFBChallenge);
        });
        ann.Click("BtnPVP");
        ann.Click("BtnFbLogIn");
        ann.Write("ProviderDialog/Frame/DialogBox/Body/NameGroup/Name/Field", "Annika");
        ann.Write("Word/Field", AccountSteps.Word);
        ann.Click("BtnSignIn");
        ann.See("PanelFTUE/2");
        // The footer is gone while a hint is open and must return when the last one is closed.
        Assert.Null(ann.Shown("UIMainMenuFooter"));
        ann.Until(() => ann.Says("Bodhi") && ann.Shown("ProviderDialog") == null);
        // Leaves the first hint, upon which the second one appears; that one is closed by a tap
        // beside it.
        ann.Back();
        ann.See("PanelFTUE/1");
        ann.Click("PanelFTUE/Dim");
        ann.See("UIMainMenuFooter");
        Assert.Equal("Online · Level 1", ann.Read("Bodhi/Content/Caption"));
        ann.Click("Bodhi/BtnChallenge");
        ann.See("OnlineSelectModePanel");
        Assert.Equal(1, ((Kit.TabBar)ann.See("UIMainMenuFooter/Bar")).Selected);
        Assert.Equal(bo.Id, ann.Do(() => GameManager.Instance.dataManager._ChallengeRecieverId));
    }

    [Fact]
    public void A_report_at_the_table_mutes_the_chat_and_leads_back_to_the_board()
    {
        using var world = new World(out var ann, out var bo);
        world.Pair(ann, bo);
        ann.Click("Profile2/Portrait/btnProfilePic");
        ann.Click("btnReportPlayer");
        // A report without a reason can't be sent.
        Assert.False(((Button)ann.See("btnSubmit")).Interactable);
        ann.Click("btnSelectAll");
        // Takes one reason out again after all were chosen, which leaves the two expected below.
        ann.Click("Selection/profileImage");
        ann.Click("btnSubmit");
        ann.UntilToast(Constant.reportSuccessful);
        Assert.Equal(["Chat", "ProfileName"], ReportsAbout(world, bo).Single().Reasons);
        // The mute is kept in the settings under Bodhi's id, not only shown by the button.
        Assert.Contains(bo.Id, ann.App.Settings.GetString(Constant.chatBlocked1Vs1));
        ann.See("btnChatOff");
        Assert.Null(ann.Shown("btnReportPlayer"));
        // One press is enough: the report must not leave its own panel between the profile and the
        // board.
        ann.Back();
        ann.Until(() => ann.Screen == Screens.ScreenGameRunning, 2);
    }

    [Fact]
    public void A_report_from_a_request_names_its_sender_and_two_are_a_days_limit()
    {
        using var world = new World(out var ann, out var bo, out var cy);
        // Cyrus asks first and Bodhi second; the first cell that is tapped is expected to be
        // Bodhi's.
        foreach (var asker in new[] { cy, bo }) asker.Bare().Post("/buddy/sendRequest", new { buddyId = ann.Id });
        // Uses up one of the day's two reports, so the one about Bodhi is the last allowed.
        ann.Do(ReportLimit.Count);
        ann.Wait(0.1f);
        ann.UntilNoBanner();
        OpenTab(ann, "BtnRequest");
        ann.Click("PendingBuddyCell");
        ann.Click("btnReportPlayer");
        ann.Click("Selection/profileName");
        ann.Click("btnSubmit");
        ann.UntilToast(Constant.reportSuccessful);
        Assert.Equal(ann.Id, ReportsAbout(world, bo).Single().By);

        ann.Click("Header/BtnBack");
        // With Bodhi's request gone, the next tap on a cell opens the one from Cyrus.
        ann.Click("PendingBuddyCell/BtnReject");
        ann.Wait(0.5f);
        ann.Click("PendingBuddyCell");
        ann.Click("btnReportPlayer");
        // The third is refused at the button, before any reason can be chosen, although it is
        // about somebody else.
        ann.UntilToast("You have reached today's limit of reports");
    }

    static List<Reports.Report> ReportsAbout(World world, TestGame game)
    {
        var id = game.Id;
        return world.Server.Do(() => world.Server.Get<Reports>().About(id));
    }

    /// <summary>
    /// Makes the two recent opponents without a match: each is noted in the other's record, and
    /// then both games ask for their lists, since a change in the store alone doesn't reach them.
    /// </summary>
    static void Meet(World world, TestGame one, TestGame other)
    {
        Note(one.Id, other.Id);
        Note(other.Id, one.Id);
        foreach (var game in new[] { one, other }) game.Do(() => SocketAddBuddy.EmitRequestBuddyList(false, false, true, false));
        world.Wait(0.2);

        void Note(string id, string met) => world.Server.Do(() => world.Server.Store.Get<Circle>(id).Recent.Add(met));
    }

    static void OpenTab(TestGame game, string tab)
    {
        game.Click("BtnPVP");
        game.UntilNoBanner();
        game.Click($"ImgTopButtons/{tab}");
    }
}
