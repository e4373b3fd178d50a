namespace Strivane.Game;

/// <summary>Our own consent form, and the answer that is stored on this machine. Everybody is asked, wherever he lives.</summary>
public sealed class LocalConsent() : StandIn("Consent", Outcome.Success), IConsent
{
    const string Key = "AdConsent";
    const int Allowed = 1, Denied = 2;

    static readonly AdError failure = new(1, "The consent service has failed");

    public bool IsFormRequired => App.Settings.GetInt(Key) == 0;
    public bool CanRequestAds => !IsFormRequired;
    public bool IsAllowed => App.Settings.GetInt(Key) == Allowed;
    public PrivacyOptionsRequirementStatus PrivacyOptions => PrivacyOptionsRequirementStatus.Required;

    /// <summary>For tests and benchmarks: the player has said yes some earlier day.</summary>
    public static void Allow(Stage.Settings settings) => settings.Set(Key, Allowed);

    /// <summary>For tests: he has never been asked.</summary>
    public static void Forget(Stage.Settings settings) => settings.Set(Key, 0);

    public void Update(ConsentRequest request, Action<AdError?> done) => Answer(() => done(null), () => done(failure));

    public void LoadAndShowConsentFormIfRequired(Action<AdError?> done)
    {
        if (IsFormRequired) ShowPrivacyOptionsForm(done);
        else App.Post(() => done(null));
    }

    public void ShowPrivacyOptionsForm(Action<AdError?> done)
    {
        if (Outcome == Outcome.Refusal)
        {
            App.Post(() => done(failure));
            return;
        }
        var form = App.Root.Children.OfType<ConsentForm>().FirstOrDefault(static shown => shown.IsOpen);
        if (form == null)
        {
            form = App.Root.Add(new ConsentForm());
            form.Answered.Add(this, isAllowed => App.Settings.Set(Key, isAllowed ? Allowed : Denied));
        }
        form.Answered.Add(this, _ => done(null));
    }
}
