using System.Diagnostics;
using Strivane.Carrom;
using Strivane.Server;

namespace Strivane.Bench;

/// <summary>How long a server with many players needs, after it was killed, until it answers the first call.</summary>
public sealed class Crowded : Benchmark
{
    const int Players = 100_000, Matches = 10_000, Newcomers = 1000, Starts = 5;

    public override string Name => "crowded";

    public override IEnumerable<(string, double, string)> Run()
    {
        using var program = new Built();
        var guests = Guests.SignUp(program.ServerData, Players, StoreMatches);
        var times = new double[Starts];
        for (var start = 0; start < Starts; start++)
        {
            // What it stores before the kill stays in its log, and the next start has to read that.
            using (var killed = new Served(program))
                Task.WaitAll(Enumerable.Range(0, Newcomers).Select(_ => Join(killed)));
            var begin = Stopwatch.GetTimestamp();
            using var server = new Served(program);
            if (server.Post("get_economy", new() { ["s_access_token"] = guests[start].Token }).Result == null)
                throw new InvalidOperationException("The server has ended");
            times[start] = Stopwatch.GetElapsedTime(begin).TotalMilliseconds;
        }
        yield return ("crowded-start", Math.Round(times.Order().ElementAt(Starts / 2)), "ms");
    }

    static Task Join(Served server) => server.Post("guest_login", new() { ["s_did"] = $"{Guid.NewGuid():N}", ["isNewDevice"] = "1" });

    /// <summary>One match that has ended, as often as it takes.</summary>
    static void StoreMatches(GameServer server)
    {
        Player[] players = [server.Players.Create(), server.Players.Create()];
        var match = server.Get<OneAgainstOne>().Begin(new(MatchSettings.FreeStyle, "1", false, 100, 200), players);
        var now = DateTime.UtcNow;
        match.EndedAt = now;
        var stored = Records.Write(match, stored: true);
        for (var number = 0; number < Matches; number++)
            server.Store.Put($"{number:x24}", (OnlineMatch)Records.Read(stored, typeof(OnlineMatch))!, until: now);
    }
}
