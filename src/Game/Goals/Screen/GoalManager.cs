using Material.Icons;
using State = Strivane.Game.MainMenuUIPanelState;

namespace Strivane.Game.GOALS;

/// <summary>The screen of the goals: the milestone with its chest, and a cell for each goal.</summary>
public sealed class GoalManager : MenuPanel
{
    const float Beat = 1, Patience = 3, WideCell = 300;
    const int MostGoals = 20;

    readonly Page page = new() { Widest = 2200 };
    readonly UIMainMenuHeader mainMenuHeader = new() { Name = "GoalsPurse" };
    readonly MileStoneUI mileStoneUI = new() { Place = Place.Box(40, 172, 1000, 248) };
    readonly Column goalsParentUI = new("Cells") { Gap = 24, Padding = 12, Least = 900 };
    readonly Node milestoneCell = new("MilestoneCell") { Active = false, Place = Place.TopWide(0, WideCell, 40) };
    readonly Spinner goalCellLoading = new("Loading") { Y = -200 };
    readonly Button invisibleLoading = new("InvisibleLoading") { Silent = true, Active = false };
    readonly List<GoalCell> goalCell = [];
    Milestone? Milestone;
    RefreshConfig RefreshConfig = new();
    bool isEscEventRegister;

    public GoalManager()
    {
        Add(page);
        page.Put(new Header("_Goals", purse: true));
        Add(mainMenuHeader);
        var title = page.Add(new GroupTitle("_Your goals", 498));
        page.Put(new ScrollView("List", content: goalsParentUI) { Place = Place.Fill(0, 532, 0, 16) }, Place.Fill(0, Page.Head - 12, 0, 0));
        // In a wide window the milestone is the first of the cells, and the list leaves its place free.
        page.Put(mileStoneUI, Page.Cell(0, 2).AtTop(Page.Head, WideCell)).Collect.Add(this, CollectMileStoneData);
        goalsParentUI.Add(milestoneCell);
        var btnInfo = new IconButton("BtnInfo", MaterialIconKind.HelpCircleOutline) { Place = Place.Box(956, 440, 84, 84) };
        page.Put(btnInfo, Place.TopRight(-554, -Page.Head / 2, 84, 84)).Clicked.Add(this, OpenInfo);
        page.Put(goalCellLoading, goalCellLoading.Place with { Y = 0 });
        page.Turned.Add(this, () =>
        {
            title.Active = !page.Fills;
            milestoneCell.Active = page.Fills;
            foreach (var cell in goalCell) cell.Height = CellHeight;
        });
#if DEBUG
        Add(new DebugButton("BtnDemo", MaterialIconKind.TreasureChest, Demo, y: -108));
#endif
        Add(invisibleLoading);
    }

    static GoalService Service => GoalService.Instance;
    static GoalEvents Events => Service.GoalEvents;
    float CellHeight => page.Fills ? WideCell : GoalCell.Drawn;
    ReplaceGoalUIPopup replaceGoalUIPopup => field ??= Add(new ReplaceGoalUIPopup());
    GoalsInfo goalInfo => field ??= Add(new GoalsInfo());

    public void OpenInfo() => goalInfo.Reopen();

    public void OnClickBackBtn()
    {
        if (!isEscEventRegister) return;
        Shortcuts.Slide(Hub.isGoalFromMenu ? State.MainMenuScreen : State.PanelEvent);
        IntroSceneCanvas.GetInstance()?.GoalNotifyUI();
        Hub.isGoalFromMenu = false;
        isEscEventRegister = false;
    }

    public void CollectMileStoneData()
    {
        if (Milestone == null || !Needs.Internet()) return;
        mileStoneUI.IsWaiting = true;
        Service.GoalAPI.GoalMilestoneCollect(Milestone.index);
    }

#if DEBUG
    /// <summary>For developers: the reveal of a milestone's chest. It names no balances, and its striker stays as it is.</summary>
    void Demo()
    {
        var striker = Hub.dataManager.equipmentDataRoot.GetEquipmentOnId(EquipmentItemType.STRIKER, Hub.localUserStrikerID) ?? new();
        List<RewardCard> cards =
        [
            new()
            {
                inventoryType = (int)EquipmentItemType.STRIKER,
                inventoryId = striker.id,
                cardReceived = 1,
                level = striker.level,
                cardCount = striker.cardCount,
                maxCardCount = striker.cardRequired,
                state = (int)striker.state,
            },
            new() { rewardType = (int)CHESTBOX_REWARD_TYPE.COIN, amount = 100 },
            new() { rewardType = (int)CHESTBOX_REWARD_TYPE.CASH, amount = 1 },
        ];
        OnClickBackBtn();
        GachaService.Instance.Events.GoalMileStoneComplete.Raise(new() { d = { reward = { chestId = "1", cards = cards } } });
    }
#endif

    protected override void OnBackKey() => OnClickBackBtn();

    // The answer may come while another screen is shown.
    protected override void OnWake() => Events.onGoalMilestoneCollect.Add(this, GoalMilestoneCollect);

    protected override void OnShow()
    {
        isEscEventRegister = true;
        MySocketManager.Instance.ConnectionChanged.AddWhileShown(this, _ => AskAgain());
        Events.onGetUserAllGoals.AddWhileShown(this, OnGetUserAllGoals);
        Events.onGoalsCollect.AddWhileShown(this, OnGoalsCollect);
        Events.onReplaceGoals.AddWhileShown(this, ReplaceGoals);
        Events.onGoalWatchAds.AddWhileShown(this, GoalWatchAds);
        Events.onEnableEscapeOption.AddWhileShown(this, OnEnableEscapeOption);
        foreach (var cell in goalCell) cell.ShowLoading(true);
        Service.GoalAPI.GetUserGoals();
    }

    protected override void OnHide()
    {
        invisibleLoading.Active = false;
        foreach (var dialog in Children.OfType<Dialog>()) dialog.Active = false;
    }

    void OnEnableEscapeOption(bool isEnabled) => isEscEventRegister = isEnabled;

    // The cells wait for the goals; without a line, its return asks for them.
    void AskAgain()
    {
        if (Visible && Needs.IsConnected) Service.GoalAPI.GetUserGoals();
    }

    // A goal that is being collected keeps its cell until it has slid out.
    void OnGetUserAllGoals(GoalDataT<UserGoalData>? answer)
    {
        if (answer == null)
        {
            Cancel(AskAgain);
            After(Patience, AskAgain);
            return;
        }
        if (invisibleLoading.Active) return;
        FetchGoalsData(answer.data);
        Cancel(Explain);
        After(Beat, Explain);
    }

    // Whoever sees the list for the first time is then told what it is for.
    void Explain()
    {
        if (!Visible || Children.OfType<Dialog>().Any(static dialog => dialog.Active) || !Hub.OpenNewGoalPopup()) return;
        App.Settings.Set(Constant.keyNewgoalPopup, 1);
        OpenInfo();
    }

    /// <summary>A cell that shows its goal as it stands is left alone.</summary>
    void FetchGoalsData(UserGoalData data)
    {
        RefreshConfig = data.refreshConfig ?? RefreshConfig;
        replaceGoalUIPopup.SetPrice(RefreshConfig);
        var count = Math.Min(data.goals.Count, MostGoals);
        if (goalCell.Count > count) DeleteAllItem();
        while (goalCell.Count < count)
        {
            var added = new GoalCell($"Goal{goalCell.Count + 1}", replaceGoalUIPopup) { Height = CellHeight };
            goalCell.Add(goalsParentUI.Add(added));
        }
        goalCellLoading.Active = goalCell.Count == 0;
        foreach (var goal in data.goals.OrderBy(static goal => goal.index))
        {
            var cell = CellAt(goal.index);
            if (cell != null && !cell.Shows(goal)) cell.SetData(goal);
            GoalLook.FireEvent(goal.analytics);
        }
        UpdateAllGoalUI(index: -1);
        UpdateMileStoneUI(data.milestone);
    }

    void DeleteAllItem()
    {
        foreach (var cell in goalCell) cell.Destroy();
        goalCell.Clear();
    }

    void UpdateAllGoalUI(int index) => goalCell.ForEach(cell => cell.ShowReplaceUI(index));

    void UpdateMileStoneUI(Milestone? milestone)
    {
        if (milestone == null) return;
        Milestone = milestone;
        mileStoneUI.Show(milestone);
    }

    void OnGoalsCollect(GoalDataT<UserGoalData>? answer)
    {
        var cell = answer == null ? null : CellAt(answer.data.lastGoalReward.index);
        if (answer == null || cell == null)
        {
            StopWaiting(isFinished: true);
            return;
        }
        var paid = answer.data.lastGoalReward;
        cell.ShowPaid();
        Reports.FireGoalCollectEvent(Hub.isGoalFromMenu ? "main_menu" : "event", Hub.dataManager.PlayerProfileData.level);
        if (paid.IsCash) Reports.FireEarnCash(FirebaseConstants.keyGoalsCash, paid.value);
        else Reports.FireEarnCoins(FirebaseConstants.keyGoalsCoin, paid.value);
        var coins = paid.IsCash ? 0 : paid.value;
        var cash = paid.IsCash ? paid.value : 0;
        CoinAnimator.Instance.FlyReward(cell.CoinOrCashPostion(), coins, cash, mainMenuHeader);
        mainMenuHeader.StarFlyAnimationn(cell.StarPostion(), mileStoneUI.StarPosition);
        Run(Exchange(cell, answer.data));
    }

    IEnumerable<Wait> Exchange(GoalCell cell, UserGoalData data)
    {
        GoalLook.FireEvent(data.analytics);
        GoalLook.FireEvent(data.showGoalAnalytics);
        isEscEventRegister = false;
        invisibleLoading.Active = true;
        yield return Wait.Seconds(Beat);
        UpdateMileStoneUI(data.milestone);
        cell.SlideAnimateForRight();
        Sound_handler.Instance.Play_GachaCardOutOfTheChestSound();
        yield return Wait.Seconds(Beat);
        Sound_handler.Instance.Play_GachaCardOutOfTheChestSound();
        FetchGoalsData(data);
        cell.SlideAnimateForLeft();
        invisibleLoading.Active = false;
    }

    void GoalMilestoneCollect(GoalDataT<UserGoalData>? answer)
    {
        mileStoneUI.IsWaiting = false;
        if (answer != null && Visible) FetchGoalsData(answer.data);
    }

    void ReplaceGoals(GoalDataT<ReplaceGoalData>? answer)
    {
        var calls = Service.GoalAPI;
        var goal = answer?.data.goal;
        if (answer == null || goal == null)
        {
            App.Log.Info($"Resetting goal loading for index: {calls.GoalIndex}");
            CellAt(calls.GoalIndex)?.ResetLoading();
            return;
        }
        CellAt(goal.index)?.SetData(goal);
        var (coins, cash) = calls.Spent;
        if (cash > 0) Reports.FireSpendCash(FirebaseConstants.keyReplaceGoalsCash, cash);
        if (coins > 0) Reports.FireSpendCoins(FirebaseConstants.keyReplaceGoalsCoins, coins);
        GoalLook.FireEvent(answer.data.analytics, coins > 0 ? coins : cash);
        GoalLook.FireEvent(answer.data.showGoalAnalytics);
        UpdateAllGoalUI(goal.index);
    }

    void GoalWatchAds(GoalDataT<Goal>? answer)
    {
        if (answer == null)
        {
            StopWaiting(isFinished: false);
            return;
        }
        var goal = answer.data;
        var cell = CellAt(goal.index);
        if (cell == null) return;
        Reports.FireVideoReward(string.Format(FirebaseConstants.keyGoalsVideoReward, goal.targetAchieved, goal.target));
        cell.SetData(goal);
    }

    // A failure names no goal.
    void StopWaiting(bool isFinished)
    {
        foreach (var waiting in goalCell.Where(cell => cell.goalData.IsFinished == isFinished)) waiting.ResetLoading();
    }

    GoalCell? CellAt(int index) => goalCell.ElementAtOrDefault(index);
}
