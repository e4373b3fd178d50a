/*
 * Creates each buddy service the first time it is asked for and adds it to this manager, so later
 * callers share that one instance. ForgetBuddies goes through the same properties, so it creates a
 * list service that was not there yet.
 */
namespace Strivane.Game;

public sealed partial class MySocketManager
{
    public SocketAddBuddy socketAddBuddy => field ??= Add(new SocketAddBuddy(this));
    public EventAcceptDeclineRequest eventAcceptDeclineRequest => field ??= Add(new EventAcceptDeclineRequest(this));
    public EventMyBuddyList eventMyBuddyList => field ??= Add(new EventMyBuddyList(this));
    public EventPendingBuddies eventPendingBuddies => field ??= Add(new EventPendingBuddies(this));
    public EventRecentList eventRecentList => field ??= Add(new EventRecentList(this));
    public SocketRemoveBuddy socketRemoveBuddy => field ??= Add(new SocketRemoveBuddy(this));
    public SocketOnlineBuddyNotification socketOnlineBuddyNotification => field ??= Add(new SocketOnlineBuddyNotification(this));

    /// <summary>The lists leave with their account.</summary>
    public void ForgetBuddies()
    {
        // Whoever still holds the old object keeps the old entries, so read the lists through
        // their service.
        eventMyBuddyList.classData = new();
        eventRecentList.classData = new();
        eventPendingBuddies.rootPendingBuddies = new();
    }
}
