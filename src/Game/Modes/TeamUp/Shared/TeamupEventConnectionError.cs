namespace Strivane.Game;

/// <summary>An attempt to connect the second line has failed.</summary>
public sealed class TeamupEventConnectionError(EventSocket? socket) : EventConnectionError(socket);
