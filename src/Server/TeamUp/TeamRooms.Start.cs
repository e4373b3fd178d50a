namespace Strivane.Server;

// From a room to its match: four friends at their owner's word, a pair as soon as it has opponents.
sealed partial class TeamRooms
{
    // The pairs that look for opponents, by their rooms.
    readonly List<string> seeking = [];

    // Not refused but answered, since those who can't play lose their seats.
    object Start(Player player, Form form)
    {
        var room = Owned(player, form);
        if (room.Members().Any(member => LineOf(member) == null)) throw new Refused("a player is cut off");
        if (!Vet(room)) return new Reply { Status = 400, Message = "a player can't play" };
        Begin(room.Terms, [.. room.Seats.Select(id => Players[id])], room);
        return new Reply();
    }

    /// <summary>Sends away who has spent his fee meanwhile, or begun another match. True if all may stay.</summary>
    bool Vet(TeamRoom room)
    {
        var unfit = room.Members().Where(id => !CanPlay(id, room.Terms)).ToArray();
        if (unfit.Length == 0) return true;
        room = Take(room.Id);
        room.Seats = Array.ConvertAll(room.Seats, id => unfit.Contains(id) ? "" : id);
        foreach (var id in unfit) TellGone(id);
        if (unfit.Contains(room.Terms.OwnerId)) Close(room);
        else TellSeats(room);
        return false;
    }

    bool CanPlay(string id, Terms terms) => Players.Find(id) is { } player && Lobbies.Obstacle(player, terms) == null;

    void SeekOpponents(TeamRoom room)
    {
        if (!IsReady(room)) return;
        var id = room.Id;
        var terms = Open(room.Terms);
        var others = seeking.Where(other => other != id).Select(Look);
        var rivals = others.FirstOrDefault(other => IsReady(other) && Open(other!.Terms) == terms);
        if (rivals != null && Vet(rivals) && Vet(room))
        {
            string[] seats = [rivals.Seats[0], room.Seats[0], rivals.Seats[2], room.Seats[2]];
            Begin(terms, Array.ConvertAll(seats, player => Players[player]), rivals, room);
            return;
        }
        Then(() => seeking.Add(id));
        After(Lobbies.HasOthers(room.Seats) ? Search.UntilHouse : Search.UntilHouseAlone, () =>
        {
            Then(() => seeking.Remove(id));
            if (Look(id) is { } waiting && IsReady(waiting) && Server.Switches.HouseIsOpen && Vet(waiting)) SeatHouse(waiting);
        });

        // The table at which two pairs meet has neither a code nor an owner.
        static Terms Open(Terms terms) => terms with { RoomCode = "", OwnerId = "" };
    }

    bool IsReady(TeamRoom? room) =>
        room is { HasStarted: false } && room.FreeSeat() < 0 && room.Members().All(member => LineOf(member) != null);

    void SeatHouse(TeamRoom room)
    {
        var house = Server.Get<HousePlayers>();
        var one = Players[room.Seats[0]];
        var two = Players[room.Seats[2]];
        var rival = house.Hire(one, room.Terms, two);
        Begin(room.Terms, [one, rival, two, house.Hire(two, room.Terms, one, rival)], room);
    }

    void Begin(Terms terms, Player[] players, params TeamRoom[] rooms)
    {
        foreach (var room in rooms)
        {
            Take(room.Id).HasStarted = true;
            AwaitNoEnd(room.Id);
        }
        Matches.Begin(terms, players);
    }
}
