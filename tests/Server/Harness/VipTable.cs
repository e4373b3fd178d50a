using Strivane.Carrom;

namespace Strivane.Server.Tests;

/// <summary>A match in the VIP lounge between two who speak the bare wire, each with a token for the voice line.</summary>
public sealed class VipTable
{
    public VipTable(TestServer server)
    {
        Players = [server.Join("Ann"), server.Join("Bo")];
        foreach (var client in Players) client.Change(Qualify);
        Id = server.Server.Do(() => server.Server.Get<OneAgainstOne>()
            .Begin(new(MatchSettings.BlackWhite, "1", true, 100, 200), [.. Players.Select(client => server.Server.Players[client.Id])]).Id);
        Tokens = [.. Players.Select(client => (string)client.Post("/voice/token?uid=0", new { tableId = Id })["token"]!)];
    }

    public string Id { get; }
    public TestClient[] Players { get; }
    public string[] Tokens { get; }

    /// <summary>Makes a player one whom the lounge lets in.</summary>
    public static void Qualify(Player player)
    {
        player.Level = 30;
        player.LoginType = LoginType.Google;
        player.Pay("test", 100_000);
    }

    /// <summary>Leaves a running match in a folder, for a real server to take up.</summary>
    public static VipTable StoredIn(string folder)
    {
        Directory.CreateDirectory(folder);
        using var server = new TestServer(parts: new() { Store = Store.Open(folder, static _ => { }) });
        return new(server);
    }
}
