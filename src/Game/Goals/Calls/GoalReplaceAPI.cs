namespace Strivane.Game.GOALS;

/// <summary>Buys another goal in the place of one.</summary>
public sealed class GoalReplaceAPI(GoalService service) : GoalPostAPI(service)
{
    /// <summary>The place that the last answer was about, also if it was a failure.</summary>
    public int GoalIndex { get; private set; }

    /// <summary>What that answer has taken from the purse.</summary>
    public (int Coins, int Cash) Spent { get; private set; }

    public void ReplaceUserGoals(int goalIndex)
    {
        if (!Needs.Internet()) return;
        var call = new Call(NetworkConstant.goalReplace) { Via = Via.Goals, ["goalIndex"] = goalIndex, Toast = true };
        PostAPIMethod(call, Service.GoalEvents.onReplaceGoals, data =>
        {
            var profile = GameManager.Instance.dataManager.PlayerProfileData;
            var coins = profile.coins;
            var cash = profile.cash;
            Settle(data?.userCurrency);
            GoalIndex = goalIndex;
            Spent = (coins - profile.coins, cash - profile.cash);
            Service.IsReplace = data?.refresshAll ?? Service.IsReplace;
        });
    }
}
