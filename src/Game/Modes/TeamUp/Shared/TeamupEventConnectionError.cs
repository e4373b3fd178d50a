namespace Strivane.Game;

/// <summary>An attempt at the second line has come to nothing.</summary>
public sealed class TeamupEventConnectionError(EventSocket? socket) : EventConnectionError(socket);
