namespace Strivane.Game;

/// <summary>
/// The one place where the game asks for adverts. It has every network load, shows an advert from the first network in the
/// type's sequence that has one, and remembers who shows what.
/// </summary>
public sealed partial class AdController : Node
{
    const float VideoPatience = 6;

    readonly AdHandler[] adHandlers;
    readonly AdPriorities adPrioHandler;

    AdHandlerPlacements currAdHandlerPlacement, currBannerAdHandlerPlacement, currRectBannerAdHandlerPlacement;

    /// <param name="adHandlers">The networks, in the order that the placements count them.</param>
    public AdController(params AdHandler[] adHandlers) : base("AdController")
    {
        this.adHandlers = adHandlers;
        adPrioHandler = new(this);
        foreach (var handler in adHandlers) Add(handler);
    }

    public static AdController instance => App.Current.Get<AdController>();

    public bool isInitialized { get; private set; }

    /// <summary>Whether the first network has been started, which waits for the consent.</summary>
    public bool IsPrimaryInitialized => GetAdHandlerFromPlacement(AdHandlerPlacements.PrimaryHigh)?.IsInitialized() == true;

    /// <summary>A full-screen advert was just shown: the next app-open advert is left out.</summary>
    public bool isSkipAppOpenad { get; set; }

    /// <summary>The first network is asked for its samples.</summary>
    public bool useTestIds { get; set; }

    /// <summary>Once: the second network reports its next video without waiting for the internet.</summary>
    public bool m_checkInternetAfterRV { get; set; }

    /// <summary>Until the player has been asked, no advert comes unasked, and a video only after the question.</summary>
    public bool IsConsentPending => App.Find<AdConsentCMP>() is { IsPending: true };

    internal bool IsFlowAfterMatchLoss { get; set; }

    /// <summary>Set by the networks.</summary>
    public bool isBannerShowing { get; set; }
    public bool isRectBannerShowing { get; set; }

    /// <summary>The last load of a placement that is marked as the high one has failed: nobody waits for it.</summary>
    public bool isBannerHighFailedToLoad { get; set; }
    public bool isRectBannerHighFailedToLoad { get; set; }

    /// <summary>Whether the settings offer the privacy form, which hangs on <see cref="onClickPrivacyOptions"/>.</summary>
    public bool canShowPrivacyOptionsBtn { get; set; }
    public Signal onClickPrivacyOptions { get; } = new();

    /// <summary>Starts the networks, once.</summary>
    public void Init()
    {
        if (isInitialized) return;
        if (IosDeviceConfiguration.IsLowerEnd(LowerEndTagPlacment.NONE))
        {
            SetLogText("Ads not initialized");
            return;
        }
        foreach (var handler in adHandlers) handler.Init();
        isInitialized = true;
    }

    public AdHandler? GetAdHandlerFromPlacement(AdHandlerPlacements placement) =>
        placement < 0 ? null : adHandlers.ElementAtOrDefault((int)placement / 2);

    /// <summary>The placement found last for a type; the full-screen types share one.</summary>
    internal ref AdHandlerPlacements Placement(AdType adType)
    {
        if (adType == AdType.BANNER) return ref currBannerAdHandlerPlacement;
        if (adType == AdType.RECTANGLE) return ref currRectBannerAdHandlerPlacement;
        return ref currAdHandlerPlacement;
    }

    /// <summary>Has every network load an advert of a type at all its placements.</summary>
    public void LoadAd(AdType adType, InterstitialStatusEvent? interCallback = null, VideoStatusEvent? videoCallback = null)
    {
        foreach (var handler in adHandlers)
        {
            switch (adType)
            {
                case AdType.BANNER or AdType.Banner_SPLASH: handler.LoadBanner(adType); break;
                case AdType.RECTANGLE: handler.LoadRectBanner(); break;
                case AdType.INTERSTITIAL: handler.LoadInterstitial(interCallback); break;
                case AdType.VIDEO: handler.LoadRewardedVideo(videoCallback); break;
                case AdType.APP_OPEN: handler.LoadAppOpenAd(); break;
            }
        }
    }

    public void RequestBanner(AdType adType) => LoadAd(adType);
    public void RequestInterstitial(InterstitialStatusEvent? callback) => LoadAd(AdType.INTERSTITIAL, interCallback: callback);
    public void RequestVideo(VideoStatusEvent? callback) => LoadAd(AdType.VIDEO, videoCallback: callback);

    /// <summary>Requests a video for which the player waits: he is told so, and told again if none comes.</summary>
    public void PromiseVideo()
    {
        RequestVideo(null);
        GameManager.Instance.toastMsg.ShowToast(Constant.strLoadingVideo);
        Cancel(TellNoVideo);
        After(VideoPatience, TellNoVideo);
    }

    public void RequestAppOpenAd()
    {
        if (!CheckForNoAdsPurchase()) LoadAd(AdType.APP_OPEN);
    }

    /// <summary>Whether an advert is ready; with <see cref="AdHandlerPlacements.NONE"/>: at whatever placement.</summary>
    public bool IsAdAvailable(AdType adType, AdHandlerPlacements placement = AdHandlerPlacements.NONE)
    {
        var handler = adPrioHandler.GetAdHandler(adType);
        if (handler == null) return false;
        if (adType == AdType.Banner_SPLASH) return true;
        return handler.IsAdAvailable(adType, placement == AdHandlerPlacements.NONE ? Placement(adType) : placement);
    }

    /// <summary>Whoever has bought the adverts away sees no banners, interstitials or app-open adverts.</summary>
    public bool CheckForNoAdsPurchase() => GameManager.Instance.IsNoAdsEnabled();

    void TellNoVideo()
    {
        if (!IsAdAvailable(AdType.VIDEO)) GameManager.Instance.toastMsg.ShowToast("_No video is ready just now.");
    }

    public void SetLogText(string text) => App.Log.Info($"<color=purple>[ADS] {text}</color>");
}
