namespace Strivane.Game.Modes.TeamUp;

/// <summary>Begin and end of a match of two against two.</summary>
public sealed class TeamUpInGameEvents : InGameEvents;
