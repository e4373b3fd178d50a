using System.Numerics;

namespace Strivane.Game;

/// <summary>The hand at the striker: a pull away from it aims and gives power, letting go shoots.</summary>
public sealed partial class StrikerPowerHandler : Node
{
    /// <summary>How near to the striker's centre a touch must land to take hold of it.</summary>
    public const float MinDistanceForStrikerSelection = 1.2f;

    readonly BoardView board;
    float angle, prevAngle, prevDistaceFromstriker;
    bool setDirFlag, hasLoggedOnPointerStay, hasFingerMoved;
    Vector2 finger;
    Touch? press;

    internal StrikerPowerHandler(BoardView board) : base("StrikerPowerHandler")
    {
        this.board = board;
        keys = new(board, this);
        Shoot = board.Engine.TriggerStriker;
    }

    /// <summary>A pull has begun.</summary>
    public Signal onPointerDown { get; } = new();

    /// <summary>A pull has ended without a shot.</summary>
    public Signal onPointerUp { get; } = new();
    public Signal onActivate { get; } = new();
    public Signal onDeActivate { get; } = new();

    /// <summary>Angle and pull while they change; zeros at the end of a pull.</summary>
    public Signal<float, float> onValueChange { get; } = new();

    /// <summary>Takes the velocity of a shot.</summary>
    public Action<Vec2> Shoot { get; set; }

    /// <summary>Set by modes on a server: without a connection nothing is shot.</summary>
    public bool isDependentOnInternetAndSocket { get; set; }

    /// <summary>Whatever a player must not shoot past, such as an open screen, holds a lock here.</summary>
    public InputLocks Locks { get; } = new();

    /// <summary>The striker can be pulled only while nobody holds a lock.</summary>
    public bool isScreenStateRunning => !Locks.IsHeld;

    /// <summary>The pull that the arrow shows; 0 while there is none.</summary>
    public float distancefromStriker { get; private set; }

    /// <summary>The velocity of the last shot.</summary>
    public Vec2 velocity { get; private set; }

    public bool IsActivated => Touchable;
    public bool IsPulling => setDirFlag;

    /// <summary>The press at the striker may still be a mere click, which shoots nothing: there is no aim to show yet.</summary>
    public bool MayBeClick { get; private set; }

    float maxPossiblePower = 1;
    float maxPower => board.Engine.carromCustomPhyConfig.striker.mPower;
    Striker Striker => board.Engine.turnHandler.currentStriker;
    static StrikerPhysicsScriptable strikerPhysics => GameManager.Instance.strikerPhysics;
    static float LongestPull => strikerPhysics.MaxDistanceFromStriker * strikerPhysics.MaxDistanceMultiplier;

    /// <summary>A seat at this device may shoot.</summary>
    public void Activate()
    {
        Touchable = true;
        App.Input.Steps.Player = this;
        board.HighLighter.Show();
        onActivate.Raise();
    }

    /// <summary>Nobody at this device may shoot; a pull ends without a shot.</summary>
    public void Deactivate()
    {
        App.Log.Info("[Striker] Deactivating");
        setDirFlag = Touchable = false;
        Forget();
        board.HighLighter.Hide();
        board.StrikerView.Glows = false;
        onDeActivate.Raise();
    }

    /// <summary>A power-up was used: the striker glows until its turn is over.</summary>
    public void ActivatePowerUpHighlight() => board.StrikerView.Glows = true;

    /// <summary>Ends a pull without a shot; false if there was none. The back key does this before it leads anywhere.</summary>
    public bool Cancel()
    {
        if (!setDirFlag) return false;
        OnPointerLeave(cancelByMultiTouch: true);
        press = null;
        return true;
    }

    /// <summary>Limits the pull to a part of its strength.</summary>
    public void SetMaxPossiblePower(float powerFactor) => maxPossiblePower = Math.Clamp(powerFactor, 0, 1);

    /// <summary>Shows the aim of somebody else: degrees clockwise from the board's right.</summary>
    public void SetAimDir(float dir) => angle = dir;
    public float GetAimDir() => angle;
    public void SetAimLength(float length) => distancefromStriker = length;
    public float GetAimLength() => distancefromStriker;

    /// <summary>
    /// Lets the striker face a seat, given by the angle from which that seat sees the board.
    /// Its shadow doesn't turn, since the lamp stays where it is.
    /// </summary>
    public void SetShadowRotation(float angle)
    {
        App.Log.Info(FormattableString.Invariant($"[striker Test] angle:  {angle}"));
        board.StrikerView.Facing = angle;
    }

    /// <summary>The velocity of a shot, from the angle of its aim and the pull.</summary>
    public Vec2 VelocityOf(float aim, float pull)
    {
        var (sin, cos) = MathF.SinCos((360 - aim) * (MathF.PI / 180));
        return new Vec2(cos, sin) * (maxPower * pull / LongestPull);
    }

    /// <summary>The pull that gives a shot this velocity.</summary>
    public float CalculateDistanceFromStriker(Vec2 velocity) => velocity.magnitude * LongestPull / maxPower;

    protected override void OnFrame(float time)
    {
        if (!setDirFlag) return;
        MayBeClick &= press?.IsClick == true;
        if (board.Engine.GetCurrentState() != EngineState.WaitingForUserInput) setDirFlag = false;
        else if (App.Input.Fingers > 1 || Locks.IsHeld) Cancel();
        // In a short frame the aim comes only a part of the way to the finger, which may then stand still.
        else if (!hasFingerMoved && !MayBeClick) OnPointerStay(finger);
        if (keys.IsHolding && setDirFlag) keys.Follow();
        hasFingerMoved = false;
    }

    protected override void OnHide() => Cancel();

    protected override void OnPress(Touch touch)
    {
        if (keys.IsHolding) Cancel();
        board.Placement.EndSteps();
        var isFirstFinger = !setDirFlag && App.Input.Fingers == 1;
        if (!isFirstFinger || board.Engine.GetCurrentState() != EngineState.WaitingForUserInput) return;
        press = touch;
        OnPointerEnter(touch.Position);
        MayBeClick = setDirFlag;
    }

    protected override void OnDrag(Touch touch)
    {
        finger = touch.Position;
        hasFingerMoved = true;
        MayBeClick &= touch.IsClick;
        if (setDirFlag && App.Input.Fingers == 1 && !MayBeClick) OnPointerStay(finger);
    }

    protected override void OnRelease(Touch touch)
    {
        var isPull = setDirFlag && !MayBeClick;
        if (setDirFlag) OnPointerLeave(cancelByMultiTouch: !isPull || App.Input.Fingers > 0 || Locks.IsHeld);
        // What was taken back doesn't end as a click.
        if (!isPull && touch == press) PlaceByClick(touch);
    }

    protected override void OnCancel(Touch touch) => Cancel();

    void OnPointerEnter(Vector2 cursorPos)
    {
        var engine = board.Engine;
        var tuning = strikerPhysics;
        App.Log.Info(FormattableString.Invariant($"[Striker] Striker physics: Power: {tuning.UnitPower}, Aim: {tuning.UnitAim}"));
        var aimLength = GameManager.Instance.AimLengthFactor;
        App.Log.Info(FormattableString.Invariant($"[Striker] Engine mPower: {maxPower}, AimLengthFactor: {aimLength}"));
        if (engine.currInputType == UserInputType.StrikerBlock) return;
        if (engine.currInputType != UserInputType.None)
        {
            if (engine.currInputType != UserInputType.StrikerPostion) TellRefusal();
            App.Log.Info($"[Striker] Not executing OnPointerEnter because inputType is {engine.currInputType}");
            return;
        }
        var distance = Vec2.Distance(board.ToWorld(cursorPos), Striker.ipos);
        var isNear = distance <= MinDistanceForStrikerSelection;
        if (!isNear || !isScreenStateRunning)
        {
            if (isNear) TellRefusal();
            App.Log.Info(FormattableString.Invariant(
                $"[Striker] Failed due to either Distance from striker: {distance}, or is screen state running: {isScreenStateRunning}"));
            distancefromStriker = 0;
            return;
        }
        engine.currInputType = UserInputType.StrikerPower;
        setDirFlag = true;
        finger = cursorPos;
        hasFingerMoved = true;
        distancefromStriker = PullOf(cursorPos);
        angle = CalculateAimDir(cursorPos);
        prevAngle = prevDistaceFromstriker = 0;
        board.HighLighter.Hide();
        if (onPointerDown.Count > 0) onPointerDown.Raise();
        else App.Log.Info("[Striker] Not invoking onPointerDown because no subscribers!");
    }

    void OnPointerStay(Vector2 cursorPos)
    {
        if (!hasLoggedOnPointerStay) App.Log.Info("[Striker] Enter OnPointerStay");
        hasLoggedOnPointerStay = true;
        var aim = board.Engine.carromCustomPhyConfig.aim;
        // The short way round, also across 0.
        angle += MathF.IEEERemainder(CalculateAimDir(cursorPos) - angle, 360) * Math.Clamp(App.FrameTime * aim.dirSmoothness, 0, 1);
        angle = (angle + 360) % 360;
        distancefromStriker += (PullOf(cursorPos) - distancefromStriker) * Math.Clamp(App.FrameTime * aim.disSmoothness, 0, 1);
        if (angle != prevAngle || distancefromStriker != prevDistaceFromstriker) onValueChange.Raise(angle, distancefromStriker);
        prevAngle = angle;
        prevDistaceFromstriker = distancefromStriker;
    }

    void OnPointerLeave(bool cancelByMultiTouch)
    {
        App.Log.Info("[Striker] Enter OnPointerLeave");
        hasLoggedOnPointerStay = setDirFlag = false;
        var aim = angle;
        var pull = cancelByMultiTouch ? 0 : distancefromStriker;
        Forget();
        board.HighLighter.Show();
        if (pull >= strikerPhysics.MinDistanceFromStrikerRequired && IsConnected())
        {
            velocity = VelocityOf(aim, pull);
            Shoot(velocity);
        }
        else
            onPointerUp.Raise();
    }

    /// <summary>Online, tells the player why he can't take a striker that is shown as his own.</summary>
    void TellRefusal()
    {
        if (board.Engine.settings.scene == SceneState.OMP && InGameUIHandler.instance?.currScreen == Screens.ScreenGameRunning)
            ShowToastMessageForStrickerSelect();
    }

    void ShowToastMessageForStrickerSelect()
    {
        var isVip = GameManager.Instance._isVipLobby == 1;
        var screen = InGameUIHandler.instance?.currScreen;
        if (isVip) App.Log.Info($"Current screen: {screen}");
        if (isVip && (VoiceChatConstants.isMicrophonePopupEnable || screen != Screens.ScreenGameRunning))
            App.Log.Info("<color=red> Microphpne Permission popup is Enable - Failed to select striker </color>");
        else MainStateHandler.GetMainStateObject()?.ShowToast("Failed to select striker");
    }

    bool IsConnected()
    {
        var mode = MainStateHandler.GetMainStateObject();
        if (!isDependentOnInternetAndSocket || mode == null) return true;
        if (!mode.IsInternetAvailable()) mode.ShowToast(Constant.strNoInterNet);
        else if (!mode.IsSocketAvailable()) mode.ShowToast(Constant.strConnectingtoserver);
        else return true;
        return false;
    }

    void Forget()
    {
        keys.LetGo();
        MayBeClick = false;
        if (onValueChange.Count > 0) onValueChange.Raise(0, 0);
        else App.Log.Info("[Striker] Not invoking onValueChange because no subscribers!");
        angle = prevAngle = distancefromStriker = prevDistaceFromstriker = 0;
        board.Engine.currInputType = UserInputType.None;
    }

    float PullOf(Vector2 cursorPos)
    {
        var distance = Math.Min(Vec2.Distance(board.ToWorld(cursorPos), Striker.ipos), strikerPhysics.MaxDistanceFromStriker);
        if (distance < strikerPhysics.MinDistanceFromStrikerRequired) return 0;
        return maxPossiblePower * strikerPhysics.MaxDistanceMultiplier * distance;
    }

    /// <summary>Away from the finger; a finger on the striker's very centre points nowhere and changes nothing.</summary>
    float CalculateAimDir(Vector2 cursorPos)
    {
        var away = Striker.ipos - board.ToWorld(cursorPos);
        return away == Vec2.zero ? angle : AIStrikerHandler.GetAimDir(away);
    }
}
