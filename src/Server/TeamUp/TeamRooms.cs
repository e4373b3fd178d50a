namespace Strivane.Server;

/// <summary>
/// The rooms of team-up: who comes and goes. A room's id lets anybody in, and is told only to who has its code or is invited.
/// It ends with its owner's leaving, with its time, or with its match.
/// </summary>
sealed partial class TeamRooms(GameServer server) : Feature(server)
{
    /// <summary>Seconds that a room stays open, and that the seat of who is cut off is kept.</summary>
    public const double Life = 1200, SeatKept = 45;

    // When those whose seats are kept lost their lines.
    readonly Dictionary<string, DateTime> cutOff = [];

    // What ends each room whose match hasn't begun.
    readonly Dictionary<string, Alarm> ends = [];

    protected internal override LineKind Kind => LineKind.TeamUp;

    Lobbies Lobbies => field ??= Server.Get<Lobbies>();
    TeamMatches Matches => field ??= Server.Get<TeamMatches>();

    public override void Open()
    {
        On("joinRoom", Join);
        On("rejoinRoom", Rejoin);
        On("exitRoom", Exit).In(Envelope.Bare);
        On("switchPlayers", Switch);
        On("startGame", Start);
        TakeUp<TeamRoom>(room =>
        {
            if (room.HasStarted) return;
            AwaitEnd(room);
            foreach (var player in room.Members()) KeepSeat(player);
        });
    }

    /// <summary>The room in which a player waits: the one into which he may invite.</summary>
    public TeamRoom? Of(Player player)
    {
        var room = Look(player.TeamRoom);
        return room is { HasStarted: false } && room.Seats.Contains(player.Id) ? room : null;
    }

    /// <summary>Null for an id that is no team room's.</summary>
    public TeamRoom? Look(string id) => id != "" && Store.Glance<TeamRoom>(id) is { } room && Now < room.Until ? room : null;

    /// <summary>
    /// The room of which a player has the code, or into which he is invited. Refuses if he couldn't enter it now; he does that on
    /// his second line.
    /// </summary>
    public TeamRoom Admit(Player player, string id)
    {
        var room = Look(id) ?? throw RoomRefusal.Unknown();
        if (room.HasStarted) throw RoomRefusal.Started();
        if (room.FreeSeat() < 0 && !room.Seats.Contains(player.Id)) throw RoomRefusal.Full();
        return Lobbies.Obstacle(player, room.Terms) is { } obstacle ? throw RoomRefusal.For(obstacle, room.Terms) : room;
    }

    /// <summary>The whole answer to who has opened a room, or typed its code.</summary>
    public object Describe(TeamRoom room) => RoomAnswer.Of(room.Id, room.Code, room.Mode, room.Terms, room.Until - Now);

    /// <summary>Opens a room at the table that the request names, with the player as its owner.</summary>
    public object Create(Player player, TeamRoomMode mode, Form form)
    {
        Lobbies.CheckVersion(form);
        var terms = Lobbies.TermsOf(form, "pwf", isTeamUp: true);
        var id = Server.Parts.NewId();
        var until = Now.AddSeconds(Life);
        var code = Server.Get<RoomCodes>().Issue(id, isVip: false, until);
        terms = terms with { RoomMode = $"{(int)mode}", RoomCode = $"{code}", OwnerId = player.Id };
        var room = Store.Put(id, new TeamRoom(id, mode, code, terms, until), until);
        Seat(player, id);
        AwaitEnd(room);
        return Describe(room);
    }

    /// <summary>Takes a player out of his room, if he is in one.</summary>
    public void Leave(Player player)
    {
        var room = Of(player);
        if (room == null) return;
        room = Take(room.Id);
        room.Seats[Array.IndexOf(room.Seats, player.Id)] = "";
        if (player.Id == room.Terms.OwnerId) Close(room);
        else TellSeats(room);
    }

    protected internal override void Disconnected(Player player, PlayerLine line)
    {
        if (Of(player) != null) KeepSeat(player.Id);
    }

    // Tells him what he may have missed meanwhile.
    protected internal override void Connected(Player player, PlayerLine line)
    {
        var room = Of(player);
        if (room == null) return;
        Push(player, "playerInfo", Membership(room));
        if (room.IsForPair) SeekOpponents(room);
    }

    object Join(Player player, Form form)
    {
        Seat(player, form.Text("game_id"));
        return new Reply { Flag = 0 };
    }

    void Seat(Player player, string id)
    {
        Admit(player, id);
        if (player.TeamRoom != id) Leave(player);
        Server.Get<TeamSearch>().End(player.Id);
        var room = Take(id);
        if (!room.Seats.Contains(player.Id)) room.Seats[room.FreeSeat()] = player.Id;
        player.TeamRoom = id;
        TellSeats(room);
        if (room.IsForPair) SeekOpponents(room);
    }

    void Rejoin(Player player, Form form)
    {
        var id = form.Text("game_id");
        if (Matches.RunningOf(player) is { } match) Matches.Rejoin(match, player);
        else Push(player, "playerInfo", Membership(Own(player, id)));
    }

    // Who leaves in the moment of the start has paid, and is asked whether he wants to play after all.
    object Exit(Player player, Form form)
    {
        if (form.Text("game_id") is var id && (id == "" || id == player.TeamRoom)) Leave(player);
        var match = Matches.RunningOf(player);
        if (match == null) return new { status = Status.Finished, _id = "" };
        Server.Get<TeamLobbies>().TellSeat(player);
        return new { status = Status.Running, _id = match.Id };
    }

    void Switch(Player player, Form form)
    {
        var room = Take(Owned(player, form).Id);
        var seats = Array.ConvertAll(form.Read<Seated[]>("players"), seated => seated.userId);
        if (!seats.Order().SequenceEqual(room.Seats.Order())) throw new Refused("players is not valid");
        room.Seats = seats;
        var told = new { game_id = room.Id, players = seats.Select(id => new Seated(id)) };
        foreach (var member in seats) Push(member, "switchPlayers", told);
        TellSeats(room, isSwitch: true);
    }

    TeamRoom Own(Player player, string id) => Of(player) is { } room && room.Id == id ? room : throw new Refused("no such room");

    /// <summary>The room of four that a request names, if the player is its owner and all are there.</summary>
    TeamRoom Owned(Player player, Form form) => Own(player, form.Text("game_id")) switch
    {
        var room when room.Terms.OwnerId != player.Id => throw new Refused("the room is another's"),
        var room when room.Seats.Contains("") => throw new Refused("a seat is free"),
        var room => room,
    };

    /// <summary>The room, to be changed.</summary>
    TeamRoom Take(string id) => Store.Find<TeamRoom>(id)!;

    void KeepSeat(string id)
    {
        var since = Now;
        Then(() => cutOff[id] = since);
        After(SeatKept, () =>
        {
            // Who has been back and is cut off again has his whole time anew.
            if (cutOff.GetValueOrDefault(id) != since) return;
            Then(() => cutOff.Remove(id));
            IfUnstored(() => cutOff.TryAdd(id, since));
            if (LineOf(id) == null && Players.Find(id) is { } player) Leave(player);
        });
    }

    void AwaitEnd(TeamRoom room)
    {
        var id = room.Id;
        var end = At(room.Until, () =>
        {
            if (Store.Glance<TeamRoom>(id) is { HasStarted: false } ended) Close(ended);
        });
        Then(() => ends[id] = end);
    }

    void AwaitNoEnd(string id)
    {
        var end = ends.GetValueOrDefault(id);
        if (end == null) return;
        end.Cancel();
        Then(() => ends.Remove(id));
    }

    void Close(TeamRoom room)
    {
        foreach (var member in room.Members()) TellGone(member);
        AwaitNoEnd(room.Id);
        Server.Get<RoomCodes>().Withdraw(room.Code);
        Store.Remove<TeamRoom>(room.Id);
    }

    void TellGone(string player) => Push(player, "exitRoom", new { status = Status.Destroyed });

    void TellSeats(TeamRoom room, bool isSwitch = false)
    {
        var membership = Membership(room, isSwitch);
        foreach (var member in room.Members()) Push(member, "playerInfo", membership);
    }

    object Membership(TeamRoom room, bool isSwitch = false) => new
    {
        players = Array.ConvertAll(room.Seats, SitterOf),
        ownerId = room.Terms.OwnerId,
        isSwitch = isSwitch ? 1 : 0,
    };

    /// <summary>The player with this id as the others see him, or an empty seat.</summary>
    object SitterOf(string id)
    {
        var player = id == "" ? null : Store.Glance<Player>(id);
        return player == null ? new Seated("") : MatchRecords.Guest(player);
    }

    internal sealed record Seated(string userId);
}
