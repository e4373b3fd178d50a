namespace Strivane.Game;

/// <summary>Keeps the requests that wait for the player's answer.</summary>
public sealed class EventPendingBuddies(MySocketManager owner) : BuddyService("EventPendingBuddies", owner)
{
    public RootPendingBuddies rootPendingBuddies = new();

    public Signal OnDelegateGetPendingBuddyList { get; } = new();

    /// <summary>That request can't be accepted, for a list of buddies is full.</summary>
    public Signal<string> _DelegateOnMaxBuddyReachOnAcceptPR { get; } = new();

    public void GetList(int argPageNumber) => FetchList<RootPendingBuddies>(NetworkConstant.pendingBuddyList, argPageNumber, Take);

    void Take(RootPendingBuddies requests)
    {
        rootPendingBuddies = requests;
        OnDelegateGetPendingBuddyList.Raise();
        ItroGameController.GetInstance()?.uiMainMenuFooter.SetBadge();
    }
}
