namespace Strivane.Game.Modes.TeamUp;

/// <summary>The shooter's aim, and at last the shot.</summary>
public sealed class TeamupEventUpdatePosition(EventSocket? socket) : EventUpdatePosition(socket);
