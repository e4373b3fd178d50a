namespace Strivane.Game;

/// <summary>
/// Shows what is said after the match at the speaker's tile. It lives in a result screen, and listens while that is shown.
/// </summary>
public sealed class ResultLines(OnlineScene scene, params ResultTile[] tiles) : Node("ResultLines")
{
    EventChatMsg eventChatMsg = null!;

    protected override void OnShow()
    {
        eventChatMsg = scene.Events.ChatMsg;
        eventChatMsg.onReceived.AddWhileShown(this, OnReceivedChatMsg);
    }

    void OnReceivedChatMsg()
    {
        var line = eventChatMsg.data;
        if (line.GetSrcType() == EventChatMsg.SourceType.RESULT_SCREEN && !scene.inGameChatHistory.IsBlocked(line.userId))
            Array.Find(tiles, tile => tile.playerInfo.userId == line.userId)?.ShowChatMsg(line.msg);
    }
}
