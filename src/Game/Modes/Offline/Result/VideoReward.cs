using Material.Icons;

namespace Strivane.Game.Modes.Offline;

/// <summary>Offers coins or cash for a video, after a victory over the computer.</summary>
public sealed class VideoReward : Node
{
    const float FirstCoinLands = 0.6f, PurseY = -86, Room = 164;

    readonly LocalVsGameStateMain stateMain;
    readonly SecondaryButton btnWatchAd;
    readonly Chip rewardCollected;
    readonly CurrencyPill header;
    readonly CompReward reward;
    readonly RewardVideo video;
    readonly string match = Call.NewKey();
    bool isClaiming;

    VideoReward(LocalVsGameStateMain stateMain, CompReward reward, float top) : base("Reward")
    {
        this.stateMain = stateMain;
        this.reward = reward;
        Add(header = IsCoins ? new("Coin", "coin", Balance, plus: false) : new("Cash", "cash", Balance, plus: false));
        header.Place = Place.Box(800, 54, 240, 64);
        Add(btnWatchAd = new SecondaryButton("BtnWatchAd", Phrase.Of("_Won {0}", reward.amt))
        {
            Picture = IsCoins ? "coin" : "cash",
            Sign = MaterialIconKind.Video,
            Place = Place.Box(128, top, 824, 128),
        });
        Add(rewardCollected = new Chip("BtnCollected", "_Collected", MaterialIconKind.Check)
        {
            Active = false,
            Place = Place.Box(430, top + 41, 220, 46),
        });
        Add(video = new RewardVideo { Name = "LocalReward" });
        btnWatchAd.Clicked.Add(this, OnClickWatchAd);
    }

    static GameManager Hub => GameManager.Instance;
    static APIPlayerProfileData Profile => Hub.dataManager.PlayerProfileData;
    static int Level => GameProperties.ComputerLevel;

    ResultSheet Sheet => FindUp<ResultSheet>()!;
    bool IsCoins => reward.cType == 0;
    bool IsOwed => SessionManager.IsComputerRewardOwed($"{Level}", match);
    int Balance => IsCoins ? Profile.coins : Profile.cash;

    /// <summary>The offer for the level that was beaten, if there is one and today still pays it.</summary>
    public static VideoReward? Find(LocalVsGameStateMain stateMain, float top)
    {
        var rewards = OfflineDataConfig.Instance.offlineModeConfig.d.computerMode.rewards;
        var reward = rewards.FindLast(static reward => reward.bLevel == Level);
        var isPaid = OfflineDataHandler.Instance.HasRoom(Profile.computerVideosLeft, NetworkConstant.rvLocalReward);
        if (reward == null || reward.amt <= 0 || !isPaid) return null;
        return new(stateMain, reward, top);
    }

    protected override void OnWake()
    {
        Sheet.Below = Room;
        Hub.dataManager.OnProfileSaved.Add(this, Follow);
    }

    // On a low window the head of the sheet is cut off; the purse moves down so that it stays in sight.
    protected override void OnFrame(float time) => header.Y = PurseY - Sheet.CutOff;

    // The reward itself is counted when its coins land.
    void Follow()
    {
        if (!isClaiming && header.Amount != Balance) header.CountTo(Balance);
    }

    // Whoever has watched the video only asks again.
    void OnClickWatchAd()
    {
        if (isClaiming) stateMain.ShowToast(Constant.strConnectingtoserver);
        else if (IsOwed) Claim();
        else video.Watch(Claim, report: Hub.firebaseManager.FireCompRVShow);
    }

    void Claim()
    {
        isClaiming = true;
        SessionManager.Instance.RVLocalRewardRequest($"{Level}", match, wallet => video.Afterwards(() => CollectRewardCallback(wallet)));
    }

    void CollectRewardCallback(Wallet? wallet)
    {
        isClaiming = false;
        if (!Alive) return;
        btnWatchAd.Active = wallet == null && IsOwed;
        if (wallet == null) return;
        rewardCollected.Active = true;
        stateMain.pSoundHandler.Play(GetHashCode(), SoundClips.CoinCollect, volume: GameConstants.VOLUME_BUTTON_CLICK);
        CoinAnimator.Instance.StartCoinAnimation(btnWatchAd.CanvasPosition, header.FindDown<Image>()!, IsCoins);
        After(FirstCoinLands, () => header.CountTo(Balance));
    }
}
