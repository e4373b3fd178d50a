namespace Strivane.Game.Modes.TeamUp;

/// <summary>The tray of emojis and lines.</summary>
public sealed class TeamUpScreenChatAndEmoji(TeamUpGame game)
    : TalkScreen(game, new TeamUpEmojiOptionsUI(game), new TeamUpChatOptionsUI(game, isGameOver: false));
