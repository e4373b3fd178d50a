namespace Strivane.Game.GOALS;

/// <summary>The five calls of the goals. Their answers are told through <see cref="GoalEvents"/>.</summary>
public sealed class GoalAPIHandler(GoalService service)
{
    const float AskAgainAfter = 3;

    public static string BaseURL => NetworkConstant.GetGoalServerUrl() + NetworkConstant.goalApiVersion;

    /// <summary>The place that the last answer about a replacement named, also if it was a failure.</summary>
    public int GoalIndex { get; private set; }

    /// <summary>What that replacement has taken from the purse.</summary>
    public (int Coins, int Cash) Spent { get; private set; }

    /// <summary>Asks for the goals and the milestone.</summary>
    public void GetUserGoals()
    {
        if (!Needs.Internet()) return;
        var call = new Call(NetworkConstant.goalUser) { Via = Via.Goals };
        PostAPIMethod("UserGoalsAPI", call, service.GoalEvents.onGetUserAllGoals, data =>
        {
            if (data == null) return;
            service.IsReplace = data.refreshAll;
            service.IsNotify = data.gBadge;
        });
    }

    /// <summary>Takes the reward of a goal that is reached.</summary>
    public void CollectUserGoals(int goalIndex)
    {
        if (!Needs.Internet()) return;
        var call = new Call(NetworkConstant.goalCollect) { Via = Via.Goals, ["goalIndex"] = goalIndex, Toast = true };
        PostAPIMethod("GoalCollectAPI", call, service.GoalEvents.onGoalsCollect, data =>
        {
            if (data != null) service.Forget(goalIndex);
            TakeReward(data);
        });
    }

    /// <summary>Opens the chest of a milestone that is reached. After a lost answer the offline queue asks for its cards again.</summary>
    public void GoalMilestoneCollect(int mileStoneIndex)
    {
        const string path = NetworkConstant.goalMilestoneCollect;
        if (!Needs.Internet()) return;
        var call = Milestone(new() { Tag = $"{path}_{mileStoneIndex}", Id = $"{mileStoneIndex}" });
        PostAPIMethod("GoalMilestoneCollectAPI", call, service.GoalEvents.onGoalMilestoneCollect, data =>
        {
            TakeReward(data);
            if (data != null) Reveal(data);
            else ClaimAgain(path);
        });
    }

    public static Call Milestone(OfflineDataElement entry) =>
        new(NetworkConstant.goalMilestoneCollect) { Via = Via.Goals, ["mileStoneIndex"] = entry.Id, Queued = entry };

    /// <summary>Shows the cards of a milestone's chest, wherever the player is in the menu.</summary>
    public static void Reveal(UserGoalData data)
    {
        var milestone = data.milestone;
        if (milestone == null) return;
        var chests = GachaService.Instance;
        var won = milestone.oldChestType;
        chests.analyticsGacha.IsGoalsChestOpened = true;
        chests.analyticsGacha.LastOpenedGoalsChest = won;
        var opened = new ChestReward { _id = milestone._id, chestId = $"{(int)won}", cards = data.cards };
        chests.Events.GoalMileStoneComplete.Raise(new() { d = { reward = opened } });
        var key = string.Format(FirebaseConstants.keyGoalsChestCollected, won);
        GameManager.Instance.firebaseManager.FireGoalEvent("chest_open", "chest_open", key, 0);
    }

    /// <summary>Buys another goal in the place of one.</summary>
    public void ReplaceUserGoals(int goalIndex)
    {
        if (!Needs.Internet()) return;
        var call = new Call(NetworkConstant.goalReplace) { Via = Via.Goals, ["goalIndex"] = goalIndex, Toast = true };
        PostAPIMethod("GoalReplaceAPI", call, service.GoalEvents.onReplaceGoals, data =>
        {
            var profile = GameManager.Instance.dataManager.PlayerProfileData;
            var coins = profile.coins;
            var cash = profile.cash;
            Settle(data?.userCurrency);
            GoalIndex = goalIndex;
            Spent = (coins - profile.coins, cash - profile.cash);
            if (data != null) service.IsReplace = data.refresshAll;
        });
    }

    /// <summary>Tells of a video that was watched for a goal. It stays in the offline queue until the server has answered.</summary>
    public void WatchAdsGoals(int goalIndex)
    {
        const string path = NetworkConstant.goalWatchads;
        var entry = new OfflineDataElement { Tag = $"{path}_{goalIndex}", Id = $"{goalIndex}", Reward = Call.NewKey() };
        PostAPIMethod("GoalWatchAdsAPI", WatchedVideo(goalIndex, entry), service.GoalEvents.onGoalWatchAds, goal =>
        {
            TakeWatched(goal);
            if (goal == null) ClaimAgain(path);
        });
    }

    /// <summary>The call for a watched video, when it is made and when the offline queue sends it again.</summary>
    public static Call WatchedVideo(int goalIndex, OfflineDataElement entry) =>
        new(NetworkConstant.goalWatchads) { Via = Via.Goals, ["goalIndex"] = goalIndex, Queued = entry };

    /// <summary>The goal as the watched video has left it.</summary>
    public void TakeWatched(Goal? goal)
    {
        if (goal is not { IsFinished: true }) return;
        service.IsNotify = true;
        GoalService.Note(goal);
    }

    void ClaimAgain(string path) => service.After(AskAgainAfter, () => OfflineDataHandler.Instance.SynchOfflineData(path));

    /// <summary>Sends a call. An answer without data is a failure.</summary>
    /// <param name="name">By which the log tells the answer.</param>
    /// <param name="take">Comes before <paramref name="told"/>, and doesn't depend on who listens.</param>
    void PostAPIMethod<T>(string name, Call call, Signal<GoalDataT<T>?> told, Action<T?> take) where T : class =>
        call.Send(service, SessionManager.ForThisAccount<GoalDataT<T>?>(answer =>
        {
            if (answer?.data == null) answer = null;
            service.App.Log.Info($"{name} : {answer?.ToString() ?? "failed"}");
            take(answer?.data);
            if (answer?.data is UserGoalData all)
            {
                GoalService.Note(all.goals);
                IntroSceneCanvas.GetInstance()?.GoalNotifyUI();
            }
            told.Raise(answer);
        }));

    void TakeReward(UserGoalData? data)
    {
        if (data != null) service.IsNotify = data.gBadge;
        Settle(data?.userCurrency);
    }

    /// <summary>Takes the balances. Without an answer the server may still have paid or charged, so all is asked for anew.</summary>
    void Settle(UserCurrency? balances)
    {
        if (balances != null)
        {
            GameManager.Instance.dataManager.TakeBalances(balances.coins, balances.cash);
            return;
        }
        if (!GachaUtils.IsSocketAndInternetAvailable()) return;
        GetUserGoals();
        GachaService.Instance.API.CatchUp();
    }
}
