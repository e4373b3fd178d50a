namespace Strivane.Game;

// Stars and rewards of the trick shots.
public partial class DataManager
{
    /// <summary>The best stars by level index.</summary>
    public TsCompletedLevels tsCompletedLevels
    {
        get
        {
            if (field == null) LoadTsCompletedLevelsData();
            return field!;
        }
        set;
    }

    /// <summary>Stores the stars and reads them back: hold on to no older record.</summary>
    public void SaveTsLevelCompletedData()
    {
        Keep(Constant.prefasTsCompletedLevels, tsCompletedLevels);
        LoadTsCompletedLevelsData();
    }

    /// <summary>Reads the stored stars; the first time it gathers those of older games, which had a key for each level.</summary>
    public void LoadTsCompletedLevelsData()
    {
        if (Stored<TsCompletedLevels>(Constant.prefasTsCompletedLevels) is { } stored)
        {
            tsCompletedLevels = stored;
            return;
        }
        tsCompletedLevels = new();
        var levels = GameManager.Instance.GetStar().data.Count;
        for (var level = 0; level < levels; level++)
        {
            var key = string.Format(Constant.PrefasChallangeGameTotalStar, level);
            tsCompletedLevels.data.Add(App.Settings.GetInt(key));
            if (App.Settings.Has(key)) App.Settings.Delete(key);
        }
        Keep(Constant.prefasTsCompletedLevels, tsCompletedLevels);
    }

    /// <summary>The coins for a level number; 0 once its reward is on the way or recorded.</summary>
    public int GetTrickShotReward(int argLevel) =>
        TrickShotProgress.IsCleared(argLevel) ? 0 : appJSONData.ts_rewards.Find(reward => reward.level == argLevel)?.coins ?? 0;

    /// <summary>Remembers a level whose reward the server has yet to pay, and asks for it; the amount is the server's business.</summary>
    public void AddTrickShotReward(int argLevel, int argReward)
    {
        if (TrickShotProgress.IsCleared(argLevel)) return;
        mOfflineTrickShotReward.levels.Add(argLevel);
        SaveTrickShotReward();
        if (ThirdParty.Instance.IsInternetAvailable())
            SessionManager.Instance.UpdateTrickshotLevel(() => SessionManager.Instance.TrickshotRewardClaim(argLevel));
    }
}
