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
        if (data.GetUser() != null && hub.dataManager.appJSONData.lobby_setting.teamup.FindLast(lobby => lobby.id == data.lobbyId) is { } found)
            hub.onlineWinAmt = found.Prize(isTeamUp: true);
    }
}
