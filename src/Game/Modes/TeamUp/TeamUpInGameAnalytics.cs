/*
 * Turns four events of a match, subscribed in the constructor, into reports for FirebaseManager
 * and StrivaneAllEvents, so creating the object is enough to get them. Match picks one of three
 * sets of names by IsAmongFriends and the room mode, and Key takes from it the form for the game
 * type and fills in the lobby. Two flags on GameManager, for chat and for a reported player, are
 * cleared at the start and read when the match is over.
 */
using static Strivane.Game.FirebaseConstants;
using static Strivane.Game.FirebaseManager;
using Status = Strivane.Game.EventJoinGame.PlayerInfo.Status;

namespace Strivane.Game.Modes.TeamUp;

/// <summary>Reports how a match of two against two begins, is left and ends.</summary>
public sealed class TeamUpInGameAnalytics
{
    static readonly Kind searched = new("OMP", modeTypeKeyOMPTeamUp, svcPlayGlobal2v2Key, "multiplayer_team_up",
        FirstTurnAdvantageGameType.OMP2v2,
        Start: new(modeR1TemaUpOmpBW, modeR1TemaUpOmpFS),
        Exit: new(TeamupOMPBWExit, TeamupOMPFSExit),
        Win: new(TeamupOMPBWwin, TeamupOMPFSwin),
        Loss: new(TeamupOMPBWloss, TeamupOMPFSloss));

    static readonly Kind invited = new("PWF", modeTypeKeyPWFTeamUp, svcPlayFB2v2Key, "play_with_friend_team_up",
        FirstTurnAdvantageGameType.PWF2v2,
        Start: new(modeR1TemaUpPWFBW, modeR1TemaUpPWFFS),
        Exit: new(TeamupPWFBWExit, TeamupPWFFSExit),
        Win: new(TeamupPWFBWwin, TeamupPWFFSwin),
        Loss: new(TeamupPWFBWloss, TeamupPWFFSloss));

    /// <summary>
    /// A copy of invited with other keys for win and loss; the short name PWF and the keys for
    /// start and exit stay the same. It must stand below invited, as static fields are set in the
    /// order of the text and invited would otherwise still be null.
    /// </summary>
    static readonly Kind byCode = invited with { Win = new(RoomCodeBWWin, RoomCodeBWWin), Loss = new(RoomCodeBWLoss, RoomCodeBWLoss) };

    readonly TeamUpGame game;

    public TeamUpInGameAnalytics(TeamUpGame game)
    {
        this.game = game;
        game.pInGameEvents.onGameStart.Add(game, OnGameStart);
        game.pInGameEvents.onGameExit.Add(game, OnGameExit);
        game.pInGameEvents.onGameOver.Add(game, OnGameOver);
        game.pInGameEvents.onEmojiSent.Add(game, OnEmojiSent);
    }

    static GameManager Hub => GameManager.Instance;
    static FirebaseManager Reports => Hub.firebaseManager;

    EventJoinGame.Data Join => game.Join;
    /// <summary>
    /// For lobby 4 this gives OMP_4 after a search and PWF_4 among friends, whether or not byCode
    /// applies.
    /// </summary>
    string Detail => $"{Match.Short}_{Join.lobbyId}";

    Kind Match
    {
        get
        {
            if (!game.IsAmongFriends) return searched;
            return Join.GetRoomMode() is TeamUpRoomMode.PRIVATE_2_VS_GLOBLE or TeamUpRoomMode.PRIVATE_4_FRIENDS ? byCode : invited;
        }
    }

    public void AnalyticsWinCoins(long amount)
    {
        if (!game.IsAmongFriends)
        {
            Reports.FireEarnCoins(evcGlobalWin2v2Key, amount);
            return;
        }
        Reports.FireEarnCoins(evcFBWin2v2Key, amount);
        StrivaneAllEvents.virtualCurrencyReceived("Team up game analytics", "tam up pwf win", "coin", (int)amount, evcFBWin2v2Key);
    }

    void OnGameStart(bool isResumeFlag)
    {
        // Cleared before the check for a resumed match, so a resumed one begins without them too.
        // Spent coins and the start are reported only for a fresh one.
        Hub.analyticsInGameChat = false;
        Hub.analyticsPlayerReported = false;
        if (isResumeFlag) return;
        Reports.FireSpendCoins(Match.Spent, Join.lobbyChips);
        StrivaneAllEvents.VirtualCurrencySpend("Team_up", Match.SpentAt, "coin", Join.lobbyChips, Match.Spent);
        StrivaneAllEvents.GameStarted(Match.Name);
        Reports.FireModeType(Match.Name);
        Reports.FireModeEvent(Key(Match.Start));
        if (Join.cTurn == game.User.userId) Reports.FireFirstTurnAdvantage(Match.FirstTurn);
        Reports.FireFirstTenGamesStart();
        // Exists stops at the first buddy, so two of them at the table still give one event.
        if (Join.players.Exists(static player => !player.IsUser && SocketAddBuddy.IsBuddy(player.userId)))
            Reports.FireModeEvent(Key(new(Buddy2v2BW, Buddy2v2FS)));
    }

    void OnGameExit()
    {
        Tell(Reports.FireTeamUpExitGameEvent, Detail);
        Tell(Reports.FireTeamupExit, Key(Match.Exit));
    }

    void OnGameOver()
    {
        var record = game.Record;
        // Null if the user is not in the record; then neither win nor loss is reported.
        var status = game.Record.GetUser()?.GetStatus();
        // Kind is a record, so this compares by value. A byCode match that ends without win or
        // loss for the user sends no end event.
        if (Match != byCode || status is Status.WON or Status.LOST) Tell(Reports.FireTeamUpEndGameEvent, Detail);
        if (status == Status.LOST) Tell(Reports.FireTeamupLoss, Key(Match.Loss));
        if (status == Status.WON)
        {
            Tell(Reports.FireTeamupWin, Key(Match.Win));
            Reports.FireFirstTurnAdvantageWin(Match.FirstTurn);
        }
        Reports.FireFirstTenGamesEnd();
        // With exhausted turns the lobby's chips are reported whatever the status. Otherwise only
        // a winner's coins are, doubled if the teammate is gone: an onlineWinAmt of 500 becomes
        // 1000.
        if (record.pGameOverReasonType == EventGameSync.GameOverReasonType.TurnExausted) AnalyticsWinCoins(Join.lobbyChips);
        else if (status == Status.WON)
        {
            var isAlone = record.GetTeammate() is { IsGone: true };
            AnalyticsWinCoins(isAlone ? 2 * Hub.onlineWinAmt : Hub.onlineWinAmt);
        }
        if (Hub.analyticsInGameChat) Reports.FireInGameChatEvent();
        if (Hub.analyticsPlayerReported) Reports.FirePlayerReportEvent();
        Reports.ResetFirstTurnAdvantage();
    }

    void OnEmojiSent(int emojiId)
    {
        Reports.FireEmojiEvent(emojiId);
        StrivaneAllEvents.EmojiSentByUser(emojiId, "default");
    }

    string Key(Forms forms)
    {
        var isBlackWhite = Join.IsGameType(EventJoinGame.GameType.BLACK_WHITE);
        // Every game type but BLACK_WHITE takes the free style form.
        return string.Format(isBlackWhite ? forms.BlackWhite : forms.FreeStyle, Join.lobbyId);
    }

    /// <summary>
    /// GameEnd goes out with the same key, so a won match sends it twice: once with Detail, once
    /// with the win key.
    /// </summary>
    static void Tell(Action<string> report, string key)
    {
        report(key);
        StrivaneAllEvents.GameEnd(key);
    }

    /// <summary>A key for each game type, with room for the lobby.</summary>
    sealed record Forms(string BlackWhite, string FreeStyle);

    /// <summary>The names under which a kind of table is reported.</summary>
    sealed record Kind(
        string Short,
        string Name,
        string Spent,
        string SpentAt,
        FirstTurnAdvantageGameType FirstTurn,
        Forms Start,
        Forms Exit,
        Forms Win,
        Forms Loss);
}
