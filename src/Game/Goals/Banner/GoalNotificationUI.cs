namespace Strivane.Game.GOALS;

/// <summary>The banner of a goal: its bar runs to where it stands, and a goal that is reached gets its mark.</summary>
public sealed class GoalNotificationUI : NotificationView
{
    const float Seconds = 0.5f;

    readonly Image iconCurrentGoal;
    readonly ProgressBar iconGoalProgress;
    readonly Label textProgress;
    readonly Disc checkIcon = GoalLook.Check(52);

    public GoalNotificationUI() : base("GoalNotification")
    {
        // It has no button, so what lies below it can still be tapped.
        Avatar.Active = false;
        TakesTouches = false;
        Add(iconCurrentGoal = new Image("TargetIcon") { Place = Avatar.Place });
        iconCurrentGoal.Add(checkIcon).Place = Place.BottomRight(-10, 16, 52, 52);
        var progress = Buttons.Add(new Node("Progress") { Place = Place.At(0, 0, 220, 96) });
        progress.Add(iconGoalProgress = new ProgressBar("ImgProgress") { Place = Place.BottomWide(24, 28) });
        textProgress = progress.Line("TxtBar", "", Letter.CardTitle, Palette.Ivory, 26);
    }

    Goal Goal => ((NotificationGoalInfo)notificationScript).sendGoalCallbackData;

    protected override void InitializeData()
    {
        Title.Text = Phrase.Of("_Goal Progress");
        Text.Text = GoalLook.NameOf(Goal);
        iconCurrentGoal.Picture = GoalLook.GetGoalIconForList(Goal.icon);
        var run = GoalLook.AnimateProgress(Goal, iconGoalProgress, textProgress, Seconds);
        if (Goal.IsFinished) run.Then(ShowComplete);
    }

    void ShowComplete()
    {
        Title.Text = Phrase.Of("_Goal Completed");
        Title.Color = Palette.Mint;
        textProgress.Color = Palette.Mint;
        checkIcon.Active = true;
        Border = Palette.TealLine;
        BorderWidth = 3;
        checkIcon.Pop();
        Cue.WellDone.Play();
    }

    [Preview("banner-goal", After = 2.5f)]
    static Node Moved() => Over(new NotificationGoalInfo(GoalPreviews.Goals[2], 5.5f), NotificationType.GoalNotification);

    [Preview("banner-goal-reached", After = 2.5f)]
    static Node Reached() => Over(new NotificationGoalInfo(GoalPreviews.Goals[0], 5.5f), NotificationType.GoalNotification);
}
