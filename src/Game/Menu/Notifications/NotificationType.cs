namespace Strivane.Game;

/// <summary>The kinds of banner at the head of the screen.</summary>
public enum NotificationType
{
    NONE,
    AddBuddyRequest,
    BuddyRequestSent,
    BuddyRequestAccepted,
    MaxLimitReached,
    GameFriendOnline,
    PvpGlobalRequestReceived,
    PvpGlobalRequestSent,
    PvpGlobalNotifExpire,
    PvpGlobalRequestAccepted,
    PvpGlobalCantPlay,
    PvpTeamUpRequestReceived,
    GoalNotification,
}
