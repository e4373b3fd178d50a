namespace Strivane.Server;

/// <summary>A room in which friends wait for their match of two against two. Nobody has paid yet.</summary>
sealed record TeamRoom(string Id, TeamRoomMode Mode, int Code, Terms Terms, DateTime Until)
{
    /// <summary>Who sits where: 0 and 2 against 1 and 3. A free seat is empty, so that nobody's team changes when another leaves.</summary>
    public string[] Seats { get; set; } = ["", "", "", ""];

    /// <summary>It stays a while after its match has begun, to tell those who come too late.</summary>
    public bool HasStarted { get; set; }

    public bool IsForPair => Mode is TeamRoomMode.PairByCode or TeamRoomMode.PairInvited;

    public IEnumerable<string> Members() => Seats.Where(player => player != "");

    /// <summary>The first friend becomes the owner's partner. -1 if the room is full.</summary>
    public int FreeSeat() => ((int[])[0, 2, 1, 3]).Take(IsForPair ? 2 : 4).FirstOrDefault(seat => Seats[seat] == "", -1);
}
