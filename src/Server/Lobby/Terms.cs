namespace Strivane.Server;

/// <summary>What a match is played by, and for. Players who ask for equal terms can be put together.</summary>
/// <param name="Fee">What each player pays to sit down.</param>
/// <param name="Prize">What each winner gets.</param>
public sealed record Terms(string GameType, string LobbyId, bool IsVip, int Fee, int Prize)
{
    public int Seats { get; init; } = 2;

    /// <summary>It is played by games of the older kind, on rigid bodies. They never meet the others.</summary>
    public bool IsOlder { get; init; }

    /// <summary>
    /// How its players came together: empty for the search, "PR" for a room's code, "CH" for a challenge; in team-up a number.
    /// </summary>
    public string RoomMode { get; init; } = "";
    public string RoomCode { get; init; } = "";

    /// <summary>Who opened the room, or sent the challenge.</summary>
    public string OwnerId { get; init; } = "";

    public bool IsBlackWhite => GameType == MatchSettings.BlackWhite;
    public bool IsAmongFriends => RoomMode is not ("" or "0");
}
