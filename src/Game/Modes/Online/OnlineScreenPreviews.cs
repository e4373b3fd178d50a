using Reason = Strivane.Game.EventGameSync.GameOverReasonType;
using Vote = Strivane.Game.EventPlayAgain.PlayAgainStatus;

namespace Strivane.Game.Modes.Online;

/// <summary>The screens over a made-up match of one against one, from the talk to the rematch.</summary>
static class OnlineScreenPreviews
{
    const float ResultShown = 5.4f, Offered = 10;

    [Preview("online-talk", After = 2.8f)]
    static Node Talk() => Play(static game =>
    {
        Say(game, "Kabir", "Well played!");
        MadeUpMatch.Tell(game.Events.Emoji, new EventEmoji.Data { userId = "Kabir", msg = 12 });
        Say(game, "Mira", "I meant to do that");
        game.pPlayersController.players[0].ShowQueenRelatedMsg("Queen covered");
        game.pPlayersController.players[0].ShowXpAnimation(15);
    });

    [Preview("online-away", After = 3)]
    static Node Away() => Play(static game =>
    {
        game.Events.GameTimer.data.away = ["Kabir"];
        game.Events.GameTimer.onReceived.Raise();
    });

    [Preview("online-emojis", After = 3)]
    static Node Emojis() => Play(static game => game.pHudHandler.OnClickBtnChat());

    [Preview("online-lines", After = 3)]
    static Node Lines() => Play(static game =>
    {
        game.pHudHandler.OnClickBtnChat();
        game.FindDown<ScreenChatAndEmoji>()!.ChatTabSelect();
    });

    [Preview("online-write", After = 5.5f)]
    static Node Write() => Play(static game =>
    {
        GameManager.Instance.dataManager.PlayerProfileData.loginType = LoginType.Google;
        Say(game, "Kabir", "Good luck!");
        Say(game, "Mira", "You too. I have been practising that shot off the far wall all week.", EventChatMsg.SourceType.CUSTOM_CHAT);
        Say(game, "Kabir", "Show me, then", EventChatMsg.SourceType.CUSTOM_CHAT);
        game.pHudHandler.OnClickBtnCustomChat();
    });

    [Preview("online-write-guest", After = 3)]
    static Node Guest() => Play(static game =>
    {
        GameManager.Instance.dataManager.PlayerProfileData.loginType = LoginType.GuestLogin;
        var line = new EventChatMsg.Data { s_name = "Kabir", s_profile = "1", msg = "Good luck!" };
        game.inGameChatHistory.Add(line, "669c9c5e3de4490700463632", game.User.GetFrameSprite());
        game.pHudHandler.OnClickBtnCustomChat();
    });

    [Preview("online-write-banned", After = 3)]
    static Node Banned() => Play(static game =>
    {
        Json.Merge(GameManager.Instance.dataManager.PlayerProfileData, """{ "ban": { "paramentType": "3" } }""");
        game.pHudHandler.OnClickBtnCustomChat();
        game.FindDown<ScreenGroupChat>()!.OnClickBanInfo();
    });

    [Preview("online-gifts", After = 3)]
    static Node Gifts() => Play(static game => game.FindDown<GiftButton>()!.OnClick());

    [Preview("online-gifts-flying", After = 3.3f)]
    static Node Flying() => Play(static game =>
    {
        SocketGift.Show(game, new() { index = 0, userId = "Kabir", receiverId = "Mira" });
        game.After(0.45f, () => SocketGift.Show(game, new() { index = GiftCollection.Rocket, userId = "Mira", receiverId = "Kabir" }));
    });

    [Preview("online-aimer-help", After = 4)]
    static Node AimerHelp() => InLounge(static game => game.ShowScreen(Screens.ScreenPowerupHelp));

    [Preview("online-vip", After = 3)]
    static Node Vip()
    {
        PowerUpShopPreviews.Stock();
        return OnlinePreviews.Play(GameType.blackAndWhite, change: static table => table.isVipLobby = "1");
    }

    [Preview("online-microphone", After = 6.5f)]
    static Node Microphone() => InLounge(static game => game.pHudHandler.OnClickBtnVC());

    [Preview("online-voice", After = 3)]
    static Node Voice() => InLounge(static game =>
    {
        VcManager.instance!.isChannelJoinedSuccessfully = true;
        game.pHudHandler.OpenVoiceChatSetting();
    });

    [Preview("online-card", After = 3)]
    static Node Card() => Play(static game => game.pHudHandler.OnClickProfilePic(1));

    [Preview("online-report", After = 3)]
    static Node Report() => Play(static game =>
    {
        game.pHudHandler.OnClickProfilePic(1);
        game.FindDown<ScreenPlayerStats>()!.OnClickReportPlayer();
    });

    [Preview("online-hearts", After = 3)]
    static Node Hearts() => Play(static game => game.pHudHandler.ShowAutoMoveInfo());

    [Preview("online-quit", After = 3)]
    static Node Quit() => Play(static game => game.ShowQuitGameScreen());

    [Preview("online-no-internet", After = 9)]
    static Node NoInternet() => Play(static game => game.ShowScreen(Screens.ScreenNoInternet));

    [Preview("online-sync", After = 5)]
    static Node Sync() => Play(static game => game.Events.Connected.OnReceived(null));

    [Preview("online-waiting", After = 3.2f)]
    static Node Waiting() => Play(static game => game.ShowScreen(Screens.ScreenWaitingForOpponent), isOpponentsTurn: true);

    [Preview("online-result-pot", After = ResultShown + 1.3f)]
    static Node PayingOut() => End(true);

    [Preview("online-result-won", After = Offered + 2)]
    static Node Won() => End(true, change: static record => record.GetUser()!.chestBox = new() { chestType = 1 });

    [Preview("online-result-lost", After = Offered + 1)]
    static Node Lost() => End(false, Reason.QueenNotTaken, then: static game => Cast(game, "Kabir", Vote.Accept));

    [Preview("online-result-draw", After = Offered + 1)]
    static Node Draw() => End(null, gameType: GameType.freeStyle, then: static game =>
    {
        Cast(game, "Mira", Vote.Accept);
        Say(game, "Kabir", "That was close!", EventChatMsg.SourceType.RESULT_SCREEN);
    });

    [Preview("online-result-left", After = Offered + 2)]
    static Node Left() => End(true, Reason.OpponentLeft, change: static record =>
        record.GetUser()!.chestBox = new() { chestType = -1, chestSlotFull = true });

    [Preview("online-result-chat", After = Offered + 1)]
    static Node AfterGameLines() => End(false, then: static game => game.FindDown<ScreenGameOver>()!.ShowChatPanl());

    [Preview("online-rematch", After = Offered + 4)]
    static Node Rematch() => End(true, then: static game => MadeUpMatch.Tell(game.Events.JoinGame, new { _id = "made-up again" }));

    static Node End(bool? hasWon, Reason reason = default, string gameType = GameType.blackAndWhite,
        Action<EventGameSync.Data>? change = null, Action<Game>? then = null) => OnlinePreviews.Play(gameType, game =>
    {
        MadeUpMatch.End(game, hasWon, reason, record =>
        {
            if (reason == Reason.Default) MadeUpMatch.PlayOut(game, record, hasWon);
            change?.Invoke(record);
        });
        game.After(Offered - 2, () => then?.Invoke(game));
    }, static table => table.lobbyId = "4");

    static Node InLounge(Action<Game> then) => OnlinePreviews.Play(GameType.blackAndWhite, then, static table => table.isVipLobby = "1");

    static Node Play(Action<Game> then, bool isOpponentsTurn = false) =>
        OnlinePreviews.Play(GameType.blackAndWhite, then, table => table.cTurn = table.players[isOpponentsTurn ? 1 : 0].userId);

    static void Say(Game game, string who, string line, EventChatMsg.SourceType where = default) =>
        MadeUpMatch.Tell(game.Events.ChatMsg, new EventChatMsg.Data { userId = who, msg = line, src = (int)where });

    static void Cast(Game game, string who, Vote vote) =>
        MadeUpMatch.Tell(game.Events.PlayAgain, new EventPlayAgain.Data { userId = who, playAgain = (int)vote });
}
