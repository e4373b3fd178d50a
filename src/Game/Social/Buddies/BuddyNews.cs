namespace Strivane.Game;

/// <summary>What every answer and push about buddies says of the other player, who is always <see cref="senderId"/>.</summary>
public abstract class BuddyNews
{
    public int priority;
    public string senderId = "";
    public string s_profile = "";
    public string s_name = "";
    public int level;
    public LoginType loginType;
}

public enum AddBuddyStatus { PENDING = 1, ACCEPTED, DECLINED, BLOCKED }

/// <summary>News of a request, and where it stands.</summary>
public abstract class BuddyRequestNews : BuddyNews
{
    public string _id = "";
    public string msg = "";
    public AddBuddyStatus status;
    public int isOnline;

    /// <summary>The short banner that tells it.</summary>
    public INotification Banner(NotificationType type)
    {
        const float Time = HeaderNotificationManager.shortNotificationTimer;
        return new NotificationStatusUpdate(priority, s_name, s_profile, level, Time, LoginType.GuestLogin) { typeNotification = type };
    }
}

/// <summary>A request that was sent or received.</summary>
public sealed class RootOfAddBuddy
{
    public DataOfAddBuddy d = new();
}

public sealed class DataOfAddBuddy : BuddyRequestNews
{
    public AddBuddyStatus GetAddBuddyStatus() => status;
}

/// <summary>A request that was answered.</summary>
public sealed class RootAcceptDeclineBuddyReq
{
    public DataOfAcceptDeclineBuddyReq d = new();
}

public sealed class DataOfAcceptDeclineBuddyReq : BuddyRequestNews
{
    public AddBuddyStatus GetBuddyStatus() => status;
}

/// <summary>A buddy has come online.</summary>
public sealed class RootNotificationToOnlineBuddies
{
    public DataOfNotificationToOnlineBuddies d = new();
}

public sealed class DataOfNotificationToOnlineBuddies : BuddyNews;

/// <summary>Who is a buddy no more.</summary>
public sealed class RemoveBuddyRoot
{
    public RemoveBuddyData d = new();
}

public sealed class RemoveBuddyData
{
    public string _id = "";
}
