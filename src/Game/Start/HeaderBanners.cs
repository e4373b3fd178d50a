namespace Strivane.Game;

/// <summary>The view of each kind of banner. A new banner is its view and its line here; a record of another kind is dropped.</summary>
static class HeaderBanners
{
    public static readonly IReadOnlyDictionary<NotificationType, Func<NotificationView>> Makers =
        new Dictionary<NotificationType, Func<NotificationView>>
        {
            [NotificationType.AddBuddyRequest] = static () => new AddBuddyNotificationUI(),
            [NotificationType.GameFriendOnline] = static () => new FriendsOnlineNotificationUI(),
            [NotificationType.BuddyRequestSent] = static () => new StatusUpdateNotificationUI(),
            [NotificationType.BuddyRequestAccepted] = static () => new StatusUpdateNotificationUI(),
            [NotificationType.MaxLimitReached] = static () => new MaxLimitReachedNotificationUI(),
            [NotificationType.PvpGlobalRequestReceived] = static () => new ChallengePvpNotificationUI(),
            [NotificationType.PvpGlobalRequestAccepted] = static () => new ChallengePvpNotificationUI(),
            [NotificationType.PvpGlobalRequestSent] = static () => new PvpNotificationInfoUI(),
            [NotificationType.PvpGlobalNotifExpire] = static () => new PvpNotificationInfoUI(),
            [NotificationType.PvpGlobalCantPlay] = static () => new PvpNotificationInfoUI(),
            [NotificationType.PvpTeamUpRequestReceived] = static () => new ChallengePvpNotificationUI(),
            [NotificationType.GoalNotification] = static () => new GOALS.GoalNotificationUI(),
        };
}
