/*
 * Creates the lobby's two socket nodes on first access and keeps them.
 */
namespace Strivane.Game;

public sealed partial class MySocketManager
{
    public SocketPlayerCount socketPlayerCount => field ??= Add(new SocketPlayerCount(this));
    public SocketExitLobby socketExitLobby => field ??= Add(new SocketExitLobby(this));
}
