namespace Strivane.Game.Tests;

/// <summary>
/// One server and any number of games, in one thread and in made-up time. Stepping the world, or any one game, moves them all:
/// <code>using var world = new World(out var ann, out var bo);</code>
/// </summary>
public sealed class World(Action<Server.GameServer>? setUp = null) : TestServer(setUp)
{
    readonly List<TestGame> games = [];

    public World(out TestGame ann) : this() => ann = SignIn("Annika");
    public World(out TestGame ann, out TestGame bo) : this(out ann) => bo = SignIn("Bodhi");
    public World(out TestGame ann, out TestGame bo, out TestGame cy) : this(out ann, out bo) => cy = SignIn("Cyrus");
    public World(out TestGame ann, out TestGame bo, out TestGame cy, out TestGame di) : this(out ann, out bo, out cy) => di = SignIn("Divya");

    /// <summary>A game at its first start: nothing stored, nobody signed in, no frame played.</summary>
    /// <param name="prepare">Done before its first frame.</param>
    public TestGame Start(Action<App>? prepare = null)
    {
        var parts = new AppParts { Random = new(games.Count + 1) };
        // Else the loader would put the built-in tables in place of those that a test has prepared.
        parts.Settings.Set(Constant.prefasPreviousVersionCode, NetworkConstant.GetAppVersionCode());
        games.Add(new(this, parts, prepare));
        return games[^1];
    }

    /// <summary>A game in the main menu, whose player is signed in as a guest and connected.</summary>
    public TestGame SignIn(string name)
    {
        var account = Join(name);
        var game = Start(_ =>
        {
            var data = GameManager.Instance.dataManager;
            var profile = data.PlayerProfileData;
            (profile._id, profile.s_name, profile.s_access_token, profile.loginType) = (account.Id, name, account.Token, LoginType.GuestLogin);
            data.SavePlayerProfile();
            GameProperties.AuthToken.SetValue(account.Token);
            MySocketManager.Instance.CreateGlobalSocketRef();
        });
        game.UntilOnline();
        return game;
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
}
