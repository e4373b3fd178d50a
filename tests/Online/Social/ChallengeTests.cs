/*
 * Plays challenges between simulated games on one simulated server and checks banners, panels,
 * purses and the table they reach. Tests begin with Friends or FriendsOfTheLounge, save two that
 * need a third player from the start and build the World themselves. The plain course is Challenge
 * by ann (Annika), Accept by bo (Bodhi), Play by ann, then UntilTurn for both; each test bends a
 * step of it or puts something in its way. World.Switches delays or drops a named message for one
 * player, while Cut, Quit and Restart act on a player's line or game.
 */
using Strivane.Carrom;
using Strivane.Game.Modes.Legacy;
using static Strivane.Game.Tests.ChallengeSteps;
using Panel = Strivane.Game.MainMenuUIPanelState;

namespace Strivane.Game.Tests;

/// <summary>A friend's challenge, from its banner to the table, and every way in which it comes to nothing.</summary>
public class ChallengeTests
{
    /// <summary>
    /// Goes through the screens for the whole way, without the Challenge shortcut, so that friend,
    /// lobby and kind of game are chosen as a player chooses them.
    /// </summary>
    [Fact]
    public void One_challenges_his_buddy_out_of_a_match_against_the_computer_and_they_play()
    {
        using var world = Friends(out var ann, out var bo);
        bo.Click("BtnVsComputer");
        bo.Click("btn_Play");
        bo.Until(() => bo.App.Scenes.Active == "GameScene");
        ann.OpenFriends("BtnGame");
        ann.Click("GameCell/BtnChallenge");
        ann.Click("1v1Button");
        ann.UntilPanel(Panel.NewLobby);
        // Page 1 holds the lobby that bo's banner names below, Tea Stall for 200. The wait lets
        // the scrolling come to rest before the tap.
        ann.Do(() => ann.Lobby.FindDown<CreateProfile>()!.ScrollToPage(1));
        ann.Wait(1);
        ann.Tap(ann.Card.btnPlay);
        ann.UntilBanner("Bodhi | Challenge request sent");
        bo.UntilBanner("Annika challenged you | 1vs1 | Black and white | 200 - Tea Stall");

        bo.Click(Accept);
        Assert.Contains("Play with Annika | Computer wins on", bo.See("PanelQuit").Words());
        bo.Click("BtnLeave");
        bo.See("GlobalMode");
        Assert.Contains("Comp-Black&White-Exit", string.Join(' ', bo.Reports));
        ann.UntilBanner("Bodhi Accepted");
        // A yes costs nothing yet. The entry of 200 is taken when the match begins, which is why
        // both stand at 800 only after UntilTurn.
        Assert.Equal((1000, 1000), (ann.Player.Coins, bo.Player.Coins));
        ann.Click(Play);

        world.UntilTurn(ann, bo);
        Assert.Equal((800, 800, JoinGame.Challenge), (ann.Player.Coins, bo.Player.Coins, bo.Table!.Join.roomMode));
        // The match he left counts as one loss. It may still be in the profile's offline counter
        // or have reached the server already, so the sum is checked and the moment of syncing
        // doesn't matter.
        Assert.Equal(1, bo.Profile.offlineCOMBWL + bo.Player.Results.GetValueOrDefault("COMBWL"));
        world.PlayUntil(
            () => ann.Screen == Screens.ScreenGameOver && bo.Screen == Screens.ScreenGameOver,
            new Hand(world, ann), new Hand(world, bo, 2));
        // Two entries of 200 make a pot of 400. Adding both results makes the check hold whoever
        // wins.
        Assert.Equal(400, ann.Player.LastGame.Coins + bo.Player.LastGame.Coins);
        // Neither the accepted challenge nor its banner may leave a flag set after the match.
        Assert.False(bo.Do(() => PVPNotificationHandler.instance.AcceptBtnClicked || bo.Banners.isNotificationInQue));
    }

    /// <summary>
    /// Each row pairs a scene with words that its question about leaving must contain. The last one
    /// is an online match, where the entry of 100 is at stake. Here the question follows Play, not
    /// Accept, since it is the challenger who sits in a match.
    /// </summary>
    [Theory]
    [InlineData("LocalModeScene", "Player 2 wins")]
    [InlineData("ChallengerSeries", "Level fails on")]
    [InlineData("Sandbox", "The board you have laid is not kept.")]
    [InlineData(SocketResumeGame.MatchScene, "- 100")]
    public void The_challenger_too_can_come_from_any_match(string scene, string cost)
    {
        using var world = Friends(out var ann, out var bo);
        ann.Challenge(bo);
        ann.UntilBanner("Challenge request sent");
        // An online match needs a seat from the server; the other scenes can be loaded directly.
        if (scene == SocketResumeGame.MatchScene) ann.AskForSeat();
        else ann.Do(() => LoadingScreenManager.LoadScene(scene));
        ann.Until(() => ann.App.Scenes.Active == scene);
        bo.Click(Accept);
        ann.Click(Play);
        Assert.Contains(cost, ann.See("PanelQuit").Words());
        ann.Click("BtnLeave");
        world.UntilTurn(ann, bo);
        // Equal ids show that ann has come to the table of the challenge and not stayed at the one
        // she left.
        Assert.Equal(bo.Table!.Join._id, ann.Table!.Join._id);
    }

    /// <summary>
    /// The question stays open while the match behind it ends and perhaps begins anew, and its text
    /// must follow. Bo votes for a rematch in both rows; only with hasRematch does ann agree before
    /// he leaves.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_question_says_what_leaving_costs_by_now_and_a_yes_to_a_rematch_binds_nobody_who_has_left(bool hasRematch)
    {
        const string cost = "Leaving costs your entry";
        using var world = new World(out var ann, out var bo, out var cy);
        cy.Befriend(world, bo);
        world.Pair(ann, bo);
        cy.Challenge(bo);
        bo.Click(Accept);
        Assert.Contains(cost, bo.See("PanelQuit").Words());
        // The match is decided for bo's seat. From then on leaving costs nothing, so the warning
        // must vanish from the open question within half a second.
        new TestMatch(world, ann.Table!.Join._id).Decide(bo.Table!.Match.OwnSeat);
        bo.Until(() => !bo.Says(cost), 0.5f);
        var purse = bo.Player.Coins;
        world.Until(() => ann.Shown("btnRematch") != null && bo.Shown("btnRematch") != null);
        bo.Do(() => bo.Table!.FindDown<RematchVote>()!.Accept());
        ann.See("P2/playAgainMsg");
        if (hasRematch)
        {
            ann.Click("btnRematch");
            bo.Until(() => bo.Says(cost), 1);
            // The rematch takes a new entry of 100 from bo, and he forfeits it by leaving. Without
            // a rematch his purse stays as it was after the first match.
            purse -= 100;
        }
        bo.Click("BtnLeave");
        // The wait ends when the question is gone. Without a rematch it also ends if the cost
        // comes back, so that the next assertion fails at once on a match begun by his vote alone.
        // With a rematch those words are expected while the question closes.
        bo.Until(() => bo.Shown("PanelQuit") is not { } question || (!hasRematch && question.Words().Contains(cost)), 1);
        Assert.Null(bo.Shown("PanelQuit"));
        bo.See("GlobalMode");
        if (!hasRematch)
        {
            ann.Click("btnRematch");
            Assert.Equal("Can't play", ann.Read("P2/playAgainMsg"));
        }
        cy.Click(Play);
        world.UntilTurn(bo, cy);
        // The last 100 is the entry to the match with cy. With a rematch, ann's last game is the
        // one bo walked out of, so she has won; without it, it is the first one, which she lost.
        Assert.Equal((purse - 100, hasRematch ? "WON" : "LOST"), (bo.Player.Coins, ann.Player.LastGame.Outcome));
    }

    /// <summary>
    /// Lobby 3 costs 300. Bo's 350 less the entry of the running match doesn't cover that, so his
    /// yes can only go through if the prize is already counted.
    /// </summary>
    [Fact]
    public void Who_has_just_won_accepts_with_his_prize()
    {
        using var world = new World(out var ann, out var bo, out var cy);
        cy.Befriend(world, bo);
        bo.Having(350);
        world.Pair(ann, bo);
        cy.Challenge(bo, "3");
        // The banner must be there before the match is decided, so that the challenge arrives
        // while his purse is still too small.
        bo.See(Accept);
        new TestMatch(world, ann.Table!.Join._id).Decide(bo.Table!.Match.OwnSeat);
        world.Wait(1);
        bo.Click(Accept);
        bo.Click("BtnLeave");
        cy.Click(Play);
        world.UntilTurn(bo, cy);
    }

    /// <summary>
    /// A replay starts with the mark for the finished tutorial at 0, a plain visit with 1. Both
    /// must end at 1: leaving for a challenge in the middle of a replay may not make the tutorial
    /// unlearnt.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_challenge_is_accepted_from_the_sandbox_and_its_tutorial_stays_learnt(bool isReplaying)
    {
        using var world = Friends(out var ann, out var bo);
        bo.App.Settings.Set(Constant.prefSandboxFtueDone, isReplaying ? 0 : 1);
        bo.Do(() => GameManager.Instance.ReplayingSandboxFTUE = isReplaying);
        bo.Do(static () => LoadingScreenManager.LoadScene("Sandbox"));
        bo.See("Undo");
        ann.Challenge(bo);
        bo.Click(Accept);
        bo.Click("BtnLeave");
        ann.Click(Play);
        world.UntilTurn(ann, bo);
        Assert.Equal(1, bo.App.Settings.GetInt(Constant.prefSandboxFtueDone));
    }

    /// <summary>
    /// Going back from the question means staying, and that counts as a no: ann is told without a
    /// further click by bo.
    /// </summary>
    [Fact]
    public void Staying_declines_and_leaves_the_running_match_as_it_was()
    {
        using var world = Friends(out var ann, out var bo);
        bo.AskForSeat(GameType.blackAndWhite);
        bo.Until(() => bo.Table != null);
        ann.Challenge(bo);
        bo.Click(Accept);
        bo.See("PanelQuit");
        bo.Back();
        bo.UntilNoBanner();
        bo.Click("BtnResume");
        ann.UntilBanner("Bodhi | Can't play right now");
        // The challenge is in free style and the running match in black and white, so a yes that
        // had already written its own game type, mode or table id over those of the match would
        // show here.
        Assert.Equal((bo.Table!.Join._id, GameType.blackAndWhite, OMPGameType.Global),
            (bo.Do(GameProperties.OnlineGameId.GetValue), bo.Hub.gameType, bo.Hub.ompGameType));
    }

    [Fact]
    public void Nothing_else_begins_until_the_server_has_answered_the_yes()
    {
        using var world = Friends(out var ann, out var bo);
        bo.OpenLobby();
        ann.Challenge(bo);
        bo.See(Accept);
        bo.Wait(1);
        // Five seconds between the yes and its answer leave room for bo to try the play button and
        // the way back. Both must leave him on the lobby panel, with the accepted challenge still
        // good for a match.
        world.Switches.Delay("acceptChallenge", 5, bo.Id);
        bo.Tap(bo.See(Accept));
        bo.Wait(1);
        bo.Tap(bo.Card.btnPlay);
        bo.Back();
        bo.UntilToast("You can't go back here!");
        Assert.Equal(Panel.NewLobby, bo.MenuPanel);
        ann.Click(Play);
        world.UntilTurn(ann, bo);
    }

    /// <summary>
    /// The banner is already up when a chest or a platform window opens above it. A tap at its
    /// button must then do nothing, and the same banner must still work once the cover is closed.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_challenge_waits_behind_a_chest_and_behind_a_window_of_the_platform(bool isChest)
    {
        using var world = Friends(out var ann, out var bo);
        // The chest is given to the player on the server, and the restart makes his game load with
        // it.
        bo.Change(player => player.Chests = [new("c0", 0, 0, 1, false, false, world.Now)]);
        bo.Restart();
        bo.UntilOnline();
        ann.Challenge(bo);
        bo.See(Accept);
        bo.Wait(1);
        if (isChest) bo.Click("Chest1/Niche");
        else bo.Do(bo.App.Get<LocalPlayPlatform>().ShowLeaderboard);
        bo.Wait(1);
        // The button can still be found under the cover, so the tap is really made. The main menu
        // still being open afterwards proves that it had no effect.
        bo.Tap(bo.See(Accept));
        bo.Wait(1);
        Assert.Equal(Panel.MainMenuScreen, bo.MenuPanel);
        bo.Back();
        bo.Click(Accept);
        bo.Click("Cancel/ImgBackBg/BtnBack");
    }

    [Fact]
    public void Who_has_still_a_match_to_finish_is_told_so_when_he_challenges()
    {
        using var world = Friends(out var ann, out var bo);
        // A last game still marked as running is enough to be refused; no match has to be played
        // for it.
        ann.Change(static player => player.LastGame = new("lost", Server.Status.Running));
        ann.Challenge(bo);
        ann.UntilToast("Please finish your match first.");
    }

    /// <summary>
    /// Both yeses are tapped with no step of the world between them. One match takes 100 from each
    /// and leaves 900; a second one would take the entry twice. No banner of the other challenge
    /// may remain either.
    /// </summary>
    [Fact]
    public void Two_who_challenge_each_other_at_once_play_one_match()
    {
        using var world = Friends(out var ann, out var bo);
        ann.Challenge(bo);
        bo.Challenge(ann);
        world.Until(() => ann.Shown(Accept) != null && bo.Shown(Accept) != null);
        world.Wait(1);
        ann.Tap(ann.See(Accept));
        bo.Tap(bo.See(Accept));
        world.UntilTurn(ann, bo);
        Assert.Equal((900, 900), (ann.Player.Coins, bo.Player.Coins));
        ann.UntilNoBanner(1);
        bo.UntilNoBanner(1);
    }

    /// <summary>
    /// Tries both ways to run out of time: first bo gives no answer at all, then he says yes and
    /// ann never presses Play.
    /// </summary>
    [Fact]
    public void What_nobody_answers_expires_and_costs_nothing()
    {
        using var world = Friends(out var ann, out var bo);
        world.Switches.Delay("challengeRecieved", 1, bo.Id); // so his game counts the minute a little longer than the server
        ann.Challenge(bo);
        bo.UntilBanner("challenged you");
        // The banner leaves by itself well before the challenge has run out; ann hears of the end
        // only in the wait after it.
        bo.UntilNoBanner(32);
        ann.UntilBanner("Bodhi | Challenge has expired", 32);
        // Two seconds cover the one by which the delayed game lags behind, so that both players
        // have been told when the banners are read.
        world.Wait(2);
        Assert.All([ann, bo], static game => Assert.Contains("Challenge has expired", game.Banners.Words()));

        ann.Challenge(bo);
        world.Switches.Delay("challengeRecieved", 1, ann.Id);
        bo.Click(Accept);
        bo.See("GlobalMode");
        bo.UntilBanner("Annika | Challenge has expired", 45);
        world.Wait(2);
        Assert.All([ann, bo], static game => Assert.Contains("Challenge has expired", game.Banners.Words()));
        bo.UntilPanel(Panel.MainMenuScreen);
        // A yes that led to no match must leave bo in the menu, with no table id to resume and
        // with his coins.
        Assert.Equal((Panel.MainMenuScreen, ""), (bo.MenuPanel, bo.Do(GameProperties.OnlineGameId.GetValue)));
        Assert.Equal((1000, 1000), (ann.Player.Coins, bo.Player.Coins));
    }

    /// <summary>
    /// First the challenge itself is missed, because bo's game isn't running, and then his yes,
    /// because the message to ann is dropped. Both have to be made up for when the game connects
    /// again.
    /// </summary>
    [Fact]
    public void What_is_still_open_reaches_who_starts_his_game_or_was_cut_off_and_is_shown_once()
    {
        using var world = Friends(out var ann, out var bo);
        bo.Quit();
        ann.Challenge(bo);
        world.Wait(20);
        bo.Restart();
        bo.See(Accept);
        bo.Until(() => bo.Hub.socketChallengeCountData.d.challengeCount == 1);
        // Connecting again brings the open challenge a second time. The list must still hold one
        // banner for it, not two.
        bo.Cut();
        world.Wait(1);
        bo.UntilOnline();
        Assert.Single(bo.Banners.mainNotificationList);

        world.Switches.Drop("challengeRecieved", ann.Id);
        bo.Click(Accept);
        bo.See("GlobalMode");
        // Without the dropped message ann knows nothing of the yes. Cutting her line makes her
        // game connect anew and learn of it.
        Assert.Null(ann.Shown(Play));
        ann.Cut();
        ann.Click(Play);
        world.UntilTurn(ann, bo);
    }

    /// <summary>
    /// With isYes bo is the challenger and ann's yes comes during his result; otherwise it is her
    /// challenge that comes. Neither may lie over the result, and either must appear within two
    /// seconds of the menu.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_comes_during_an_online_result_is_seen_in_the_menu(bool isYes)
    {
        using var world = Friends(out var ann, out var bo);
        var cy = world.SignIn("Cyrus");
        if (isYes) bo.Challenge(ann);
        world.Pair(bo, cy);
        new TestMatch(world, bo.Table!.Join._id).Decide(0);
        bo.See("btnMainMenu");
        if (isYes) ann.Click(Accept);
        else ann.Challenge(bo);
        world.Wait(2);
        Assert.Null(bo.Shown(isYes ? Play : Accept));
        // What may cover a result doesn't wait with it.
        var id = bo.Id;
        // A buddy request is sent after the challenge and yet is shown at once, so the waiting
        // challenge doesn't block the queue for banners that are allowed here.
        cy.Do(() => SocketAddBuddy.AddBuddyAPI(id));
        bo.Click("AddBuddyNotification/BtnContainer/BtnClose");
        bo.Click("btnMainMenu");
        bo.Until(() => bo.IsInMenu);
        bo.UntilBanner(isYes ? "Annika Accepted" : "Annika challenged you", 2);
    }

    /// <summary>
    /// Ann's yes passes the challenges of Cyrus and Divya, though they came first. If she has
    /// challenged bo as well, that banner stays up and her yes follows when he closes it.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_yes_waits_only_behind_a_challenge_of_the_same_friend(bool hasAskedToo)
    {
        using var world = Friends(out var ann, out var bo);
        bo.Challenge(ann);
        if (hasAskedToo) ann.Challenge(bo);
        foreach (var name in (string[])["Cyrus", "Divya"])
        {
            var other = world.SignIn(name);
            other.Befriend(world, bo);
            other.Challenge(bo);
        }
        bo.UntilBanner(hasAskedToo ? "Annika challenged you" : "Cyrus challenged you");
        ann.Click(Accept);
        if (hasAskedToo)
        {
            world.Wait(1);
            Assert.Contains("Annika challenged you", bo.Banners.Words());
            bo.Click("ChallengePvpNotification/BtnContainer/BtnClose");
        }
        bo.UntilBanner("Annika Accepted", 2);
        // Her yes doesn't use up her own challenge: with it three are open to bo, from Annika,
        // Cyrus and Divya, and without it two.
        bo.Until(() => bo.Hub.socketChallengeCountData.d.challengeCount == (hasAskedToo ? 3 : 2));
    }

    /// <summary>
    /// Bo's start puts the news that he is online on ann's screen. His yes must replace it within
    /// two seconds instead of waiting for its turn.
    /// </summary>
    [Fact]
    public void The_yes_of_a_friend_who_has_just_started_waits_for_no_word_that_he_is_online()
    {
        using var world = Friends(out var ann, out var bo);
        bo.Quit();
        ann.Challenge(bo);
        world.Wait(5);
        bo.Restart();
        ann.UntilBanner("Is online now");
        bo.Click(Accept);
        ann.UntilBanner("Bodhi Accepted", 2);
    }

    [Fact]
    public void What_a_game_of_the_other_kind_could_not_play_waits_for_the_right_one()
    {
        using var world = Friends(out var ann, out var bo);
        bo.Quit();
        ann.Challenge(bo);
        // The restart brings bo up in the legacy kind of game. There the challenge may neither be
        // shown nor counted, but it has to stay open on the server, for the next restart shows it.
        bo.Restart(static _ => GameManager.Instance._CodeBase = CodeBase.Legacy);
        bo.UntilOnline();
        bo.Wait(2);
        Assert.Equal((null, 0), (bo.Shown(Accept), bo.Hub.socketChallengeCountData.d.challengeCount));
        bo.Restart();
        bo.See(Accept);
    }

    /// <summary>
    /// Ann's line ends just before bo's yes, so the server has nobody to hand it to at that moment.
    /// After a cut her game comes back and finds the yes; after a quit bo is let go within six
    /// seconds and returns to the menu.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_yes_reaches_the_challenger_whose_line_has_just_ended_but_waits_for_nobody_who_is_gone(bool isGone)
    {
        using var world = Friends(out var ann, out var bo);
        ann.Challenge(bo);
        bo.See(Accept);
        bo.Wait(1);
        if (isGone) ann.Quit();
        else ann.Cut();
        bo.Tap(bo.See(Accept));
        if (isGone)
        {
            bo.UntilBanner("Annika | Can't play right now", 6);
            bo.UntilPanel(Panel.MainMenuScreen);
        }
        else
        {
            ann.Click(Play);
            world.UntilTurn(ann, bo);
        }
    }

    /// <summary>
    /// Bo's Accept and ann's Play both travel as acceptChallenge, so one switch can lose either of
    /// them. The game must send it again once its line is back.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void An_answer_that_is_lost_with_its_line_is_given_again(bool isLastWord)
    {
        using var world = Friends(out var ann, out var bo);
        ann.Challenge(bo);
        if (isLastWord) bo.Click(Accept);
        var (answering, button) = isLastWord ? (ann, Play) : (bo, Accept);
        world.Switches.Drop("acceptChallenge", answering.Id);
        answering.Click(button);
        // Gives the message time to go out and be lost before the line ends.
        answering.Wait(0.3f);
        answering.Cut();
        if (!isLastWord) ann.Click(Play);
        world.UntilTurn(ann, bo);
        // The answer was given twice, but the entry of 100 may be taken only once.
        Assert.Equal((900, 900), (ann.Player.Coins, bo.Player.Coins));
    }

    /// <summary>
    /// The server gets ann's last word and begins the match, but its answer and the joinGameV1
    /// message are both lost to her. She finds the match only through the panel for resuming, and
    /// must be at the table within five seconds.
    /// </summary>
    [Fact]
    public void Who_was_cut_off_as_his_last_word_began_the_match_comes_to_it_at_once()
    {
        using var world = Friends(out var ann, out var bo);
        ann.Challenge(bo);
        bo.Click(Accept);
        world.Switches.DropAnswer("acceptChallenge", ann.Id);
        world.Switches.Drop("joinGameV1", ann.Id);
        ann.Click(Play);
        ann.Wait(0.3f);
        ann.Cut();
        ann.See("PanelResumeGame");
        ann.Wait(1.2f);
        ann.Tap(ann.See("BtnResume"));
        ann.Until(() => ann.Table != null, 5);
    }

    /// <summary>
    /// With hasArrived the server has the challenge and only its answer is lost; otherwise the
    /// request itself is lost. Ann can't tell the two apart: she sees the same toast and gets the
    /// same button back.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_hears_no_word_of_his_challenge_can_send_it_again_at_once(bool hasArrived)
    {
        using var world = Friends(out var ann, out var bo);
        if (hasArrived) world.Switches.DropAnswer("/challenge/send", ann.Id);
        else world.Switches.Drop("/challenge/send", ann.Id);
        ann.App.Settings.Set(Constant.prefasChallengeSentCounter, 2);
        ann.OpenFriends("BtnGame");
        Send();
        ann.Until(() => ann.Says(Constant.msgOnToastSomethingwentWrong), 21);
        ann.Until(() => ann.Shown("GameCell/BtnChallenge") is Button { Interactable: true }, 2);
        Send();
        ann.UntilBanner("Challenge request sent");
        bo.Wait(1);
        // When the first one had arrived, the second sending must not give bo another banner.
        Assert.Single(bo.Banners.mainNotificationList);
        bo.Click(Accept);
        ann.Click(Play);
        world.UntilTurn(ann, bo);

        // Starts at the friend's cell, so it works the second time only because a failed challenge
        // brings ann back to the list with its button enabled.
        void Send()
        {
            ann.Click("GameCell/BtnChallenge");
            ann.Click("1v1Button");
            ann.UntilPanel(Panel.NewLobby);
            ann.Wait(1);
            ann.Tap(ann.Card.btnPlay);
        }
    }

    /// <summary>
    /// Ann already has Play on her screen when bo gives up. It must be replaced, or she would start
    /// a match that nobody waits for.
    /// </summary>
    [Fact]
    public void Who_stops_waiting_takes_the_banner_of_the_challenger_away()
    {
        using var world = Friends(out var ann, out var bo);
        ann.Challenge(bo);
        bo.Click(Accept);
        ann.See(Play);
        bo.Back();
        bo.Click("BtnYes");
        ann.UntilBanner("Bodhi | Can't play right now", 3);
    }

    [Fact]
    public void A_friend_who_cannot_pay_is_told_and_so_is_the_challenger()
    {
        using var world = Friends(out var ann, out var bo);
        ann.Challenge(bo, "3");
        bo.See(Accept);
        // The coins go after the banner is up: 1000 less 900 leaves 100, too little for the entry
        // of 300. The yes is refused with a toast and ann is told.
        bo.Change(player => player.Pay("test", -900));
        bo.Click(Accept);
        bo.UntilToast(Constant.strNotEnoughCoins);
        ann.UntilBanner("Bodhi | Can't play right now");

        // With 200 from the start, the yes opens the panel for missing coins instead, which asks
        // for 300 - 200 = 100.
        bo.Having(200);
        ann.Challenge(bo, "3");
        bo.UntilNoBanner();
        bo.Click(Accept);
        bo.UntilPanel(Panel.PanelNotEnoughCoin);
        Assert.Equal((100, 1000), (bo.Hub.requiredAmtOnLobbyJoin, ann.Player.Coins));
    }

    /// <summary>
    /// The inbox is open throughout the first part. The note about missing coins comes above it,
    /// and closing the note must leave the inbox there and not count as a no to ann.
    /// </summary>
    [Fact]
    public void Who_gets_the_missing_coins_meanwhile_says_yes_again_also_above_the_inbox()
    {
        using var world = Friends(out var ann, out var bo);
        bo.Having(350);
        bo.Do(() => PopupPriority.Offer(100, PriorityPanelState.PanelInbox));
        bo.See("PanelInbox");
        ann.Challenge(bo, "4");
        bo.Click(Accept);
        bo.Click("OutOfCoinsNote/Frame/DialogBox/Body/Buttons/BtnBack");
        Assert.NotNull(bo.Shown("PanelInbox"));
        ann.UntilBanner("Challenge request sent");
        ann.Challenge(bo);
        bo.Having(50);
        bo.UntilBanner("| 100 - ");
        // The answer is held back for a second, so that the second tap can come while the first
        // still waits.
        world.Switches.Delay(NetworkConstant.bankrupt, 1, bo.Id);
        for (var tap = 0; tap < 2; tap++) bo.Click(Accept);
        bo.Click("BtnClaim");
        bo.Click(Accept);
        ann.Click(Play);
        world.UntilTurn(ann, bo);
        // Bo had 50 and paid 100, so a purse of 250 means the claim brought 300. Two taps and the
        // claim together led to no more than two requests.
        Assert.Equal((250, 2), (bo.Player.Coins, world.Asked(NetworkConstant.bankrupt)));
    }

    /// <summary>
    /// Bo accepts out of a match, so his yes goes out only with BtnLeave. That leaves time to spoil
    /// it after the first click: either the message is dropped, or the challenge is removed from
    /// the server and the yes finds nothing.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void An_answer_that_is_lost_or_refused_frees_the_banners_and_the_menu(bool isLost)
    {
        using var world = Friends(out var ann, out var bo);
        bo.Do(() => LoadingScreenManager.LoadScene("GameScene"));
        ann.Challenge(bo);
        bo.Until(() => bo.App.Scenes.Active == "GameScene");
        bo.Click(Accept);
        var store = world.Server.Store;
        if (isLost) world.Switches.Drop("acceptChallenge", bo.Id);
        else world.Server.Do(() => store.All<Server.Challenge>().ForEach(open => store.Remove<Server.Challenge>(open.Id)));
        bo.Click("BtnLeave");
        if (isLost) bo.UntilToast(Constant.msgOnNotificationExpired);
        else bo.UntilBanner("Annika | Challenge has expired");
        // Whatever became of the yes, the queue must be empty and the menu must react to a click
        // again.
        bo.UntilNoBanner();
        bo.Click("BtnVsComputer");
        bo.UntilPanel(Panel.GameTypePannel);
    }

    /// <summary>
    /// Closing a banner is no answer. The challenge stays open and can be found among the requests,
    /// where the first one is declined and the second accepted.
    /// </summary>
    [Fact]
    public void A_challenge_waits_among_the_requests_to_be_declined_or_accepted()
    {
        using var world = Friends(out var ann, out var bo);
        ann.Challenge(bo);
        bo.Click("ChallengePvpNotification/BtnContainer/BtnClose");
        bo.OpenFriends("BtnRequest");
        bo.Click("PVPRequestCell/BtnDecline");
        bo.See("RequestsScrollView/TxtNoFriendsAvailable");
        ann.UntilBanner("Bodhi | Can't play right now");

        ann.Challenge(bo, "3");
        bo.Click("ChallengePvpNotification/BtnContainer/BtnClose");
        bo.Click("BtnRequest");
        Assert.Contains("Annika | 1vs1 | Free style | 300", bo.See("PVPRequestCell").Words());
        bo.Click("PVPRequestCell/BtnAccept");
        ann.Click(Play);
        world.UntilTurn(ann, bo);
    }

    /// <summary>
    /// Bo is still a guest when he accepts a challenge into the lounge, either on the banner or in
    /// the list. Signing in must carry on with that accept, without another click on it.
    /// </summary>
    [Theory]
    [InlineData(LoginType.Google, false)]
    [InlineData(LoginType.Facebook, false)]
    [InlineData(LoginType.Google, true)]
    public void A_guest_signs_in_for_the_lounge_and_then_his_accept_goes_on(LoginType provider, bool fromTheList)
    {
        using var world = Friends(out var ann, out var bo);
        ann.EnterLounge();
        ann.Hub.ompGameType = OMPGameType.VipLobbyWithFbFriends;
        bo.Hub.microphone = MicrophoneAnswer.Granted;
        ann.Challenge(bo, gameType: GameType.blackAndWhite);
        bo.UntilBanner("1,000 - VIP");
        if (fromTheList)
        {
            bo.Click("ChallengePvpNotification/BtnContainer/BtnClose");
            bo.OpenFriends("BtnRequest");
        }
        // These 15 seconds and the 20 at the login screen make 35, longer than the 32 within which
        // an unanswered banner goes in the test of expiry. The accept has to outlast its banner.
        bo.Wait(15);
        var accept = bo.See(fromTheList ? "PVPRequestCell/BtnAccept" : Accept);
        for (var tap = 0; tap < 2; tap++) bo.Tap(accept);
        bo.See("LoginRequiredScreen");
        bo.Wait(20);
        bo.Ask(provider, "Bodhi");
        ann.Click(Play);
        world.UntilTurn(ann, bo);
        Assert.Equal((1, 1, 1000), (ann.Hub._isVipLobby, bo.Hub._isVipLobby, bo.Table!.Join.lobbyChips));
        // Two taps may ask for one login only; a second request left in the queue would still be
        // found here.
        Assert.False(bo.Do(() => PopupPriority.Instance!.IsAskedFor(PriorityPanelState.LoginRequiredScreen)));
    }

    /// <summary>
    /// Feeds the handler directly, with a refusal from Cyrus before a real challenge. The refusal
    /// must be shown alone at first, and the challenge must then come up by itself and still lead
    /// to a match.
    /// </summary>
    [Fact]
    public void The_queue_of_the_handler_shows_one_after_the_other()
    {
        using var world = Friends(out var ann, out var bo);
        var handler = bo.App.Get<PVPNotificationHandler>();
        ann.Challenge(bo);
        bo.See(Accept);
        // Taken from the banner before it is closed, since the handler needs the data of a
        // challenge the server knows for the accept to succeed.
        var challenge = ((NotificationChallengePvp)bo.Banners.mainNotificationList[0]).sendChallengeCallbackData;
        bo.Click("ChallengePvpNotification/BtnContainer/BtnClose");
        bo.UntilNoBanner();
        bo.Profile.loginType = LoginType.Facebook;
        bo.Do(() => handler.RemoveOldRequest(new() { name = "Cyrus", notificationStatus = ChallengeBanner.CantPlay }));
        bo.Do(() => handler.RemoveOldRequest(challenge));
        Assert.Equal("Cyrus | Can't play right now", handler.Words());
        bo.Click("BtnChallengeAccept");
        ann.Click(Play);
        world.UntilTurn(ann, bo);
        Assert.Empty(handler.allNotification);
    }

    /// <summary>
    /// The match can be won while the question about leaving is already open. Leaving must then
    /// count the win and not add a loss.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_match_of_the_older_kind_is_left_for_a_challenge_too_and_counts_as_lost_unless_it_is_won(bool isWon)
    {
        using var world = Friends(out var ann, out var bo);
        var match = BeginOlder(bo);
        ann.Challenge(bo);
        bo.Click(Accept);
        bo.See("PanelQuit/Frame");
        if (isWon) bo.Do(() => Win(match));
        bo.Tap(bo.See("PanelQuit/Frame/DialogBox/Body/Buttons/BtnLeave"));
        bo.See("GlobalMode");
        ann.UntilBanner("Bodhi Accepted");
        var synced = bo.Player.Results;
        var wins = bo.Profile.offlineCOMBWW + synced.GetValueOrDefault("COMBWW");
        var losses = bo.Profile.offlineCOMBWL + synced.GetValueOrDefault("COMBWL");
        // As before, offline and synced results are added, since it isn't fixed where the result
        // stands by now.
        Assert.Equal(isWon ? (1, 0) : (0, 1), (wins, losses));
    }

    /// <summary>
    /// A yes or a challenge must wait until bo leaves the result by himself. In the third row he
    /// stays for 40 seconds, long enough for ann's yes to run out, and finds Cyrus's challenge in
    /// its place.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    [InlineData(true, 40)]
    public void The_result_of_an_older_match_is_not_disturbed(bool isYes, int stay = 5)
    {
        using var world = Friends(out var ann, out var bo);
        var match = BeginOlder(bo);
        var button = isYes ? Play : Accept;
        if (isYes)
        {
            bo.Challenge(ann);
            ann.Click(Accept);
            bo.See(button);
            var cy = world.SignIn("Cyrus");
            cy.Befriend(world, bo);
            cy.Challenge(bo);
            // Two in the list are ann's yes and Cyrus's challenge. Both must have arrived before
            // the match ends, or the third row would have nothing to fall back on.
            bo.Until(() => bo.Banners.mainNotificationList.Count == 2);
        }
        bo.Do(() => Win(match));
        if (!isYes) ann.Challenge(bo);
        bo.See("BtnLocalMenu");
        bo.Wait(stay);
        Assert.Null(bo.Shown(button));
        bo.Click("BtnLocalMenu");
        bo.Click(stay < 40 ? button : Accept); // a yes runs out sooner than what another has asked
        bo.See("GlobalMode");
    }

    /// <summary>
    /// Bo is where banners have to wait, at a result or in a private room. Three friends challenge
    /// him and their time runs out, and none of them may hold a place when ann asks.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_others_have_asked_in_vain_takes_no_place_from_who_asks_now(bool isAtResult)
    {
        using var world = Friends(out var ann, out var bo);
        if (isAtResult)
        {
            bo.Do(() => bo.App.Scenes.Load("GameScene"));
            bo.Wait(3);
            bo.Do(static () => Modes.Offline.LocalVsGameStateMain.Instance!.Match.EndByTimeOut(1));
        }
        else
        {
            bo.OpenAs(OMPGameType.PlayWithPrivateCode);
            bo.Tap(bo.Card.btnPlay);
            bo.See("TextRoomCode");
        }
        foreach (var name in (string[])["Cyrus", "Divya", "Esha"])
        {
            var other = world.SignIn(name);
            other.Befriend(world, bo);
            other.Challenge(bo);
        }
        var newcomer = world.SignIn("Farid").Bare();
        // Longer than the minute a challenge lasts, so the three have expired before ann sends
        // hers.
        world.Wait(62);
        ann.Challenge(bo);
        newcomer.Post("/buddy/sendRequest", new { buddyId = bo.Id });
        world.Wait(4);
        // The two are ann's challenge and Farid's buddy request; nothing of the three expired ones
        // is left.
        Assert.Equal(2, bo.Banners.mainNotificationList.Count);
        if (isAtResult) bo.Click("BtnLocalMenu");
        else
        {
            bo.Back();
            bo.Click("BtnYes");
        }
        bo.UntilBanner("Annika challenged you", 3);
    }

    /// <summary>
    /// Both challenges run out at nearly the same time. The second message must follow the first
    /// within five seconds and not be lost to it.
    /// </summary>
    [Fact]
    public void Of_two_who_have_asked_in_vain_at_once_each_is_told()
    {
        using var world = Friends(out var ann, out var bo);
        var cy = world.SignIn("Cyrus");
        cy.Befriend(world, bo);
        ann.Challenge(bo);
        cy.Challenge(bo);
        bo.UntilBanner("Annika | Challenge has expired", 65);
        bo.UntilBanner("Cyrus | Challenge has expired", 5);
    }

    /// <summary>
    /// News that a friend is online waits for the menu, while word of an expired challenge may be
    /// shown in a match. The news stands first in the queue here and must not hold up the other.
    /// </summary>
    [Fact]
    public void What_a_friend_has_asked_in_vain_during_a_match_is_told_though_news_wait_for_the_menu()
    {
        using var world = Friends(out var ann, out var bo);
        var cy = world.SignIn("Cyrus");
        cy.Befriend(world, bo);
        var di = world.SignIn("Divya");
        cy.Quit();
        // Bo has to be searching before Cyrus comes back, so that the news can't be shown and
        // stays in the list.
        bo.BeginSearch();
        cy.Restart();
        bo.Until(() => bo.Banners.mainNotificationList.Count == 1, 5);
        di.AskForSeat();
        world.UntilTurn(bo, di);
        ann.Challenge(bo);
        bo.UntilBanner("Annika | Challenge has expired", 65);
    }

    /// <summary>
    /// Thirty challenges arrive within about three seconds. Asking the server after each would make
    /// thirty requests; two must do, and the last has to come late enough to see all thirty.
    /// </summary>
    [Fact]
    public void However_many_challenge_a_player_at_once_his_game_counts_them_now_and_then()
    {
        using var world = Friends(out _, out var bo);
        var before = world.Asked("/challenge/count");
        for (var number = 0; number < 30; number++)
        {
            var stranger = world.Join($"Stranger {number}");
            // Linked on the server directly, so that no buddy lists or further waits come between
            // the arrivals.
            world.Server.Do(() => world.Server.Get<Server.Buddies>().Link(world.Server.Players[stranger.Id], world.Server.Players[bo.Id]));
            stranger.Post("/challenge/send", new { gameType = GameType.freeStyle, lobbyId = "1", receiverId = bo.Id });
            world.Wait(0.1);
        }
        world.Wait(6);
        Assert.Equal(before + 2, world.Asked("/challenge/count"));
        Assert.Equal(30, bo.Do(() => GameManager.Instance.socketChallengeCountData.d.challengeCount));
    }

    [Fact]
    public void The_tutorial_is_not_disturbed()
    {
        using var world = Friends(out var ann, out var bo);
        bo.Do(() => LoadingScreenManager.LoadScene("Tutorial"));
        bo.Until(() => GameUtility.GetActiveScene() == SceneState.TUTORIAL);
        ann.Challenge(bo);
        world.Wait(5);
        // The challenge has arrived and waits in the list, but its button isn't shown.
        Assert.Equal((1, null), (bo.Banners.mainNotificationList.Count, bo.Shown(Accept)));
    }

    /// <summary>
    /// Ann has already granted the microphone and bo has not, so his accept leads first to an
    /// explanation and then to the question itself. Both must be recording once they play.
    /// </summary>
    [Fact]
    public void A_challenge_into_the_lounge_is_accepted_by_allowing_the_microphone()
    {
        using var world = FriendsOfTheLounge(out var ann, out var bo);
        ann.Challenge(bo, gameType: GameType.blackAndWhite);
        bo.Click(Accept);
        bo.Click("BtnOk");
        bo.Click("BtnAllow");
        ann.Click(Play);
        world.UntilTurn(ann, bo);
        world.Until(() => ann.Headset.IsRecording && bo.Headset.IsRecording);
    }

    /// <summary>
    /// Bo hasn't granted the microphone here either, but coming from a match he must reach the
    /// table without that question, and none may stay queued for later.
    /// </summary>
    [Fact]
    public void From_a_trick_shot_one_comes_into_the_lounge_without_a_question_and_leaves_nothing_of_it_behind()
    {
        using var world = FriendsOfTheLounge(out var ann, out var bo);
        bo.Do(() => LoadingScreenManager.LoadScene("ChallengerSeries"));
        ann.Challenge(bo, gameType: GameType.blackAndWhite);
        bo.Click(Accept);
        bo.Click("BtnLeave");
        ann.Click(Play);
        world.UntilTurn(ann, bo);
        Assert.Equal(1, bo.Hub._isVipLobby);
        Assert.False(bo.Do(() => PopupPriority.Instance!.IsAskedFor(PriorityPanelState.MicrophonePermission)));
        bo.Back();
        bo.Click("ok");
        bo.Until(() => bo.IsInMenu);
        // One more step after the menu is reached, so that its clearing up has run before the
        // lounge mark is read.
        bo.Step();
        Assert.Equal(0, bo.Hub._isVipLobby);
    }

    /// <summary>
    /// The first half bars the version in bo's game alone, the second through the settings of the
    /// server, where ann is told that her friend's version is too low.
    /// </summary>
    [Fact]
    public void A_version_that_is_barred_neither_answers_nor_is_challenged()
    {
        using var world = Friends(out var ann, out var bo);
        var version = NetworkConstant.GetAppVersionCode();
        ann.Challenge(bo);
        bo.UntilBanner("challenged you");
        bo.Hub.dataManager.appJSONData.updateSetting.hardUpdate.is_update = [version];
        bo.Click(Accept);
        bo.UntilNoBanner(3);
        // Still Sent means that his click reached the server neither as a yes nor as a no.
        Assert.Equal(Server.ChallengeStatus.Sent, Assert.Single(world.Server.Do(() => world.Server.Store.All<Server.Challenge>())).Status);

        world.Switches.Configure(new { updateSetting = new { forceUpdate = new { is_update = (string[])[version] } } });
        ann.Challenge(bo);
        ann.UntilToast(Constant.strfriendOnLowerVersion);
    }

    /// <summary>
    /// The list is open and empty when the challenge arrives, so its row must be added without
    /// opening the list again.
    /// </summary>
    [Fact]
    public void A_challenge_joins_the_requests_on_show_and_who_is_cut_off_after_his_yes_waits_no_longer()
    {
        using var world = Friends(out var ann, out var bo);
        bo.OpenFriends("BtnRequest");
        bo.See("RequestsScrollView/TxtNoFriendsAvailable");
        ann.Challenge(bo);
        bo.Click("ChallengePvpNotification/BtnContainer/BtnClose");
        bo.Click("PVPRequestCell/BtnAccept");
        bo.UntilPanel(Panel.SearchingPlayerPannel);
        bo.Wait(1);
        // His yes takes the challenge out of the count at once, though the match hasn't begun.
        Assert.Equal(0, bo.Hub.socketChallengeCountData.d.challengeCount);
        bo.Cut();
        // Unlike a cut before the yes has arrived, this one ends the waiting: bo is told that it
        // has expired, returns to the panel he came from, and nobody has paid.
        bo.UntilBanner(Constant.strInfoMsgExpired);
        bo.UntilPanel(Panel.PVPChallengePanel);
        Assert.Equal((1000, 1000), (ann.Player.Coins, bo.Player.Coins));
    }

    /// <summary>
    /// Needs a game in the menu. The legacy kind must be set before the clicks, as it decides which
    /// match they open; the returned controller is what Win works on.
    /// </summary>
    static GameController BeginOlder(TestGame game)
    {
        game.Hub._CodeBase = CodeBase.Legacy;
        game.Click("BtnVsComputer");
        game.Click("btn_Play");
        game.Until(() => game.App.Find<GameController>() != null);
        return game.App.Get<GameController>();
    }

    // The computer loses by a foul.
    static void Win(GameController match)
    {
        // The turn is set first, so that the foul falls to the computer and the player wins.
        match._PlayerTurn = 1;
        match.SVGameOverScenerioOpponent();
    }

    /// <summary>
    /// Only ann gets the lounge mode and the microphone, because she sends the challenge. Bo is
    /// left without it, so that tests can see whether he is asked. The caller disposes of the
    /// world.
    /// </summary>
    static World FriendsOfTheLounge(out TestGame ann, out TestGame bo)
    {
        var world = Friends(out ann, out bo);
        foreach (var game in (TestGame[])[ann, bo]) game.EnterLounge();
        ann.Hub.ompGameType = OMPGameType.VipLobbyWithFbFriends;
        ann.Hub.microphone = MicrophoneAnswer.Granted;
        return world;
    }

    /// <summary>
    /// Equal purses of 1000 make costs easy to read: one entry of 100 leaves 900. The caller owns
    /// the returned world and disposes of it.
    /// </summary>
    static World Friends(out TestGame ann, out TestGame bo)
    {
        var world = new World(out ann, out bo);
        ann.Having(1000);
        bo.Having(1000).Befriend(world, ann);
        return world;
    }
}
