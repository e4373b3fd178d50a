namespace Strivane.Game;

/// <summary>The owner's word that the match of his room may begin.</summary>
public sealed class TeamupEventStartGame(EventSocket? socket) : TeamupRoomEvent(SocketEventNames.startGame, socket);
