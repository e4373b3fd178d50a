using System.Net;
using System.Runtime.ExceptionServices;
using Microsoft.Data.Sqlite;
using Strivane.Wire;

namespace Strivane.Server.Tests;

/// <summary>
/// A server in memory and in made-up time. What a handler throws, other than a refusal, is thrown again at the end of the step;
/// and at the end of the test every purse must equal its ledger.
/// </summary>
public class TestServer : IDisposable
{
    public const double StepTime = 1 / 60.0;

    readonly List<ClientLine> bareLines = [];
    readonly List<ServerLine> lines = [];
    readonly List<VoiceLine> voiceLines = [];
    readonly List<Action> unanswered = [];
    readonly ServerParts parts;
    readonly Action<GameServer>? setUp;
    DateTime clock = new(2031, 3, 4, 12, 0, 0, DateTimeKind.Utc);
    Exception? failed;

    /// <param name="setUp">Done at each start of the server, such as adding a feature that only the test has.</param>
    public TestServer(Action<GameServer>? setUp = null, ServerParts? parts = null)
    {
        // Ids decide in which order records are listed. A store that a test brings may hold those of an earlier server.
        var ids = new Random(1);
        parts ??= new() { NewId = () => ids.GetHexString(24, lowercase: true) };
        this.parts = parts with
        {
            Store = parts.Store,
            Log = Log.Add,
            Random = new(1),
            Country = "",
            NetworkAddress = () => NetworkAddress,
        };
        this.setUp = setUp;
        Server = Begin();
    }

    public GameServer Server { get; private set; }
    public Switches Switches => Server.Switches;
    public DateTime Now => clock + Switches.Ahead;
    /// <summary>How many seconds have been played since the beginning.</summary>
    public double Seconds { get; private set; }

    public bool Running { get; private set; } = true;

    /// <summary>Its machine sleeps: it does nothing, and what is asked of it waits.</summary>
    public bool IsAsleep { get; set; }

    /// <summary>By which other machines reach it; null while it listens to its own only.</summary>
    public IPAddress? NetworkAddress { get; set; } = IPAddress.Parse("192.168.1.20");

    /// <summary>For a test of what the server does when something throws: that is then only logged.</summary>
    public bool Forgiving { get; set; }

    /// <summary>The server's disk refuses whatever is to be stored. That isn't thrown.</summary>
    public bool IsDiskFull
    {
        get;
        set
        {
            field = value;
            Server.Store.Database.Run($"PRAGMA query_only = {value}");
        }
    }

    /// <summary>The disk is full again and again: for so many seconds of every so many.</summary>
    public (double Seconds, double Every)? DiskFills { get; set; }

    public List<string> Log { get; } = [];

    /// <summary>Every call that has reached the server.</summary>
    public List<Request> Requests { get; } = [];

    /// <summary>The address of every line that has been opened, with its query.</summary>
    public List<Uri> Dialled { get; } = [];

    /// <summary>How many calls have come whose path ends so.</summary>
    public int Asked(string path) => Requests.Count(request => request.Path.EndsWith(path, StringComparison.Ordinal));

    /// <summary>A player as the server has him now; to change him, use <see cref="Change"/>.</summary>
    public Player this[string id] => Server.Do(() => Server.Players[id]);

    public void Change(string id, Action<Player> change) => Server.Do(() => change(Server.Players[id]));

    /// <summary>A new player with a token, who speaks the bare wire. He connects when he first emits, or is told to.</summary>
    public TestClient Join(string name = "Ann") => Server.Do(() =>
    {
        var player = Server.Players.Create();
        player.Name = name;
        return Client(Server.Tokens.Issue(player, $"device of {player.Id}"), player.Id);
    });

    /// <summary>A client with any token, or none.</summary>
    public TestClient Client(string token = "", string id = "") => new(this, token, id);

    /// <summary>Steps a client's line from now on, as long as it is open.</summary>
    internal void Attend(ClientLine line) => bareLines.Add(line);

    public void Step(int steps = 1)
    {
        for (; steps > 0; steps--)
        {
            clock = clock.AddSeconds(StepTime);
            Seconds += StepTime;
            if (DiskFills is { } fills && IsDiskFull != Seconds % fills.Every < fills.Seconds) IsDiskFull = !IsDiskFull;
            if (Running && !IsAsleep) StepServer();
            StepClients();
            Rethrow();
        }
    }

    public void Wait(double seconds) => Step((int)Math.Ceiling(seconds / StepTime - 0.01));

    public void Until(Func<bool> holds, double seconds = 30, string failure = "It didn't happen")
    {
        for (var steps = (int)(seconds / StepTime); !holds(); steps--)
        {
            if (steps <= 0) throw new TimeoutException($"{failure} within {seconds} seconds of made-up time");
            Step();
        }
    }

    /// <summary>Moves all clocks at once, without playing the time between.</summary>
    public void Advance(TimeSpan time)
    {
        Switches.Advance(time);
        Step();
    }

    /// <summary>Kills the server: its lines end, and the calls that it hasn't answered fail.</summary>
    public void Stop()
    {
        Running = false;
        foreach (var line in lines) line.Close();
        EndVoiceLines();
        foreach (var fail in unanswered) fail();
        lines.Clear();
        unanswered.Clear();
    }

    /// <summary>A new server on what the former one has stored.</summary>
    public virtual void Restart()
    {
        Stop();
        clock = Now;
        Server = Begin();
        Running = true;
    }

    /// <summary>Brings a call to the server; the answer is null if that doesn't run, or dies first.</summary>
    public void Take(Request request, Action<Response?> respond)
    {
        void Fail() => respond(null);
        if (!Running)
        {
            Fail();
            return;
        }
        Action fail = Fail;
        Requests.Add(request);
        unanswered.Add(fail);
        Server.Take(request, response =>
        {
            unanswered.Remove(fail);
            respond(response);
        });
    }

    /// <summary>The client's end of a new line; <paramref name="sender"/> is that of <see cref="Request.Sender"/>.</summary>
    public MemoryTransport Dial(Uri address, string sender = "")
    {
        if (!Running) return MemoryTransport.Nowhere();
        Dialled.Add(address);
        var (near, far) = MemoryTransport.Pair();
        lines.Add(new(far, address));
        Server.Take(lines[^1], sender);
        return near;
    }

    /// <summary>Leads a client's voice line into its room, or ends it.</summary>
    public void Dial(VoiceLine line, string token, string channel)
    {
        if (!Running) line.End("Nobody answers there");
        else if (Server.Admit(token, channel) is not { } seat) line.End(VoiceLine.Refused);
        else
        {
            voiceLines.Add(line.Pair());
            seat(voiceLines[^1]);
        }
    }

    /// <summary>Drops the notes of what has come, been logged or never been answered, for runs that measure memory.</summary>
    public virtual void Forget()
    {
        Log.Clear();
        Requests.Clear();
        Dialled.Clear();
        unanswered.Clear();
        voiceLines.RemoveAll(line => line.IsOver);
    }

    public void EndVoiceLines() => voiceLines.ForEach(line => line.End());

    public virtual void Dispose()
    {
        using var store = parts.Store;
        Rethrow();
        var boards = Log.Where(line => !Forgiving && line.StartsWith(Matches.BoardsDiffer, StringComparison.Ordinal));
        string[] faults = [.. Server.Do(Server.Players.Audit), .. boards];
        if (faults.Length > 0) throw new InvalidOperationException(string.Join('\n', faults));
        GC.SuppressFinalize(this);
    }

    protected virtual void StepClients()
    {
        bareLines.RemoveAll(line => line.IsClosed);
        bareLines.ForEach(line => line.Step(StepTime));
    }

    void StepServer()
    {
        lines.RemoveAll(line => line.IsClosed);
        lines.ForEach(Server.Read);
        Server.Step(clock);
    }

    GameServer Begin()
    {
        var server = new GameServer(parts, clock);
        server.Failed += fault => failed ??= Forgiving || (IsDiskFull && fault is SqliteException) ? null : fault;
        setUp?.Invoke(server);
        server.Step(clock);
        return server;
    }

    void Rethrow()
    {
        var fault = failed;
        if (fault == null) return;
        failed = null;
        ExceptionDispatchInfo.Throw(fault);
    }
}
