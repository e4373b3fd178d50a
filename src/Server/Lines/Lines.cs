using System.Text;
using Strivane.Wire;

namespace Strivane.Server;

/// <summary>The way of a line: who is let in, the events that come on it, the pushes that leave. A player has one of each kind.</summary>
sealed class Lines(GameServer server, Desk desk)
{
    // Many lines are looked after together, so that their pings don't each wake the desk.
    const double ShortestRound = 0.25;

    /// <summary>So many messages are read from a line when its turn comes.</summary>
    const int MostOfALine = 4;

    /// <summary>A line that asks to be let in, or ends, counts for so many messages more.</summary>
    const int CostOfComingOrGoing = 6;

    static readonly TimeSpan round = TimeSpan.FromSeconds(0.01);

    readonly Dictionary<ServerLine, PlayerLine> all = [];
    readonly Dictionary<(string Player, LineKind Kind), PlayerLine> admitted = [];
    readonly ReadingTurns turns = new();
    DateTime ownersNow;
    DateTime? nextRound;
    DateTime roundBegan;

    public Dictionary<(LineKind Kind, string Name), Route> Routes { get; } = [];

    /// <summary>By the owner's clock: when a ping or a time limit is due, or more waits to be read.</summary>
    public DateTime? NextRound => turns.Waiting > 0 ? roundBegan + round : nextRound;

    public PlayerLine? Of(string player, LineKind kind) => admitted.GetValueOrDefault((player, kind));
    public IEnumerable<PlayerLine> All(LineKind kind) => admitted.Values.Where(line => line.Kind == kind);

    public void Take(ServerLine wire, string sender)
    {
        var line = all[wire] = new(wire, sender);
        wire.Asked += () => desk.Add("a connection", () => Admit(line), _ => desk.Tell(wire.Close));
        wire.Heard += heard => Hear(line, heard);
        wire.Closed += () =>
        {
            all.Remove(wire);
            desk.Add("a disconnection", () => Dismiss(line));
        };
        Read(line);
    }

    public void Read(ServerLine wire)
    {
        if (!all.TryGetValue(wire, out var line)) return;
        // Who has hung up before he was let in needs no turn.
        if (wire.IsOpening) ReadSome(line, most: 0);
        if (!wire.IsClosed) Read(line);
    }

    /// <summary>
    /// Turns what has arrived into work for the desk. Of much from one address or region, the rest waits for the next steps.
    /// </summary>
    public void Step(DateTime now)
    {
        ownersNow = now;
        if (nextRound <= now)
        {
            nextRound = null;
            foreach (var line in all.Values)
            {
                // However late its turn comes, the pings go on.
                ReadSome(line, most: 0);
                Read(line);
            }
        }
        if ((now - roundBegan).Duration() >= round)
        {
            roundBegan = now;
            turns.BeginRound();
        }
        List<PlayerLine> halfRead = [];
        turns.Give(GiveTurn);
        halfRead.ForEach(Read);

        int GiveTurn(PlayerLine line)
        {
            line.IsToRead = false;
            var (wasOpening, wasOpen) = (line.Wire.IsOpening, line.Wire.IsOpen);
            var most = line.Sender == "" ? int.MaxValue : MostOfALine;
            var count = ReadSome(line, most);
            if (count >= most) halfRead.Add(line);
            var comesOrGoes = (wasOpening && count > 0) || (wasOpen && line.Wire.IsClosed);
            return comesOrGoes ? count + CostOfComingOrGoing : count;
        }
    }

    public void Push(string player, LineKind kind, string name, object? whole)
    {
        var line = Of(player, kind);
        if (line == null) return;
        var json = Json.Write(whole);
        var hitch = server.Switches.Meet(name, player, pushed: true);
        if (hitch is not { Drops: true }) desk.Tell(Hitch.OnTheWay(hitch, desk, () => line.Wire.Emit(name, Leaving(json, line))));
    }

    /// <summary>After what has been pushed so far.</summary>
    public void Close(string player)
    {
        foreach (var kind in Enum.GetValues<LineKind>())
            if (Of(player, kind) is { } line) Dismiss(line);
    }

    void Read(PlayerLine line)
    {
        if (line.IsToRead) return;
        line.IsToRead = true;
        turns.Await(line);
    }

    int ReadSome(PlayerLine line, int most)
    {
        var count = line.Wire.Step(Math.Max(0, (ownersNow - (line.ReadAt ?? ownersNow)).TotalSeconds), most);
        line.ReadAt = ownersNow;
        Plan(line);
        return count;
    }

    void Plan(PlayerLine line)
    {
        var due = ownersNow.AddSeconds(Math.Max(ShortestRound, line.Wire.Due));
        if (!line.Wire.IsClosed && !(nextRound <= due)) nextRound = due;
    }

    // A refusal logs the player out, so only a token that is nobody's gets one. A closed line makes the game come again.
    void Admit(PlayerLine line)
    {
        var token = line.Wire.Query.GetValueOrDefault("token", "");
        var player = server.Tokens.Owner(token);
        if (token == "" || server.Switches.Meet(EventLine.Connect, player?.Id) != null) desk.Tell(line.Wire.Close);
        else if (player == null) desk.Tell(() => line.Wire.Refuse("""{"message":"auto_logout"}"""));
        else
        {
            server.Guests.Meet(player);
            line.Player = player.Id;
            if (Of(player.Id, line.Kind) is { } former) Dismiss(former);
            desk.Tell(line.Wire.Accept);
            desk.Tell(() => Plan(line));
            desk.Then(() => admitted[(line.Player, line.Kind)] = line);
            TellFeatures(line, hasCome: true);
        }
    }

    void Dismiss(PlayerLine line)
    {
        if (Of(line.Player, line.Kind) != line) return;
        desk.Tell(line.Wire.Close);
        desk.IfUnstored(line.Wire.Close);
        desk.Then(() => admitted.Remove((line.Player, line.Kind)));
        TellFeatures(line, hasCome: false);
    }

    // Each as a piece of work of its own: one feature's fault mustn't keep a player from all the others.
    // Each piece writes the whole player to see whether he has changed, so the many features that don't listen get none.
    void TellFeatures(PlayerLine line, bool hasCome) => desk.Then(() =>
    {
        foreach (var feature in server.Features.Where(feature => feature.Kind == line.Kind))
        {
            Action<Player, PlayerLine> ear = hasCome ? feature.Connected : feature.Disconnected;
            if (ear.Method.DeclaringType != typeof(Feature))
                desk.Add(feature.GetType().Name, hasCome ? Greet : desk.Surely(Tell), static _ => { });

            void Tell() => ear(server.Players[line.Player], line);

            // Who hasn't heard what he should hear first must come again.
            void Greet()
            {
                desk.IfUnstored(line.Wire.Close);
                Tell();
            }
        }
    });

    void Hear(PlayerLine line, LineEvent heard)
    {
        var route = Routes.GetValueOrDefault((line.Kind, heard.Name));
        var hitch = server.Switches.Meet(heard.Name, line.Player);
        if (hitch is { Drops: true }) return;
        var isSure = route is { IsSure: true };
        desk.Add(route?.Name ?? "an unknown event", isSure ? desk.Surely(Handle) : Handle, Fail);

        void Handle()
        {
            if (hitch?.Answer is { } made) Send(made.Body);
            else if (route == null) throw new Refused("no such event") { Status = 404 };
            else Acknowledge(route.Envelope.Wrap(server.Handle(route, server.Players[line.Player], FormOf(line, heard, route))));
        }

        void Fail(Exception fault)
        {
            if (!isSure || fault != Desk.Unstored) Acknowledge(Refused.For(fault).In(route?.Envelope ?? Envelope.Long));
        }

        void Acknowledge(object? whole)
        {
            if (heard.Answer != null) Send(whole == null ? null : Json.Write(whole));
        }

        void Send(byte[]? json) =>
            desk.TellFirst(Hitch.OnTheWay(hitch, desk, () => heard.Answer?.Invoke(json == null ? null : Leaving(json, line))));
    }

    Form FormOf(PlayerLine line, LineEvent heard, Route route)
    {
        var fields = Fields.AddJson([], heard.Json ?? "{}", out var json, route.Listed);
        return new(line.Query.Request, fields) { Line = line, Whole = json, Asked = server.Asked };
    }

    string Leaving(byte[] json, PlayerLine line) => Encoding.UTF8.GetString(server.WithBalances(json, line.Player));
}
