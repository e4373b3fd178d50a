/*
 * Gives AdController one set of calls for all networks, with defaults that do nothing, so it can
 * loop over them without asking what each one supports. Loads and destroys go to every network,
 * while a show goes to one that has reported an advert ready.
 */
namespace Strivane.Game;

/// <summary>One advert network. What a network doesn't offer stays as it is here.</summary>
public abstract class AdHandler(string name) : Node(name)
{
    public virtual string GetHandlerName() => "";
    public virtual void Init() { }
    public virtual bool IsInitialized() => false;
    /// <summary>
    /// AdPriorities passes over a network that answers false, so a type left at this default is not
    /// chosen from its sequence.
    /// </summary>
    public virtual bool IsAdAvailable(AdType adType, AdHandlerPlacements handlerPlacement) => false;

    public virtual void LoadBanner(AdType bannerType) { }
    public virtual void ShowBanner(AdType bannerType, AdHandlerPlacements placement) { }
    public virtual void HideBanner(AdType bannerType) { }
    public virtual void DestoryBanner(AdType bannerType, AdHandlerPlacements placement) { }
    public virtual bool IsBannerVisible(AdType adType, AdHandlerPlacements placement) => false;

    public virtual void LoadRectBanner() { }
    public virtual void ShowRectBanner(AdHandlerPlacements placement) { }
    public virtual void HideRectBanner() { }
    public virtual void DestoryRectBanner(AdHandlerPlacements placement) { }

    // The banner at the foot of the screen, which neither of our networks offers.
    public virtual void LoadBotBanner() { }
    public virtual void ShowBotBanner() { }
    public virtual void HideBotBanner() { }
    public virtual void DestoryBotBanner() { }

    public virtual void LoadInterstitial(InterstitialStatusEvent? callback) { }
    public virtual void ShowInterstitial(InterstitialStatusEvent? callback, AdHandlerPlacements handlerPlacement) { }
    public virtual void DestoryInterstitial(AdHandlerPlacements adPlacement) { }

    public virtual void LoadRewardedVideo(VideoStatusEvent? callback) { }
    public virtual void ShowRewardedVideo(VideoStatusEvent? callback, AdHandlerPlacements handlerPlacement) { }
    /// <summary>
    /// The controller passes a newly made delegate of the same method and target as the one given
    /// at the show, so an override has to match by delegate equality, not by reference.
    /// </summary>
    public virtual void UnRegisterCallBack(VideoStatusEvent videoCallback) { }
    public virtual void DestoryRV(AdHandlerPlacements adPlacement) { }

    public virtual void LoadAppOpenAd() { }
    public virtual void ShowAppOpenAd() { }
    public virtual void DestoryAppOpenAd() { }
}
