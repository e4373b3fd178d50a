namespace Strivane.Game.GOALS;

/// <summary>A goal has moved on.</summary>
public sealed class NotificationGoalInfo(Goal goal, float timer) : NotificationRecord(priority: 2, timer)
{
    public Goal sendGoalCallbackData = goal;
}
