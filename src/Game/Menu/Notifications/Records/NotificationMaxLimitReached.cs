/*
 * Carries a count of friends and its limit to the banner, which prints both as given.
 */
namespace Strivane.Game;

/// <summary>The list of friends is full.</summary>
public sealed class NotificationMaxLimitReached(int priority, int currentBuddyCount, int maxBuddyCount, float timer)
    : NotificationRecord(priority, timer)
{
    public int currentBuddyCount = currentBuddyCount;
    public int maxBuddyCount = maxBuddyCount;
}
