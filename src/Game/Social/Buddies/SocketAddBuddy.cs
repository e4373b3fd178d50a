namespace Strivane.Game;

/// <summary>The player's buddies, requests and recent opponents. Without the friends' screens all lists are empty.</summary>
public static class SocketAddBuddy
{
    /// <summary>Somebody asks to be the player's buddy.</summary>
    public static bool HasPendingBuddies => false;

    /// <summary>There are buddies, challenges, requests or recent players to list.</summary>
    public static bool KnowsAnybody => false;

    /// <summary>Requests can be sent; until then no screen offers it.</summary>
    public static bool IsBuilt => false;

    public static bool IsBuddy(string userId) => false;

    /// <summary>That player has asked to be my buddy.</summary>
    public static bool IsPending(string userId) => false;

    /// <summary>Asks a player to be my buddy; <paramref name="OnAddRequestedPlayers"/> is called only when the request has gone through.</summary>
    public static void AddBuddyAPI(string userId, Action OnAddRequestedPlayers) => App.Current.Log.Info(nameof(AddBuddyAPI));

    public static void EmitRequestBuddyList(bool argFbFriends, bool argBuddyList, bool argRecentPlayersList, bool argRequestList)
    {
        App.Current.Log.Info(nameof(EmitRequestBuddyList));
        if (argFbFriends) FacebookHandler.GetInstance()?.GetMyFBFriendsData();
    }
}
