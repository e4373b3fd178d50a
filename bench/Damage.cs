using System.Collections.Concurrent;
using System.Diagnostics;
using System.Net;
using Strivane.Server;

namespace Strivane.Bench;

/// <summary>
/// A killed server's file is damaged at random: one byte is flipped, or all from some place on is gone, or a page is lost in it and
/// another in its copy of the day before. Then the server starts on it, and everybody whose own page is whole somewhere must get back
/// in, by his token and by his device.
/// </summary>
public sealed class Damage : Benchmark
{
    const int Players = 1000, Flips = 200, Cuts = 20, LostTwice = 100, AtOnce = 4;

    /// <summary>A large file is checked beside the players, and a game asks again meanwhile.</summary>
    static readonly TimeSpan patience = TimeSpan.FromSeconds(20);

    public override string Name => "damage";

    public override IEnumerable<(string, double, string)> Run()
    {
        using var program = new Built();
        var guests = Guests.SignUp(program.ServerData, Players, static _ => { });
        var copy = CopyOf(program.ServerData);
        using (var killed = new Served(program)) killed.Post("get_economy", new() { ["s_access_token"] = guests[0].Token }).Wait();
        var whole = File.ReadAllBytes(Path.Combine(program.ServerData, "server.db"));
        var pages = PagesOf(Path.Combine(program.ServerData, "server.db"));
        var copiedPages = PagesOf(copy);
        var wholeCopy = File.ReadAllBytes(copy);
        File.Delete(copy);

        var random = new Random(1);
        var places = Enumerable.Range(0, Flips + Cuts + LostTwice).Select(_ => random.Next(whole.Length)).ToArray();
        var placesInCopy = Array.ConvertAll(places, _ => random.Next(wholeCopy.Length));
        var faults = new ConcurrentBag<(bool IsServed, int Lost)>();
        Parallel.For(0, places.Length, new() { MaxDegreeOfParallelism = AtOnce }, number =>
        {
            var folder = $"{program.ServerData}-{number}";
            Directory.CreateDirectory(folder);
            foreach (var file in Directory.GetFiles(program.ServerData, "server.db*"))
                File.Copy(file, Path.Combine(folder, Path.GetFileName(file)));
            var place = places[number];
            var hit = PageAt(place);
            Func<Guest, bool> isWhole = guest => pages[guest.Id] != hit;
            byte[] damaged = [.. whole];
            if (number < Flips) damaged[place] ^= (byte)(1 << number % 8);
            else if (number < Flips + Cuts)
            {
                damaged = whole[..place];
                isWhole = guest => pages[guest.Id] < hit;
            }
            else
            {
                var hitInCopy = PageAt(placesInCopy[number]);
                Lose(hit, damaged);
                File.WriteAllBytes(Path.Combine(folder, Path.GetFileName(copy)), Lose(hitInCopy, [.. wholeCopy]));
                isWhole = guest => pages[guest.Id] != hit || copiedPages[guest.Id] != hitInCopy;
            }
            File.WriteAllBytes(Path.Combine(folder, "server.db"), damaged);
            faults.Add(Start(program, folder, [.. guests.Where(isWhole)]));
            Directory.Delete(folder, recursive: true);
        });
        yield return ("damage-no-start", faults.Count(static fault => !fault.IsServed), "starts");
        yield return ("damage-players-lost", faults.Sum(static fault => fault.Lost), "players");
    }

    static int PageAt(int place) => place / RawPages.Size + 1;

    static byte[] Lose(int page, byte[] file)
    {
        file.AsSpan((page - 1) * RawPages.Size, RawPages.Size).Clear();
        return file;
    }

    /// <summary>Makes the copy that the server would make of it in a day.</summary>
    static string CopyOf(string folder)
    {
        using var database = new Database(Path.Combine(folder, "server.db"));
        var place = Path.Combine(folder, "server.db.day-before");
        using var copy = new DailyCopy(database, place + ".new");
        while (!copy.Step()) Thread.Sleep(1);
        copy.Keep(place);
        return place;
    }

    /// <summary>The page on which each player stands.</summary>
    static Dictionary<string, int> PagesOf(string path)
    {
        using var file = new DamagedFile(path);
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
