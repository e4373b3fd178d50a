namespace Strivane.Game.Modes.TeamUp;

/// <summary>The screen during play.</summary>
public sealed class TeamUpScreenGameRunning(TeamUpGame game) : RunningScreen(game);
