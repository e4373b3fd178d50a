namespace Strivane.Game.Modes.TeamUp;

/// <summary>No turn runs on this device.</summary>
public sealed class TeamUpSubStateWaitingForTurn : SubStateWaitingForTurn;
