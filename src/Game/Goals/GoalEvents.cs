namespace Strivane.Game.GOALS;

/// <summary>The answers about goals, null for a call that has failed, and what a cell asks of its screen.</summary>
public sealed class GoalEvents
{
    public Signal<GoalDataT<UserGoalData>?> onGetUserAllGoals { get; } = new();
    public Signal<GoalDataT<ReplaceGoalData>?> onReplaceGoals { get; } = new();
    public Signal<GoalDataT<UserGoalData>?> onGoalsCollect { get; } = new();
    public Signal<GoalDataT<UserGoalData>?> onGoalMilestoneCollect { get; } = new();
    public Signal<GoalDataT<Goal>?> onGoalWatchAds { get; } = new();

    /// <summary>Whether the back key may leave the screen.</summary>
    public Signal<bool> onEnableEscapeOption { get; } = new();
}
