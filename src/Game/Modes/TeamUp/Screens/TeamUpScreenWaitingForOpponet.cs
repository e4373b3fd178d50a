namespace Strivane.Game.Modes.TeamUp;

/// <summary>The shooter's report is late.</summary>
public sealed class TeamUpScreenWaitingForOpponet(TeamUpGame game) : WaitingScreen(game);
