namespace Strivane.Game.Modes.TeamUp;

/// <summary>Sends lines and emojis to the table of four. My own, too, are shown only when the server sends them back.</summary>
public sealed class TeamUpTalk(TeamUpGame game) : Node("TeamUpTalk"), ITalk
{
    public void Say(string line, bool isGameOver)
    {
        var src = (int)(isGameOver ? EventChatMsg.SourceType.RESULT_SCREEN : EventChatMsg.SourceType.IN_GAME);
        if (game.NeedsLine()) game.Events.ChatMsg.Emit(new { type = TeamupEventChatMsg.Line, src, msg = line });
    }

    public void Send(EquipmentItemData emoji) => game.Events.ChatMsg.CallBack(OnReceived, new
    {
        type = TeamupEventChatMsg.Emoji,
        index = emoji.id,
        emoji.spend.amt,
        cType = emoji.spend.type,
    });

    void OnReceived(string? json)
    {
        if (!Alive || json == null) return;
        GiftAnimation.DestroyGiftForUserID(game.User.userId);
        game.TakeBalance<EmojiEmitResponse>(json);
    }
}
