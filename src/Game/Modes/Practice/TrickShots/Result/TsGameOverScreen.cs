/*
 * Turns a finished trick shot into stored stars, opened levels and a result panel, then takes the
 * player on. Settle does the bookkeeping once, and OnWake makes sure it has run before the buttons
 * are built, because they need hasNext. A tapped way goes through GoOn, which remembers it in
 * mDelayedAction and may put the starter pack first. DelayedActionInvoke then carries out the
 * remembered way, and isOnItsWay keeps a second one from following.
 */
namespace Strivane.Game.Modes.Practice;

/// <summary>The result of a trick shot, solved or not, and the four ways on from it.</summary>
public sealed class TsGameOverScreen : ResultFrame
{
    /// <summary>
    /// None means that no way has been chosen yet, and DelayedActionInvoke then does nothing.
    /// </summary>
    enum DelayedAction { None, Menu, Retry, Next, Back }

    const float UsualTop = 600, Margin = LevelWays.Margin, Inner = LevelWays.Inner, TextRoom = 172, RewardRoom = 232;

    readonly TsGameStateMain mainState;
    readonly TsStarContainer stars;
    readonly Label resultText;
    /// <summary>
    /// Stays null unless the try has earned a reward, so GoOn must allow for null.
    /// </summary>
    DoubleReward? parentDoubleUp;
    DelayedAction mDelayedAction;
    bool isSettled, hasNext, isOnItsWay;

    public TsGameOverScreen(TsGameStateMain mainState) : base(mainState, "PopUp", 0)
    {
        this.mainState = mainState;
        Sheet.Insert(0, stars = new TsStarContainer(mainState));
        Panel.Add(resultText = new Label("ResultText")
        {
            Style = Letter.BannerTitle.Centered with { Weight = 800 },
            Color = Palette.Ivory,
            Place = Place.TopWide(-152, 64, Margin),
        });
    }

    static GameManager Hub => GameManager.Instance;
    static FirebaseManager Reports => Hub.firebaseManager;
    static CheckAdForShowing Due => Hub.dataManager.checkAdForShowing;

    static bool IsOfferDue => Due.CanShowStarterPack();
    MainHudHandler hudHandler => mainState.hudHandler;
    bool IsSolved => mainState.currentState == GameState.Completed;

    /// <summary>
    /// Works out which levels this try has opened, and stores its stars. That is done once, possibly before the screen is shown.
    /// </summary>
    public void Settle()
    {
        // A solved level settles in GameCompleteFlow, before the screen wakes. A failed one
        // settles in OnWake. The guard keeps the first case from reporting and storing twice.
        if (isSettled) return;
        isSettled = true;
        OnResultProcess();
        stars.Record();
    }

    /// <summary>
    /// The ways on, for others than the buttons. The first two are reported here whether or not an advert is due.
    /// </summary>
    public void OnRetryLevelButtonClick() => GoOn(DelayedAction.Retry, Reports.FireTrickShotRetry);
    public void OnLevelSelectionClick() => GoOn(DelayedAction.Menu, Reports.FireTrickShotLevelSelection);
    /// <summary>
    /// Reports nothing itself, unlike the two above.
    /// </summary>
    public void OnNextClicked() => GoOn(DelayedAction.Next, null);

    /// <summary>Goes the chosen way, after a moment.</summary>
    public void ActionInvoke() => After(0.1f, DelayedActionInvoke);

    protected override void OnWake()
    {
        Settle();
        var message = Phrase.Of(IsSolved ? "_TRICK SHOTS LEVEL COMPLETE" : "_TRICK SHOTS LEVEL FAILED");
        Panel.Title = IsSolved ? "_CONGRATULATIONS!" : "_Try Again";
        resultText.SetTerm("_msg", $"{Phrase.Of("_TRICK SHOTS LEVEL RESULT")} {mainState.LevelIndex + 1} {message}");

        var isRewarded = hudHandler.levelReward >= 1 && hudHandler.GetStarEarnedInCurrentLevel() == TrickShotProgress.MostStars;
        // With a reward the panel starts at 620 and its buttons at 56 + 172 + 232 = 460. Without
        // one it is lower and shorter: 740 and 228. The stars shift by the difference from
        // UsualTop, so by -20 or -140.
        var top = isRewarded ? 620f : 740f;
        var buttons = 56 + TextRoom + (isRewarded ? RewardRoom : 0);
        Panel.Place = Place.Box(80, top, 920, buttons + LevelWays.Height);
        stars.Y = UsualTop - top;
        AddButtons(buttons);
        if (isRewarded) AddReward();
    }

    protected override void OnShow()
    {
        base.OnShow();
        Celebrate(IsSolved ? ResultMood.Victory : ResultMood.Defeat, stars);
        // TsInGameAnalytics listens to this, and reports the end of the game and whether it was
        // online.
        mainState.pInGameEvents.onGameOver.Raise();
    }

    protected override void OnBackKey() => OnGameOverButtonClicks(DelayedAction.Back);

    /// <summary>
    /// Harmless before a choice, since the action is still None.
    /// </summary>
    protected override void OnCompleteGameOver() => DelayedActionInvoke();

    // The stars of this try aren't stored yet, so they are added here.
    void OnResultProcess()
    {
        var index = mainState.LevelIndex;
        var levels = TrickShotProgress.Levels;
        // Counts what this try adds to the stored best: a best of 1 and now 3 stars gain 2, while
        // a worse try gains 0 rather than taking stars away.
        var gained = Math.Max(0, hudHandler.GetStarEarnedInCurrentLevel() - TrickShotProgress.Best(index));
        var total = TrickShotProgress.Total + gained;
        var lastReported = App.Settings.GetInt(Constant.PrefasChallangeLastUnlockLevel);
        // The higher of the two marks wins, so a level that either of them covers isn't reported
        // again.
        var reported = Math.Max(lastReported, SessionManager.Instance.GetTsLastUnlockedLevel());
        // With a mark of 4 and 16 stars, levels at indexes 5 and 6 that need 14 and 16 are opened,
        // and one at 7 that needs 18 is not. The new mark is then 6. If nothing opens,
        // LastOrDefault keeps the old mark.
        int[] opened = [.. Enumerable.Range(0, levels.Count).Where(level => level > reported && total >= levels[level].requiredStar)];
        foreach (var level in opened) mainState.pInGameAnalytics.AdUnlockLevelListener(level);
        App.Settings.Set(Constant.PrefasChallangeLastUnlockLevel, opened.LastOrDefault(reported));
        hasNext = TrickShotProgress.IsOpen(index + 1, total);
        // Must follow the loop above, which only adds the listeners that report each opened level.
        // Raising the event is what sends them.
        mainState.pInGameEvents.onLevelUnlock.Raise();
    }

    void AddButtons(float top)
    {
        var ways = new LevelWays(Way(DelayedAction.Back), Way(DelayedAction.Menu), Way(DelayedAction.Retry), Way(DelayedAction.Next));
        ways.AddTo(Panel, top, IsSolved, hasNext);

        Action Way(DelayedAction action) => () => OnGameOverButtonClicks(action);
    }

    void AddReward()
    {
        hudHandler.HideReward();
        var header = Add(new UIMainMenuHeader());
        var noInternetPanel = Add(new TsNoInternet());
        // The reward goes by level number, not index, so index 4 is passed as 5.
        // TsStarContainer.Record stores it under the same number.
        parentDoubleUp = new DoubleReward(mainState.LevelIndex + 1, hudHandler.levelReward, header, noInternetPanel);
        Panel.Add(parentDoubleUp).Place = Place.Box(Margin, 56 + TextRoom, Inner, RewardRoom - 40);
    }

    void OnGameOverButtonClicks(DelayedAction action) => GoOn(action, () => ReportAdvertAt(action));

    void GoOn(DelayedAction action, Action? report)
    {
        // While a reward video is on, or once a way has been taken, further taps are dropped.
        if (isOnItsWay || parentDoubleUp?.showAd == true) return;
        mDelayedAction = action;
        // On the first three levels, indexes 0 to 2, the report and the offer are both skipped.
        if (TsGameStateMain.HasAdverts)
        {
            report?.Invoke();
            ShowAdAfterPopup();
        }
        else DelayedActionInvoke();
    }

    // If the starter pack is due, it is offered first, and the chosen way is gone when the offer is closed.
    // The advert itself is shown later: on the way to the menu, or when the level restarts.
    void ShowAdAfterPopup()
    {
        if (IsOfferDue)
        {
            PopupPriority.Offer(100, PriorityPanelState.StarterPackPanel, PopupAnimationType.Flash);
            hudHandler.EnableFirework(false);
        }
        else
        {
            // Set before leaving, because IsAdvertDue reads it on the way to the menu.
            PVPNotificationHandler.instance.CanShowAd = true;
            DelayedActionInvoke();
        }
    }

    static void ReportAdvertAt(DelayedAction action)
    {
        // Passing false asks whether an advert is due without counting the level. IsAdvertDue
        // passes true, and that call counts.
        if (action == DelayedAction.Retry || IsOfferDue || !Due.CanShowTrickShotAd(false)) return;
        if (action == DelayedAction.Menu) Reports.FireTrickShotLevelSelection();
        else if (action == DelayedAction.Next) Reports.FireTrickShotNextLevel();
        else Reports.FireTrickShotHome();
    }

    void DelayedActionInvoke()
    {
        // ActionInvoke comes here after a delay and a tap may come sooner, so the first to arrive
        // wins.
        if (isOnItsWay || mDelayedAction == DelayedAction.None) return;
        isOnItsWay = true;
        Hub.nextLevel = false;
        switch (mDelayedAction)
        {
            case DelayedAction.Menu:
                hudHandler.ShowChallangeList();
                break;
            case DelayedAction.Back:
                LoadingScreenManager.EnableFakeLoading();
                mainState.ExitToMainMenu();
                break;
            default:
                // The hub's number must change before the state does, since PlayAgain begins at
                // the level the hub names. From index 4, Next leads to 5 and Retry stays at 4.
                if (mDelayedAction == DelayedAction.Next) Hub.currentLevelNumber++;
                mainState.ChangeState(GameState.PlayAgain);
                break;
        }
    }
}
