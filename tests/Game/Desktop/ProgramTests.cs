using System.Net;
using System.Text.Json;

namespace Strivane.Game.Tests;

/// <summary>Real programs side by side on one machine.</summary>
[Trait(RealProgram.Starts, RealProgram.Itself)]
public sealed class ProgramTests : IDisposable
{
    const string Shown = "The first frame is shown", Serves = "The server listens", Joined = "Joined the server";
    const string Connected = "OnConnectGlobal";

    readonly string folder = Directory.CreateTempSubdirectory("strivane").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    string In(string name) => Path.Combine(folder, name);

    RunningProgram Play(string data, params string[] more) =>
        new(["--data", In(data), "--server-data", In("server"), "--size", "270x480", .. more]);

    [Fact]
    public async Task Two_games_share_one_server_and_the_second_goes_on_when_the_first_is_killed()
    {
        using var first = PlayAsGuest("ann");
        await first.Says(Serves);
        using var second = PlayAsGuest("bo");
        await second.Says(Joined);
        await Task.WhenAll(first.Says(Connected), second.Says(Connected));
        var both = await WhoIsConnected();
        Assert.Equal(2, both.Distinct().Count());

        first.Kill();
        await second.Says(Serves);
        await second.Says(Connected);
        Assert.Contains(Assert.Single(await WhoIsConnected()), both);

        // The one that was killed comes back as who he was, and is now the one who joins.
        using var again = PlayAsGuest("ann");
        await again.Says(Joined);
        await again.Says(Connected);
        Assert.Equal(both, await WhoIsConnected());

        // Asked to end, a game closes in good order, and so hands its server on.
        if (OperatingSystem.IsWindows()) return;
        second.Terminate();
        Assert.Equal(0, await second.Ends());
        await again.Says(Serves);
    }

    [Fact]
    public async Task A_second_game_on_one_folder_only_hands_over_its_link()
    {
        using var first = Play("ann", "--verbose");
        await first.Says(Shown);

        using var second = Play("ann");
        Assert.Equal(1, await second.Ends());
        Assert.EndsWith(" --data ANOTHER-FOLDER", second.Said[^1]);
        foreach (var link in (string[])["https://links.example/a", "https://links.example/b?room=é"])
        {
            using var opener = Play("ann", "--link", link);
            Assert.Equal((0, 0), (await opener.Ends(), opener.Said.Count));
            await first.Says("A link was handed over");
        }

        // It can't follow an invitation to another server.
        using var guest = Play("ann", "--join", "192.0.2.1", "--link", "http://192.0.2.1:3000/link/a");
        Assert.Equal(1, await guest.Ends());
        Assert.Contains("Close it, then start this again to play on 192.0.2.1:3000. If it plays there already", Assert.Single(guest.Said));
    }

    [Fact]
    public async Task A_game_listens_where_it_is_told_unless_another_runs_the_server()
    {
        using var first = Play("ann", "--listen", "127.0.0.2:0", "--verbose");
        await first.Says($"{Serves} on 127.0.0.2:");
        using var second = Play("bo", "--listen", "0.0.0.0:0");
        await second.Says("so that one decides who gets in");
    }

    [Fact]
    public async Task A_folder_that_can_not_be_written_costs_one_line()
    {
        File.WriteAllText(In("file"), "");
        using var game = Play("file/ann", "--verbose");
        await game.Says(Serves);
        Assert.Contains("Nothing is saved", Assert.Single(game.Said, line => Stage.Log.IsTrouble(line) && !line.Contains("is taken")));
    }

    [Fact]
    public async Task Damaged_notes_of_the_last_start_are_not_left_for_the_next()
    {
        var notes = Path.Combine(Directory.CreateDirectory(In("ann")).FullName, "first-methods.bin");
        File.WriteAllText(notes, "damaged");
        File.WriteAllBytes(Path.ChangeExtension(notes, "sum"), new byte[sizeof(long)]);
        using var game = Play("ann", "--verbose");
        await game.Says(Serves);
        game.Kill();
        Assert.False(File.Exists(notes) && File.ReadAllText(notes) == "damaged");
    }

    [Fact]
    public async Task The_server_runs_alone_and_a_game_that_joins_it_has_a_store_for_it()
    {
        using var server = new RunningProgram("--server", "--listen", "127.0.0.1:0", "--server-data", In("lone"));
        var address = (await server.Prints())!.Split(' ').Single(word => word.StartsWith("127.")).TrimEnd('.');
        using (var rival = new RunningProgram("--server", "--listen", address, "--server-data", In("other")))
        {
            Assert.Equal(1, await rival.Ends());
            Assert.Contains("is taken", Assert.Single(rival.Said));
        }

        using var game = Play("ann", "--join", address, "--verbose");
        await game.Says(Joined);
        Assert.Contains("servers", Assert.Single(Directory.GetFiles(In("ann"), "settings.db", SearchOption.AllDirectories)));
        Assert.False(Directory.Exists(In("server")));

        if (OperatingSystem.IsWindows()) return;
        server.Terminate();
        Assert.Equal((0, 0), (await server.Ends(), server.Said.Count));
    }

    /// <summary>But not that of the plain profile, nor one whose key has only travelled by HTTPS. A name leads wherever its owner likes.</summary>
    [Theory]
    [InlineData("127.0.0.1:1", true)]
    [InlineData("https://127.0.0.1:1", false)]
    [InlineData("localhost:1", false)]
    public async Task A_game_that_joins_a_new_number_knows_the_guests_of_other_addresses_who_played_last_first(string joined, bool offers)
    {
        string[] profiles =
        [
            "", "servers/127.0.0.1_3000", "servers/fe80--1_3000", "servers/carrom-nights.example_80",
            "servers/https+carrom.example_443", "servers/https+carrom.example_444", "servers/other",
        ];
        for (var i = 0; i < profiles.Length; i++)
        {
            using var settings = new Stage.Settings(Path.Combine(In("ann"), profiles[i]), Constant.SecretKeys, new(), Constant.SpareKeys);
            settings.Set(Constant.deviceId, $"{i}");
            settings.Set(Constant.knownGuest, $$"""{"id":"{{i}}","s_name":"Annika"}""");
            settings.Dispose();
            foreach (var file in Directory.GetFiles(Path.Combine(In("ann"), profiles[i])))
                File.SetLastWriteTimeUtc(file, new(2026, 1, 1 + i, 0, 0, 0, DateTimeKind.Utc));
        }
        using (var own = new Stage.Settings(Path.Combine(In("ann"), "servers/127.0.0.1_1"), Constant.SecretKeys, new()))
            own.Set(Constant.knownGuest, """{"id":"7","s_name":"Her brother"}"""); // he may sign in during this run
        using var game = Play("ann", "--join", joined, "--verbose");
        const string told = "Guests of other addresses";
        if (offers) Assert.EndsWith(": carrom-nights.example:80, [fe80::1]:3000, 127.0.0.1:3000.", await game.Says(told));
        else
        {
            await game.Says("No Strivane server answers");
            Assert.DoesNotContain(game.Said, line => line.Contains(told));
        }
    }

    [Fact]
    public async Task A_server_waits_for_a_game_that_serves_its_folder_and_takes_over()
    {
        using var game = Play("ann", "--listen", "127.0.0.2:0", "--verbose");
        var address = (await game.Says(Serves)).Split(' ')[^1];
        string[] alone = ["--server", "--server-data", In("server"), "--verbose"];
        using RunningProgram server = new(alone), other = new(alone);
        await Task.WhenAll(server.Says("Close it, and this one takes over"), other.Says("Close it, and this one takes over"));
        await Task.WhenAll(server.Says(Joined), other.Says(Joined));
        if (!OperatingSystem.IsWindows())
        {
            other.Terminate();
            Assert.Equal((0, 2), (await other.Ends(), other.Said.Count));
        }
        else other.Kill();
        game.Kill();
        Assert.Contains($"listens on {address}.", await server.Prints());
    }

    [Fact]
    public async Task A_game_says_once_that_nobody_answers_where_it_should_join()
    {
        using var game = Play("ann", "--join", "127.0.0.1:1");
        await game.Says("No Strivane server answers at 127.0.0.1:1");
        Assert.Single(game.Said);
    }

    [Fact]
    public async Task Who_joins_by_HTTPS_finds_both_lines_there_whatever_the_server_calls_itself()
    {
        // Elsewhere only the system's own list says which certificates are trusted.
        if (!OperatingSystem.IsLinux()) return;
        using var server = new RunningProgram("--server", "--listen", "127.0.0.1:0", "--server-data", In("server"), "--switches");
        await server.Prints();
        var trusted = In("trusted.pem");
        using var proxy = new SecureProxy(IPEndPoint.Parse(new Uri(ServerAddress).Authority), trusted);
        RememberGuest($"ann/servers/https+localhost_{proxy.Port}");
        string[] joining = ["--data", In("ann"), "--join", $"https://localhost:{proxy.Port}", "--verbose"];
        using var game = new RunningProgram(joining, new() { ["SSL_CERT_FILE"] = trusted });
        await game.Says(Connected);
        if (!game.Said.Exists(static line => line.Contains(Joined))) await game.Says(Joined);

        // His seat in a room that he has forgotten is given back on the second line.
        const string room = """{"status":200,"data":{"status":"ROOMWAITING","gameId":"a","url":"http://127.0.0.1:1"}}""";
        var player = Assert.Single(await WhoIsConnected());
        await Switch([new("do", "push"), new("player", player), new("name", "runningGame"), new("json", room)]);
        await game.Says("parallel socket Connected");

        joining[1] = In("bo");
        using var stranger = new RunningProgram(joining);
        await stranger.Says("The remote certificate is invalid");
    }

    string ServerAddress => File.ReadLines(In("server/address")).First();

    RunningProgram PlayAsGuest(string data)
    {
        RememberGuest(data);
        return Play(data, "--verbose", "--switches");
    }

    /// <summary>Who has seen the menu twice is signed in as a guest without being asked.</summary>
    void RememberGuest(string store)
    {
        using var settings = new Stage.Settings(In(store), Constant.SecretKeys, new());
        settings.Set(nameof(GameProperties.MainMenuCount), 2);
        Lessons.Pass(settings);
    }

    async Task<string[]> WhoIsConnected()
    {
        var connected = JsonElement.Parse(await Switch([new("do", "clear")])).GetProperty("d").GetProperty("connected");
        return [.. connected.EnumerateArray().Select(line => line.GetProperty("player").GetString()!).Order()];
    }

    async Task<string> Switch(KeyValuePair<string, string>[] fields)
    {
        using var web = new HttpClient(new SocketsHttpHandler { UseProxy = false });
        using var form = new FormUrlEncodedContent(fields);
        using var answer = await web.PostAsync(ServerAddress + "/switch", form);
        return await answer.Content.ReadAsStringAsync();
    }
}
