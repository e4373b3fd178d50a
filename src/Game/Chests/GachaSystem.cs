namespace Strivane.Game;

/// <summary>All that is done with a chest in the menu: its screens ask for it here, and are shown what the server has answered.</summary>
public sealed partial class GachaSystem : Node
{
    readonly GachaVideoAdsModule mVideoAds = new();
    bool isPopupOpen;

    public GachaSystem() : base("GachaSystem")
    {
        Layer = Layers.Choices;
        Add(mVideoAds);
        Add(Views);
    }

    public ViewManager Views { get; } = new();

    static GachaService Service => GachaService.Instance;
    static GachaAPI API => Service.API;
    static GameManager Hub => GameManager.Instance;
    static bool IsWaiting => ViewManager.IsOpen<UILoadingView>();

    /// <summary>Nothing else is under way, and the server can be reached.</summary>
    bool MayAct => !IsWaiting && !mVideoAds.IsRunning && GachaUtils.InternetAvailable();

    /// <summary>Asks the server for the balances.</summary>
    public static void UpdateCurrency() => SessionManager.Instance.GetCurrency(null);

    protected override void OnWake()
    {
        Service.InitServiceSystem(this);
        MySocketManager.Instance.ConnectionChanged.Add(this, _ => FetchSlotData());
        SessionManager.Instance.onProfileFetched.Add(this, () =>
        {
            if (!IsWaiting) API.SettleDoubt(isAwaited: false);
        });
        SessionManager.Instance.LoginCompleteEvent.Add(this, OnLoginAnyComplete);
        var events = Service.Events;
        events.LoginCompleteEventHandler.Add(this, OnLoginComplete);
        events.StartHatchingEventHandler.Add(this, HatchFetchedChestButton);
        events.WatchAdsTimeReduceEventHandler.Add(this, ReduceTimeOfSlotChest);
        events.ChestRewardResponseEventHandler.Add(this, OnChestRewardResponse);
        events.PurchaseChestByCashEventHandler.Add(this, OnPurchaseChestByCash);
        events.PurchaseChestResponseEventHandler.Add(this, OnPurchaseChestResponse);
        events.OpenMoreChestResponseEventHandler.Add(this, OnOpenMoreChestResponse);
        events.GoalMileStoneComplete.Add(this, GoalMileStoneComplete);
        events.WatchAdsEvent.Add(this, WatchAdForMysteryCard);
        events.MistryCardResponseEventHandler.Add(this, OnMistryCardResponse);
        events.InternetReachabilityEventhandler.Add(this, OnInternetReachabilityChange);
    }

    protected override void OnStart() => FetchSlotData();

    // The menu's own popups wait while a screen of the chests is up.
    protected override void OnFrame(float time)
    {
        var isOpen = Views.Children.Count > 0 && ViewManager.GetEnabledView() != null;
        if (isPopupOpen == isOpen) return;
        isPopupOpen = isOpen;
        Service.Events.IsPopupOpen.Raise(isOpen);
    }

    static void FetchSlotData()
    {
        if (!Needs.IsConnected)
        {
            Service.RecallSlots();
            return;
        }
        API.SettleDoubt(isAwaited: IsWaiting);
        API.FetchSlotStatus();
        GetPurchasableChestConfig();
    }

    void OnLoginComplete() => Views.Active = true;

    static void OnLoginAnyComplete()
    {
        Service.Events.ChestSlotsUpdateEventHandler.Raise();
        if (Needs.IsConnected) API.FetchSlotStatus();
    }

    static void OnInternetReachabilityChange(bool isReachable)
    {
        if (!isReachable) Hub.toastMsg.ShowToast(Needs.Missing);
    }

    /// <summary>The player waits from here to the server's answer, or to the end of a video that has earned nothing.</summary>
    /// <param name="path">Where its reward is claimed, for a chest.</param>
    void PlayVideoAd(string report, string path, string chestId, Action rewarded, Action? orElse = null)
    {
        if (!MayAct || OfflineDataHandler.Instance.ClaimAgain(path, chestId))
        {
            orElse?.Invoke();
            return;
        }
        mVideoAds.PlayVideoAd(report, isRewarded =>
        {
            if (isRewarded) ShowLoading();
            (isRewarded ? rewarded : orElse)?.Invoke();
        });
    }

    // The store, where more cash can be bought, would lie below the chests' screens: so they close.
    bool Affords(int cash)
    {
        if (Hub.CheckForSufficientCash(cash)) return true;
        OnCloseRewardPanel();
        return false;
    }

    static void ShowLoading() => ViewManager.Show<UILoadingView>();
    static void HideLoading() => ViewManager.Hide<UILoadingView>();
}
