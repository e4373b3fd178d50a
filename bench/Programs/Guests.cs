using System.Text;
using System.Text.Json.Nodes;
using Strivane.Server;

namespace Strivane.Bench;

/// <summary>Fills a server's folder with guests, without a server that runs.</summary>
static class Guests
{
    const int AtOnce = 1000;

    /// <param name="more">Stores what else there should be.</param>
    public static Guest[] SignUp(string folder, int count, Action<GameServer> more)
    {
        using var store = Store.Open(folder, static line => throw new InvalidOperationException(line));
        var server = new GameServer(new() { Store = store }, DateTime.UtcNow);
        var guests = new Guest[count];
        for (var number = 0; number < count; number++)
        {
            var at = number;
            var device = $"{Guid.NewGuid():N}";
            server.Take(Login(device), response => guests[at] = Read(device, response));
            if (number % AtOnce == AtOnce - 1 || number == count - 1) server.Step(DateTime.UtcNow);
        }
        server.Do(() => more(server));
        server.Step(DateTime.UtcNow);
        return guests;
    }

    static Request Login(string device) => new("POST", "/api/v5/guest_login")
    {
        Headers = new Dictionary<string, string> { ["Content-Type"] = "application/x-www-form-urlencoded" },
        Body = Encoding.ASCII.GetBytes($"s_did={device}"),
    };

    static Guest Read(string device, Response response)
    {
        var login = JsonNode.Parse(response.Text)!["d"]!;
        return new(device, (string)login["_id"]!, (string)login["s_access_token"]!);
    }
}

sealed record Guest(string Device, string Id, string Token);
