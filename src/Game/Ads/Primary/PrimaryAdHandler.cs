/*
 * Routes advert calls to a child handler for each kind of advert. Init hands this object to the
 * consent node while the network hasn't been initialized, then creates the handlers that are
 * enabled. InitializePrimaryAdsSDK is the step that starts the network and sets isInit. A handler
 * that doesn't exist is null, so operations on its type do nothing and queries answer false.
 */
namespace Strivane.Game;

/// <summary>The first network: it starts by way of the consent, and hands each operation to the handler of the type.</summary>
public sealed class PrimaryAdHandler : AdHandler
{
    readonly AdConsentCMP adConsentCMP;

    // A type whose handler is missing isn't served.
    PrimaryBannerHandler? bannerScript;
    PrimaryRectBannerHandler? rectBannerHandler;
    PrimaryInterstitialHandler? interstitialScript;
    PrimaryRVHandler? videoScript;
    PrimaryAppOpenAdHandler? appOpenAdHandler;
    /// <summary>
    /// Tells that the start was asked for, not that the network has answered. Once it is set, Init
    /// skips the consent.
    /// </summary>
    bool isInit;

    /// <summary>
    /// Both nodes exist from construction on, since Init needs the consent node at once. The
    /// handlers of the types come later, in LoadReferences.
    /// </summary>
    public PrimaryAdHandler() : base("Primary")
    {
        Add(adConsentCMP = new AdConsentCMP());
        Add(new AdTest(this));
    }

    /// <summary>
    /// These switches take effect in LoadReferences. Turning one on later needs another Init;
    /// turning one off doesn't remove a handler that already exists.
    /// </summary>
    public bool enableBanner { get; set; } = true;
    public bool enableRectangle { get; set; } = true;
    public bool enableInterstitial { get; set; } = true;
    public bool enableRewardedVideo { get; set; } = true;
    public bool enableAppOpen { get; set; } = true;

    public override string GetHandlerName() => "Primary";
    public override bool IsInitialized() => isInit;

    /// <summary>
    /// May be called again: the consent is asked only until isInit is set, while LoadReferences
    /// runs each time and adds what has been enabled since.
    /// </summary>
    public override void Init()
    {
        if (!isInit) adConsentCMP.Init(this);
        LoadReferences();
    }

    /// <summary>Nothing waits for the network's answer.</summary>
    public void InitializePrimaryAdsSDK()
    {
        // The answer is only logged, so an adapter that isn't ready changes nothing here.
        App.Get<IPrimaryNetwork>().Initialize(adapters =>
        {
            foreach (var (name, isReady) in adapters) App.Log.Info("Adapter: " + name + (isReady ? " is initialized." : " not ready."));
        });
        // Set without waiting, so loads can reach the network before it has started.
        // LocalPrimaryNetwork keeps such loads until it has.
        isInit = true;
    }

    public void OpenAdInspector() => App.Get<IPrimaryNetwork>().OpenAdInspector(error =>
    {
        if (error != null) App.Log.Error($"Error opening Ad Inspector: {error.Message}, code: {error.Code}");
    });

    /// <summary>
    /// Each arm gives a bool or, without a handler, null, and the comparison with true turns null
    /// into false. With enableRewardedVideo off before the first Init, videoScript stays null, and
    /// VIDEO is reported as not available.
    /// </summary>
    public override bool IsAdAvailable(AdType adType, AdHandlerPlacements handlerPlacement) => adType switch
    {
        AdType.BANNER or AdType.Banner_SPLASH => bannerScript?.IsAdAvailable(adType, handlerPlacement),
        AdType.RECTANGLE => rectBannerHandler?.IsAdAvailable(handlerPlacement),
        AdType.INTERSTITIAL => interstitialScript?.IsAdAvailable(handlerPlacement),
        AdType.VIDEO => videoScript?.IsAdAvailable(handlerPlacement),
        AdType.APP_OPEN => appOpenAdHandler?.IsAdAvailable,
        _ => false,
    } == true;

    public override bool IsBannerVisible(AdType adType, AdHandlerPlacements placement)
    {
        // Rectangles have a handler of their own; any other type is passed to the banner handler.
        if (adType == AdType.RECTANGLE) return rectBannerHandler?.IsRectBannerVisible(placement) == true;
        return bannerScript?.IsBannerVisible(adType, placement) == true;
    }

    public override void LoadBanner(AdType bannerType) => bannerScript?.RequestBanner(bannerType);
    public override void ShowBanner(AdType bannerType, AdHandlerPlacements placement) => bannerScript?.ShowBanner(bannerType, placement);
    public override void HideBanner(AdType bannerType) => bannerScript?.HideBanner(bannerType);
    public override void DestoryBanner(AdType bannerType, AdHandlerPlacements placement) =>
        bannerScript?.DestroyBanner(bannerType, placement);

    public override void LoadRectBanner() => rectBannerHandler?.RequestRectBanner();
    public override void ShowRectBanner(AdHandlerPlacements placement) => rectBannerHandler?.ShowRectBanner(placement);
    public override void HideRectBanner() => rectBannerHandler?.HideRectBanner();
    public override void DestoryRectBanner(AdHandlerPlacements placement) => rectBannerHandler?.DestroyRectBanner(placement);

    /// <summary>
    /// Without a handler the callback isn't called at all; IsAdAvailable shows beforehand that the
    /// type can't be served.
    /// </summary>
    public override void LoadInterstitial(InterstitialStatusEvent? callback) => interstitialScript?.RequestInterstitial(callback);
    public override void DestoryInterstitial(AdHandlerPlacements adPlacement) => interstitialScript?.DestroyInterstitial(adPlacement);
    public override void ShowInterstitial(InterstitialStatusEvent? callback, AdHandlerPlacements handlerPlacement) =>
        interstitialScript?.ShowInterstitial(callback, handlerPlacement);

    public override void LoadRewardedVideo(VideoStatusEvent? callback) => videoScript?.RequestVideoAd(callback);
    public override void ShowRewardedVideo(VideoStatusEvent? callback, AdHandlerPlacements handlerPlacement) =>
        videoScript?.ShowAd(callback, handlerPlacement);
    public override void UnRegisterCallBack(VideoStatusEvent videoCallback) => videoScript?.UnRegisterCallBack(videoCallback);
    public override void DestoryRV(AdHandlerPlacements adPlacement) => videoScript?.DestroyRV(adPlacement);

    public override void LoadAppOpenAd() => appOpenAdHandler?.RequestAd();
    public override void ShowAppOpenAd() => appOpenAdHandler?.ShowAd();
    public override void DestoryAppOpenAd() => appOpenAdHandler?.DestroyAppOpenAds();

    /// <summary>
    /// The ??= keeps a handler that exists, so a repeated Init neither adds a second child for a
    /// type nor loses what the first one holds.
    /// </summary>
    void LoadReferences()
    {
        if (enableBanner) bannerScript ??= Add(new PrimaryBannerHandler());
        if (enableInterstitial) interstitialScript ??= Add(new PrimaryInterstitialHandler());
        if (enableRewardedVideo) videoScript ??= Add(new PrimaryRVHandler());
        if (enableRectangle) rectBannerHandler ??= Add(new PrimaryRectBannerHandler());
        if (enableAppOpen) appOpenAdHandler ??= Add(new PrimaryAppOpenAdHandler());
    }
}
