namespace Strivane.Game;

/// <summary>A challenge, as its sender and its receiver are told of it.</summary>
public sealed class SendChallengeCallbackData
{
    public int status;
    public string _id = "";
    public string gameId = "";
    public string senderId = "";
    public string receiverId = "";
    public string gameType = "";
    public TeamUpRoomMode roomMode;
    public string lobbyId = "";
    public long createdAtMilli;
    public string name = ""; // the sender's, like the picture and the login; in news of an answer, the other player's
    public string s_profile = "";
    public string r_name = "";
    public string r_profile = "";
    public int notificationStatus; // the kind of banner; the game fills it in
    public long roomCode;
    public LoginType loginType;
    public int isVipLobby;

    internal bool IsMine => senderId == GameProperties.StrOnlinePlayerId;
    internal bool IsForFour => roomMode == TeamUpRoomMode.FB_4_FRIEDS;
    internal bool IsVip => isVipLobby == 1;

    /// <summary>The lobbies of its mode; the lounge numbers its tables anew.</summary>
    internal List<OnlineLobbyItem> Lobbies
    {
        get
        {
            var data = GameManager.Instance.dataManager;
            if (IsForFour) return data.appJSONData.lobby_setting.teamup;
            return IsVip ? data.appJSONData.lobby_setting.vip : data.onlineLobbyRoot.d.values;
        }
    }

    /// <summary>The first lobby for an id that is unknown; null while none is known.</summary>
    internal OnlineLobbyItem? Lobby => Lobbies.ElementAtOrDefault(LobbyIndexFromID(lobbyId));

    internal int Fee => Lobby?.price ?? 0;

    internal int LobbyIndexFromID(string argId) => Math.Max(0, Lobbies.FindIndex(lobby => lobby.id == argId));

    /// <summary>The record of a notice about the same player.</summary>
    internal SendChallengeCallbackData Notice(int banner) =>
        new() { name = name, s_profile = s_profile, loginType = loginType, lobbyId = lobbyId, notificationStatus = banner };
}

/// <summary>The answer to a challenge that was sent.</summary>
public sealed class SendChallengeCallbackAPI
{
    public SendChallengeCallbackData d = new();
}

/// <summary>The push that tells of a challenge.</summary>
public sealed class SendChallengeCallback
{
    public SendChallengeCallbackData? data;
}
