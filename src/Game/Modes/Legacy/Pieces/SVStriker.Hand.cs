using System.Numerics;
using Strivane.Carrom.Legacy;

namespace Strivane.Game.Modes.Legacy;

// The finger: it takes the striker, pulls it like a slingshot, and lets go.
public sealed partial class SVStriker
{
    const float TapRadius = 0.6994423f, ReleaseRadius = 0.11657372f, BaselineBand = 0.1f;

    /// <summary>Units of the canvas for each unit of aim.</summary>
    const float aimSensitivity = 70;

    Vector2 tapPosition;
    float tapDistance;
    bool isHideByMultiTouch, wasAllowed = true;

    /// <summary>A pull is under way.</summary>
    public bool isStrikerMoving { get; private set; }

    /// <summary>The force of a full aim for the first shot of a match, and for every other.</summary>
    public (int First, int Later) Forces
    {
        get
        {
            var remote = GameManager.Instance.dataManager.appJSONData.settings;
            var stored = Controller.mStoredPhysics.physicsContainer[0];
            var first = remote.striker_force_start > 0 ? remote.striker_force_start : stored.strikerFirstShotForce;
            var later = remote.striker_force > 0 ? remote.striker_force : stored.strikerForce;
            return (first, later);
        }
    }

    bool IsOnBaseline
    {
        get
        {
            var roundPosition = MathF.Round(position.Z * 1000) / 1000;
            return IsWaiting && Math.Abs(Math.Abs(roundPosition) - positionZ) < BaselineBand && Controller._CameraObj.giveInputs;
        }
    }

    bool IsAllowed => PVPNotificationHandler.instance.objQuitPopup == null && Controller.AllowsTouches;

    public void UserInputs()
    {
        var input = App.Input;
        if (input.Count > 1)
        {
            keys.LetGo();
            svAimer.Hide();
            isStrikerMoving = false;
            isHideByMultiTouch = true;
            Slider.TouchDeactive();
            return;
        }
        if (isHideByMultiTouch && input.Count == 0)
        {
            Slider.Show();
            isHideByMultiTouch = false;
        }
        Slider.TouchActive();
        if (input.Count == 1) Follow(input.Touches[0]);
    }

    public bool TapOnStriker()
    {
        if (!IsNearTap(TapRadius)) return false;
        App.Log.Info("[Striker] Tap on striker");
        return true;
    }

    /// <summary>The finger is back over the striker, where letting go shoots nothing.</summary>
    public bool TapOnStrikerRelease() => IsNearTap(ReleaseRadius);

    public void SetAimerAngle()
    {
        // The striker's distance from the camera counts as a third side of the pull.
        var pull = new Vector3(tapPosition - Controller.ToScreen(position), Controller.CameraHeight - positionY);
        yaw = -float.RadiansToDegrees(MathF.Atan2(pull.Y, pull.X)) - 90 + (svStrikerController.isCameRotate ? 180 : 0);
        tapDistance = Math.Min(pull.Length() / aimSensitivity, FullAim);
        svAimer.SetLineLength(tapDistance);
    }

    public void PlayShot()
    {
        if (Match is { } match) maxPower = match.IsFirstShot ? Forces.First : Forces.Later;
        IsWaiting = false;
        svStrikerTrail.Show();
        Slider.Hide();
        Controller._Power = maxPower * (tapDistance / FullAim);
        Controller.SetPowerOff();
    }

    /// <summary>Gives the striker a force in the direction that it faces.</summary>
    public void Shoot(float force)
    {
        IsWaiting = false;
        Body.AddForce(Body.forward * force);
        BoardSounds.Play(SoundClips.StrikerMove, force / maxPower);
    }

    protected override void OnFrame(float time)
    {
        if (IsOnBaseline) ReadTouches();
        else if (isStrikerMoving) Withdraw();
        if (Body.velocity.Length() > 1) svStrikerHighlighter.Hide();
    }

    void ReadTouches()
    {
        var isAllowed = IsAllowed;
        if (isAllowed) UserInputs();
        else if (isStrikerMoving) Withdraw();
        if (wasAllowed && !isAllowed) App.Log.Info("[Striker] User input not allowed");
        wasAllowed = isAllowed;
    }

    void Follow(Touch touch)
    {
        if (keys.IsHolding) Withdraw();
        tapPosition = touch.Position;
        switch (touch.Phase)
        {
            case TouchPhase.Began when touch.Node == null && TapOnStriker():
                Slider.EndSteps();
                isStrikerMoving = IsWaiting;
                Slider.Hide();
                break;
            // A click beside the striker is no shot, and a hand may slip in it.
            case TouchPhase.Moved when touch.IsClick:
                break;
            case TouchPhase.Moved when isStrikerMoving && TapOnStrikerRelease():
                svAimer.Hide();
                Slider.Show();
                break;
            case TouchPhase.Moved when isStrikerMoving:
                Slider.Hide();
                SetAimerAngle();
                break;
            // Without an aim on the screen there is nothing to shoot by.
            case TouchPhase.Ended when isStrikerMoving && svAimer.IsShowing && !TapOnStrikerRelease():
                svAimer.Hide();
                isStrikerMoving = false;
                PlayShot();
                break;
            case TouchPhase.Ended or TouchPhase.Cancelled when isStrikerMoving:
                Withdraw();
                break;
        }
        if (touch is { Phase: TouchPhase.Ended, IsClick: true, Node: null }) PlaceByClick(Controller.Table.Board.ToWorld(touch.Start));
    }

    /// <summary>A click on the baseline puts the striker there. One on the striker itself leaves it where it is.</summary>
    void PlaceByClick(Vec2 spot)
    {
        var isOnLine = Math.Abs(spot.y - position.Z) <= BoardFrame.StrikerRadius && Math.Abs(spot.x) <= stripStartPos + BoardFrame.StrikerRadius;
        if (isOnLine && Vec2.Distance(spot, position.Flat()) > BoardFrame.StrikerRadius) Slider.PutAt(spot.x);
    }

    /// <summary>Ends a pull without a shot.</summary>
    void Withdraw()
    {
        keys.LetGo();
        svAimer.Hide();
        isStrikerMoving = false;
        Slider.Show();
        if (Online is { _IsRealShotAvailable: true } match) match.StreamAim(0);
    }

    bool IsNearTap(float radius)
    {
        var point = Controller.Table.Board.ToWorld(tapPosition);
        return Controller.World.CheckSphere(BoardFrame.At(point.x, point.y), radius, BodyLayers.Striker);
    }
}
