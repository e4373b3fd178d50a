namespace Strivane.Server;

public sealed partial class Player
{
    /// <summary>The id of the room for two that he has made last.</summary>
    public string PrivateRoom { get; set; } = "";
}
