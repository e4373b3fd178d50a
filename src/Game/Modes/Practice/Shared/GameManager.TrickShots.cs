namespace Strivane.Game;

// What the trick shots keep from one scene to the next.
public partial class GameManager
{
    public readonly TrickshotAnalytics trickshotAnalytics = new();

    /// <summary>An advert between two tries covers the new one. Its clock waits until the advert ends.</summary>
    public bool isTsReplayAdOpen;

    /// <summary>The stars in all, as the list of levels has last shown them.</summary>
    public int tsStarsInList = int.MaxValue;
}
