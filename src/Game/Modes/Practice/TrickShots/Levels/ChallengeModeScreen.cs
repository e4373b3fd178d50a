using Material.Icons;

namespace Strivane.Game.Modes.Practice;

/// <summary>The list of the trick shots: each level with its stars or its lock, the stars in all, and the way to the rewards.</summary>
public sealed class ChallengeModeScreen : MenuPanel
{
    const int Decided = 100;
    const float HintTime = 3;
    const string Visits = "ChallengeEvent";

    readonly Page column;
    readonly ListView<ChallengeButton> levelContent;
    readonly Label txtStarCount;
    readonly ProgressBar progress;
    readonly SecondaryButton btnCollect;
    readonly Badge waiting;
    readonly PrimaryButton btnPlay;
    readonly TrickshotRewardPanel rewardsPanel;
    readonly LockedLevelPopup mLockedLevelPopup;
    readonly AimerOffer rvPopup;
    readonly Spotlight traFTUE1, traFTUE2;
    int totalStarCounter, current;

    /// <summary>
    /// While the list slides in after a level: the stars in all when it was last shown. The levels that they didn't open
    /// now lose their locks in front of the player.
    /// </summary>
    int starsBefore = int.MaxValue;

    public ChallengeModeScreen()
    {
        Add(column = new Page());
        column.Put(new Header("_Trick shots", purse: true));
        var total = new Surface("Total", Palette.Festive) { Radius = 44, EdgeLight = Palette.BrassEdge };
        total.Place = Place.Box(40, 172, 1000, 150);
        column.Put(total, Page.Cell(0, 2).AtFoot(Page.Margin, 148));
        total.Add(new Image("Star") { Picture = "star-full", Place = Place.Left(82, 0, 104, 104) });
        total.Add(txtStarCount = new Label("txtStarCount") { Style = Letter.Rank, Color = Palette.Ivory });
        txtStarCount.Place = Place.Box(164, 32, 500, 50);
        total.Add(progress = new ProgressBar { Place = Place.Box(164, 94, 480, 24) });
        total.Add(btnCollect = new SecondaryButton("btnCollect", "_COLLECT") { Picture = "gift", TextSize = 36 });
        btnCollect.Place = Place.Right(-157, 0, 250, 92);
        btnCollect.Add(waiting = Badge.News());
        levelContent = new ListView<ChallengeButton>("ScrollView", () => new(this), Fill)
        {
            Columns = 4,
            CellHeight = 222,
            Gap = 20,
            GapX = 20,
            Padding = 24,
            Fades = true,
            Place = Place.Fill(0, 348, 0, 252),
        };
        column.Put(levelContent, Place.Fill(0, Page.Head - levelContent.Padding, 0, 148 + Page.Margin + 8));
        // The gifts reach beyond their cells, so the list is wider than they are.
        levelContent.Content.Place = levelContent.Content.Place with { Width = -80 };
        btnPlay = new PrimaryButton("BtnPlayLevel") { Breathes = true, Sign = MaterialIconKind.Play, TextSize = 52 };
        btnPlay.Place = Place.Bottom(0, 154, 1000, 148);
        column.Put(btnPlay, Page.Cell(1, 2).AtFoot(Page.Margin, 148));

        Add(rewardsPanel = new TrickshotRewardPanel(this));
        Add(mLockedLevelPopup = new LockedLevelPopup());
        Add(rvPopup = new AimerOffer(LoadLevel));
        traFTUE1 = AddHint("FTUE_1", total, "_TS HINT STARS", () => ShowHint(2));
        traFTUE2 = AddHint("FTUE_2", btnCollect, "_TS HINT GIFTS", () => ShowHint(0));
        btnCollect.Clicked.Add(this, OnClickCollect);
        btnPlay.Clicked.Add(this, () => Choose(current));
    }

    public static ChallengeModeScreen? GetInstance() => App.Current.Find<ChallengeModeScreen>();

    /// <summary>Shows the levels as a new profile has them, without scrolling.</summary>
    public void SetCellData()
    {
        LockLevelVisibility();
        if (totalStarCounter > 0) ShowHint(0);
    }

    /// <summary>Shows the list, as it stands now, from the level that is next.</summary>
    public void RefreshUI()
    {
        column.Active = true;
        LockLevelVisibility();
        ScrollToCurrentLevel();
    }

    /// <summary>A level was tapped: it starts, unless it is locked or a video is offered first.</summary>
    public void Choose(int index)
    {
        if (Hub.nextLevel) return;
        if (!TrickShotProgress.IsOpen(index, totalStarCounter))
        {
            mLockedLevelPopup.SetLockedLevelInfo(index, totalStarCounter);
            return;
        }
        Hub.currentLevelNumber = index;
        Hub.gameMode = GameMode.Challenge;
        if (rvPopup.Offer(index + 1)) return;
        LoadLevel();
        StrivaneAllEvents.TrickShortLevelSelected(index);
        CheckAndFireEvent(index);
    }

    /// <summary>Shows both hints one after the other, without waiting for a tap.</summary>
    public IEnumerable<Wait> StartFTUE()
    {
        foreach (var step in (int[])[1, 2])
        {
            ShowHint(step);
            yield return Wait.Seconds(HintTime);
        }
        ShowHint(0);
    }

    protected override void OnShow()
    {
        rewardsPanel.Active = false;
        starsBefore = Hub.loadChallangeList ? Hub.tsStarsInList : int.MaxValue;
        RefreshUI();
        Navigator.DisplayEntryAnimation(AnimationType.LEFTENTRY, OnLoad);
        if (HasStarsWithAimer()) GameProperties.TsPwrLock = 1;
        if (Hub.nextLevel) MoveLevel();

        var isFirstTime = App.Settings.GetInt(Constant.prefasFTUEtrickshotLevel) == 0;
        App.Settings.Set(Constant.prefasFTUEtrickshotLevel, Decided);
        ShowHint(isFirstTime && totalStarCounter == 0 ? 1 : 0);
    }

    /// <summary>Whether a level has been solved in which the aimer is free.</summary>
    static bool HasStarsWithAimer()
    {
        var firstIndex = TrickShotProgress.LaserLine.freeLaserLine.level - 1;
        return Hub.dataManager.tsCompletedLevels.data.Skip(firstIndex).Any(static stars => stars > 0);
    }

    static void LoadLevel() => LoadingScreenManager.LoadScene(TsGameStateMain.SceneName);

    static void MoveLevel()
    {
        Hub.currentLevelNumber++;
        Hub.gameMode = GameMode.Challenge;
        LoadLevel();
    }

    void OnLoad()
    {
        if (Hub.loadChallangeList) Run(AskForBannerAdvert());
        Hub.loadChallangeList = false;
        starsBefore = int.MaxValue;
    }

    static IEnumerable<Wait> AskForBannerAdvert()
    {
        yield return Wait.While(static () => Navigator.inTransition);
        var isShown = Navigator._OnlineCurrState == MainMenuUIPanelState.ChallengeModeScreen;
        if (isShown) BannerAdsController.onDidBannerShow(BannerScreen.BANNER_TRICKSHOT_LEVEL, true);
    }

    void LockLevelVisibility()
    {
        var count = TrickShotProgress.Levels.Count;
        totalStarCounter = TrickShotProgress.Total;
        Hub.tsStarsInList = totalStarCounter;
        // The next level is the first open one without a star. If all have some, it is the first with less than three.
        int[] open = [.. Enumerable.Range(0, count).Where(index => TrickShotProgress.IsOpen(index, totalStarCounter))];
        current = open.Where(static index => TrickShotProgress.Best(index) == 0)
            .Concat(open.Where(static index => TrickShotProgress.Best(index) < TrickShotProgress.MostStars))
            .FirstOrDefault(open.LastOrDefault());

        levelContent.Items = count;
        btnPlay.Text = Phrase.Of("_Play level {0}", current + 1);
        txtStarCount.SetTerm("_{0} of {1} stars", $"{totalStarCounter}", $"{TrickShotProgress.MostStars * count}");
        progress.Share = totalStarCounter / (float)(TrickShotProgress.MostStars * count);
        var rewards = TrickShotProgress.ToCollect;
        waiting.Active = rewards > 0;
        waiting.Text = $"{rewards}";
        btnCollect.Alpha = rewards > 0 ? 1 : 0.6f;
    }

    void Fill(ChallengeButton cell, int index)
    {
        cell.Show(index, TrickShotProgress.IsOpen(index, totalStarCounter), index == current);
        var isNew = TrickShotProgress.Best(index) == 0 && !TrickShotProgress.IsOpen(index, starsBefore);
        cell.OnclockUnlock(cell.Unlocked && isNew);
    }

    // The two rows before the current level stay in sight.
    void ScrollToCurrentLevel()
    {
        var firstShown = Math.Max(0, current - 2 * levelContent.Columns);
        levelContent.Offset = levelContent.OffsetOf(firstShown, below: levelContent.Padding);
    }

    Spotlight AddHint(string name, Node target, string text, Action next)
    {
        var hint = Add(new Spotlight(name, target) { Active = false, IsMain = true, Words = new(text, Tail.Up, widest: 760) });
        hint.Add(new Chip("Go on", "_Tap to go on", MaterialIconKind.GestureTap) { Scale = 1.4f });
        hint.Clicked.Add(this, next);
        return hint;
    }

    void ShowHint(int step)
    {
        traFTUE1.Active = step == 1;
        traFTUE2.Active = step == 2;
    }

    void OnClickCollect()
    {
        Hub.trickshotAnalytics.TapCollect();
        column.Active = false;
        rewardsPanel.Active = true;
    }

    // The popups take the back key by themselves.
    protected override void OnBackKey()
    {
        if (App.Input.Fingers > 1) return;
        if (traFTUE1.Active || traFTUE2.Active) ShowHint(traFTUE2.Active ? 1 : 0);
        else if (rewardsPanel.Active) rewardsPanel.OnBackClicked();
        else
        {
            Hub.nextLevel = false;
            SlideTo(MainMenuUIPanelState.MainMenuScreen);
        }
    }

    // The very first start marks the first level as visited, whichever was started.
    void CheckAndFireEvent(int index)
    {
        var visits = Hub.dataManager.Kept<ChallengesUnlocked>(Visits);
        var isNew = visits.data.Count == 0;
        if (isNew) visits.data = [.. TrickShotProgress.Levels.Select(static _ => new ChallengeUnlockedList())];
        var visit = visits.data.ElementAtOrDefault(isNew ? 0 : index);
        if (visit == null || visit.isVisited)
        {
            Hub.firebaseManager.FireTrickShotPlayAgainEvent(index);
            return;
        }
        visit.isVisited = true;
        Hub.firebaseManager.FireTrickShotStartEvent(index);
        App.Settings.Set(Visits, Json.Write(visits));
    }
}
