using static Strivane.Game.FirebaseConstants;

namespace Strivane.Game.Modes.Legacy;

// How well the computer plays, and the player's streaks against it.
public sealed partial class SVAI
{
    const int FirstLevelWithPunch = 3, HighestLevel = 5;

    /// <summary>
    /// For each level but the highest, which never misses: how often a shot stays as planned, and by how many degrees it may stray
    /// otherwise.
    /// </summary>
    static readonly (float HitChance, float Stray)[] misses = [(0.25f, 10), (0.45f, 7), (0.7f, 5), (0.85f, 5)];

    public readonly IReadOnlyList<string> mAiLevels = AI.mAiLevels;
    public int difficultyLevel = 1;

    public void UserGameWin() => SetStreaks(App.Settings.GetInt(Constant.aiConsecutiveWin) + 1, 0);
    public void UserGameLost() => SetStreaks(0, App.Settings.GetInt(Constant.aiConsecutiveLost) + 1);

    /// <summary>Takes the level from the player's own and from his streaks, in place of his choice.</summary>
    public void LoadDifficultyLevel()
    {
        var bands = Hub.dataManager.appJSONData.ai_settings.ai_difficulty;
        var level = Hub.dataManager.PlayerProfileData.level;
        var band = bands.Find(band => band.user_level >= level) ?? bands.FirstOrDefault();
        if (band != null) Adapt(band, level);
        SetLevel(App.Settings.GetInt(Constant.aiCurentDifficulty, 1));
    }

    void Adapt(DifficultyLevel band, int level)
    {
        var store = App.Settings;
        var present = store.GetInt(Constant.aiCurentDifficulty);
        var hasWonOften = store.GetInt(Constant.aiConsecutiveWin) >= band.consecutive_win_lost;
        var hasLostOften = store.GetInt(Constant.aiConsecutiveLost) >= band.consecutive_win_lost;
        if (level > store.GetInt(Constant.aiLastLevel))
        {
            store.Set(Constant.aiLastLevel, level);
            store.Set(Constant.aiCurentDifficulty, band.start_level);
        }
        else if (hasWonOften)
        {
            if (present < HighestLevel) store.Set(Constant.aiCurentDifficulty, present + 1);
        }
        else if (hasLostOften)
        {
            if (present > 1) store.Set(Constant.aiCurentDifficulty, present - 1);
        }
        else return;
        ResetConsecutiveWinLost();
    }

    void DifficultyLevelFromUser() => SetLevel(Math.Clamp(GameProperties.ComputerLevel, 1, HighestLevel));

    void SetLevel(int level)
    {
        difficultyLevel = level;
        App.Log.Info($"difficultyLevel : {level}");
        var name = mAiLevels[Math.Clamp(level, 1, HighestLevel) - 1];
        Hub.firebaseManager.FireModeEvent(string.Format(IsFreeStyle ? _ModeCompFreestyle : _ModeCompBW, name));
        Hub.firebaseManager.FireModeEvent(IsFreeStyle ? modeCompFree : modeCompBW);
    }

    void ResetConsecutiveWinLost() => SetStreaks(0, 0);

    void SetStreaks(int wins, int losses)
    {
        App.Settings.Set(Constant.aiConsecutiveWin, wins);
        App.Settings.Set(Constant.aiConsecutiveLost, losses);
    }

    // A missed shot may be harder than the planned one.
    void LevelProbability(StrikerShotData shot)
    {
        var levelProbability = App.Random.NextSingle();
        if (difficultyLevel is < 1 or >= HighestLevel) return;
        var (hitChance, stray) = misses[difficultyLevel - 1];
        if (levelProbability <= hitChance) return;
        shot.angle = Draw(shot.angle - stray, shot.angle + stray);
        shot.force = Draw(0.7f * shot.force, normalStrikeFroce);
    }
}
