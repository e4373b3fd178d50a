namespace Strivane.Game;

/// <summary>How far a newcomer has come: through the tutorial, and the first match after it.</summary>
public static class Lessons
{
    public const string Tutorial = "Tutorial", FirstMatch = "TutorialMatch";

    /// <summary>What the server pays for a won first match.</summary>
    public const int FirstPrize = 1000;

    const string LearntKey = "TutorialLearnt";

    /// <summary>The tutorial was played to its end on this device, not skipped.</summary>
    public static bool IsLearnt
    {
        get => App.Current.Settings.GetInt(LearntKey) == 1;
        set => App.Current.Settings.Set(LearntKey, value ? 1 : 0);
    }

    /// <summary>The first match has been played, whether or not the server has heard of it.</summary>
    public static bool IsFirstMatchOver =>
        GameManager.Instance.dataManager.PlayerProfileData.ftue != 0
        || App.Current.Settings.GetInt(Constant.prefasFTUECompletedButAPIFailed) == 1;

    /// <summary>
    /// For tests and benchmarks: stores what a player has stored who has skipped the tutorial, and has lost the first match offline.
    /// </summary>
    public static void Pass(Stage.Settings store)
    {
        store.Set(nameof(GameProperties.HelpCount), 1);
        store.Set(Constant.prefasFTUECompletedButAPIFailed, 1);
        PassHints(store);
    }

    /// <summary>The same for the hints of the friends' panel.</summary>
    public static void PassHints(Stage.Settings store)
    {
        foreach (var hint in (string[])[Constant.prefasFTUEFBChallenge, Constant.prefasFTUERoomCode]) store.Set(hint, 100);
    }
}
