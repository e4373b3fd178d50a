namespace Strivane.Game;

/// <summary>The join record of a table of four. It tells the hub what each winner gets.</summary>
public sealed class TeamupEventJoinGame : EventJoinGame
{
    public TeamupEventJoinGame(EventSocket? socket) : base(socket) { }

    public TeamupEventJoinGame(EventSocket? socket, string json) : base(socket, json) { }

    protected override void PostProcess()
    {
        base.PostProcess();
        var hub = GameManager.Instance;
        if (data.GetUser() == null) return;
        var lobby = hub.dataManager.appJSONData.lobby_setting.teamup.FindLast(lobby => lobby.id == data.lobbyId);
        if (lobby != null) hub.onlineWinAmt = lobby.Prize(isTeamUp: true);
    }
}
