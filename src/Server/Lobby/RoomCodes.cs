using System.Security.Cryptography;

namespace Strivane.Server;

/// <summary>The codes of all rooms, for two or for four. A code is all it takes to get in, so who keeps guessing has to wait.</summary>
sealed class RoomCodes(GameServer server) : Feature(server)
{
    /// <summary>So many wrong codes may a player try within the minutes.</summary>
    public const int Guesses = 8, Minutes = 5;

    readonly Guesses guesses = new(Guesses, TimeSpan.FromMinutes(Minutes));

    public override void Open() { }

    /// <summary>A new code for a room: eight digits, seven in the lounge. It holds until a moment, unless it is withdrawn before.</summary>
    public int Issue(string room, bool isVip, DateTime until)
    {
        var lowest = isVip ? 1_000_000 : 10_000_000;
        var code = 0;
        while (code == 0 || RoomOf(code) != null) code = RandomNumberGenerator.GetInt32(lowest, 10 * lowest);
        Store.Put($"{code}", new RoomCode(room, until), until);
        return code;
    }

    public void Withdraw(int code) => Store.Remove<RoomCode>($"{code}");

    /// <summary>The id of the room whose code a player has typed. Refuses a wrong one, and after too many of them any.</summary>
    public string Find(Player player, int code)
    {
        if (guesses.AreSpent(player.Id, Now)) throw RoomRefusal.Saying("Too many wrong codes. Please wait a few minutes.");
        if (RoomOf(code) is { } room) return room;
        guesses.Miss(player.Id, Now);
        throw RoomRefusal.Unknown();
    }

    string? RoomOf(int code) => Store.Glance<RoomCode>($"{code}") is { } found && Now < found.Until ? found.Room : null;

    sealed record RoomCode(string Room, DateTime Until);
}
