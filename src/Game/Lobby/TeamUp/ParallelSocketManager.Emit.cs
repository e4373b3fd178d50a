namespace Strivane.Game;

// What is sent on the teams' line outside a match. A caller who passes a handler gets the answer instead of the usual one.
public sealed partial class ParallelSocketManager
{
    const int Refused = 400;
    const float FarewellTime = 5;

    /// <summary>Who is in my room; null outside one.</summary>
    public TeamupEventPlayerInfo.Data? Membership => mEventPlayerInfo?.data;

    static string StoredGame => GameProperties.OnlineGameId.GetValue();

    public void EmitJoinGameData(Dictionary<string, object?> data, Action<string?> argCallback) =>
        socketHandler.pSocket?.Emit(SocketEventNames.joinGameV1, Utils.EncodeData(data), this, argCallback);

    public void EmitExitGameRefactored(string gameId, string userId)
    {
        isAllowedToDisconnect = true;
        mEventGameExit?.EmitData(OnExitGameAnswer, new { gameId, userId });
    }

    public void EmitExitLobby(string userId, string lobbyId, string gameType, Action<string?>? callBack = null)
    {
        isAllowedToDisconnect |= callBack == null;
        if (isConnected) mEventExitLobby!.EmitData(callBack ?? OnExitAnswer, new { userId, lobbyId, gameType, _id = StoredGame });
    }

    /// <param name="gameId">Here and below: empty for the stored one.</param>
    public void EmitExitRoom(string gameId = "", Action<string?>? callBack = null)
    {
        isAllowedToDisconnect = true;
        if (!isConnected) return;
        // If this message is lost, the end of the line frees the seat.
        Cancel(CloseUnlessWanted);
        After(FarewellTime, CloseUnlessWanted);
        mEventExitRoom!.EmitData(callBack ?? OnExitAnswer, Room(gameId));
        GameProperties.OnlineGameId.DeleteKey();
    }

    public void EmitJoinRoom(string gameId = "", Action<string?>? callBack = null)
    {
        if (isConnected) mEventJoinRoom!.EmitData(callBack ?? Logged(nameof(EmitJoinRoom)), Room(gameId));
    }

    public void EmitStartGame(string gameId = "", Action<string?>? callBack = null) =>
        mEventStartGame?.EmitData(callBack ?? Logged(nameof(EmitStartGame)), Room(gameId));

    public void EmitSwitchPlayer(TeamupEventSwitchPlayer.Data data, Action<string?>? callBack = null)
    {
        switchPlayerEventAction.Raise(false);
        mEventPlayerSwitch?.EmitData(callBack ?? (_ => switchPlayerEventAction.Raise(true)), Json.Write(data));
    }

    public void EmitRejoinRoomEvent(Action<string?>? callBack = null) => mEventRejoinRoom?.EmitData(callBack ?? OnRejoinAnswer, Room(""));

    /// <summary>I am in no room any more.</summary>
    public void ForgetRoom() => mEventPlayerInfo?.data = null;

    /// <summary>After leaving a room; by now the player may be on his way into the next one.</summary>
    public void CloseUnlessWanted()
    {
        if (IsRequired()) return;
        ForgetRoom();
        DisconnectSocketDontLeaveLobby();
    }

    internal static T Read<T>(string? json) where T : class, new() => Json.Read<T>(Utils.DecodeData(json) ?? "{}");

    static object Room(string gameId) => new { game_id = gameId == "" ? StoredGame : gameId };

    Action<string?> Logged(string what) => json => App.Log.Info($"{what} : {json}");

    void OnExitAnswer(string? json)
    {
        var answer = Read<EmitexitLobbyCallbackResponse>(json);
        ForgetRoom();
        SocketExitLobby.EmitexitLobbyCallback(answer);
        // By now the player may have asked for the next room, on the same line.
        if (IsRequired()) return;
        // A match that has begun meanwhile is paid for: its seat is given up only by the player.
        if (answer.status == nameof(GameOverStatus.RUNNING)) DisconnectSocketDontLeaveLobby();
        else DisconnectSocket();
    }

    void OnExitGameAnswer(string? json)
    {
        if (!IsRequired()) DisconnectSocket();
        if (json == null) return;
        var answer = Read<SocketResposeData>(json);
        mEventGameExit!.responseData = answer;
        if (answer.status != NetworkConstant.responseSuccessCode)
        {
            App.Log.Info($"EmitExitGame:Error Response  :  {answer.status}");
            return;
        }
        GameProperties.OnlineGameId.DeleteKey();
        GameProperties.OnlinePrivateRoomCode.DeleteKey();
        App.Settings.Set(Constant.lastGameStatus, "");
        Hub.dataManager._RootRunningGame = new();
    }

    void OnRejoinAnswer(string? json)
    {
        if (Read<SocketResposeData>(json).status != Refused) return;
        GameProperties.OnlineGameId.DeleteKey();
        Hub.toastMsg.ShowToast(Constant.msgTableDestroyed);
        ForgetRoom();
        var navigator = LoadUnloadOnlineModePannel.GetInstance();
        navigator?.OnlineTransitionToState(MainMenuUIPanelState.MainMenuScreen, isblackBgOn: false, argFlash: true);
        DisconnectSocket();
    }
}
