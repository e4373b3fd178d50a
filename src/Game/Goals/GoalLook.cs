namespace Strivane.Game.GOALS;

/// <summary>What a goal's cell and its banner show alike.</summary>
static class GoalLook
{
    const float RunTime = 1;

    /// <summary>A goal that is newer than this game comes in the server's words.</summary>
    public static string NameOf(Goal goal)
    {
        var term = '_' + goal.name;
        return LocalizationDataHandler.Instance.GetData(term) ? Phrase.Of(term) : goal.name;
    }

    public static Picture GetGoalIconForList(string name)
    {
        var goalIcons = SVResourceHandler.Instance.GetSpriteArray("Goal_Icons")!;
        if (goalIcons.Contains(name)) return name;
        App.Current.Log.Error($"Error while getting icon for goal Name {name}");
        return goalIcons[0];
    }

    /// <summary>Lets a bar and its count run from nothing to where the goal stands.</summary>
    public static Tween AnimateProgress(Goal goal, ProgressBar bar, Label count, float delay) => bar.Count(0, 1, RunTime, part =>
    {
        bar.Share = goal.Share * Ease.OutCubic(part);
        count.Text = $"{(int)(goal.targetAchieved * Ease.OutCubic(part))} / {goal.target}";
    }, Ease.Linear, delay);

    /// <summary>The mark of a goal that is reached, on the corner of its picture.</summary>
    public static Disc Check(float size) => new("CheckImage", Material.Icons.MaterialIconKind.Check, size, 0.6f * size, Palette.TealLine)
    {
        Color = Palette.OnTick,
        Border = Palette.OnTick,
        BorderWidth = 3,
        Active = false,
    };

    /// <summary>The server names these reports.</summary>
    public static void FireEvent(GoalAnalytics? analytics, int value = 0)
    {
        if (analytics == null) return;
        GameManager.Instance.firebaseManager.FireGoalEvent(analytics.event_name, analytics.event_name, analytics.key, value);
    }
}
