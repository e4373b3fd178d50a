using System.Numerics;

namespace Strivane.Game.Modes.Legacy;

/// <summary>
/// Owns the striker and its slider: it sends the striker to the side whose turn begins, and lets that side's pucks shine.
/// </summary>
public sealed class SVStrikerController : Node
{
    public const float MoveTime = 0.5f;

    /// <summary>How far from the middle a striker comes in from, and goes out to, when the side changes.</summary>
    const float Offstage = 15;

    /// <summary>The board is seen from the other side: sides, slider and aim are mirrored.</summary>
    public bool isCameRotate;

    /// <summary>The striker follows the opponent's streamed aim.</summary>
    public bool isOMPStrikerUpdatePosition;

    /// <summary>The side that the striker was last sent to.</summary>
    public int prevTurn = -1;

    /// <summary>How far the camera leans towards the player at turn, where two sit at one device.</summary>
    public float boardAngle;

    readonly BaseController controller;

    internal SVStrikerController(BaseController controller) : base("SVStrikerController")
    {
        this.controller = controller;
        Add(svStriker = new(controller, this));
        controller.Table.Board.Add(svFakeStriker = new(controller.Table.Board));
        svStrikerSlider = new(controller, this);
    }

    public static SVStrikerController Instance => App.Current.Get<SVStrikerController>();

    public SVStriker svStriker { get; }
    public SVFakeStriker svFakeStriker { get; }
    public SVStrikerSlider svStrikerSlider { get; }

    /// <summary>With 0 for the white pucks and 1 for the black ones; each puck decides whether it is meant.</summary>
    public Signal<int> delegateOnCoinShine { get; } = new();

    /// <summary>The first turn of a match online.</summary>
    public void Init()
    {
        isCameRotate = controller is GameController { IsOnline: true, _OnlineTurnNo: 2 };
        SetTurn(GameProperties.StrOnlinePlayerId == GameProperties.StrCTurn ? 0 : 1);
    }

    /// <param name="argTurn">0 is the side at the bottom of the screen.</param>
    public void SetTurn(int argTurn)
    {
        var side = (argTurn == 0) == isCameRotate ? 1 : 0;
        var towards = side == 0 ? -1 : 1;
        HideOnShot();
        CheckForValidStikerPos(towards * SVStriker.positionZ, -towards * Offstage, prevTurn != -1 && prevTurn != side);
        prevTurn = side;
        LMPBoardAngle(side);
    }

    public void CheckForValidStikerPos(float argStrikerZPos, float argFakeStrikerEndPoint, bool argTurChange)
    {
        var start = svStriker.position;
        var spot = svStriker.MoveToSafe(argStrikerZPos);
        if (spot == Vector3.Zero)
        {
            svStriker.SkipTurn(start, new(0, 0, argStrikerZPos), MoveTime);
            return;
        }
        if (argTurChange)
        {
            svFakeStriker.MoveSVFakeStriker(start, new(0, start.Y, argFakeStrikerEndPoint), MoveTime);
            start = new(0, start.Y, -argFakeStrikerEndPoint);
        }
        svStriker.MoveSVStriker(start, spot, MoveTime);
    }

    public void HideOnShot()
    {
        svStriker.svStrikerTrail.Hide();
        svStriker.svAimer.Hide();
        svStrikerSlider.Hide();
        svStriker.VisibilityOn();
        svStriker.SetStrikerColor(false, true);
    }

    public void LMPBoardAngle(int argTurn)
    {
        if (controller is not GameController { IsLocal: true }) return;
        boardAngle = Math.Abs(boardAngle) * (argTurn == 0 ? -1 : 1);
        controller._CameraObj.rotation = new(boardAngle, 0, 0);
    }

    public void StartCoinShine()
    {
        StopCoinShine();
        Every(5, CoinShineEffect, first: 2);
    }

    public void StopCoinShine() => Cancel(CoinShineEffect);

    public void CoinShineEffect()
    {
        if (svStriker.svAimer.IsShowing) return;
        if (controller is not GameController { IsBlackAndWhite: true } match)
        {
            delegateOnCoinShine.Raise(0);
            delegateOnCoinShine.Raise(1);
        }
        else if (match.IsOnline) delegateOnCoinShine.Raise(match._OnlineTurnNo == 2 ? 0 : 1);
        else if (match._PositiveRoatation == GameController.SwingStopped)
            delegateOnCoinShine.Raise(GameController.IsHead ? 0 : 1);
    }

    public void TrickShotCoinShine() => After(1, TrickShotCoinShineEffect);

    public void TrickShotCoinShineEffect() => delegateOnCoinShine.Raise(0);
}
