namespace Strivane.Game;

/// <summary>A screen's way to a rewarded video. One that it has started pays once, and to this screen alone.</summary>
public sealed class OneVideo() : Node("Video")
{
    bool isRewarded;

    public static bool IsReady => Adverts.IsAdAvailable(AdType.VIDEO);

    public Signal Opened { get; } = new();

    /// <summary>It was watched to its end, and may still cover the screen.</summary>
    public Signal Rewarded { get; } = new();

    /// <summary>It is closed, or has failed.</summary>
    public Signal Ended { get; } = new();

    public bool IsRunning { get; private set; }

    static AdController Adverts => AdController.instance;

    /// <summary>Whether one is ready. If not, one is loaded and the player is told so.</summary>
    public static bool Prepare()
    {
        if (IsReady) return true;
        Adverts.PromiseVideo();
        return false;
    }

    /// <summary>Shows one as soon as it has loaded.</summary>
    public void Show()
    {
        if (IsRunning) return;
        IsRunning = true;
        isRewarded = false;
        Adverts.ShowRewardedVideo(OnStatus);
    }

    /// <summary>Hears no more of it.</summary>
    public void Forget()
    {
        if (IsRunning) App.Find<AdController>()?.UnRegisterCallBack(OnStatus);
        IsRunning = false;
    }

    protected override void OnDestroy() => Forget();

    void OnStatus(AdStatus status)
    {
        if (!IsRunning) return;
        var screen = Parent is RewardVideo ? Parent.Parent : Parent;
        App.Log.Info($"{screen?.Name} AdCallbackPlayVideoAds : {status}");
        switch (status)
        {
            case AdStatus.OPENED:
                Opened.Raise();
                break;
            case AdStatus.REWARDED when !isRewarded:
                isRewarded = true;
                Rewarded.Raise();
                break;
            case AdStatus.CLOSED or AdStatus.FAILED_TO_SHOW or AdStatus.FAILED_TO_LOAD or AdStatus.LOADING_TIMEOUT:
                Forget();
                Adverts.RequestVideo(null);
                Ended.Raise();
                break;
        }
    }
}
