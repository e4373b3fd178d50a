/*
 * Fetches the buddy list and holds it in classData, which BuddyService.Buddies hands to the other
 * services.
 */
namespace Strivane.Game;

/// <summary>Keeps the player's buddies.</summary>
public sealed class EventMyBuddyList(MySocketManager owner) : BuddyService("EventMyBuddyList", owner)
{
    public RootOfBuddies classData = new();

    public Signal OnDelegateGetMyBuddyList { get; } = new();

    public void GetList(int argPageNumber) => FetchList<RootOfBuddies>(NetworkConstant.myBuddyList, argPageNumber, Take);

    /// <summary>Tells the screens that the list is another now.</summary>
    internal void Tell()
    {
        OnDelegateGetMyBuddyList.Raise();
        mySocketManager.socketAddBuddy.OnAddRequestedPlayers.Raise();
    }

    /// <summary>
    /// The new list is stored before Tell, so listeners that read classData see it; a failed fetch
    /// leaves the old one.
    /// </summary>
    void Take(RootOfBuddies list)
    {
        classData = list;
        Tell();
    }
}
