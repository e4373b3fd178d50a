namespace Strivane.Server;

/// <summary>
/// Rooms for two, by code: the match begins when the friend has typed it. Every code is typed here, also that of a team's room.
/// </summary>
sealed class PrivateRooms(GameServer server) : Feature(server)
{
    /// <summary>Seconds that a room stays open.</summary>
    public const int Life = 600;

    Lobbies Lobbies => field ??= Server.Get<Lobbies>();
    RoomCodes Codes => field ??= Server.Get<RoomCodes>();

    public override void Open()
    {
        On("createRoom", Create).In(Envelope.Bare);
        On("joinRoom", Join).In(Envelope.Bare);
        On("exitRoom", Exit);
    }

    /// <summary>
    /// The answer to a game that asks for a match by the id of its own room; null for any other id. A game that no longer waits in
    /// that room then closes it.
    /// </summary>
    public object? Waiting(Player player, string id) =>
        Of(player) is { } room && room.Id == id ? new { _id = id, status = Status.Waiting, roomMode = room.Terms.RoomMode } : null;

    object Create(Player player, Form form)
    {
        var terms = Lobbies.TermsOf(form, "pwf") with { RoomMode = "PR", OwnerId = player.Id };
        var id = Server.Parts.NewId();
        var until = Now.AddSeconds(Life);
        if (Lobbies.Obstacle(player, terms) is { } obstacle) throw RoomRefusal.For(obstacle, terms);
        // A second tap, or a lost answer, must not void a code that is on the screen.
        if (Of(player) is { } open && open.Terms == terms with { RoomCode = $"{open.Code}" }) return Describe(open, open.Id);
        Close(player);
        var code = Codes.Issue(id, terms.IsVip, until);
        player.PrivateRoom = id;
        return Describe(Store.Put(id, new PrivateRoom(id, code, terms with { RoomCode = $"{code}" }, until), until), id);
    }

    object Join(Player player, Form form)
    {
        var id = Codes.Find(player, form.Int("roomCode"));
        var teams = Server.Get<TeamRooms>();
        var room = Store.Find<PrivateRoom>(id);
        if (room == null) return teams.Describe(teams.Admit(player, id));
        if (room.IsFull) throw RoomRefusal.Full();
        if (room.Terms.OwnerId == player.Id) throw RoomRefusal.Saying("This is your own room.");
        if (Lobbies.Obstacle(player, room.Terms) is { } obstacle) throw RoomRefusal.For(obstacle, room.Terms);
        var owner = Players.Find(room.Terms.OwnerId);
        if (owner == null || LineOf(owner.Id) == null || Lobbies.Obstacle(owner, room.Terms) != null)
            throw RoomRefusal.Saying("Your friend can't play right now.");
        room.IsFull = true;
        Close(player);
        Server.Get<OneAgainstOne>().Begin(room.Terms, [owner, player], id: id);
        return Describe(room, gameId: "");
    }

    // After a success his game forgets the id. If the match has begun meanwhile, he has paid for it, and must find back.
    void Exit(Player player, Form form)
    {
        if (player.LastGame.IsRunning && player.LastGame.Id == player.PrivateRoom) throw new Refused("the match has started");
        if (Of(player)?.Code == form.Int("roomCode")) Close(player);
    }

    PrivateRoom? Of(Player player)
    {
        var room = Store.Glance<PrivateRoom>(player.PrivateRoom);
        return room is { IsFull: false } && Now < Clocks.Due(room.Until, Now, TimeSpan.FromSeconds(Life)) ? room : null;
    }

    void Close(Player owner)
    {
        var room = Of(owner);
        if (room == null) return;
        Codes.Withdraw(room.Code);
        Store.Remove<PrivateRoom>(room.Id);
    }

    object Describe(PrivateRoom room, string gameId) =>
        RoomAnswer.Of(gameId, room.Code, TeamRoomMode.Anybody, room.Terms, room.Until - Now);

    sealed record PrivateRoom(string Id, int Code, Terms Terms, DateTime Until)
    {
        /// <summary>It stays when its match has begun, to tell those who come too late.</summary>
        public bool IsFull { get; set; }
    }
}
