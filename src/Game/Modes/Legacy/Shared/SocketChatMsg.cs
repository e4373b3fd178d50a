using Strivane.Game.Modes.Legacy;

namespace Strivane.Game;

/// <summary>Hands a line of the older match to the seats, or after the match to its result.</summary>
public sealed class SocketChatMsg
{
    public void OnChatReceived(ChatClass chat)
    {
        if (GameController.Instance is not { _OnlineUICanvas: { } canvas } match) return;
        (canvas.gameOverPopup.Visible ? match._DelegateOnGameoverChat : match._DelegateOnChat).Raise(chat);
    }
}
