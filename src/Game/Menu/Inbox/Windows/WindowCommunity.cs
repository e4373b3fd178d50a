/*
 * Connects the community list to InboxList: Ask requests it from the client, OnGetCommunity brings
 * the answer to Take, and RowOf makes a CommunityCell for each entry.
 */
namespace Strivane.Game.Inbox;

/// <summary>The links into the community.</summary>
public sealed class WindowCommunity() : InboxList<CommunityData>("WindowCommunity", "_Nothing from the community yet")
{
    protected override ref bool IsLogout => ref Client.isLogoutCommunity;

    public void GetCommunity(Community? list) => Take(list?.d.C);

    protected override void OnWake() => Client.OnGetCommunity.Add(this, GetCommunity);
    protected override void Ask() => Client.GetCommunity();
    protected override InboxRow RowOf(CommunityData entry) => new CommunityCell(entry);
}
