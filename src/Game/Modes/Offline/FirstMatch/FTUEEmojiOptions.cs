namespace Strivane.Game.Modes.Offline;

/// <summary>The emojis of the first match.</summary>
public sealed class FTUEEmojiOptions(ITalk talk) : EmojiPicker(talk);
