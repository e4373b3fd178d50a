namespace Strivane.Game;

/// <summary>Keeps the player's recent opponents.</summary>
public sealed class EventRecentList(MySocketManager owner) : BuddyService("EventRecentList", owner)
{
    public RootOfBuddies classData = new();

    public Signal OnDelegateGetRecentList { get; } = new();

    /// <summary>That opponent can't be asked, for the list of buddies is full.</summary>
    public Signal<string> _DelegateOnMaxBuddyReachOnRecent { get; } = new();

    public void GetList(int argPageNumber) => FetchList<RootOfBuddies>(NetworkConstant.recentBuddyList, argPageNumber, Take);

    void Take(RootOfBuddies list)
    {
        classData = list;
        OnDelegateGetRecentList.Raise();
    }
}
