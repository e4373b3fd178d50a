namespace Strivane.Game.Social;

/// <summary>The events about buddies. The three lists are fetched by calls, so only the last two are heard.</summary>
public static class SocketEventNames
{
    public const string MyBuddyList = "myBuddyList", RecentPlayedList = "gameBuddies", PendingBuddyList = "pendingBuddies";
    public const string AcceptDeclineBuddyReq = "acceptDeclineBuddyReq", RemoveBuddy = "removeBuddy";
}
