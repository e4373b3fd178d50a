using System.Numerics;

namespace Strivane.Game.Modes.Legacy;

/// <summary>
/// The rig of the older scenes' camera, and the switch that lets touches steer the match. Its numbers change nothing that is drawn:
/// the table fits itself to the window.
/// </summary>
public sealed class CameraSetting : Node
{
    /// <summary>From this ratio of width to height on, the board is in view without fitting.</summary>
    public const float WideEnough = 0.69f;

    const float NearClip = 0.3f;

    public readonly FitBoard mainCam;
    public ChallengeCanvasReference? mChallengeCanvasReference;
    public bool giveInputs;

    /// <summary>Of the rig; the rotation in degrees about x, y and z.</summary>
    public Vector3 position, rotation;

    public CameraSetting() : base("CameraObj") => Add(mainCam = new FitBoard(this));

    /// <summary>The board is seen from the second player's side.</summary>
    public bool IsTurned => Math.Abs(rotation.Y - 180) < 0.001f;

    /// <summary>Of the camera above the rig.</summary>
    public float height => mainCam.localPosition.Y;

    /// <summary>In a trick shot, touches count once the first hint is closed.</summary>
    public void WaitFor(ChallengeCanvasReference canvas)
    {
        mChallengeCanvasReference = canvas;
        canvas.HintClosed.Add(this, () => giveInputs = true);
        InitCalculations();
    }

    public float GetAspectRatioNumber() => App.Ratio;

    public void InitCalculations()
    {
        var ratio = GetAspectRatioNumber();
        if (GameUtility.currentSceneState == SceneState.CHALLENGE)
        {
            var knowsTrickShots = App.Settings.GetInt(Constant.prefasFTUEtrickshotGame) != 0;
            var isHintOpen = mChallengeCanvasReference?.traFTUEtimer.Active == true;
            giveInputs = knowsTrickShots && !isHintOpen;
            mainCam.localPosition.Y = ratio >= WideEnough ? 16.7f : 17.6f;
            return;
        }
        var isTablet = ratio is >= 0.625f and <= 0.75f;
        var isTall = ratio is >= 0.46f and <= 0.5f;
        giveInputs = true;
        mainCam.localPosition.Y = 18.2f;
        if (isTablet) mainCam.localPosition.Y = 16.7f;
        if (isTall) mainCam.localPosition.Y = 21.46f;
        if (IsTurned && isTablet) Run(OnlineTabPlayer2Adjust());
        if (IsTurned && isTall) position = new(mainCam.localPosition.X, 21.46f, 1.6f);
    }

    /// <summary>Moves the rig aside for a result, but not so far that the second net leaves the view.</summary>
    public IEnumerable<Wait> BoardPositionBasedOnResolution()
    {
        rotation = new(0, rotation.Y, 0);
        yield return Wait.EndOfFrame;
        position.Z = -0.5f * (mainCam.Distance - NearClip);
        yield return Wait.EndOfFrame;
        if (!mainCam.Sees(Formations.Pockets[1].y)) position.Z *= 0.5f;
        if (rotation.Y != 0) position.Z = -position.Z;
    }

    protected override void OnWake()
    {
        GameUtility.currentSceneState = GameUtility.GetActiveScene();
        InitCalculations();
    }

    IEnumerable<Wait> OnlineTabPlayer2Adjust()
    {
        yield return Wait.Seconds(0.1f);
        position = new(mainCam.localPosition.X, 0, -1);
    }
}
