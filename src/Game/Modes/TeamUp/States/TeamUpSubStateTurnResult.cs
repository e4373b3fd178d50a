namespace Strivane.Game.Modes.TeamUp;

/// <summary>The pieces are at rest, and the four wait for the server's turn record.</summary>
public sealed class TeamUpSubStateTurnResult(TeamUpStateRunning stateRunning) : SubStateTurnResult(stateRunning);
