namespace Strivane.Game;

// The pages on which the footer's panels open.
public partial class GameManager
{
    /// <summary>The list of the friends' panel: 0 friends, 3 recent players.</summary>
    public int CurrentScrollViewEnabled;
}
