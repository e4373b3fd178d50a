namespace Strivane.Game;

/// <summary>
/// Gathers the player's consent, and then starts the first network. Nobody is asked before there is an advert to ask about: the
/// question comes with the first video that he wants, or, where adverts come unasked or no video can be offered without his answer,
/// on a quiet main screen once he has played.
/// </summary>
public sealed class AdConsentCMP() : Node("AdConsentCMP")
{
    const float LooksEvery = 0.5f;

    PrimaryAdHandler? primaryHandler;
    bool isAsking, hasFormFailed;

    /// <summary>The player has yet to be asked; until then no advert is shown.</summary>
    public bool IsPending => Rules.admob_gdpr_on != 0 && !hasFormFailed && Consent.IsFormRequired;

    static GameManager Hub => GameManager.Instance;
    static AdsSetting Rules => Hub.dataManager.appJSONData.ads_setting;
    static AdController Ads => AdController.instance;
    static bool IsInLesson => GameUtility.GetActiveScene() is SceneState.CHALLENGE or SceneState.TUTORIALMATCH;
    IConsent Consent => App.Get<IConsent>();

    bool IsMomentToAsk => HasPlayed && ExpectsAdverts && IsMainScreenQuiet;
    bool HasPlayed => App.Settings.GetInt(Constant.prefasInGameCount) > 0;

    static bool ExpectsAdverts => HoldsBackVideos
        || (!Ads.CheckForNoAdsPurchase() && (Rules.HasUnaskedAdverts || Hub.dataManager.checkAdForShowing.CanShowRectAd()));

    // Where only the first network has videos, none can be offered before it has started.
    static bool HoldsBackVideos => Rules.getAdsConfig.rv_seq is { Length: > 0 } sequence
        && sequence.All(static placement => Ads.GetAdHandlerFromPlacement((AdHandlerPlacements)placement) is PrimaryAdHandler);

    static bool IsMainScreenQuiet =>
        GameUtility.IsInMenu && !Hub.isLoadingEnable && !PopupPriority.Instance!.CheckAnyActiveScreen()
        && LoadUnloadOnlineModePannel.GetInstance() is { _OnlineCurrState: MainMenuUIPanelState.MainMenuScreen, inTransition: false };

    public void Init(PrimaryAdHandler primaryHandler)
    {
        if (this.primaryHandler != null) return;
        this.primaryHandler = primaryHandler;
        Run(WaitInit());
    }

    /// <summary>Asks now, since the player wants a video.</summary>
    public void Ask()
    {
        if (isAsking) return;
        isAsking = true;
        Consent.LoadAndShowConsentFormIfRequired(error =>
        {
            isAsking = false;
            NoteFormError(error);
        });
    }

    public void ProdInit() => Consent.Update(new(), OnConsentInfoUpdated);
    public void DebugInit(IReadOnlyList<string> deviceIds) => Consent.Update(new(TestDeviceHashedIds: deviceIds), OnConsentInfoUpdated);
    public bool CanShowPrivacyOptions() => Consent.PrivacyOptions == PrivacyOptionsRequirementStatus.Required;

    protected override void OnStart() => Ads.onClickPrivacyOptions.Add(this, ShowPrivacyOptionsForm);

    IEnumerable<Wait> WaitInit()
    {
        var hub = Hub;
        yield return Wait.Until(() => hub.isAppJSONDataFetched);
        if (Rules.admob_gdpr_on != 0) ProdInit();
        else primaryHandler!.InitializePrimaryAdsSDK();
    }

    // After an error the first network stays stopped for this run.
    void OnConsentInfoUpdated(AdError? consentError)
    {
        if (consentError == null)
        {
            Run(WaitForShowForm());
            return;
        }
        App.Log.Error("Consent error msg: " + consentError.Message);
        App.Log.Error($"Consent error code: {consentError.Code}");
    }

    IEnumerable<Wait> WaitForShowForm()
    {
        while (IsInLesson) yield return Wait.Frame;
        Ads.canShowPrivacyOptionsBtn = CanShowPrivacyOptions();
        Ads.SetLogText($"Privacy options: {Ads.canShowPrivacyOptionsBtn}");
        while (IsPending && !IsMomentToAsk) yield return Wait.Seconds(LooksEvery);
        if (hasFormFailed) yield break;
        Ads.isSkipAppOpenad = true;
        Consent.LoadAndShowConsentFormIfRequired(formError =>
        {
            NoteFormError(formError);
            if (formError == null && Consent.CanRequestAds) primaryHandler!.InitializePrimaryAdsSDK();
        });
    }

    void NoteFormError(AdError? formError)
    {
        if (formError == null) return;
        hasFormFailed = true;
        App.Log.Error("Form error: " + formError.Message);
        App.Log.Error($"Form error code: {formError.Code}");
    }

    void ShowPrivacyOptionsForm()
    {
        Ads.SetLogText("Showing privacy options form.");
        Consent.ShowPrivacyOptionsForm(error =>
        {
            if (error != null) App.Log.Error("Error showing privacy options form with error: " + error.Message);
        });
    }
}
