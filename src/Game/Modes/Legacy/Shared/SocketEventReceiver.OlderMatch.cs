namespace Strivane.Game;

// The older match has no event objects of its own: it hears the app-wide line through these signals.
public sealed partial class SocketEventReceiver
{
    /// <summary>The last clock.</summary>
    public GameTimer gameTimer = new();

    /// <summary>The match that an exit notice has ended, until its scene has heard of it.</summary>
    string? endedGame;

    public Signal<UpdatedPosition> UpdateStrikerPos { get; } = new();
    public Signal<GameTimer> CheckTimer { get; } = new();
    public Signal ResetTurnTime { get; } = new();

    /// <summary>The board is to be laid as the kept turn record has it.</summary>
    public Signal SetBoardAfterTurnChange { get; } = new();

    internal void ForgetExitNotice()
    {
        endedGame = null;
        Cancel(InvokeExitGameCalculations);
    }

    // The newer match hears the same events, several a second. While it runs they aren't even parsed here.
    void OnInOlderMatch<T>(string name, Action<T> handler) where T : class, new() => On(name, json =>
    {
        if (mySocketManager.IsInOlderMatch && mySocketManager.ReadSuccess<T>(json) is { } record) handler(record);
    });

    // A record is kept also while the match is still on its way.
    void OnGameSync(string? json)
    {
        if (Hub._CodeBase == CodeBase.Legacy) mySocketManager.socketGameSync.OnGameSync(json);
    }

    void OnUpdatePosition(UpdatedPosition position)
    {
        if (GameProperties.StrCTurn != GameProperties.StrOnlinePlayerId) UpdateStrikerPos.Raise(position);
    }

    void OnGameTimer(GameTimer timer)
    {
        gameTimer = timer;
        CheckTimer.Raise(timer);
    }

    void OnStartGame(SocketResposeData _) => ResetTurnTime.Raise();

    void OnChallengeAccept(SocketResposeData _) => App.Log.Info(nameof(OnChallengeAccept));

    void OnExitGame(string? json)
    {
        App.Log.Info($"OnExitGame : {json}");
        var notice = mySocketManager.ReadSuccess<ExitGame>(json);
        if (notice == null) return;
        ForgetExitNotice();
        Json.Merge(mySocketManager.gameSyncCallback, json!);
        App.Settings.Set(Constant.lastGameStatus, nameof(GameOverStatus.FINISHED));
        endedGame = notice.data._id != "" ? notice.data._id : mySocketManager.joinGame.data._id;
        Every(1, InvokeExitGameCalculations);
        InvokeExitGameCalculations();
    }

    void InvokeExitGameCalculations()
    {
        if (GameUtility.currentSceneState != SceneState.OMP) return;
        var isThisMatch = endedGame == mySocketManager.joinGame.data._id;
        ForgetExitNotice();
        if (!isThisMatch) return;
        GameProperties.OnlineGameId.DeleteKey();
        SetBoardAfterTurnChange.Raise();
    }
}

public sealed partial class MySocketManager
{
    public SocketGameSync socketGameSync => field ??= Add(new SocketGameSync(this));
    public SocketUpdatePosition socketUpdatePosition => field ??= new(this);
    public SocketTakeShot socketTakeShot => field ??= new();
    public SocketChatMsg socketChatMsg => field ??= new();

    internal bool IsInOlderMatch => GameUtility.currentSceneState == SceneState.OMP && GameManager.Instance._CodeBase == CodeBase.Legacy;
}
