using System.Numerics;

namespace Strivane.Game.Modes.Legacy;

/// <summary>
/// The camera of the older scenes, looking straight down. In a narrow window it steps up or down until the board's left edge lies at
/// the left edge of the view.
/// </summary>
public sealed class FitBoard(CameraSetting parentObject) : Node("Main Camera")
{
    const float Edge = 6.02f, Step = 0.5f, StepTime = 0.2f, baseDistance = 18.6f;

    /// <summary>Half the height in view at a distance of one: the view spans 60 degrees.</summary>
    const float Spread = 0.57735f;

    // The markers at the board's edges, as each player sees them.
    static readonly Vector3 leftCornerPlayer1 = new(-Edge, 0, -Edge), leftCornerPlayer2 = new(Edge, 0, Edge);
    static readonly Vector3 leftMiddle = new(-Edge, 0, 0), leftMiddlePlayer2 = new(Edge, 0, 0);

    public Vector3 localPosition;

    Vector3 markerPosition;
    Routine? damperCoroutine;
    float borderDistance;
    bool isChallengeMode, firstPass, wasLessThanZero, isDamperLoopRunning;

    /// <summary>It is being fitted.</summary>
    public bool move { get; private set; }

    /// <summary>From the board.</summary>
    public float Distance => parentObject.position.Y + localPosition.Y;

    bool IsWide => parentObject.GetAspectRatioNumber() >= CameraSetting.WideEnough;

    static bool IsSecondOnline => GameUtility.currentSceneState == SceneState.OMP && GameController.Instance?._OnlineTurnNo == 2;

    Vector3 Corner => IsSecondPlayers ? leftCornerPlayer2 : leftCornerPlayer1;

    /// <summary>The board is seen from the second player's side.</summary>
    bool IsSecondPlayers => GameUtility.currentSceneState switch
    {
        SceneState.COMPUTER => false,
        SceneState.OMP => IsSecondOnline,
        _ => !isChallengeMode && GameController.Instance?._PlayerTurn is not (null or 0),
    };

    /// <summary>Begins a pass: notes on which side of the view's edge the marker lies.</summary>
    public void SetCameraBust()
    {
        wasLessThanZero = ViewportX(markerPosition) < 0;
        move = true;
    }

    public void ImageScaleBasedOnBoard()
    {
        if (GameManager.Instance.pBaseController is { } controller) controller._uiImageScale = baseDistance / Distance;
    }

    /// <summary>Whether a z of the board lies between the view's lower and upper edge.</summary>
    public bool Sees(float z) => Math.Abs(z - parentObject.position.Z) <= Distance * Spread;

    public void SwitchMarkerPositions(bool close) => markerPosition = close ? Corner : leftMiddle;

    /// <summary>Ends the step that is under way.</summary>
    public void CheckAndStopCoroutines()
    {
        Stop(damperCoroutine);
        isDamperLoopRunning = false;
    }

    /// <summary>An online match needs none.</summary>
    public void InvokeOnlineAdjustments() { }

    protected override void OnWake() => LoadReferences();

    protected override void OnShow()
    {
        move = false;
        if (IsWide) return;
        parentObject.rotation = default;
        firstPass = true;
        isChallengeMode = GameUtility.GetActiveScene() == SceneState.CHALLENGE;
        After(0.1f, SetCameraBust);
    }

    protected override void OnStart()
    {
        if (IsWide) Finish();
    }

    protected override void OnFrame(float time)
    {
        if (move) MoveCamera();
    }

    void LoadReferences()
    {
        GameUtility.currentSceneState = GameUtility.GetActiveScene();
        markerPosition = leftMiddle;
    }

    void MoveCamera()
    {
        AdjustCamDistance(ViewportX(CheckOrientationAngle()));
        BreakOut();
    }

    /// <summary>The marker to go by: under a tilted camera the near corner, else the middle of the edge.</summary>
    Vector3 CheckOrientationAngle()
    {
        var isTilted = Math.Abs(parentObject.rotation.X) > 0.001f;
        if (isTilted) return Corner;
        return IsSecondOnline ? leftMiddlePlayer2 : leftMiddle;
    }

    void AdjustCamDistance(float marker)
    {
        borderDistance = marker;
        if (marker == 0 || isDamperLoopRunning) return;
        damperCoroutine = Run(DampMovement(localPosition, localPosition - Vector3.UnitY * Step * Math.Sign(marker)));
    }

    void BreakOut()
    {
        var hasCrossed = wasLessThanZero ? borderDistance >= 0 : borderDistance <= 0;
        if (hasCrossed) Finish();
    }

    void Finish()
    {
        move = false;
        After(1, ImageScaleBasedOnBoard);
        if (ChallengesGameController.GetInstance() is { } level) level._IsBoardSetupFinished = true;
    }

    IEnumerable<Wait> DampMovement(Vector3 currentPos, Vector3 finalPos)
    {
        isDamperLoopRunning = true;
        var t = 0f;
        while (t <= 1)
        {
            t += App.FrameTime / StepTime;
            localPosition = Vector3.Lerp(currentPos, finalPos, Math.Min(1, t));
            yield return Wait.Frame;
        }
        isDamperLoopRunning = false;
        if (!firstPass) yield break;
        firstPass = false;
        SetCameraBust();
    }

    /// <summary>
    /// How far from the view's left edge a marker lies, as a share of the view's width. Both of the board's sides are equally far from
    /// its middle, so this holds for either player.
    /// </summary>
    float ViewportX(Vector3 marker)
    {
        var fromMiddle = Math.Abs(marker.X - parentObject.position.X - localPosition.X);
        var viewWidth = 2 * Distance * Spread * parentObject.GetAspectRatioNumber();
        return 0.5f - fromMiddle / viewWidth;
    }
}
