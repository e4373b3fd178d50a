namespace Strivane.Game.Modes.TeamUp;

/// <summary>What the hearts mean.</summary>
public sealed class TeamUpScreenAutomoveInfo(TeamUpGame game) : AutomoveInfoScreen(game);
