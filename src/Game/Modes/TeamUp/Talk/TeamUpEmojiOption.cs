namespace Strivane.Game.Modes.TeamUp;

/// <summary>One emoji for the table of four.</summary>
public sealed class TeamUpEmojiOption(string name) : EmojiOption(name);
