/*
 * Takes the news that a buddy is online, corrects the shared buddy list and then announces it with
 * a banner. Outside the menu it keeps the news but touches neither the list nor the ids already
 * announced, so a later event for that buddy can still raise a banner.
 */
namespace Strivane.Game;

/// <summary>Hears that a buddy has come online, and tells it in the menu: once in a run for each.</summary>
public sealed class SocketOnlineBuddyNotification(MySocketManager owner) : BuddyService("SocketOnlineBuddyNotification", owner)
{
    public RootNotificationToOnlineBuddies notificationToOnlineBuddies = new();

    public void OnSendNotificationToOnlineBuddies(RootNotificationToOnlineBuddies news)
    {
        notificationToOnlineBuddies = news;
        if (!GameUtility.IsInMenu) return;
        var d = news.d;
        var banners = HeaderNotificationManager.Instance;
        // Matches a listed buddy who still counts as offline, so the list's listeners are told
        // just when the flag changes. This comes before the check for repeats, which would
        // otherwise leave the list stale.
        if (Buddies.Find(buddy => buddy._id == d.senderId) is { isOnline: 0 } listed)
        {
            listed.isOnline = 1;
            mySocketManager.eventMyBuddyList.Tell();
        }
        if (banners.IsFriendAlreadyCameOnlineOnce(d.senderId))
        {
            App.Log.Info("This friend has come online before");
            return;
        }
        banners.AddIdToOnlineFriendsList(d.senderId);
        Announce(GetOnlineBuddyNotificationInfo(d));
    }

    public static INotification GetOnlineBuddyNotificationInfo(DataOfNotificationToOnlineBuddies d)
    {
        const float Time = HeaderNotificationManager.normalInteractiveNotificationTimer;
        return new NotificationGameFriendsOnline(d.priority, d.senderId, d.s_name, d.s_profile, d.level, Time, d.loginType)
        {
            typeNotification = NotificationType.GameFriendOnline,
        };
    }
}
