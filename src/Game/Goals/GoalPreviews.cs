/*
 * Shows the goals screen with made-up data. Each preview goes through Open, which sets the needed
 * flags, raises an answer on the signal that GoalManager listens to while it is shown, and may
 * then take one more step on that screen.
 */
using static Strivane.Game.GOALS.GOAL_REDIRECT;

namespace Strivane.Game.GOALS;

/// <summary>The screen of the goals, and its popups.</summary>
static class GoalPreviews
{
    /// <summary>
    /// Each index equals the goal's position, because GoalManager finds a cell by it. The first
    /// goal stands at 1 of 1, so its cell ends with the collect button.
    /// </summary>
    public static Goal[] Goals =>
    [
        Made(0, "Cover the queen", "queen", 1, 1, 80, REDIRECT_TO_PLAY_ONLINE),
        Made(1, "Win 2 matches", "win", 1, 2, 140, REDIRECT_TO_PLAY_ONLINE),
        Made(2, "Pocket 40 pucks", "any-match", 26, 40, 3, REDIRECT_TO_PLAY_ONLINE),
        Made(3, "Watch a video", "watch-video", 0, 1, 30, REDIRECT_TO_WATCH_ADS),
        Made(4, "Upgrade a striker", "upgrade-striker", 0, 1, 100, REDIRECT_TO_STORE_STRIKER),
    ];

    [Preview("goals", After = 2.2f)]
    static Node Screen() => Open(17);

    [Preview("goals-milestone", After = 2.2f)]
    static Node Reached() => Open(21);

    [Preview("goals-info", After = 2.4f)]
    static Node Info() => Open(17, static screen => screen.OpenInfo());

    [Preview("goals-replace", After = 2.4f)]
    static Node Replace() => Open(17, static screen => screen.All().OfType<GoalCell>().Last().ReplaceGoal());

    static Node Open(int stars, Action<GoalManager>? then = null)
    {
        // GoalManager sets the same key once it has explained the goals.
        App.Current.Settings.Set(Constant.keyNewgoalPopup, 1);
        return MenuPreviews.Open(MainMenuUIPanelState.Goals, menu =>
        {
            var milestone = new Milestone { chestType = ChestType.PLATINUM, star = 20, starAchieved = stars };
            GoalService.Instance.IsReplace = true;
            var told = new UserGoalData { goals = [.. Goals], milestone = milestone, refreshConfig = new() { value = 50 } };
            GoalService.Instance.GoalEvents.onGetUserAllGoals.Raise(new() { data = told });
            // GoalCell.ReplaceGoal ignores a call while the bar runs, which takes 0.2 s of delay
            // and 1 s of counting, so the step waits 1.4 s.
            menu.After(1.4f, () => then?.Invoke(menu.FindDown<GoalManager>()!));
        });
    }

    /// <summary>
    /// The pay decides the rest: 3 gives cash and two stars, 80 gives coins and one star, 140 gives
    /// coins and two stars.
    /// </summary>
    static Goal Made(int index, string name, string icon, int achieved, int target, int pays, GOAL_REDIRECT redirect) => new()
    {
        id = name,
        index = index,
        name = name,
        icon = $"goal-{icon}",
        targetAchieved = achieved,
        target = target,
        star = pays is > 10 and < 100 ? 1 : 2,
        reward = { type = pays < 10 ? CURRENCY_TYPE.CASH : CURRENCY_TYPE.COINS, value = pays },
        redirect = redirect,
        refresh = true,
    };
}
