using static Strivane.Game.FirebaseConstants;
using static Strivane.Game.FirebaseManager;
using Status = Strivane.Game.EventJoinGame.PlayerInfo.Status;

namespace Strivane.Game.Modes.Online;

/// <summary>Reports how a match of one against one begins, is left and ends.</summary>
public sealed class InGameAnalytics
{
    static readonly Dictionary<(bool IsAmongFriends, bool IsVip), Kind> kinds = new()
    {
        [(false, false)] = new(modeTypeKeyOMPglobal, svcPlayGlobalKey, evcGlobalWinKey, FirstTurnAdvantageGameType.OMP1v1),
        [(false, true)] = new(ModeTypeKeyVIP, svcVIPGlobalKey, evcVipWinKey, FirstTurnAdvantageGameType.VIP),
        [(true, false)] = new(modeTypeKeyOMPfb, svcPlayFBKey, evcFBWinKey, FirstTurnAdvantageGameType.PWF1v1),
        [(true, true)] = new(ModeTypeKeyVIPfb, svcVIPPlayFBKey, evcVIPPWFWinKey, FirstTurnAdvantageGameType.VIP_PWF),
    };

    readonly Game game;

    public InGameAnalytics(Game game)
    {
        this.game = game;
        game.pInGameEvents.onGameStart.Add(game, OnGameStart);
        game.pInGameEvents.onGameExit.Add(game, OnGameExit);
        game.pInGameEvents.onGameOver.Add(game, OnGameOver);
        game.pInGameEvents.onEmojiSent.Add(game, OnEmojiSent);
    }

    static GameManager Hub => GameManager.Instance;
    static FirebaseManager Reports => Hub.firebaseManager;

    /// <summary>The lobby that was chosen in the menu; empty if the list has none with its number.</summary>
    static string Lobby => Hub.dataManager.onlineLobbyRoot.d.values.ElementAtOrDefault(Hub.currLobby)?.id ?? "";
    static int LobbyNumber => int.TryParse(Lobby, out var number) ? number : 0;

    EventJoinGame.Data Join => game.Join;
    Kind Match => kinds[(Join.IsAmongFriends, game.IsVip)];
    bool IsFreeStyle => Join.IsGameType(EventJoinGame.GameType.FREE_STYLE);
    bool IsChallenge => Join.roomMode == JoinGame.Challenge;
    bool IsInVipLobby => game.IsVip && Lobby != "";

    void OnGameStart(bool isResumeFlag)
    {
        Hub.analyticsInGameChat = false;
        Hub.analyticsPlayerReported = false;
        Reports.FireStrikerSelected();
        Reports.FireAvatarSelected();
        if (isResumeFlag) return;
        Reports.FireModeType(Match.Name);
        Reports.FireSpendCoins(Match.Spent, Join.lobbyChips);
        if (Join.cTurn == game.User.userId) Reports.FireFirstTurnAdvantage(Match.FirstTurn);
        if (IsChallenge) BuddyEvents();
        Reports.FireFirstTenGamesStart(game.IsVip ? firstTenVIPGamesStartVIPKey : "");
    }

    void BuddyEvents()
    {
        if (!Join.players.Exists(static player => !player.IsUser && SocketAddBuddy.IsBuddy(player.userId))) return;
        var form = (game.IsVip, IsFreeStyle) switch
        {
            (true, true) => VIPBuddy1v1FS,
            (true, false) => VIPBuddy1v1BW,
            (false, true) => Buddy1v1FS,
            (false, false) => Buddy1v1BW,
        };
        Reports.FireModeEvent(string.Format(form, game.IsVip ? "1" : Join.lobbyId));
    }

    void OnGameExit()
    {
        if (IsInVipLobby) FireVip("Exit");
        else if (game.IsVip) return;
        else if (Join.IsAmongFriends) Reports.FirePVPExit(IsChallenge, IsFreeStyle, Join.lobbyId);
        else if (Lobby != "") Reports.FireOMPExit(IsFreeStyle, Lobby);
    }

    void OnGameOver()
    {
        var status = game.Record.GetUser()?.GetStatus();
        if (status == Status.LOST) OnLost();
        else if (status == Status.WON) OnWon();
        Reports.FireFirstTenGamesEnd(game.IsVip ? firstTenVIPGamesEndKey : "");
        if (Hub.analyticsInGameChat) Reports.FireInGameChatEvent();
        if (Hub.analyticsPlayerReported) Reports.FirePlayerReportEvent();
        if (!Join.IsAmongFriends && !game.IsVip) Reports.FireOMPComplete(!IsFreeStyle);
        Reports.ResetFirstTurnAdvantage();
        if (IsInVipLobby) Reports.FireVIPWinLoseExit(!IsFreeStyle, Lobby, VIPMatchType.Global, "Completed");
    }

    void OnLost()
    {
        if (IsInVipLobby) FireVip("Loss");
        else if (Join.IsAmongFriends) Reports.FirePVPLost(IsChallenge, IsFreeStyle, Join.lobbyId);
        else if (!game.IsVip) Reports.FireOnlineLose(IsFreeStyle, LobbyNumber);
    }

    void OnWon()
    {
        if (!Join.IsAmongFriends && !game.IsVip) Reports.FireOnlineWon(IsFreeStyle, LobbyNumber);
        else if (Join.IsAmongFriends && IsInVipLobby) FireVip("Win");
        else if (Join.IsAmongFriends) Reports.FirePVPWin(IsChallenge, IsFreeStyle, Join.lobbyId);
        if (!Join.IsAmongFriends || !game.IsVip || IsInVipLobby) Reports.FireEarnCoins(Match.Earned, Hub.onlineWinAmt);
        Reports.FireFirstTurnAdvantageWin(Match.FirstTurn);
        if (!Join.IsAmongFriends && IsInVipLobby) FireVip("Win");
    }

    void OnEmojiSent(int emojiId) => Reports.FireEmojiEvent(emojiId);

    void FireVip(string status) => Reports.FireVIPWinLoseExit(!IsFreeStyle, Lobby, GetVipMatchType(), status);

    VIPMatchType GetVipMatchType()
    {
        if (!Join.IsAmongFriends) return VIPMatchType.Global;
        return IsChallenge ? VIPMatchType.PlayWithFriends : VIPMatchType.ViaRoomCode;
    }

    /// <summary>The names under which a kind of match is reported: its own, and those of its fee and its prize.</summary>
    sealed record Kind(string Name, string Spent, string Earned, FirstTurnAdvantageGameType FirstTurn);
}
