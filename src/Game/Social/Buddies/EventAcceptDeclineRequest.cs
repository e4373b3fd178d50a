/*
 * Handles both directions of a buddy request: AcceptDeclineBuddyReq sends the player's answer and
 * treats the reply, while OnAcceptDeclineBuddyReq takes in another player's answer. Both paths
 * pass through AddBuddyToList, which changes the list held by EventMyBuddyList, and then emit a
 * request for the buddy list.
 */
namespace Strivane.Game;

/// <summary>Answers the requests of others, and hears how the player's own were answered.</summary>
public sealed class EventAcceptDeclineRequest(MySocketManager owner) : BuddyService("EventAcceptDeclineRequest", owner)
{
    public RootAcceptDeclineBuddyReq dataOfAcceptDeclineBuddyReq = new();

    public void AcceptDeclineBuddyReq(string argId, AddBuddyStatus argStatus) => Send(
        NetworkConstant.responseBuddyRequest,
        AcceptDeclineBuddyReqCallback,
        ("userId", OwnId), ("requestId", argId), ("status", argStatus));

    public void OnAcceptDeclineBuddyReq(RootAcceptDeclineBuddyReq answer)
    {
        // An answer other than ACCEPTED is still kept in dataOfAcceptDeclineBuddyReq, but brings
        // no banner.
        if (!AddBuddyToList(answer)) return;
        Announce(GetAddBuddyNotificationAcceptedInfo(answer.d));
        SocketAddBuddy.EmitRequestBuddyList(false, true, false, false);
    }

    public static INotification GetAddBuddyNotificationAcceptedInfo(DataOfAcceptDeclineBuddyReq d) =>
        d.Banner(NotificationType.BuddyRequestAccepted);

    void AcceptDeclineBuddyReqCallback(Reply reply)
    {
        if (reply.Succeeded)
        {
            // A success without a readable record becomes an empty answer with status 0, neither
            // ACCEPTED nor DECLINED: nothing is reported, yet the list is still asked for.
            var answer = reply.Read<RootAcceptDeclineBuddyReq>() ?? new();
            if (AddBuddyToList(answer)) Reports.FireBuddyRequestEvent(FirebaseConstants.acceptBuddyKey);
            else if (answer.d.GetBuddyStatus() == AddBuddyStatus.DECLINED) Reports.FireBuddyRequestEvent(FirebaseConstants.declineBuddyKey);
            SocketAddBuddy.EmitRequestBuddyList(false, true, false, true);
        }
        else if (AddBuddyResponse.Refusal(reply) is { d._id.Length: > 0 } refusal && refusal.Reason() == AddBuddyResponse.Full)
        {
            // Refusal has already told the player; this signal lets listeners find the request by
            // its id.
            mySocketManager.eventPendingBuddies._DelegateOnMaxBuddyReachOnAcceptPR.Raise(refusal.d._id);
        }
    }

    /// <summary>Keeps an answer, and says whether it has made a buddy.</summary>
    bool AddBuddyToList(RootAcceptDeclineBuddyReq answer)
    {
        dataOfAcceptDeclineBuddyReq = answer;
        var d = answer.d;
        if (d.GetBuddyStatus() != AddBuddyStatus.ACCEPTED) return false;
        var buddy = new Buddy { _id = d.senderId, level = d.level, s_profile = d.s_profile, s_name = d.s_name };
        // Somebody already listed isn't added twice, but the result is still true, so callers
        // announce or report the acceptance all the same.
        if (!SocketAddBuddy.IsBuddy(d.senderId)) Buddies.Add(buddy);
        return true;
    }
}
