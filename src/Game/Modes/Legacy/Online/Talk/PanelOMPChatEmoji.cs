namespace Strivane.Game.Modes.Legacy;

/// <summary>The tray of emojis and lines in the older match. The back key, its cross and a tap beside it close it.</summary>
public sealed class PanelOMPChatEmoji(OnlineUICanvas canvas, MatchTable table)
    : TalkScreen("PanelChatEmoji", table, new PanelOMPImoji(canvas), new PanelOMPChat(canvas))
{
    public void OnOpenGiftChatPanel() => Active = true;
    public void OnCloseGiftChatPanel() => OnBack();
}
