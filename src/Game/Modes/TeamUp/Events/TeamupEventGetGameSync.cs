namespace Strivane.Game.Modes.TeamUp;

/// <summary>Asks for the present turn record.</summary>
public sealed class TeamupEventGetGameSync(EventSocket? socket) : EventGetGameSync(socket);
