namespace Strivane.Game.Tests;

/// <summary>The short way to a table of four.</summary>
public static class TeamSteps
{
    /// <summary>Opens a game's second line.</summary>
    public static void OpenTeamLine(this TestGame game)
    {
        game.Until(() => game.Do(() => NetworkConstant.GetTeamupServerUrl("1") != ""));
        game.Do(() =>
        {
            var header = NetworkConstant.GetTeamupLobbyHeader("1");
            ParallelSocketManager.instance.CreateSocket(NetworkConstant.GetTeamupServerUrl("1"), header);
        });
        game.Until(() => game.Do(() => ParallelSocketManager.instance.isConnected));
    }

    /// <summary>
    /// Seats four players in this order without the lobby's screens, and sends those that are games into the match; the first one
    /// breaks. Each is a <see cref="TestGame"/> or a <see cref="TestClient"/>. Answers the match's id.
    /// </summary>
    public static string SeatFour(this World world, string gameType, params object[] players)
    {
        foreach (var client in players.OfType<TestClient>()) client.Connect(on: Server.LineKind.TeamUp);
        foreach (var game in players.OfType<TestGame>()) game.OpenTeamLine();
        var ids = Array.ConvertAll(players, player => (player as TestGame)?.Id ?? ((TestClient)player).Id);
        var id = TestMatch.SeatFour(world, ids, gameType);
        world.Until(() => players.OfType<TestGame>().All(game => game.Do(() => MySocketManager.Instance.joinGameTeamup?.data._id == id)));
        foreach (var game in players.OfType<TestGame>())
        {
            game.Do(() =>
            {
                var hub = GameManager.Instance;
                hub.gameMode = GameMode.Online;
                hub.ompGameType = OMPGameType.TeamUp;
                hub.gameType = gameType;
                SocketTeamup.PlayGame();
            });
        }
        return id;
    }
}
