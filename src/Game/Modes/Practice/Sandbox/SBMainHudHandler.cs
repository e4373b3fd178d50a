using Material.Icons;

namespace Strivane.Game.Modes.Practice;

/// <summary>The sandbox's table. While it is played it shows the power-ups, the way back to the editor, and a new queen for a lost one.</summary>
public sealed class SBMainHudHandler : PracticeHud
{
    const float BannerDelay = 0.1f, BannerTime = 2;
    const string StrikerFoul = "Careful! Pocketing the striker is a foul!", QueenFoul = "Foul! Queen not covered if striker is pocketed!";

    static readonly OutcomeType[] queenLost =
        [OutcomeType.QueenNotCovered, OutcomeType.QueenNotCoveredStrikerFoul, OutcomeType.QueenNotPocketedStrikerFoul];

    readonly SBGameStateMain stateMain;
    readonly PushButton btnSandbox, queenBuy;
    bool isPlaying, offersQueen, isBuying;

    public SBMainHudHandler(SBGameStateMain stateMain, BoardView board)
        : base("SBMainHudHandler", stateMain, board, "_Sandbox", PowerUpRules.Sandbox, SandboxSpots.Layout, SandboxSpots.Message, new SBPlayerProfileNotification())
    {
        this.stateMain = stateMain;
        Notices = new Dictionary<OutcomeType, Notice>(Notice.Standard)
        {
            [OutcomeType.Foul] = new(StrikerFoul, IsBad: true),
            [OutcomeType.FoulQueenCover] = new(StrikerFoul, IsBad: true),
            [OutcomeType.QueenNotCovered] = new("Queen not covered!\n(Place another queen to try again)", SoundClips.QueenCoverFailed, IsBad: true),
            [OutcomeType.QueenNotCoveredStrikerFoul] = new(QueenFoul, IsBad: true),
            [OutcomeType.QueenNotPocketedStrikerFoul] = new(QueenFoul, IsBad: true),
        };
        btnSandbox = Table.Put(new QuietButton("BtnSandbox", "_Edit board") { Sign = MaterialIconKind.Pencil }, SandboxSpots.Play);
        queenBuy = Table.Put(new SecondaryButton(stateMain.IsSmall ? "BtnBuy" : "BtnFree", "_New queen"), SandboxSpots.Queen);
        if (stateMain.IsSmall) queenBuy.ShowPrice(PuckPrices.Currency, $"{PuckPrices.Of(PuckPackType.QUEEN)}");
        else queenBuy.Picture = board.Look.Queen;
        btnSandbox.Clicked.Add(this, OnSandBoxButtonClick);
        queenBuy.Clicked.Add(this, OnBuyQueenClick);
    }

    /// <summary>Shows what belongs to playing, or makes room for the editor.</summary>
    public void SetUIForSandbox(bool flagUI)
    {
        isPlaying = PowerUpPanel.Active = Board.Placement.SliderAt(Edge.Bottom).Active = Board.Aim.TakesTouches = flagUI;
        btnSandbox.Active = flagUI && SBGameStateMain.IsTutorialDone;
        Board.HighLighter.Alpha = flagUI ? 1 : 0;
        offersQueen &= LacksQueen;
        queenBuy.Active = flagUI && offersQueen;
        EnableDisablePowerUpButton(flagUI && stateMain.Match.Phase != MatchPhase.Rolling);
        stateMain.Editor.ShowTools(!flagUI);
    }

    /// <summary>The board has ended: only it stays in sight.</summary>
    public void Retire()
    {
        btnSandbox.Active = queenBuy.Active = PowerUpPanel.Active = false;
        HideQueenRelatedMsg();
    }

    public override void EnableDisablePowerUpButton(bool action) => PowerUpPanel.ActiveDeactivePowerButton(
        action && Board.Power.Armed == PowerUpType.NONE && SBGameStateMain.IsTutorialDone && stateMain.Pucks.IsAnyPuckOnBoard());

    public override void ShowNotification(int seat, OutcomeType outcome)
    {
        base.ShowNotification(seat, outcome);
        if (queenLost.Contains(outcome) && LacksQueen) queenBuy.Active = offersQueen = true;
    }

    /// <summary>Plays the opening banner; the striker waits for it.</summary>
    public void ShowInGameStartAnimation()
    {
        Board.Aim.Locks.Hold(this);
        CancelAll();
        After(BannerDelay, ShowLevelStartNotification);
        After(BannerDelay + BannerTime, () => Board.Aim.Locks.Release(this));
    }

    bool LacksQueen => stateMain.Pucks.GetPlacedPucksCount(CarromItemTag.Q) == 0 && (!stateMain.IsSmall || SandboxAPI.Instance.Available.Queen == 0);

    protected override void OnWake()
    {
        base.OnWake();
        SandboxManager.instance.OnBuyPuck.Add(this, success =>
        {
            if (isBuying) OnBuyResponse(success);
        });
    }

    // Nothing is counted here, so nothing flies.
    protected override void PlayCoinCollectedAnim(int shooter, Coin puck, bool isRev) { }

    void ShowLevelStartNotification()
    {
        const InGameNotificationColor green = InGameNotificationColor.GREEN, blue = InGameNotificationColor.BLUE;
        if (!isPlaying || stateMain.IsLeft) return;
        GameManager.Instance._InGameNotificationData.SetInGameNotificationSettings(green, green, blue, blue, "PRACTISE START", "Pocket any puck", "");
        GameManager.Instance.PlayInGameNotification();
    }

    void OnSandBoxButtonClick()
    {
        if (!Needs.Internet() || stateMain.IsGameRunning) return;
        GameManager.Instance.StopInGameNotification();
        HideQueenRelatedMsg();
        stateMain.ShowSanboxScreen();
    }

    void OnBuyQueenClick()
    {
        if (!Needs.Internet() || stateMain.IsGameRunning || isBuying) return;
        if (!stateMain.IsSmall) OnBuyResponse(true);
        else if (PuckPrices.Owned >= PuckPrices.FullStock)
        {
            queenBuy.Active = offersQueen = false;
            stateMain.ShowToast(Constant.puckFullMsg);
        }
        else if (isBuying = PuckPrices.Buy(PuckPackType.QUEEN, FirebaseConstants.keySandboxBuyQueenInGame)) Board.Aim.Locks.Hold(queenBuy);
    }

    void OnBuyResponse(bool success)
    {
        isBuying = false;
        Board.Aim.Locks.Release(queenBuy);
        if (!success) return;
        queenBuy.Active = offersQueen = false;
        HideQueenRelatedMsg();
        stateMain.Editor.Placement.Glide(() => stateMain.Pucks.SpawnPuckDirectly(CarromItemTag.Q));
        stateMain.Pucks.UndoHistory.ClearHistory();
        Board.Pieces.First(static piece => piece.Body.tag == CarromItemTag.Q).Glows = stateMain.PlainPucks == 1;
        stateMain.inGameAnalytics.FireSized(FirebaseConstants.keySandboxAddedQueenInGame);
    }
}
