using Fields = System.Collections.Generic.Dictionary<string, object?>;

namespace Strivane.Game;

/// <summary>All that is done with a chest in the menu. The chests' screens are its children, for as long as they are up.</summary>
public sealed class GachaSystem : Node
{
    readonly OneVideo mVideoAds;
    UILoadingView? loading;
    Action? onRewarded, askAgain;
    bool isPopupOpen;

    public GachaSystem() : base("GachaSystem") => Add(mVideoAds = new OneVideo());

    static GachaService Service => GachaService.Instance;
    static GameManager Hub => GameManager.Instance;

    /// <summary>Nothing else is under way, and the server can be reached.</summary>
    bool MayAct => loading == null && !mVideoAds.IsRunning && GachaUtils.MayAsk();

    public void ShowChestPopupPanel(ChestElement element)
    {
        if (element.pChest is not { } chest || ViewManager.GetEnabledView() != null || !MayAct) return;
        if (chest.State == ChestState.READY) OpenSlot(chest, GachaAPI.OnOpenChest(chest.UID));
        else Add(new ChestPopupView(this, chest, element));
    }

    public void AskForHatchingFromServer(GachaChest chest)
    {
        if (MayAct) SetClock(GachaAPI.StartHatchingAPI(chest.UID, queued: null));
    }

    public void WatchAdForParallelUnlock(GachaChest chest) => PlayVideoAd("parallel_chest_unlock", () =>
    {
        GachaAnalytics.WatchAdForParallelUnlock($"{chest.ChestType}");
        SetClock(GachaAPI.StartHatchingAPI(chest.UID, GachaAPI.Entry(NetworkConstant.GACHA_PARALLEL_UNLOCK, chest.UID)));
    });

    public void AskToReduceTimeOfSlotChest(GachaChest chest) => PlayVideoAd("chest_time_skip", () =>
        SetClock(GachaAPI.ReduceTimeAfterWatchADAPI(GachaAPI.Entry(NetworkConstant.GACHA_WATCH_AD, chest.UID)), () =>
        {
            GachaAnalytics.WatchAdToReduceTime("1.5");
            GachaAnalytics.VideoRewardSkipEvent($"{chest.ChestType}");
        }));

    public void AskToOpenChest(GachaChest chest)
    {
        var cost = chest.OpeningCost;
        if (MayAct && Affords(cost)) OpenSlot(chest, GachaAPI.OnOpenChest(chest.UID, cost), () => GachaAnalytics.ChestOpenWithCash($"{chest.ChestType}", cost));
    }

    public void AskToOpenChestViaKey(GachaChest chest)
    {
        if (MayAct && Hub.CheckForSufficientKey(chest.Rules.requiredUnlockKey)) OpenSlot(chest, GachaAPI.OnOpenChestViaKey(chest.UID));
    }

    public void OnPurchaseChestByCash(PurchasableChestProperty chest)
    {
        var price = chest.property;
        if (!MayAct || !Affords(price.amount)) return;
        Open(GachaAPI.PurchaseChestByCash(chest.id), chest.name, () => GachaAnalytics.SpendCashSkipChestTimeEvent(chest.name, price.amount),
            reward => new(price.amount2, price.amount, GachaAPI.PurchaseChestByCash(chest.id, reward.txid, price.amount2)));
    }

    /// <summary>Takes the offer of the summary.</summary>
    public void PurchaseAnother(OpenedChest chest)
    {
        if (chest.Another is { } offer && MayAct && Affords(offer.Price))
            Open(offer.Request, chest.Kind, () => GachaAnalytics.ChestOpenAnother(chest.Kind, offer.Price), static _ => null);
    }

    public void WatchAdForMysteryCard(OpenedChest chest) => PlayVideoAd("mystry_unlock", () => Send<RewardResponse>(
        GachaAPI.GetMistryCardAfterWatchADAPI(GachaAPI.Entry(NetworkConstant.GACHA_MISTRY_CARD, chest.Id)), answer =>
        {
            if (Service.TakeReward(answer.d) is not [var card, ..]) return;
            GachaAnalytics.VideoRewardMysteryEvent(chest.Kind);
            chest.Uncover(card);
        }));

    public void OnCloseRewardPanel()
    {
        CloseViews();
        Service.Events.ChestOpenCompleteEvent.Raise();
    }

    protected override void OnWake()
    {
        Service.pSystem = this;
        MySocketManager.Instance.ConnectionChanged.Add(this, _ => FetchSlotData());
        Service.Events.GoalMileStoneComplete.Add(this, GoalMileStoneComplete);
        mVideoAds.Rewarded.Add(this, () => onRewarded?.Invoke());
    }

    protected override void OnStart() => FetchSlotData();

    // The menu's own popups wait while a screen of the chests is up.
    protected override void OnFrame(float time)
    {
        if (isPopupOpen != Children.Count > 1) Service.Events.IsPopupOpen.Raise(isPopupOpen = !isPopupOpen);
    }

    void FetchSlotData()
    {
        if (!Needs.IsConnected) return;
        if (askAgain != null) askAgain();
        else Service.API.SettleDoubt();
        Service.API.FetchSlotStatus();
        Service.API.FetchChestConfig();
    }

    void OpenSlot(GachaChest chest, Fields request, Action? report = null) => Open(request, $"{chest.ChestType}", report, _ =>
        chest.Rules.unlockAnother.amount is > 0 and var price ? new(price, price, GachaAPI.PurchaseMoreChestFromLobby(chest.pSlot)) : null);

    // While the player waits, a new line asks again: so he sees his cards though the answer was lost.
    void Open(Fields request, string kind, Action? report, Func<ChestReward, OpenedChest.Offer?> another)
    {
        ShowLoading();
        askAgain = () => Service.API.Ask(request, (reward, cards) =>
        {
            if (!Alive) return;
            HideLoading();
            if (reward == null)
            {
                Hub.toastMsg.ShowToast("_The chest couldn't be opened");
                Service.API.CatchUp();
                return;
            }
            report?.Invoke();
            Reveal(new(reward._id, kind, cards, another(reward)));
        });
        askAgain();
    }

    void GoalMileStoneComplete(RewardResponse given)
    {
        var type = UIGachaChestType.Known(int.TryParse(given.d.reward.chestId, out var number) ? number : 0);
        if (Service.TakeReward(given.d) is [_, ..] cards) Reveal(new(given.d.reward._id, $"{type}", cards, Another: null));
    }

    void Reveal(OpenedChest chest)
    {
        Service.analyticsGacha.ChestOpenEvent(chest.Kind);
        foreach (var card in chest.CardList) Service.analyticsGacha.AnalyticOfRewards(chest.Kind, card);
        Service.analyticsGacha.IsGoalsChestOpened = false;
        CloseViews();
        Add(new CardShowcaseView(this, chest));
    }

    void SetClock(Call call, Action? report = null) => Send<OpenResponseData>(call, answer =>
    {
        report?.Invoke();
        Sound_handler.Instance.Play_GachaChestUnlockButtonTimmerSound();
        Service.TakeClock(answer.d.slot);
    });

    void Send<T>(Call call, Action<T> take) where T : class, new()
    {
        ShowLoading();
        call.Send(this, SessionManager.ForThisAccount<T?>(answer =>
        {
            HideLoading();
            if (answer != null) take(answer);
            else Service.API.FetchSlotStatus();
        }));
    }

    void PlayVideoAd(string report, Action rewarded)
    {
        if (!MayAct || !OneVideo.Prepare()) return;
        Hub.firebaseManager.FireVideoRewardStart(report);
        onRewarded = rewarded;
        mVideoAds.Show();
    }

    // The way to the store would lie below the chests' screens.
    bool Affords(int cash)
    {
        if (Hub.CheckForSufficientCash(cash)) return true;
        OnCloseRewardPanel();
        return false;
    }

    void CloseViews()
    {
        foreach (var view in Children.Where(static child => child is ITakesBack).ToArray()) view.Destroy();
    }

    void ShowLoading() => loading ??= Add(new UILoadingView(HideLoading));

    void HideLoading()
    {
        loading?.Destroy();
        (loading, askAgain) = (null, null);
    }
}
