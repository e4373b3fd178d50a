namespace Strivane.Game;

/// <summary>
/// The time of a seat's turn: it empties the ring, and ticks in the last quarter. The mode decides what follows when it is over.
/// </summary>
public class TurnClock(PlayerPanel seat) : Node("TurnClock")
{
    /// <summary>The remaining time while none is known for this turn.</summary>
    public const float Unknown = -1;

    const float RedZone = 0.25f, TickInterval = 1;

    /// <summary>Seconds that a full ring stands for, and those that are left.</summary>
    public float maxTimeToTakeShot, remainingTimeToTakeShot = Unknown;

    /// <summary>Only the own clock is heard.</summary>
    public bool isTurnTickSound;

    Routine? takeShotTimerRoutine, turnTickRoutine;

    public Signal Expired { get; } = new();

    /// <summary>Fills the ring. It begins to empty as soon as a time is known, and never grows again within the turn.</summary>
    public void Start()
    {
        Stop(takeShotTimerRoutine);
        takeShotTimerRoutine = Run(TakeShotTimer());
    }

    public void Stop()
    {
        Stop(takeShotTimerRoutine);
        Stop(turnTickRoutine);
        seat.TimeLeft = 0;
        remainingTimeToTakeShot = Unknown;
    }

    IEnumerable<Wait> TakeShotTimer()
    {
        var fill = 1f;
        seat.TimeLeft = fill;
        var isInRedZone = false;
        while (remainingTimeToTakeShot < 0) yield return Wait.Frame;
        while (remainingTimeToTakeShot > 0)
        {
            var share = maxTimeToTakeShot > 0 ? remainingTimeToTakeShot / maxTimeToTakeShot : 0;
            fill = Math.Min(fill, share);
            seat.TimeLeft = fill;
            remainingTimeToTakeShot -= App.FrameTime;
            if (!isInRedZone && remainingTimeToTakeShot <= RedZone * maxTimeToTakeShot)
            {
                isInRedZone = true;
                Stop(turnTickRoutine);
                turnTickRoutine = Run(TurnTickSFX());
            }
            yield return Wait.Frame;
        }
        Expired.Raise();
    }

    IEnumerable<Wait> TurnTickSFX()
    {
        do
        {
            if (isTurnTickSound) FindUp<MatchScene>()?.pSoundHandler.Play((int)SoundClips.TurnTimeTick, SoundClips.TurnTimeTick);
            yield return Wait.Seconds(TickInterval);
        }
        while (remainingTimeToTakeShot > TickInterval);
    }
}
