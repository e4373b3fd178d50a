namespace Strivane.Game.Tests;

static class Videos
{
    /// <summary>Waits for a rewarded video to come, and to go at its end.</summary>
    public static void SitThroughVideo(this TestGame game)
    {
        game.See("Ad_VIDEO");
        game.Until(() => game.Shown("Ad_VIDEO") == null);
    }
}
