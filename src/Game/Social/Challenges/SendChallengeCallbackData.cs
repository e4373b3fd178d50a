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
    public string name = ""; // the sender's, like the picture and the login
    public string s_profile = "";
    public string r_name = "";
    public string r_profile = "";
    public int notificationStatus; // the kind of banner; the game fills it in
    public long roomCode;
    public LoginType loginType;
    public int isVipLobby;
}
