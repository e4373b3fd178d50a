using System.Numerics;
using Strivane.Carrom.Legacy;

namespace Strivane.Game.Modes.Legacy;

// The pucks are laid, and before the break the formation swings until a finger turns it.
public sealed partial class GameController
{
    public const int SwingsForward = 0, SwingsBack = 1, SwingStopped = 2;

    /// <summary>Degrees in each frame, however long that is.</summary>
    const float SwingStep = 0.8f;

    public int _PositiveRoatation = SwingsForward;

    /// <summary>The formation may still be turned.</summary>
    public bool mCoinRotation = true;

    Touch? turningFinger;

    /// <summary>The dial that turns the formation; null when there is none. While it is there the striker can't be taken.</summary>
    public PuckFormationRotateHandler? _BoardArrow { get; private set; }

    public void CoinPositions()
    {
        SetInitialBoard(Settings.coinFormationInfo);
        if (!IsOnline) return;
        var isTurned = _OnlineTurnNo == 2;
        if (isTurned) _CameraObj.rotation = _CameraObj.rotation with { Y = 180, Z = 0 };
        _CameraObj.position = new(0, 0, isTurned ? -1 : 1);
        Table.Board.Engine.cameraManager.SetCameraRotation(_CameraObj.rotation.Y);
    }

    public void SetInitialBoard(IEnumerable<GameResourcesData> gameData)
    {
        var removed = 0;
        foreach (var entry in gameData)
        {
            var coin = AddCoin(entry);
            Rules.Lay(coin);
            SetPuckColor(coin.meshRenderer, isPlayer: coin.Kind == Settings.GetPlayerCoinTypeOnIndex(0));
            coin._IsCoinActive = entry.isActive;
            if (entry.isActive != 0) continue;
            coin.SetOnCoinPot();
            coin.position = new(BoardFrame.ParkingX, -0.1f, 0.5f * removed++);
        }
    }

    public void SetPuckColor(BodyRenderer argRenderer, bool isPlayer) =>
        argRenderer.View.Picture = PuckPicture(argRenderer.View.Body.tag, isPlayer);

    /// <summary>In black and white against somebody else, each side plays with pucks of its own design.</summary>
    public string PuckPicture(CarromItemTag kind, bool isPlayer)
    {
        if (!IsBlackAndWhite || IsLocal || kind == CarromItemTag.Q) return Table.Board.Look.Of(kind);
        var own = IsOnline ? Hub.ompUserPuckID : Hub.comUserPuckID;
        var other = IsOnline ? Hub.ompOpponentPuckID : Hub.comAIPuckID;
        if (own == other) other = own == 1 ? 0 : 1;
        var white = Hub.dataManager.GetPuckTexture(isPlayer ? own : other);
        return kind == CarromItemTag.W ? white : BoardLook.BlackOf(white);
    }

    public void RotateBoardArrow()
    {
        if (_PositiveRoatation == SwingStopped) return;
        _CoinGroup.yaw += _PositiveRoatation == SwingsForward ? SwingStep : -SwingStep;
        if (_PositiveRoatation == SwingsForward && _CoinGroup.yaw >= 90) _PositiveRoatation = SwingsBack;
        else if (_PositiveRoatation == SwingsBack && _CoinGroup.yaw is <= 0 or >= 350)
        {
            _CoinGroup.yaw = 0;
            _PositiveRoatation = SwingsForward;
        }
    }

    /// <summary>A press stops the swing; held, the formation follows the finger's angle about the centre.</summary>
    public void SetCoinGroup()
    {
        if (!mCoinRotation) return;
        if (turningFinger == null)
        {
            turningFinger = App.Input.Touches.FirstOrDefault(static touch => touch is { Phase: TouchPhase.Began, Node: null });
            if (turningFinger != null)
            {
                _PositiveRoatation = SwingStopped;
                _CoinGroup.yaw = 0;
            }
        }
        else if (turningFinger.Phase == TouchPhase.Ended) FixFormation();
        else if (turningFinger.Phase == TouchPhase.Cancelled) turningFinger = null;
        else
        {
            var towards = ToScreen(Vector3.Zero) - turningFinger.Position;
            _CoinGroup.yaw = MathF.Round(-float.RadiansToDegrees(MathF.Atan2(towards.Y, towards.X)));
        }
    }

    // The dial tells of a finger too, which SetCoinGroup follows.
    void TurnByKeys(float degrees)
    {
        if (App.Input.Count > 0) return;
        _PositiveRoatation = SwingStopped;
        _CoinGroup.yaw = -degrees;
    }

    void ShowBoardArrow()
    {
        var board = Table.Board;
        var parts = Table.Parts;
        _BoardArrow = board.Insert(board.Turning.Index + 1, new PuckFormationRotateHandler(board, TurnByKeys, FixFormation));
        board.Add(_BoardArrow.Hints);
        parts.Put(_BoardArrow.Ready, parts.Layout.Ready!.Value);
    }

    /// <summary>The formation stays as it is, and the break can begin.</summary>
    public void FixFormation()
    {
        if (!mCoinRotation) return;
        _BoardArrow?.Finish();
        _BoardArrow = null;
        _PositiveRoatation = SwingStopped;
        mCoinRotation = false;
        // A striker that is still on its way shows the slider when it arrives.
        if (Striker.IsWaiting) StrikerController.svStrikerSlider.Show();
        if (!IsBlackAndWhite && _PlayerTurn == 1) Striker.yaw = 180;
    }

    /// <summary>The match's messages go by banners; this shows nothing.</summary>
    public static void PlayInGameMsgAnimation(string Msg, SkiaSharp.SKColor color) { }

    public IEnumerable<Wait> StopInGameMsgAnimation()
    {
        yield return Wait.Seconds(2);
        _GameMsg.Active = false;
        _GameMsg.StopTweens();
        _GameMsg.txtMsg.Text = "";
    }
}
