using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using System.Net.WebSockets;
using System.Text;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;
using Strivane.Wire;

namespace Strivane.Server.Tests;

/// <summary>The server behind real doors: its port, its folder, and clients that behave badly.</summary>
public sealed class HostTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("strivane").FullName;
    readonly HttpClient web = new(new SocketsHttpHandler { UseProxy = false });
    readonly CancellationTokenSource patience = new(Real.Patience);
    readonly ConcurrentQueue<string> warnings = new();

    HostParts Parts => new(folder) { Port = 0, Warn = warnings.Enqueue };

    public void Dispose()
    {
        web.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public async Task Only_fair_requests_get_in()
    {
        await using var host = (await Host.Start(Parts))!;
        Assert.Equal(HttpStatusCode.NotFound, await Switch(host, ("do", "clear")));

        using var body = new ByteArrayContent(new byte[Request.Largest + 1]);
        using var large = new HttpRequestMessage(HttpMethod.Post, host.Address) { Content = body };
        large.Headers.ExpectContinue = true;
        Assert.Equal(HttpStatusCode.RequestEntityTooLarge, (await web.SendAsync(large)).StatusCode);
        var polling = new Uri(host.Address, Real.LinePath + "?EIO=4&transport=polling");
        Assert.Equal(HttpStatusCode.BadRequest, (await web.GetAsync(polling)).StatusCode);

        using var wordy = new HttpRequestMessage(HttpMethod.Get, host.Address);
        wordy.Headers.Add("Accept-Language", new string('x', 5000));
        Assert.Equal(HttpStatusCode.RequestHeaderFieldsTooLarge, (await web.SendAsync(wordy)).StatusCode);

        foreach (var (fields, length) in ((int, int)[])[(30, 0), (1, 1000)])
        {
            using var line = new ClientWebSocket { Options = { CollectHttpResponseDetails = true, Proxy = null } };
            var query = Enumerable.Range(0, fields).Select(number => new KeyValuePair<string, string>($"{number}", new('x', length)));
            var called = ClientLine.Locate(new Uri(host.Address, Real.LinePath).AbsoluteUri, query)!;
            await Assert.ThrowsAsync<WebSocketException>(() => line.ConnectAsync(called, patience.Token));
            Assert.Equal(HttpStatusCode.BadRequest, line.HttpStatusCode);
        }

        using var browser = new HttpRequestMessage(HttpMethod.Get, new Uri(host.Address, "/ping"));
        browser.Headers.Add("Cookie", new string('x', 16_000));
        Assert.Equal(HttpStatusCode.OK, (await web.SendAsync(browser)).StatusCode);

        using var page = new ClientWebSocket { Options = { CollectHttpResponseDetails = true, Proxy = null } };
        page.Options.SetRequestHeader("Origin", "https://pages.example");
        await Assert.ThrowsAsync<WebSocketException>(() => page.ConnectAsync(Real.LineAt(host.ListensAt.Port, "any"), patience.Token));
        Assert.Equal(HttpStatusCode.Forbidden, page.HttpStatusCode);
        Assert.Contains("auto_logout", (await Real.Dial(host.ListensAt.Port, "unknown").Hear("error")).Json);
        Assert.Empty(warnings);
    }

    /// <summary>A stranger may bear the same number in the network where the player sits.</summary>
    [Theory]
    [InlineData("127.0.0.1", "", true)]
    [InlineData("192.168.1.20", "192.168.1.7", true)]
    [InlineData("::ffff:10.0.0.5", "10.9.0.1", true)]
    [InlineData("203.0.113.5", "198.51.100.7", true)]
    [InlineData("2001:db8::5", "2001:db8:9::", true)]
    [InlineData("127.0.0.1", "192.168.1.7", false)]
    [InlineData("192.168.1.20", "198.51.100.7", false)]
    [InlineData("fd00::5", "2001:db8:9::", false)]
    [InlineData("192.168.1.20", "what a proxy has written", false)]
    public void The_servers_own_address_counts_only_for_who_can_have_called_it(string own, string sender, bool counts) =>
        Assert.Equal(counts, Reached.Of(IPAddress.Parse(own), 3000, sender) != null);

    [Fact]
    public async Task A_guest_is_proven_by_his_keys_hash_and_the_address_at_which_the_server_was_reached()
    {
        await using var host = (await Host.Start(Parts))!;
        await Ask("guest_login", "s_did=key");
        var hash = GuestProof.HashOf("key");
        var proof = GuestProof.Of(hash, "now", IPEndPoint.Parse(host.Address.Authority));
        Assert.Contains(proof, await Ask("guest_proof", $"guest={hash[..GuestProof.Digits]}&question=now"));
        Assert.DoesNotContain(proof, await Ask("guest_proof", $"guest={hash[..GuestProof.Digits]}&question=before"));
        Assert.Contains("\"proofs\":[]", await Ask("guest_proof", $"guest={hash[..GuestProof.Digits]}&question=now", proxyNames: "203.0.113.9"));
        Assert.Contains("\"proofs\":[]", await Ask("guest_proof", $"guest={hash[^GuestProof.Digits..]}&question=now"));

        async Task<string> Ask(string path, string fields, string? proxyNames = null)
        {
            using var content = new StringContent(fields, Encoding.UTF8, "application/x-www-form-urlencoded");
            using var request = new HttpRequestMessage(HttpMethod.Post, new Uri(host.Address, $"/api/v5/{path}")) { Content = content };
            if (proxyNames != null) request.Headers.Add("X-Forwarded-For", proxyNames);
            using var answer = await web.SendAsync(request, patience.Token);
            return await answer.Content.ReadAsStringAsync(patience.Token);
        }
    }

    [Theory]
    [InlineData("sends without end")]
    [InlineData("sends too much at once")]
    [InlineData("never reads")]
    public async Task A_client_that_misbehaves_is_closed_while_another_is_served(string how)
    {
        var rude = SignUp();
        var polite = SignUp();
        await using var host = (await Host.Start(Parts with { Switches = true }))!;
        using var other = Real.Dial(host.ListensAt.Port, polite.Token);
        await other.Hear("connect");
        using var socket = new ClientWebSocket { Options = { Proxy = null } };
        await socket.ConnectAsync(Real.LineAt(host.ListensAt.Port, rude.Token), patience.Token);
        await Send("40");
        for (var i = 0; i < 2; i++) await socket.ReceiveAsync(new byte[1000], patience.Token);

        // Each is far more than any buffer on the way holds. Pings can't be what ends it: those are answered.
        var heavy = $"\"{new string('x', 200_000)}\"";
        await Assert.ThrowsAsync<WebSocketException>(async () =>
        {
            for (var round = 0; round < 500; round++)
            {
                await Send("3");
                if (how == "never reads") await Switch(host, ("do", "push"), ("player", rude.Id), ("name", "news"), ("json", heavy));
                else if (how == "sends too much at once") await Send(round == 0 ? $"42[\"a\",[{heavy},{heavy}]]" : "3");
                else for (var i = 0; i < 100; i++) await Send("42[\"a\"]");
                Assert.Contains("404", await other.Ask("nothing", "{}"));
            }
        });
        Assert.Contains("404", await other.Ask("nothing", "{}"));
        Assert.Empty(warnings);

        Task Send(string frame) => socket.SendAsync(Encoding.UTF8.GetBytes(frame), WebSocketMessageType.Text, true, patience.Token);
    }

    /// <summary>The socket itself answers them, and no line hears of it.</summary>
    [Fact]
    public async Task Who_pings_without_end_is_cut_off()
    {
        await using var host = (await Host.Start(Parts))!;
        using var client = new TcpClient();
        await client.ConnectAsync(host.ListensAt, patience.Token);
        var way = client.GetStream();
        var upgrade = $"GET {Real.LinePath}?EIO=4 HTTP/1.1\r\nHost: any\r\nConnection: Upgrade\r\nUpgrade: websocket\r\n"
            + "Sec-WebSocket-Version: 13\r\nSec-WebSocket-Key: AAAAAAAAAAAAAAAAAAAAAA==\r\n\r\n";
        await way.WriteAsync(Encoding.ASCII.GetBytes(upgrade), patience.Token);
        byte[] ping = [0x89, 0x80, 0, 0, 0, 0];
        var reading = way.CopyToAsync(Stream.Null, patience.Token);
        await Assert.ThrowsAsync<IOException>(async () =>
        {
            while (true) await way.WriteAsync(ping, patience.Token);
        });
        await Task.WhenAny(reading);
    }

    /// <summary>Such an answer begins with this byte, and speech may be full of it.</summary>
    [Fact]
    public async Task No_message_is_taken_for_the_answer_to_a_ping()
    {
        const byte Pong = 0x8A;
        byte[] message = [.. Enumerable.Repeat(Pong, 100_000)];
        await using var listener = await Listener.Open(new(IPAddress.Loopback, 0), async context =>
        {
            using var socket = await context.WebSockets.AcceptWebSocketAsync();
            for (var i = 0; i < 100; i++) await socket.SendAsync(message, WebSocketMessageType.Binary, true, patience.Token);
            await socket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, patience.Token);
        });
        using var client = new ClientWebSocket { Options = { Proxy = null } };
        await client.ConnectAsync(new($"ws://{listener.At}"), patience.Token);
        var heard = 0;
        while (client.State == WebSocketState.Open) heard += (await client.ReceiveAsync(new byte[1000], patience.Token)).Count;
        Assert.Equal(100 * message.Length, heard);
    }

    [Fact]
    public async Task Who_asks_to_be_let_in_has_nothing_long_to_say()
    {
        var player = SignUp();
        await using var host = (await Host.Start(Parts))!;
        using var socket = new ClientWebSocket { Options = { Proxy = null } };
        await socket.ConnectAsync(Real.LineAt(host.ListensAt.Port, player.Token), patience.Token);
        var greeting = Encoding.UTF8.GetBytes("40".PadRight(Wire.ServerLine.LargestGreeting + 1));
        await socket.SendAsync(greeting, WebSocketMessageType.Text, true, patience.Token);
        await Assert.ThrowsAsync<WebSocketException>(async () =>
        {
            while (true) await socket.ReceiveAsync(new byte[1000], patience.Token);
        });
    }

    [Fact]
    public async Task An_address_has_its_share_of_the_doors_and_nobody_else_notices()
    {
        await using var host = (await Host.Start(Parts))!;
        List<HttpResponseMessage> open = [];
        for (var i = 0; i < Doors.MostWatches; i++) open.Add(await Watch("203.0.113.1"));
        Assert.All(open, watch => Assert.Equal(HttpStatusCode.OK, watch.StatusCode));

        // The proxy adds the last address; whoever asks may have written others before it.
        using var refusal = await Watch("198.51.100.1, 203.0.113.1");
        Assert.Equal(HttpStatusCode.TooManyRequests, refusal.StatusCode);
        Assert.Contains("Too many connections", await refusal.Content.ReadAsStringAsync());
        open.Add(await Watch("203.0.113.2"));

        // A machine has as many addresses in its IPv6 network as it likes.
        for (var i = 0; i < Doors.MostWatches; i++) open.Add(await Watch($"2001:db8:0:1::{i:x}"));
        using var another = await Watch("2001:db8:0:1:a::1");
        Assert.Equal(HttpStatusCode.TooManyRequests, another.StatusCode);
        open.Add(await Watch("2001:db8:0:2::1"));
        for (var i = 0; i < 2 * Doors.MostWatches; i++) open.Add(await Watch(null));
        Assert.All(open, watch => Assert.Equal(HttpStatusCode.OK, watch.StatusCode));

        open[0].Dispose();
        while ((await Watch("203.0.113.1")).StatusCode != HttpStatusCode.OK) patience.Token.ThrowIfCancellationRequested();
        open.ForEach(watch => watch.Dispose());

        async Task<HttpResponseMessage> Watch(string? address)
        {
            using var request = new HttpRequestMessage(HttpMethod.Get, new Uri(host.Address, Doors.WatchPath));
            if (address != null) request.Headers.Add("X-Forwarded-For", address);
            return await web.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, patience.Token);
        }
    }

    [Theory]
    [InlineData("https", "https://carrom.example.org")]
    [InlineData("https, http", "carrom.example.org:80")]
    public async Task The_page_of_an_invitation_leads_through_the_proxy_by_which_it_was_opened(string scheme, string server)
    {
        await using var host = (await Host.Start(Parts))!;
        using var request = new HttpRequestMessage(HttpMethod.Get, new Uri(host.Address, "/link/gone"));
        request.Headers.Host = "carrom.example.org";
        request.Headers.Add("X-Forwarded-Proto", scheme);
        request.Headers.Add("Accept", "text/html");
        using var page = await web.SendAsync(request, patience.Token);
        Assert.Contains($"--join {server}<", await page.Content.ReadAsStringAsync());
    }

    [Theory]
    [InlineData(null, "/home/ann/Strivane --data second")]
    [InlineData("203.0.113.1", "./Strivane --data second")]
    public async Task Only_this_machine_reads_where_its_game_lies(string? sender, string command)
    {
        await using var host = (await Host.Start(Parts with { Command = "/home/ann/Strivane" }))!;
        using var request = new HttpRequestMessage(HttpMethod.Get, new Uri(host.Address, "/pages/play-together"));
        if (sender != null) request.Headers.Add("X-Forwarded-For", sender);
        using var page = await web.SendAsync(request, patience.Token);
        Assert.Contains(command, await page.Content.ReadAsStringAsync());
    }

    [Fact]
    public async Task Who_sends_slowly_keeps_no_neighbour_waiting()
    {
        await using var host = (await Host.Start(Parts))!;
        const string Head =
            "POST /api/v5/guest_login HTTP/1.1\r\nHost: any\r\nX-Forwarded-For: 203.0.113.1\r\nContent-Length: 16000\r\n\r\n";

        // After so many bytes, the server waits a minute for the others.
        var begun = Encoding.ASCII.GetBytes(Head + new string('x', 15_000));
        List<TcpClient> slow = [];
        for (var i = 0; i < 2 * Doors.MostCalls; i++)
        {
            slow.Add(new());
            await slow[i].ConnectAsync(host.ListensAt, patience.Token);
            await slow[i].GetStream().WriteAsync(begun, patience.Token);
        }
        using var quick = new HttpRequestMessage(HttpMethod.Post, new Uri(host.Address, "/api/v5/guest_login"))
        {
            Content = new StringContent("s_did=quick", Encoding.ASCII, "application/x-www-form-urlencoded"),
        };
        quick.Headers.Add("X-Forwarded-For", "203.0.113.1");
        Assert.Equal(HttpStatusCode.Created, (await web.SendAsync(quick, patience.Token)).StatusCode);
        slow.ForEach(client => client.Dispose());
    }

    [Fact]
    public async Task Calls_of_one_address_wait_for_each_other_and_for_nobody_else()
    {
        var turns = new Turns(2, 4, TimeSpan.Zero);
        var first = await turns.Wait("a", patience.Token);
        await turns.Wait("a", patience.Token);
        var third = turns.Wait("a", patience.Token);
        var other = await turns.Wait("b", patience.Token);
        var own = await turns.Wait("", patience.Token);
        Assert.False(third.IsCompleted);
        first!.Dispose();
        Assert.NotNull(await third);
        Assert.Equal((true, true), (other != null, own == null));
    }

    [Fact]
    public async Task Who_hangs_up_and_calls_again_leaves_no_more_at_the_desk_than_his_turns()
    {
        using var store = Store.Open(folder, Assert.Fail);
        using var desk = new DeskThread(new(new() { Store = store }, DateTime.UtcNow), new());
        var doors = new Doors(desk);
        using var gate = new ManualResetEventSlim();
        desk.Hand(_ => gate.Wait(patience.Token));
        List<Task> calls = [];
        for (var round = 0; round < 3; round++)
        {
            using var hangingUp = new CancellationTokenSource();
            for (var i = 0; i < Doors.MostCalls; i++) calls.Add(SignIn(hangingUp.Token));
            await Task.Delay(50, patience.Token);
            await hangingUp.CancelAsync();
        }
        gate.Set();
        await Task.WhenAll(calls).WaitAsync(patience.Token);
        desk.Dispose();
        Assert.Equal(Doors.MostCalls, store.Ids<Player>(DateTime.UtcNow).Count());

        Task SignIn(CancellationToken aborted)
        {
            var context = new DefaultHttpContext { RequestAborted = aborted };
            context.Connection.RemoteIpAddress = IPAddress.Parse("203.0.113.1");
            context.Request.Method = "POST";
            context.Features.GetRequiredFeature<IHttpRequestFeature>().RawTarget = $"/api/v5/guest_login?s_did={Guid.NewGuid():N}";
            return doors.Serve(context);
        }
    }

    [Fact]
    public void From_however_many_addresses_a_stranger_comes_others_get_in()
    {
        var shares = new Shares(most: 3, mostOfAll: 6);
        List<string> ended = [];
        IDisposable? Take(string address) => shares.Take(address, () => ended.Add(address));

        var visit = Take("school");
        for (var i = 0; i < 3; i++) Assert.NotNull(Take("one"));
        Assert.Null(Take("one"));
        Assert.NotNull(Take("two"));
        Assert.NotNull(Take("two"));
        Assert.NotNull(Take("player"));
        Assert.Equal(["one"], ended);

        // Nobody goes for who has as many himself.
        Assert.Null(Take("two"));
        Assert.NotNull(Take(""));
        visit!.Dispose();
        Assert.NotNull(Take("two"));
        Assert.NotNull(Take("neighbour"));
        Assert.Equal(["one", "two"], ended);
    }

    [Fact]
    public void Who_has_thousands_of_networks_of_his_own_keeps_nobody_out_either()
    {
        var shares = new Shares(most: 3, mostOfAll: 6);
        var ended = 0;
        for (var network = 0; network < 6; network++) Assert.NotNull(shares.Take($"2001:db8:7:{network}::", () => ended++));
        Assert.Null(shares.Take("2001:db8:7:9::"));
        string[] players = ["192.0.2.1", "2001:db8:8::", "192.0.2.2", "192.0.2.3", "192.0.2.4"];
        foreach (var player in players) Assert.NotNull(shares.Take(player));
        Assert.Equal(5, ended);
        Assert.Null(shares.Take("192.0.2.5"));
    }

    [Fact]
    public void Who_has_filled_the_server_from_many_networks_throws_nobody_off_with_one_more()
    {
        var shares = new Shares(most: 3, mostOfAll: 8);
        List<string> ended = [];
        IDisposable? Take(string address) => shares.Take(address, () => ended.Add(address));

        foreach (var line in (int[])[1, 2]) Assert.NotNull(Take("192.0.2.1"));
        foreach (var network in (int[])[1, 2, 3, 4, 5, 5]) Assert.NotNull(Take($"2001:db8:7:{network}::"));
        Assert.NotNull(Take("2001:db8:7:6::"));
        Assert.Null(Take("2001:db8:7:7::"));
        Assert.Equal(["2001:db8:7:5::"], ended);

        // This is another household of his region.
        Assert.NotNull(Take("2001:db8:7:100::"));
        Assert.Equal(["2001:db8:7:5::", "2001:db8:7:6::"], ended);
    }

    [Fact]
    public void The_desks_clock_follows_the_machines_ahead_and_never_back()
    {
        var noon = new DateTime(2031, 3, 4, 12, 0, 0, DateTimeKind.Utc);
        var (machine, uptime) = (noon, TimeSpan.FromHours(7));
        var clock = new DeskClock(() => machine, () => uptime);
        Assert.Equal(0, AfterMinutes(0, shown: 0));
        Assert.Equal(1, AfterMinutes(1, shown: 1));
        Assert.Equal(2, AfterMinutes(1, shown: -58));
        Assert.Equal(5, AfterMinutes(3, shown: -55));
        Assert.Equal(90, AfterMinutes(1, shown: 90));

        double AfterMinutes(int minutes, int shown)
        {
            uptime += TimeSpan.FromMinutes(minutes);
            machine = noon.AddMinutes(shown);
            return (clock.Now - noon).TotalMinutes;
        }
    }

    [Fact]
    public async Task A_call_waits_for_the_server_and_never_goes_to_a_stranger_on_its_port()
    {
        await using var shared = new SharedServer(Parts);
        var elsewhere = new Uri("https://pictures.example/a.png");
        Assert.Equal(elsewhere, await shared.Lead(elsewhere, patience.Token));

        var early = shared.Lead(new($"{shared.Address}/api/v5/a?b=c%20d"), patience.Token);
        Assert.False(early.IsCompleted);
        shared.Start();
        var led = (await early)!;
        Assert.NotEqual(HostParts.StandardPort, led.Port);
        Assert.Equal($"{shared.Address}/api/v5/a?b=c%20d", led.AbsoluteUri);
    }

    [Fact]
    public async Task Games_share_one_server_and_one_that_stays_takes_it_over_with_its_players()
    {
        var player = SignUp();
        var first = (await Host.Start(Parts with { Address = IPAddress.Any }))!;
        var port = first.ListensAt.Port;
        Assert.Null(await Host.Start(Parts));
        using var serving = new SemaphoreSlim(0);
        var parts = Parts with { Port = null, Info = line => _ = line.Contains($"listens on 0.0.0.0:{port}") ? serving.Release() : 0 };
        await using SharedServer second = new(parts), third = new(parts with { Address = IPAddress.Any });
        Assert.Equal([port, port], [await PortOf(second, start: true), await PortOf(third, start: true)]);
        using var before = Real.Dial(port, player.Token);
        await before.Hear("connect");

        await first.DisposeAsync();
        await before.Hear("disconnect");
        await serving.WaitAsync(patience.Token);
        using var after = Real.Dial(await PortOf(second), player.Token);
        await after.Hear("connect");
        Assert.Equal((await PortOf(second), 0), (await PortOf(third), serving.CurrentCount));
        Assert.Empty(warnings);
    }

    [Theory]
    [InlineData("0.0.0.0", null, "0.0.0.0")]
    [InlineData("0.0.0.0", "127.0.0.1", "127.0.0.1")]
    [InlineData("192.0.2.1", null, "127.0.0.1")]
    [InlineData(null, null, "127.0.0.1")]
    public async Task Who_takes_over_lets_in_whom_the_former_server_did(string? former, string? told, string listens)
    {
        // This one was killed, and its file opens nothing.
        new Signpost(new(IPAddress.Any, 1), "gone").Write(folder);
        var player = SignUp();
        var parts = Parts with { Address = told == null ? null : IPAddress.Parse(told) };
        await using var host = (await Host.Start(parts, former == null ? null : new(IPAddress.Parse(former), 0)))!;
        Assert.Equal((listens, former == "192.0.2.1"), (host.ListensAt.Address.ToString(), !warnings.IsEmpty));

        using var form = new FormUrlEncodedContent([new("link", "any")]);
        using var request = new HttpRequestMessage(HttpMethod.Post, new Uri(host.Address, "/api/v5/link/shorten")) { Content = form };
        request.Headers.Authorization = new("Bearer", player.Token);
        using var answer = await web.SendAsync(request, patience.Token);
        var named = new IPEndPoint(NetworkAddress.Of(IPAddress.Parse(listens)) ?? IPAddress.Loopback, host.ListensAt.Port);
        Assert.Contains($"http://{named}/link/", await answer.Content.ReadAsStringAsync());
    }

    [Theory]
    [InlineData("http://127.0.0.1", "127.0.0.1:80", "127.0.0.1:80")]
    [InlineData("http://192.168.1.20:3000", "192.168.1.20:3000", "192.168.1.20:3000")]
    [InlineData("http://127.0.0.1:3000#0.0.0.0", "0.0.0.0:3000", "127.0.0.1:3000")]
    [InlineData("http://[::1]:3000#::", "[::]:3000", "[::1]:3000")]
    public void Games_of_other_versions_find_the_server_by_the_same_two_lines(string written, string listens, string found)
    {
        string[] lines = [written, "run"];
        File.WriteAllLines(Path.Combine(folder, "address"), lines);
        var post = Signpost.Read(folder)!;
        Assert.Equal((IPEndPoint.Parse(listens), new Uri($"http://{found}")), (post.ListensAt, post.Address));
        post.Write(folder);
        Assert.Equal(lines, File.ReadLines(Path.Combine(folder, "address")));
    }

    [Fact]
    public async Task A_taken_port_is_left_for_another_unless_it_was_asked_for()
    {
        using var stranger = new TcpListener(IPAddress.Loopback, 0);
        stranger.Start();
        var taken = ((IPEndPoint)stranger.LocalEndpoint).Port;
        var fault = await Assert.ThrowsAsync<IOException>(() => Host.Start(Parts with { Port = taken }));
        Assert.Equal($"The server can't start: port {taken} is taken.", fault.Message);

        await using var host = (await Host.Start(Parts with { Port = null }, former: new(IPAddress.Loopback, taken)))!;
        Assert.Equal($"Port {taken} is taken, so the server listens on port {host.ListensAt.Port}", Assert.Single(warnings));
    }

    [Fact]
    public async Task The_owner_of_a_lost_database_is_asked_until_it_can_be_read_or_he_begins_anew()
    {
        File.WriteAllText(Path.Combine(folder, "server.db"), new string('x', 5000));
        await Assert.ThrowsAsync<IOException>(() => Host.Start(Parts));

        var answers = new Queue<bool>([false, true]);
        var asked = new ConcurrentQueue<string>();
        await using var shared = new SharedServer(Parts with
        {
            AskOwner = async place =>
            {
                asked.Enqueue(place);
                await Task.Yield();
                return answers.Dequeue();
            },
        });
        shared.Start();
        Uri? server = null;
        while (server == null) server = await shared.Lead(new(shared.Address), patience.Token);
        var watch = await web.GetAsync(new Uri(server, Doors.WatchPath), HttpCompletionOption.ResponseHeadersRead);
        Assert.Equal(HttpStatusCode.OK, watch.StatusCode);
        Assert.Equal([Path.Combine(folder, "server.db"), Path.Combine(folder, "server.db")], asked);
    }

    [Fact]
    public async Task A_game_whose_server_has_no_folder_is_told_once_and_waits_for_nothing()
    {
        File.WriteAllText(Path.Combine(folder, "file"), "");
        await using var shared = new SharedServer(Parts with { Folder = Path.Combine(folder, "file", "server") });
        shared.Start();
        Assert.Null(await shared.Lead(new(shared.Address), patience.Token));
        Assert.Contains("can't be written", Assert.Single(warnings));
    }

    async Task<int> PortOf(SharedServer shared, bool start = false)
    {
        if (start) shared.Start();
        return (await shared.Lead(new(shared.Address), patience.Token))!.Port;
    }

    async Task<HttpStatusCode> Switch(Host host, params (string Name, string Value)[] fields)
    {
        using var form = new FormUrlEncodedContent(fields.ToDictionary());
        return (await web.PostAsync(new Uri(host.Address, "/switch"), form)).StatusCode;
    }

    /// <summary>Puts a player into the folder, before a host has it.</summary>
    (string Id, string Token) SignUp()
    {
        using var store = Store.Open(folder, Assert.Fail);
        var server = new GameServer(new() { Store = store }, DateTime.UtcNow);
        var player = server.Do(() => server.Players.Create().Id);
        var token = server.Do(() => server.Tokens.Issue(server.Players[player], player));
        server.Step(DateTime.UtcNow);
        return (player, token);
    }
}
