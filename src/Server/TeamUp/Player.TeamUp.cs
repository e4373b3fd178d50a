namespace Strivane.Server;

public sealed partial class Player
{
    /// <summary>The id of the team-up room that he entered last; the room itself knows whether he is still there.</summary>
    public string TeamRoom { get; set; } = "";
}
