namespace Strivane.Game.Modes.TeamUp;

/// <summary>The emojis of two against two.</summary>
public sealed class TeamUpEmojiOptionsUI(TeamUpGame game) : EmojiPicker(game.Talk)
{
    protected override EmojiOption CreateCell(string name) => new TeamUpEmojiOption(name);
}
