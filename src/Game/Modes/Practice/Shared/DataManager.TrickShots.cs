namespace Strivane.Game;

// Stars and rewards of the trick shots.
public partial class DataManager
{
    /// <summary>The best stars by level index.</summary>
    public TsCompletedLevels tsCompletedLevels
    {
        get
        {
            if (!own.ContainsKey(Constant.prefasTsCompletedLevels)) LoadTsCompletedLevelsData();
            return Own<TsCompletedLevels>(Constant.prefasTsCompletedLevels);
        }
    }

    /// <summary>Stores the stars, and reads them into a new record. Don't keep a reference to the old one.</summary>
    public void SaveTsLevelCompletedData()
    {
        Keep(Constant.prefasTsCompletedLevels, tsCompletedLevels);
        LoadTsCompletedLevelsData();
    }

    /// <summary>Reads the stored stars; the first time it gathers those of older games, which had a key for each level.</summary>
    public void LoadTsCompletedLevelsData()
    {
        var stored = Stored<TsCompletedLevels>(Constant.prefasTsCompletedLevels);
        if (stored != null)
        {
            stored.data = stored.data.ConvertAll(TrickShotProgress.Held);
            own[Constant.prefasTsCompletedLevels] = stored;
            return;
        }
        var gathered = new TsCompletedLevels();
        var levels = GameManager.Instance.GetStar().data.Count;
        for (var level = 0; level < levels; level++)
        {
            var key = string.Format(Constant.PrefasChallangeGameTotalStar, level);
            gathered.data.Add(App.Settings.GetInt(key));
            if (App.Settings.Has(key)) App.Settings.Delete(key);
        }
        own[Constant.prefasTsCompletedLevels] = gathered;
        Keep(Constant.prefasTsCompletedLevels, gathered);
    }

    /// <summary>Keeps the better stars for each level.</summary>
    public void AddStars(List<int> more)
    {
        var best = tsCompletedLevels.data;
        for (var level = 0; level < Math.Min(more.Count, TrickShotProgress.Levels.Count); level++)
        {
            var stars = TrickShotProgress.Held(more[level]);
            if (level == best.Count) best.Add(stars);
            else best[level] = Math.Max(best[level], stars);
        }
        SaveTsLevelCompletedData();
    }

    /// <summary>The coins for three stars on a level, by its number; 0 if they have been earned already.</summary>
    public int GetTrickShotReward(int argLevel)
    {
        if (TrickShotProgress.IsCleared(argLevel)) return 0;
        return appJSONData.ts_rewards.Find(reward => reward.level == argLevel)?.coins ?? 0;
    }

    /// <summary>Stores a level whose reward the server still has to pay, and asks for it. The server decides the amount.</summary>
    public void AddTrickShotReward(int argLevel, int argReward)
    {
        if (TrickShotProgress.IsCleared(argLevel)) return;
        mOfflineTrickShotReward.levels.Add(argLevel);
        SaveTrickShotReward();
        if (ThirdParty.Instance.IsInternetAvailable())
            SessionManager.Instance.UpdateTrickshotLevel(() => SessionManager.Instance.TrickshotRewardClaim(argLevel));
    }
}
