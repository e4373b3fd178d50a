/*
 * Puts together the scene of an online match for two. The constructor registers the states and
 * screens, while the overrides give OnlineScene what differs here: two seats, the connection, the
 * event groups and the HUD. The HUD and the analytics come later than the constructor, so the
 * states and screens built there can't use them yet.
 */
namespace Strivane.Game.Modes.Online;

/// <summary>The scene of an online match of one against one. It is played on the app-wide line.</summary>
public sealed class Game : OnlineScene
{
    public Game() : base("Game")
    {
        SetStates(
            new StateLoading(this),
            new StateRunning(this),
            new EmptyState((byte)GameState.Pause),
            new StateGameOver(this),
            new StatePlayAgain(this));
        Add(new UIAdSetting());
        Talk = Add(new MatchTalk(this));
        var voices = Add(new VcManager(this));
        // The voice settings take the VcManager made above, so that has to exist before this list
        // is built.
        Node[] screens =
        [
            new ScreenGameRunning(this),
            new ScreenGameOver(this),
            new ScreenPlayerStats(this),
            new ScreenChatAndEmoji(this),
            new ScreenQuitGame(this),
            new ScreenAutomoveInfo(this),
            new ScreenNoInternet(this),
            new ScreenSyncInProgress(this),
            new ScreenWaitingForOpponet(this),
            new ScreenRematchPlayerJoining(this),
            new InGamePowerupHelp(this),
            new VoiceChatSetting(this, voices),
            new InGameMicroPhone(this),
            new ScreenGroupChat(this),
            new ScreenGift(this),
            new ScreenReportPlayer(this),
        ];
        foreach (var screen in screens) pScreenController.Add(screen);
    }

    public static Game? Instance => App.Current.Find<Game>();

    public ITalk Talk { get; }
    /// <summary>
    /// The cast relies on CreateHud, which makes a HudHandler; before the HUD exists, this and
    /// pPlayersController have nothing to give.
    /// </summary>
    public HudHandler pHudHandler => (HudHandler)Hud!;
    public PlayersController pPlayersController => pHudHandler.playersController;
    /// <summary>
    /// Null until OnWake has run, although the type doesn't say so.
    /// </summary>
    public InGameAnalytics pInGameAnalytics { get; private set; } = null!;

    /// <summary>The match is played in the VIP lounge: with voices, and with the laser line.</summary>
    public bool IsVip => GameManager.Instance._isVipLobby == 1;

    protected override int SeatCount => 2;
    protected override Connection Line => MySocketManager.Instance.globalSocketManagerRef;

    public override void OnAutoLogout() => ((ScreenQuitGame)pScreenController.GetScreenObj(Screens.ScreenQuit)).OnAutoLogout();

    /// <summary>On the result this also takes back my agreement to a rematch, or gives up one that has begun.</summary>
    public override void LeaveForChallenge()
    {
        // Sent only from a finished match that hasn't been left yet; during play, leaving is up to
        // the base method alone.
        if (isGameOver && !IsLeft) SocketExitGame.EmitExitGameRefactored(Join._id, Record.cTurn);
        base.LeaveForChallenge();
    }

    protected override void OnWake()
    {
        base.OnWake();
        pInGameAnalytics = new(this);
    }

    /// <summary>
    /// All groups listen on the same socket; only the fourth also receives the join record, and
    /// only if there is one.
    /// </summary>
    protected override MatchEvents CreateEvents(EventSocket? socket, string? joinRecord) => new(
        new(socket), new(socket), new(socket), joinRecord == null ? new(socket) : new(socket, joinRecord),
        new(socket), new(socket), new(socket), new(socket), new(socket), new(socket), new(socket), new(socket));

    protected override OnlineHud CreateHud(BoardView board) => new HudHandler(this, board);
}
