using State = Strivane.Game.MainMenuUIPanelState;

namespace Strivane.Game;

// The ways out of the wait: by the player's wish, or when its time is up.
public sealed partial class SearchingPlayerGlobal
{
    const float RoomLeavingDelay = 0.5f;

    /// <summary>Means the opposite of its name: true once the search can't be left any more.</summary>
    public bool bCanGoBack;

    /// <summary>The wait for a challenged friend can still be left.</summary>
    public bool _PVPFbCanGoBack = true;

    readonly PanelQuitRoom panelQuitRoom;
    Routine? expiry;

    /// <summary>What the player had chosen in the menu before he accepted the challenge.</summary>
    internal MenuChoice? Interrupted { get; set; }

    /// <summary>Ends the wait for a challenged friend, unless his table has come.</summary>
    internal void LeaveChallenge()
    {
        if (Visible && IsCurrent && Kind.IsChallenge && _PVPFbCanGoBack) OnClickBackPlayWithFbFriends();
    }

    internal static void LeaveChallengeCallback(SocketResposeData answer)
    {
        if (answer.status != NetworkConstant.responseSuccessCode) return;
        // The id of the room in which he waited before may have been put back.
        if (GameProperties.OnlineGameId.GetValue() == Hub._ChallengeGameId) GameProperties.OnlineGameId.DeleteKey();
        Constant.OnSetStringPrefs(Constant.lastGameStatus, "");
        Hub._ChallengeId = "";
        Hub._ChallengeGameId = "";
        Hub._isVipLobby = 0;
        GameProperties.OnlineJoinGameId.DeleteKey();
    }

    protected override void OnBackKey()
    {
        if (Kind.IsPublic) BackProcess();
        else if (!_PVPFbCanGoBack) Refuse();
        else if (Kind.IsChallenge && Hub.bNoPlayerFound) OnClickBackPlayWithFbFriends();
        else if (panelQuitRoom.IsOpen) panelQuitRoom.Close();
        else panelQuitRoom.Reopen();
    }

    void SetBackFunctionality() => bCanGoBack |= Kind.IsPublic;

    void OnExpired()
    {
        bCanGoBack = false;
        Hub.bNoPlayerFound = true;
        OnBackKey();
    }

    // The friend won't come; the banner that says so waits for the menu.
    void OnChallengeEnded(SendChallengeCallbackData challenge)
    {
        if (challenge._id == Hub._ChallengeId && challenge.status != ChallengeStatus.Confirmed) LeaveChallenge();
    }

    void OnClickPVPQuitRoomNo() => panelQuitRoom.Close();

    void BackProcess()
    {
        Cancel(DelayOnBack);
        if (Kind == OMPGameType.PlayWithPrivateCode) After(RoomLeavingDelay, DelayOnBack);
        else DelayOnBack();
    }

    void DelayOnBack()
    {
        if (!IsCurrent) return;
        if (bCanGoBack) Refuse();
        else if (Kind.IsChallenge) OnClickBackPlayWithFbFriends();
        else
        {
            if (Kind.IsByCode) SocketPrivateRoomCode.ExitRoom();
            else if (GameProperties.OnlineGameId.GetValue() != "")
                Sockets.socketExitLobby.EmitExitLobby(GameProperties.StrOnlinePlayerId, LobbyId, Hub.gameType);
            Leave(State.NewLobby);
        }
    }

    void OnClickBackPlayWithFbFriends()
    {
        SocketPVPChallenge.EmitLeaveChallenge(Hub._isVipLobby, Hub._ChallengeId, Hub._ChallengeGameId, LeaveChallengeCallback);
        Hub.bNoPlayerFound = false;
        Interrupted?.PutBack();
        StopWaiting();
        Navigator.GoBackFrom(State.SearchingPlayerPannel);
    }

    IEnumerable<Wait> ExitOnExpiredRoomCode()
    {
        yield return Wait.Frame;
        if (Hub.dataManager.pvpCreateRoom.data is not { roomCode: not 0 } room) yield break;
        yield return Wait.Seconds(room.exipresAt);
        SocketPrivateRoomCode.ExitRoom();
        SlideTo(State.MainMenuScreen);
    }

    protected override void Leave(State to)
    {
        StopWaiting();
        SlideTo(to);
    }

    void StopWaiting()
    {
        time.Stop();
        Table._id = "";
    }

    void Refuse()
    {
        panelQuitRoom.Active = false;
        Tell(Constant.strBackKeyBlock);
    }
}
