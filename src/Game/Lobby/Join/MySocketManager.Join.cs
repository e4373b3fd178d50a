namespace Strivane.Game;

public sealed partial class MySocketManager
{
    /// <summary>The last join table or resume answer: the match scene begins with it.</summary>
    public JoinGame joinGame = new();

    public GameSyncCallback gameSyncCallback = new();

    public SocketJoinGame socketJoinGame => field ??= Add(new SocketJoinGame(this));
    public SocketExitGame socketExitGame => field ??= Add(new SocketExitGame(this));
    public SocketResumeGame socketResumeGame => field ??= Add(new SocketResumeGame(this));
    public SocketEmoji socketEmoji => field ??= Add(new SocketEmoji(this));

    public bool IsGameSyncCallBackAvailable() => gameSyncCallback.data != null;
}
