using System.Numerics;
using System.Text;
using System.Text.Json;
using Strivane.Server;

namespace Strivane.Game.Tests;

/// <summary>
/// A real server with players whom everything is open to, and real games that remember them. They go the way that games in memory have
/// gone before.
/// </summary>
sealed class RealTable : IDisposable
{
    static readonly string[] names = ["Annika", "Bodhi"];

    readonly string folder = Directory.CreateTempSubdirectory("strivane").FullName;
    readonly RunningProgram server;

    public RealTable()
    {
        using (var store = Server.Store.Open(ServerData, static line => throw new InvalidOperationException(line)))
        {
            var own = new GameServer(new() { Store = store }, DateTime.UtcNow);
            Ids = Array.ConvertAll(names, name => SignIn(own, name));
        }
        server = new("--server", "--listen", "127.0.0.1:0", "--server-data", ServerData, "--switches");
        server.Prints().Wait();
        Switch($"do=answer&name={NetworkConstant.getDailyRewardStatus_V2}&status=200&times=99&text={World.NoReward}");
        foreach (var greeting in (string[])[NetworkConstant.getLevelUp, NetworkConstant.socketGoalNotification])
            Switch($"do=drop&name={greeting}&times=99");
    }

    /// <summary>Of the two players.</summary>
    public string[] Ids { get; }

    string ServerData => Path.Combine(folder, "server");

    /// <summary>A game in memory presses these buttons in turn, and tells at which pixels they and then the striker are.</summary>
    public static Dictionary<string, Vector2> Rehearse(string[] buttons, Func<TestGame, Vector2?> striker, Action<App>? prepare = null)
    {
        using var world = new World();
        var game = world.SignIn(names[0]);
        game.Change(VipTable.Qualify);
        game.Restart(app =>
        {
            app.Resize(RealPlayer.Width / (float)RealPlayer.Height);
            GameManager.Instance.microphone = MicrophoneAnswer.Granted;
            prepare?.Invoke(app);
        });
        game.UntilOnline();
        game.Do(() => game.Profile.loginType = LoginType.Google);
        var places = new Dictionary<string, Vector2>();
        foreach (var button in buttons)
        {
            game.See(button);
            game.Wait(1);
            places[button] = RealPlayer.Pixel(game, game.Middle(game.See(button)));
            game.Click(button);
        }
        game.Until(() => striker(game) != null, 120);
        places["striker"] = RealPlayer.Pixel(game, striker(game)!.Value);
        return places;
    }

    public RealPlayer Open(int player, string[]? more = null, Dictionary<string, string>? environment = null) =>
        new(Path.Combine(folder, names[player]), ServerData, more, environment);

    /// <summary>House players are about as strong as their guest. Strong ones may win before it is his turn.</summary>
    public void MeetBeginners(int player) => Switch($"do=set&player={Ids[player]}&field=level&json=3");

    public string File(string name) => Path.Combine(folder, name);

    public void Switch(string fields)
    {
        using var web = new HttpClient(new SocketsHttpHandler { UseProxy = false });
        using var form = new StringContent(fields, null, "application/x-www-form-urlencoded");
        using var answer = web.PostAsync(System.IO.File.ReadLines(Path.Combine(ServerData, "address")).First() + "/switch", form).Result;
        answer.EnsureSuccessStatusCode();
    }

    public void Dispose()
    {
        server.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    string SignIn(GameServer server, string name)
    {
        JsonElement answer = default;
        var request = new Request("POST", Feature.WholePath(NetworkConstant.loginGuest))
        {
            Headers = new Dictionary<string, string> { ["Content-Type"] = "application/x-www-form-urlencoded" },
            Body = Encoding.UTF8.GetBytes($"s_did={name}&s_name={name}"),
        };
        server.Take(request, response => answer = JsonElement.Parse(response.Text).GetProperty("d"));
        server.Step(DateTime.UtcNow);
        var id = answer.GetProperty("_id").GetString()!;
        server.Do(() => VipTable.Qualify(server.Players[id]));
        server.Step(DateTime.UtcNow);

        using var settings = new Settings(Path.Combine(folder, name), Constant.SecretKeys, new());
        Lessons.Pass(settings);
        using var stage = new TestStage(app =>
        {
            GameServices.Start(app);
            World.RememberLogin(app, name, id, name, answer.GetProperty("s_access_token").GetString()!);
            GameManager.Instance.microphone = MicrophoneAnswer.Granted;
            GameManager.Instance.dataManager.PlayerProfileData.loginType = LoginType.Google;
            GameManager.Instance.dataManager.SavePlayerProfile();
        }, parts: new() { Settings = settings });
        return id;
    }
}
