namespace Strivane.Game;

public sealed partial class SocketTeamup
{
    /// <summary>Answers an invitation into a room of four. While the app-wide line is down nothing is sent, and no answer comes.</summary>
    public static void EmitAcceptTeamupChallange(
        string argChallengeId, string argStatus, string argLobbyId, string argGameType, TeamUpRoomMode argRoomMode, long argRoomCode,
        Action<AcceptChallengeCallBack> argCallback)
    {
        var answer = new
        {
            challengeId = argChallengeId,
            lobbyId = argLobbyId,
            gameType = argGameType,
            status = argStatus,
            roomMode = $"{(int)argRoomMode}",
            roomCode = $"{argRoomCode}",
            isVipLobby = $"{Hub.IsVipMatch()}",
        };
        SocketPVPChallenge.EmitAnswer(answer, argStatus, is1v1: false, argCallback);
    }
}
