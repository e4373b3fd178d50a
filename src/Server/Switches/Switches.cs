using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Strivane.Server;

/// <summary>
/// Makes things go wrong, or just so, for tests. A name is an event's, in either direction, or the end of a path ("/get_economy"),
/// or "*" for all. A hitch meets the next one of that name, or so many; of one player, or of anybody.
/// Any hitch on "connect" closes a line that asks to be let in.
/// </summary>
public sealed partial class Switches(GameServer server)
{
    public const int Always = int.MaxValue;

    readonly List<Trap> traps = [];

    /// <summary>How far the server's clock is ahead of its owner's.</summary>
    public TimeSpan Ahead { get; private set; }

    /// <summary>It is lost on its way.</summary>
    public void Drop(string name, string? player = null, int times = 1) => Lay(name, player, times, new() { Drops = true });

    /// <summary>It is done, but the answer is lost.</summary>
    public void DropAnswer(string name, string? player = null, int times = 1) => Lay(name, player, times, new() { Answers = 0 });

    /// <summary>It is done once, and the answer comes twice.</summary>
    public void Twice(string name, string? player = null, int times = 1) => Lay(name, player, times, new() { Answers = 2 });

    /// <summary>It is done, and the answer comes late.</summary>
    public void Delay(string name, double seconds, string? player = null, int times = 1) =>
        Lay(name, player, times, new() { Delay = seconds });

    /// <summary>It isn't done, and gets any status and text; an event gets only the text.</summary>
    public void Answer(string name, int status, string text = "", string? player = null, int times = 1)
    {
        var type = text.StartsWith('<') ? "text/html" : Response.JsonType;
        Lay(name, player, times, new() { Answer = new(status, Encoding.UTF8.GetBytes(text), type) });
    }

    /// <summary>Takes away the hitches that still wait.</summary>
    public void Clear() => traps.Clear();

    /// <summary>Lays a part of a configuration over this server's own. Games get it with their next profile.</summary>
    public void Configure(object values) => server.Get<RemoteConfiguration>().Change(JsonNode.Parse(Json.Write(values))!.AsObject());

    /// <summary>Closes a player's lines.</summary>
    public void Cut(string player) => server.Do(() => server.Lines.Close(player));

    /// <summary>Sends anything as an event, envelope and all: an object, or a text of JSON.</summary>
    public void Push(string player, string name, object whole, LineKind on = LineKind.Main) =>
        server.Do(() => server.Lines.Push(player, on, name, whole is string json ? JsonNode.Parse(json) : whole));

    /// <summary>Sets a field of a player by its path, such as "wheel.next". Coins and cash go through the ledger.</summary>
    public void Set(string player, string field, object? value) => server.Do(() =>
    {
        var before = server.Players[player];
        before.Book(server.Store, server.Now);
        var given = JsonElement.Parse(Json.Write(value));
        if (Same(field, "coins")) before.Pay("switch", given.GetInt32() - (long)before.Coins);
        else if (Same(field, "cash")) before.Pay("switch", 0, given.GetInt32() - (long)before.Cash);
        else server.Store.Put(player, With(before, field.Split('.'), JsonNode.Parse(given.GetRawText())));
    });

    /// <summary>Moves the server's clock; what falls due is done in the next step.</summary>
    public void Advance(TimeSpan time)
    {
        Ahead += time;
        server.Desk.Now += time;
    }

    /// <summary>What the dice will show next.</summary>
    public void Roll(params int[] numbers) => Array.ForEach(numbers, server.Dice.Ready.Enqueue);

    /// <summary>Whether house players come by themselves; without them a lonely search finds nobody.</summary>
    public bool HouseIsOpen { get; set; } = true;

    /// <summary>Gives a searching player a house player at once.</summary>
    public void Seat(string player) => server.Do(() =>
    {
        if (!server.Features.OfType<Search>().Any(search => search.SeatHouse(player))) throw new Refused("this player isn't searching");
    });

    /// <summary>The hitch that waits for this call or event, if any.</summary>
    internal Hitch? Meet(string name, string? player, bool pushed = false)
    {
        if (traps.Count == 0) return null;
        var trap = traps.Find(trap => trap.Catches(name) && (trap.Player ?? player) == player && !(pushed && trap.Hitch.Answer != null));
        if (trap != null && --trap.Times <= 0) traps.Remove(trap);
        return trap?.Hitch;
    }

    void Lay(string name, string? player, int times, Hitch hitch) => traps.Add(new(name, player, hitch) { Times = times });

    static Player With(Player player, string[] path, JsonNode? value)
    {
        var whole = JsonNode.Parse(Records.Write(player, stored: true), new() { PropertyNameCaseInsensitive = true })!;
        var outer = path[..^1].Aggregate(whole, (node, name) => node[name] ??= new JsonObject());
        if (!whole.AsObject().ContainsKey(path[0])) throw new Refused($"a player has no field {path[0]}");
        outer[path[^1]] = value;
        return Records.Read<Player>(JsonElement.Parse(whole.ToJsonString()));
    }

    static bool Same(string one, string other) => one.Equals(other, StringComparison.OrdinalIgnoreCase);

    sealed record Trap(string Name, string? Player, Hitch Hitch)
    {
        public int Times;

        public bool Catches(string name)
        {
            if (Name.StartsWith('/') && name.EndsWith(Name, StringComparison.Ordinal)) return true;
            return Name == "*" || Name == name;
        }
    }
}
