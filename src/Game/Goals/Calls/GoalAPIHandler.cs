namespace Strivane.Game.GOALS;

/// <summary>The five calls of the goals. Their answers are told through <see cref="GoalEvents"/>.</summary>
public sealed class GoalAPIHandler(GoalService service)
{
    public static string BaseURL => NetworkConstant.GetGoalServerUrl() + NetworkConstant.goalApiVersion;

    public UserGoalsAPI UserGoalsAPI { get; } = new(service);
    public GoalCollectAPI CollectAPI { get; } = new(service);
    public GoalMilestoneCollectAPI MilestoneCollectAPI { get; } = new(service);
    public GoalReplaceAPI GoalReplaceAPI { get; } = new(service);
    public GoalWatchAdsAPI GoalWatchAdsAPI { get; } = new(service);
}
