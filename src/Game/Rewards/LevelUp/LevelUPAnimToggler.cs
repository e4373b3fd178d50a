/*
 * Presents the level held in the data manager's levelUpData, which has to be filled before the
 * panel is shown. OnShow resets the panel and has LevelUpAnimationHandler draw the level and its
 * coins. A watched video may then add a second amount through RvDoubleUpCallback, and
 * OnBackClicked lets the sum fly and closes the panel.
 */
namespace Strivane.Game;

/// <summary>Celebrates a new level, and hands over its coins.</summary>
public sealed class LevelUPAnimToggler : RewardPanel
{
    readonly Node MainPanel;
    readonly LevelUpAnimationHandler levelUpAnimationHandler;
    readonly PushButton doubleUpBtn = RewardLook.DoubleButton("BtnDoubleup");
    readonly Petals petals = new();
    /// <summary>
    /// What the video has added on top of the level's own coins; 0 until its answer comes.
    /// </summary>
    int rewardedCoin;

    public LevelUPAnimToggler()
    {
        var okBtn = new PrimaryButton("OkayBtn", "_COLLECT") { Breathes = true };
        Add(new Box("Veil") { Fill = Palette.Veil.Fade(0.5f), Place = Place.Fill(-1000, -1000, -1000, -1000) });
        Add(MainPanel = new Closeup("PanelLevelUp") { Holds = 1400 });
        MainPanel.Add(levelUpAnimationHandler = new LevelUpAnimationHandler(new ButtonRow(doubleUpBtn, okBtn) { Even = false }));
        Add(petals);
        okBtn.Clicked.Add(this, OnBackClicked);
        doubleUpBtn.Clicked.Add(this, OnDoubleUpClick);
    }

    /// <summary>
    /// Read afresh at each use, so it follows levelUpData if that is replaced.
    /// </summary>
    static int Coins => Data.levelUpData.data.reward.coins;

    public void ToggleLevelUpPanel(bool value) => MainPanel.Active = value;
    public bool GetPanelActiveStatus() => MainPanel.Active;

    public void OnDoubleUpClick()
    {
        var level = Data.levelUpData.data.level;
        DoubleUp(doubleUpBtn, FirebaseConstants.keyLevelUpRVDoubleUp, NetworkConstant.typeRVLevelUp, level, RvDoubleUpCallback);
    }

    public void OnBackClicked()
    {
        // Leaving during a video would close the panel before the doubled coins are known, and a
        // second press while closing would let the coins fly twice.
        if (Video.IsRunning || Closing) return;
        // A reward of 650 doubled by another 650 sends 1300; with nothing to give, the panel just
        // closes.
        if (Coins + rewardedCoin > 0) Fly(levelUpAnimationHandler.CoinsPosition, Coins + rewardedCoin);
        Close();
    }

    protected internal override void OnClickBack() => OnBackClicked();

    protected override void OnShow()
    {
        rewardedCoin = 0;
        doubleUpBtn.Active = Coins > 0 && MayDouble;
        petals.Active = true;
        HoldBack(Coins);
        levelUpAnimationHandler.UpdateLevelValue();
        // Notes the profile's level as shown; SocketLevelUp logs this number beside the level
        // reached.
        App.Settings.Set(Constant.offlineLevel, Profile.level);
        // Depends on the button's state set above, so that only a button really on offer is
        // reported.
        if (doubleUpBtn.Active) Reports.FireVideoRewardButtonSeen(FirebaseManager.VideoRewardButtonSeenType.LevelUp);

        // Some levels bring a trail.
        SocketEquipment.GetEquipment();
        Sound_handler.Instance.Play_GachaCardUpgradeCompleteAnimSound();
    }

    void RvDoubleUpCallback(Wallet? rvDoubleUp)
    {
        // Without an answer the plain reward stays as it is.
        if (rvDoubleUp == null) return;
        rewardedCoin = rvDoubleUp.d.eCoins;
        doubleUpBtn.Active = false;
        levelUpAnimationHandler.ShowDouble(rewardedCoin);
    }

    [Preview("level-up", After = 1.5f)]
    static Node Preview() => Opened(Made());

    [Preview("level-up-doubled", After = 1.5f)]
    static Node Doubled()
    {
        var panel = Made();
        // Has to come after OnShow, which would set the added coins back to 0 and redraw the
        // caption.
        panel.After(0.1f, () => panel.RvDoubleUpCallback(new() { d = { eCoins = 650 } }));
        return Opened(panel);
    }

    static LevelUPAnimToggler Made()
    {
        Profile.level = 13;
        Profile.xp = 310;
        Profile.xpReq = 2150;
        Data.levelUpData.data = new() { level = 13, xpReq = 2150, reward = { coins = 650 } };
        return new();
    }
}
