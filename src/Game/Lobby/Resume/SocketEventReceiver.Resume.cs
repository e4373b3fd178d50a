namespace Strivane.Game;

public sealed partial class SocketEventReceiver
{
    /// <summary>The server knows of a match of mine that still runs.</summary>
    void OnLastGameId(LastGameId push)
    {
        var id = push.data.lastGameId;
        App.Log.Info($"OnLastGameId : {id}");
        GameManager.ForgetOlderMatches(id);
        // The answer to a question that still stands about an older one mustn't count for this one.
        if (id != Hub.resumeGameFunctionality.Offered) PopupPriority.Instance?.Withdraw(PriorityPanelState.PanelResumeGame);
        GameProperties.OnlineJoinGameId.SetValue(id);
        App.Settings.Set(Constant.lastGameStatus, "");
        Hub.resumeGameFunctionality.OnResumeGameAction.Raise();
    }

    /// <summary>
    /// The server tells of a match while the player is somewhere else. If it has ended, he may have won it.
    /// If it runs, he is led to it, should he still wait for its table or have missed the way back.
    /// </summary>
    void OnTurnUnseen(string? json)
    {
        if (GameUtility.GetActiveScene() == SceneState.OMP) return;
        var match = mySocketManager.ReadSuccess<ExitGame>(json)?.data;
        if (match == null) return;
        if (match.status == nameof(GameOverStatus.FINISHED))
        {
            SessionManager.Instance.OnMatchEndedUnseen();
            Hub.resumeGameFunctionality.OnMatchOver(match._id);
        }
        if (match.status != nameof(GameOverStatus.RUNNING) || SocketExitGame.Instance.RepeatExit(match._id)) return;
        if (SocketJoinGame.Instance.IsStarting) return;
        if (!ResumeGameFunctionality.IsSearchShown && !HasMissedWayBack(match._id)) return;
        GameProperties.OnlineGameId.SetValue(match._id);
        ResumeGameFunctionality.AskForMatch();
    }

    /// <summary>His match runs, and nothing in the menu offers it: an answer on the way back has been lost.</summary>
    static bool HasMissedWayBack(string id) =>
        GameUtility.IsInMenu && !Hub.isInResumeFlow && id == GameProperties.OnlineGameId.GetValue();
}

public sealed class LastGameId
{
    public LastGameIdData data = new();
}

public sealed class LastGameIdData
{
    public string lastGameId = "";
}
