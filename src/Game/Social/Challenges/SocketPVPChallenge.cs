namespace Strivane.Game;

/// <summary>Sends challenges to friends, and leaves them. Without challenges nothing is sent, and no answer comes.</summary>
public static class SocketPVPChallenge
{
    public static void SendChallengeAPI(
        string argGameType, string argLobbyId, string argReceiverId, string argFbId, TeamUpRoomMode argTeamUpRoomMode, Action<Reply> argCallback) =>
        App.Current.Log.Info($"{nameof(SendChallengeAPI)} {argGameType} {argLobbyId} {argTeamUpRoomMode}");

    public static void EmitLeaveChallenge(int isVipLobby, string argChallengeId, string argGameId, Action<SocketResposeData> callBack) =>
        App.Current.Log.Info($"{nameof(EmitLeaveChallenge)} {argChallengeId}");

    public static void ChallengeNotificationDataStatus(SendChallengeCallbackData data) => App.Current.Log.Info(nameof(ChallengeNotificationDataStatus));
}

/// <summary>The answer to a challenge that was sent.</summary>
public sealed class SendChallengeCallbackAPI
{
    public SendChallengeCallbackData d = new();
}
