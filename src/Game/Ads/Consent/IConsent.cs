namespace Strivane.Game;

/// <summary>What asks the player whether adverts may use his data, and keeps the answer.</summary>
public interface IConsent
{
    /// <summary>He must be asked, and hasn't answered yet.</summary>
    bool IsFormRequired { get; }

    /// <summary>Also after a no: the adverts then do without his data.</summary>
    bool CanRequestAds { get; }

    PrivacyOptionsRequirementStatus PrivacyOptions { get; }

    void Update(ConsentRequest request, Action<AdError?> done);
    void LoadAndShowConsentFormIfRequired(Action<AdError?> done);
    void ShowPrivacyOptionsForm(Action<AdError?> done);
}

/// <summary>Who is asked. The test devices count as standing in the European Economic Area.</summary>
public sealed record ConsentRequest(bool TagForUnderAgeOfConsent = false, IReadOnlyList<string>? TestDeviceHashedIds = null);

/// <summary>Whether the player must be given a way to change his answer.</summary>
public enum PrivacyOptionsRequirementStatus
{
    Unknown,
    NotRequired,
    Required,
}
