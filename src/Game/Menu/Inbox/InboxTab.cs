namespace Strivane.Game.Inbox;

/// <summary>The inbox's windows.</summary>
public enum InboxTab
{
    NEWS,
    VIDEOS,
    COMMUNITY,
    MOREGAME,
}
