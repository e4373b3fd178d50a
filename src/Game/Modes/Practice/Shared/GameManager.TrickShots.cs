namespace Strivane.Game;

// What the trick shots keep from one scene to the next.
public partial class GameManager
{
    public readonly TrickshotAnalytics trickshotAnalytics = new();

    /// <summary>The advert between two tries covers the new one, whose clock waits for it.</summary>
    public bool isTsReplayAdOpen;

    /// <summary>The stars in all, as the list of levels has last shown them.</summary>
    public int tsStarsInList = int.MaxValue;
}
