/*
 * Lays out the sandbox editor on the HUD's table and keeps it in line with the board. Put lists
 * each part in parts, which ShowTools switches together; popups are children of this node and are
 * destroyed in OnHide. Undo, redo, clearing and the ready layout change the board through
 * Placement.Glide, and Refresh works out the state of the controls anew from board, stock and
 * tutorial. While boardArrowObject is set, a ready layout is being turned and the parts take no
 * touches, until OnArrowHide drops it.
 */
using Material.Icons;

namespace Strivane.Game.Modes.Practice;

/// <summary>The editor: the tray of pucks, the tools and Play. They stand on the table; only its popups are its own children.</summary>
public sealed class SBEditorScreen : Node
{
    /// <summary>
    /// The order gives each pile its stock spot. AllPlaced uses one number twice, the count owned:
    /// with 9 whites it reads 9/9.
    /// </summary>
    static readonly (string Name, CarromItemTag Colour, string AllPlaced)[] colours =
    [
        ("White", CarromItemTag.W, "_{0}/{0} WHITE PUCK PLACED\nUNABLE TO PLACE MORE"),
        ("Black", CarromItemTag.B, "_{0}/{0} BLACK PUCK PLACED\nUNABLE TO PLACE MORE"),
        ("Queen", CarromItemTag.Q, "_{0}/{0} QUEEN PUCK PLACED\nUNABLE TO PLACE MORE"),
    ];

    readonly SBGameStateMain stateMain;
    readonly List<Node> parts = [];
    readonly Label textTimer, hint;
    readonly Button btnHelp;
    readonly Heartbeat animLayout, animBuy;
    /// <summary>
    /// Not null exactly while a ready layout is being turned; Refresh reads it as that mode.
    /// </summary>
    PuckFormationRotateHandler? boardArrowObject;
    /// <summary>
    /// Refresh does nothing while this is false; otherwise a timer tick could bring single buttons
    /// back during play.
    /// </summary>
    bool areToolsShown;

    public SBEditorScreen(SBGameStateMain stateMain) : base(nameof(Screens.ScreenSandBoxEditor))
    {
        this.stateMain = stateMain;
        Active = false;
        Tray = Put(new Well("Tray") { Radius = 40 }, SandboxSpots.Tray);
        Trash = Put(new Well("Trash") { Radius = 36 }, SandboxSpots.Tool(4));
        Trash.Add(new Icon("Icon", MaterialIconKind.TrashCanOutline) { Color = Palette.Alert, Place = Place.At(0, 18, 52, 52) });
        var caption = Trash.Add(new Label("Caption", "_Drop here") { Style = Letter.Tapped.Centered, Color = Palette.Muted });
        caption.Place = Place.BottomWide(32, 40, 8);
        // Placement needs Trash, and the piles below need Placement, so these three are made in
        // this order.
        Placement = Put(new SBPuckPlacement(stateMain, Trash), SandboxSpots.Layout.Board);
        Piles = [.. colours.Select((it, i) => Put(NewPile(it.Name, it.Colour), SandboxSpots.Stock(i)))];
        hint = Put(new Label("Hint", "_Drag or tap a puck"), SandboxSpots.AddPucks);
        hint.Style = Letter.Caption.Centered;
        hint.Color = Palette.Muted;
        textTimer = Put(new Label("TextTimer") { Style = Letter.Condition.Centered, Color = Palette.Mint }, SandboxSpots.Timer);
        AddPucks = Put(new SecondaryButton("BtnAddPucks", "_Pucks") { Sign = MaterialIconKind.Plus }, SandboxSpots.AddPucks);
        Undo = Put(new SignButton("Undo", MaterialIconKind.Undo, "_Undo") { Shortcut = Key.Z }, SandboxSpots.Tool(0));
        Redo = Put(new SignButton("Redo", MaterialIconKind.Redo, "_Redo") { Shortcut = Key.Y }, SandboxSpots.Tool(1));
        Clear = Put(new SignButton("BtnClear", MaterialIconKind.Broom, "_Clear"), SandboxSpots.Tool(2));
        Layout = Put(NewLayoutButton(), SandboxSpots.Tool(3));
        Play = Put(new PrimaryButton("BtnPlay", "_Play") { Sign = MaterialIconKind.Play, TextSize = 56 }, SandboxSpots.Play);
        btnHelp = Put(new IconButton("btnHelp", MaterialIconKind.HelpCircleOutline), SandboxSpots.Layout.Settings[0]);
        animLayout = Layout.Add(new Heartbeat(0.03f));
        animBuy = AddPucks.Add(new Heartbeat(0.03f));
        // Comes last, since it subscribes to buttons and to Placement, which must exist by then.
        Listen();
    }

    public SBPuckPlacement Placement { get; }
    public SBPuckDragHandler[] Piles { get; }
    public Node Tray { get; }
    public Node Trash { get; }
    public Button Undo { get; }
    public Button Redo { get; }
    public Button Clear { get; }
    public Button Layout { get; }
    public Button AddPucks { get; }
    public Button Play { get; }

    BoardView Board => stateMain.Board;
    SandboxBoard Pucks => stateMain.Pucks;
    SBMainHudHandler Hud => stateMain.hudHandler;
    string PerColour => stateMain.IsSmall ? "6" : "9";

    /// <summary>The tools stay in sight behind a question, and go only when the board is played.</summary>
    public void ShowTools(bool shown)
    {
        areToolsShown = shown;
        // Switches all parts alike; the Refresh that follows hides again those that don't fit the
        // moment.
        foreach (var part in parts) part.Active = shown;
        Refresh();
    }

    /// <summary>Brings counts and buttons in line with board, stock and tutorial.</summary>
    public void Refresh()
    {
        if (!areToolsShown) return;
        var isEmpty = !Pucks.IsAnyPuckOnBoard();
        var isTurning = boardArrowObject != null;
        var tutorial = stateMain.FtueStateRunning;
        // This sets the starting value for each part, and the loop below can only narrow it.
        // Without this line, a tool once barred would stay barred.
        foreach (var part in parts) part.TakesTouches = !isTurning;
        foreach (var tool in (Button[])[Undo, Redo, Clear, Layout, AddPucks, Play, btnHelp])
            tool.TakesTouches &= (tutorial == null || tool == Play) && !Placement.IsDragging;
        // A pile shows what is left of its colour, and invites only on an empty board outside the
        // tutorial.
        foreach (var pile in Piles) pile.Show(Placement.Left(pile.Colour), invites: isEmpty && tutorial == null);
        Undo.Interactable = Pucks.UndoHistory.CanUndo;
        // In the tutorial it looks usable even with nothing to redo, though the loop above keeps
        // touches from it.
        Redo.Interactable = Pucks.UndoHistory.CanRedo || tutorial != null;
        Clear.Interactable = !isEmpty;
        // Comparing with false lets a missing tutorial pass: only one that forbids playing blocks
        // the button.
        Play.Interactable = !isEmpty && tutorial?.MayPlay != false;
        // While a layout is turned, its Ready button stands in this spot.
        Play.Active = !isTurning;
        // Outside the tutorial, pucks are offered only on the small board, and only while the
        // stock is not full.
        AddPucks.Active = tutorial != null || (stateMain.IsSmall && PuckPrices.Owned < PuckPrices.FullStock);
        // Hint and button share one spot, so exactly one of them shows.
        hint.Active = !AddPucks.Active;
        textTimer.Active = stateMain.UsesStock;
        btnHelp.Active = tutorial == null;
        var invites = isEmpty && tutorial == null;
        // Decides what pulses on an empty board: the layout button if the owned pucks of all
        // colours add up to a full set, otherwise the button for more pucks. The two never pulse
        // together.
        var hasAll = colours.Sum(it => Placement.Owned(it.Colour)) == stateMain.Size;
        animLayout.Active = invites && hasAll;
        animBuy.Active = invites && !hasAll;
    }

    public void OpenBuyPopup()
    {
        SBInGameAnalytics.Fire(FirebaseConstants.keySandboxAddPucks);
        Add(new SBPuckStore(stateMain.ShowBanner));
    }

    /// <summary>
    /// Reached straight from BtnLayout on an empty board, or by a yes to its question. A ready
    /// layout needs the full stock, so a small board that lacks pucks leads to the shop instead.
    /// </summary>
    public void BtnReorderYes()
    {
        if (stateMain.IsSmall && PuckPrices.Owned < PuckPrices.FullStock)
        {
            Add(new SBPuckStore(stateMain.ShowBanner));
            return;
        }
        Placement.Glide(() => Pucks.Reset(stateMain.IsSmall ? ResetType.SIXPUCK : ResetType.NINEPUCK));
        Hud.ShowQueenRelatedMsg(Phrase.Of("_{0} PUCK GAME PLACED", PerColour), 0);
        // Goes in right after the turning part of the board. Its hints and Ready button hang on
        // board and table rather than on this node, so DestroyChildren would not remove them.
        boardArrowObject = Board.Insert(Board.Turning.Index + 1, new PuckFormationRotateHandler(Board, Pucks.TurnFormation, OnArrowHide));
        Board.Add(boardArrowObject.Hints);
        Hud.Table.Put(boardArrowObject.Ready, SandboxSpots.Play);
        Refresh();
    }

    /// <summary>
    /// Subscribed once and not per showing, so ticks also arrive while the tools are hidden;
    /// Refresh then returns early.
    /// </summary>
    protected override void OnWake() => SandboxManager.instance.OnTimerTick.Add(this, OnTimerTickUpdate);

    protected override void OnShow()
    {
        stateMain.pScreenController.onBackKey.AddWhileShown(this, stateMain.ShowQuitGameScreen);
        Hud.SetUIForSandbox(false);
        // Fills in the time at once instead of leaving the label stale until the next tick.
        OnTimerTickUpdate(SandboxManager.instance.remainingTime);
    }

    protected override void OnHide()
    {
        // When the whole scene is going down, the HUD and board may be gone already, and there is
        // nothing to restore.
        if (!stateMain.Alive || !Hud.Alive) return;
        OnArrowHide();
        Hud.HideQueenRelatedMsg();
        // Has to look before the children are destroyed: a shop or help page closed this way can
        // no longer bring the banner back itself.
        if (Children.Any(static popup => popup is SBPuckStore or SandboxHelp)) stateMain.ShowBanner(true);
        DestroyChildren();
    }

    SBPuckDragHandler NewPile(string name, CarromItemTag colour) => new(name, colour, Board.Look.Of(colour), Placement);

    SignButton NewLayoutButton() => stateMain.IsSmall
        ? new("Btn6Puck", MaterialIconKind.Numeric6Circle, "_6 pucks")
        : new("Btn9Puck", MaterialIconKind.Numeric9Circle, "_9 pucks");

    /// <summary>
    /// Parts hang on the HUD's table, not on this node, so hiding the editor does not hide them;
    /// the list is what lets ShowTools do it.
    /// </summary>
    T Put<T>(T part, Spot spot) where T : Node
    {
        parts.Add(part);
        return Hud.Table.Put(part, spot);
    }

    void Listen()
    {
        Placement.Changed.Add(this, Refresh);
        Placement.Exhausted.Add(this, ShowPuckMsg);
        // The history is looked up at the click, not when subscribing, so the step acts on the one
        // then in use.
        Undo.Clicked.Add(this, () => Step(FirebaseConstants.keySandboxUndo, Pucks.UndoHistory.Undo));
        Redo.Clicked.Add(this, () => Step(FirebaseConstants.keySandboxRedo, Pucks.UndoHistory.Redo));
        Clear.Clicked.Add(this, BtnClear);
        Layout.Clicked.Add(this, BtnLayout);
        AddPucks.Clicked.Add(this, BtnAddPucks);
        Play.Clicked.Add(this, BtnPlay);
        btnHelp.Clicked.Add(this, () => Add(new SandboxHelp(stateMain.ShowBanner, offersTutorial: false)));
    }

    void Report(string key) => stateMain.inGameAnalytics.FireSized(key);

    void Step(string key, Action step)
    {
        Report(key);
        Placement.Glide(step);
    }

    void BtnClear()
    {
        Hud.HideQueenRelatedMsg();
        Report(FirebaseConstants.keySandboxClear);
        Add(new SBQuestion("PopupClear", "_Clear the board?", "_All pucks go back to the tray.", BtnClearYes));
    }

    void BtnClearYes() => Placement.Glide(() => Pucks.Reset(ResetType.CLEARALL));

    void BtnLayout()
    {
        Report(FirebaseConstants.keySandboxCenterCircle);
        // An empty board has no arrangement to lose, so the question is skipped.
        if (!Pucks.IsAnyPuckOnBoard())
        {
            BtnReorderYes();
            return;
        }
        var question = Phrase.Of("_Reorder existing pucks into {0} pucks game?", PerColour);
        Add(new SBQuestion("PopupReorder", "_Ready layout", question, BtnReorderYes));
    }

    void BtnAddPucks()
    {
        if (Needs.Internet()) OpenBuyPopup();
    }

    void BtnPlay()
    {
        // The empty board is tested first, then a queen lying alone; each gets its own notice and
        // play does not start.
        if (!Pucks.IsAnyPuckOnBoard()) Add(new SBQuestion("PopupNoPuck", "_The board is empty", "_Drag or tap a puck"));
        else if (Pucks.IsQueenOnlyOnBoard())
            Add(new SBQuestion("PopupQueenWarn", "_The queen needs a cover", "_Lay at least one white or black puck with her."));
        else
        {
            // The tutorial hears of the step before the screen changes.
            stateMain.FtueStateRunning?.FTUEActionPerformed(FTUEAction.Play);
            stateMain.ShowRunningGameScreen();
            Hud.ShowInGameStartAnimation();
        }
    }

    void OnArrowHide()
    {
        // OnHide calls this too, often with nothing being turned, hence the null checks. The field
        // is cleared before Refresh, which would otherwise keep the parts barred from touches.
        boardArrowObject?.Finish();
        boardArrowObject?.Hints.Destroy();
        boardArrowObject = null;
        Refresh();
    }

    /// <summary>
    /// Owning none of the colour opens the shop; otherwise the message says that all owned pucks of
    /// it are placed.
    /// </summary>
    void ShowPuckMsg(CarromItemTag colour)
    {
        var owned = Placement.Owned(colour);
        if (owned == 0)
        {
            OpenBuyPopup();
            return;
        }
        var allPlaced = Array.Find(colours, it => it.Colour == colour).AllPlaced;
        Hud.ShowQueenRelatedMsg(Phrase.Of(allPlaced, owned), 0);
    }

    // This also comes with every change of the stock, for that begins the countdown anew.
    void OnTimerTickUpdate(string text)
    {
        // An empty text means that no countdown is running, so the label is emptied as well.
        textTimer.Text = text == "" ? "" : Phrase.Of("_All pucks back in {0}", text);
        Refresh();
    }
}
