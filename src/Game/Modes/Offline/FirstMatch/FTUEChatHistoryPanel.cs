namespace Strivane.Game.Modes.Offline;

/// <summary>What the player has written in the first match, the newest line on top.</summary>
public sealed class FTUEChatHistoryPanel : ChatList
{
    public void HandleSendChatByPlayer(string message)
    {
        var me = Contender.Me;
        Put(0, new(isOwn: true, me.Name, message, me.Picture, me.Login, GameManager.Instance.dataManager.GetSpriteFrame(me.Frame)));
        Offset = 0;
    }
}
