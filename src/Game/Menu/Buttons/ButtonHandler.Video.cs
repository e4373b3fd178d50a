namespace Strivane.Game;

// The older way to a rewarded video: look for one every few seconds, and offer to try again when none comes.
public sealed partial class ButtonHandler
{
    const float VideoPatience = 21, LooksEvery = 4;

    RewardVideo? video;
    SpinnerOverlay? SpinLoader;
    Overlay? SpinRetry;

    /// <summary>The older reward screen has asked for a video.</summary>
    public bool b_watch_video { get; set; }

    /// <summary>The video was watched to its end. This way pays nothing.</summary>
    public Signal Rewarded { get; } = new();

    public void OnClickWatchvideo()
    {
        if (!Needs.Internet()) return;
        b_watch_video = true;
        WatchVideo.Instance.loadVideo();
    }

    public void ShowReplayVideoAd()
    {
        if (Needs.Internet()) CallReplayVideoAd();
    }

    public void CallReplayVideoAd()
    {
        OnclickCloseSpineRetrybtn();
        (SpinLoader ??= Add(new SpinnerOverlay("SpinLoader"))).Active = true;
        After(VideoPatience, SpineInvokedStoped);
        Every(LooksEvery, SpineLoader, first: 0.2f);
    }

    public void OnclickCloseSpineRetrybtn()
    {
        Cancel(SpineInvokedStoped);
        Cancel(SpineLoader);
        SpinLoader?.Active = false;
        SpinRetry?.Active = false;
    }

    void SpineLoader()
    {
        if (!Needs.Internet()) App.Log.Info(nameof(SpineLoader));
        else if (RewardVideo.Prepare())
        {
            OnclickCloseSpineRetrybtn();
            video ??= Add(new RewardVideo("ButtonHandler :  "));
            video.Watch(Rewarded.Raise);
        }
    }

    void SpineInvokedStoped()
    {
        OnclickCloseSpineRetrybtn();
        (SpinRetry ??= Add(new VideoRetry(ShowReplayVideoAd, OnclickCloseSpineRetrybtn))).Active = true;
    }
}
