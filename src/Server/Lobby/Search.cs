namespace Strivane.Server;

/// <summary>
/// The search for an opponent. A request is a ticket; equal tickets make a match, and who waits in vain gets a house player.
/// </summary>
class Search(GameServer server) : Feature(server), IHoldsPlayers
{
    // A game gives up 39 seconds after its request. What it sends then looks like one of its polls, so the server counts, too.
    const double TicketLife = 38;

    /// <summary>Seconds that people are waited for, and that they are where nobody is there who could come.</summary>
    public const double UntilHouse = 6, UntilHouseAlone = 1;

    readonly OrderedDictionary<string, Ticket> tickets = [];

    public IEnumerable<Terms> Present => tickets.Values.Select(ticket => ticket.Terms);

    protected virtual Matches Matches => field ??= Server.Get<OneAgainstOne>();
    Lobbies Lobbies => field ??= Server.Get<Lobbies>();

    public override void Open()
    {
        On("joinGameV1", Join).In(Envelope.Bare);
        On("exitLobbyV2", Poll).In(Envelope.Bare);
    }

    /// <summary>
    /// Begins the match of a waiting player, with house players in the seats that nobody waits for. False if he has no ticket.
    /// </summary>
    public bool SeatHouse(string player)
    {
        if (!tickets.TryGetValue(player, out var ticket)) return false;
        var holder = Holder(ticket);
        if (holder == null) End(player);
        else
        {
            List<Player> party = [holder, .. Others(holder, ticket.Terms)];
            while (party.Count < ticket.Terms.Seats) party.Add(Server.Get<HousePlayers>().Hire(holder, ticket.Terms, party));
            Begin(ticket.Terms, party);
        }
        return true;
    }

    protected internal override void Disconnected(Player player, PlayerLine line) => End(player.Id);

    /// <summary>A player's ticket, if he has one, counts no more.</summary>
    public void End(string player) => Then(() =>
    {
        if (!tickets.Remove(player, out var ticket)) return;
        IfUnstored(() => tickets.TryAdd(player, ticket));
        Lobbies.Recount();
    });

    protected virtual object Join(Player player, Form form)
    {
        Lobbies.CheckVersion(form);
        var terms = TermsOf(form);

        // His game has forgotten the match, or never heard of it: he goes back there, and pays nothing twice.
        if (Matches.RunningOf(player) is { } running)
        {
            Matches.Rejoin(running, player);
            return Waiting(running.Id);
        }
        if (Lobbies.Obstacle(player, terms) is { } obstacle) throw new Refused(obstacle);

        End(player.Id);
        List<Player> party = [.. Others(player, terms), player];
        if (party.Count == terms.Seats)
        {
            // His game goes on searching, whatever it is told of the server's troubles.
            var id = player.Id;
            IfUnstored(() => Hold(id, terms));
            return Waiting(Begin(terms, party).Id);
        }
        var ticket = Hold(player.Id, terms);
        TellWaiting(ticket.Id, terms, party);
        return Waiting(ticket.Id);
    }

    protected virtual Terms TermsOf(Form form) => Lobbies.TermsOf(form);

    /// <summary>Somebody has joined those who wait for these terms, and they are still too few.</summary>
    protected virtual void TellWaiting(string id, Terms terms, List<Player> party) { }

    // A game polls only while it knows of no opponent: if his match has begun, the news was lost.
    object Poll(Player player, Form form)
    {
        var match = Matches.RunningOf(player);
        if (match == null) return new { status = Status.Finished, _id = "" };
        if (Now > match.BegunAt.AddSeconds(1)) Matches.Rejoin(match, player);
        return new { status = Status.Running, _id = match.Id };
    }

    /// <summary>Those who have waited longest for the same terms as this player, as many as there are other seats at most.</summary>
    IEnumerable<Player> Others(Player player, Terms terms) => tickets.Values
        .Where(ticket => ticket.Terms == terms && ticket.Player != player.Id)
        .Select(Holder)
        .OfType<Player>()
        .Take(terms.Seats - 1);

    /// <summary>Null if he can't sit down any more: he may have spent the fee meanwhile, or begun another match.</summary>
    Player? Holder(Ticket ticket)
    {
        var player = Store.FindWhole<Player>(ticket.Player);
        return player != null && Lobbies.Obstacle(player, ticket.Terms) == null ? player : null;
    }

    OnlineMatch Begin(Terms terms, List<Player> party)
    {
        foreach (var player in party) End(player.Id);
        return Matches.Begin(terms, party);
    }

    void WhileHeld(Ticket ticket, double seconds, Action work) => After(seconds, () =>
    {
        if (tickets.GetValueOrDefault(ticket.Player) == ticket) work();
    });

    Ticket Hold(string player, Terms terms)
    {
        var ticket = new Ticket(Server.Parts.NewId(), player, terms);
        Then(() => tickets[player] = ticket);
        Lobbies.Recount();
        WhileHeld(ticket, TicketLife, () => End(player));
        WhileHeld(ticket, Lobbies.HasOthers(player) ? UntilHouse : UntilHouseAlone, () =>
        {
            if (Server.Switches.HouseIsOpen) SeatHouse(player);
        });
        return ticket;
    }

    static object Waiting(string id) => Envelope.Long.Wrap(new Reply(new { _id = id, status = Status.Waiting }) { Flag = "" })!;

    sealed record Ticket(string Id, string Player, Terms Terms);
}
