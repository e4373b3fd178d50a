namespace Strivane.Game.GOALS;

/// <summary>Tells of a video that was watched for a goal. It stays in the offline queue until the server has answered.</summary>
public sealed class GoalWatchAdsAPI(GoalService service) : GoalPostAPI(service)
{
    public static Call CallOf(int goalIndex, OfflineDataElement entry) =>
        new(NetworkConstant.goalWatchads) { Via = Via.Goals, ["goalIndex"] = goalIndex, Queued = entry };

    public void WatchAdsGoals(int goalIndex) => PostAPIMethod(
        CallOf(goalIndex, new() { Tag = $"{NetworkConstant.goalWatchads}_{goalIndex}", Id = $"{goalIndex}" }), Service.GoalEvents.onGoalWatchAds, Take);

    public void Take(Goal? goal)
    {
        if (goal is not { IsFinished: true }) return;
        Service.IsNotify = true;
        GoalService.Note(goal);
    }
}
