namespace Strivane.Game;

/// <summary>
/// The network that serves where no real one does: it has a plain card for every type of advert. It can be told to behave
/// as networks do on a bad day; whoever waits for an advert then still hears how it ends.
/// </summary>
public sealed class HouseAdHandler : AdHandler
{
    readonly HouseAd[] ads;
    bool started;

    public HouseAdHandler() : base("Primary") => ads = [.. Enum.GetValues<AdType>().Select(type => new HouseAd(this, type))];

    public AdNetworkMood Mood { get; set; }

    /// <summary>Seconds until an advert has loaded.</summary>
    public float LoadTime { get; set; } = 1;

    /// <summary>Seconds after which an answer isn't expected any more.</summary>
    public float Patience { get; set; } = 10;

    public override string GetHandlerName() => "House";
    public override void Init() => started = true;
    public override bool IsInitialized() => started;

    public override bool IsAdAvailable(AdType adType, AdHandlerPlacements handlerPlacement) =>
        handlerPlacement is AdHandlerPlacements.PrimaryHigh or AdHandlerPlacements.PrimaryCatch && Ad(adType).IsLoaded;

    public override void LoadBanner(AdType bannerType) => Ad(bannerType).Load(null);
    public override void ShowBanner(AdType bannerType, AdHandlerPlacements placement) => Ad(bannerType).ShowStrip(placement);
    public override void HideBanner(AdType bannerType) => Ad(bannerType).HideStrip();
    public override void DestoryBanner(AdType bannerType, AdHandlerPlacements placement) => Ad(bannerType).Drop();
    public override bool IsBannerVisible(AdType adType, AdHandlerPlacements placement) => Ad(adType).ShownAt == placement;

    public override void LoadRectBanner() => LoadBanner(AdType.RECTANGLE);
    public override void ShowRectBanner(AdHandlerPlacements placement) => ShowBanner(AdType.RECTANGLE, placement);
    public override void HideRectBanner() => HideBanner(AdType.RECTANGLE);
    public override void DestoryRectBanner(AdHandlerPlacements placement) => DestoryBanner(AdType.RECTANGLE, placement);

    public override void LoadInterstitial(InterstitialStatusEvent? callback) => Ad(AdType.INTERSTITIAL).Load(callback);
    public override void ShowInterstitial(InterstitialStatusEvent? callback, AdHandlerPlacements handlerPlacement) => Ad(AdType.INTERSTITIAL).Show(callback);
    public override void DestoryInterstitial(AdHandlerPlacements adPlacement) => Ad(AdType.INTERSTITIAL).Drop();

    public override void LoadRewardedVideo(VideoStatusEvent? callback) => Ad(AdType.VIDEO).Load(callback);
    public override void ShowRewardedVideo(VideoStatusEvent? callback, AdHandlerPlacements handlerPlacement) => Ad(AdType.VIDEO).Show(callback);
    public override void UnRegisterCallBack(VideoStatusEvent videoCallback) => Ad(AdType.VIDEO).Forget(videoCallback);
    public override void DestoryRV(AdHandlerPlacements adPlacement) => Ad(AdType.VIDEO).Drop();

    public override void LoadAppOpenAd() => Ad(AdType.APP_OPEN).Load(null);
    public override void ShowAppOpenAd() => Ad(AdType.APP_OPEN).Show(null);
    public override void DestoryAppOpenAd() => Ad(AdType.APP_OPEN).Drop();

    HouseAd Ad(AdType adType) => ads[(int)adType];
}

/// <summary>How a network behaves.</summary>
public enum AdNetworkMood
{
    Serves,
    Fails,
    HasNothing,
    NeverAnswers,
}
