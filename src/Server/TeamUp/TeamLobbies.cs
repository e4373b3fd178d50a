namespace Strivane.Server;

/// <summary>What a game learns of team-up on its main line: where the second line leads, and whether a seat waits for it there.</summary>
sealed class TeamLobbies(GameServer server) : Feature(server)
{
    const string InRoom = "ROOMWAITING";

    public override void Open() { }

    /// <summary>Tells a player of the match or the room in which he has a seat, or that there is none.</summary>
    public void TellSeat(Player player)
    {
        var line = LineOf(player.Id);
        if (line == null) return;
        var (gameId, status, terms) =
            Server.Get<TeamMatches>().RunningOf(player) is { } match ? (match.Id, Status.Running, match.Terms)
            : Server.Get<TeamRooms>().Of(player) is { } room ? (room.Id, InRoom, room.Terms)
            : ("", "", null);
        Push(player, "runningGame", new { gameId, status, url = line.Address, header = terms == null ? "" : HeaderOf(terms.LobbyId) });
    }

    // One server has all lobbies. Only the address by which a game has come in is known to work for it.
    protected internal override void Connected(Player player, PlayerLine line)
    {
        Push(player, "lobbyServer", Lobbies.TeamUpIds.Select(id => new { id, ur = line.Address, header = HeaderOf(id) }).ToArray());
        TellSeat(player);
    }

    protected internal override void MatchEnded(Player player, MatchEnd end)
    {
        if (end.Terms.Seats > 2) TellSeat(player);
    }

    static string HeaderOf(string lobby) => $"teamup-{lobby}";
}
