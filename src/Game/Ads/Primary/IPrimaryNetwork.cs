namespace Strivane.Game;

/// <summary>What the game asks of the first advert network. Answers come in later frames.</summary>
public interface IPrimaryNetwork
{
    /// <summary>Answers for each of its adapters whether it is ready.</summary>
    void Initialize(Action<IReadOnlyDictionary<string, bool>> done);

    /// <summary>A hidden view: a strip at the top, or for <see cref="AdType.RECTANGLE"/> a box in the middle.</summary>
    IBannerView CreateBanner(AdType type, string adUnitId, Action<AdEvent, string> heard);

    /// <summary>Loads an interstitial, a video or an app-open advert.</summary>
    void Load(AdType type, string adUnitId, Action<IFullScreenAd?, AdError?> done);

    void OpenAdInspector(Action<AdError?> closed);
    void OpenMediationTest();
}

/// <summary>A banner of a network.</summary>
public interface IBannerView
{
    void Load();
    void Show();
    void Hide();
    void Destroy();
}

/// <summary>A loaded advert that fills the screen. It can be shown once.</summary>
public interface IFullScreenAd
{
    /// <summary>Who has served it.</summary>
    string Adapter { get; }

    bool CanShowAd { get; }

    /// <summary>A video's reward is told before its close.</summary>
    void Show(Action<AdEvent, string> heard);

    void Destroy();
}

/// <summary>What happens to an advert. It is told with a text: the reason of a failure, or what was paid.</summary>
public enum AdEvent
{
    Loaded,
    FailedToLoad,
    Opened,
    FailedToShow,
    Impression,
    Clicked,
    Paid,
    Rewarded,
    Closed,
}
