namespace Strivane.Game;

/// <summary>How far the player has come in the trick shots, in stars and rewards. An index counts levels from 0, a number from 1.</summary>
public static class TrickShotProgress
{
    public const int MostStars = 3;

    public static List<LevelStarData> Levels => Hub.GetStar().data;
    public static int Total => Data.tsCompletedLevels.data.Take(Levels.Count).Sum();
    public static TricksShotUnlockLaserLine LaserLine => OfflineDataConfig.Instance.offlineModeConfig.d.tricksShotUnlockLaserLine;

    /// <summary>How many rewards are earned and not yet paid.</summary>
    public static int ToCollect => Profile.tsLevel.Union(Data.mOfflineTrickShotReward.levels).Except(Profile.claimTsLevelReward).Count();

    static GameManager Hub => GameManager.Instance;
    static DataManager Data => Hub.dataManager;
    static APIPlayerProfileData Profile => Data.PlayerProfileData;

    /// <summary>A number of stars from outside, held to its range: a single impossible one would spoil every sum.</summary>
    public static int Held(int stars) => Math.Clamp(stars, 0, MostStars);

    public static int Best(int index) => Data.tsCompletedLevels.data.ElementAtOrDefault(index);

    /// <summary>Whether a number of stars opens a level. One that is missing in either of the two tables stays locked.</summary>
    public static bool IsOpen(int index, int total)
    {
        var isKnown = index < Levels.Count && index < Hub.GetLevel().challenge.Count;
        return isKnown && total >= Levels[index].requiredStar;
    }

    public static bool IsCleared(int number) => Profile.tsLevel.Contains(number) || Data.mOfflineTrickShotReward.levels.Contains(number);

    public static bool IsClaimed(int number) => Profile.claimTsLevelReward.Contains(number);

    /// <summary>Stores stars that beat the best ones, and tells the server.</summary>
    public static void Improve(int index, int stars)
    {
        if (stars <= Best(index)) return;
        var best = Data.tsCompletedLevels.data;
        while (best.Count <= index) best.Add(0);
        best[index] = stars;
        Data.SaveTsLevelCompletedData();
        SessionManager.Instance.TrickShotRating();
    }
}
