namespace Strivane.Game;

/// <summary>The older screen of the video rewards. The game has none so far, so nothing is loaded.</summary>
public static class WatchVideo
{
    public static void loadVideo() { }
}
