namespace Strivane.Game.Modes.TeamUp;

/// <summary>The latest turn record of the four.</summary>
public sealed class TeamupEventGameSync(EventSocket? socket) : EventGameSync(socket);
