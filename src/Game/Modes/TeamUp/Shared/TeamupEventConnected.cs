namespace Strivane.Game;

/// <summary>The second line is connected again.</summary>
public sealed class TeamupEventConnected(EventSocket? socket) : EventConnected(socket);
