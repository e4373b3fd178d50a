namespace Strivane.Game;

/// <summary>
/// What the game asks of the second advert network, which knows each advert by the id of its place. Answers come in later frames.
/// </summary>
public interface ISecondaryNetwork
{
    bool IsSupported { get; }
    bool IsInitialized { get; }
    bool IsBannerLoaded { get; }

    void Initialize(string gameId, bool testMode, Action<AdError?> done);
    void Load(string placementId, Action<AdError?> done);
    void Show(string placementId, Action started, Action<ShowCompletion> completed, Action<AdError> failed);

    /// <summary>The one banner, at the top and in the middle.</summary>
    void LoadBanner(string placementId, Action<AdError?> done);

    void ShowBanner(string placementId);
    void HideBanner();
}

/// <summary>How an advert of the second network has ended.</summary>
public enum ShowCompletion
{
    Skipped,
    Completed,
    Unknown,
}
