namespace Strivane.Server;

/// <summary>The search for an opponent. A request is a ticket; equal tickets make a match, and who waits in vain gets a house player.</summary>
sealed class Search(GameServer server) : Feature(server), IHoldsPlayers
{
    // The game gives up 39 seconds after its request, and doesn't say so in any way that could be told from its polls.
    const double TicketLife = 38, UntilHouse = 6;

    readonly OrderedDictionary<string, Ticket> tickets = [];

    public IEnumerable<Terms> Present => tickets.Values.Select(ticket => ticket.Terms);

    Matches Matches => field ??= Server.Get<OneAgainstOne>();
    Lobbies Lobbies => field ??= Server.Get<Lobbies>();

    public override void Open()
    {
        On("joinGameV1", Join);
        On("exitLobbyV2", Poll).In(Envelope.Bare);
    }

    /// <summary>Begins the match of a waiting player, with house players in the seats that nobody waits for. False if he has no ticket.</summary>
    public bool SeatHouse(string player)
    {
        if (!tickets.TryGetValue(player, out var ticket)) return false;
        if (Holder(ticket) is not { } holder) End(player);
        else
        {
            var party = Gather(holder, ticket.Terms);
            while (party.Count < ticket.Terms.Seats) party.Add(Server.Get<HousePlayers>().Hire(holder, ticket.Terms));
            Begin(ticket.Terms, party);
        }
        return true;
    }

    protected internal override void Disconnected(Player player, PlayerLine line) => End(player.Id);

    object Join(Player player, Form form)
    {
        Lobbies.CheckVersion(form);
        var terms = Lobbies.TermsOf(form);

        // His game has forgotten the match, or never heard of it: he goes back there, and pays nothing twice.
        if (Matches.RunningOf(player) is { } running)
        {
            Matches.Rejoin(running, player);
            return Waiting(running.Id);
        }
        if (Lobbies.Obstacle(player, terms) is { } obstacle) throw new Refused(obstacle);

        End(player.Id);
        var party = Gather(player, terms);
        if (party.Count == terms.Seats) return Waiting(Begin(terms, party).Id);

        var ticket = new Ticket(Matches.NewId(), player.Id, terms);
        Then(() => tickets[player.Id] = ticket);
        Lobbies.Recount();
        WhileHeld(ticket, TicketLife, () => End(ticket.Player));
        WhileHeld(ticket, UntilHouse, () =>
        {
            if (Server.Switches.HouseIsOpen) SeatHouse(ticket.Player);
        });
        return Waiting(ticket.Id);
    }

    // A game polls only while it knows of no opponent: if his match has begun, the news was lost.
    object Poll(Player player, Form form)
    {
        if (Matches.RunningOf(player) is not { } match) return new { status = Status.Finished, _id = "" };
        if (Now > match.BegunAt.AddSeconds(1)) Matches.Rejoin(match, player);
        return new { status = Status.Running, _id = match.Id };
    }

    /// <summary>The player and those who have waited longest for the same terms, as many as there are seats at most.</summary>
    List<Player> Gather(Player player, Terms terms) =>
    [
        .. tickets.Values.Where(ticket => ticket.Terms == terms && ticket.Player != player.Id).Select(Holder).OfType<Player>().Take(terms.Seats - 1),
        player,
    ];

    // He may have spent the fee meanwhile, or begun another match.
    Player? Holder(Ticket ticket) => Players.Find(ticket.Player) is { } player && Lobbies.Obstacle(player, ticket.Terms) == null ? player : null;

    OnlineMatch Begin(Terms terms, List<Player> party)
    {
        foreach (var player in party) End(player.Id);
        return Matches.Begin(terms, party);
    }

    void End(string player) => Then(() =>
    {
        if (tickets.Remove(player)) Lobbies.Recount();
    });

    void WhileHeld(Ticket ticket, double seconds, Action work) => After(seconds, () =>
    {
        if (tickets.GetValueOrDefault(ticket.Player) == ticket) work();
    });

    static Reply Waiting(string id) => new(new { _id = id, status = Status.Waiting }) { Flag = "" };

    sealed record Ticket(string Id, string Player, Terms Terms);
}
