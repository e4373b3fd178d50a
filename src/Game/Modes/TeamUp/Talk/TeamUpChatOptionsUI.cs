namespace Strivane.Game.Modes.TeamUp;

/// <summary>The preset lines of two against two.</summary>
public sealed class TeamUpChatOptionsUI(TeamUpGame game, bool isGameOver) : ChatPicker(game.Talk, isGameOver)
{
    protected override ChatOption CreateCell(string name) => new TeamUpChatOption(name);
}
