using System.Net;

namespace Strivane.Game.Tests;

/// <summary>
/// One server and any number of games, in one thread and in made-up time. Stepping the world, or any one game, moves them all:
/// <code>using var world = new World(out var ann, out var bo);</code>
/// </summary>
public sealed class World(Action<Server.GameServer>? setUp = null) : TestServer(setUp)
{
    /// <summary>The server's word that today's reward has been taken.</summary>
    public const string NoReward = """{ "s": 200, "d": { "status": 0 } }""";

    readonly List<TestGame> games = [];

    public World(out TestGame ann) : this() => ann = SignIn("Annika");
    public World(out TestGame ann, out TestGame bo) : this(out ann) => bo = SignIn("Bodhi");
    public World(out TestGame ann, out TestGame bo, out TestGame cy) : this(out ann, out bo) => cy = SignIn("Cyrus");

    public World(out TestGame ann, out TestGame bo, out TestGame cy, out TestGame di) : this(out ann, out bo, out cy) =>
        di = SignIn("Divya");

    /// <summary>Its games get the day's reward, their levels' popups and their goals' banners, as real players do.</summary>
    public bool Greets { get; init; }

    /// <summary>Where the server really is, if somebody at another address passes on to it whatever the games say.</summary>
    public IPEndPoint? Place { get; set; }

    /// <summary>A game at its first start: nothing stored, nobody signed in, no frame played.</summary>
    /// <param name="prepare">Done before its first frame.</param>
    public TestGame Newcomer(Action<App>? prepare = null, AppParts? parts = null)
    {
        parts = (parts ?? new()) with { Random = new(games.Count + 1) };
        // Else the loader would put the built-in tables in place of those that a test has prepared.
        parts.Settings.Set(Constant.prefasPreviousVersionCode, NetworkConstant.GetAppVersionCode());
        if (!Greets) KeepQuiet();
        games.Add(new(this, parts, prepare));
        return games[^1];
    }

    /// <summary>The same, but signing in leads to the menu: past the tutorial and the first match.</summary>
    public TestGame Start(Action<App>? prepare = null, AppParts? parts = null)
    {
        Lessons.Pass((parts ??= new()).Settings);
        LocalConsent.Allow(parts.Settings);
        return Newcomer(prepare, parts);
    }

    /// <summary>
    /// The game of a guest who has played before and has the lessons behind him, with the purse of a newcomer. It has started as
    /// it would any day, and stands in the main menu, connected and with its profile.
    /// </summary>
    public TestGame SignIn(string name, Action<App>? prepare = null)
    {
        var device = $"device {games.Count}";
        var login = Client().Post(NetworkConstant.loginGuest, new { s_did = device, s_name = name });
        var id = (string)login["_id"]!;
        var token = (string)login["s_access_token"]!;
        Change(id, player => player.Ftue = 1);
        var game = Newcomer(app =>
        {
            RememberLogin(app, device, id, name, token);
            prepare?.Invoke(app);
        });
        game.UntilOnline();
        return game;
    }

    public override void Restart()
    {
        base.Restart();
        if (!Greets) KeepQuiet();
    }

    /// <summary>Takes back whatever a test has spoilt. A world that doesn't greet stays quiet.</summary>
    public void Mend()
    {
        Switches.Clear();
        if (!Greets) KeepQuiet();
    }

    public override void Forget()
    {
        base.Forget();
        games.ForEach(game => game.Forget());
    }

    public override void Dispose()
    {
        games.ForEach(game => game.Dispose());
        base.Dispose();
    }

    protected override void StepClients()
    {
        base.StepClients();
        foreach (var game in games.ToArray()) game.Frame();
    }

    // These would change the purse, and cover the menu, in tests that are about something else.
    void KeepQuiet()
    {
        const int always = Strivane.Server.Switches.Always;
        Switches.Answer(NetworkConstant.getDailyRewardStatus_V2, 200, NoReward, times: always);
        Switches.Drop(NetworkConstant.getLevelUp, times: always);
        Switches.Drop(NetworkConstant.socketGoalNotification, times: always);
    }

    public static void RememberLogin(App app, string device, string id, string name, string token)
    {
        var data = GameManager.Instance.dataManager;
        var profile = data.PlayerProfileData;
        profile._id = id;
        profile.s_name = name;
        profile.s_access_token = token;
        profile.loginType = LoginType.GuestLogin;
        profile.ftue = 1;
        data.SavePlayerProfile();
        GameProperties.AuthToken.SetValue(token);
        GameProperties.StrOnlinePlayerId = id;
        GameProperties.HelpCount = GameProperties.LoaderCount = GameProperties.MainMenuCount = 1;
        LocalConsent.Allow(app.Settings);
        Lessons.PassHints(app.Settings);
        app.Settings.Set(Constant.deviceId, device);
        app.Settings.Set(Constant.fbPlayerNameFetched, 1);

        // Guests are asked to sign in at every fifth start.
        app.Settings.Set(Constant.gameCount, 5);
        GameManager.Instance.isGameRunning = true;
    }
}
