using Strivane.Game.GOALS;

namespace Strivane.Game;

// The replay of a video that was watched for a goal.
public partial class OfflineDataHandler
{
    void OfflineWatchAdsGoals(OfflineDataElement entry)
    {
        if (!int.TryParse(entry.Id, out var index)) return;
        Replay<GoalDataT<Goal>>(GoalAPIHandler.WatchedVideo(index, entry), OfflineRewardType.GoalWatchAds, static answer =>
        {
            GoalService.Instance.GoalAPI.TakeWatched(answer.data);
            if (answer.data != null) GoalService.Instance.GoalEvents.onGoalWatchAds.Raise(answer);
            IntroSceneCanvas.GetInstance()?.GoalNotifyUI();
        });
    }
}
