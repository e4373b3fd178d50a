namespace Strivane.Game.Inbox;

/// <summary>Whose unread entries are asked about.</summary>
public enum InboxBadgeType
{
    All,
    News,
    Video,
    Coummity,
    MoreGame,
}
