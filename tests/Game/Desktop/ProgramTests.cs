namespace Strivane.Game.Tests;

/// <summary>Real programs side by side on one machine.</summary>
public sealed class ProgramTests : IDisposable
{
    const string Shown = "The first frame is shown", Serves = "The server listens", Joined = "Joined the server";

    readonly string folder = Directory.CreateTempSubdirectory("strivane").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    string In(string name) => Path.Combine(folder, name);

    RunningProgram Play(string data, params string[] more) => new(["--data", In(data), "--server-data", In("server"), "--size", "270x480", .. more]);

    [Fact]
    public async Task A_second_game_on_one_folder_only_hands_over_its_link()
    {
        using var first = Play("ann", "--verbose");
        await first.Says(Shown);

        using var second = Play("ann");
        Assert.Equal(1, await second.Ends());
        Assert.Contains("For a second player: ./play --data", Assert.Single(second.Said));
        foreach (var link in (string[])["https://links.example/a", "https://links.example/b?room=é"])
        {
            using var opener = Play("ann", "--link", link);
            Assert.Equal((0, 0), (await opener.Ends(), opener.Said.Count));
            await first.Says("A link was handed over");
        }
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
    public async Task The_server_runs_alone_and_a_game_that_joins_it_has_a_store_for_it()
    {
        using var server = new RunningProgram("--server", "--listen", "127.0.0.1:0", "--server-data", In("lone"));
        var address = (await server.Prints())!.Split(' ').Single(word => word.StartsWith("127.")).TrimEnd('.');
        foreach (var (data, trouble) in new[] { ("lone", "already serves"), ("other", "is taken") })
        {
            using var rival = new RunningProgram("--server", "--listen", address, "--server-data", In(data));
            Assert.Equal(1, await rival.Ends());
            Assert.Contains(trouble, Assert.Single(rival.Said));
        }

        using var game = Play("ann", "--join", address, "--verbose");
        await game.Says(Joined);
        Assert.Contains("servers", Assert.Single(Directory.GetFiles(In("ann"), "settings.db", SearchOption.AllDirectories)));
        Assert.False(Directory.Exists(In("server")));

        if (OperatingSystem.IsWindows()) return;
        server.Terminate();
        Assert.Equal((0, 0), (await server.Ends(), server.Said.Count));
    }

    [Fact]
    public async Task A_game_says_once_that_nobody_answers_where_it_should_join()
    {
        using var game = Play("ann", "--join", "127.0.0.1:1");
        await game.Says("No Strivane server answers at 127.0.0.1:1");
        Assert.Single(game.Said);
    }
}
