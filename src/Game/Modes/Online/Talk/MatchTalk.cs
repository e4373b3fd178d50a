/*
 * Emits chat lines and emojis as events of the match. Say expects no answer, whereas Send hands
 * over OnReceived, which takes the new balance from the reply. The spending is reported to
 * analytics right after sending, without waiting for that reply.
 */
namespace Strivane.Game.Modes.Online;

/// <summary>
/// Sends lines and emojis to the table of one against one. My own, too, are shown only when the server sends them back.
/// </summary>
public sealed class MatchTalk(Game game) : Node("MatchTalk"), ITalk
{
    public void Say(string line, bool isGameOver) => game.Events.ChatMsg.Emit(new EventChatMsg.Data
    {
        game_id = game.Join._id,
        userId = game.User.userId,
        msg = line,
        src = (int)(isGameOver ? EventChatMsg.SourceType.RESULT_SCREEN : EventChatMsg.SourceType.IN_GAME),
    });

    public void Send(EquipmentItemData emoji)
    {
        var join = game.Join;
        var amt = emoji.spend.amt;
        var cType = emoji.spend.type;
        game.Events.Emoji.CallBack(OnReceived, new
        {
            game_id = join._id,
            game.User.userId,
            recieverId = join.GetOpponent()!.userId,
            msg = emoji.id,
            amt,
            cType,
        });
        // A free emoji is sent like any other but reports no spending.
        if (amt <= 0) return;
        var firebase = GameManager.Instance.firebaseManager;
        var sink = string.Format(FirebaseConstants.emojiKey, emoji.id);
        if (cType == 0) firebase.FireSpendCoins(sink, amt);
        else firebase.FireSpendCash(sink, amt);
    }

    void OnReceived(string? json)
    {
        // The reply may come when this node is gone, or be null; the balance is then left alone.
        if (!Alive || json == null) return;
        GiftAnimation.DestroyGiftForUserID(game.User.userId);
        game.TakeBalance<EmojiEmitResponse>(json);
    }
}
