namespace Strivane.Game.Modes.Offline;

/// <summary>The clock of one side of the first match. It leaves twice the time that a turn has online.</summary>
public sealed class TurnTimer : TurnClock
{
    public const float timerDuration = 30;
    const float Warning = 10;

    readonly bool isPlayer;

    public TurnTimer(PlayerPanel seat, bool isPlayer) : base(seat)
    {
        this.isPlayer = isPlayer;
        maxTimeToTakeShot = timerDuration;
        isTurnTickSound = true;
        Expired.Add(this, () => OnTurnTimerExpire.Raise(isPlayer));
    }

    /// <summary>The time is over. True if it was the player's.</summary>
    public Signal<bool> OnTurnTimerExpire { get; } = new();

    /// <summary>Raised in each frame of the player's last ten seconds.</summary>
    public Signal OnTenSecsRemaining { get; } = new();

    public void StartTimer()
    {
        remainingTimeToTakeShot = timerDuration;
        Start();
    }

    public void StopTimer() => Stop();

    protected override void OnFrame(float time)
    {
        if (isPlayer && remainingTimeToTakeShot is > 0 and <= Warning) OnTenSecsRemaining.Raise();
    }
}
