namespace Strivane.Game;

public sealed partial class IntroSceneCanvas
{
    /// <summary>The panel of the room codes also offers to make a room.</summary>
    public bool isPVPCreateRoomAvailable;
}
