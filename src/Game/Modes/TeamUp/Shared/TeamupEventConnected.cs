namespace Strivane.Game;

/// <summary>The second line stands again.</summary>
public sealed class TeamupEventConnected(EventSocket? socket) : EventConnected(socket);
