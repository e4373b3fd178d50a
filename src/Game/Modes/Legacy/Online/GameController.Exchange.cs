using System.Numerics;
using Strivane.Carrom.Legacy;

namespace Strivane.Game.Modes.Legacy;

// The exchange of turns with the server: this player's shot is reported, the opponent's is replayed, and after each of them both
// boards are laid as the server's turn record has them.
public sealed partial class GameController
{
    const float ResultAfter = 1;

    /// <summary>The server has answered the last report or request.</summary>
    public bool _BGameSyncReceived;

    /// <summary>Whose card is open.</summary>
    public Player? _StatsOMPPlayer;

    /// <summary>What the rescue of an empty purse has given during this match.</summary>
    public int bankruptCoins;

    OwnShot ownShot;

    /// <summary>The record whose shot is being replayed, or about to be.</summary>
    GameSyncCallbackData? replayed;

    enum OwnShot { None, Rolling, Reported }

    public Signal<ChatClass> _DelegateOnChat { get; } = new();
    public Signal<ChatClass> _DelegateOnGameoverChat { get; } = new();
    public Node? _PostChatPanel => Canvas.gameOverRoot._ChatPanel;

    /// <summary>Lets the coins of a rescue fly to this player's seat, or to the purse if the result already covers the seats.</summary>
    public void ShowRescue(Vector2 from, int coins)
    {
        bankruptCoins += coins;
        var canvas = _OnlineUICanvas!;
        var animator = CoinAnimator.Instance;
        canvas.ShowOwnCoins();
        if (canvas.gameOverPopup.Visible) animator.FlyReward(from, coins);
        else animator.StartCoinAnimation(from, canvas.listPlayerProfile[0].Stakes!.CoinOnCanvas, argIsCoin: true);
    }

    /// <summary>From a release or a received shot until its record is on the board.</summary>
    public bool IsShowingShot => ownShot != OwnShot.None || replayed != null;

    static MySocketManager Sockets => MySocketManager.Instance;
    static GameSyncCallbackData? Record => Sockets.gameSyncCallback.data;
    static string Me => GameProperties.StrOnlinePlayerId;

    public void InitMultiplayer()
    {
        var canvas = _OnlineUICanvas!;
        LobbyLook.Apply(Join.lobbyId, isTeamUp: false, Table.Board, FindDown<Background>());
        if (!ThirdParty.Instance.IsInternetAvailable()) canvas.ShowNoInternet();
        else if (!Sockets.isGlobalConnect) canvas.ShowSyncInProgress();
        // A resumed match may have gone on meanwhile; and the first clock waits until both have asked.
        else Sockets.socketGameSync.EmitGetGameSync();
        if (IsBlackAndWhite)
            foreach (var player in Join.players) canvas.SetHudCoinsForBW(player.userId == Me ? 0 : 1);
        StrikerController.Init();
        canvas.ShowTurn();
        Run(SetPlayerCoins());
        Cancel(SendStrikerData);
        Every(1, SendStrikerData);
        Sockets.socketEventReceiver.UpdateStrikerPos.Add(this, OnAim);
        Sockets.socketEventReceiver.SetBoardAfterTurnChange.Add(this, SetBoardAfterTurnChange);
    }

    public IEnumerable<Wait> SetPlayerCoins()
    {
        yield return Wait.Seconds(1);
        if (replayed != null) yield break;
        ShowPlayerCount();
        _OnlineUICanvas!.SetPlayerData();
    }

    public void ShowPlayerCount()
    {
        var record = Record;
        if (record == null) return;
        foreach (var seat in (int[])[0, 1])
        {
            var (white, black, queen) = record.PucksOf(record.PlayerAt(seat));
            mCoinDisplayHandler!.UpdateCoinCount(seat, [black, white, queen], WinPoints);
        }
    }

    /// <summary>The own shot is at rest.</summary>
    public void MultiplayerSetStrikerToInitial()
    {
        SetFoulCoinData();
        // Those that have fallen past the nets are in the report already.
        var pocketed = _ListPottedObjects.Select(static piece => (piece as LegacyCoin)?._CoinId ?? BoardReport.Striker);
        _GameSync.events = [.. pocketed.Union(_GameSync.events)];
        StopPucks();
        FillReport(withPaths: true);
        if (!isFakeShot) Report();
        else SettleOwnTurn();
    }

    /// <summary>The own baseline has no free spot: the report holds the present turn and board, and no paths.</summary>
    public void ReportSkippedTurn()
    {
        ForgetReport();
        FillReport(withPaths: false);
        Report();
    }

    /// <summary>Names as many free spots as the rules may need for pucks that come back.</summary>
    public void SetFoulCoinData()
    {
        var fallen = _ListPottedObjects.Count;
        var isFoul = _ListPottedObjects.Contains(Striker);
        var hasQueenFallen = _ListPottedObjects.Exists(static piece => piece.tag == Tags.Queen);
        var count = Record?.outcome == (int)GameOutcomes.QUEEN ? 1 : 0;
        if (isFoul || hasQueenFallen) count += fallen;
        if (!isFoul && IsOnlyQueenLeft) count += fallen + 1;
        var spots = CoinPositionUtility.GetEmptyCoinPos(Rules.listTotalCoins, count);
        _GameSync.fp = [.. spots.SelectMany(static spot => new[] { spot.X, spot.Z })];
    }

    /// <summary>Lays the board as the last record has it, as soon as nothing moves.</summary>
    public void SetBoardAfterTurnChange()
    {
        if (_IsGameOver) return;
        CutReplay();
        Cancel(InvokeSetBoardAfterTurnChange);
        Every(0.1f, InvokeSetBoardAfterTurnChange, first: 0);
    }

    public void InvokeSetBoardAfterTurnChange()
    {
        if (IsMovingStriker() || IsMovingCoin()) return;
        Cancel(InvokeSetBoardAfterTurnChange);
        SetBoardTurnChange();
    }

    public void SetBoardTurnChange()
    {
        ShowPlayerCount();
        _OnlineUICanvas!.HideNoInternet();
        _BGameSyncReceived = true;
        var record = Record;
        if (record == null) return;
        // A shot that the record has overtaken isn't reported any more.
        Cancel(allcoinVolacity);
        Cancel(CollectData);
        Lay(record);
        ownShot = OwnShot.None;
        _IsRealShotAvailable = false;
        if (record.outcome == (int)GameOutcomes.FINISHED || record.status == nameof(GameOverStatus.FINISHED))
        {
            if (!_IsGameOver && record.PlayerAt(0).status == nameof(GameOverStatus.WON)) Hub.CountWin();
            _IsGameOver = true;
            After(ResultAfter, InvokeGameOver);
            GameProperties.OnlineGameId.DeleteKey();
        }
        else if (record.status == nameof(GameOverStatus.DESTROYED))
        {
            ResumeGameFunctionality.AwaitEnd(MySocketManager.Instance.joinGame.data._id);
            GameUtility.Instance.LoadScene();
        }
        else
        {
            Striker.Active = true;
            TurnTimerManager.Instance!.ResetTurnTime();
            StrikerController.SetTurn(IsHumansTurn ? 0 : 1);
            _OnlineUICanvas.ShowTurn();
        }
    }

    public void OnPlayFakeShot()
    {
        if (replayed == null) return;
        StrikerController.HideOnShot();
        Striker.PhysicsOn();
        MultiplayerStrikerForce();
    }

    public void MultiplayerStrikerForce()
    {
        isFakeShot = true;
        StrikerController.isOMPStrikerUpdatePosition = false;
        Striker.svStrikerTrail.Show();
        _DelegateOnReflectStartSimulation.Raise();
    }

    /// <summary>The striker has come to the end of its replay.</summary>
    public void SetBoardOnFakeShot()
    {
        if (replayed != null) EndReplay();
        _PrevOutcome = GameOutcomes.None;
        _IsFoul = false;
        _IsqueenPotted = false;
        StopPucks();
        FillReport(withPaths: false);
        TidyUp();
        SetBoardTurnChange();
        Striker.svStrikerTrail.Hide();
    }

    public void InvokeGameOver() => _OnlineUICanvas!.ShowGameOverPopup();

    /// <summary>A record of the turn that is shown already says nothing new, unless the report of that turn was lost.</summary>
    internal bool IsKnown(GameSyncCallbackData record) =>
        record.status == nameof(GameOverStatus.RUNNING) && record.turnNo == GameProperties.TurnNo && ownShot != OwnShot.Reported;

    internal void PrepareReplay(GameSyncCallbackData record)
    {
        Cancel(InvokeSetBoardAfterTurnChange);
        replayed = record;
        _DelegateOnCoinsData.Raise(record);
    }

    /// <summary>News has overtaken a replay: its board is laid at once.</summary>
    internal void CutReplay()
    {
        var record = replayed;
        if (record == null) return;
        EndReplay();
        Lay(record);
    }

    /// <summary>The record has nothing to replay.</summary>
    internal void SettleOwnTurn()
    {
        TidyUp();
        SetBoardAfterTurnChange();
    }

    /// <summary>Empties the report, unless a shot still rolls and fills it.</summary>
    internal void ForgetReport()
    {
        if (ownShot == OwnShot.Rolling) return;
        _GameSync.events = [];
        _GameSync.fp = [];
    }

    /// <summary>The shooter has nothing left to pocket but the queen.</summary>
    bool IsOnlyQueenLeft => Rules._Queen is { _IsCoinActive: 1 } && !Rules.listTotalCoins.Exists(IsShootersPuck);

    /// <summary>A puck on the board, other than the queen, that the shooter may pocket. In free style that is any.</summary>
    bool IsShootersPuck(LegacyCoin puck)
    {
        if (puck._IsCoinActive != 1 || puck.tag == Tags.Queen) return false;
        return !IsBlackAndWhite || (HoldsRecordedTurn && puck.Kind == Settings.GetPlayerCoinTypeOnIndex(0));
    }

    void Report()
    {
        ownShot = OwnShot.Reported;
        Sockets.socketGameSync.EmitGameSync();
    }

    void FillReport(bool withPaths)
    {
        _GameSync.gameData = [.. _CoinGroup.Pucks.Select(puck => new GameData
        {
            type = puck._CoinType,
            id = puck._CoinId,
            x = puck.position.X,
            z = puck.position.Z,
            isActive = puck._IsCoinActive,
            listPos = withPaths ? puck.GetServerData() : "",
        })];
        Join.gameData = _GameSync.gameData;
        _GameSync._id = Join._id;
        _GameSync.cTurn = GameProperties.StrCTurn;
        _GameSync.turnNo = GameProperties.TurnNo;
        _GameSync.strikerPos = withPaths ? Striker.GetServerData() : "";
    }

    void StopPucks()
    {
        foreach (var puck in Rules.listTotalCoins) puck.Body.velocity = default;
    }

    // The empty record takes away the frames that are left: no piece may play them on the board that is laid next.
    void EndReplay()
    {
        replayed = null;
        _DelegateOnCoinsData.Raise(new());
    }

    void TidyUp()
    {
        var clock = TurnTimerManager.Instance!;
        ForgetReport();
        _OnlineUICanvas!.HideSyncInProgress();
        clock.bScaleBorder = false;
        clock.SetTempFillImageRef();
        clock.tempFillImage!.Scale = 1;
    }

    void Lay(GameSyncCallbackData record)
    {
        foreach (var entry in record.gameData)
        {
            var puck = Rules.listTotalCoins.Find(puck => puck._CoinId == entry.id);
            if (puck == null) continue;
            var spot = BoardFrame.At(entry.x, entry.z);
            if (entry.isActive == 0)
            {
                puck.position = spot;
                puck._IsCoinActive = 0;
                puck.SetOnCoinPot();
                continue;
            }
            PlaceCoinOnBoard(puck, spot);
            var flight = _ListPottedObjects.Contains(puck) ? AnimType.AnimPocketToBoard : AnimType.AnimHUDToBoard;
            if (record.fId.Contains(entry.id)) puck.PlayAnimation(flight, record.playedBy == Me ? 0 : 1, spot);
        }
        _ListPottedObjects.Clear();
    }
}
