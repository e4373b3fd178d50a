using Strivane.Game.GOALS;

namespace Strivane.Game;

/// <summary>The way to the player's goals: their calls, what is told of the answers, and two flags that outlive the screen.</summary>
public sealed class GoalService() : Node("GoalService")
{
    const int MostNews = 20;

    readonly List<Goal> news = [];
    string newsOf = "";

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

    /// <summary>The main screen is bare. Elsewhere the banner of a goal would cover what the player needs.</summary>
    public static bool HasRoom => MainMenuScreen.Instance is { Visible: true }
        && LoadUnloadOnlineModePannel.GetInstance()?._OnlineCurrState == MainMenuUIPanelState.MainMenuScreen
        && PopupPriority.Instance?.CheckAnyActiveScreen() == false;

    static DataManager Data => GameManager.Instance.dataManager;

    /// <summary>Has a banner tell how a goal stands, as soon as there is room for it.</summary>
    public void Tell(Goal goal)
    {
        if (newsOf != Data.PlayerProfileData._id || news.Count == MostNews) news.Clear();
        newsOf = Data.PlayerProfileData._id;
        news.RemoveAll(known => known.id == goal.id);
        news.Add(goal);
    }

    protected override void OnFrame(float time)
    {
        var banners = HeaderNotificationManager.Instance;
        if (news.Count == 0 || !HasRoom || banners.mainNotificationList.Count > 0) return;
        var next = news[0];
        news.RemoveAt(0);
        if (newsOf == Data.PlayerProfileData._id) banners.AddNotificationToList(SocketGoalNotification.GetNotificationBase(next));
    }

    /// <summary>
    /// Keeps the tally in step with goals that the server has just told of. What waits to be told of others in their places is over:
    /// their rewards are taken, or the player has replaced them.
    /// </summary>
    public static void Note(params IReadOnlyList<Goal> goals)
    {
        Instance.news.RemoveAll(told => goals.Any(goal =>
            goal.index == told.index && (goal.id != told.id || goal.IsFinished != told.IsFinished)));
        var places = Data.PlayerProfileData.goalsReached;
        var changed = goals.Where(goal => (uint)goal.index < places.Length && places[goal.index] != goal.IsFinished).ToList();
        foreach (var goal in changed) places[goal.index] = goal.IsFinished;
        if (changed.Count > 0) Data.SavePlayerProfile();
    }
}
