namespace Strivane.Game;

/// <summary>What was said at a table, and whom the player doesn't want to hear.</summary>
public sealed class InGameChatHistory
{
    public readonly BlockedUsers blockedUsers = new();

    /// <summary>A rematch begins with an empty history.</summary>
    public bool resetGroupChatHistory;

    /// <summary>The lines that were shown, the oldest first, each with its sender's frame.</summary>
    public List<(EventChatMsg.Data Line, string Frame)> Lines { get; } = [];

    public bool IsBlocked(string userId) => blockedUsers.blockedUsersList.Contains(userId);

    /// <summary>Keeps a copy: the record itself is overwritten by the next line.</summary>
    public void Add(EventChatMsg.Data line, string frame)
    {
        if (resetGroupChatHistory) Lines.Clear();
        resetGroupChatHistory = false;
        Lines.Add((Json.Read<EventChatMsg.Data>(Json.Write(line)), frame));
    }
}

public sealed class BlockedUsers
{
    public List<string> blockedUsersList = [];
}
