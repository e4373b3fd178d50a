using Panel = Strivane.Game.MainMenuUIPanelState;

namespace Strivane.Game;

/// <summary>Asks for a seat at a table, and leads to the match when the server has found one.</summary>
public sealed class SocketJoinGame(MySocketManager mySocketManager) : Node("SocketJoinGame")
{
    const float SearchStopDelay = 1, CoinDelay = 1, SceneDelay = 3;

    /// <summary>A join table was taken for the last request.</summary>
    public bool finalJoinGameReceived;

    Routine? start;

    public static SocketJoinGame Instance => MySocketManager.Instance.socketJoinGame;

    /// <summary>The server won't look for an opponent; told its reason.</summary>
    public Signal<string> Refused { get; } = new();

    /// <summary>The table has come while the search is shown: there is no way back any more.</summary>
    public Signal PlayerFound { get; } = new();

    /// <summary>A second later the faces stop rolling; a room by code has none.</summary>
    public Signal SearchStopped { get; } = new();

    /// <summary>Another second later the fees fly into the pot. Two more, and the match is there.</summary>
    public Signal CoinAnim { get; } = new();

    /// <summary>In the older match: the table of its rematch has come.</summary>
    public Signal StartGameAgain { get; } = new();

    /// <summary>A table has come, and its scene is about to.</summary>
    internal bool IsStarting => start is { Ended: false };

    static GameManager Hub => GameManager.Instance;
    static LoadUnloadOnlineModePannel? Navigator => LoadUnloadOnlineModePannel.GetInstance();
    static bool IsSearchShown => Navigator?._OnlineCurrState == Panel.SearchingPlayerPannel;

    public static void EmitJoinGame(string gameType, string lobbyID)
    {
        var handler = Instance;
        handler.finalJoinGameReceived = false;
        var n_app_version = NetworkConstant.GetAppVersion();
        var isVipLobby = $"{Hub.IsVipMatch()}";
        var request = Utils.EncodeData(new { gameType, lobbyId = lobbyID, n_app_version, s_device_type = "ANDROID", isVipLobby });
        MySocketManager.Instance.myGlobalSocket?.Emit(NetworkConstant.joinGame, request, handler, handler.EmitJoinGameCallback);
        Constant.OnSetIntPrefs(Constant.prefasJoinGameIdNotAvailable, 1);
    }

    public void OnJoinGame(JoinGame table)
    {
        var kept = mySocketManager.joinGame.data;
        var data = table.data;
        if (finalJoinGameReceived && kept._id == data._id && kept.status == data.status)
        {
            App.Log.Info("Same join table received");
            return;
        }
        Keep(table);
        if (Hub._CodeBase == CodeBase.Refactored && App.Scenes.Active == SocketResumeGame.MatchScene) return;
        if (GameUtility.GetActiveScene() == SceneState.OMP) StartGameAgain.Raise();
        else Greet(data);
    }

    void EmitJoinGameCallback(string? json)
    {
        if (mySocketManager.ReadSuccess<JoinGame>(json) == null)
        {
            if (mySocketManager.callBackData.status == 400) OnRefused(mySocketManager.callBackData);
            return;
        }
        App.Settings.Set(Constant.prefAsOppChatCoins, 0);
        App.Settings.Set(Constant.prefAsPlayerChatCoins, 0);
        App.Settings.Set(Constant.prefasJoinGameIdNotAvailable, 0);
        // If the table has come before this answer, the answer must not overwrite it.
        if (finalJoinGameReceived) return;
        App.Settings.Set(Constant.lastGameStatus, "");
        GameProperties.OnlineGameId.SetValue(Json.Merge(mySocketManager.joinGame, json!).data._id);
    }

    internal void OnRefused(SocketResposeData refusal)
    {
        if (refusal.message == NetworkConstant.forceUpdate)
            PopupPriority.Instance?.AddPriorityState(100, PriorityPanelState.PanelForceUpdate);
        if (refusal.message != NetworkConstant.underMaintainance)
        {
            Refused.Raise(refusal.message);
            return;
        }
        Hub.MaintenanceMsg = refusal.flag;
        Navigator?.OnlineTransitionToState(Panel.PanelMaintenance, isblackBgOn: true, argFlash: false);
    }

    void Keep(JoinGame table)
    {
        var data = table.data;
        mySocketManager.joinGame = table;
        mySocketManager.gameSyncCallback = new();
        finalJoinGameReceived = true;
        mySocketManager.socketEventReceiver.ForgetExitNotice();
        var seat = data.players.FindIndex(static player => player.userId == Hub.dataManager.PlayerProfileData._id);
        if (seat >= 0) mySocketManager.myTurn = (uint)seat;
        Hub.TakeEquipment(data);
        Hub.TakeStakes(data);
        GameManager.RememberMatch(data);
        App.Settings.Set(Constant.lastGameId, data._id);
        App.Settings.Set(Constant.prefasJoinGameIdNotAvailable, 0);
        App.Settings.Set(Constant.lastGameStatus, data.status);
    }

    void Greet(JoinGame.Data data)
    {
        mySocketManager.isPlayerFound = true;
        App.Calls = Phrase.Of("_Opponent found");
        // Friends don't search, but they meet on the same screen.
        if (Hub.ompGameType is OMPGameType.PlayWithPrivateCode or OMPGameType.PlayWithFBfriends && !IsSearchShown)
        {
            Hub.gameType = data.gameType;
            Hub.onlineLobbyAmt = data.lobbyChips;
            var isVipRoom = data.isVipLobby == "1" && Hub.ompGameType == OMPGameType.PlayWithPrivateCode;
            if (isVipRoom) Hub.ompGameType = OMPGameType.VipLobbyWithPrivateCode;
            Navigator?.OnlineTransitionToState(Panel.SearchingPlayerPannel, AnimationType.LEFTENTRY);
        }
        Stop(start);
        start = Run(NormalGameJoin());
        if (IsSearchShown) PlayerFound.Raise();
    }

    IEnumerable<Wait> NormalGameJoin()
    {
        yield return Wait.Seconds(SearchStopDelay);
        if (!Hub.ompGameType.IsByCode && !Hub.ompGameType.IsTeamUp)
        {
            SearchStopped.Raise();
            Sound_handler.Instance.stopSearchingSpin();
        }
        After(CoinDelay, CoinAnim.Raise);
        ItroGameController.GetInstance()?.delegateOnGameJoined.Raise();
        foreach (var wait in CallMultiplayer()) yield return wait;
    }

    IEnumerable<Wait> CallMultiplayer()
    {
        var login = GameProperties.StrOnlinePlayerId;
        yield return Wait.Seconds(SceneDelay);
        // The fee is paid: a second finger may delay the match, but not call it off.
        while (App.Input.Fingers > 1) yield return Wait.Frame;
        if (login != GameProperties.StrOnlinePlayerId || GameUtility.GetActiveScene() == SceneState.OMP) yield break;
        Hub.gameType = mySocketManager.joinGame.data.gameType;
        SocketResumeGame.LoadOnlineMode();
    }
}
