/*
 * Takes the server's word that goals have moved on: it raises the mark for news, has GoalService
 * note the goals, then tells each one and fires its event.
 */
namespace Strivane.Game.GOALS;

/// <summary>Hears that goals have moved on, and has a banner shown for each.</summary>
public static class SocketGoalNotification
{
    const float Stay = 5.5f;

    public static void OnGoalNotification(GoalDataT<GoalNotificationData> push)
    {
        if (push.data == null) return;
        // Only ever raises the mark; a push without gBadge leaves an earlier one standing.
        if (push.data.gBadge)
        {
            GoalService.Instance.IsNotify = true;
            IntroSceneCanvas.GetInstance()?.GoalNotifyUI();
        }
        GoalService.Note(push.data.goalData);
        foreach (var goal in push.data.goalData)
        {
            GoalService.Instance.Tell(goal);
            GoalLook.FireEvent(goal.analytics);
        }
    }

    public static INotification GetNotificationBase(Goal goal)
    {
        App.Current.Log.Info($"   Get notif type  {goal.id}");
        return new NotificationGoalInfo(goal, Stay) { typeNotification = NotificationType.GoalNotification };
    }
}
