namespace Strivane.Game;

// The replay of a video that was watched for a goal.
public partial class OfflineDataHandler
{
    void OfflineWatchAdsGoals(OfflineDataElement entry)
    {
        if (int.TryParse(entry.Id, out var goal))
            Replay<object>(new(NetworkConstant.goalWatchads) { Via = Via.Goals, ["goalIndex"] = goal, Queued = entry },
                OfflineRewardType.GoalWatchAds, static _ => { });
    }
}
