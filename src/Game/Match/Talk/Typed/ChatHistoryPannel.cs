namespace Strivane.Game;

/// <summary>The history of an online table, with the newest line in sight.</summary>
public sealed class ChatHistoryPannel(InGameChatHistory history) : ChatList
{
    public static ChatHistoryPannel? Instance => App.Current.Find<ChatHistoryPannel>();

    /// <summary>Gives an entry to each line that has none yet.</summary>
    public void CreateChatObj()
    {
        if (history.resetGroupChatHistory) Content.DestroyChildren();
        history.resetGroupChatHistory = false;
        var myUserId = GameManager.Instance.dataManager.PlayerProfileData._id;
        foreach (var line in history.groupChatHistory.chatList.Skip(Content.Children.Count))
        {
            var isOwn = line.userId == myUserId;
            var login = (LoginType)line.loginType;
            var name = isOwn ? line.s_name : $"{line.s_name} [{line.userId}]";
            Put(Content.Children.Count, new(isOwn, name, line.msg, line.s_profile, login, line.frame));
        }
        // Once the entries know how high they are.
        After(0, () => Offset = Furthest);
    }

    protected override void OnShow() => CreateChatObj();
}
