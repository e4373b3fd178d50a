namespace Strivane.Game.Inbox;

/// <summary>In which of its windows the inbox has something unread.</summary>
public sealed class Badge
{
    public bool NBA; // news
    public bool VBA; // videos
    public bool CBA; // community
    public bool OBA; // more games
}
