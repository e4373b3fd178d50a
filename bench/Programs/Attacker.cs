using System.Net.Sockets;

namespace Strivane.Bench;

/// <summary>What one stranger, from one address, does to a server until he is told to stop.</summary>
sealed class Attacker(Served server, string address)
{
    /// <summary>All that may make others wait, by name.</summary>
    public static readonly Dictionary<string, Attack> Attacks = new()
    {
        ["nothing"] = static (_, _) => Task.CompletedTask,
        ["slashes"] = static (stranger, ending) => stranger.Slashes(ending),
        ["bodies"] = static (stranger, ending) => stranger.Bodies(ending),
        ["logins"] = static (stranger, ending) => stranger.Logins(ending),
        ["friends"] = static (stranger, ending) => stranger.Friends(ending),
        ["idle-lines"] = static (stranger, ending) => stranger.IdleLines(ending),
        ["unread-lines"] = static (stranger, ending) => stranger.UnreadLines(ending),
        ["watches"] = static (stranger, ending) => stranger.Watches(ending),
    };

    /// <summary>All that fills the disk.</summary>
    public static readonly Dictionary<string, Attack> Floods = new()
    {
        ["logins"] = static (stranger, ending) => stranger.Logins(ending),
        ["links"] = static (stranger, ending) => stranger.Links(ending),
        ["answers"] = static (stranger, ending) => stranger.KeptAnswers(ending),
    };

    public delegate Task Attack(Attacker stranger, CancellationToken ending);

    /// <summary>Asks who of so many is online.</summary>
    static byte[] AskForStatus(int friends)
    {
        var ids = Enumerable.Range(0, friends).Select(static number => $$"""{"fbId":"{{Accounts.Name(number)}}"}""");
        return Stranger.Frame($$"""420["fbOnlineStatus",{"userIds":[{{string.Join(',', ids)}}]}]""");
    }

    Task Slashes(CancellationToken ending) => Repeat(64, _ => Stranger.Get(new string('/', 8000), address), ending);

    async Task Bodies(CancellationToken ending)
    {
        var token = await SignIn(ending);
        var nested = string.Join(',', Enumerable.Repeat("""{"a":[1,2,{"b":"c"}]}""", 9000));
        var junk = Stranger.Post("/guest_login", address, $$"""{"s_did":"","data":[{{nested}}]}""");
        var level = string.Join(',', Enumerable.Repeat("1", 60_000));
        var sameLevel = Stranger.Post("/trick_shot/reward_claim", address, $$"""{"s_access_token":"{{token}}","levels":[{{level}}]}""");
        await Repeat(64, number => number % 2 == 0 ? junk : sameLevel, ending);
    }

    Task Logins(CancellationToken ending) =>
        Repeat(1500, _ => Stranger.Post("/guest_login", address, $$"""{"s_did":"{{Guid.NewGuid():N}}"}"""), ending);

    async Task Links(CancellationToken ending)
    {
        var token = await SignIn(ending);
        var link = new string('x', 500);
        await Repeat(64, _ => Stranger.Post("/link/shorten", address, $$"""{"s_access_token":"{{token}}","link":"{{link}}"}"""), ending);
    }

    async Task KeptAnswers(CancellationToken ending)
    {
        var token = await SignIn(ending);
        var calls = 0;
        await Repeat(64, _ =>
        {
            var fields = $$"""{"s_access_token":"{{token}}","fcmToken":"{{Interlocked.Increment(ref calls)}}"}""";
            return Stranger.Post("/update_fcm", address, fields, key: Game.Call.NewKey());
        }, ending);
    }

    async Task Friends(CancellationToken ending)
    {
        var token = await SignIn(ending, facebook: "stranger");
        var ask = AskForStatus(5000);
        var asking = OnLines(4, facebook: true, async line =>
        {
            await line.Send(ask, ending);
            await Task.Delay(500, ending);
        }, ending);
        await Repeat(64, _ => Stranger.Post("/provider/friends", address, $$"""{"s_access_token":"{{token}}"}"""), ending);
        await asking;
    }

    Task IdleLines(CancellationToken ending) => OnLines(2000, facebook: false, _ => Task.Delay(Timeout.Infinite, ending), ending);

    Task UnreadLines(CancellationToken ending)
    {
        var ask = AskForStatus(1000);
        return OnLines(250, facebook: true, async line =>
        {
            await line.Send(ask, ending);
            await Task.Delay(100, ending);
        }, ending);
    }

    Task Watches(CancellationToken ending) => Together(10_000, async _ =>
    {
        using var watch = await Stranger.Call(server, ending);
        await watch.Ask(Stranger.Get("/watch", address), ending);
        await Task.Delay(Timeout.Infinite, ending);
    }, ending);

    async Task<string> SignIn(CancellationToken ending, string? facebook = null)
    {
        using var stranger = await Stranger.Call(server, ending);
        return await stranger.SignIn(address, ending, facebook) ?? throw new InvalidOperationException("The stranger isn't let in");
    }

    /// <summary>Asks over so many connections, on each as soon as the last answer is there.</summary>
    Task Repeat(int connections, Func<int, byte[]> request, CancellationToken ending) => Together(connections, async number =>
    {
        using var stranger = await Stranger.Call(server, ending);
        while (true) await stranger.Ask(request(number), ending);
    }, ending);

    /// <summary>Opens lines, each for an account of its own, and goes on with each as long as it stands.</summary>
    Task OnLines(int lines, bool facebook, Func<Stranger, Task> act, CancellationToken ending) => Together(lines, async number =>
    {
        using var stranger = await Stranger.Call(server, ending);
        var token = await stranger.SignIn(address, ending, facebook ? $"stranger {number}" : null) ?? "none";
        if (!await stranger.OpenLine(address, token, ending)) return;
        while (true) await act(stranger);
    }, ending);

    /// <summary>Many at once; who is thrown out comes again.</summary>
    static Task Together(int many, Func<int, Task> act, CancellationToken ending)
    {
        return Task.WhenAll(Enumerable.Range(0, many).Select(Again));

        async Task Again(int number)
        {
            while (!ending.IsCancellationRequested)
            {
                try
                {
                    await act(number);
                    await Task.Delay(100, ending);
                }
                catch (Exception e) when (e is IOException or SocketException) { }
                catch (OperationCanceledException) { }
            }
        }
    }
}
