namespace Strivane.Game;

/// <summary>Writes down how far a level has come, after every shot: a game that is ended in mid-level leaves its last turn.</summary>
public sealed class PlayLog(int levelIndex, int coinCount)
{
    public const string Key = "LevelDetails";

    /// <summary>The whole log is written each time, so its oldest records go.</summary>
    const int Kept = 60;

    public GamePlayinfo gamePlayInfo { get; } = new() { currentLevelnumber = levelIndex, totalCoinCount = coinCount };

    LevelResultDetails mLevelResultDetails => field ??= Data.Kept<LevelResultDetails>(Key);

    static DataManager Data => GameManager.Instance.dataManager;

    public void Append(SoloMatch match, int shots, int secondsUsed)
    {
        var play = gamePlayInfo;
        play.pocketedCoinInfo = GetAllPocketedCoinOnLevel(match);
        play.totalCoinCount = match.Goal.Count;
        play.pocketCoinCount = play.pocketedCoinInfo.Count;
        play.strikerPlaycount = shots;
        play.winTime = secondsUsed;
        CreateList();
    }

    /// <summary>Adds the record, as it stands, to the stored log.</summary>
    public void CreateList()
    {
        var log = mLevelResultDetails.gamePlayinfos;
        log.Add(gamePlayInfo);
        log.RemoveRange(0, Math.Max(0, log.Count - Kept));
        mLevelResultDetails.playerName = Data.PlayerProfileData.s_name;
        App.Current.Settings.Set(Key, Json.Write(mLevelResultDetails));
    }

    /// <summary>Stores the record by itself, if it still lacks a puck.</summary>
    public void SaveUnfinished()
    {
        if (gamePlayInfo.pocketCoinCount < gamePlayInfo.totalCoinCount) Save();
    }

    public void Save() => App.Current.Settings.Set(Constant.gameplayprefString, Json.Write(gamePlayInfo));

    static List<PocketedCoinInfo> GetAllPocketedCoinOnLevel(SoloMatch match) =>
        [.. match.Rules.GetAllCoinPocketedInCurrentLevel().Select(InfoOf)];

    static PocketedCoinInfo InfoOf(CarromItemTag kind) => new()
    {
        coincolor = kind switch { CarromItemTag.W => 2, CarromItemTag.B => 1, _ => 0 },
        coinName = $"Coin_{CoinDisplay.NameOf(kind)}",
    };
}
