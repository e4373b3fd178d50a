using System.Collections.Concurrent;
using System.Diagnostics;
using System.Net;
using Strivane.Server;

namespace Strivane.Bench;

/// <summary>
/// A killed server's file is damaged at random: one byte is flipped, or all from some place on is gone. Then the server starts on it,
/// and everybody whose own page is whole must get back in, by his token and by his device.
/// </summary>
public sealed class Damage : Benchmark
{
    const int Players = 1000, Flips = 200, Cuts = 20, AtOnce = 4;

    /// <summary>A large file is checked beside the players, and a game asks again meanwhile.</summary>
    static readonly TimeSpan patience = TimeSpan.FromSeconds(20);

    public override string Name => "damage";

    public override IEnumerable<(string, double, string)> Run()
    {
        using var program = new Built();
        var guests = Guests.SignUp(program.ServerData, Players, static _ => { });
        using (var killed = new Served(program)) killed.Post("get_economy", new() { ["s_access_token"] = guests[0].Token }).Wait();
        var whole = File.ReadAllBytes(Path.Combine(program.ServerData, "server.db"));
        var pages = PagesOf(program.ServerData);

        var random = new Random(1);
        var places = Enumerable.Range(0, Flips + Cuts).Select(_ => random.Next(whole.Length)).ToArray();
        var faults = new ConcurrentBag<(bool IsServed, int Lost)>();
        Parallel.For(0, places.Length, new() { MaxDegreeOfParallelism = AtOnce }, number =>
        {
            var folder = $"{program.ServerData}-{number}";
            Directory.CreateDirectory(folder);
            foreach (var file in Directory.GetFiles(program.ServerData, "server.db*"))
                File.Copy(file, Path.Combine(folder, Path.GetFileName(file)));
            var place = places[number];
            var isCut = number >= Flips;
            var damaged = isCut ? whole[..place] : [.. whole];
            if (!isCut) damaged[place] ^= (byte)(1 << number % 8);
            File.WriteAllBytes(Path.Combine(folder, "server.db"), damaged);

            var hit = place / RawPages.Size + 1;
            var unhurt = Array.FindAll(guests, guest => isCut ? pages[guest.Id] < hit : pages[guest.Id] != hit);
            faults.Add(Start(program, folder, unhurt));
            Directory.Delete(folder, recursive: true);
        });
        yield return ("damage-no-start", faults.Count(static fault => !fault.IsServed), "starts");
        yield return ("damage-players-lost", faults.Sum(static fault => fault.Lost), "players");
    }

    /// <summary>The page on which each player stands.</summary>
    static Dictionary<string, int> PagesOf(string folder)
    {
        using var file = new DamagedFile(Path.Combine(folder, "server.db"));
        const string kind = $"{nameof(Player)}/";
        return file.Rows().Where(static row => row.Key.StartsWith(kind, StringComparison.Ordinal))
            .ToDictionary(static row => row.Key[kind.Length..], static row => row.Page);
    }

    static (bool IsServed, int Lost) Start(Built program, string folder, Guest[] unhurt)
    {
        Served server;
        try { server = new(program, folder); }
        catch (InvalidOperationException) { return (NamesTwoWays(program, folder), unhurt.Length); }
        using (server)
        {
            var isBack = Task.WhenAll(unhurt.Select(guest => IsBack(server, guest))).Result;
            return (true, isBack.Count(static back => !back));
        }
    }

    static async Task<bool> IsBack(Served server, Guest guest)
    {
        var begin = Stopwatch.GetTimestamp();
        while (Stopwatch.GetElapsedTime(begin) < patience)
        {
            var (status, _) = await server.Ask("get_economy", new() { ["s_access_token"] = guest.Token });
            // A game that hears this forgets its player.
            if (status == HttpStatusCode.Unauthorized) return false;
            if (status == HttpStatusCode.OK)
            {
                var (known, login) = await server.Ask("guest_login", new() { ["s_did"] = guest.Device });
                if (known is HttpStatusCode.OK or HttpStatusCode.Created) return login.Contains(guest.Id);
            }
            await Task.Delay(200);
        }
        return false;
    }

    static bool NamesTwoWays(Built program, string folder)
    {
        var start = program.With("--server", "--listen", "127.0.0.1:0", "--server-data", folder);
        start.RedirectStandardError = true;
        using var refused = Process.Start(start)!;
        var said = refused.StandardError.ReadToEnd();
        return said.Contains("Put a copy back") && said.Contains("begin anew");
    }
}
