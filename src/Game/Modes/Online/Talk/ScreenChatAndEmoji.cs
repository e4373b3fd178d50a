namespace Strivane.Game.Modes.Online;

/// <summary>The tray of emojis and lines.</summary>
public sealed class ScreenChatAndEmoji(Game game) : TalkScreen(game, new EmojiOptionsUI(game), new ChatOptionsUI(game, isGameOver: false));
