namespace Strivane.Game;

/// <summary>Asks, on a new line, whether the seat in the room is still mine.</summary>
public sealed class TeamupEventRejoinRoom(EventSocket? socket) : TeamupRoomEvent(SocketEventNames.rejoinRoom, socket);
