namespace Strivane.Server;

/// <summary>Why a player isn't let into a room. The game chooses its words by the flag.</summary>
static class RoomRefusal
{
    const int Coins = 1, Locked = 2, Invalid = 3, Crowded = 4, OwnWords = 5, Begun = 6, Login = 7;

    public static Refused Unknown() => Flagged(Invalid, "no such room");
    public static Refused Full() => Flagged(Crowded, "the room is full");
    public static Refused Started() => Flagged(Begun, "the match has started");

    /// <summary>The game shows this text.</summary>
    public static Refused Saying(string text) => Flagged(OwnWords, text);

    /// <summary>For what <see cref="Lobbies.Obstacle"/> has found. By the table the game tells how many coins are missing.</summary>
    public static Refused For(string obstacle, Terms? terms = null) => obstacle switch
    {
        "insufficient_coins" => Flagged(Coins, obstacle, terms),
        "the lounge is not for guests" => Flagged(Login, obstacle),
        "a match is running" => Saying("Please finish your match first."),
        Lobbies.TooFast => Saying("That was too fast. Please wait a moment."),
        Lobbies.OtherKind => Saying("Your friend plays another version of the game."),
        _ => Flagged(Locked, obstacle),
    };

    static Refused Flagged(int flag, string message, Terms? terms = null) => new(message, flag)
    {
        Body = new
        {
            status = 400,
            flag,
            message,
            msg = message,
            lobbyId = terms?.LobbyId ?? "",
            data = new { roomMode = int.TryParse(terms?.RoomMode, out var mode) ? mode : 0 },
        },
    };
}
