namespace Strivane.Game.Modes.TeamUp;

/// <summary>The pieces roll, on all four devices alike.</summary>
public sealed class TeamUpSubStateInLoop : SubStateInLoop;
