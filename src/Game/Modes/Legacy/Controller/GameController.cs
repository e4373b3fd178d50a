/*
 * Runs an older match from its start to each shot's rest, for all three kinds of play. OnWake
 * settles toss, settings, first turn and canvas, and OnStart then renews the rules, lays out the
 * pieces and opens play. A released shot enters at SetPowerOff, which pushes the striker and
 * starts a repeated rest test. When nothing moves any longer, allcoinVolacity ends that test and
 * hands over to the online or the offline judgement. Offline, the judgement picks the next turn or
 * sets Result; online, the shot is also sampled while it rolls.
 */
using Strivane.Carrom.Legacy;

namespace Strivane.Game.Modes.Legacy;

/// <summary>
/// An older match against the computer, for two at one device, or online: who begins, the shot, and the wait until all is at rest.
/// </summary>
public sealed partial class GameController() : BaseController("GameController"), ILegacyMatch
{
    /// <summary>0 is the first player, and against the computer the user.</summary>
    public int _PlayerTurn, _PrevPlayerTurn;

    /// <summary>Shots that were judged in this match.</summary>
    public int _TurnCounterPermatch;

    /// <summary>
    /// Carried from one shot to the next: SetStrikerToInitial gives it to the rules as the previous
    /// outcome, then stores the new one here.
    /// </summary>
    public GameOutcomes _PrevOutcome = GameOutcomes.None;

    /// <summary>The striker fell in this shot.</summary>
    public bool _IsFoul;

    /// <summary>The queen fell in this shot.</summary>
    public bool _IsqueenPotted;

    /// <summary>The result is shown.</summary>
    public bool _IsGameOver;

    /// <summary>What fell in this shot, in that order.</summary>
    public readonly List<RigidPiece> _ListPottedObjects = [];

    public static GameController? Instance => App.Current.Find<GameController>();

    /// <summary>The toss has given the first player white and the break.</summary>
    public static bool IsHead => Hub.String_Toss == Constant.strHead;

    /// <summary>
    /// Set by LoadReferences during OnWake; AllowsTouches and the panel properties below read it
    /// unchecked, so they need that to have run.
    /// </summary>
    public MatchCanvas Canvas { get; private set; } = null!;

    /// <summary>Null online.</summary>
    public LocalUICanvas? _LocalUICanvas => Canvas as LocalUICanvas;

    /// <summary>
    /// Set in OnWake before WhoBegins, which reads it through IsBlackAndWhite.
    /// </summary>
    public MatchSettings Settings { get; private set; } = null!;
    public bool IsBlackAndWhite => Settings.isBlackWhite;
    public bool IsLocal => Kind == SceneState.LMP;
    public bool IsComputer => Kind == SceneState.COMPUTER;

    /// <summary>Somebody at this device has the turn.</summary>
    public bool IsHumansTurn => IsOnline ? GameProperties.StrOnlinePlayerId == GameProperties.StrCTurn : IsLocal || _PlayerTurn == 0;

    /// <summary>
    /// Offline, Result is set as soon as the match is decided, while _IsGameOver follows only after
    /// ResultDelay; either one ends the match, so the seconds between already count as over.
    /// </summary>
    public override bool IsOver => _IsGameOver || Result != null;
    public bool IsFirstShot => IsOnline ? IsFirstShotOnline : _TurnCounterPermatch == 0;

    /// <summary>
    /// An open quit panel blocks the board in every kind of match. Offline, the board arrow must
    /// also be gone and a person must have the turn; online, the turn clock decides as well.
    /// </summary>
    public override bool AllowsTouches
    {
        get
        {
            if (!Canvas.panelQuit.IsClosed) return false;
            return IsOnline ? AllowsTouchesOnline : _BoardArrow == null && IsHumansTurn;
        }
    }

    public Node _GameQuitWindow => Canvas.panelQuit.GameQuitWindow;
    public GameMsg _GameMsg => Canvas.gameMsg;
    public Node _GameMsgAnimation => _GameMsg;

    Node ILegacyMatch.GameQuitWindow => _GameQuitWindow;
    Node ILegacyMatch.ScenePatch => _ScenePatch;
    Node ILegacyMatch.GameMsgAnimation => _GameMsgAnimation;
    Node ILegacyMatch.BtnSoundOn => Canvas.panelQuit._BtnSoundOn;
    Node ILegacyMatch.BtnSoundOff => Canvas.panelQuit._BtnSoundOff;
    Node? ILegacyMatch.panelLifeHelp => _OnlineUICanvas?.panelLifeHelp;
    Node? ILegacyMatch.panelChatEmoji => _OnlineUICanvas?.panelChatEmoji;
    bool ILegacyMatch.IsGameOver => IsOver;
    (string Mode, string Lobby) ILegacyMatch.Room => (Join.roomMode, Join.lobbyId);

    /// <summary>
    /// Levels count from 1 and the list from 0, so level 1 reads entry 0. Null where no computer
    /// player was added.
    /// </summary>
    public string? ComputerLevel => SVAI.instance is { } computer ? computer.mAiLevels[computer.difficultyLevel - 1] : null;

    SVStriker Striker => StrikerController.svStriker;

    /// <summary>
    /// Decides the toss written into the settings. Online the own colour counts, so _OnlineTurnNo 2
    /// makes seat 0 black; at one device it is always white; against the computer the toss decides.
    /// </summary>
    bool IsFirstSeatWhite => IsOnline ? _OnlineTurnNo == 1 : IsLocal || IsHead;

    public static int GetNextTurn(int turn) => turn == 0 ? 1 : 0;

    /// <summary>
    /// Fires the shot with the current _Power. The rest test started here is what later leads to
    /// the judgement, so a shot that skips it would never end its turn.
    /// </summary>
    public override void SetPowerOff()
    {
        // Asked before anything moves: when the turn's time is out, the striker stays untouched
        // and no rest test starts.
        if (IsOnline && !ReleaseOnline()) return;
        Striker.PhysicsOn();
        Striker.Shoot(_Power);
        StopQueenShine();
        InvokeallcoinVolacity();
        StrikerController.StopCoinShine();
        // Comes after the push, and takes its first sample at once rather than after one interval.
        if (IsOnline) BeginRecording();
    }

    /// <summary>
    /// GoOn may light the queen for a person's turn offline; the shot puts it out again. Without a
    /// queen nothing happens.
    /// </summary>
    public void StopQueenShine()
    {
        if (!IsOnline) Rules._Queen?.mQueenShine = false;
    }

    /// <summary>
    /// The first test waits 2 seconds, so that a striker just pushed is not taken for one at rest;
    /// after that it is repeated each half second.
    /// </summary>
    public void InvokeallcoinVolacity() => Every(0.5f, allcoinVolacity, first: 2);

    /// <summary>
    /// The order matters: the toss must be filled in before WhoBegins and the settings read it, and
    /// SetGameStartAnimation must find the own colour before ReadSettings asks for the first
    /// seat's. The arrow comes last, as it depends on who begins.
    /// </summary>
    protected override void OnWake()
    {
        base.OnWake();
        // Where nobody has tossed, the first player has white.
        if (Hub.String_Toss == "") Hub.String_Toss = Constant.strHead;
        Hub.CumputerPuckSelectionIDSetup();
        SetGameStartAnimation();
        Settings = ReadSettings();
        _PlayerTurn = WhoBegins();
        _PrevPlayerTurn = _PlayerTurn;
        LoadReferences();
        if (!IsOnline && IsHumansTurn) ShowBoardArrow();
        Hub.isInternetOnStartGame = ThirdParty.Instance.IsInternetAvailable();
    }

    protected override void OnShow()
    {
        Hub._InGameNotificationData.ownPuck = PuckPicture(Settings.GetPlayerCoinTypeOnIndex(0), isPlayer: true);
        new InGameNotificationHandler().ShowNotification(IsBlackAndWhite
            ? InGameNotificationType.GAME_START_BLACK_AND_WHITE
            : InGameNotificationType.GAME_START_FREE_STYLE);
    }

    protected override void OnStart()
    {
        base.OnStart();
        PrepareSounds();
        Hub.LocalStrikerSelectionIDSetup();
        // Must precede the lines below: they set up the rules object that is made anew after this,
        // and anything set earlier would be lost with the old one.
        GameRules.Destroy();
        Rules.FirstPlayerIsWhite = !IsComputer || IsHead;
        Rules.mDelegatePopCoinOnFoul = PopCoinOnFoulCallback;
        CoinPositions();
        // Online leaves here, because BeginTurn needs the local canvas, which is null online.
        if (IsOnline)
        {
            Hub.gameMode = GameMode.Online;
            InitMultiplayer();
            return;
        }
        BeginTurn();
        ShowAdvertBefore();
        // When the computer breaks, OnWake has shown no arrow, so its swing and the turning of the
        // pucks are stopped here.
        if (IsHumansTurn) return;
        _PositiveRoatation = SwingStopped;
        mCoinRotation = false;
    }

    protected override void OnFrame(float time)
    {
        base.OnFrame(time);
        // The arrow and the group of pucks stand still while the camera gives no input.
        if (!_CameraObj.giveInputs) return;
        if (IsOnline) mCoinRotation = false;
        else
        {
            RotateBoardArrow();
            SetCoinGroup();
        }
    }

    /// <summary>White begins; in free style, where nobody has a colour, it is a matter of luck.</summary>
    int WhoBegins()
    {
        if (IsBlackAndWhite) return IsHead ? 0 : 1;
        // The lowest bit makes a seat of the number: 37 gives 1, 64 gives 0.
        return App.Random.Next(1, 100) & 1;
    }

    /// <summary>Seat 0 is the first player, online the one at this device.</summary>
    MatchSettings ReadSettings() => new()
    {
        scene = Kind,
        gameType = Hub.gameType == GameType.blackAndWhite ? MatchSettings.BlackWhite : MatchSettings.FreeStyle,
        toss = IsFirstSeatWhite ? Constant.strHead : Constant.strTail,
        coinFormationInfo = IsOnline ? [.. Join.gameData.Where(static piece => piece.tag <= CarromItemTag.Q)] : Formations.NinePuck,
        winPoints = IsOnline ? Join.winPoints : WinPoints,
    };

    /// <summary>
    /// Needs the settings. The computer player is added only against the computer, so elsewhere
    /// SVAI.instance has to be checked for null.
    /// </summary>
    void LoadReferences()
    {
        var layout = IsLocal ? TableLayout.TwoAtOneDevice : TableLayout.TwoWithoutPowerUps.WithCorner;
        LayTable(Settings, new() { IsUpright = true }, layout);
        Canvas = IsOnline ? new OnlineUICanvas(this) : new LocalUICanvas(this);
        Add(Canvas);
        Add(new ButtonHandler(this));
        if (IsComputer) Add(new SVAI());
    }

    static void PrepareSounds()
    {
        // Everything is muted first and freed only if sound is switched on, so the saved choice
        // holds whatever state the previous scene left.
        var sounds = Sound_handler.Instance;
        sounds.GameControllerMute_all();
        if (GameConstants.pIsSoundOn) sounds.GameControllerUnmute_all();
        sounds.Stop_GameWinner();
        sounds.stopSearchingSpin();
        sounds.Stop_IntroSound();
        sounds.SoundSpriteChange();
    }

    static void ShowAdvertBefore()
    {
        BannerAdsController.onDidBannerShow(BannerScreen.BANNER_NONE, false);
        if (!Hub.dataManager.checkAdForShowing.CanShowOfflineModeAd(AdPlacement.RTB)) return;
        InterstitialAnalytics.FireBeforeInterstitialAdOpen();
        AdController.instance.ShowInterstitial(OncalbackShowInterstitial);
    }

    /// <summary>
    /// A closed advert requests the next one with this same callback; an opened one is only
    /// reported.
    /// </summary>
    static void OncalbackShowInterstitial(AdStatus status)
    {
        if (status == AdStatus.CLOSED) AdController.instance.RequestInterstitial(OncalbackShowInterstitial);
        else if (status == AdStatus.OPENED) InterstitialAnalytics.FireAfterInterstitialAdOpen(1, GameUtility.currentSceneState);
    }

    /// <summary>The rest test.</summary>
    void allcoinVolacity()
    {
        // As long as either moves, the test just returns and is repeated.
        if (IsMovingStriker() || IsMovingCoin()) return;
        // Cancelled before the judgement, or the same shot would be judged again half a second
        // later.
        Cancel(allcoinVolacity);
        Striker.svStrikerTrail.Hide();
        // Takes one last sample, so a recording ends with the board at rest, before the judgement
        // can move pieces.
        StopCollection();
        if (IsOnline) MultiplayerSetStrikerToInitial();
        else SetStrikerToInitial();
    }
}
