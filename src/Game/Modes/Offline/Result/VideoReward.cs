using Material.Icons;

namespace Strivane.Game.Modes.Offline;

/// <summary>Offers coins or cash for a video, after a victory over the computer.</summary>
public sealed class VideoReward : Node
{
    const float FirstCoinLands = 0.6f;

    readonly LocalVsGameStateMain stateMain;
    readonly SecondaryButton btnWatchAd;
    readonly Chip rewardCollected;
    readonly CurrencyPill header;
    readonly CompReward reward;

    VideoReward(LocalVsGameStateMain stateMain, CompReward reward, float top) : base("Reward")
    {
        (this.stateMain, this.reward) = (stateMain, reward);
        Add(header = new CurrencyPill(IsCoins ? "Coin" : "Cash", IsCoins ? "coin" : "cash", Balance, plus: false) { Place = Place.Box(800, 54, 240, 64) });
        Add(btnWatchAd = new SecondaryButton("BtnWatchAd", LocalizationManager.Instance.GetTerm("_Won {0}", $"{reward.amt}"))
        {
            Picture = IsCoins ? "coin" : "cash",
            Sign = MaterialIconKind.Video,
            Place = Place.Box(128, top, 824, 128),
        });
        Add(rewardCollected = new Chip("BtnCollected", "_Collected", MaterialIconKind.Check) { Active = false, Place = Place.Box(430, top + 41, 220, 46) });
        btnWatchAd.Clicked.Add(this, OnClickWatchAd);
    }

    static GameManager Hub => GameManager.Instance;
    static AdController Adverts => AdController.instance;
    static APIPlayerProfileData Profile => Hub.dataManager.PlayerProfileData;
    static int Level => App.Current.Settings.GetInt(Constant.prefasUserAILevelSelection, 1);

    bool IsCoins => reward.cType == 0;
    int Balance => IsCoins ? Profile.coins : Profile.cash;

    /// <summary>The offer for the level that was beaten, if there is one and today still pays it.</summary>
    public static VideoReward? Find(LocalVsGameStateMain stateMain, float top) =>
        OfflineDataConfig.Instance.offlineModeConfig.d.computerMode.rewards.FindLast(static reward => reward.bLevel == Level) is { amt: > 0 } reward
        && Profile.computerVideosLeft != 0
            ? new(stateMain, reward, top)
            : null;

    void OnClickWatchAd()
    {
        if (!stateMain.IsInternetAvailable()) stateMain.ShowToast(Constant.strNoInterNet);
        else if (Adverts.IsAdAvailable(AdType.VIDEO))
        {
            LoadingHandler.Instance.ShowLoading();
            Hub.firebaseManager.FireCompRVShow();
            Adverts.ShowRewardedVideo(AdCallbackPlayVideoAds);
        }
        else
        {
            Adverts.RequestVideo(AdCallbackPlayVideoAds);
            stateMain.ShowToast(Constant.strLoadingVideo);
        }
    }

    void AdCallbackPlayVideoAds(AdStatus status)
    {
        if (!Alive) return;
        App.Log.Info($"LocalReward AdCallbackPlayVideoAds : {status}");
        LoadingHandler.Instance.HideLoading();
        if (status is not (AdStatus.REWARDED or AdStatus.CLOSED)) return;
        Adverts.UnRegisterCallBack(AdCallbackPlayVideoAds);
        Adverts.RequestVideo(AdCallbackPlayVideoAds);
        if (status == AdStatus.REWARDED) SessionManager.Instance.RVLocalRewardRequest($"{Level}", CollectRewardCallback);
    }

    void CollectRewardCallback(Wallet? wallet)
    {
        if (wallet == null || !Alive) return;
        (rewardCollected.Active, btnWatchAd.Active) = (true, false);
        stateMain.pSoundHandler.Play(GetHashCode(), SoundClips.CoinCollect, volume: GameConstants.VOLUME_BUTTON_CLICK);
        CoinAnimator.Instance.StartCoinAnimation(btnWatchAd.CanvasPosition, header.FindDown<Image>()!.CanvasPosition, IsCoins);
        After(FirstCoinLands, () => header.CountTo(Balance));
        Hub.firebaseManager.FireCompClaimReward(Profile.level);
        (Profile.cash, Profile.coins) = (wallet.d.cash, wallet.d.coins);
        Hub.dataManager.SavePlayerProfile();
    }
}
