using static Strivane.Game.EventGameSync;
using static Strivane.Game.InGameNotificationType;
using Status = Strivane.Game.EventJoinGame.PlayerInfo.Status;

namespace Strivane.Game;

/// <summary>
/// An online match in play. It hands what arrives to the <see cref="LockstepMatch"/>, and leads the four steps of a turn after that match's
/// phases: they do the sending and the showing. Nothing is judged here.
/// </summary>
public abstract partial class OnlineRunning(OnlineScene game) : MatchState(GameState.Running)
{
    const float ResultDelay = 3.01f;

    StateController stateController = null!;
    Delayed? routineShowGameOverScreen;
    bool isWinCounted;

    public enum SubState : byte { WaitingForTurn, WaitingForShot, InLoop, TurnResult }

    public OnlineScene pGame => game;
    public OnlineHud Hud => (OnlineHud)game.Hud!;
    public SubStateWaitingForShot WaitingForShot { get; private set; } = null!;

    /// <summary>The turn that this device shows; 0 before the first.</summary>
    public int turnNo { get; private set; }

    /// <summary>The user ids of who shoots in it, and of who did in the one before.</summary>
    public string turnId { get; private set; } = "";
    public string prevTurnId { get; private set; } = "";

    /// <summary>Owns all that this state listens to and waits for, so that none of it outlasts the state.</summary>
    internal Node Owner { get; private set; } = null!;

    protected MatchEvents Events => game.Events;
    protected LockstepMatch Match => game.Match;

    IEnumerable<EventJoinGame.PlayerInfo> Others => game.Join.players.Where(static player => !player.IsUser);

    public void ChangeState(SubState nextState) => stateController.ChangeState(stateController.GetState((byte)nextState));
    public SubState GetCurrentState() => (SubState)stateController.GetCurrnetState();

    public override void Entry()
    {
        Owner = game.Add(new Node("Running"));
        turnNo = 0;
        turnId = "";
        prevTurnId = "";
        isWinCounted = false;
        ResumeGameFunctionality.AwaitEnd(game.Join._id);
        Events.GameSync.onReceived.Add(Owner, OnGameSyncReceived);
        Events.ExitGame.onReceived.Add(Owner, OnGameExit);
        Match.PhaseChanged += OnPhaseChanged;
        Match.Ended += OnEnded;
        game.Board.Aim.isDependentOnInternetAndSocket = true;
        Hud.Init();
        Hud.SetBoardAndBg(game.Join.lobbyId);
        BeginSteps();
        game.ShowScreen(Screens.ScreenGameRunning);
        game.NetWatch.Active = !game.IsMadeUp;
        game.pInGameEvents.onGameStart.Raise(game.Record.turnNo > 1);
        if (!GameProperties.IsChatOn) AddAllPlayerInBlockList();
        else ResetUserBlockList();
        KeepInStep();
    }

    public override void Update() => stateController.Update();

    public override void Exit()
    {
        turnNo = 0;
        isWaitingForGameSync = false;
        Match.PhaseChanged -= OnPhaseChanged;
        Match.Ended -= OnEnded;
        // The match may still have a shot to end; nobody shoots any more.
        Match.Cut();
        stateController.Stop();
        Owner.Destroy();
        game.NetWatch.Active = false;
    }

    /// <summary>Everybody is heard again.</summary>
    public void ResetUserBlockList() => BlockOthers(false);

    public void AddAllPlayerInBlockList() => BlockOthers(true);

    /// <summary>Marks the seats of those who aren't heard.</summary>
    public void UpdateChatIconForBlockedUsersExisting()
    {
        foreach (var player in Others) Hud.SetChatIconPlayer(player.placementId, game.inGameChatHistory.IsBlocked(player.userId));
    }

    /// <summary>The board begins the turn of its newest record.</summary>
    internal void TakeUpTurn()
    {
        prevTurnId = turnId;
        turnNo = Match.Record.TurnNo;
        turnId = game.Join.players[Match.Record.Shooter].userId;
    }

    /// <summary>Gives the striker the power and the aim that the shooter's has.</summary>
    internal void SelectStrikerPhysics()
    {
        var shooter = game.Join.players[Match.Record.Shooter];
        GameManager.Instance.SetSelectedStrikerPhysics(shooter.striker, shooter.strikerData.strikerLevel);
    }

    protected abstract void OnGameExit();

    protected virtual (SubStateWaitingForTurn, SubStateWaitingForShot, SubStateInLoop, SubStateTurnResult) CreateSteps() =>
        (new(), new(this), new(), new(this));

    protected virtual void OnGameSyncReceived()
    {
        var record = game.Record;
        if (record.pGameStatus == GameStatus.DESTROYED)
        {
            Abandon();
            return;
        }
        OnInStepAgain();
        var isWatching = GetCurrentState() == SubState.WaitingForShot && !Match.IsOwnTurn;
        if (isWatching && record.turnNo == turnNo + 1 && record.shot is { shotPlayed: 1 })
            game.App.Log.Error("Exceptional case : Show prev shot to user");
        Match.Take(OnlineMatchMaker.Turn(game.Join, record));
        if (record.pGameStatus != GameStatus.FINISHED) return;
        game.SetLastGameStatus();
        BookResult();
        if (Match.Result != null) ShowGameOverScreen();
    }

    /// <summary>There is no match any more, and no result: the menu tells how it has ended.</summary>
    protected void Abandon()
    {
        GameManager.ForgetMatch();
        game.ExitToMainMenu();
    }

    /// <summary>The match is over for me: notes how it has ended, and counts a win once, unless it was given away.</summary>
    protected void BookResult()
    {
        var hub = GameManager.Instance;
        hub.lastOMPResult = ResultOf(game.Record);
        if (hub.lastOMPResult != GameResult.Won || game.IsAbandoned || isWinCounted) return;
        isWinCounted = true;
        hub.CountWin();
    }

    /// <summary>How a last record has the match end for me.</summary>
    protected virtual GameResult ResultOf(Data record) => record.GetUser()?.GetStatus() switch
    {
        Status.WON => GameResult.Won,
        Status.LOST => GameResult.Lost,
        _ => GameResult.None,
    };

    /// <summary>Leads to the result after a while; asked again, it begins to wait anew.</summary>
    protected void ShowGameOverScreen(float delay = ResultDelay)
    {
        routineShowGameOverScreen?.Cancel();
        routineShowGameOverScreen = Owner.After(delay, () => game.ChangeState(GameState.Over));
    }

    /// <summary>The banner for how the match has ended for me, if there is one.</summary>
    protected virtual InGameNotificationType? BannerOf(Status? mine, GameOverReasonType reason) => (mine, reason) switch
    {
        (Status.WON, GameOverReasonType.TurnExausted) => YOU_WON_REASON_OPPONENT_TURN_EXHAUSTED,
        (Status.WON, _) => YOU_WON,
        (Status.LOST, GameOverReasonType.OpponentCoinPotted) => OPPONENT_WON_REASON_OPPONENT_COIN_POCKETED,
        (Status.LOST, GameOverReasonType.QueenNotTaken) => OPPONENT_WON_REASON_QUEEN_NOT_POCKETED,
        (Status.LOST, GameOverReasonType.TurnExausted) => OPPONENT_WON_REASON_YOUR_TURN_EXHAUSTED,
        (Status.LOST, _) => OPPONENT_WON,
        (Status.DRAW, _) => DRAW,
        _ => null,
    };

    void BeginSteps()
    {
        (var first, WaitingForShot, var inLoop, var result) = CreateSteps();
        stateController = new(first);
        iState[] steps = [WaitingForShot, inLoop, result];
        foreach (var step in steps) stateController.Register(step);
        stateController.Start();
    }

    void OnPhaseChanged(MatchPhase phase)
    {
        if (phase == MatchPhase.Aiming) return;
        if (phase == MatchPhase.TurnChange)
        {
            ChangeState(SubState.WaitingForTurn);
            TakeUpTurn();
        }
        ChangeState(phase switch
        {
            MatchPhase.TurnChange => SubState.WaitingForShot,
            MatchPhase.Rolling => SubState.InLoop,
            MatchPhase.Waiting when GetCurrentState() == SubState.InLoop => SubState.TurnResult,
            _ => SubState.WaitingForTurn,
        });
    }

    // Not as soon as the last record comes: a watcher first sees the last shot to its end.
    void OnEnded(MatchResult result)
    {
        if (BannerOf(game.Record.GetUser()?.GetStatus(), game.Record.pGameOverReasonType) is { } banner)
            game.pInGameNotificationHandler.ShowNotification(banner);
        ShowGameOverScreen();
    }

    void BlockOthers(bool isBlocked)
    {
        var blocked = game.inGameChatHistory.blockedUsers.blockedUsersList;
        blocked.Clear();
        if (isBlocked) blocked.AddRange(Others.Select(static player => player.userId));
        UpdateChatIconForBlockedUsersExisting();
    }
}
