/*
 * Sets up and runs one try at an older trick shot. OnWake picks the level, opens its play log,
 * lays the table and adds the panels; OnStart puts the pucks on the board and gives the player the
 * turn, and OnShow starts the clock. The log, uiElements and the panel dictionary are filled in
 * OnWake, so what reads them has to come later. During the try, the current state of
 * LoadUnloadPannel tells whether play, the quit popup or the result is up, and touches and the
 * back key go by it.
 */
using Material.Icons;
using static Strivane.Game.Modes.Legacy.ChallengeUIpannelState;

namespace Strivane.Game.Modes.Legacy;

/// <summary>One try at an older trick shot: the level that the hub names, on the table of the newer ones.</summary>
public sealed partial class ChallengesGameController() : BaseController(nameof(ChallengesGameController)), ITrickShotLevel
{
    public readonly Dictionary<ChallengeUIpannelState, Node> _DictUIPanels = [];
    public readonly List<LegacyCoin> _ListCoins = [];
    /// <summary>
    /// Stays null in a level without a queen.
    /// </summary>
    public LegacyCoin? _Queen;

    /// <summary>The coins for three stars, as they stood when the level began.</summary>
    public int _LevelReward;

    /// <summary>There is no power-up, so the counters have their row to themselves.</summary>
    static readonly TableLayout layout = TableLayout.One with
    {
        Counters = [TableLayout.One.Counters[0] with { Column = Place.Box(40, 1704, 1000, 136) }],
    };

    readonly InGameNotificationHandler banners = new();
    LevelDetails details = null!;
    TrickShotUIElements uiElements = null!;
    PlayLog log = null!;

    public LoadUnloadPannel _LoadUnloadPannel { get; private set; } = null!;
    public ChallengeSceneButtonHandeller _ChallengeSceneButtonHandeller { get; private set; } = null!;
    public ChallengeCanvasReference _ChallengeCanvasReference { get; private set; } = null!;
    public ChallengeLevelPhysic Physics { get; } = new();
    public TakeBreak TakeBreak { get; } = new();
    public Fireworks mFireWorks { get; } = new();
    public Node _ImgLevel { get; } = new("imgLevel");
    /// <summary>
    /// The lookup throws until LoadUIPanels has filled the dictionary.
    /// </summary>
    public UiQuitConfirmation QuitPanel => (UiQuitConfirmation)_DictUIPanels[ChallengeUIpannelState.PanelQuit];
    public UiResult _ResultPannel => (UiResult)_DictUIPanels[PanelResult];
    public GamePlayinfo _GamePlayinfo => log.gamePlayInfo;

    /// <summary>
    /// currState is PanelGame again as soon as the quit popup begins to shrink, so the popup's own
    /// Active is tested too. Otherwise a touch could reach the board while the popup is still
    /// closing.
    /// </summary>
    public override bool AllowsTouches => _LoadUnloadPannel.currState == PanelGame && !QuitPanel.Active && !_IsGameOver;

    SVStriker Striker => StrikerController.svStriker;

    public static ChallengesGameController? GetInstance() => App.Current.Find<ChallengesGameController>();

    public void UpdateData() => log.Save();

    public void SetInitialBoard(IEnumerable<GameResourcesData> gameData)
    {
        foreach (var entry in gameData)
        {
            var coin = AddCoin(entry);
            _ListCoins.Add(coin);
            coin._IsCoinActive = entry.isActive;
            if (coin.Kind == CarromItemTag.Q) _Queen = coin;
            // An inactive puck still joins the list and the goal, but as a trigger without gravity
            // or rotation it doesn't push the others.
            if (entry.isActive == 0)
            {
                coin.Body.useGravity = false;
                coin.Body.freezeRotation = true;
                coin.Body.isTrigger = true;
            }
        }
        Initvalues();
    }

    /// <summary>The table stays in sight under the result, but takes no touches, and what is only needed for play is hidden.</summary>
    public void MakeWayForResult()
    {
        _CameraObj.giveInputs = false;
        Striker.MaterialGhost();
        StrikerController.svStrikerSlider.Hide();
        PVPNotificationHandler.instance.HandleOnResultScreen();
        // The result may arrive while this popup is open, because its delay runs on when the clock
        // is held.
        QuitPanel.Active = false;
        _ImgLevel.Active = false;
        coinPotAnimator.Active = false;
        uiElements.Reward.Active = false;
        TakeBreak.panelTakeBreak.Active = false;
    }

    protected override void OnWake()
    {
        base.OnWake();
        // A level needs both a challenge and a row of star limits, so the shorter list sets the
        // end: 30 challenges and 35 rows give 29 as the last index. Neither list may be empty,
        // because Clamp throws when its upper bound is below its lower one.
        var last = Math.Min(Hub.GetLevel().challenge.Count, TrickShotProgress.Levels.Count) - 1;
        Hub.currentLevelNumber = Math.Clamp(Hub.currentLevelNumber, 0, last);
        details = Hub.GetLevel().challenge[Hub.currentLevelNumber];
        log = new(Hub.currentLevelNumber, details.coinCount);
        // A time that can't be read counts as 0, which leaves the level without a countdown.
        mTargettime = int.TryParse(details.time, out var seconds) ? seconds : 0;
        // Has to come before the reward is written below, since it makes uiElements.
        LoadReference();
        LoadUIPanels();
        // Rewards are looked up by a level number from 1, while the hub counts from 0.
        _LevelReward = Hub.dataManager.GetTrickShotReward(Hub.currentLevelNumber + 1);
        uiElements.Reward.Amount = _LevelReward;
        Hub.isInternetOnStartGame = ThirdParty.Instance.IsInternetAvailable();
        Hub._trickShotCoinPotCounter = 0;
    }

    protected override void OnShow()
    {
        Sound_handler.Instance.Stop_IntroSound();
        StartTimer();
        ShowInGameStartAnimation();
    }

    protected override void OnStart()
    {
        base.OnStart();
        if (GameConstants.pIsSoundOn) Sound_handler.Instance.GameControllerUnmute_all();
        Sound_handler.Instance.Stop_GameWinner();
        Hub.LocalStrikerSelectionIDSetup();
        AdController.instance.RequestInterstitial(null);
        AdController.instance.HideBanner(AdType.RECTANGLE);
        LoadingScreenManager.HideBannerOnScreenTransation();
        LoadingScreenManager.DisableFakeLoading();
        SetInitialBoard(details.coinInfo);
        StrikerController.SetTurn(0);
        // Stays added while the quit popup has its own action on the same signal. The test of
        // currState in OnclickESc keeps it idle then.
        _ChallengeSceneButtonHandeller.AddEscClickDelegate(OnclickESc);
        SetupStraAndSticks();
    }

    void LoadReference()
    {
        LayTable(new() { scene = Kind, coinFormationInfo = details.coinInfo }, new(), layout);
        var parts = Table.Parts;
        var title = Phrase.Of("_Level :", Hub.currentLevelNumber + 1);
        uiElements = new(parts, Table.Board.Look);
        parts.Put(_ImgLevel, parts.Layout.Title!.Value);
        var btnSettings = _ImgLevel.Add(new IconButton("btnSettings", MaterialIconKind.ArrowLeft) { Place = Place.Left(42, 0, 84, 84) });
        // The arrow shares its action with the back key, so both are refused in the same cases.
        btnSettings.Clicked.Add(this, OnclickESc);
        _ImgLevel.Add(new Label("TxtLevel", title) { Style = Letter.ScreenTitle, Color = Palette.Ivory, Place = Place.Fill(108, 0, 0, 0) });
        var counters = uiElements.Counters;
        coinPotAnimator.P1Profile = new(
            BlackCoin: counters.ImageOf(CarromItemTag.B),
            WhiteCoin: counters.ImageOf(CarromItemTag.W),
            QueenCoin: counters.ImageOf(CarromItemTag.Q));
        Add(_PottedCoinsParent);
        Add(Physics);
        Add(_LoadUnloadPannel = new(this));
        Add(_ChallengeSceneButtonHandeller = new(this));
        Add(_ChallengeCanvasReference = new(uiElements.Clock));
        _CameraObj.WaitFor(_ChallengeCanvasReference);
    }

    void LoadUIPanels()
    {
        // An empty node, so that LoadUnloadPannel can treat play like the other panels. Shrinking
        // or hiding it leaves the table as it is.
        _DictUIPanels[PanelGame] = Add(new Node(nameof(PanelGame)));
        _DictUIPanels[ChallengeUIpannelState.PanelQuit] = Add(new UiQuitConfirmation(this));
        _DictUIPanels[PanelResult] = Add(new UiResult(this));
        Add(mFireWorks);
        Add(TakeBreak);
    }

    /// <summary>
    /// Adds up the pucks by kind, so it has to run when the list is full: 3 white ones, 2 black
    /// ones and a queen give a goal of 3, 2 and 1.
    /// </summary>
    void Initvalues() => uiElements.Counters.SetGoal(_ListCoins.Aggregate(new Tally(), static (tally, coin) => tally.With(coin.Kind, 1)));

    void OnclickESc()
    {
        // currState has to be PanelGame, so a back press can't bring the quit popup over the
        // result or open it twice.
        if (_LoadUnloadPannel.currState == PanelGame && !_ChallengeCanvasReference.traFTUEtimer.Active)
            _LoadUnloadPannel.TransitionToState(ChallengeUIpannelState.PanelQuit);
    }
}
