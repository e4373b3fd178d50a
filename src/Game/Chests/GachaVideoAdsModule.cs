namespace Strivane.Game;

/// <summary>The chests' way to a rewarded video: each request gets one answer, yes or no.</summary>
sealed class GachaVideoAdsModule : Node
{
    readonly OneVideo video = new();
    Action<bool>? mCallback;

    public GachaVideoAdsModule() : base("Gacha Class")
    {
        Add(video).Rewarded.Add(this, () => Answer(true));
        video.Ended.Add(this, () => Answer(false));
    }

    public bool IsRunning => video.IsRunning;

    /// <summary>If not, the player is told why.</summary>
    public static bool CanPlayAds() => Needs.Internet() && OneVideo.Prepare();

    public void PlayVideoAd(Action<bool> callback)
    {
        mCallback = callback;
        video.Show();
    }

    void Answer(bool isRewarded)
    {
        var callback = mCallback;
        mCallback = null;
        callback?.Invoke(isRewarded);
    }
}
