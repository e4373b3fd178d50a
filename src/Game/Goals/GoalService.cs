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
        get => GameManager.Instance.dataManager.PlayerProfileData.gBadge;
        set => GameManager.Instance.dataManager.PlayerProfileData.gBadge = value;
    }
}
