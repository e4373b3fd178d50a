/*
 * Shows how a trick shot ended and leads the player on. OnStart lays out the panel, opens newly
 * reached levels and builds the four ways, whose handlers all call Choose. Choose keeps the choice
 * in mDelayedAction and then goes on at once, through an advert break, or through the starter pack
 * offer, whose end comes back by OnCompleteGameOver. These paths meet in DelayedActionInvoke,
 * where isOnItsWay lets only the first one through.
 */
using static Strivane.Game.Modes.Legacy.ChallengeUIpannelState;

namespace Strivane.Game.Modes.Legacy;

/// <summary>The result of an older trick shot: its stars, the levels that they open, and the four ways on.</summary>
public sealed class UiResult : ResultView
{
    public enum DelayedAction { None, Menu, Retry, Next, Back }

    const float UsualTop = 600, TextRoom = 228, RewardRoom = 232;
    const float Margin = LevelWays.Margin, Inner = LevelWays.Inner;
    const float AfterAdvert = 0.2f;

    readonly ChallengesGameController level;
    readonly StarContainer stars;
    readonly Label resultText;
    DelayedAction mDelayedAction;
    bool isOnItsWay;

    public UiResult(ChallengesGameController level) : base(nameof(PanelResult), "PopUp", 0)
    {
        this.level = level;
        Sheet.Insert(0, stars = new StarContainer(level));
        Panel.Add(stars.mRewardObj).Place = Place.Box(Margin, TextRoom, Inner, RewardRoom - 40);
        Panel.Add(resultText = new Label("ResultText")
        {
            Style = Letter.BannerTitle.Centered with { Weight = 800 },
            Color = Palette.Ivory,
            Place = Place.TopWide(-152, 64, Margin),
        });
    }

    static GameManager Hub => GameManager.Instance;
    ChallengeSceneButtonHandeller Buttons => level._ChallengeSceneButtonHandeller;

    public void Say(string title, string sentence)
    {
        Panel.Title = title;
        resultText.SetTerm("_msg", sentence);
    }

    /// <summary>Stores the stars of a solved level at once, so that nothing in the seconds before the result can lose them.</summary>
    public void Settle() => stars.Record();

    public void OnNextClicked() => Choose(DelayedAction.Next);
    public void OnClickRestart() => Choose(DelayedAction.Retry);
    public void SelectChallengeList() => Choose(DelayedAction.Menu);
    public void OnClickBack() => Choose(DelayedAction.Back);

    /// <summary>The starter pack was offered on the way home, and that offer is closed now.</summary>
    public void OnCompleteGameOver()
    {
        // Without a choice made here there is no way to go on with, and a way already taken must
        // not be taken twice.
        if (mDelayedAction == DelayedAction.None || isOnItsWay) return;
        // The advert isn't waited for: the way on follows in the next line, and the static
        // callback needs nothing of this view.
        TakeBreak.ShowAd(OncalbackOnCompleteGameOver);
        DelayedActionInvoke();
    }

    public static void OncalbackOnCompleteGameOver(AdStatus status) => TakeBreak.Follow(status);

    public void OncalbackShowInterstitial(AdStatus status)
    {
        TakeBreak.Follow(status);
        // Only a status that ends the attempt leads on, be it a closed advert or one that never
        // came. Alive applies to all four, since the callback may come after the view is gone.
        if (status is AdStatus.CLOSED or AdStatus.FAILED_TO_SHOW or AdStatus.FAILED_TO_LOAD or AdStatus.LOADING_TIMEOUT && Alive)
            After(AfterAdvert, DelayedActionInvoke);
    }

    protected override void EnableFirework(bool on) => level.mFireWorks.Active = on;

    protected override void OnShow()
    {
        base.OnShow();
        level.MakeWayForResult();
        Hub._DelegateOnGameOverComplete.AddWhileShown(this, OnCompleteGameOver);
        AdController.instance.HideBanner(AdType.RECTANGLE);
        Buttons.RemoveEscClickDelegate(level.QuitPanel.OnClickBack);
        Buttons.AddEscClickDelegate(OnClickBack);
        // Compares the connection at the start with the one now. A change either way, such as
        // (true, false), is reported as keyTrickshotOffOn.
        var before = Hub.isInternetOnStartGame;
        var now = ThirdParty.Instance.IsInternetAvailable();
        Hub.firebaseManager.FireOnlineOfflineStatus((before, now) switch
        {
            (true, true) => FirebaseConstants.keyTrickshotOnilne,
            (false, false) => FirebaseConstants.keyTrickshotOffline,
            _ => FirebaseConstants.keyTrickshotOffOn,
        });
    }

    protected override void OnStart()
    {
        var hasReward = stars.mRewardObj.Active;
        // With a reward the panel begins at 620 and its buttons at 228 + 232 = 460; without one,
        // at 740 and 228.
        var top = hasReward ? 620 : 740;
        var buttons = hasReward ? TextRoom + RewardRoom : TextRoom;
        Panel.Place = Place.Box(80, top, 920, buttons + LevelWays.Height);
        // The stars shift by as much as the panel's top differs from 600: by -20 with a reward, by
        // -140 without.
        stars.Y = UsualTop - top;
        // Has to run before the ways are built, since its answer decides whether there is a next
        // level to offer.
        var hasNext = OnResultProcess();
        var ways = new LevelWays(OnClickBack, SelectChallengeList, OnClickRestart, OnNextClicked);
        ways.AddTo(Panel, buttons, isSolved: !level._IsGameOver, hasNext);
        Celebrate(level._IsGameOver ? ResultMood.Defeat : ResultMood.Victory, stars);
        Run(level._CameraObj.BoardPositionBasedOnResolution());
    }

    /// <summary>Opens the levels that the stars now reach, and answers whether there is one to go on to.</summary>
    bool OnResultProcess()
    {
        var totalStarCounter = TrickShotProgress.Total;
        var levels = TrickShotProgress.Levels;
        var last = App.Settings.GetInt(Constant.PrefasChallangeLastUnlockLevel);
        // If 4 was the last level opened, the total is 13, and levels 5 and 6 need 12 and 15
        // stars, only 5 is opened. The order is ascending, so the setting ends at the highest one.
        int[] opened = [.. Enumerable.Range(0, levels.Count).Where(i => i > last && levels[i].requiredStar <= totalStarCounter)];
        foreach (var i in opened)
        {
            Hub.listOfUnlockLevelNumber.Add(i);
            App.Settings.Set(Constant.PrefasChallangeLastUnlockLevel, i);
            Hub.firebaseManager.FireTrickShotUnlockEvent(i);
        }
        return opened.Length > 0 || TrickShotProgress.IsOpen(Hub.currentLevelNumber + 1, totalStarCounter);
    }

    void Choose(DelayedAction action)
    {
        // Until a way is taken, a further choice replaces the earlier one; while the break panel
        // is up, taps are ignored.
        if (isOnItsWay || level.TakeBreak.panelTakeBreak.Active) return;
        mDelayedAction = action;
        if (!TakeBreak.HasAdverts) DelayedActionInvoke();
        else if (action == DelayedAction.Back && Hub.dataManager.checkAdForShowing.CanShowStarterPack())
        {
            // Nothing leaves the result here. The choice stays in mDelayedAction until
            // OnCompleteGameOver carries it out.
            Hub.nextLevel = false;
            PopupPriority.Offer(100, PriorityPanelState.StarterPackPanel, PopupAnimationType.Flash);
        }
        else ShowAdAfterPopup();
    }

    void ShowAdAfterPopup()
    {
        // If no break begins, the way on is taken at once. Otherwise AfterBreak goes on when no
        // advert was shown, and OncalbackShowInterstitial when one was closed or failed.
        if (!level.TakeBreak.Begin(OncalbackShowInterstitial, AfterBreak)) DelayedActionInvoke();

        void AfterBreak(bool isShown)
        {
            if (!isShown) After(AfterAdvert, DelayedActionInvoke);
        }
    }

    void DelayedActionInvoke()
    {
        if (isOnItsWay) return;
        // Going back needs the result to be the current panel still. This returns before
        // isOnItsWay is set, so a later choice can still get through.
        if (mDelayedAction == DelayedAction.Back && level._LoadUnloadPannel.currState != PanelResult) return;
        isOnItsWay = true;
        // Next and Menu both open the list of challenges; this flag is what tells them apart.
        Hub.nextLevel = mDelayedAction == DelayedAction.Next;
        if (mDelayedAction == DelayedAction.Retry) Buttons.RestartChallange();
        else if (mDelayedAction == DelayedAction.Back) Buttons.OnClickYes();
        else Buttons.ShowChallangeList();
    }
}
