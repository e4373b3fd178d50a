namespace Strivane.Server;

/// <summary>
/// One thing that the server does: it names its calls and events in <see cref="Open"/>, and stands on the list in Features.cs.
/// A handler gets the acting player and the fields, and returns the data of its answer. What it changed is stored when it
/// returns; if it throws, nothing has happened, and nothing that it pushed or set an alarm for.
/// </summary>
public abstract class Feature(GameServer server)
{
    protected GameServer Server { get; } = server;
    protected Store Store => Server.Store;
    protected Players Players => Server.Players;
    protected Tokens Tokens => Server.Tokens;
    protected Dice Dice => Server.Dice;
    protected DateTime Now => Server.Now;

    /// <summary>Days change at midnight UTC.</summary>
    protected DateOnly Today => DateOnly.FromDateTime(Now);

    /// <summary>Which of a game's connections this feature hears and speaks on.</summary>
    protected internal virtual LineKind Kind => LineKind.Main;

    /// <summary>At the server's start, as a piece of work. It should read no table: every test starts a server.</summary>
    public abstract void Open();

    /// <summary>A line of this feature's kind was let in; what is pushed here follows its "connect".</summary>
    protected internal virtual void Connected(Player player, PlayerLine line) { }

    /// <summary>It has ended, or given way to a newer one, whose <see cref="Connected"/> follows.</summary>
    protected internal virtual void Disconnected(Player player, PlayerLine line) { }

    /// <summary>A match has been decided, and this player has been paid. What is changed here is part of its last record.</summary>
    protected internal virtual void MatchEnded(Player player, MatchEnd end) { }

    /// <summary>
    /// A call of a player, whose token stands in the form or the bearer header. The path lies under "/api/v5", unless it begins
    /// with "/api/", or with "~/" for the root; it may end in "/*".
    /// </summary>
    protected Route Post(string path, Func<Player, Form, object?> handler) => Add("POST", path, handler);
    protected Route Post(string path, Action<Player, Form> handler) => Post(path, WithoutData(handler));
    protected Route Get(string path, Func<Player, Form, object?> handler) => Add("GET", path, handler);

    /// <summary>A call that anybody may make.</summary>
    protected Route Post(string path, Func<Form, object?> handler) => Add("POST", path, (_, form) => handler(form), open: true);
    protected Route Get(string path, Func<Form, object?> handler) => Add("GET", path, (_, form) => handler(form), open: true);

    /// <summary>An event. If the game waits for an acknowledgement, that leaves before what the handler pushed.</summary>
    protected Route On(string name, Func<Player, Form, object?> handler)
    {
        var route = new Route(name, Envelope.Long, handler);
        Server.Lines.Routes.Add((Kind, name), route);
        return route;
    }

    protected Route On(string name, Action<Player, Form> handler) => On(name, WithoutData(handler));

    /// <summary>Sends an event, if the player is connected.</summary>
    protected void Push(Player player, string name, object? data, Envelope? envelope = null) => Push(player.Id, name, data, envelope);

    protected void Push(string player, string name, object? data, Envelope? envelope = null, LineKind? on = null) =>
        Server.Lines.Push(player, on ?? Kind, name, (envelope ?? Envelope.Long).Wrap(data));

    /// <summary>The player's line of this feature's kind; null while he has none.</summary>
    protected PlayerLine? LineOf(string player) => Server.Lines.Of(player, Kind);

    protected IEnumerable<PlayerLine> AllLines => Server.Lines.All(Kind);

    /// <summary>Later, as a piece of work of its own. Alarms end with the server: store the moment, and set them anew in Open.</summary>
    protected Alarm After(double seconds, Action work) => At(Now.AddSeconds(seconds), work);
    protected Alarm At(DateTime moment, Action work) => Server.Desk.At(moment, work);

    /// <summary>For a change of what the feature keeps in memory, which no throw undoes: it is made once the work has ended well.</summary>
    protected void Then(Action change) => Server.Desk.Then(change);

    /// <summary>Undoes such a change, or makes up for it, if the disk refuses the work that it came from.</summary>
    protected void IfUnstored(Action remedy) => Server.Desk.IfUnstored(remedy);

    /// <summary>
    /// At the server's start: goes on with each stored record of a class, as a piece of work of its own. One that can't be read, or
    /// gone on with, is logged and passed over.
    /// </summary>
    /// <param name="instead">What else is done with the id of such a one.</param>
    protected void TakeUp<T>(Action<T> work, Action<string>? instead = null) where T : class => Then(() =>
    {
        foreach (var id in Store.Ids<T>(Now))
            try
            {
                Server.Do(Server.Desk.Surely(() =>
                {
                    if (Store.Find<T>(id) is { } record) work(record);
                }));
            }
            catch (Exception fault)
            {
                Log($"Error: {typeof(T).Name}/{id} is passed over: {fault.Message}");
                if (instead != null) Server.Do(() => instead(id));
            }
    });

    protected void Log(string line) => Server.Parts.Log(line);

    internal static string WholePath(string path)
    {
        if (path.StartsWith('~')) return path[1..];
        return path.StartsWith("/api/", StringComparison.Ordinal) ? path : "/api/v5" + path;
    }

    Route Add(string method, string path, Func<Player, Form, object?> handler, bool open = false)
    {
        var whole = WholePath(path);
        var route = new Route(whole, Envelope.Short, handler) { IsOpen = open };
        Server.Calls.Add(method, route);
        return route;
    }

    static Func<Player, Form, object?> WithoutData(Action<Player, Form> handler) => (player, form) =>
    {
        handler(player, form);
        return null;
    };
}
