namespace Strivane.Game;

/// <summary>The data of the answer to a friend request.</summary>
public sealed class AddBuddyResponseData
{
    public int priority;
    public int currentBuddy;
    public int maxBuddy;
    public string _id = "";
    public string senderId = "";
}
