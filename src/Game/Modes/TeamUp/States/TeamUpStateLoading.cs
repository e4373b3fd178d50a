namespace Strivane.Game.Modes.TeamUp;

/// <summary>Lays the table by the join record that has come over the second line.</summary>
public sealed class TeamUpStateLoading(TeamUpGame game) : OnlineLoading(game);
