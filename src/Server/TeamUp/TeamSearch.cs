namespace Strivane.Server;

/// <summary>The search for three others. Those who wait see each other come; and the same request opens a room, if it names one.</summary>
sealed class TeamSearch(GameServer server) : Search(server)
{
    protected internal override LineKind Kind => LineKind.TeamUp;

    protected override Matches Matches => field ??= Server.Get<TeamMatches>();

    protected override object Join(Player player, Form form)
    {
        var mode = (TeamRoomMode)form.Int("roomMode", 0, 0, (int)TeamRoomMode.FourInvited);
        var rooms = Server.Get<TeamRooms>();
        rooms.Leave(player);
        return mode == TeamRoomMode.Anybody ? base.Join(player, form) : rooms.Create(player, mode, form);
    }

    protected override Terms TermsOf(Form form) => Lobbies.TermsOf(form, isTeamUp: true);

    protected override void TellWaiting(string id, Terms terms, List<Player> party)
    {
        var players = party.ConvertAll(MatchRecords.Guest);
        var table = new { _id = id, status = Status.Waiting, roomMode = terms.RoomMode, ownerId = "", lobbyId = terms.LobbyId, players };
        foreach (var player in party) Push(player, "joinGameV1", new Reply(table) { Flag = "" });
    }
}
