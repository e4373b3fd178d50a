/*
 * Shows the teams' screens with made-up players, fed as JSON through the game's own handlers. Open
 * prepares the player's id, the room code and a room event, then opens the panel for the given
 * kind of game. The callback passed along feeds it a table or a membership, or switches its
 * screens.
 */
namespace Strivane.Game;

/// <summary>The search and the room of the teams.</summary>
static class TeamUpLobbyPreviews
{
    static readonly (string Name, string Picture, int Frame)[] others = [("Kabir", "1", 3), ("Leela", "2", 2), ("Yuna", "11", 0)];

    [Preview("team-search", After = 2.5f)]
    static Node Search() => Open(OMPGameType.TeamUp, static () => Table(3, GameOverStatus.WAITING));

    /// <summary>
    /// RUNNING makes this table final in CheckForGameRunning, so the panel is told that the match
    /// can begin; the WAITING table of the search above is not.
    /// </summary>
    [Preview("team-search-found", After = 3.9f)]
    static Node Found() => Open(OMPGameType.TeamUp, static () => Table(4, GameOverStatus.RUNNING));

    [Preview("team-room")]
    static Node Room() => Open(OMPGameType.TeamUpPrivateCode4P, static () => Members(0, 1, 2, 3));

    [Preview("team-room-open")]
    static Node OpenRoom() => Open(OMPGameType.TeamUpPrivateCode4P, static () => Members(0, 2));

    [Preview("team-room-facebook", After = 2.5f)]
    static Node Facebook() => Open(OMPGameType.TeamUpFBfriends2P, static () =>
    {
        var panel = App.Current.Get<SearchingPlayerTeamup>();
        panel._TeamUpPVP.Active = false;
        panel._TeamUpFacebook.Active = true;
    });

    static Node Open(OMPGameType kind, Action then)
    {
        GameProperties.StrOnlinePlayerId = "me";
        GameProperties.OnlinePrivateRoomCode.SetValue(48217305);
        // Members calls OnReceived on this event, so it must be there before the callback runs.
        ParallelSocketManager.instance.mEventPlayerInfo = new(null);
        return LobbyPreviews.Open(MainMenuUIPanelState.SearchingPlayerPannel, kind, then: _ => then());
    }

    static EventJoinGame.PlayerInfo Player(int seat)
    {
        if (seat == 0) return new() { userId = "me", name = Contender.Me.Name, s_profile = Contender.Me.Picture };
        // Seat 0 is me and has no entry in others, hence the shift: seat 2 is Leela, with the id
        // 2.
        var (name, picture, frame) = others[seat - 1];
        return new() { userId = $"{seat}", name = name, s_profile = picture, frame = frame };
    }

    static void Table(int count, GameOverStatus status)
    {
        var players = Enumerable.Range(0, count).Select(Player).ToList();
        var data = new { status = $"{status}", gameType = GameType.blackAndWhite, lobbyChips = 500, players };
        SocketTeamup.Instance.OnTeamUpJoinGame(new(null, Json.Write(new { data })));
    }

    static void Members(params int[] seats)
    {
        // Places that aren't listed get a blank player, so the rest keep their index: 0 and 2 give
        // me, blank, Leela, blank.
        var players = Enumerable.Range(0, 4).Select(seat => seats.Contains(seat) ? Player(seat) : new()).ToList();
        var data = new { ownerId = "me", players };
        ParallelSocketManager.instance.mEventPlayerInfo!.OnReceived(Json.Write(new { data }));
    }
}
