namespace Strivane.Game.Inbox;

/// <summary>The row of a link into the community.</summary>
public sealed class CommunityCell : InboxRow
{
    public CommunityCell(CommunityData link) : base(InboxTab.COMMUNITY) => InitCell(link, link.T, link.U);

    protected override void OnOpened() => Reports.FireInboxCommunityClick(Title);
}
