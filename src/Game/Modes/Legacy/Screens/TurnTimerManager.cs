namespace Strivane.Game.Modes.Legacy;

/// <summary>
/// The server's clock of an older match online: it empties the ring of who has the turn, and tells whether the turn is open.
/// </summary>
/// <param name="imgPlayer1Timer">The ring of the player at this device.</param>
/// <param name="imgPlayer2Timer">The opponent's.</param>
public sealed class TurnTimerManager(TimerRing imgPlayer1Timer, TimerRing imgPlayer2Timer) : Node("TurnTimerManager")
{
    /// <summary>The own ring runs out so many seconds early, and the opponent's as many late.</summary>
    const float additionalTime = 2.5f;

    const float Interval = 0.1f, LastQuarter = 0.25f, scaleBorder = 1.1f, HalfPulse = 0.25f;

    /// <summary>Seconds left in the turn, and in a whole one.</summary>
    public float waitTime, totalTime;

    /// <summary>Whose turn the last push has named.</summary>
    public string cTurnId = "";

    /// <summary>The ring has had its pulse in this turn.</summary>
    public bool bScaleBorder;

    float animateWaitTime, animateTotalTime;
    Routine? ticks, pulse;
    bool isTickRun;

    public static TurnTimerManager? Instance => App.Current.Find<TurnTimerManager>();

    public static bool IsTurnOpen => Instance?.waitTime > 0;

    /// <summary>The ring that is running.</summary>
    public TimerRing? tempFillImage { get; private set; }

    static bool IsOwnTurn => GameProperties.StrOnlinePlayerId == GameProperties.StrCTurn;
    static bool MayShoot => GameController.Instance is { _IsRealShotAvailable: true };

    /// <param name="argTime">Milliseconds left in the turn.</param>
    public void CheckTimer(int argTime)
    {
        if (argTime < 1) return;
        var lead = IsOwnTurn ? -additionalTime : additionalTime;
        waitTime = argTime / 1000f;
        animateWaitTime = waitTime + lead;
        animateTotalTime = totalTime + lead;
        InvokeSetFillAmount();
    }

    /// <summary>A new turn: its ring is full, and stays so until the first push.</summary>
    public void ResetTurnTime()
    {
        bScaleBorder = false;
        waitTime = 0;
        animateWaitTime = 0;
        Stop(pulse);
        imgPlayer1Timer.Share = 1;
        imgPlayer2Timer.Share = 1;
        imgPlayer1Timer.Active = IsOwnTurn;
        imgPlayer2Timer.Active = !IsOwnTurn;
        ResetBorderScale();
        InvokeSetFillAmount();
    }

    public void SetTempFillImageRef() => tempFillImage = IsOwnTurn ? imgPlayer1Timer : imgPlayer2Timer;

    public void StopTimerMovement() => Cancel(SetFillAmount);

    public void StopTickSound()
    {
        isTickRun = false;
        Stop(ticks);
    }

    public void ResetBorderScale()
    {
        imgPlayer1Timer.Scale = 1;
        imgPlayer2Timer.Scale = 1;
    }

    protected override void OnWake()
    {
        var line = MySocketManager.Instance.socketEventReceiver;
        line.ResetTurnTime.Add(this, ResetTurnTime);
        line.CheckTimer.Add(this, OnGameTimer);
    }

    protected override void OnStart()
    {
        ResetBorderScale();
        bScaleBorder = false;
        totalTime = MySocketManager.Instance.joinGame.data.waitTime / 1000;
    }

    void OnGameTimer(GameTimer push)
    {
        // The server knows of no shot until its report, and goes on counting.
        if (GameController.Instance is { IsShowingShot: true }) return;
        cTurnId = push.data.cTurn;
        CheckTimer(push.data.t);
    }

    void InvokeSetFillAmount()
    {
        StopTimerMovement();
        SetTempFillImageRef();
        if (waitTime > 0 || animateWaitTime > 0) Every(Interval, SetFillAmount);
    }

    void SetFillAmount()
    {
        if (waitTime > 0) waitTime -= Interval;
        if (animateWaitTime > 0) animateWaitTime -= Interval;
        tempFillImage!.Share = animateTotalTime > 0 ? animateWaitTime / animateTotalTime : 0;
        if (animateWaitTime <= animateTotalTime * LastQuarter) Hurry();
        if (waitTime <= 0 && animateWaitTime <= 0) StopTimerMovement();
    }

    void Hurry()
    {
        if (!isTickRun && IsOwnTurn && MayShoot)
        {
            Stop(ticks);
            ticks = Run(TickSound((int)animateWaitTime));
        }
        if (bScaleBorder) return;
        bScaleBorder = true;
        pulse = Run(BorderScaleAnimation(tempFillImage!));
    }

    IEnumerable<Wait> TickSound(int argTime)
    {
        isTickRun = true;
        for (; argTime >= 1; argTime--)
        {
            if (MayShoot && !GameController.Instance!.Canvas.gameOverRoot.Visible) Sound_handler.Instance.Play_TickSound();
            yield return Wait.Seconds(1);
        }
        isTickRun = false;
    }

    IEnumerable<Wait> BorderScaleAnimation(TimerRing ring)
    {
        for (var time = 0f; time < 2 * HalfPulse; time += App.FrameTime)
        {
            ring.Scale = float.Lerp(scaleBorder, 1, Math.Abs(time / HalfPulse - 1));
            yield return Wait.Frame;
        }
        ring.Scale = 1;
    }
}
