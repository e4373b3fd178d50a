namespace Strivane.Game;

/// <summary>The second line has ended.</summary>
public sealed class TeamupEventDisconnected(EventSocket? socket) : EventDisconnected(socket);
