using System.Numerics;

namespace Strivane.Game.Modes.Legacy;

// Online: this player's aim and shot are recorded and sent; the opponent's are played back.
public sealed partial class GameController
{
    const float mDataIntervel = Carrom.Legacy.PackedPath.Interval;

    /// <summary>The board shows a received shot, or the own one has been reported.</summary>
    public bool isFakeShot;

    /// <summary>The player at this device may shoot.</summary>
    public bool _IsRealShotAvailable;

    /// <summary>The own colour: 1 white, 2 black.</summary>
    public int _OnlineTurnNo;

    /// <summary>An aim waits to be sent, with this place and length.</summary>
    public bool _BSendStrikerData;
    public Vector3 _SendStrikerToServer;
    public float _SendPower;

    /// <summary>The report of the own shot.</summary>
    public readonly GameSync _GameSync = new();

    public Signal _DelegateOnStartSimulation { get; } = new();
    public Signal _DelegateOnCollectSimulation { get; } = new();
    public Signal<GameSyncCallbackData> _DelegateOnCoinsData { get; } = new();
    public Signal _DelegateOnReflectStartSimulation { get; } = new();

    /// <summary>Null offline.</summary>
    public OnlineUICanvas? _OnlineUICanvas => Canvas as OnlineUICanvas;

    /// <summary>
    /// The server's last record gives the turn to the player at this device. Before the first turn record that is the join record.
    /// </summary>
    public static bool HoldsRecordedTurn
    {
        get
        {
            var turnOwner = MySocketManager.Instance.gameSyncCallback.data?.cTurn ?? Join.cTurn;
            return turnOwner == GameProperties.StrOnlinePlayerId;
        }
    }

    static bool IsFirstShotOnline => MySocketManager.Instance.gameSyncCallback.data is null or { turnNo: 1 };

    static JoinGame.Data Join => MySocketManager.Instance.joinGame.data;

    bool AllowsTouchesOnline =>
        _IsRealShotAvailable && TurnTimerManager.Instance is { waitTime: > 0 } clock && clock.cTurnId == GameProperties.StrOnlinePlayerId
        && !_OnlineUICanvas!.IsCovered;

    public void SetGameStartAnimation()
    {
        if (!IsOnline) return;
        var own = Join.players.Find(static player => player.userId == GameProperties.StrOnlinePlayerId);
        _OnlineTurnNo = own?.isWhite == 0 ? 2 : 1;
    }

    /// <summary>Notes the own aim, to be sent with the next second.</summary>
    public void StreamAim(float length)
    {
        _SendStrikerToServer = Striker.position;
        _SendPower = length;
        _BSendStrikerData = true;
    }

    public void StartCollection()
    {
        CollectData();
        Every(mDataIntervel, CollectData);
    }

    public void CollectData() => _DelegateOnCollectSimulation.Raise();

    public void StopCollection()
    {
        Cancel(CollectData);
        CollectData();
    }

    /// <summary>False when the turn's time has run out: then nothing is shot, and the server goes on.</summary>
    bool ReleaseOnline()
    {
        if (!TurnTimerManager.IsTurnOpen) return false;
        _IsRealShotAvailable = false;
        ownShot = OwnShot.Rolling;
        SendStrikerForcely();
        return true;
    }

    void BeginRecording()
    {
        var clock = TurnTimerManager.Instance;
        if (clock == null || clock.cTurnId != GameProperties.StrOnlinePlayerId) return;
        clock.cTurnId = "";
        clock.waitTime = 0;
        isFakeShot = false;
        _DelegateOnStartSimulation.Raise();
        StartCollection();
        clock.StopTimerMovement();
        clock.StopTickSound();
    }
}
