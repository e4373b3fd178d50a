namespace Strivane.Game;

// What the hub learns from a join table, whether it has come by a search or by a resume.
public partial class GameManager
{
    /// <summary>The lobby of the match; its menu and its result go by it.</summary>
    internal string onlineLobbyId = "";

    internal void TakeStakes(JoinGame.Data table)
    {
        _isVipLobby = int.TryParse(table.isVipLobby, out var isVip) ? isVip : 0;
        // The lounge has lobbies of its own, with the same ids.
        var lobbies = _isVipLobby == 1 ? dataManager.appJSONData.lobby_setting.vip : dataManager.onlineLobbyRoot.d.values;
        if (lobbies.FindLast(lobby => lobby.id == table.lobbyId) is { } found) onlineWinAmt = found.Prize();
    }

    internal void TakeEquipment(JoinGame.Data table)
    {
        OMPPuckSelectionIDSetup(table.players);
        OMPStrikerSelectionIDSetup(table.players);
    }

    /// <summary>From now on a restart leads back to this match.</summary>
    internal static void RememberMatch(JoinGame.Data table)
    {
        MultiplayerConstants.onlineLobbyId = table.lobbyId;
        GameProperties.OnlineGameId.SetValue(table._id);
        GameProperties.StrCTurn = table.cTurn;
        GameProperties.TurnNo = table.turnNo;
    }

    /// <summary>The server has named the match that runs. An older one that is still stored would be asked for in its place.</summary>
    internal static void ForgetOlderMatches(string running)
    {
        if (running == "") return;
        if (GameProperties.OnlineGameId.GetValue() != running) GameProperties.OnlineGameId.DeleteKey();
        GameProperties.OnlineJoinGameId.DeleteKey();
    }

    /// <summary>The match is over for me: nobody offers to resume it.</summary>
    internal static void ForgetMatch()
    {
        GameProperties.OnlineGameId.DeleteKey();
        Constant.OnSetStringPrefs(Constant.lastGameStatus, nameof(GameOverStatus.FINISHED));
    }
}

public static class MultiplayerConstants
{
    public static string onlineLobbyId { get => GameManager.Instance.onlineLobbyId; set => GameManager.Instance.onlineLobbyId = value; }

    /// <summary>0 for a lobby that is unknown.</summary>
    public static long GetTeamupEntryAmount(string lobbyId) =>
        GameManager.Instance.dataManager.appJSONData.lobby_setting.teamup.Find(lobby => lobby.id == lobbyId)?.price ?? 0;
}
