using Strivane.Game.GOALS;

namespace Strivane.Game;

// The replays of a video that was watched for a goal, and of a milestone's chest. Their answers may be old, so the goals are asked for.
public partial class OfflineDataHandler
{
    void OfflineWatchAdsGoals(OfflineDataElement entry)
    {
        if (!int.TryParse(entry.Id, out var index)) return;
        Replay<GoalDataT<Goal>>(GoalAPIHandler.WatchedVideo(index, entry), OfflineRewardType.GoalWatchAds, static _ => AskForGoals());
    }

    // The cards cover the window, so they wait until the player is where nothing else goes on.
    void OfflineMilestoneChest(OfflineDataElement entry)
    {
        var panel = LoadUnloadOnlineModePannel.GetInstance()?._OnlineCurrState;
        if (panel is not (MainMenuUIPanelState.MainMenuScreen or MainMenuUIPanelState.Goals)) return;
        Replay<GoalDataT<UserGoalData>>(GoalAPIHandler.Milestone(entry), announced: null, static answer =>
        {
            if (answer.data != null) GoalAPIHandler.Reveal(answer.data);
            AskForGoals();
            GachaService.Instance.API.CatchUp();
        });
    }

    static void AskForGoals() => GoalService.Instance.GoalAPI.GetUserGoals();
}
