namespace Strivane.Game;

/// <summary>Takes a seat in a friend's room.</summary>
public sealed class TeamupEventJoinRoom(EventSocket? socket) : TeamupRoomEvent(SocketEventNames.joinRoom, socket);
