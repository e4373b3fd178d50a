namespace Strivane.Game.Modes.Online;

/// <summary>The emojis of one against one.</summary>
public sealed class EmojiOptionsUI(Game game) : EmojiPicker(game.Talk);
