namespace Strivane.Game;

/// <summary>The challenges that friends have sent.</summary>
public sealed class PVPChallengeList
{
    public ChallengeListData d = new();
}

/// <summary>The list in the answer.</summary>
public sealed class ChallengeListData
{
    public List<PVPChallenge> challenges = [];
}

/// <summary>A friend's challenge: who, where, which game.</summary>
public sealed class PVPChallenge
{
    public string _id = "";
    public int status;
    public int level;
    public string gameId = "";
    public string senderId = "";
    public string gameType = "";
    public long roomCode;
    public string lobbyId = "";
    public string name = "";
    public string s_profile = "";
    public string gameMode = "";
    public TeamUpRoomMode roomMode;
    public int loginType;
    public int isVipLobby;
    public Stats stats = new();

    internal SendChallengeCallbackData AsChallenge() => new()
    {
        _id = _id,
        status = status,
        gameId = gameId,
        senderId = senderId,
        gameType = gameType,
        roomCode = roomCode,
        lobbyId = lobbyId,
        name = name,
        s_profile = s_profile,
        roomMode = roomMode,
        loginType = (LoginType)loginType,
        isVipLobby = isVipLobby,
    };
}
