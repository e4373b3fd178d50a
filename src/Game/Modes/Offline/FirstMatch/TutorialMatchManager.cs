namespace Strivane.Game.Modes.Offline;

/// <summary>
/// The scene of a newcomer's first match. It is a match against the computer that looks like one online: a search, an opponent with a name,
/// clocks and talk. The match is inactive until the search is over.
/// </summary>
public sealed class TutorialMatchManager : Node
{
    const int Pucks = 6;

    static readonly string[] setAtTheEnd =
    [
        Constant.prefasFTUEMatchRecentlyCompleted,
        Constant.prefasFTUEMatchRecentlyCompletedDailyReward,
        Constant.prefasFTUEPlayer,
    ];

    public enum MatchResult { Win, Lose, WinByTimer, LoseByTimer, WinByQueenNotCaptured, LoseByQueenNotCaptured }

    public TutorialMatchManager() : base("TutorialMatchManager")
    {
        Add(stateMain = new LocalVsGameStateMain(LocalModeType.PlayingWithComputerTwo, this) { Active = false });
        Add(socketFTUE = new SocketFTUE());
        Add(new FTUESearchingPlayerPanel(this));
    }

    public static TutorialMatchManager? Instance => App.Current.Find<TutorialMatchManager>();

    public LocalVsGameStateMain stateMain { get; }
    public SocketFTUE socketFTUE { get; }
    public TutorialHUD tutorialHUD { get; private set; } = null!;
    public Stats SelectedBot { get; private set; } = new();

    public bool IsWon => stateMain.Completed.Result.Winner == 0;

    public MatchResult Result => stateMain.Completed.Result.Reason switch
    {
        GameOverReason.TimeOut => IsWon ? MatchResult.WinByTimer : MatchResult.LoseByTimer,
        _ when IsQueenLeft => IsWon ? MatchResult.WinByQueenNotCaptured : MatchResult.LoseByQueenNotCaptured,
        _ => IsWon ? MatchResult.Win : MatchResult.Lose,
    };

    bool IsQueenLeft => stateMain.Completed.Result.Tallies.All(static tally => tally.Queen == 0);

    static GameManager Hub => GameManager.Instance;

    /// <summary>The player, as every screen of this match shows him.</summary>
    public static Contender SetupPlayerUI()
    {
        App.Current.Settings.Set(Constant.prefasFTUEPlayer, 0);
        return Contender.Me;
    }

    /// <summary>The screens that only this match has. The match's constructor asks for them.</summary>
    internal IEnumerable<Node> CreateScreens(LocalVsGameStateMain main) =>
    [
        new FTUEScreenGameOver(this, main),
        new FTUEScreenPlayerStats(this, main),
        new FTUEScreenChatAndEmoji(main, new FirstMatchTalk(this)),
        new FTUEScreenGroupChat(this, main),
        new FTUEScreenAutomoveInfo(main),
    ];

    /// <summary>Adds the clocks and the talk to the table. Called once the table is laid, before the first turn.</summary>
    internal void DressTable()
    {
        tutorialHUD = stateMain.hudHandler.Add(new TutorialHUD(this));
        tutorialHUD.OnGameOverByTimer.Add(this, HandleGameOverByTimer);
        stateMain.Running.WaitingForShot.OnEnterWaitingForShot.Add(this, HandleEnterWaitingForShot);
        stateMain.Running.WaitingForShot.OnExitWaitingForShot.Add(this, HandleExitWaitingForShot);
    }

    public void HandleEnterWaitingForShot(bool isPlayer) => tutorialHUD.TimerOf(isPlayer).StartTimer();
    public void HandleExitWaitingForShot(bool isPlayer) => tutorialHUD.TimerOf(isPlayer).StopTimer();
    public void HandleGameOverByTimer(bool isPlayer) => stateMain.Match.EndByTimeOut(isPlayer ? 0 : 1);

    public void TellEnd()
    {
        Hub.dataManager.PlayerProfileData.ftue = 1;
        foreach (var key in setAtTheEnd) App.Settings.Set(key, 1);
        socketFTUE.FTUEComplete(IsWon);
    }

    /// <summary>Shows the result when the server has answered or failed to.</summary>
    public void ShowGameOverScreen()
    {
        stateMain.ShowScreen(Screens.ScreenGameRunning);
        Run(ShowResult());
    }

    public void RandomlySelectBot()
    {
        // No opponent has the player's own picture.
        var roster = BotStats.Load().botStats.FindAll(static bot => bot?.AsContender().Picture != Contender.Me.Picture);
        if (roster.Count == 0) App.Log.Error("Bot Stats structure is empty, cannot select bot for FTUE match.");
        else if (roster[App.Random.Next(roster.Count)] is { } bot) SelectedBot = bot;
        else App.Log.Error("Selected bot is null! Cannot proceed with FTUE match.");
    }

    protected override void OnWake()
    {
        RandomlySelectBot();
        GameProperties.ComputerLevel = 1;
        Hub.puckCountOfVSComputer = Pucks;
        Hub.gameType = GameType.blackAndWhite;
        Hub.String_Toss = Constant.strHead;
        var pucks = Hub.dataManager.equipmentDataRoot.d.pucks;
        if (pucks.Count > 0) App.Get<SocketEquipment>().SelectEquipment(pucks[0].id, EquipmentItemType.PUCK);
    }

    protected override void OnShow() => BannerAdsController.onDidBannerShow(BannerScreen.BANNER_ONLINE_ONE_V_ONE_INGAME, true);
    protected override void OnHide() => BannerAdsController.onDidBannerShow(BannerScreen.BANNER_ONLINE_ONE_V_ONE_INGAME, false);

    IEnumerable<Wait> ShowResult()
    {
        yield return Wait.Until(() => socketFTUE.SocketRequestComplete);
        stateMain.ShowScreen(Screens.ScreenGameOver);
    }
}
