using Microsoft.Data.Sqlite;
using Strivane.Wire;

namespace Strivane.Server;

/// <summary>
/// The whole server, without a thread, a socket or a clock of its own. Its owner hands it calls and lines and steps it, all on one
/// thread: the host in the program, and a test in made-up time.
/// </summary>
public sealed class GameServer
{
    /// <summary>Of what a player does that stays on the disk for good, such as a payment. No game comes near it.</summary>
    static readonly Pace lasting = new(AtOnce: 200, Seconds: 10);

    readonly List<Feature> features = [];
    DateTime? nextTending;

    /// <summary>Starts on whatever the store holds; <paramref name="now"/> is the owner's clock, in UTC.</summary>
    public GameServer(ServerParts parts, DateTime now)
    {
        Parts = parts;
        Store = parts.Store;
        Store.Forget();
        Dice = new(parts.Random);
        Desk = new(Store, Report) { Now = now };
        Players = new(this);
        Tokens = new(this);
        Guests = new(this);
        Switches = new(this);
        Calls = new(this, Desk);
        Lines = new(this, Desk);
        features.AddRange(Server.Features.Of(this));
        foreach (var feature in features) Do(feature.Open);
    }

    public ServerParts Parts { get; }
    public Store Store { get; }
    public Players Players { get; }
    public Tokens Tokens { get; }
    public Guests Guests { get; }
    public Dice Dice { get; }
    public Switches Switches { get; }

    /// <summary>The server's only clock, in UTC.</summary>
    public DateTime Now => Desk.Now;

    /// <summary>By the owner's clock: when to step next, if nothing is handed in before.</summary>
    public DateTime? NextDue => ((DateTime?[])[Desk.NextDue - Switches.Ahead, Lines.NextRound, nextTending - Switches.Ahead]).Min();

    /// <summary>Told what a piece of work threw, other than a refusal. The server goes on.</summary>
    public event Action<Exception>? Failed;

    internal Desk Desk { get; }
    internal Calls Calls { get; }
    internal Lines Lines { get; }
    internal IReadOnlyList<Feature> Features => features;

    /// <summary>See <see cref="Form.Asked"/>.</summary>
    internal Action<string, Type>? Asked { get; set; }

    /// <summary>Takes a call. It is answered in a step, unless a switch drops it.</summary>
    public void Take(Request request, Action<Response> respond) => Take(new ReadRequest(request), respond);

    /// <summary>The same, for an owner who has read the request on another thread.</summary>
    public void Take(ReadRequest request, Action<Response> respond) => Calls.Take(request, respond);

    /// <summary>Takes a line that has just been opened; <paramref name="sender"/> is that of <see cref="Request.Sender"/>.</summary>
    public void Take(ServerLine line, string sender = "") => Lines.Take(line, sender);

    /// <summary>Decides on a voice line: what seats it in its room, on any thread; or null, if it isn't let in.</summary>
    public Action<VoiceLine>? Admit(string token, string channel) => Do(() => Get<Voices>().Admit(token, channel));

    /// <summary>Something has arrived on this line, or it has ended: the next step reads it. Pings need no such call.</summary>
    public void Read(ServerLine line) => Lines.Read(line);

    /// <summary>Does all that waits or is due, stores it, and then answers.</summary>
    public void Step(DateTime now)
    {
        Desk.Now = now + Switches.Ahead;
        Lines.Step(now);
        Desk.Step();
        nextTending = Store.Tend(Now);
    }

    /// <summary>The way in from outside a handler: one piece of work, done at once and stored with the next step.</summary>
    public void Do(Action work) => Desk.Do(work);

    public T Do<T>(Func<T> work)
    {
        T result = default!;
        Desk.Do(() => result = work());
        return result;
    }

    /// <summary>A feature, for another one that needs its operations.</summary>
    public T Get<T>() where T : Feature => features.OfType<T>().First(feature => feature.GetType() == typeof(T));

    /// <summary>Adds a feature that isn't on the list, such as a test's.</summary>
    public T Add<T>(T feature) where T : Feature
    {
        features.Add(feature);
        Do(feature.Open);
        return feature;
    }

    /// <summary>Does what a player asks for by a call or an event.</summary>
    internal object? Handle(Route route, Player player, Form form)
    {
        var answer = route.Handle(player, form);
        if (player.GoesAt != null) Guests.Meet(player, hasActed: player.HasUnbooked || Store.Changed);
        var isPaced = form.Request.Sender != "" && !route.IsSure;
        if (isPaced && (player.HasUnbooked || Store.HasLasting))
            player.StoredUntil = lasting.Next(player.StoredUntil, Now) ?? throw new Refused("too much at once") { Status = 429 };
        return answer;
    }

    internal byte[] WithBalances(byte[] json, string? player) =>
        LiveBalances.Fill(json, () => player == null ? null : Store.Glance<Player>(player));

    void Report(string work, Exception fault)
    {
        // The database's own words say enough: it is full, or can't be read.
        Parts.Log($"Error in {work}: {(fault is SqliteException ? fault.Message : fault)}");
        Failed?.Invoke(fault);
    }
}
