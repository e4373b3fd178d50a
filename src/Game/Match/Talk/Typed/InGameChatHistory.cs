namespace Strivane.Game;

/// <summary>What was said at a table, its rematches included, and whom the player doesn't want to hear.</summary>
public sealed class InGameChatHistory
{
    public readonly GroupChatHistory groupChatHistory = new();
    public readonly BlockedUsers blockedUsers = new();

    /// <summary>The panel is to make its entries anew.</summary>
    public bool resetGroupChatHistory = true;

    public bool IsBlocked(string userId) => blockedUsers.blockedUsersList.Contains(userId);

    public void Add1Vs1ChatHistoryData(EventChatMsg chatEvent, string frame) => Add(chatEvent.data, chatEvent.data.userId, frame);

    /// <summary>Keeps a copy: the record itself is overwritten by the next line.</summary>
    public void Add(EventChatMsg.Data line, string sender, string frame)
    {
        groupChatHistory.chatList.Add(new(line.game_id, sender, line.msg, line.s_name, line.s_profile, line.src, line.loginType, frame));
        if (ChatHistoryPannel.Instance is { Visible: true } panel) panel.CreateChatObj();
    }
}

public sealed class GroupChatHistory
{
    /// <summary>The oldest first.</summary>
    public readonly List<GroupChatHistoryData> chatList = [];
}

public sealed record GroupChatHistoryData(
    string game_id, string userId, string msg, string s_name, string s_profile, int src, int loginType, string frame)
{
    public EventChatMsg.SourceType GetSrcType() => (EventChatMsg.SourceType)src;
}

public sealed class BlockedUsers
{
    public List<string> blockedUsersList = [];
}
