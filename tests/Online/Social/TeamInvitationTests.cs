/*
 * Follows an invitation into a room of four to a friend who is in the menu, in a match, at a
 * result or not running at all, until it is accepted, refused by a lost room, or expired. OpenRoom
 * plays the owner's part, and the friend named in it is invited by the opening of the room itself.
 * Invite then asks further friends from the list inside the room. Befriend has to come before
 * either, and guests get their coins with Having because a seat costs the stake.
 */
using static Strivane.Game.Tests.ChallengeSteps;
using Panel = Strivane.Game.MainMenuUIPanelState;

namespace Strivane.Game.Tests;

/// <summary>Friends are invited into a room of four.</summary>
public class TeamInvitationTests
{
    [Fact]
    public void The_owner_invites_his_buddies_who_come_from_the_menu_from_a_match_and_from_their_requests()
    {
        using var world = new World(out var ann, out var bo, out var cy, out var di);
        foreach (var buddy in new[] { bo, cy, di }) buddy.Having(1000).Befriend(world, ann);
        // Cy sits in a match when his invitation comes, so he has to leave it before he sees the
        // room.
        cy.Do(() => LoadingScreenManager.LoadScene("GameScene"));
        OpenRoom(ann, bo);
        bo.UntilBanner("Annika challenged you | 2vs2");
        bo.Until(() => bo.Hub.socketChallengeCountData.d.challengeCount == 1);
        bo.Click(Accept);
        bo.See("TeamUpPvp");
        // Accepting uses the challenge up, so the mark on the footer must go out with it.
        Assert.DoesNotContain(bo.App.Get<UIMainMenuFooter>().BtnPVP.All().OfType<Badge>(), static badge => badge.Active);

        ann.Click("BtnInvite");
        ann.See("GameCell");
        // Bo already has a seat, so he is no longer offered in the list.
        Assert.DoesNotContain("Bodhi", ann.See("PanelChallenge").Words());
        ann.Click("GameCell");
        ann.UntilPanel(Panel.OtherPlayerStats);
        ann.Back();
        // The odd capitals check that the search ignores case.
        Invite(ann, "cYr");
        ann.UntilToast($"Sent to {cy.Player.Name}");
        cy.Click(Accept);
        cy.Click("BtnLeave");
        cy.See("TeamUpPvp");

        ann.Click("BtnInvite");
        // With an empty search the first row is taken. Bo and Cy are seated by now, which leaves
        // Di.
        Invite(ann, "");
        // Closing the banner doesn't refuse the invitation: it can still be accepted among the
        // requests.
        di.Click("ChallengePvpNotification/BtnContainer/BtnClose");
        di.OpenFriends("BtnRequest");
        di.Click("PVPRequestCell/BtnAccept");
        ann.Click("BtnStart");
        TestGame[] all = [ann, bo, cy, di];
        world.Until(() => Array.TrueForAll(all, game => game.App.Scenes.Active == SocketTeamup.MatchScene));
        // Each of the four pays the stake once, also those who came by a roundabout way.
        Assert.All(all, game => Assert.Equal(1000 - ann.Hub.onlineLobbyAmt, game.Player.Coins));

        // Out of that match, too, one can be called away.
        var stranger = world.Join("Eve");
        // The friendship is made directly on the server, inside its own Do, because Eve has no
        // game that could ask for it.
        world.Server.Do(() => world.Server.Get<Server.Buddies>().Link(world.Server.Players[stranger.Id], world.Server.Players[di.Id]));
        stranger.Connect().Post("/challenge/send", new { gameType = GameType.freeStyle, lobbyId = "1", receiverId = di.Id });
        di.Click(Accept);
        di.Click("BtnLeave");
        di.See("GlobalMode");
    }

    [Fact]
    public void An_invitation_reaches_who_is_just_starting_his_game()
    {
        using var world = new World(out var ann, out var bo);
        bo.Having(1000).Befriend(world, ann);
        bo.Quit();
        OpenRoom(ann, bo);
        // Part of the invitation's time passes while Bo's game is closed, but not all of it, so it
        // must still reach him after the start.
        world.Wait(20);
        bo.Restart();
        bo.UntilBanner("Annika challenged you | 2vs2");
        bo.Click(Accept);
        bo.See("TeamUpPvp");
    }

    [Fact]
    public void An_invitation_that_has_run_out_waits_no_longer()
    {
        using var world = new World(out var ann, out var bo);
        bo.Having(1000).Befriend(world, ann);
        // During the tutorial the invitation is kept in the list, and there it has to expire by
        // itself, without ever being answered.
        bo.Do(() => LoadingScreenManager.LoadScene("Tutorial"));
        OpenRoom(ann, bo);
        bo.Until(() => bo.Banners.mainNotificationList.Count == 1);
        world.Wait(61);
        Assert.Empty(bo.Banners.mainNotificationList);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void An_invitation_that_comes_during_an_online_result_is_seen_in_the_menu_and_not_over_the_rematch(bool playsAgain)
    {
        using var world = new World(out var ann, out var bo, out var cy);
        bo.Having(1000).Befriend(world, ann);
        world.Pair(bo, cy);
        new TestMatch(world, bo.Table!.Join._id).Decide(0);
        // The result must stand on both screens first, or the invitation would come during the
        // match instead.
        world.Until(() => bo.Shown("btnRematch") != null && cy.Shown("btnRematch") != null);
        OpenRoom(ann, bo);
        bo.Until(() => bo.Banners.mainNotificationList.Count == 1);
        if (playsAgain)
        {
            bo.Click("btnRematch");
            cy.Click("btnRematch");
            world.UntilTurn(bo, cy);
            // Gives a held invitation time to push itself over the new match before its absence is
            // checked.
            world.Wait(5);
            Assert.Null(bo.Shown(Accept));
            bo.Back();
            bo.Click("ok");
        }
        else bo.Click("btnMainMenu");
        // Both ways end here: the invitation was only held back and can still be accepted once Bo
        // is in the menu.
        bo.Click(Accept);
        bo.See("TeamUpPvp");
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_invitation_from_before_the_result_isnt_shown_over_the_rematch_either(bool waitsBehindAnother)
    {
        using var world = new World(out var ann, out var bo, out var cy, out var di);
        bo.Having(1000).Befriend(world, ann);
        di.Befriend(world, bo);
        world.Pair(bo, cy);
        if (waitsBehindAnother)
        {
            di.Challenge(bo);
            bo.UntilBanner("Divya challenged you");
        }
        OpenRoom(ann, bo);
        // The invitation must have arrived before the match is decided. Behind Divya's challenge
        // it is the second in the list, otherwise the only one.
        bo.Until(() => bo.Banners.mainNotificationList.Count == (waitsBehindAnother ? 2 : 1));
        new TestMatch(world, bo.Table!.Join._id).Decide(0);
        bo.Click("btnRematch");
        cy.Click("btnRematch");
        world.UntilTurn(bo, cy);
        // Looked at every second, because a banner that came and went would escape a single look
        // at the end.
        for (var second = 0; second < 30; second++)
        {
            world.Wait(1);
            Assert.DoesNotContain("Annika", bo.Banners.Words());
        }
    }

    [Fact]
    public void An_invitation_into_a_room_that_is_gone_says_so_and_ends()
    {
        using var world = new World(out var ann, out var bo);
        bo.Having(1000).Befriend(world, ann);
        OpenRoom(ann, bo);
        // The owner leaves and confirms it, so Bo accepts an invitation whose room no longer
        // exists.
        ann.Click("Header/BtnBack");
        ann.Click("BtnYes");
        bo.Click(Accept);
        bo.UntilToast(Constant.msgOnToastInvalidOrExpired);
        bo.UntilNoBanner(2);
        Assert.Equal(Panel.MainMenuScreen, bo.MenuPanel);
    }

    [Fact]
    public void Friends_at_Facebook_have_a_tab_of_their_own_and_leave_it_as_they_sit_down()
    {
        using var world = new World();
        var leela = world.Start().With(LoginType.Facebook, "Leela");
        var zubin = world.Start().With(LoginType.Facebook, "Zubin");
        var mira = world.Start().With(LoginType.Facebook, "Mirabai");
        // The list of friends comes from the server after the login. The room is opened only when
        // both are in it and the first has an id.
        mira.Until(() => mira.App.Get<FacebookHandler>().faceBookFriendData.data.userIds is [{ userId.Length: > 0 }, _]);
        OpenRoom(mira, leela);
        mira.Click("BtnInvite");
        // Leela is marked as invited at once, because the opening of the room has already asked
        // her. The pattern always matches and only names the words, so both checks read the same
        // rows.
        mira.Until(() => mira.See("FbFriendsScrollView").Words() is var rows && rows.Contains("Leela") && rows.Contains("Sent"));
        leela.Click(Accept);
        mira.Until(() => !mira.See("FbFriendsScrollView").Words().Contains("Leela"));
        mira.Click("Zubin/BtnChallenge");
        zubin.UntilBanner("Mirabai challenged you | 2vs2");
    }

    /// <summary>
    /// The friend's id has to be set before the play button is tapped, since the room opens with
    /// the invitation to him. The owner gets his coins here too.
    /// </summary>
    static void OpenRoom(TestGame owner, TestGame first)
    {
        owner.Having(1000).Hub.dataManager._ChallengeRecieverId = first.Id;
        owner.OpenAs(OMPGameType.TeamUpFBfriends4P);
        owner.Tap(owner.Card.btnPlay);
        owner.UntilPanel(Panel.SearchingPlayerPannel);
    }

    static void Invite(TestGame owner, string search)
    {
        owner.Click("GameScrollView/SearchPlayer/InputField/Field");
        owner.Type(search);
        owner.Click("GameCell/BtnChallenge");
        // Waits for the list to close, so that the next step of a test meets the room and not the
        // list.
        owner.Until(() => owner.Shown("PanelChallenge") == null);
    }
}
