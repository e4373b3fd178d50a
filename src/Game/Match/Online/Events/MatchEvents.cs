namespace Strivane.Game;

/// <summary>The event objects of one online match. A rematch has new ones, so no listener of the last match hears anything of it.</summary>
public sealed record MatchEvents(
    EventConnected Connected,
    EventDisconnected Disconnected,
    EventConnectionError Error,
    EventJoinGame JoinGame,
    EventGameSync GameSync,
    EventUpdatePosition UpdatePosition,
    EventExitGame ExitGame,
    EventGameTimer GameTimer,
    EventGetGameSync GetGameSync,
    EventPlayAgain PlayAgain,
    EventChatMsg ChatMsg,
    EventEmoji Emoji)
{
    /// <summary>
    /// Hands them to the match's registry, which moves them along to each new socket.
    /// The join record also serves as the first turn record.
    /// </summary>
    internal void Register(SocketHandler handler)
    {
        SocketEvent[] all =
        [
            Connected, Disconnected, Error, JoinGame, GameSync, UpdatePosition,
            ExitGame, GameTimer, GetGameSync, PlayAgain, ChatMsg, Emoji,
        ];
        foreach (var one in all) handler.Register(one);
        GameSync.SetInitialData(Json.Write(JoinGame));
    }
}
