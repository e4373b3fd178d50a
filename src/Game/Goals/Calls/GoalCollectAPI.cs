/*
 * Asks the server for a reached goal's reward and, before listeners hear the answer, updates the
 * mark and the purse.
 */
namespace Strivane.Game.GOALS;

/// <summary>Takes the reward of a goal that is reached.</summary>
public sealed class GoalCollectAPI(GoalService service) : GoalPostAPI(service)
{
    public void CollectUserGoals(int goalIndex)
    {
        if (!Needs.Internet()) return;
        var call = new Call(NetworkConstant.goalCollect) { Via = Via.Goals, ["goalIndex"] = goalIndex, Toast = true };
        PostAPIMethod(call, Service.GoalEvents.onGoalsCollect, data =>
        {
            // A failed answer has no data and leaves the mark as it was.
            Service.IsNotify = data?.gBadge ?? Service.IsNotify;
            Settle(data?.userCurrency);
        });
    }
}
