namespace Strivane.Game;

/// <summary>The emojis of the older match.</summary>
public sealed class SocketEmoji(MySocketManager mySocketManager) : Node("SocketEmoji")
{
    /// <summary>The last that has come.</summary>
    public InGameEmoji inGameEmoji = new();

    /// <summary>Another player's emoji is to fly from that seat.</summary>
    public Signal<EventEmoji.Data> ShowEmojiAnimation { get; } = new();

    public void EmitInGameEmoji(int emojiId, string senderID, string recieverId)
    {
        var game_id = mySocketManager.joinGame.data._id;
        mySocketManager.Emit(NetworkConstant.inGameEmoji, new { game_id, userId = senderID, recieverId, msg = emojiId });
    }

    public void OnInGameEmoji(InGameEmoji push)
    {
        inGameEmoji = push;
        GiftAnimation.DestroyGiftForUserID(push.data.userId);
        if (push.data.userId != GameProperties.StrOnlinePlayerId) ShowEmojiAnimation.Raise(push.data);
    }

    public sealed class InGameEmoji
    {
        public EventEmoji.Data data = new();
    }
}
