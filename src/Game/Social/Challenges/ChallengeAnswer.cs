using Report = Strivane.Game.FirebaseManager.AnalyticsNotificationChallengeType;
using State = Strivane.Game.MainMenuUIPanelState;

namespace Strivane.Game;

/// <summary>
/// One answer to a challenge, from the tap to the searching screen; banner, request cell and handler all answer by it.
/// Once given, it is a child of the handler. So it outlives the banner or cell that gave it, and always ends, even if the server is silent.
/// </summary>
public partial class ChallengeAnswer(SendChallengeCallbackData challenge) : Node("ChallengeAnswer")
{
    /// <summary>How many seconds the menu, the server and the teams' line may each take.</summary>
    const float Patience = 10;

    /// <summary>How many seconds a banner stays once the server has taken the answer.</summary>
    const float AfterAnswer = 0.7f;

    const float CoverTime = 1;

    /// <summary>How soon after a lost line the server names the challenges that are still open.</summary>
    const float ToldWithin = 1;

    bool hasLeftMatch;

    /// <summary>Sends the answer once more; null unless the server's word on it is awaited.</summary>
    Action? repeat;

    /// <summary>The hub's kind of game before the challenge was accepted; null once the server has answered.</summary>
    OMPGameType? formerKind;

    public SendChallengeCallbackData Challenge { get; } = challenge;

    /// <summary>Whether an accept of one against one goes to the analytics.</summary>
    public bool ReportsAccept { get; init; } = true;

    /// <summary>The server has answered; told its status.</summary>
    public Signal<int> Acknowledged { get; } = new();

    /// <summary>Nothing more will come of it; told the seconds after which its banner may go.</summary>
    public Signal<float> Settled { get; } = new();

    protected static GameManager Hub => GameManager.Instance;
    static PVPNotificationHandler Handler => PVPNotificationHandler.instance;
    static LoadUnloadOnlineModePannel? Navigator => LoadUnloadOnlineModePannel.GetInstance();

    protected OMPGameType KindOfTable => Challenge.IsVip ? OMPGameType.VipLobbyWithFbFriends : OMPGameType.PlayWithFBfriends;

    /// <summary>The kind of game with which the searching screen opens.</summary>
    protected virtual OMPGameType Kind => OMPGameType.PlayWithFBfriends;

    public void Accept()
    {
        if (Begin()) Run(SendAccept());
    }

    /// <summary>Leaves the running match for the challenge.</summary>
    public void LeaveMatch()
    {
        hasLeftMatch = true;
        Handler.HoldMenu(true);
        RunningMatch.Leave();
    }

    public void Decline()
    {
        if (Begin()) Send(Challenge.IsMine ? ChallengeStatus.Withdrawn : ChallengeStatus.Declined, DeclineChallengeCallback);
    }

    /// <summary>The server has named the challenge as still open. If the answer was lost with a line, it is given again.</summary>
    internal void OnStillOpen()
    {
        if (repeat == null) return;
        WaitAnew();
        repeat();
    }

    /// <summary>Ends it without a word to the server.</summary>
    public void Drop() => Settle();

    public void Tell(Report type) => SocketPVPChallenge.Report(Challenge.gameType, !Challenge.IsForFour, Challenge.lobbyId, type);

    protected override void OnWake() => MySocketManager.Instance.ConnectionChanged.Add(this, OnConnectionChanged);

    protected virtual bool IsCalledOff(int status) =>
        status is ChallengeStatus.Impossible or ChallengeStatus.Withdrawn or ChallengeStatus.Declined;

    /// <summary>Stores nothing: a challenge may be declined in the middle of a match, whose kind, rules and id are stored there.</summary>
    protected virtual void DeclineChallengeCallback(AcceptChallengeCallBack answer)
    {
        if (answer.status != NetworkConstant.responceErrorCode) Settle(AfterAnswer);
        else if (Challenge.IsForFour) OnRoomRefused(answer.flag, answer.msg);
        else OnRefused(answer);
    }

    bool Begin()
    {
        if (!Alive || Parent != null) return false;
        Handler.Add(this);
        Handler._LastSendChallengeData = Challenge.Notice(ChallengeBanner.CantPlay);
        After(Patience, GiveUp);
        return true;
    }

    // The menu leads to the new table, so that must not come before the old match has been left.
    IEnumerable<Wait> SendAccept()
    {
        while (hasLeftMatch && !(GameUtility.IsInMenu && Needs.IsConnected)) yield return Wait.Frame;
        WaitAnew();
        CoverMenu();
        if (!Challenge.IsForFour)
        {
            formerKind = Hub.ompGameType;
            Hub.ompGameType = KindOfTable;
        }
        Send(Challenge.IsMine ? ChallengeStatus.Confirmed : ChallengeStatus.Accepted,
            Challenge.IsForFour ? AcceptChallengeTeamupCallback : AcceptChallengeCallback);
    }

    // Whatever he began until the answer comes, such as a search, would cross the match. A quick answer lets nobody see the cover.
    void CoverMenu()
    {
        var cover = Add(new SpinnerOverlay("Cover") { Alpha = 0, Active = true });
        cover.FadeTo(1, CoverTime);
    }

    // If the server doesn't name the challenge now, it has heard the answer, or the challenge is over.
    void OnConnectionChanged(bool isConnected)
    {
        if (isConnected && repeat != null) WaitAnew(ToldWithin);
    }

    void Send(int status, Action<AcceptChallengeCallBack> callBack)
    {
        repeat = () => Send(status, callBack);
        var id = Challenge._id;
        var lobbyId = Challenge.lobbyId;
        var gameType = Challenge.gameType;
        if (Challenge.IsForFour)
            SocketTeamup.EmitAcceptTeamupChallange(id, $"{status}", lobbyId, gameType, Challenge.roomMode, Challenge.roomCode, Hear);
        else
        {
            var me = GameProperties.StrOnlinePlayerId;
            SocketPVPChallenge.EmitAcceptChallenge(Challenge.isVipLobby, id, $"{status}", me, lobbyId, gameType, Hear);
        }

        void Hear(AcceptChallengeCallBack answer)
        {
            if (!Alive) return;
            repeat = null;
            Acknowledged.Raise(answer.status);
            callBack(answer);
        }
    }

    void AcceptChallengeCallback(AcceptChallengeCallBack answer)
    {
        if (answer.status != NetworkConstant.responseSuccessCode) OnRefused(answer);
        else if (IsCalledOff(answer.data.status)) Settle(AfterAnswer);
        else
        {
            Hub._isVipLobby = answer.data.isVipLobby;
            TakeGame(answer.data, Kind);
            if (ReportsAccept) Tell(Report.Accept);
            Run(OpenSearch(AfterAnswer));
        }
    }

    void OnRefused(AcceptChallengeCallBack answer)
    {
        var hasExpired = answer.status == NetworkConstant.responceErrorCode;
        if (answer.flag == RoomRefusal.TooFewCoins) Hub.toastMsg.ShowToast(Constant.strNotEnoughCoins);
        else PVPNotificationHandler.OnReceived(Challenge.Notice(hasExpired ? ChallengeBanner.Expired : ChallengeBanner.CantPlay));
        Settle();
    }

    void TakeGame(AcceptChallengeCallBackData game, OMPGameType kind)
    {
        PutKindBack();
        SerchingPlayer.Instance?.searchingPlayerGlobal.Interrupted = new();
        GameProperties.OnlineGameId.SetValue(game.gameId);
        App.Settings.Set(Constant.lastGameStatus, nameof(GameOverStatus.RUNNING));
        Hub._ChallengeGameId = game.gameId;
        Hub._ChallengeId = game._id;
        Hub.ompGameType = kind;
        Hub.gameMode = GameMode.Online;
        Hub.gameType = game.gameType == GameType.freeStyle ? GameType.freeStyle : GameType.blackAndWhite;
        Hub.onlineLobbyAmt = Challenge.Fee;
        Hub.onlineWinAmt = Challenge.Lobby?.Prize(Challenge.IsForFour) ?? 0;
        Hub.currLobby = Challenge.LobbyIndexFromID(game.lobbyId);
    }

    IEnumerable<Wait> OpenSearch(float bannerStays)
    {
        WaitAnew();
        while (Navigator is not { inTransition: false }) yield return Wait.Frame;
        if (!ResumeGameFunctionality.IsSearchShown)
            Navigator!.OnlineTransitionToState(State.SearchingPlayerPannel, AnimationType.LEFTENTRY);
        // A popup of the menu would stay over the search, and over the match.
        PopupPriority.Instance!.WithdrawOpen();
        Settle(bannerStays);
    }

    void WaitAnew(float seconds = Patience)
    {
        Cancel(GiveUp);
        After(seconds, GiveUp);
    }

    void GiveUp()
    {
        if (isJoining) ParallelSocketManager.instance.DisconnectSocket();
        else if (!Challenge.IsForFour)
        {
            // The server may have heard the yes, and would let the friend begin without him.
            SocketPVPChallenge.EmitLeaveChallenge(Challenge.isVipLobby, Challenge._id, Challenge.gameId, static _ => { });
        }
        // If the match has begun without him, he is asked whether to go on with it.
        if (!ResumeGameFunctionality.KnowsMatch) Hub.toastMsg.ShowToast(Constant.msgOnNotificationExpired);
        Settle();
    }

    void Settle(float bannerStays = 0)
    {
        if (hasLeftMatch) Handler.HoldMenu(false);
        PutKindBack();
        Settled.Raise(bannerStays);
        Destroy();
    }

    // Unless the player has chosen another meanwhile.
    void PutKindBack()
    {
        if (formerKind is { } kind && Hub.ompGameType == KindOfTable) Hub.ompGameType = kind;
        formerKind = null;
    }
}
