namespace Strivane.Game;

/// <summary>Keeps the requests that wait for the player's answer.</summary>
public sealed class EventPendingBuddies(MySocketManager owner) : BuddyService("EventPendingBuddies", owner)
{
    public RootPendingBuddies rootPendingBuddies = new();

    Follower? follower;

    public Signal OnDelegateGetPendingBuddyList { get; } = new();

    /// <summary>That request can't be accepted, for a list of buddies is full.</summary>
    public Signal<string> _DelegateOnMaxBuddyReachOnAcceptPR { get; } = new();

    public void GetList(int argPageNumber) => FetchList<RootPendingBuddies>(NetworkConstant.pendingBuddyList, argPageNumber, Take);

    /// <summary>Somebody has asked. The player hasn't, so he is told of no failure.</summary>
    public void Follow()
    {
        follower ??= new(this, () => FetchList<RootPendingBuddies>(NetworkConstant.pendingBuddyList, 0, Take, isQuiet: true));
        follower.Follow();
    }

    void Take(RootPendingBuddies requests)
    {
        rootPendingBuddies = requests;
        OnDelegateGetPendingBuddyList.Raise();
        ItroGameController.GetInstance()?.uiMainMenuFooter.SetBadge();
    }
}
