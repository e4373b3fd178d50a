namespace Strivane.Game;

/// <summary>What was said at a table, and whom the player doesn't want to hear.</summary>
public sealed class InGameChatHistory
{
    public readonly BlockedUsers blockedUsers = new();

    /// <summary>A rematch begins with an empty history.</summary>
    public bool resetGroupChatHistory;
}

public sealed class BlockedUsers
{
    public List<string> blockedUsersList = [];
}
