using System.Diagnostics;
using System.Net.Sockets;
using System.Text.Json.Nodes;
using Strivane.Server;

namespace Strivane.Bench;

/// <summary>
/// The real server, with four matches between honest players, while a stranger does his worst in one way after the other.
/// His floods are then reckoned up to an hour, from what they still add to the database once they have spent what is free.
/// </summary>
public sealed class Strangers : Benchmark
{
    const int Accounts = 20_000, Honest = 8;
    const double Settling = 12, EachAttack = 7, Free = 15, Measured = 10, Megabyte = 1 << 20;

    static readonly TimeSpan betweenComers = TimeSpan.FromSeconds(0.5), comersPatience = TimeSpan.FromSeconds(5);

    int networks, comers, refused;

    public override string Name => "strangers";

    public override IEnumerable<(string, double, string)> Run()
    {
        using var program = new Built();
        Bench.Accounts.Fill(program, Accounts);
        foreach (var figure in HoldNeighbours(program).Concat(Hold(program)).Concat(Grow(program))) yield return figure;
    }

    IEnumerable<(string, double, string)> Hold(Built program)
    {
        using var server = new Served(program);
        using var match = new Crowd(server, from: "192.0.2.1");
        match.GrowTo(Honest);
        match.Play(Settling);

        var worst = 0.0;
        foreach (var (name, attack) in Attacker.Attacks)
            foreach (var (way, addresses) in Ways())
            {
                var refusedBefore = refused;
                var neighbours = name == Attacker.Slow ? addresses[0] : null;
                var delay = DelayDuring(ending => Attack(attack, server, addresses, ending), server, match, neighbours);
                worst = Math.Max(worst, delay);
                yield return ($"{Name}-aim-delay-{name}{way}", Math.Round(delay), "ms");
                yield return ($"{Name}-memory-{name}{way}", Math.Round(server.PeakMemory / Megabyte), "MB");
                yield return ($"{Name}-refused-{name}{way}", refused - refusedBefore, "");
            }
        yield return ($"{Name}-aim-delay", Math.Round(worst), "ms");
        yield return ($"{Name}-memory", Math.Round(server.PeakMemory / Megabyte), "MB");
        yield return ($"{Name}-refused", refused, $"of {comers} who came");
        yield return ($"{Name}-cut", match.Cut, "honest lines");
    }

    /// <summary>
    /// The same for a match in the stranger's own region, where he has all networks of another household for his lines.
    /// </summary>
    IEnumerable<(string, double, string)> HoldNeighbours(Built program)
    {
        using var server = new Served(program);
        using var match = new Crowd(server, from: "2001:db8::1");
        match.GrowTo(Honest);
        match.Play(Settling);
        Func<string> any = static () => $"2001:db8:0:1{Random.Shared.GetHexString(2)}::1";
        var delay = DelayDuring(ending => Attack(Attacker.Attacks[Attacker.Asking], server, [any, any], ending), server, match, null);
        yield return ($"{Name}-neighbours-aim-delay", Math.Round(delay), "ms");
        yield return ($"{Name}-neighbours-cut", match.Cut, "honest lines");
    }

    IEnumerable<(string, double, string)> Grow(Built program)
    {
        using var server = new Served(program);
        var most = 0.0;
        foreach (var (name, flood) in Attacker.Floods)
            foreach (var (way, addresses) in Ways())
            {
                var growth = GrowthInAnHour(ending => Attack(flood, server, addresses, ending), program);
                most = Math.Max(most, growth);
                yield return ($"{Name}-disk-{name}{way}", Math.Round(growth), "MB an hour");
            }
        yield return ($"{Name}-disk", Math.Round(most), "MB an hour");
    }

    /// <summary>
    /// He has one address; or two networks, and in each a new address for whatever he does; or a customer's whole region, and a new
    /// network for whatever he does.
    /// </summary>
    IEnumerable<(string Way, Func<string>[] Addresses)> Ways()
    {
        var number = ++networks;
        yield return ("", [() => $"203.0.113.{number}"]);
        yield return ("-ipv6", [() => AnyOf($"2001:db8:0:{number:x}"), () => AnyOf($"2001:db8:1:{number:x}")]);
        Func<string> any = () => $"2001:db8:{number + 1:x}:{Random.Shared.GetHexString(4)}::1";
        yield return ("-region", [any, any]);

        static string AnyOf(string network) => $"{network}:{Random.Shared.GetHexString(4)}:{Random.Shared.GetHexString(4)}:0:1";
    }

    static Task Attack(Attacker.Attack attack, Served server, Func<string>[] addresses, CancellationToken ending) =>
        Task.WhenAll(addresses.Select(from => attack(new(server, from), ending)));

    /// <param name="neighbours">Where others come from, if not each from an address of his own.</param>
    double DelayDuring(Func<CancellationToken, Task> attack, Served server, Crowd match, Func<string>? neighbours)
    {
        using var ending = new CancellationTokenSource();
        var others = Task.WhenAll(Task.Run(() => attack(ending.Token)), Task.Run(() => Come(server, neighbours, ending.Token)));
        var delays = match.Play(EachAttack);
        // Of a match that stands still no aim comes at all.
        var delay = delays.Length == 0 ? 1000 * EachAttack : delays.Append(match.LongestWait).Max();
        ending.Cancel();
        // Who doesn't read meanwhile would take his next aim for a late one.
        while (!others.IsCompleted) match.Play(0.05);
        others.Wait();
        return delay;
    }

    /// <summary>
    /// Newcomers sign in and open their lines; and somebody comes home time and again, and looks who of his friends is there.
    /// </summary>
    async Task Come(Served server, Func<string>? neighbours, CancellationToken ending)
    {
        while (!ending.IsCancellationRequested)
        {
            comers++;
            var address = neighbours?.Invoke() ?? $"198.51.100.{comers % 250}";
            if (!await GetsIn(server, address, isNew: comers % 2 == 0)) refused++;
            await Task.Delay(betweenComers, CancellationToken.None);
        }
    }

    static async Task<bool> GetsIn(Served server, string address, bool isNew)
    {
        using var patience = new CancellationTokenSource(comersPatience);
        try
        {
            using var comer = await Stranger.Call(server, patience.Token);
            var token = isNew ? await comer.SignIn(address, patience.Token)
                : await comer.SignIn(address, patience.Token, Bench.Accounts.Name(0), Bench.Accounts.Device(0));
            return token != null && await comer.OpenLine(address, token, patience.Token)
                && (isNew || await SeesFriends(server, comer, address, token, patience.Token));
        }
        catch (Exception e) when (e is IOException or SocketException or OperationCanceledException) { return false; }
    }

    /// <summary>Asks as a game does when he opens "Friends".</summary>
    static async Task<bool> SeesFriends(Served server, Stranger comer, string address, string token, CancellationToken patience)
    {
        using var call = await Stranger.Call(server, patience);
        var (_, list) = await call.Ask(Stranger.Post("/provider/friends", address, $$"""{"s_access_token":"{{token}}"}"""), patience);
        if (JsonNode.Parse(list)?["d"]?["friends"]?["data"] is not JsonArray friends) return false;
        var asked = friends.Select(static friend => $$"""{"userId":"","fbId":"{{friend!["id"]}}"}""");
        var status = await comer.Emit("fbOnlineStatus", $$"""{"userIds":[{{string.Join(',', asked)}}]}""", patience);
        return JsonNode.Parse(status)?["data"]?["userIds"] is JsonArray told && told.Count == friends.Count;
    }

    static double GrowthInAnHour(Func<CancellationToken, Task> flood, Built program)
    {
        using var ending = new CancellationTokenSource();
        var flooding = Task.Run(() => flood(ending.Token));
        Thread.Sleep(TimeSpan.FromSeconds(Free));
        var begin = Stopwatch.GetTimestamp();
        var before = UsedBytes(program);
        Thread.Sleep(TimeSpan.FromSeconds(Measured));
        var growth = UsedBytes(program) - before;
        var hours = Stopwatch.GetElapsedTime(begin).TotalHours;
        ending.Cancel();
        flooding.Wait();
        return growth / Megabyte / hours;
    }

    /// <summary>What the database holds, by a copy, since the server lets nobody else read it.</summary>
    static long UsedBytes(Built program)
    {
        var copy = Path.Combine(program.Data, "copy.db");
        Directory.CreateDirectory(program.Data);
        foreach (var ending in (string[])["", "-wal"])
            File.Copy(Path.Combine(program.ServerData, "server.db" + ending), copy + ending, overwrite: true);
        using var database = new Database(copy);
        return RawPages.Size * ((long)database.Run("PRAGMA page_count")! - (long)database.Run("PRAGMA freelist_count")!);
    }
}
