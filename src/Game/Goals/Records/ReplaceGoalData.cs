namespace Strivane.Game.GOALS;

/// <summary>The goal that has taken another's place.</summary>
public sealed class ReplaceGoalData
{
    public Goal? goal;
    public UserCurrency userCurrency = new();
    public GoalAnalytics? analytics;
    public GoalAnalytics? showGoalAnalytics;
    public bool refresshAll;
    public bool gBadge;
}
