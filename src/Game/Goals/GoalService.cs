using Strivane.Game.GOALS;

namespace Strivane.Game;

/// <summary>The way to the player's goals: their calls, what is told of the answers, and two flags that outlive the screen.</summary>
public sealed class GoalService() : Node("GoalService")
{
    public static GoalService Instance => App.Current.Get<GoalService>();

    public GoalAPIHandler GoalAPI => field ??= new(this);
    public GoalEvents GoalEvents => field ??= new();

    /// <summary>Whether goals may be replaced just now.</summary>
    public bool IsReplace { get; set; }

    /// <summary>Whether a reward waits. It is kept in the profile, with which the server tells it.</summary>
    public bool IsNotify
    {
        get => Data.PlayerProfileData.gBadge;
        set => Data.PlayerProfileData.gBadge = value;
    }

    /// <summary>How many goals are reached, and how many there are; none before the server has told of any.</summary>
    public static (int Reached, int All) Tally =>
        (Data.PlayerProfileData.goalsReached.Count(true), Data.PlayerProfileData.goalsReached.Length);

    static DataManager Data => GameManager.Instance.dataManager;

    /// <summary>Keeps the tally in step with goals that the server has just told of.</summary>
    public static void Note(params IEnumerable<Goal> goals)
    {
        var places = Data.PlayerProfileData.goalsReached;
        var changed = goals.Where(goal => (uint)goal.index < places.Length && places[goal.index] != goal.IsFinished).ToList();
        foreach (var goal in changed) places[goal.index] = goal.IsFinished;
        if (changed.Count > 0) Data.SavePlayerProfile();
    }
}
