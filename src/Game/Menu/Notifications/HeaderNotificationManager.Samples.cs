namespace Strivane.Game;

// For developers: made-up news, and a watch on the queue. The game itself calls none of it.
public sealed partial class HeaderNotificationManager
{
    public void CheatData()
    {
        App.Log.Info("  Cheat data  ");
        AddNotificationToList(new NotificationAddBuddy(
            1, "sample", "sample", "Leela", "2", 4, normalInteractiveNotificationTimer, LoginType.GuestLogin)
        {
            typeNotification = NotificationType.AddBuddyRequest,
        });
    }

    public void CheatOnlineFriends() =>
        AddNotificationToList(new NotificationGameFriendsOnline(
            1, "sample", "Leela", "2", 4, normalInteractiveNotificationTimer, LoginType.GuestLogin)
        {
            typeNotification = NotificationType.GameFriendOnline,
        });

    /// <summary>Plays the refusal of a friend request: flag 1 is a full list, 2 and 5 a friend already.</summary>
    public void MaxBuddyListCheat(int flag = 1)
    {
        if (flag is 2 or 5) Hub.toastMsg.ShowToast(Constant.strAlreadyFriend);
        if (flag != 1) return;
        AddNotificationToList(GetAddBuddyNotificationMaxLimitInfo(new() { priority = 3, maxBuddy = 20, currentBuddy = 20 }));
        Hub.toastMsg.ShowToast(Constant.strMaxBudiesReached);
    }

    /// <summary>Frees a queue that counts as taken without a banner.</summary>
    public IEnumerable<Wait> CheckForInqueStatus()
    {
        yield return Wait.Seconds(20);
        while (true)
        {
            yield return Wait.Seconds(3);
            if (currentNotificationObjectQue.Count == 0) isNotificationInQue = false;
            else if (isNotificationInQue) App.Log.Info(" Some Notification is in displayed ");
        }
    }
}
