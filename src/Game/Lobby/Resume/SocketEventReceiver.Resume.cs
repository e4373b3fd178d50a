namespace Strivane.Game;

public sealed partial class SocketEventReceiver
{
    /// <summary>The server knows of a match of mine that still runs.</summary>
    void OnLastGameId(LastGameId push)
    {
        var id = push.data.lastGameId;
        App.Log.Info($"OnLastGameId : {id}");
        // An older id that is still stored would be asked for in its place, and this one forgotten.
        if (id != "" && id != GameProperties.OnlineGameId.GetValue()) GameProperties.OnlineGameId.DeleteKey();
        GameProperties.OnlineJoinGameId.SetValue(id);
        App.Settings.Set(Constant.lastGameStatus, "");
        Hub.resumeGameFunctionality.OnResumeGameAction.Raise();
    }

    /// <summary>Word of a match that the player isn't at: he may still wait for its table, or it has ended, and may have been won.</summary>
    void OnTurnUnseen(string? json)
    {
        if (GameUtility.GetActiveScene() == SceneState.OMP || mySocketManager.ReadSuccess<ExitGame>(json) is not { } record) return;
        if (record.data.status == nameof(GameOverStatus.FINISHED)) SessionManager.Instance.OnMatchEndedUnseen();
        if (record.data.status != nameof(GameOverStatus.RUNNING) || SocketExitGame.Instance.RepeatExit(record.data._id)) return;
        if (SocketJoinGame.Instance.IsStarting || !(ResumeGameFunctionality.IsSearchShown || HasMissedWayBack(record.data._id))) return;
        GameProperties.OnlineGameId.SetValue(record.data._id);
        ResumeGameFunctionality.AskForMatch();
    }

    /// <summary>His match runs, and nothing in the menu offers it: an answer on the way back has been lost.</summary>
    static bool HasMissedWayBack(string id) =>
        GameUtility.GetActiveScene() == SceneState.MAINMENU && !Hub.isInResumeFlow && id == GameProperties.OnlineGameId.GetValue();
}

public sealed class LastGameId
{
    public LastGameIdData data = new();
}

public sealed class LastGameIdData
{
    public string lastGameId = "";
}
