namespace Strivane.Game;

/// <summary>Asks what has become of the search.</summary>
public sealed class TeamupEventExitLobby(EventSocket? socket) : TeamupRoomEvent(SocketEventNames.exitLobby, socket);
