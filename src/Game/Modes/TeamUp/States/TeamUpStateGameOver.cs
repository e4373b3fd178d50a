namespace Strivane.Game.Modes.TeamUp;

/// <summary>Shows the result of the two teams.</summary>
public sealed class TeamUpStateGameOver(TeamUpGame game) : OnlineGameOver(game);
