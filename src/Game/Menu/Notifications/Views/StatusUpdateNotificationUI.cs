/*
 * Shows a friend request's news, worded by the notification's type. InitializeData asks one method
 * for the title and another for the text, then hands the record on for the picture. The record is
 * read by a cast, so notificationScript must hold a NotificationStatusUpdate or a class derived
 * from it.
 */
namespace Strivane.Game;

/// <summary>The banner of a friend request that was sent or accepted.</summary>
public sealed class StatusUpdateNotificationUI : NotificationView
{
    public StatusUpdateNotificationUI() : base("StatusUpdateNotification") => AddCloseButton();

    NotificationStatusUpdate statusUpdateInfo => (NotificationStatusUpdate)notificationScript;

    public string GetHeaderTitle(NotificationType type) => type switch
    {
        NotificationType.BuddyRequestSent => Phrase.Of("_Friend Request"),
        NotificationType.BuddyRequestAccepted => statusUpdateInfo.playerName,
        _ => "",
    };

    /// <summary>
    /// The name appears once in each banner: here for a sent request, in the title for an accepted
    /// one.
    /// </summary>
    public string SetNotificationText(NotificationType type) => type switch
    {
        NotificationType.BuddyRequestSent => Phrase.Of(Constant.strSentTo, statusUpdateInfo.playerName),
        NotificationType.BuddyRequestAccepted => "_Accepted your friend request!",
        _ => "",
    };

    protected override void InitializeData()
    {
        Title.Text = GetHeaderTitle(statusUpdateInfo.typeNotification);
        Text.Text = SetNotificationText(statusUpdateInfo.typeNotification);
        SetProfilePic(statusUpdateInfo);
    }

    [Preview("banner-friend")]
    static Node Accepted() =>
        Over(new NotificationStatusUpdate(1, "Leela", "2", 14, 3.5f, LoginType.GuestLogin), NotificationType.BuddyRequestAccepted);
}
