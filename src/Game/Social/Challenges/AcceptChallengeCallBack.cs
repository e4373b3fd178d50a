namespace Strivane.Game;

/// <summary>What the server says to the answer to a challenge.</summary>
public sealed class AcceptChallengeCallBack
{
    public int status;
    public int flag; // of a refusal, like the text
    public string msg = "";
    public AcceptChallengeCallBackData data = new();
}

/// <summary>The challenge as the answer has left it, and the game that it leads to.</summary>
public sealed class AcceptChallengeCallBackData
{
    public string _id = "";
    public int status;
    public int level;
    public string gameId = "";
    public string senderId = "";
    public string gameType = "";
    public string lobbyId = "";
    public string name = "";
    public string s_profile = "";
    public string roomMode = "";
    public int roomCode;
    public int isVipLobby;

    public TeamUpGameType GetRoomMode() => Enum.TryParse<TeamUpGameType>(roomMode, out var mode) ? mode : TeamUpGameType.None;
}
