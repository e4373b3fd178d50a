namespace Strivane.Game.Modes.Offline;

/// <summary>The emojis and preset lines of the first match.</summary>
public sealed class FTUEScreenChatAndEmoji(MatchScene scene, ITalk talk)
    : TalkScreen(scene, new FTUEEmojiOptions(talk), new FTUEChatOptions(talk, isGameOver: false));
