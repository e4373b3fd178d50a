namespace Strivane.Game.Modes.TeamUp;

/// <summary>The second line stands again.</summary>
public sealed class TeamupEventConnected(EventSocket? socket) : EventConnected(socket);
