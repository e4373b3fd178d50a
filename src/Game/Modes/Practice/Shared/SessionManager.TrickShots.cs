namespace Strivane.Game;

// The trick shots' calls. Only the aimer's goes by the offline queue: stars and cleared levels wait in lists of their own.
public partial class SessionManager
{
    Action? onUpdateTrickshotLevel;
    bool isClaimingTrickshotReward;

    /// <summary>
    /// Whether the server can be asked for a level's reward now. A lost event line forbids it only in the menu,
    /// for elsewhere the line isn't connected again.
    /// </summary>
    public static bool CanClaimTrickShots => CanCall && (Sockets.isGlobalConnect || !GameUtility.IsInMenu);

    /// <summary>A level's reward has been asked for, and the answer is still to come.</summary>
    public bool IsCollectingTrickShot => isClaimingTrickshotReward || onUpdateTrickshotLevel != null;

    static List<int> BestStars => Data.tsCompletedLevels.data;
    static List<int> PendingLevels => Data.mOfflineTrickShotReward.levels;

    /// <summary>Keeps the better of the server's stars and those of this machine, and tells the server where it is behind.</summary>
    public void SetTrickShotStarsData(List<int> argList)
    {
        Data.AddStars(argList);
        TrickShotRating();
    }

    /// <summary>Sends the stars that the server lacks. From the last level that it knows on, they are sent every time.</summary>
    public void TrickShotRating()
    {
        var known = Profile.tsLevelStars;
        var rating = new SavePlayerTrickShotRating();
        foreach (var (level, star) in BestStars.Take(TrickShotProgress.Levels.Count).Index())
        {
            var knownStars = level < known.Count - 1 ? known[level] : 0;
            if (star > knownStars) rating.data.Add(new() { level = level, star = star });
        }
        if (!CanCall || rating.data.Count == 0) return;

        App.Log.Info($"TrickShotRating : {Json.Write(rating)}");
        var take = ForThisAccount<TrickShotRatingCallback?>(static answer =>
        {
            if (answer == null) return;
            Profile.tsLevelStars = answer.d.tsLevelStars;
            Data.SavePlayerProfile();
        });
        new Call(NetworkConstant.savePlayerTrickShotRating) { ["data"] = rating }.Send(this, take);
    }

    /// <summary>Reports the cleared levels that the server doesn't know yet. If there are none, neither handler is called.</summary>
    public void UpdateTrickshotLevel(Action? taken = null, Action? failed = null)
    {
        if (PendingLevels.Count == 0 || !HasToken) return;
        onUpdateTrickshotLevel += taken;
        var apply = ForThisAccount<Reply>(OnUpdateTrickshotLevel);
        new Call(NetworkConstant.updateTrickshotLevel) { ["levels"] = PendingLevels }.Send(this, reply =>
        {
            apply(reply);
            onUpdateTrickshotLevel = null;
            if (!reply.Succeeded) failed?.Invoke();
        });
    }

    /// <summary>
    /// Claims the coins of a level number that the server knows as cleared. While one claim is under way, another is dropped.
    /// </summary>
    public void TrickshotRewardClaim(int level, Action<bool>? answer = null)
    {
        if (isClaimingTrickshotReward)
        {
            App.Log.Info("TrickshotRewardClaim: Another claim request already in progress");
            return;
        }
        isClaimingTrickshotReward = true;
        var apply = ForThisAccount<Reply>(reply => OnTrickshotRewardClaim(reply, answer));
        new Call(NetworkConstant.claimTrickShotReward) { ["level"] = level }.Send(this, reply =>
        {
            isClaimingTrickshotReward = false;
            apply(reply);
        });
    }

    /// <summary>Claims the coins of a level number, after reporting it if that is still to be done.</summary>
    public void CollectTrickShot(int level, Action<bool> answer)
    {
        if (Profile.tsLevel.Contains(level)) TrickshotRewardClaim(level, answer);
        else UpdateTrickshotLevel(() => TrickshotRewardClaim(level, answer), () => answer(false));
    }

    /// <summary>Reports and claims all pending levels in one call.</summary>
    public void OfflineTrickShotSynching()
    {
        if (!CanCall || PendingLevels.Count == 0) return;
        List<int> levels = [.. PendingLevels];
        new Call(NetworkConstant.claimTrickShotReward) { ["levels"] = levels, ["coins"] = Data.mOfflineTrickShotReward.coins }
            .Send(this, ForThisAccount<TrickshotRewardClaimRoot?>(answer =>
            {
                if (answer == null) return;
                Profile.tsLevel = [.. Profile.tsLevel.Union(levels)];
                Profile.coins = answer.d.coins;
                Profile.claimTsLevelReward = answer.d.claimTsLevelReward;
                Data.mOfflineTrickShotReward.coins = 0;
                Data.SavePlayerProfile();
                ForgetPending(levels);
            }));
    }

    /// <summary>Claims the aimer that a video has earned. A replay passes its entry of the queue.</summary>
    public void ClaimFreeAimerTrickshot(Action<bool> answer, OfflineDataElement? queued = null)
    {
        const string path = NetworkConstant.claimFreeAimerTrickShot;
        var index = TrickShotProgress.LaserLine.freeLaserLine.level - 1;
        new Call(path)
        {
            ["reqStars"] = index > 0 ? Hub.GetStar().data.ElementAtOrDefault(index)?.requiredStar : null,
            Toast = true,
            Queued = queued ?? new() { Tag = path, Id = path },
        }.Send(this, ForThisAccount<TrickshotFreePowerupRoot?>(granted =>
        {
            if (granted == null) App.Log.Info("Error: Failed to claim free aimer from trickshot RV");
            else
            {
                Profile.powerUps = granted.d.powerUps;
                PowerUpManager.CountVideo();
                Data.SavePlayerProfile();
            }
            answer(granted != null);
        }));
    }

    /// <summary>Shows the profile's new state in the list of levels, if that is open.</summary>
    public void SetChallengeModeCellData()
    {
        if (!GameUtility.IsInMenu || Panel != MainMenuUIPanelState.ChallengeModeScreen) return;
        Modes.Practice.ChallengeModeScreen.GetInstance()?.SetCellData();
    }

    /// <summary>
    /// The stars of all levels but the last. Only reports go by this number; the locks go by <see cref="TrickShotProgress.Total"/>.
    /// </summary>
    public int GetTotalTsStarCount() => BestStars.SkipLast(1).Sum();

    /// <summary>The index up to which these stars open every level; never the last one.</summary>
    public int GetTsLastUnlockedLevel()
    {
        var total = GetTotalTsStarCount();
        return Math.Max(0, Hub.GetStar().data.SkipLast(1).TakeWhile(level => level.requiredStar <= total).Count() - 1);
    }

    void OnUpdateTrickshotLevel(Reply reply)
    {
        App.Log.Info(reply.Succeeded ? reply.Text : "Error: Failed to update trickshot level");
        if (!reply.Succeeded) return;
        var levels = reply.Read<TrickshotUpdateLevelRoot>()?.d.tsLevel;
        if (levels is { Count: > 0 })
        {
            if (levels.Count > Profile.tsLevel.Count) Hub.trickshotAnalytics.CheckpointUnlocked(levels[^1], Profile.tsLevel);
            Profile.tsLevel = levels;
            Data.SavePlayerProfile();
            ForgetPending(levels);
        }
        onUpdateTrickshotLevel?.Invoke();
    }

    void OnTrickshotRewardClaim(Reply reply, Action<bool>? answer)
    {
        App.Log.Info(reply.Succeeded ? reply.Text : "Error: Failed to claim trickshot reward");
        if (!reply.IsSettled) GetCurrency(); // the server may have paid all the same
        var paid = reply.Succeeded ? reply.Read<TrickshotRewardClaimRoot>()?.d : null;
        if (paid is { claimTsLevelReward.Count: > 0 })
        {
            var claimed = paid.claimTsLevelReward;
            Hub.trickshotAnalytics.CheckpointCollected(claimed[^1], Profile.claimTsLevelReward);
            Reports.FireTsCheckPointReward(claimed.Count);
            Profile.coins = paid.coins;
            Profile.claimTsLevelReward = claimed;
            Data.SavePlayerProfile();
        }
        answer?.Invoke(reply.Succeeded);
    }

    // A level that was won while the call was under way stays.
    static void ForgetPending(List<int> confirmed)
    {
        PendingLevels.RemoveAll(confirmed.Contains);
        Data.SaveTrickShotReward();
    }
}
