using static Strivane.Game.ChallengeStatus;

namespace Strivane.Game;

/// <summary>The challenges between friends, as the game speaks of them with the server: it sends, lists, answers and leaves them.</summary>
public static class SocketPVPChallenge
{
    /// <summary>Why a challenge was refused, by the flag of the answer. The others are those of a <see cref="RoomRefusal"/>.</summary>
    static readonly Dictionary<int, string> refusals = new()
    {
        [1] = Constant.strChallengeNoFound,
        [10] = Constant.strfriendOnLowerVersion,
    };

    /// <summary>The banner of a status, for the challenger and for the challenged.</summary>
    static readonly Dictionary<int, (int Mine, int Theirs)> banners = new()
    {
        [Sent] = (ChallengeBanner.Sent, ChallengeBanner.Received),
        [Accepted] = (ChallengeBanner.Accepted, ChallengeBanner.None),
        [Impossible] = (ChallengeBanner.CantPlay, ChallengeBanner.CantPlay),
        [Withdrawn] = (ChallengeBanner.None, ChallengeBanner.CantPlay),
        [Declined] = (ChallengeBanner.CantPlay, ChallengeBanner.None),
        [Unanswered] = (ChallengeBanner.Expired, ChallengeBanner.Expired),
        [Unconfirmed] = (ChallengeBanner.Lapsed, ChallengeBanner.Lapsed),
    };

    static MySocketManager Sockets => MySocketManager.Instance;
    static GameManager Hub => GameManager.Instance;

    /// <summary>Challenges the friend whom the data store names as the receiver, and notes that his row says "Sent" for a minute.</summary>
    public static void Challenge(string lobbyId, TeamUpRoomMode roomMode)
    {
        var id = Hub.dataManager._ChallengeRecieverId;
        var fbId = Hub.dataManager._ChallengeRecieverFbId;
        SentChallengePlayers.Note(fbId, id);
        SendChallengeAPI(Hub.gameType, lobbyId, id, fbId, roomMode, SendChallengeCallback);
    }

    public static void SendChallengeAPI(string argGameType, string argLobbyId,
        string argReceiverId, string argFbId, TeamUpRoomMode argTeamUpRoomMode, Action<Reply>? argCallback)
    {
        var isForFour = argTeamUpRoomMode == TeamUpRoomMode.FB_4_FRIEDS;
        var onLost = SessionManager.ForThisAccount<Reply>(_ => OnLost(argReceiverId, argFbId));
        Report(argGameType, !Hub.ompGameType.IsTeamUp, argLobbyId, FirebaseManager.AnalyticsNotificationChallengeType.Challenge);
        new Call(NetworkConstant.challengeSend)
        {
            ["gameType"] = argGameType,
            ["lobbyId"] = argLobbyId,
            ["receiverId"] = argReceiverId,
            ["fbId"] = argFbId,
            ["roomMode"] = isForFour ? argTeamUpRoomMode : null,
            ["roomCode"] = isForFour ? GameProperties.OnlinePrivateRoomCode.GetValue() : null,
            ["game_id"] = isForFour ? GameProperties.OnlineGameId.GetValue() : null,
            ["isVipLobby"] = Hub.IsVipMatch(),
        }.Send(Sockets, reply =>
        {
            if (reply.IsLost) onLost(reply);
            else SendChallengeCallBack(reply, argCallback);
        });
    }

    /// <summary>Tells the player that his challenge is on its way, or why it isn't.</summary>
    public static void SendChallengeCallback(Reply response)
    {
        if (response.Status != NetworkConstant.responseSuccessCode) ShowErrorAlert(response.Read<Root>());
        else if (response.Read<SendChallengeCallbackAPI>() is { } sent) Confirm(sent.d);
    }

    /// <summary>Fetches the challenges that wait for the player; only a success is told.</summary>
    public static void APIChallengeList(Action<Reply> argCallback, bool _isTosatEnable)
    {
        var call = new Call(NetworkConstant.challengeList) { Toast = _isTosatEnable };
        call.Send(Sockets, reply => OnChallengeListRecieved(reply, argCallback));
    }

    /// <summary>Without the line nothing is sent, and no answer comes.</summary>
    public static void EmitAcceptChallenge(
        int isVipLobby, string argChallengeId, string argStatus, string argUserId, string argLobbyId, string argGameType,
        Action<AcceptChallengeCallBack> callBack)
    {
        var answer = new
        {
            challengeId = argChallengeId,
            lobbyId = argLobbyId,
            gameType = argGameType,
            status = argStatus,
            userId = argUserId,
            isVipLobby = $"{isVipLobby}",
        };
        EmitAnswer(answer, argStatus, is1v1: true, callBack);
    }

    public static void EmitLeaveChallenge(int isVipLobby, string argChallengeId, string argGameId, Action<SocketResposeData> callBack)
    {
        if (argChallengeId == "" || argGameId == "") return;
        var request = new { challengeId = argChallengeId, gameId = argGameId, isVipLobby = $"{isVipLobby}" };
        Sockets.Ask(NetworkConstant.leaveChallenge, request, Sockets, callBack);
    }

    public static void OnChallengeRecieved(string? json)
    {
        if (json == null) App.Current.Log.Error("OnChallengeRecieved null arguments from server");
        else if (Sockets.ReadSuccess<SendChallengeCallback>(json) is { data: { } challenge }) OnChallengeRecieved(challenge);
    }

    public static OMPGameType GetGameTypeFromRoomModeType(TeamUpRoomMode roomMode) => roomMode switch
    {
        TeamUpRoomMode.PRIVATE_2_VS_GLOBLE => OMPGameType.PlayWithPrivateCode,
        TeamUpRoomMode.PRIVATE_4_FRIENDS => OMPGameType.TeamUpPrivateCode4P,
        TeamUpRoomMode.FB_2_VS_GLOBLE => OMPGameType.PlayWithFBfriends,
        TeamUpRoomMode.FB_4_FRIEDS => OMPGameType.TeamUpFBfriends4P,
        _ => OMPGameType.Global,
    };

    /// <summary>Chooses the banner of a challenge, if it has one, and has it shown.</summary>
    public static void ChallengeNotificationDataStatus(SendChallengeCallbackData data)
    {
        var isInvitation = data.roomMode is TeamUpRoomMode.PRIVATE_4_FRIENDS or >= TeamUpRoomMode.FB_4_FRIEDS;
        var (mine, theirs) = banners.GetValueOrDefault(isInvitation ? Sent : data.status);
        var banner = data.IsMine ? mine : theirs;
        if (banner == ChallengeBanner.None) return;
        data.notificationStatus = banner;
        PVPNotificationHandler.OnReceived(data);
    }

    internal static void EmitAnswer(object answer, string status, bool is1v1, Action<AcceptChallengeCallBack> callBack)
    {
        if (!Sockets.isGlobalConnect) return;
        Sockets.Ask<AcceptChallengeCallBack>(NetworkConstant.acceptChallenge, answer, Sockets, reply =>
        {
            // No push tells the player of his own answer, and the badge must not count it any more.
            SocketPlayerCount.GetChallengeCount();
            callBack(reply);
        });
        Hub.OneChallengeResponded();
        if (status == $"{Withdrawn}" || status == $"{Declined}") Hub.firebaseManager.FireDeclineRequest(is1v1);
        else Hub.firebaseManager.FireAcceptRequest(is1v1);
    }

    internal static void Report(string gameType, bool is1v1, string lobbyId, FirebaseManager.AnalyticsNotificationChallengeType type)
    {
        _ = int.TryParse(lobbyId, out var lobby);
        Hub.firebaseManager.FireNotificationChallengeRequest(gameType != GameType.freeStyle, is1v1, lobby, type);
    }

    static void OnChallengeRecieved(SendChallengeCallbackData challenge)
    {
        // Lobbies, searches and matches read the hub's kind of game, so a friend's news changes it only on the main screen.
        var isIdle = LoadUnloadOnlineModePannel.GetInstance()?._OnlineCurrState == MainMenuUIPanelState.MainMenuScreen;
        if (challenge.roomMode != TeamUpRoomMode.GLOBLE && isIdle) Hub.ompGameType = GetGameTypeFromRoomModeType(challenge.roomMode);
        if (challenge.status is not (Sent or Accepted)) PVPNotificationHandler.instance.OnEnded(challenge);
        ChallengeNotificationDataStatus(challenge);
        // The badge leads to a challenge whose banner was missed.
        if (!challenge.IsMine) SocketPlayerCount.FollowChallenges();
    }

    // An invitation has no banner for its sender, which would lie over his room.
    static void Confirm(SendChallengeCallbackData sent)
    {
        if (sent.IsForFour) Hub.toastMsg.ShowToast(Phrase.Of(Constant.strSentTo, GameUtility.FilterName(sent.r_name)));
        else ChallengeNotificationDataStatus(sent);
    }

    static void SendChallengeCallBack(Reply reply, Action<Reply>? callback)
    {
        if (reply.Status is NetworkConstant.responseSuccessCode or NetworkConstant.responceErrorCode) callback?.Invoke(reply);
    }

    static void OnLost(string receiverId, string fbId)
    {
        SentChallengePlayers.Forget(fbId, receiverId);
        Hub.toastMsg.ShowToast(Constant.msgOnToastSomethingwentWrong);
    }

    static void OnChallengeListRecieved(Reply reply, Action<Reply> callback)
    {
        if (reply.Succeeded) callback(reply);
    }

    static void ShowErrorAlert(Root? error)
    {
        var refusal = error?.e;
        if (refusal == null || refusal.message == "insufficient_coins") return;
        if (refusals.TryGetValue(refusal.flag, out var text)) Hub.toastMsg.ShowToast(text);
        else RoomRefusal.Tell(refusal.flag, refusal.message);
    }
}
