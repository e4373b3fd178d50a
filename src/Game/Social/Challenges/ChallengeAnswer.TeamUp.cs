/*
 * Carries an accepted team invitation through two replies: the first names the room and is kept,
 * the second confirms the join and lets the kept game open the search. Failures settle the answer
 * instead. While isJoining is set, GiveUp disconnects the teams' line.
 */
namespace Strivane.Game;

// An invitation into a room of four: after the server's yes, the room is joined on the teams' line.
public partial class ChallengeAnswer
{
    const float AfterJoining = 0.5f, AfterOddAnswer = 1, AfterNoRoom = 5;

    AcceptChallengeCallBack teamupAcceptChallengeCallBackData = new();
    bool isJoining;

    void AcceptChallengeTeamupCallback(AcceptChallengeCallBack answer)
    {
        var room = answer.data;
        // An accepted answer with lobbyId "4" but an empty gameId has no room to join, so it
        // settles and the banner stays 5 seconds.
        var hasRoom = room is { status: ChallengeStatus.Accepted, lobbyId: not "", gameId: not "" };
        if (answer.status == NetworkConstant.responceErrorCode) OnRoomRefused(answer.flag, answer.msg);
        else if (answer.status != NetworkConstant.responseSuccessCode || !hasRoom) Settle(AfterNoRoom);
        else
        {
            teamupAcceptChallengeCallBackData = answer;
            GameProperties.OnlinePrivateRoomCode.SetValue(room.roomCode);
            Tell(FirebaseManager.AnalyticsNotificationChallengeType.Accept);
            AcceptedChallengeJoin(room);
        }
    }

    void AcceptedChallengeJoin(AcceptChallengeCallBackData room)
    {
        // Settle destroys children of the handler, so they are copied before the loop. This answer
        // sets its own flag afterwards, or it would settle itself.
        var joining = Handler.Children.OfType<ChallengeAnswer>().Where(static other => other.isJoining).ToArray();
        foreach (var former in joining) former.Settle();
        isJoining = true;
        WaitAnew();
        Run(TeamRoomWay.Join(room.lobbyId, room.gameId, this, OnAcceptedChallengeJoin));
    }

    void OnAcceptedChallengeJoin(PVPCreateRoomRootObject answer)
    {
        isJoining = false;
        if (answer.status == NetworkConstant.responceErrorCode) OnRoomRefused(answer.flag, answer.msg);
        else if (answer.status != NetworkConstant.responseSuccessCode) Settle(AfterOddAnswer);
        else
        {
            // The game comes from the first answer; the join's reply only confirms it.
            TakeGame(teamupAcceptChallengeCallBackData.data, OMPGameType.TeamUpFBfriends4P);
            Run(OpenSearch(AfterJoining));
        }
    }

    void OnRoomRefused(int flag, string msg)
    {
        PVPNotificationHandler.TeamupAcceptChallengeFlagController(flag, Challenge.lobbyId, msg);
        Settle();
    }
}
