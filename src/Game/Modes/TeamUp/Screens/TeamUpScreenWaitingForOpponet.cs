namespace Strivane.Game.Modes.TeamUp;

/// <summary>Shown while the shooter's report of a shot is late.</summary>
public sealed class TeamUpScreenWaitingForOpponet(TeamUpGame game) : WaitingScreen(game);
