namespace Strivane.Game;

/// <summary>The seats of a room: they follow its membership, and the host of a full one may swap his rivals.</summary>
public sealed class TeamUpPlayerPvp(TeamsView view) : TeamUpPlayers(view)
{
    public void Show(TeamupEventPlayerInfo.Data? room)
    {
        listPlayers[TeamSeat.Own].IsHost = room?.ownerId == GameProperties.StrOnlinePlayerId;
        EventJoinGame.PlayerInfo?[] others = [room?.GetTeammate(), room?.GetOpponentLeft(), room?.GetOpponentRight()];
        foreach (var (index, seat) in listPlayers.Index().Skip(1))
        {
            if (IsSearched(index)) continue;
            seat.SetPlayerDataOnJoinGame(others[index - 1]);
            seat.ActivateDeactivateBtnSwitch(index != TeamSeat.Partner && room is { IsMineAndFull: true });
        }
    }

    // The rivals keep the sides on which the room has shown them.
    protected override void OnJoinGame(List<EventJoinGame.PlayerInfo> players)
    {
        var table = new EventJoinGame.BasicData { players = players };
        foreach (var (seat, player) in Others.Zip([table.GetTeammate(), table.GetOpponentLeft(), table.GetOpponentRight()]))
            if (player != null) seat.SetPlayerDataOnJoinGame(player);
        ActivateDeactivateBtnSwitch(false);
    }
}
