namespace Strivane.Game;

/// <summary>Keeps the opening hours of the VIP lounge, which has none so far.</summary>
public static class VipTimerHandler
{
    public static void SetTimer() { }
    public static TimerType CurrentTimerType => TimerType.NONE;
}
