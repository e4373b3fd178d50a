/*
 * Asks the server to open a milestone's chest, and brings mark and purse up to date before
 * listeners hear of it.
 */
namespace Strivane.Game.GOALS;

/// <summary>Opens the chest of a milestone that is reached.</summary>
public sealed class GoalMilestoneCollectAPI(GoalService service) : GoalPostAPI(service)
{
    public void GoalMilestoneCollect(int mileStoneIndex)
    {
        if (!Needs.Internet()) return;
        var call = new Call(NetworkConstant.goalMilestoneCollect) { Via = Via.Goals, ["mileStoneIndex"] = mileStoneIndex };
        PostAPIMethod(call, Service.GoalEvents.onGoalMilestoneCollect, data =>
        {
            Service.IsNotify = data?.gBadge ?? Service.IsNotify;
            // Without balances, Settle asks for goals and chests anew when online.
            Settle(data?.userCurrency);
        });
    }
}
