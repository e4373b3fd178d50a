namespace Strivane.Game;

/// <summary>How an advert fares.</summary>
public enum AdStatus
{
    NONE,
    REQUESTED,
    LOADED,
    FAILED_TO_LOAD,
    OPENED,
    CLOSED,
    LEFT_APP,
    STARTED_PLAYING,
    REWARDED,
    LOADING_TIMEOUT,
    FAILED_TO_SHOW,
    CLICKED,
}

/// <summary>Hears how an interstitial fares.</summary>
public delegate void InterstitialStatusEvent(AdStatus status);

/// <summary>Hears how a rewarded video fares. Whoever gives one takes it back with <see cref="AdController.UnRegisterCallBack"/>.</summary>
public delegate void VideoStatusEvent(AdStatus status);

/// <summary>For what treats both kinds of callback alike.</summary>
static class StatusEvents
{
    public static void Tell(this Delegate? callback, AdStatus status)
    {
        (callback as VideoStatusEvent)?.Invoke(status);
        (callback as InterstitialStatusEvent)?.Invoke(status);
    }
}
