using System.Numerics;
using Material.Icons;
using static Strivane.Carrom.OutcomeType;

namespace Strivane.Game.Modes.Offline;

/// <summary>What surrounds the board of a match on one device: both players, pucks on their way to them, messages, and the settings.</summary>
public sealed class LocalVsMainHudHandler : Node
{
    const float FlightTime = 0.4f, ReturnTime = 0.5f;

    static readonly Dictionary<OutcomeType, (string Text, SoundClips? Sound, bool IsBad)> messages = new()
    {
        [CoinPottedQ] = ("Queen pocketed", SoundClips.QueenPocketed, false),
        [QueenCovered] = ("Queen covered", SoundClips.QueenCovered, false),
        [QueenNotCovered] = ("Queen not covered", SoundClips.QueenCoverFailed, true),
        [Foul] = ("FOUL", null, true),
        [FoulQueenCover] = ("FOUL", null, true),
        [FoulOpponentsCoin] = ("FOUL: Opponent's Puck Pocketed!", null, true),
        [FoulFirstQueenPotted] = ("FOUL: Pocket your pucks first before Queen!", null, true),
    };

    static readonly Dictionary<OutcomeType, InGameNotificationType> banners = new()
    {
        [TwoPocketed] = InGameNotificationType.DOUBLE_POCKET,
        [ThreePocketed] = InGameNotificationType.TRIPPLE_POCKET,
        [FourPocketed] = InGameNotificationType.FOUR_POCKET,
    };

    readonly LocalVsGameStateMain stateMain;
    readonly OfflineMatch match;
    readonly BoardView board;
    readonly PlayerPanel[] players;
    readonly MatchTable table;
    readonly Node flights;
    Popover? popUpBox;

    public LocalVsMainHudHandler(LocalVsGameStateMain stateMain, OfflineMatch match, BoardView board) : base("LocalVsMainHudHandler")
    {
        (this.stateMain, this.match, this.board) = (stateMain, match, board);
        players = [.. match.Settings.Seats.Select((seat, index) => new PlayerPanel($"Profile{index + 1}", index == 1, board.Look, WinPoints, Counted(index)) { Player = seat.Name })];
        Add(table = new MatchTable(board, players, isShared: !stateMain.IsComputerMode()));
        Add(flights = new Node("Flights"));
        table.Settings.Clicked.Add(this, OnPopUpBox);
    }

    public static LocalVsMainHudHandler? Instance => App.Current.Find<LocalVsMainHudHandler>();

    /// <summary>They lie above the screens of the match.</summary>
    internal Fireworks Fireworks { get; } = new();

    /// <summary>The computer breaks, and waits for the player to turn the pucks.</summary>
    bool IsLaidForComputer => match is { Phase: MatchPhase.Formation, Computer: not null };

    int? WinPoints => match.Settings.isBlackWhite ? null : match.Settings.GetWinPoints();

    protected override void OnWake()
    {
        match.TurnBegan += change => ShowTurn(change.Seat);
        match.PuckEarned += MoveCoinToHudAnimation;
        match.PuckReturned += MoveCoinToPocketAnimation;
        match.TalliesChanged += () => After(FlightTime, ShowTallies);
        match.Noticed += ShowNotification;
        board.Placement.onStrikerPosOnSliderUpdated.Add(this, OnPlacing);
        ShowPictures();
        ShowTurn(match.Turn);
    }

    protected override void OnStart()
    {
        LoadingScreenManager.DisableFakeLoading();
        InGameNotification.isInvetred = !stateMain.IsComputerMode() && match.Turn == 1;
        GameManager.Instance._InGameNotificationData.ownPuck = board.Look.Of(match.Settings.GetPlayerCoinTypeOnIndex(0));
        stateMain.pInGameNotificationHandler.ShowNotification(match.Settings.isBlackWhite
            ? InGameNotificationType.GAME_START_BLACK_AND_WHITE
            : InGameNotificationType.GAME_START_FREE_STYLE);
    }

    /// <summary>Lights the fireworks of a result, or ends them.</summary>
    /// <param name="isEnabling">On or off.</param>
    /// <param name="onlyCanvas">There is nothing to celebrate: the sky stays dark.</param>
    public void EnableFirework(bool isEnabling, bool onlyCanvas)
    {
        if (onlyCanvas) return;
        Fireworks.Active = isEnabling;
        if (isEnabling) stateMain.pSoundHandler.Play((int)SoundClips.Firework, SoundClips.Firework, isLoop: true);
        else stateMain.pSoundHandler.SetSoundOff((int)SoundClips.Firework);
    }

    /// <summary>The match is over: the players stay in sight behind the result.</summary>
    public void ShowResult(MatchResult result)
    {
        TakesTouches = false;
        popUpBox?.Close();
        for (var seat = 0; seat < players.Length; seat++)
        {
            players[seat].IsOnTurn = seat == result.Winner;
            players[seat].State = result.Winner == null ? "_Draw" : seat == result.Winner ? "_Winner" : "_Well played";
        }
    }

    /// <summary>Opens the settings of the match.</summary>
    public void OnPopUpBox()
    {
        popUpBox = Add(new Popover("PopUpBox", table.Settings));
        popUpBox.Closed.Add(this, () => popUpBox = null);
        AddSwitch("Music", "_Music", MaterialIconKind.MusicNote, App.Settings.GetInt(Constant.keyMusic) == 1, on => App.Settings.Set(Constant.keyMusic, on ? 1 : 0));
        AddSwitch("Sounds", "_Sounds", MaterialIconKind.VolumeHigh, GameConstants.pIsSoundOn, static on => GameConstants.pIsSoundOn = on);
        popUpBox.Rows.Add(new Node("Gap") { Place = Place.At(0, 0, 0, 24) });
        var leave = popUpBox.Rows.Add(new QuietButton("backButton", "_Leave match") { Sign = MaterialIconKind.Logout, Place = Place.At(0, 0, 448, 96) });
        leave.Clicked.Add(this, OnBackButtonClick);
    }

    void AddSwitch(string name, string text, Sign sign, bool on, Action<bool> set)
    {
        var row = popUpBox!.Rows.Add(new SwitchRow(name, sign, text, on) { Place = Place.TopWide(0, 108) });
        row.Switch.Changed.Add(this, set);
    }

    void OnBackButtonClick()
    {
        popUpBox?.Close();
        stateMain.ShowQuitGameScreen();
    }

    public void ShowQueenRelatedMsg(string text, int seat, bool isBad = false) => players[seat].ShowQueenRelatedMsg(text, isBad);

    /// <summary>What a seat earns: in black and white its own colour and the queen.</summary>
    IEnumerable<CarromItemTag> Counted(int seat) => match.Settings.isBlackWhite
        ? [match.Settings.GetPlayerCoinTypeOnIndex(seat), CarromItemTag.Q]
        : [CarromItemTag.W, CarromItemTag.B, CarromItemTag.Q];

    void ShowPictures()
    {
        var data = GameManager.Instance.dataManager;
        var profile = data.PlayerProfileData;
        for (var seat = 0; seat < players.Length; seat++) players[seat].Avatar.Picture = OfflineMatchMaker.Portrait(seat, stateMain.IsComputerMode());
        if (!stateMain.IsComputerMode()) return;
        players[0].Avatar.Frame = data.GetSpriteFrame(profile.frame);
        players[0].Avatar.Level = profile.level;
    }

    void ShowTurn(int turn)
    {
        for (var seat = 0; seat < players.Length; seat++)
        {
            players[seat].IsOnTurn = seat == turn;
            players[seat].State = seat == turn ? GetTask(seat) : IsLaidForComputer ? "_Turn the pucks" : "_Waiting";
        }
        table.Turn = turn;
    }

    /// <summary>What the seat at turn has to do.</summary>
    string GetTask(int seat)
    {
        if (match.Settings.Seats[seat].Computer != null) return IsLaidForComputer ? "_Begins" : "_Playing";
        if (match.totalStrikeCount == 0) return "_You begin";
        return match.Rules.IsQueenPocketed() ? "_Cover the queen" : match.IsQueenDue ? "_Take the queen" : "_Your turn";
    }

    /// <summary>A message may lie over the slider: it makes room for the hand.</summary>
    void OnPlacing(float value, int phase) => players[match.Turn].EndMessage();

    void ShowTallies()
    {
        for (var seat = 0; seat < players.Length; seat++) players[seat].Show(match.Tallies[seat]);
    }

    void MoveCoinToHudAnimation(int shooter, Coin puck) => Fly(puck.tag, board.GetCanvasPosition(puck), GetHudCoinAnimPos(shooter, puck.tag), FlightTime);

    void MoveCoinToPocketAnimation(int shooter, Coin puck) => Fly(puck.tag, GetHudCoinAnimPos(shooter, puck.tag), board.GetCanvasPosition(puck), ReturnTime);

    Vector2 GetHudCoinAnimPos(int shooter, CarromItemTag kind) => players[match.Settings.GetTallySide(shooter, kind)].Coins.GetImage(kind).CanvasPosition;

    void Fly(CarromItemTag kind, Vector2 from, Vector2 to, float seconds)
    {
        var copy = flights.Add(new Image("Puck") { Picture = board.Look.Of(kind), Place = Place.At(0, 0, 60, 60) });
        AnimationManager.MoveObjectFromSourceToDest(copy, from, to, inTime: seconds);
    }

    void ShowNotification(int seat, OutcomeType outcome)
    {
        if (banners.TryGetValue(outcome, out var banner))
        {
            if (!stateMain.IsComputerMode()) InGameNotification.isInvetred = seat == 1;
            GameManager.Instance._InGameNotificationData.pocketed = board.Look.Of(match.Settings.isBlackWhite ? match.Settings.GetPlayerCoinTypeOnIndex(seat) : CarromItemTag.W);
            stateMain.pInGameNotificationHandler.ShowNotification(banner);
        }
        else if (messages.TryGetValue(outcome, out var message))
        {
            ShowQueenRelatedMsg(message.Text, seat, message.IsBad);
            if (message.Sound is { } clip) stateMain.pSoundHandler.Play((int)clip, clip);
        }
    }
}
