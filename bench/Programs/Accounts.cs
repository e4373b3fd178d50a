using System.Text;
using Strivane.Server;

namespace Strivane.Bench;

/// <summary>Fills a server's folder, before that starts, with players who have signed in by Facebook.</summary>
static class Accounts
{
    const int AtOnce = 500;

    public static string Name(int number) => $"friend-{number}";

    /// <summary>The machine from which he has come.</summary>
    public static string Device(int number) => $"machine-{number}";

    public static void Fill(Built program, int players)
    {
        using var store = Store.Open(program.ServerData, static line => throw new InvalidOperationException(line));
        var server = new GameServer(new() { Store = store }, DateTime.UtcNow);
        for (var number = 0; number < players; number++)
        {
            var fields = $"s_did={Device(number)}&s_facebook_id={Name(number)}&fb_access_token=any";
            server.Take(new Request("POST", "/api/v5/facebook_login") { Body = Encoding.ASCII.GetBytes(fields) }, Check);
            if (number % AtOnce == AtOnce - 1) server.Step(DateTime.UtcNow);
        }
        server.Step(DateTime.UtcNow);

        static void Check(Response response)
        {
            if (response.Status >= 400) throw new InvalidOperationException(response.Text);
        }
    }
}
