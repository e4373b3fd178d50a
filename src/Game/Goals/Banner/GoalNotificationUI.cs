using System.Numerics;

namespace Strivane.Game.GOALS;

/// <summary>The banner of a goal: its bar runs to where it stands, and a goal that is reached gets its mark.</summary>
public sealed class GoalNotificationUI : NotificationView
{
    const float Seconds = 0.5f, AbovePlay = 30;

    /// <summary>The least growth of a canvas whose head has room for it between the player's plate and the purse.</summary>
    const float RoomInHead = 1.59f;

    readonly Image iconCurrentGoal;
    readonly ProgressBar iconGoalProgress;
    readonly Label textProgress;
    readonly Disc checkIcon = GoalLook.Check(52);

    public GoalNotificationUI() : base("GoalNotification")
    {
        Avatar.Active = false;
        Add(iconCurrentGoal = new Image("TargetIcon") { Place = Avatar.Place });
        iconCurrentGoal.Add(checkIcon).Place = Place.BottomRight(-10, 16, 52, 52);
        var progress = Buttons.Add(new Node("Progress") { Place = Place.At(0, 0, 220, 96) });
        progress.Add(iconGoalProgress = new ProgressBar("ImgProgress") { Place = Place.BottomWide(24, 28) });
        textProgress = progress.Line("TxtBar", "", Letter.CardTitle, Palette.Ivory, 26);
    }

    Goal Goal => ((NotificationGoalInfo)notificationScript).sendGoalCallbackData;

    // In a wide head it stands between the player's plate and the purse, elsewhere on the picture of the first tile.
    protected override Vector2 Spot
    {
        get
        {
            // The menu may have given way to a match just now.
            var tile = App.Find<CreateMainMenu>();
            var menu = MainMenuScreen.Instance;
            if (WideCanvas.Growth(App.Width, App.Height) > RoomInHead || tile == null || menu == null) return base.Spot;
            // The screen may still be on its way in.
            var picture = menu.ToLocal(tile.CanvasMiddle);
            return picture + new Vector2(0, AbovePlay - App.Height / 2);
        }
    }

    protected override bool HasButtons => false;

    protected override void OnFrame(float time)
    {
        base.OnFrame(time);
        if (!GoalService.HasRoom) ExitNotification();
    }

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

    [Preview("banner-goal", After = 3)]
    static Node Moved() => AtHome(GoalPreviews.Goals[2]);

    [Preview("banner-goal-reached", After = 3)]
    static Node Reached() => AtHome(GoalPreviews.Goals[0]);

    static Node AtHome(Goal goal) => MenuPreviews.Open(MainMenuUIPanelState.MainMenuScreen, _ => GoalService.Instance.Tell(goal));
}
