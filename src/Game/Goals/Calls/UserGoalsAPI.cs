/*
 * Fetches all goals; Settle also calls it when another call's answer brings no balances.
 */
namespace Strivane.Game.GOALS;

/// <summary>Asks for the goals and the milestone.</summary>
public sealed class UserGoalsAPI(GoalService service) : GoalPostAPI(service)
{
    public void GetUserGoals()
    {
        if (!Needs.Internet()) return;
        PostAPIMethod(new(NetworkConstant.goalUser) { Via = Via.Goals }, Service.GoalEvents.onGetUserAllGoals, data =>
        {
            // A failure keeps both flags, and doesn't call Settle, which would ask again.
            if (data != null)
            {
                Service.IsReplace = data.refreshAll;
                Service.IsNotify = data.gBadge;
            }
        });
    }
}
