/*
 * Lists the rewards in place of the level list, and runs their collection and doubling. Collect
 * asks the server, and a paid answer opens the popup, flies the coins and refreshes the cells.
 * From the popup, a video leads to OnRewarded, which requests the double and stores the new
 * wallet. The fields level and isDoubling tie these steps together: they tell which reward the
 * popup shows and whether its double has been requested.
 */
namespace Strivane.Game.Modes.Practice;

/// <summary>The track of the levels' rewards, which takes the list's place: locked, to be collected, collected.</summary>
public sealed class TrickshotRewardPanel : Node
{
    readonly ChallengeModeScreen challengeModeScreen;
    readonly ListView<TrickshotRewardCell> scrollContent;
    readonly EmptyNote none;
    readonly TsNoInternet noInternetPanel;
    readonly RewardClaimedPopup rewardClaimedPanel;
    readonly RewardVideo video;
    /// <summary>
    /// The index is the position on the track, and is reported when a video opens. The level
    /// identifies the reward in the popup, and is what a doubling request names.
    /// </summary>
    int index, level;
    /// <summary>
    /// Stays true after the answer too, until the next reward is collected.
    /// </summary>
    bool isDoubling;

    public TrickshotRewardPanel(ChallengeModeScreen challengeModeScreen) : base("RewardsPanel")
    {
        this.challengeModeScreen = challengeModeScreen;
        Active = false;
        var column = Add(new Page());
        column.Put(new Header("_Rewards", purse: true));
        scrollContent = new ListView<TrickshotRewardCell>("Track", () => new(this), Fill)
        {
            GapX = 0,
            CellHeight = 184,
            Gap = TrickshotRewardCell.Gap,
            Padding = 20,
            Fades = true,
            Place = Place.Fill(0, 152, 0, 40),
        };
        column.Put(scrollContent, Place.Fill(0, Page.Head - scrollContent.Padding, 0, 0));
        column.Add(none = new EmptyNote("Empty", "gift", "_No rewards just now"));
        Add(rewardClaimedPanel = new RewardClaimedPopup());
        Add(noInternetPanel = new TsNoInternet());
        Add(video = new RewardVideo());
        rewardClaimedPanel.btnDoubleUp.Clicked.Add(this, OnDoubleUpClick);
        video.Opened.Add(this, () => Hub.firebaseManager.FireRvForCheckPointTS(index));
    }

    static GameManager Hub => GameManager.Instance;
    static List<TrickShotRewardJson> Rewards => Hub.dataManager.appJSONData.ts_rewards;
    static UIMainMenuHeader? header => ItroGameController.GetInstance()?.uiMainMenuHeader;

    /// <summary>Several rewards stand side by side.</summary>
    public bool HasColumns => scrollContent.Columns > 1;

    /// <summary>Updates all cells, and keeps the position, counted from 1, of the reward that was collected last.</summary>
    public void RefreshUI(int index)
    {
        // OnShow passes 0, which stands for no reward collected since the panel was opened.
        this.index = index;
        scrollContent.Items = Rewards.Count;
        none.Active = Rewards.Count == 0;
    }

    /// <summary>
    /// Needs a connection that can claim. Without one, nothing is sent and the notice appears
    /// instead.
    /// </summary>
    public void Collect(int position, TrickShotRewardJson reward)
    {
        if (!SessionManager.CanClaimTrickShots) ShowNoInternetPanel();
        else SessionManager.Instance.CollectTrickShot(reward.level, isPaid =>
        {
            // The answer may come after the player has left. The popup and coins are then left
            // out, and the next OnShow refreshes the cells.
            if (!isPaid || !Visible) return;
            // Set before the popup opens, so that a tap on its double button is meant for this
            // reward.
            level = reward.level;
            isDoubling = false;
            ShowClaimPanel(reward.coins);
            CoinFlyAnimation(reward.coins);
            RefreshUI(position);
        });
    }

    public void ShowNoInternetPanel() => noInternetPanel.Active = true;

    public void ShowClaimPanel(int coins) => rewardClaimedPanel.Show(coins);

    // The popups take the back key by themselves.
    public void OnBackClicked()
    {
        Active = false;
        // The list hid its column to make room for this panel. Its RefreshUI shows it again and
        // counts anew what is left to collect.
        challengeModeScreen.RefreshUI();
    }

    protected override void OnShow()
    {
        header?.HidePlus();
        RefreshUI(0);
    }

    protected override void OnHide() => header?.ShowPlus();

    /// <summary>
    /// Turns the list's item, counted from 0, into a position counted from 1.
    /// </summary>
    static void Fill(TrickshotRewardCell cell, int item) => cell.Init(item + 1, Rewards[item], isLast: item == Rewards.Count - 1);

    void CoinFlyAnimation(int coins) => CoinAnimator.Instance.FlyReward(CanvasMiddle, coins);

    void OnDoubleUpClick()
    {
        // While a double is under way, a further tap brings a toast and no second video.
        if (!SessionManager.CanClaimTrickShots) ShowNoInternetPanel();
        else if (isDoubling) Hub.toastMsg.ShowToast(Constant.strConnectingtoserver);
        else video.Watch(OnRewarded);
    }

    // By the time of the answer, the popup may show another reward. If it was lost, the offline queue claims the double.
    void OnRewarded()
    {
        // A copy, because collecting another reward changes the field before the answer comes.
        var doubled = level;
        isDoubling = true;
        SessionManager.Instance.RVDoubleUpRewardRequest(NetworkConstant.typeRVTrickShot, doubled, wallet =>
        {
            // The button goes even if the answer is null, but only while the popup still shows the
            // same reward.
            if (doubled == level) rewardClaimedPanel.HideDoubleUp();
            if (wallet == null) return;
            // The balance is replaced by the wallet's total, not added to. It is stored even if
            // the panel is hidden by now, and only the animation needs it visible.
            Hub.dataManager.PlayerProfileData.coins = wallet.d.coins;
            if (Visible) CoinFlyAnimation(wallet.d.eCoins);
            Hub.dataManager.SavePlayerProfile();
        });
    }
}
