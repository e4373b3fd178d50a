using System.Diagnostics;
using System.Net.Sockets;
using Strivane.Server;

namespace Strivane.Bench;

/// <summary>
/// The real server, with a match between two honest players, while a stranger does his worst in one way after the other.
/// His floods are then reckoned up to an hour, from what they still add to the database once they have spent what is free.
/// </summary>
public sealed class Strangers : Benchmark
{
    const int Accounts = 20_000;
    const double Settling = 12, EachAttack = 10, Free = 5, Measured = 10, Megabyte = 1 << 20;

    static readonly TimeSpan betweenNewcomers = TimeSpan.FromSeconds(0.5), newcomersPatience = TimeSpan.FromSeconds(5);

    int attackers, newcomers, refused;

    public override string Name => "strangers";

    public override IEnumerable<(string, double, string)> Run()
    {
        using var program = new Built();
        foreach (var figure in Hold(program).Concat(Grow(program))) yield return figure;
    }

    IEnumerable<(string, double, string)> Hold(Built program)
    {
        Bench.Accounts.Fill(program, Accounts);
        using var server = new Served(program);
        using var match = new Crowd(server, from: "192.0.2.1");
        match.GrowTo(2);
        match.Play(Settling);

        var worst = 0.0;
        foreach (var (name, attack) in Attacker.Attacks)
        {
            var delay = DelayDuring(ending => attack(Another(server), ending), server, match);
            worst = Math.Max(worst, delay);
            yield return ($"{Name}-aim-delay-{name}", Math.Round(delay), "ms");
            yield return ($"{Name}-memory-{name}", Math.Round(server.PeakMemory / Megabyte), "MB");
        }
        yield return ($"{Name}-aim-delay", Math.Round(worst), "ms");
        yield return ($"{Name}-memory", Math.Round(server.PeakMemory / Megabyte), "MB");
        yield return ($"{Name}-refused", refused, $"of {newcomers} newcomers");
    }

    IEnumerable<(string, double, string)> Grow(Built program)
    {
        using var server = new Served(program);
        var most = 0.0;
        foreach (var (name, flood) in Attacker.Floods)
        {
            var growth = GrowthInAnHour(ending => flood(Another(server), ending), program);
            most = Math.Max(most, growth);
            yield return ($"{Name}-disk-{name}", Math.Round(growth), "MB an hour");
        }
        yield return ($"{Name}-disk", Math.Round(most), "MB an hour");
    }

    Attacker Another(Served server) => new(server, $"203.0.113.{++attackers}");

    double DelayDuring(Func<CancellationToken, Task> attack, Served server, Crowd match)
    {
        using var ending = new CancellationTokenSource();
        var others = Task.WhenAll(Task.Run(() => attack(ending.Token)), Task.Run(() => Come(server, ending.Token)));
        var delays = match.Play(EachAttack);
        var delay = delays.Append(match.LongestWait).Max();
        ending.Cancel();
        others.Wait();
        return delay;
    }

    /// <summary>Newcomers, each from an address of his own, sign in and open their lines.</summary>
    async Task Come(Served server, CancellationToken ending)
    {
        while (!ending.IsCancellationRequested)
        {
            newcomers++;
            if (!await GetsIn(server, $"198.51.100.{newcomers % 250}")) refused++;
            await Task.Delay(betweenNewcomers, CancellationToken.None);
        }
    }

    static async Task<bool> GetsIn(Served server, string address)
    {
        using var patience = new CancellationTokenSource(newcomersPatience);
        try
        {
            using var newcomer = await Stranger.Call(server, patience.Token);
            var token = await newcomer.SignIn(address, patience.Token);
            return token != null && await newcomer.OpenLine(address, token, patience.Token);
        }
        catch (Exception e) when (e is IOException or SocketException or OperationCanceledException) { return false; }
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
