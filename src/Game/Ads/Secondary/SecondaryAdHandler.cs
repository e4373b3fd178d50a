/*
 * Keeps four slots, a high and a catch one each for interstitials and videos, besides the single
 * banner. Nothing loads until Init has brought the network up. A load fills the slots of its type
 * that are neither loaded nor pending. Show empties its slot when the advert ends or fails, then
 * starts a report routine that may wait for a connection before the caller hears the status.
 * Interstitial and video callbacks have separate fields, so neither displaces the other.
 */
using static Strivane.Game.AdHandlerPlacements;

namespace Strivane.Game;

/// <summary>
/// The second network: one banner, interstitials and videos. It reports how an advert has ended only once the game is online.
/// </summary>
public sealed class SecondaryAdHandler() : AdHandler("Secondary")
{
    internal const string rv_id_high = "video_high", rv_id_catch = "video_catch";

    const string secondaryGameId = "1000001", banner_id = "banner", int_id_high = "interstitial_high", int_id_catch = "interstitial_catch";
    const float LoaderLinger = 1, ReportDelay = 0.5f;

    readonly Slot[] slots =
    [
        new(AdType.INTERSTITIAL, SecondaryHigh, int_id_high), new(AdType.INTERSTITIAL, SecondaryCatch, int_id_catch),
        new(AdType.VIDEO, SecondaryHigh, rv_id_high), new(AdType.VIDEO, SecondaryCatch, rv_id_catch),
    ];

    VideoStatusEvent? videoStatusEvent;
    InterstitialStatusEvent? interstitialStatusEvent;
    AdStatus bannerStatus;
    bool isBannerShowing;

    static AdController Ads => AdController.instance;
    static bool IsOnline => ThirdParty.Instance.IsInternetAvailable();
    ISecondaryNetwork Network => App.Get<ISecondaryNetwork>();

    public override string GetHandlerName() => "Secondary";

    public override void Init()
    {
        // Once the network is initialized, a repeated call does nothing. A failed start is only
        // logged, and Init can then be called again.
        if (Network is { IsSupported: true, IsInitialized: false })
            Network.Initialize(secondaryGameId, testMode: false, error => Log("start", error));
    }

    public override bool IsAdAvailable(AdType adType, AdHandlerPlacements handlerPlacement) =>
        adType == AdType.BANNER ? Network.IsBannerLoaded : At(adType, handlerPlacement) is { IsLoaded: true };

    public override void LoadBanner(AdType bannerType)
    {
        // Leaves out a load that can't work yet, one that is still pending and one for a banner
        // already there. The type plays no part, as there is only one banner.
        if (!Network.IsInitialized || bannerStatus == AdStatus.REQUESTED || Network.IsBannerLoaded) return;
        bannerStatus = AdStatus.REQUESTED;
        Network.LoadBanner(banner_id, error => bannerStatus = Loaded(banner_id, error));
    }

    public override void ShowBanner(AdType bannerType, AdHandlerPlacements placement)
    {
        if (Network is not { IsInitialized: true, IsBannerLoaded: true }) return;
        Network.ShowBanner(banner_id);
        // The shared flag is also written by the first network's banners, so this handler keeps
        // its own for IsBannerVisible.
        Ads.isBannerShowing = isBannerShowing = true;
    }

    public override void HideBanner(AdType bannerType)
    {
        Network.HideBanner();
        Ads.isBannerShowing = isBannerShowing = false;
    }

    public override bool IsBannerVisible(AdType adType, AdHandlerPlacements placement) => isBannerShowing;

    /// <summary>
    /// Load outcomes stay in the slots, and callers learn of them through IsAdAvailable.
    /// </summary>
    public override void LoadInterstitial(InterstitialStatusEvent? callback) => Load(AdType.INTERSTITIAL);
    public override void LoadRewardedVideo(VideoStatusEvent? callback) => Load(AdType.VIDEO);
    public override void UnRegisterCallBack(VideoStatusEvent videoCallback) => videoStatusEvent -= videoCallback;

    public override void ShowInterstitial(InterstitialStatusEvent? callback, AdHandlerPlacements handlerPlacement)
    {
        interstitialStatusEvent = callback;
        if (At(AdType.INTERSTITIAL, handlerPlacement) is { } slot) Show(slot, ReportInterstitial);
    }

    public override void ShowRewardedVideo(VideoStatusEvent? callback, AdHandlerPlacements handlerPlacement)
    {
        // Checked before the callback is added, so that a show which can't start leaves no
        // callback behind.
        if (At(AdType.VIDEO, handlerPlacement) is not { IsLoaded: true } slot) return;
        // ReportVideo leaves the callback in place, so it hears later videos too until
        // UnRegisterCallBack removes it. Adding it twice without that would report each video to
        // it twice.
        videoStatusEvent += callback;
        GameUIHandler.instance.HideSimpleLoaderWait(LoaderLinger);
        Show(slot, ReportVideo);
    }

    void Load(AdType type)
    {
        if (!Network.IsInitialized) return;
        foreach (var slot in slots.Where(slot => slot.Type == type && slot is { IsLoaded: false, Status: not AdStatus.REQUESTED }))
        {
            // Set before the network is asked, so that another Load in the meantime passes this
            // slot over. With the high slot loaded and the catch one empty, only the catch one
            // gets here.
            slot.Status = AdStatus.REQUESTED;
            Network.Load(slot.Id, error =>
            {
                slot.IsLoaded = error == null;
                slot.Status = Loaded(slot.Id, error);
            });
        }
    }

    // A show that fails is reported as a failed load: this network makes no difference between them.
    void Show(Slot slot, Func<AdStatus, IEnumerable<Wait>> report)
    {
        Network.Show(slot.Id, Ads.OnAdOpened, OnComplete, error =>
        {
            Log(slot.Id, error);
            End(AdStatus.FAILED_TO_LOAD);
        });

        void OnComplete(ShowCompletion completion)
        {
            Ads.OnAdLeft();
            // A completed video gives REWARDED; a skipped one, or any interstitial, gives CLOSED.
            // Unknown is kept as CLOSED in the slot but reported as FAILED_TO_LOAD.
            slot.Status = completion == ShowCompletion.Completed && slot.Type == AdType.VIDEO ? AdStatus.REWARDED : AdStatus.CLOSED;
            End(completion == ShowCompletion.Unknown ? AdStatus.FAILED_TO_LOAD : slot.Status);
        }

        void End(AdStatus status)
        {
            // Otherwise the slot would still look ready, and Load would not refill it.
            slot.IsLoaded = false;
            Run(report(status));
        }
    }

    // The callback is taken out at once: by the time the game is online again, the field may hold that of another advert.
    IEnumerable<Wait> ReportInterstitial(AdStatus status)
    {
        var callback = interstitialStatusEvent;
        interstitialStatusEvent = null;
        while (!IsOnline) yield return Wait.Frame;
        yield return Wait.Frame;
        callback?.Invoke(status);
        if (status == AdStatus.CLOSED) GameUIHandler.instance.HideSimpleLoading($"Secondary interstitial {status}");
    }

    // A reward can't be claimed offline, so after a short wait it counts as none.
    IEnumerable<Wait> ReportVideo(AdStatus status)
    {
        var offline = 0f;
        // The flag lifts the wait for one video only: it is read here, then cleared, and the next
        // video waits again.
        var waitsForInternet = !Ads.m_checkInternetAfterRV;
        Ads.m_checkInternetAfterRV = false;
        while (waitsForInternet && !IsOnline && offline <= AdController.callBackTimeOut)
        {
            yield return Wait.Frame;
            offline += App.FrameTime;
        }
        yield return Wait.Frame;
        // Only a wait beyond the limit changes the status. If the connection returns sooner, or
        // the wait was lifted, a REWARDED stays REWARDED.
        if (offline > AdController.callBackTimeOut) status = AdStatus.CLOSED;
        if (videoStatusEvent == null) yield break;
        Ads.SetLogText($"Secondary video: {status}");
        yield return Wait.Seconds(ReportDelay);
        // Read afresh, because the caller may have unregistered during the delay.
        videoStatusEvent?.Invoke(status);
    }

    Slot? At(AdType type, AdHandlerPlacements placement)
    {
        foreach (var slot in slots)
            if (slot.Type == type && slot.Placement == placement) return slot;
        return null;
    }

    static AdStatus Loaded(string id, AdError? error)
    {
        Log(id, error);
        return error == null ? AdStatus.LOADED : AdStatus.FAILED_TO_LOAD;
    }

    static void Log(string what, AdError? error)
    {
        var outcome = error == null ? "ready" : $"{error.Code} {error.Message}";
        Ads.SetLogText($"Secondary {what}: {outcome}");
    }

    /// <summary>One of our places at the network.</summary>
    sealed record Slot(AdType Type, AdHandlerPlacements Placement, string Id)
    {
        /// <summary>
        /// Status keeps a pending load from being repeated; whether an advert can be shown is told
        /// by IsLoaded alone.
        /// </summary>
        public AdStatus Status;
        public bool IsLoaded;
    }
}
