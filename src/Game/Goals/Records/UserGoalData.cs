namespace Strivane.Game.GOALS;

/// <summary>All goals and the milestone, and what the call has brought.</summary>
public sealed class UserGoalData
{
    public int star;
    public Milestone? milestone;
    public List<RewardCard> cards = [];
    public List<Goal> goals = [];
    public RefreshConfig? refreshConfig;
    public LastGoalReward lastGoalReward = new();
    public UserCurrency userCurrency = new();
    public GoalAnalytics? analytics;
    public GoalAnalytics? showGoalAnalytics;
    public bool refreshAll;
    public bool gBadge;
}

/// <summary>The stars that the next chest takes.</summary>
public sealed class Milestone
{
    public string _id = "";
    public int index;
    public ChestType chestType;
    public ChestType oldChestType; // of the one just collected
    public int star;
    public int starAchieved;
    public bool claimed;
}

/// <summary>The price of replacing a goal.</summary>
public sealed class RefreshConfig : Reward;

/// <summary>What the goal at this place has paid.</summary>
public sealed class LastGoalReward : Reward
{
    public int index;
}

/// <summary>The balances after a call; a negative one was left out.</summary>
public sealed class UserCurrency : Reward
{
    public int coins = -1;
    public int cash = -1;
}
