namespace Strivane.Game.Modes.TeamUp;

/// <summary>Lays the table of the join record that the second line has kept.</summary>
public sealed class TeamUpStateLoading(TeamUpGame game) : OnlineLoading(game);
