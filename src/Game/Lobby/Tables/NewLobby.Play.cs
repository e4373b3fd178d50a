using State = Strivane.Game.MainMenuUIPanelState;

namespace Strivane.Game;

// What Play checks, and where it leads: to a search, to a challenge, or into a room.
public sealed partial class NewLobby
{
    const float multiTouchDisableDuration = 1;

    /// <summary>Of all rooms that were asked for since the panel opened, only the first is entered.</summary>
    bool isCanGoPrivateRoomCode;

    bool isDisableMultiTouch;

    /// <summary>The number of this opening of the panel, and of the one in which a room was last asked for.</summary>
    int opening, askedIn;
    Routine? routineTeamupCreateRoom;

    /// <summary>The server of the chosen team-up lobby, and the header that leads to it.</summary>
    public string strUrl { get; private set; } = "";
    public string strLobbyHeader { get; private set; } = "";

    static DataManager Data => Hub.dataManager;

    public void OnPlayClicked()
    {
        if (!_CanClickPlay || Chosen is not { } lobby || !MayPlay()) return;
        if (Data.GetCoins() < lobbyEntryAmt)
        {
            OnTooFewCoins();
            return;
        }
        MySocketManager.Instance.gameSyncCallback = new();
        if (Kind.IsVip) Hub.currVipLobbyId = NumberOf(lobby.id);
        OnPlay(lobby.id, lobbyEntryAmt, lobbyWinAmt);
    }

    public void OnPlay(string argID, long argLobbyAmt, long argWinAmt)
    {
        if (!Needs.Server() || !IsCurrent || (Kind.IsTeamUp && !Kind.IsPublic && isDisableMultiTouch)) return;
        Hub.onlineLobbyAmt = argLobbyAmt;
        Hub.onlineWinAmt = argWinAmt;
        if (Kind.IsTeamUp)
        {
            strLobbyHeader = NetworkConstant.GetTeamupLobbyHeader(argID);
            strUrl = NetworkConstant.GetTeamupServerUrl(argID);
        }
        if (Kind.IsPublic) SlideTo(State.SearchingPlayerPannel);
        else if (Kind.IsTeamUp)
        {
            Stop(routineTeamupCreateRoom);
            routineTeamupCreateRoom = Run(TeamUpCreateRoom(argID));
        }
        else if (Kind.IsByCode)
        {
            var enter = WhileHere(OnCreateRoom, orElse: SocketPrivateRoomCode.GiveBack);
            SocketPrivateRoomCode.CreateRoom(Kind, Hub.gameType, argID, enter);
        }
        else
        {
            SocketPVPChallenge.Challenge(argID, TeamUpRoomMode.GLOBLE);
            Navigator.OnlineTransitionToState(State.PVPChallengePanel, isblackBgOn: true, argFlash: false);
        }
    }

    public void OutOfCoinsPopup()
    {
        var missing = lobbyEntryAmt - Data.GetCoins();
        if (missing > 0) OutOfCoins.Tell(missing);
    }

    public void OnCreateRoom(PVPCreateRoomRootObject room)
    {
        if (!EnterRoom(room)) TellRefusal(room);
    }

    public void OnTeamupCreateRoom(PVPCreateRoomRootObject room)
    {
        if (!EnterRoom(room)) TellRefusal(room);
        else if (Kind == OMPGameType.TeamUpFBfriends4P && Chosen != null)
            SocketPVPChallenge.Challenge(Chosen.id, TeamUpRoomMode.FB_4_FRIEDS);
    }

    /// <summary>The first gate that is shut tells the player why.</summary>
    static bool MayPlay()
    {
        if (SessionManager.Instance.IsForceUpdateAvailable()) PopupPriority.Offer(100, PriorityPanelState.PanelForceUpdate);
        else if (!Needs.Server() || Canvas.CheckActionsForOMPGame()) return false;
        else if (Kind == OMPGameType.VipLobby && VipTimerHandler.CurrentTimerType != TimerType.PRESENT) Tell(Constant.msgOnToastComingSoon);
        else if (Hub.ShowMicePermissionPopup(isVipChallenge: false)) OnClickPermission();
        else return true;
        return false;
    }

    void TellRefusal(PVPCreateRoomRootObject answer)
    {
        if (answer.status != NetworkConstant.responceErrorCode) return;
        if (answer.flag == RoomRefusal.TooFewCoins) SessionManager.Instance.GetCurrency(OnPurseFetched);
        else if (answer.flag == RoomRefusal.Guest) Tell(Constant.msgLoginRequired);
        else RoomRefusal.Tell(answer.flag, answer.msg);
    }

    // The server knows of fewer coins than the game did.
    void OnPurseFetched()
    {
        if (Visible && IsCurrent) OnTooFewCoins();
    }

    // Who can't pay even for the first table may be given coins, twice at most.
    void OnTooFewCoins()
    {
        Hub.requiredAmtOnLobbyJoin = lobbyEntryAmt - Data.GetCoins();
        var session = SessionManager.Instance;
        if (Data.GetCoins() >= Configuration.lobby_setting.online.FirstOrDefault()?.price || session.IsRescueUsedUp) OutOfCoinsPopup();
        else session.BankRuptAPI(isVideo: false, OnBankRuptCallback);
    }

    void OnBankRuptCallback(Reply reply)
    {
        if (!Shortfall.ShowRescue(reply) && Visible && IsCurrent) OutOfCoinsPopup();
    }

    IEnumerable<Wait> TeamUpCreateRoom(string lobbyId)
    {
        isDisableMultiTouch = true;
        After(multiTouchDisableDuration, ResetMultiTouch);
        // An unused line gives the room back by itself.
        var enter = WhileHere(OnTeamupCreateRoom, orElse: static _ => { });
        foreach (var wait in ParallelSocketManager.instance.Connect(strUrl, strLobbyHeader)) yield return wait;
        SocketTeamup.EmitTeamUpJoinGame(Hub.gameType, lobbyId, "", "", "", enter);
    }

    /// <summary>A room that is ready too late doesn't call the player back to a lobby that he has left.</summary>
    Action<PVPCreateRoomRootObject> WhileHere(Action<PVPCreateRoomRootObject> enter, Action<PVPCreateRoomRootObject> orElse)
    {
        var asked = opening;
        askedIn = asked;
        return room =>
        {
            if (asked == opening && IsCurrent) enter(room);
            // If he has asked again since, this room is still his, or the server has closed it for the next.
            else if (asked == askedIn) orElse(room);
        };
    }

    void ResetMultiTouch() => isDisableMultiTouch = false;

    bool EnterRoom(PVPCreateRoomRootObject room)
    {
        var enters = room.status == NetworkConstant.responseSuccessCode && isCanGoPrivateRoomCode;
        // A late answer must not put another code on the screen than the one that is stored.
        if (isCanGoPrivateRoomCode) Data.pvpCreateRoom = room;
        if (!enters) return false;
        isCanGoPrivateRoomCode = false;
        GameProperties.OnlineGameId.SetValue(room.data.game_id);
        GameProperties.OnlinePrivateRoomCode.SetValue(room.data.roomCode);
        App.Settings.Set(Constant.lastGameStatus, nameof(GameOverStatus.RUNNING));
        Navigator.OnlineTransitionToState(State.SearchingPlayerPannel, AnimationType.LEFTENTRY);
        return true;
    }
}
