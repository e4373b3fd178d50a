using System.Net.Sockets;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;
using Strivane.Server;

namespace Strivane.Bench;

/// <summary>What one stranger does to a server until he is told to stop.</summary>
/// <param name="from">Each connection's address, as a proxy would name it: one machine may have many.</param>
sealed class Attacker(Served server, Func<string> from)
{
    /// <summary>All that may make others wait, by name.</summary>
    public static readonly Dictionary<string, Attack> Attacks = new()
    {
        ["nothing"] = static (_, _) => Task.CompletedTask,
        ["slashes"] = static (stranger, ending) => stranger.Slashes(ending),
        ["bodies"] = static (stranger, ending) => stranger.Bodies(ending),
        [Slow] = static (stranger, ending) => stranger.SlowBodies(ending),
        ["unfinished-bodies"] = static (stranger, ending) => stranger.UnfinishedBodies(ending),
        ["unfinished-messages"] = static (stranger, ending) => stranger.UnfinishedMessages(ending),
        ["logins"] = static (stranger, ending) => stranger.Logins(ending),
        ["words"] = static (stranger, ending) => stranger.WrongWords(ending),
        ["friends"] = static (stranger, ending) => stranger.Friends(ending),
        ["long-ids"] = static (stranger, ending) => stranger.LongIds(ending),
        ["requests"] = static (stranger, ending) => stranger.BuddyRequests(ending),
        ["matches"] = static (stranger, ending) => stranger.Matches(ending),
        ["idle-lines"] = static (stranger, ending) => stranger.IdleLines(ending),
        ["unread-lines"] = static (stranger, ending) => stranger.UnreadLines(ending),
        [Asking] = static (stranger, ending) => stranger.AskingLines(ending),
        ["watches"] = static (stranger, ending) => stranger.Watches(ending),
        ["address-fields"] = static (stranger, ending) => stranger.AddressFields(ending),
        ["tiny-parts"] = static (stranger, ending) => stranger.TinyParts(ending),
        ["pings"] = static (stranger, ending) => stranger.Pings(ending),
        ["no-sockets"] = static (stranger, ending) => stranger.NoSockets(ending),
        ["short-lines"] = static (stranger, ending) => stranger.ShortLines(ending),
        ["given-up-calls"] = static (stranger, ending) => stranger.GivenUpCalls(ending),
    };

    /// <summary>All that fills the disk.</summary>
    public static readonly Dictionary<string, Attack> Floods = new()
    {
        ["logins"] = static (stranger, ending) => stranger.Logins(ending),
        ["links"] = static (stranger, ending) => stranger.Links(ending),
        ["answers"] = static (stranger, ending) => stranger.KeptAnswers(ending),
        ["payments"] = static (stranger, ending) => stranger.Payments(ending),
        ["matches"] = static (stranger, ending) => stranger.Matches(ending),
    };

    /// <summary>The attack that others behind the same address mustn't notice either: he is only slow.</summary>
    public const string Slow = "slow-bodies";

    /// <summary>The attack that looks most like honest games: its lines ask who is there, and read the answers.</summary>
    public const string Asking = "asking-lines";

    /// <summary>Accounts that each stranger has made long before, since only so many newcomers are let in at once.</summary>
    const int Own = 1000;

    /// <summary>Bytes a second of what never ends. All together fill a good connection to the Internet.</summary>
    const int Unfinished = 25_000;

    /// <summary>Made once: as much for each connection would keep this program busy, and the match that it watches.</summary>
    static readonly byte[] letters = Encoding.ASCII.GetBytes(new string('x', 250_000)),
        message = Stranger.Frame(new('x', 30_000), ends: false), longMessage = Stranger.Frame(new('x', 250_000), ends: false),
        emptyParts = Parts(""), tinyParts = Parts("x"),
        pings = [.. Enumerable.Repeat<byte[]>([0x89, 0x80, 0, 0, 0, 0], 2000).SelectMany(static ping => ping)];

    static int attackers;

    readonly int firstAccount = Own * (1 + Interlocked.Increment(ref attackers) % 19);

    public delegate Task Attack(Attacker stranger, CancellationToken ending);

    string Address => from();

    /// <summary>Asks who of so many is online.</summary>
    static byte[] AskForStatus(int friends)
    {
        var ids = Enumerable.Range(0, friends).Select(static number => $$"""{"fbId":"{{Accounts.Name(number)}}"}""");
        return Stranger.Frame($$"""420["fbOnlineStatus",{"userIds":[{{string.Join(',', ids)}}]}]""");
    }

    /// <summary>Of a message that has begun, and goes on after them.</summary>
    static byte[] Parts(string text)
    {
        var part = Stranger.Frame(text, ends: false);
        part[0] = 0;
        return [.. Enumerable.Repeat(part, 2000).SelectMany(static part => part)];
    }

    Task Slashes(CancellationToken ending) => Repeat(64, _ => Stranger.Get(new string('/', 8000), Address), ending);

    async Task Bodies(CancellationToken ending)
    {
        var token = await SignIn(ending);
        var nested = string.Join(',', Enumerable.Repeat("""{"a":[1,2,{"b":"c"}]}""", 9000));
        var junk = Stranger.Post("/guest_login", Address, $$"""{"s_did":"","data":[{{nested}}]}""");
        var level = string.Join(',', Enumerable.Repeat("1", 60_000));
        var sameLevel = Stranger.Post("/trick_shot/reward_claim", Address, $$"""{"s_access_token":"{{token}}","levels":[{{level}}]}""");
        await Repeat(64, number => number % 2 == 0 ? junk : sameLevel, ending);
    }

    /// <summary>As slow as the server just bears.</summary>
    Task SlowBodies(CancellationToken ending) => Together(64, async _ =>
    {
        using var stranger = await Stranger.Call(server, ending);
        await SendSlowly(stranger, Stranger.Login(Address, device: new('x', 15_000)), bytesASecond: 300, ending);
    }, ending);

    /// <summary>Half of them may be as long, the others are too long to be read before their turn.</summary>
    Task UnfinishedBodies(CancellationToken ending) => Together(1000, async number =>
    {
        using var stranger = await Stranger.Call(server, ending);
        var length = number % 2 == 0 ? letters.Length : 16_000;
        await stranger.Send(Stranger.Head("/guest_login", Address, length), ending);
        await SendSlowly(stranger, letters.AsMemory(0, length - 1), Unfinished, ending);
        await stranger.Stay(ending);
    }, ending);

    /// <summary>Half of them may be as long, the others are too long for any message.</summary>
    Task UnfinishedMessages(CancellationToken ending) => OnAnyLines(1000, async line =>
    {
        await SendSlowly(line, Random.Shared.Next(2) == 0 ? longMessage : message, Unfinished, ending);
        await line.Stay(ending);
    }, ending);

    /// <summary>Messages that never end, in parts with one letter or none.</summary>
    Task TinyParts(CancellationToken ending) => OnAnyLines(1000, async line =>
    {
        await line.Send(Stranger.Frame("x", ends: false), ending);
        await line.SendOn(Random.Shared.Next(2) == 0 ? emptyParts : tinyParts, ending);
    }, ending);

    /// <summary>The server's sockets answer them by themselves.</summary>
    Task Pings(CancellationToken ending) =>
        OnAnyLines(1000, line => Task.WhenAll(line.SendOn(pings, ending), line.Stay(ending)), ending);

    static async Task SendSlowly(Stranger stranger, ReadOnlyMemory<byte> bytes, int bytesASecond, CancellationToken ending)
    {
        // Or all would send in the same moment.
        await Task.Delay(Random.Shared.Next(1000), ending);
        for (var sent = 0; sent < bytes.Length; sent += bytesASecond)
        {
            await stranger.Send(bytes[sent..Math.Min(bytes.Length, sent + bytesASecond)], ending);
            await Task.Delay(TimeSpan.FromSeconds(1), ending);
        }
    }

    Task Logins(CancellationToken ending) =>
        Repeat(1500, _ => Stranger.Post("/guest_login", Address, $$"""{"s_did":"{{Guid.NewGuid():N}}"}"""), ending);

    async Task Links(CancellationToken ending)
    {
        var token = await SignIn(ending);
        var link = new string('x', 500);
        await Repeat(64, _ => Stranger.Post("/link/shorten", Address, $$"""{"s_access_token":"{{token}}","link":"{{link}}"}"""), ending);
    }

    async Task KeptAnswers(CancellationToken ending)
    {
        var token = await SignIn(ending);
        var calls = 0;
        await Repeat(64, _ =>
        {
            var fields = $$"""{"s_access_token":"{{token}}","fcmToken":"{{Interlocked.Increment(ref calls)}}"}""";
            return Stranger.Post("/update_fcm", Address, fields, key: Game.Call.NewKey());
        }, ending);
    }

    /// <summary>One coin is won and lost, again and again.</summary>
    async Task Payments(CancellationToken ending)
    {
        var token = await SignIn(ending);
        var coins = 1;
        await Repeat(64, _ =>
        {
            coins = -coins;
            return Stranger.Post("/offline_sync", Address, $$"""{"s_access_token":"{{token}}","coins":{{coins}}}""");
        }, ending);
    }

    async Task Friends(CancellationToken ending)
    {
        var token = await SignIn(ending, facebook: "stranger");
        var ask = AskForStatus(1000);
        var asking = OnLines(4, facebook: true, async line =>
        {
            await line.Send(ask, ending);
            await Task.Delay(500, ending);
        }, ending);
        await Repeat(64, _ => Stranger.Post("/provider/friends", Address, $$"""{"s_access_token":"{{token}}"}"""), ending);
        await asking;
    }

    /// <summary>Guesses at the account of somebody who plays.</summary>
    Task WrongWords(CancellationToken ending)
    {
        var guesses = 0;
        return Repeat(64, _ =>
        {
            var word = $"{Interlocked.Increment(ref guesses)}";
            if (guesses % 2 == 0) return Stranger.Login(Address, Accounts.Name(0), word);
            var check = $$"""{"provider":{{(int)LoginType.Facebook}},"id":"{{Accounts.Name(0)}}","token":"{{word}}"}""";
            return Stranger.Post("/provider/check", Address, check);
        }, ending);
    }

    /// <summary>Accounts with endless ids, each at the head of the list of everybody's friends: that goes by the hash of the id.</summary>
    Task LongIds(CancellationToken ending)
    {
        var tail = new string('x', 4080);
        var ids = Enumerable.Range(0, int.MaxValue).Select(number => $"{number}{tail}")
            .Where(static id => SHA256.HashData(Encoding.ASCII.GetBytes(id)) is [0, < 64, ..]).Take(100).ToArray();
        return Repeat(64, _ => Stranger.Login(Address, ids[Random.Shared.Next(ids.Length)]), ending);
    }

    /// <summary>All ask the same player.</summary>
    async Task BuddyRequests(CancellationToken ending)
    {
        using var asked = await Stranger.Call(server, ending);
        var login = JsonNode.Parse((await asked.Ask(Stranger.Login("192.0.2.2"), ending)).Body)!["d"]!;
        await asked.OpenLine("192.0.2.2", (string)login["s_access_token"]!, ending);
        var ask = $$"""{"buddyId":"{{login["_id"]}}"}""";
        await OnLines(120, facebook: false, async line =>
        {
            await line.Emit("addBuddy", ask, ending);
        }, ending);
    }

    /// <summary>Pairs who begin a match by the code of a room, and quit at once.</summary>
    Task Matches(CancellationToken ending) => Together(60, async _ =>
    {
        using var owner = await Stranger.Call(server, ending);
        using var friend = await Stranger.Call(server, ending);
        foreach (var one in (Stranger[])[owner, friend])
            if (await one.SignIn(Address, ending) is not { } token || !await one.OpenLine(Address, token, ending)) return;
        while (true)
        {
            var room = await owner.Emit("createRoom", """{"gameType":"FREE-STYLE","lobbyId":"1"}""", ending);
            if (JsonNode.Parse(room)!["data"]?["roomCode"] is not { } code) return;
            await friend.Emit("joinRoom", $$"""{"roomCode":{{code}}}""", ending);
            var quits = Random.Shared.Next(2) == 0 ? owner : friend;
            await quits.Emit("exitGame", $$"""{"_id":"{{JsonNode.Parse(room)!["data"]!["game_id"]}}"}""", ending);
        }
    }, ending);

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

    /// <summary>Each opens its friends again and again, and reads who is there.</summary>
    Task AskingLines(CancellationToken ending)
    {
        var ask = AskForStatus(100);
        return OnLines(Own, facebook: true, async line =>
        {
            await line.Send(ask, ending);
            await line.HearAnswer(ending);
        }, ending);
    }

    // From both networks together no more than this program may have open itself.
    Task Watches(CancellationToken ending) => Together(9000, async _ =>
    {
        using var watch = await Stranger.Call(server, ending);
        await watch.Ask(Stranger.Get("/watch", Address), ending);
        await Task.Delay(Timeout.Infinite, ending);
    }, ending);

    /// <summary>Lines whose address is full of fields: half of them have as many as a first line may hold, the others far more.</summary>
    Task AddressFields(CancellationToken ending)
    {
        var (many, most) = (TokenWith(400), TokenWith(1600));
        return Together(1000, async number =>
        {
            using var stranger = await Stranger.Call(server, ending);
            if (await stranger.Upgrade(Address, number % 2 == 0 ? many : most, ending)) await stranger.Stay(ending);
        }, ending);

        static string TokenWith(int fields) =>
            $"none{string.Concat(Enumerable.Range(0, fields).Select(static number => $"&{number:x}="))}";
    }

    /// <summary>Asks for lines without a WebSocket, and doesn't wait for the answers.</summary>
    Task NoSockets(CancellationToken ending) => Together(500, async _ =>
    {
        using var stranger = await Stranger.Call(server, ending);
        byte[] requests = [.. Enumerable.Range(0, 100).SelectMany(_ => Stranger.Get("/v5/socket.io/", Address))];
        await Task.WhenAll(stranger.SendOn(requests, ending), stranger.Stay(ending));
    }, ending);

    /// <summary>Hangs up as soon as he has asked to be let in.</summary>
    Task ShortLines(CancellationToken ending) => Together(1000, async _ =>
    {
        using var stranger = await Stranger.Call(server, ending);
        if (!await stranger.Upgrade(Address, "none", ending)) return;
        await stranger.Send(Stranger.Frame("40"), ending);
        stranger.HangUp();
    }, ending);

    /// <summary>What takes the server long to answer, asked by who hangs up before it does.</summary>
    async Task GivenUpCalls(CancellationToken ending)
    {
        var token = await SignIn(ending);
        var level = string.Join(',', Enumerable.Repeat("1", 7900));
        var fields = $$"""{"s_access_token":"{{token}}","levels":[{{level}}]}""";
        await Together(1000, async _ =>
        {
            using var stranger = await Stranger.Call(server, ending);
            await stranger.Send(Stranger.Post("/trick_shot/reward_claim", Address, fields), ending);
            await Task.Delay(50, ending);
            stranger.HangUp();
        }, ending);
    }

    async Task<string> SignIn(CancellationToken ending, string? facebook = null)
    {
        using var stranger = await Stranger.Call(server, ending);
        return await stranger.SignIn(Address, ending, facebook) ?? throw new InvalidOperationException("The stranger isn't let in");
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
        var account = firstAccount + number;
        var token = facebook ? await stranger.SignIn(Address, ending, Accounts.Name(account), Accounts.Device(account))
            : await stranger.SignIn(Address, ending);
        if (!await stranger.OpenLine(Address, token ?? "none", ending)) return;
        while (true) await act(stranger);
    }, ending);

    /// <summary>The same, but half of the lines never ask to be let in.</summary>
    Task OnAnyLines(int lines, Func<Stranger, Task> act, CancellationToken ending) =>
        Task.WhenAll(OnLines(lines / 2, facebook: true, act, ending), Together(lines / 2, async _ =>
        {
            using var stranger = await Stranger.Call(server, ending);
            if (await stranger.Upgrade(Address, "none", ending)) await act(stranger);
        }, ending));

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
