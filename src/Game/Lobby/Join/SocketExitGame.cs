namespace Strivane.Game;

/// <summary>Gives up the seat at a table; and carries the older match's votes for a rematch.</summary>
public sealed class SocketExitGame(MySocketManager mySocketManager) : Node("SocketExitGame")
{
    /// <summary>The match that was last left without waiting for an answer.</summary>
    string? left;

    public static SocketExitGame Instance => MySocketManager.Instance.socketExitGame;

    /// <summary>For the older match: somebody has voted.</summary>
    public Signal<PlayAgainResponseRoot> OnBroadCastReceived { get; } = new();

    static MySocketManager Sockets => MySocketManager.Instance;

    /// <summary>Leaves the match of the kept table, and forgets it at once.</summary>
    public static void EmitExitGame()
    {
        var table = Sockets.joinGame.data;
        Sockets.Emit(NetworkConstant.exitGame,
            new { table._id, cTurn = GameProperties.StrCTurn, turnNo = Sockets.gameSyncCallback.data?.turnNo ?? table.turnNo });
        Instance.left = table._id;
        GameManager.ForgetMatch();
        ForgetTurn();
    }

    /// <summary>For a match that the server says goes on. If the player has left it, says so again, or he could join no other.</summary>
    internal bool RepeatExit(string id)
    {
        if (id == left) Sockets.Emit(NetworkConstant.exitGame, new { _id = id, cTurn = GameProperties.StrCTurn });
        return id == left;
    }

    /// <summary>Leaves a match, and forgets it only when the server has heard of it: else it can still be resumed.</summary>
    public static void EmitExitGameRefactored(string id, string cTurn)
    {
        Sockets.Ask<SocketResposeData>(NetworkConstant.exitGame, new { _id = id, cTurn }, Instance, OnReceivedExitEventCallback);
        ForgetTurn();
    }

    /// <param name="playAgain">1 asks for the rematch, 0 declines it.</param>
    public static void EmitPlayAgain(int playAgain) =>
        Sockets.Ask<SocketResposeData>(NetworkConstant.playAgain, new { game_id = GameProperties.PlayAgainGameId.GetValue(), playAgain },
            Instance, EmitPlayAgainCallback);

    public void OnPlayAgainReceived(string? json)
    {
        var vote = Json.Read<PlayAgainResponseRoot>(Utils.DecodeData(json) ?? "{}");
        if (vote.status == NetworkConstant.responseSuccessCode && mySocketManager.IsInOlderMatch) OnBroadCastReceived.Raise(vote);
    }

    // On a new line the game asks again whether to resume, and this time the player may want to.
    protected override void OnWake() => mySocketManager.ConnectionChanged.Add(this, _ => left = null);

    static void OnReceivedExitEventCallback(SocketResposeData answer)
    {
        if (answer.status == NetworkConstant.responseSuccessCode) GameManager.ForgetMatch();
        else App.Current.Log.Info($"EmitExitGame:Error Response  :  {answer.status}");
    }

    static void EmitPlayAgainCallback(SocketResposeData answer) =>
        App.Current.Log.Info($"{nameof(EmitPlayAgainCallback)} : {answer.status}");

    static void ForgetTurn()
    {
        if (ThirdParty.Instance.IsInternetAvailable() && Needs.IsConnected) Sockets.gameSyncCallback = new();
    }
}
