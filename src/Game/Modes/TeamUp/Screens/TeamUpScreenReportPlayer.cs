namespace Strivane.Game.Modes.TeamUp;

/// <summary>Reports one of the other three.</summary>
public sealed class TeamUpScreenReportPlayer(TeamUpGame game) : ReportScreen(game);
