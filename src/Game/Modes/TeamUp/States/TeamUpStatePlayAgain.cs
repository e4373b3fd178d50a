namespace Strivane.Game.Modes.TeamUp;

/// <summary>Lays the table of the rematch of the four.</summary>
public sealed class TeamUpStatePlayAgain(TeamUpGame game) : OnlinePlayAgain(game);
