namespace Strivane.Game.GOALS;

/// <summary>The goals that a deed has moved on.</summary>
public sealed class GoalNotificationData
{
    public int type;
    public List<Goal> goalData = [];
    public bool gBadge;
}
