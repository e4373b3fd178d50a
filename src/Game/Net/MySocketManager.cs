namespace Strivane.Game;

/// <summary>The app-wide event line to the game server.</summary>
public sealed partial class MySocketManager() : Node("MySocketManager")
{
    public ServerType serverType = ServerType.DEV_LOCAL_1;
}
