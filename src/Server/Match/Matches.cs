namespace Strivane.Server;

/// <summary>
/// The matches on one kind of line, for two seats or four, from the fees to the rematch. It has no rules of its own: each turn goes
/// to a <see cref="MatchJudge"/> made from the stored board. A derived class says who hears what, and in which words.
/// </summary>
abstract partial class Matches(GameServer server) : Feature(server), IHoldsPlayers
{
    /// <summary>Seconds from the join record to the first clock, at most.</summary>
    protected const double LoadingTime = 8;

    /// <summary>Seconds for which its opening banner covers the board of a game that has just laid its table.</summary>
    const double OpeningTime = 2;

    /// <summary>The same for a game that goes back into its match.</summary>
    const double ResumingTime = 3;

    /// <summary>How the ledger calls the price of a seat.</summary>
    const string Fee = "fee";

    /// <summary>Seconds for which a stored match waits, after the server's start, for one of its players.</summary>
    const double ResumeWithin = 600;

    // All that isn't stored of the running matches.
    readonly Dictionary<string, Sitting> sittings = [];

    public IEnumerable<Terms> Present =>
        sittings.Values.SelectMany(sitting => sitting.People.Where(player => LineOf(player) != null).Select(_ => sitting.Terms));

    Lobbies Lobbies => field ??= Server.Get<Lobbies>();
    HousePlayers House => field ??= Server.Get<HousePlayers>();

    public override void Open()
    {
        On("updatePosition", UpdatePosition).OrAsList("gameId", "x", "y", "angle", "power");
        On("gameSync", Report);
        On("getGameSync", Resync);
        On("resumeGame", Resume);
        On("isRunning", IsRunning);
        On("inGameGift", SendGift).In(Envelope.Bare);
        On("playAgainV1", PlayAgain).In(Envelope.Bare);
        TakeUp<OnlineMatch>(match =>
        {
            if (match.Kind == Kind) Recover(match);
        }, Store.Remove<OnlineMatch>);
    }

    /// <summary>Takes the fees and seats the players in this order. Refuses if one of them can't sit down.</summary>
    /// <param name="breakingSide">By the toss, unless it is said.</param>
    /// <param name="id">A new one, unless the games know the match by one already.</param>
    public OnlineMatch Begin(Terms terms, IReadOnlyList<Player> players,
        int? breakingSide = null, double loadingTime = LoadingTime, string? id = null)
    {
        id ??= Server.Parts.NewId();
        foreach (var player in players)
        {
            Lobbies.Seat(player, terms, Fee);
            player.LastGame = new(id, Status.Running, terms.GameType);
        }
        var side = breakingSide ?? Dice.Next(Seats.Sides);
        if (side != 0 && RefereeOf(terms).SeatsBreakerFirst)
        {
            players = [players[1], players[0]];
            side = 0;
        }
        Entrant[] entrants = [.. players.Select(player => new Entrant(player.Id, player.EquippedStriker())
        {
            House = player.House,
            CutAt = player.House == null && LineOf(player.Id) == null ? Now : null,
        })];
        var judge = new MatchJudge(MatchRules.Settings(terms, entrants, side));
        var match = Store.Put(id, new OnlineMatch
        {
            Id = id,
            Kind = Kind,
            Terms = terms,
            BegunAt = Now,
            Entrants = entrants,
            Board = judge.Store(),
            Shooter = judge.Shooter,
        });
        PushAll(match, "joinGameV1", JoinRecord(match));
        AwaitTables(match, new([.. match.People().Select(entrant => entrant.Id)], Now.AddSeconds(loadingTime)));
        Lobbies.Recount();
        House.Greet(this, match, loadingTime);
        return match;
    }

    /// <summary>The match that a player sits in.</summary>
    public OnlineMatch? RunningOf(Player player) => player.LastGame.IsRunning ? Look(player.LastGame.Id) : null;

    /// <summary>If damage has taken the match that a player sits in, he gets his fee back and can play another.</summary>
    protected void ReleaseFromLost(Player player)
    {
        var (id, _, gameType, _, _, _) = player.LastGame;
        if (!player.LastGame.IsRunning || Store.FindWhole<OnlineMatch>(id) != null) return;
        var fee = -Players.LastLine(player, Fee)?.Coins ?? 0;
        player.Pay("fee returned", fee);
        player.LastGame = new(id, Status.Destroyed, gameType, fee);
    }

    /// <summary>Sends a player the join record once more, which takes his game into the match.</summary>
    public void Rejoin(OnlineMatch match, Player player)
    {
        if (!Lobbies.Suits(player, match.Terms)) throw new Refused("a match is running");
        Push(player, "joinGameV1", JoinRecord(match));
        Wake(match, LoadingTime);
    }

    /// <summary>A match that is only looked at, which costs nothing; who changes one asks the store for it.</summary>
    public OnlineMatch? Look(string id) => Store.Glance<OnlineMatch>(id) is { } match && match.Kind == Kind ? match : null;

    /// <summary>Tells the table a line of a seat's player.</summary>
    public abstract void Say(OnlineMatch match, int seat, string line, ChatSource source);

    /// <summary>Shows the table an emoji of his.</summary>
    public abstract void ShowEmoji(OnlineMatch match, int seat, int emoji);

    /// <summary>Tells the table that a seat's player is gone; the match is as that has left it.</summary>
    /// <param name="hasTurnEnded">Whether there is a new turn record to tell, too.</param>
    protected abstract void TellGone(OnlineMatch match, int seat, bool hasTurnEnded);

    protected abstract void TellVote(OnlineMatch match, int seat, Vote vote);

    /// <summary>The match that a field names, with the player's seat. Refuses one that isn't his.</summary>
    protected (OnlineMatch Match, int Seat) Own(Player player, Form form, string field) =>
        Find(player, form.Text(field)) is { } match ? (match, match.SeatOf(player.Id)) : throw new Refused("no such match");

    protected MatchRecords Records(OnlineMatch match) => new(Store, match);

    /// <summary>
    /// Tells the persons at the table.
    /// Games don't ask which match a push is of, so a player who has gone on to another is told nothing.
    /// </summary>
    protected void PushAll(OnlineMatch match, string name, object data, int? but = null, Envelope? envelope = null)
    {
        foreach (var entrant in match.People().Where(entrant => but == null || entrant.Id != match.Entrants[but.Value].Id))
            if (Store.Glance<Player>(entrant.Id)?.LastGame.Id == match.Id) Push(entrant.Id, name, data, envelope);
    }

    OnlineMatch? Find(Player player, string id) =>
        Look(id) is { } match && match.SeatOf(player.Id) >= 0 && Lobbies.Suits(player, match.Terms) ? match : null;

    /// <summary>The same match, to be changed.</summary>
    OnlineMatch Take(OnlineMatch match) => Store.Find<OnlineMatch>(match.Id)!;

    Reply JoinRecord(OnlineMatch match) => new(Records(match).Join()) { Flag = "" };

    void Resync(Player player, Form form)
    {
        var id = form.Text("gid");
        var turnNo = form.Int("turnNo", 0);
        var match = Find(player, id);
        if (match == null)
        {
            Push(player, "gameSync", MatchRecords.Unknown(id));
            return;
        }
        var records = Records(match);
        Push(player, "gameSync", records.Turn(withLastTurn: turnNo != match.TurnNo));
        if (match.Rolling is { } shot && shot.Shooter != match.SeatOf(player.Id)) Push(player, "updatePosition", records.Position(shot));
        if (ClockOf(match) is { } ends) Push(player, "gameTimer", records.Clock(ends, Now));
        NoteTableLaid(match, player.Id);
        Wake(match, 0);
    }

    void AwaitTables(OnlineMatch match, Loading loading) => Plan(match, loading.Until, StartClock, loading: loading);

    // When all sit at their boards, nobody should wait for a time that was meant for slow machines.
    void NoteTableLaid(OnlineMatch match, string player)
    {
        var loading = sittings.GetValueOrDefault(match.Id)?.Loading;
        if (loading == null || !loading.People.Contains(player)) return;
        var others = Array.FindAll(loading.People, other => other != player);
        var opened = Now.AddSeconds(OpeningTime);
        AwaitTables(match, new(others, others.Length == 0 && opened < loading.Until ? opened : loading.Until));
    }

    object Resume(Player player, Form form)
    {
        var id = form.Text("gid");
        var match = Find(player, id);
        if (match != null && HasSeat(match, player)) return JoinRecord(match);
        return Server.Get<PrivateRooms>().Waiting(player, id) ?? MatchRecords.Unknown(id);
    }

    void IsRunning(Player player, Form form)
    {
        var (match, _) = Own(player, form, "gameId");
        if (!match.IsRunning || !HasSeat(match, player)) throw new Refused("the match is over");
        Wake(match, ResumingTime);
    }

    static bool HasSeat(OnlineMatch match, Player player) => match.Entrants[match.SeatOf(player.Id)].Status != Status.Exit;

    /// <summary>At the server's start. A shot that rolled counts; then the match sleeps until one of its players is back.</summary>
    void Recover(OnlineMatch match)
    {
        // No screen shows it any longer. If the machine's clock was ahead then, the next turn would wait as long.
        if (match.RestsAt > Now) match.RestsAt = Now;
        foreach (var entrant in match.People()) entrant.CutAt = Now;
        if (match.Rolling != null) Conclude(match);
        if (match.IsRunning) Plan(match, Now.AddSeconds(ResumeWithin), Destroy, isAsleep: true);
        else foreach (var entrant in match.Entrants) entrant.Vote = Vote.Unable;
    }

    /// <summary>Begins the turn of a sleeping match anew.</summary>
    void Wake(OnlineMatch match, double inSeconds)
    {
        if (match.IsRunning && sittings.GetValueOrDefault(match.Id) is not { IsAsleep: false }) PlanTurn(match, Now.AddSeconds(inSeconds));
    }

    /// <summary>When the running turn's time is over; null before its clock has started, and after its shot.</summary>
    DateTime? ClockOf(OnlineMatch match) => sittings.GetValueOrDefault(match.Id)?.ClockEnds;

    /// <summary>A running match always waits for one moment: this one from now on, in place of the former.</summary>
    void Plan(OnlineMatch match, DateTime moment, Action<OnlineMatch> work,
        DateTime? clockEnds = null, bool isAsleep = false, Loading? loading = null)
    {
        var id = match.Id;
        var alarm = At(moment, () =>
        {
            if (Look(id) is not { IsRunning: true } found) return;
            // The machine has slept in the middle of a turn, and heard nobody meanwhile: the turn begins anew.
            if (clockEnds != null && moment.AddSeconds(Grace) < Now) StartClock(found);
            else work(found);
        });
        var sitting = new Sitting(match.Terms, [.. match.People().Select(entrant => entrant.Id)], alarm, clockEnds, isAsleep, loading);
        Unplan(id);
        Then(() => sittings[id] = sitting);
        IfUnstored(alarm.Cancel);
    }

    void Unplan(string id) => Then(() =>
    {
        var former = sittings.GetValueOrDefault(id);
        IfUnstored(() =>
        {
            if (former == null) sittings.Remove(id);
            else sittings[id] = former;
        });
        if (sittings.Remove(id)) former!.Alarm.Cancel();
    });

    sealed record Sitting(Terms Terms, string[] People, Alarm Alarm, DateTime? ClockEnds, bool IsAsleep, Loading? Loading);

    /// <summary>Before the first clock: whose tables aren't laid yet, and when it starts all the same.</summary>
    sealed record Loading(string[] People, DateTime Until);
}
