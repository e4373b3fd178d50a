/*
 * Brings up the loaders for previews through their shared handlers; the node returned is only the
 * ground behind them.
 */
namespace Strivane.Game;

/// <summary>The loaders, as whoever waits sees them.</summary>
static class WaitingPreviews
{
    [Preview("loader-simple")]
    static Node Simple()
    {
        LoadingHandler.Instance.ShowLoading();
        return new Background();
    }

    [Preview("loader-video", After = 4)]
    static Node Video() => Counting(timeOut: 10);

    /// <summary>
    /// Two waits of a second use up this count, and the offer to retry follows.
    /// </summary>
    [Preview("loader-retry", After = 4)]
    static Node Retry() => Counting(timeOut: 2);

    static Node Counting(float timeOut)
    {
        GameUIHandler.instance.ShowLoading(timeOut, static () => { });
        return new Background();
    }
}
