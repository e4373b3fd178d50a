using System.Numerics;
using Material.Icons;

namespace Strivane.Game;

/// <summary>
/// What surrounds the board in every mode: the table, pucks on their way to the tallies, notices, the settings and the fireworks.
/// </summary>
public abstract class MatchHud : Node
{
    const float FlightTime = 0.4f, ReturnTime = 0.5f;

    /// <summary>Seconds until the opening banner has left the board.</summary>
    const float StartHold = 1.9f;

    readonly MatchScene scene;
    readonly Match match;
    readonly Node flights;
    Popover? popUpBox;

    protected MatchHud(string name, MatchScene scene, Match match, BoardView board, TableLayout layout, string settings = "btnSetting")
        : base(name)
    {
        this.scene = scene;
        this.match = match;
        Board = board;
        Add(Table = new MatchTable(board, layout));
        Table.Top.Add(flights = new Node("Flights"));
        SettingsButton = Table.Put(new IconButton(settings, MaterialIconKind.Cog), layout.Settings[0]);
        SettingsButton.Clicked.Add(this, OnPopUpBox);
        Fireworks.BurntOut.Add(this, () => EnableFirework(false));
    }

    public BoardView Board { get; }
    public MatchTable Table { get; }

    /// <summary>By seat; none where one plays alone.</summary>
    public IReadOnlyList<PlayerPanel> Players { get; protected init; } = [];

    /// <summary>The scene puts them above its screens.</summary>
    internal Fireworks Fireworks { get; } = new();

    protected IconButton SettingsButton { get; }

    /// <summary>One for each side.</summary>
    protected IReadOnlyList<CoinDisplay> Tallies { get; init; } = [];

    protected IReadOnlyDictionary<OutcomeType, Notice> Notices { get; init; } = Notice.Standard;

    protected override void OnWake()
    {
        match.PuckEarned += MoveCoinToHudAnimation;
        match.PuckReturned += MoveCoinToPocketAnimation;
        match.TalliesChanged += () => After(FlightTime, ShowTallies);
        Board.Placement.onStrikerPosOnSliderUpdated.Add(this, OnPlacing);
    }

    /// <summary>Plays the opening banner; the striker waits for it.</summary>
    public void ShowGameStartNotification()
    {
        GameManager.Instance._InGameNotificationData.ownPuck = Board.Look.Of(match.Settings.GetPlayerCoinTypeOnIndex(match.OwnSeat));
        scene.pInGameNotificationHandler.ShowNotification(match.Settings.isBlackWhite
            ? InGameNotificationType.GAME_START_BLACK_AND_WHITE
            : InGameNotificationType.GAME_START_FREE_STYLE);
        Board.Aim.Locks.Hold(this);
        After(StartHold, () => Board.Aim.Locks.Release(this));
    }

    /// <summary>Lights the seat at turn; where the settings go with the turn, they move.</summary>
    public virtual void ShowTurn(int turn)
    {
        foreach (var (seat, player) in Players.Index()) player.IsOnTurn = seat == turn;
        if (turn < Table.Layout.Settings.Length) Table.Put(SettingsButton, Table.Layout.Settings[turn]);
    }

    /// <summary>Tells a player at this device what his turn asks of him.</summary>
    protected void ShowTask(int seat) => Players[seat].ShowTask(match.QueenTask, Board.Look.Queen);

    /// <summary>Tells an outcome of a seat's shot, if the mode has words for it.</summary>
    public virtual void ShowNotification(int seat, OutcomeType outcome)
    {
        if (!Notices.TryGetValue(outcome, out var notice)) return;
        if (notice.Banner is { } banner)
        {
            var kind = match.Settings.isBlackWhite ? match.Settings.GetPlayerCoinTypeOnIndex(seat) : CarromItemTag.W;
            GameManager.Instance._InGameNotificationData.pocketed = Board.Look.Of(kind);
            scene.pInGameNotificationHandler.ShowNotification(banner);
        }
        else ShowQueenRelatedMsg(notice.Text, seat, notice.IsBad);
        if (notice.Sound is { } clip) scene.pSoundHandler.Play((int)clip, clip);
        else (notice.IsBad ? Cue.Foul : Cue.WellDone).Play();
    }

    public virtual void ShowQueenRelatedMsg(string text, int seat, bool isBad = false) => Players[seat].ShowQueenRelatedMsg(text, isBad);

    /// <summary>The match is over: the players stay in sight behind the result.</summary>
    public void ShowResult(MatchResult result)
    {
        HidePopUpBox();
        foreach (var (seat, player) in Players.Index())
        {
            player.IsOnTurn = Seats.SideOf(seat) == result.Winner;
            player.IsAway = false;
            if (result.Winner == null) player.State = "_Draw";
            else player.State = player.IsOnTurn ? "_Winner" : "_Well played";
        }
    }

    /// <summary>Lights the fireworks of a result, or ends them.</summary>
    public void EnableFirework(bool isEnabling)
    {
        Fireworks.Active = isEnabling;
        if (isEnabling) scene.pSoundHandler.Play((int)SoundClips.Firework, SoundClips.Firework, isLoop: true);
        else scene.pSoundHandler.SetSoundOff((int)SoundClips.Firework);
    }

    /// <summary>Opens the settings of the match.</summary>
    public void OnPopUpBox()
    {
        if (popUpBox != null || scene.isGameOver) return;
        popUpBox = Table.Top.Add(new Popover("PopUpBox", SettingsButton));
        popUpBox.Closed.Add(this, () => popUpBox = null);
        Board.Aim.Locks.While(popUpBox);
        AddSwitch("Music", "_Music", MaterialIconKind.MusicNote, GameProperties.IsMusicOn, Sound_handler.Instance.SwitchMusic);
        AddSwitch("Sounds", "_Sounds", MaterialIconKind.VolumeHigh, GameConstants.pIsSoundOn, static on => GameConstants.pIsSoundOn = on);
        AddSettings(popUpBox.Rows);
        popUpBox.Rows.Add(new Node("Gap") { Place = Place.At(0, 0, 0, 24) });
        var leave = new QuietButton("backButton", "_Leave match") { Sign = MaterialIconKind.Logout, Place = Place.At(0, 0, 448, 96) };
        popUpBox.Rows.Add(leave);
        leave.Clicked.Add(this, OnBackButtonClick);
    }

    public void HidePopUpBox() => popUpBox?.Close();

    public void OnBackButtonClick()
    {
        HidePopUpBox();
        scene.ShowQuitGameScreen();
    }

    /// <summary>Adds the mode's own rows to the settings, above the way out.</summary>
    protected virtual void AddSettings(Column rows) { }

    protected virtual void ShowTallies()
    {
        foreach (var (side, tally) in Tallies.Index()) tally.SetCoinsCount(match.Tallies[side]);
    }

    /// <summary>Where on the canvas a puck of a seat's shot is counted.</summary>
    protected virtual Vector2 GetHudCoinAnimPos(int shooter, CarromItemTag kind) =>
        Tallies[match.Settings.GetTallySide(shooter, kind)].GetImage(kind).CanvasPosition;

    /// <summary>A copy of a puck flies from the board to where it is counted, or back.</summary>
    protected virtual void PlayCoinCollectedAnim(int shooter, Coin puck, bool isRev)
    {
        var onBoard = Board.GetCanvasPosition(puck);
        var tally = GetHudCoinAnimPos(shooter, puck.tag);
        var copy = flights.Add(new Image("Puck") { Picture = Board.Look.Of(puck.tag), Place = Place.At(0, 0, 60, 60) });
        if (isRev) AnimationManager.MoveObjectFromSourceToDest(copy, tally, onBoard, inTime: ReturnTime);
        else AnimationManager.MoveObjectFromSourceToDest(copy, onBoard, tally, inTime: FlightTime);
    }

    void AddSwitch(string name, string text, Sign sign, bool on, Action<bool> set) =>
        popUpBox!.Rows.Add(new SwitchRow(name, sign, text, on) { Place = Place.TopWide(0, 108) }).Switch.Changed.Add(this, set);

    /// <summary>In the column a message may cover the slider. It goes as soon as a player moves the striker.</summary>
    void OnPlacing(float value, int phase)
    {
        if (!Table.IsWide) Players.ElementAtOrDefault(match.Turn)?.EndMessage();
    }

    void MoveCoinToHudAnimation(int shooter, Coin puck) => PlayCoinCollectedAnim(shooter, puck, isRev: false);
    void MoveCoinToPocketAnimation(int shooter, Coin puck) => PlayCoinCollectedAnim(shooter, puck, isRev: true);
}
