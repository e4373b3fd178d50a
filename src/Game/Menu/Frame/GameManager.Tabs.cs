namespace Strivane.Game;

// The pages on which the footer's panels open.
public partial class GameManager
{
    /// <summary>The tab of the friends' panel.</summary>
    public ScrollViewEnabled CurrentScrollViewEnabled;
}
