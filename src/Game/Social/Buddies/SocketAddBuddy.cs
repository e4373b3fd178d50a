namespace Strivane.Game;

/// <summary>The player's buddies, requests and recent opponents. Without the friends' screens all lists are empty.</summary>
public static class SocketAddBuddy
{
    /// <summary>Somebody asks to be the player's buddy.</summary>
    public static bool HasPendingBuddies => false;

    /// <summary>There are buddies, challenges, requests or recent players to list.</summary>
    public static bool KnowsAnybody => false;

    public static bool IsBuddy(string userId) => false;

    public static void EmitRequestBuddyList(bool argFbFriends, bool argBuddyList, bool argRecentPlayersList, bool argRequestList)
    {
        App.Current.Log.Info(nameof(EmitRequestBuddyList));
        if (argFbFriends) FacebookHandler.GetInstance()?.GetMyFBFriendsData();
    }
}
