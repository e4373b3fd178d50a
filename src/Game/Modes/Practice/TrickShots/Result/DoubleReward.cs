using Material.Icons;

namespace Strivane.Game.Modes.Practice;

/// <summary>
/// The coins for the first three stars on a level: to be claimed if the server was away, and then to be doubled by a video.
/// </summary>
public sealed class DoubleReward : Well
{
    readonly int level, reward;
    readonly UIMainMenuHeader header;
    readonly Node noInternetPanel;
    readonly Image iconReward;
    readonly SecondaryButton btnDoubleUp, btnClaim;
    readonly Label textRewardDoubleUp;
    readonly RewardVideo video;
    bool isDoubling;

    /// <summary>For a level number. The coins fly to the header.</summary>
    public DoubleReward(int level, int reward, UIMainMenuHeader header, Node noInternetPanel) : base("DoubleReward")
    {
        this.level = level;
        this.reward = reward;
        this.header = header;
        this.noInternetPanel = noInternetPanel;
        var amount = $"+{Constant.ViewFormatPrize(reward)}";
        var right = Place.Right(-176, 0, 280, 100);
        Add(iconReward = new Image("Image") { Picture = "coins-2", Place = Place.Left(116, 0, 168, 168) });
        Add(new Label("TextReward", amount) { Style = Letter.Amount.At(64), Color = Palette.Coins, Place = Place.Box(224, 36, 260, 76) });
        Add(new Label("Why", "_for three stars") { Style = Letter.Caption, Color = Palette.Muted, Place = Place.Box(226, 112, 260, 40) });
        Add(btnDoubleUp = new SecondaryButton("WatchAd", "_Double") { Sign = MaterialIconKind.Video, Place = right });
        Add(btnClaim = new SecondaryButton("BtnClaim", "_Claim") { Place = right });
        Add(textRewardDoubleUp = new Label("LblDoubleReward", Phrase.Of("Rewarded {0}", amount))
        {
            Style = Letter.Title.Centered,
            Color = Palette.Mint,
            Place = right,
        });
        Add(video = new RewardVideo("TsGameOver AdCallbackPlayVideoAds : "));
        btnDoubleUp.Clicked.Add(this, OnDoubleUpClick);
        btnClaim.Clicked.Add(this, OnClickClaim);
    }

    /// <summary>A video is on the screen, or about to be.</summary>
    public bool showAd => video.IsRunning;

    static GameManager Hub => GameManager.Instance;
    static APIPlayerProfileData Profile => Hub.dataManager.PlayerProfileData;
    bool IsPaid => TrickShotProgress.IsClaimed(level);
    bool IsDoubleOwed => SessionManager.IsDoubleOwed(NetworkConstant.typeRVTrickShot, level);

    protected override void OnShow() => SetDoubleRewardUI(doubled: false);

    protected override void OnStart() => header.HidePlus();

    void SetDoubleRewardUI(bool doubled)
    {
        ShowButton(doubled);
        if (btnClaim.Active) return;
        if (IsPaid) header.Await(reward, 0);
        After(0.1f, () =>
        {
            if (!doubled && !btnDoubleUp.Active) Run(Advance());
            Node from = doubled ? textRewardDoubleUp : iconReward;
            CoinAnimator.Instance.FlyReward(from.CanvasPosition, reward, purse: header);
        });
    }

    // There is nothing to double before the server has paid. After a claim that has failed, the player can claim again.
    void ShowButton(bool doubled)
    {
        textRewardDoubleUp.Active = doubled;
        btnDoubleUp.Active = !doubled && IsPaid;
        btnClaim.Active = !doubled && !IsPaid && !SessionManager.Instance.IsCollectingTrickShot;
        if (btnDoubleUp.Active) Hub.firebaseManager.FireVideoRewardButtonSeen(FirebaseManager.VideoRewardButtonSeenType.TrickShot);
    }

    // Shows the coins before the server has paid them; its answer then sets the balance. If the claim fails, or the player goes on
    // before its answer, they are taken back, unless another answer has set the balance meanwhile.
    IEnumerable<Wait> Advance()
    {
        if (!IsPaid) Profile.coins += reward;
        var advanced = Profile.coins;
        try { yield return Wait.While(static () => SessionManager.Instance.IsCollectingTrickShot); }
        finally
        {
            if (!IsPaid && Profile.coins == advanced) Hub.dataManager.TakeBalances(advanced - reward);
        }
        ShowButton(doubled: false);
    }

    void OnClickClaim()
    {
        if (!SessionManager.CanClaimTrickShots) noInternetPanel.Active = true;
        else SessionManager.Instance.CollectTrickShot(level, isPaid =>
        {
            if (!Alive) return;
            if (isPaid) SetDoubleRewardUI(doubled: false);
            else Hub.toastMsg.ShowToast(Constant.msgOnToastSomethingwentWrong);
        });
    }

    // Whoever has watched the video only asks again.
    void OnDoubleUpClick()
    {
        if (isDoubling) Hub.toastMsg.ShowToast(Constant.strConnectingtoserver);
        else if (IsDoubleOwed) Double();
        else video.Watch(FirebaseConstants.keyTrickShotRVDoubleUp, OnRewarded);
    }

    void OnRewarded()
    {
        Hub.firebaseManager.FireVideoReward(FirebaseConstants.keyTrickShotRVDoubleUp);
        Double();
    }

    void Double()
    {
        isDoubling = true;
        SessionManager.Instance.RVDoubleUpRewardRequest(NetworkConstant.typeRVTrickShot, level, wallet =>
        {
            isDoubling = false;
            if (wallet == null)
            {
                if (Alive) btnDoubleUp.Active = IsDoubleOwed;
                return;
            }
            Hub.firebaseManager.FireRvForCheckPointTS(Profile.claimTsLevelReward.Count);
            Profile.coins = wallet.d.coins;
            if (Alive) SetDoubleRewardUI(doubled: true);
            Hub.dataManager.SavePlayerProfile();
        });
    }
}
