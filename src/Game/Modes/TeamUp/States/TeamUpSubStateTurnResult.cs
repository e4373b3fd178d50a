namespace Strivane.Game.Modes.TeamUp;

/// <summary>The pieces rest, and the four wait for the server's judgement.</summary>
public sealed class TeamUpSubStateTurnResult(TeamUpStateRunning stateRunning) : SubStateTurnResult(stateRunning);
