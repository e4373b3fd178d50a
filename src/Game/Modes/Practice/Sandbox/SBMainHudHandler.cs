/*
 * Switches the table between playing and editing, and handles the offer of a new queen. An outcome
 * that loses her goes from ShowNotification through OfferQueen to the button; its click leads, at
 * once or after a purchase, to OnBuyResponse, which lays her. The offer is remembered apart from
 * the button's visibility, so it outlasts a visit to the editor. The opening banner and a purchase
 * each hold the aim under a key of their own, and must release it by the same key.
 */
using Material.Icons;

namespace Strivane.Game.Modes.Practice;

/// <summary>
/// The sandbox's table. While the board is played, it shows the power-ups, the way back to the editor, and the offer of a new queen
/// if she was lost.
/// </summary>
public sealed class SBMainHudHandler : PracticeHud
{
    const float BannerDelay = 0.1f, BannerTime = 2;
    const string StrikerFoul = "Careful! Pocketing the striker is a foul!";
    const string QueenFoul = "Foul! Queen not covered if striker is pocketed!";
    const string NotCovered = "Queen not covered!\n(Place another queen to try again)";

    /// <summary>
    /// Only these outcomes can bring up the offer. Foul and FoulQueenCover have a notice above the
    /// table too, but leave the button as it is.
    /// </summary>
    static readonly OutcomeType[] queenLost =
        [OutcomeType.QueenNotCovered, OutcomeType.QueenNotCoveredStrikerFoul, OutcomeType.QueenNotPocketedStrikerFoul];

    readonly SBGameStateMain stateMain;
    readonly PushButton btnSandbox, queenBuy;
    bool isPlaying, offersQueen, isBuying;

    public SBMainHudHandler(SBGameStateMain stateMain, BoardView board)
        : base("SBMainHudHandler", stateMain, board, "_Sandbox", PowerUpRules.Sandbox,
            SandboxSpots.Layout, SandboxSpots.Message, new SBPlayerProfileNotification())
    {
        this.stateMain = stateMain;
        // Works on a copy of the standard notices: the indexer replaces the entries for these
        // outcomes, and the others stay as they were.
        Notices = new Dictionary<OutcomeType, Notice>(Notice.Standard)
        {
            [OutcomeType.Foul] = new(StrikerFoul, IsBad: true),
            [OutcomeType.FoulQueenCover] = new(StrikerFoul, IsBad: true),
            [OutcomeType.QueenNotCovered] = new(NotCovered, SoundClips.QueenCoverFailed, IsBad: true),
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
        isPlaying = flagUI;
        PowerUpPanel.Active = flagUI;
        Board.Placement.SliderAt(Edge.Bottom).Active = flagUI;
        Board.Aim.TakesTouches = flagUI;
        btnSandbox.Active = flagUI && SBGameStateMain.IsTutorialDone;
        Board.HighLighter.Alpha = flagUI ? 1 : 0;
        // An offer can only lapse here, never arise: it ends once a queen lies on the board or, on
        // the small board, is in stock.
        offersQueen &= LacksQueen;
        queenBuy.Active = flagUI && offersQueen;
        // Comes after the panel is switched on; while pieces roll, the power-ups stay disabled
        // even in play.
        EnableDisablePowerUpButton(flagUI && stateMain.Match.Phase != MatchPhase.Rolling);
        stateMain.Editor.ShowTools(!flagUI);
    }

    /// <summary>The board has ended: hides what lies round it.</summary>
    public void Retire()
    {
        btnSandbox.Active = false;
        queenBuy.Active = false;
        PowerUpPanel.Active = false;
        HideQueenRelatedMsg();
    }

    /// <summary>
    /// True is only a request: the buttons also need an unarmed power-up, a finished tutorial and
    /// at least one puck on the board.
    /// </summary>
    public override void EnableDisablePowerUpButton(bool action)
    {
        var isFree = action && Board.Power.Armed == PowerUpType.NONE;
        PowerUpPanel.ActiveDeactivePowerButton(isFree && SBGameStateMain.IsTutorialDone && stateMain.Pucks.IsAnyPuckOnBoard());
    }

    public override void ShowNotification(int seat, OutcomeType outcome)
    {
        base.ShowNotification(seat, outcome);
        if (queenLost.Contains(outcome) && LacksQueen) OfferQueen(true);
    }

    /// <summary>Plays the opening banner; the striker waits for it.</summary>
    public void ShowInGameStartAnimation()
    {
        // The aim is held for 0.1 + 2 = 2.1 seconds, the delay plus the banner's time, even if the
        // banner is skipped.
        Board.Aim.Locks.Hold(this);
        CancelAll();
        After(BannerDelay, ShowLevelStartNotification);
        After(BannerDelay + BannerTime, () => Board.Aim.Locks.Release(this));
    }

    bool LacksQueen
    {
        get
        {
            if (stateMain.Pucks.GetPlacedPucksCount(CarromItemTag.Q) > 0) return false;
            // On the small board a queen left in stock rules out the offer, for she can be laid in
            // the editor. The big board has no such stock.
            return !stateMain.IsSmall || SandboxAPI.Instance.Available.Queen == 0;
        }
    }

    protected override void OnWake()
    {
        base.OnWake();
        SandboxManager.instance.OnBuyPuck.Add(this, success =>
        {
            // The signal belongs to the shared manager, so an answer counts only while this
            // button's own purchase is pending.
            if (isBuying) OnBuyResponse(success);
        });
    }

    // The sandbox has no counters to which a puck could fly.
    protected override void PlayCoinCollectedAnim(int shooter, Coin puck, bool isRev) { }

    void ShowLevelStartNotification()
    {
        const InGameNotificationColor green = InGameNotificationColor.GREEN, blue = InGameNotificationColor.BLUE;
        // Checked again after the delay, in which the editor may have opened or the player may
        // have left.
        if (!isPlaying || stateMain.IsLeft) return;
        var banner = GameManager.Instance._InGameNotificationData;
        banner.SetInGameNotificationSettings(green, green, blue, blue, "PRACTISE START", "Pocket any puck", "");
        GameManager.Instance.PlayInGameNotification();
    }

    void OnSandBoxButtonClick()
    {
        if (!Needs.Internet() || stateMain.IsGameRunning) return;
        GameManager.Instance.StopInGameNotification();
        HideQueenRelatedMsg();
        stateMain.ShowSanboxScreen();
    }

    void OfferQueen(bool isOffered)
    {
        offersQueen = isOffered;
        queenBuy.Active = isOffered;
    }

    void OnBuyQueenClick()
    {
        if (!Needs.Internet() || stateMain.IsGameRunning || isBuying) return;
        // The big board's queen is free, so it takes the path of a successful purchase without
        // waiting.
        if (!stateMain.IsSmall) OnBuyResponse(true);
        else if (PuckPrices.Owned >= PuckPrices.FullStock)
        {
            OfferQueen(false);
            stateMain.ShowToast(Constant.puckFullMsg);
        }
        else
        {
            isBuying = PuckPrices.Buy(PuckPackType.QUEEN, FirebaseConstants.keySandboxBuyQueenInGame);
            // Holds the aim until the answer comes, so that no shot changes the board meanwhile.
            if (isBuying) Board.Aim.Locks.Hold(queenBuy);
        }
    }

    void OnBuyResponse(bool success)
    {
        isBuying = false;
        Board.Aim.Locks.Release(queenBuy);
        // After a failure the offer stays, and the button can be pressed again.
        if (!success) return;
        OfferQueen(false);
        HideQueenRelatedMsg();
        // The queen must be laid inside Glide, which compares the pucks before and after the edit:
        // as a new one, she flies in from her pile.
        stateMain.Editor.Placement.Glide(() => stateMain.Pucks.SpawnPuckDirectly(CarromItemTag.Q));
        stateMain.Pucks.UndoHistory.ClearHistory();
        // PlainPucks leaves out the queen, so she glows when exactly one white or black puck
        // remains beside her.
        Board.Pieces.First(static piece => piece.Body.tag == CarromItemTag.Q).Glows = stateMain.PlainPucks == 1;
        stateMain.inGameAnalytics.FireSized(FirebaseConstants.keySandboxAddedQueenInGame);
    }
}
