using System.Numerics;
using Strivane.Carrom.Legacy;

namespace Strivane.Game.Modes.Legacy;

/// <summary>
/// The striker of the older match: it goes to the baseline of whose turn begins, and is placed, aimed and shot from there.
/// </summary>
public sealed partial class SVStriker : RigidPiece
{
    public const float positionY = BoardFrame.Height;
    public const float positionZ = BoardMeasures.BaselineDistance;
    public const float stripStartPos = BoardMeasures.BaselineReach;

    /// <summary>The length of an aim at full power.</summary>
    public const float FullAim = 3.9f;

    /// <summary>A spot is free if nothing lies within this radius.</summary>
    public const float Room = 0.34972116f;

    /// <summary>The force of a full aim. A match sets it anew for each shot; a level keeps what it is given.</summary>
    public float maxPower = 1000;

    readonly SVStrikerController svStrikerController;
    Routine? coroutineWaitForTurnStart;
    Tween? move;

    internal SVStriker(BaseController controller, SVStrikerController owner)
        : base("SVStriker", controller, controller.World.AddStriker(BoardFrame.At(0, -positionZ)), CarromItemTag.Striker)
    {
        svStrikerController = owner;
        svAimer = new(controller, this);
        svStrikerHighlighter = new(controller.Table.Board.HighLighter);
        svStrikerTrail = new(controller);
        keys = new(controller.Table.Board, this);
    }

    public StrikerAimer svAimer { get; }
    public SVStrikerHighlighter svStrikerHighlighter { get; }
    public SVStrikerTrail svStrikerTrail { get; }

    /// <summary>It has arrived on a baseline, and hasn't been shot since.</summary>
    public bool IsWaiting { get; private set; }

    SVStrikerSlider Slider => svStrikerController.svStrikerSlider;

    public void PhysicsOn()
    {
        Body.isTrigger = false;
        Body.useGravity = true;
    }

    /// <summary>From now on it passes through the pucks.</summary>
    public void PhysicsOff()
    {
        Body.isTrigger = true;
        Body.useGravity = false;
    }

    public void SetPosition(float argValue)
    {
        position = new(argValue, positionY, position.Z);
        if (Online is { } match)
        {
            match._SendStrikerToServer = position;
            match._BSendStrikerData = true;
        }
    }

    /// <summary>The free spot of a baseline that is nearest to its middle; zero if there is none.</summary>
    public Vector3 MoveToSafe(float zValue) => FreeSpots(zValue).FirstOrDefault();

    /// <summary>The slider was let go: a striker that lies on pucks moves to the nearest free spot.</summary>
    public void MoveToSafeOnUserTap()
    {
        if (!IsFree(position))
        {
            var listOfSafePoint = FreeSpots(position.Z).ToArray();
            if (listOfSafePoint.Length == 0)
            {
                SkipTurn(position, new(0, 0, position.Z), SVStrikerController.MoveTime);
                return;
            }
            position = listOfSafePoint.MinBy(spot => Math.Abs(spot.X - position.X));
            Slider.SetValue(position.X);
        }
        PhysicsOn();
        Online?.SendStrikerForcely();
    }

    public void MoveSVStriker(Vector3 argStartPos, Vector3 argEndPos, float argTime)
    {
        IsWaiting = false;
        svStrikerTrail.Hide();
        Straighten();
        Move(argStartPos, argEndPos, argTime, OnCompleteMoveSVStriker);
    }

    public void MoveSVStrikerForComp(Vector3 argStartPos, Vector3 argEndPos, float argTime) =>
        Move(argStartPos, argEndPos, argTime, PhysicsOn);

    public void SkipTurn(Vector3 argStartPos, Vector3 argEndPos, float argTime)
    {
        IsWaiting = false;
        Move(argStartPos, argEndPos, argTime, OnCompleteSkipTurn);
    }

    public void OnCompleteMoveSVStriker()
    {
        PhysicsOn();
        Straighten();
        Stop(coroutineWaitForTurnStart);
        IsWaiting = true;
        var match = Match;
        if (match == null)
        {
            OfferToHand();
            svStrikerController.TrickShotCoinShine();
        }
        else if (!match.IsHumansTurn) LeaveToOther(match);
        else if (match.IsOnline)
        {
            Slider.SetValue(position.X);
            coroutineWaitForTurnStart = Run(WaitForTurnStart());
            if (!TurnTimerManager.IsTurnOpen) MaterialGhost();
        }
        else
        {
            if (match.IsLocal) Slider.StandAt(match._PlayerTurn == 0 ? Edge.Bottom : Edge.Top);
            OfferToHand();
            svStrikerController.StartCoinShine();
        }
    }

    public void OnCompleteSkipTurn()
    {
        if (Online is { IsHumansTurn: true } online)
        {
            online.ReportSkippedTurn();
            return;
        }
        // A trick shot has one player only.
        var next = Match != null && svStrikerController.prevTurn == 0 ? 1 : 0;
        Match?._PlayerTurn = next;
        svStrikerController.SetTurn(next);
    }

    /// <summary>Online the turn begins with the server's clock.</summary>
    public IEnumerable<Wait> WaitForTurnStart()
    {
        do yield return Wait.EndOfFrame;
        while (!TurnTimerManager.IsTurnOpen);
        MaterialNormal(false);
        Match!._IsRealShotAvailable = true;
        OfferToHand();
        svStrikerController.StartCoinShine();
    }

    public override void OnReflectStartSimulation()
    {
        Match?.RemoveStrikerStripMovement();
        IsWaiting = false;
        base.OnReflectStartSimulation();
    }

    protected override string? PathIn(GameSyncCallbackData record) => record.strikerPos;

    protected override void OnStart() => Body.centerOfMass = new(0, -0.2f, 0);

    // The striker's replay ends the shot, at once if its path has no frames.
    protected override void OnStep()
    {
        if (Online is not { isFakeShot: true } match || !isAllowSimulation) return;
        if (HasFrames) PlayFrame();
        if (HasFrames) return;
        EndReplay();
        match.SetBoardOnFakeShot();
    }

    void OfferToHand()
    {
        Slider.SetValue(position.X);
        if (Match?._BoardArrow == null) Slider.Show();
        svStrikerHighlighter.NormalScaled();
    }

    void LeaveToOther(GameController match)
    {
        svStrikerController.StopCoinShine();
        if (match.IsOnline) svStrikerController.isOMPStrikerUpdatePosition = true;
        else
        {
            Run(ComputerShot());
            svStrikerTrail.Show();
        }
    }

    void Straighten()
    {
        svAimer.Hide();
        isStrikerMoving = false;
        yaw = 0;
    }

    void Move(Vector3 from, Vector3 to, float seconds, Action then)
    {
        PhysicsOff();
        position = from;
        move?.Stop();
        move = Count(0, 1, seconds, part => position = part < 1 ? Vector3.Lerp(from, to, part) : to).Then(then);
    }

    bool IsFree(Vector3 spot) => !Controller.World.CheckSphere(spot, Room, BodyLayers.InGame);

    /// <summary>From the middle outwards, the left one first.</summary>
    IEnumerable<Vector3> FreeSpots(float z)
    {
        for (var aside = 0f; aside <= stripStartPos; aside += 0.1f)
            foreach (var spot in new[] { BoardFrame.At(-aside, z), BoardFrame.At(aside, z) })
                if (IsFree(spot)) yield return spot;
    }
}
