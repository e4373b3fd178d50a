/*
 * Takes a buddy out of the shared list by user id, on the server's reply to the player's own
 * removal or on news of another's. The list stays as it is until one of these arrives.
 */
namespace Strivane.Game;

/// <summary>Parts with a buddy, and hears when one has parted with the player.</summary>
public sealed class SocketRemoveBuddy(MySocketManager owner) : BuddyService("SocketRemoveBuddy", owner)
{
    public void RemoveBuddyAPI(string argBuddyId) =>
        Send(NetworkConstant.removeBuddy, OnSuccess<RemoveBuddyRoot>(RemoveBuddyCallback), ("buddyId", argBuddyId), ("userId", OwnId));

    public void OnRemoveBuddy(RemoveBuddyRoot removed)
    {
        // RemoveAll counts what it dropped: for an id that isn't listed that is 0, and nobody is
        // told.
        if (RemoveBuddyFromBuddyData(removed)) mySocketManager.eventMyBuddyList.Tell();
    }

    void RemoveBuddyCallback(RemoveBuddyRoot removed)
    {
        RemoveBuddyFromBuddyData(removed);
        Reports.FireBuddyRequestEvent(FirebaseConstants.removeBuddyKey);
    }

    bool RemoveBuddyFromBuddyData(RemoveBuddyRoot removed) => Buddies.RemoveAll(buddy => buddy._id == removed.d._id) > 0;
}
