namespace Strivane.Game;

/// <summary>The chests' way to a rewarded video: each request gets one answer, yes or no.</summary>
sealed class GachaVideoAdsModule : Node
{
    readonly RewardVideo video = new("Gacha Class AdCallbackPlayVideoAds : ");

    public GachaVideoAdsModule() : base("Gacha Class") => Add(video);

    public bool IsRunning => video.IsRunning;

    public void PlayVideoAd(string report, Action<bool> callback) => video.Watch(report, () => callback(true), () => callback(false));
}
