namespace Strivane.Game;

/// <summary>The pucks that were pocketed in the sandbox since the last report, by the size of the board's formation.</summary>
public sealed class SBAnalyticsStats
{
    int small, large;
    bool isFirstGame;

    /// <summary>The tutorial has just ended: the next board that is played is the first one.</summary>
    public static bool FirstGame { get => Here.isFirstGame; set => Here.isFirstGame = value; }

    public static int PucksPocketed13 { get => Here.small; set => Here.small = value; }
    public static int PucksPocketed19 { get => Here.large; set => Here.large = value; }

    static SBAnalyticsStats Here => GameManager.Instance.sandboxStats;

    /// <summary>Reports both counts, and begins them anew.</summary>
    public static void Flush()
    {
        Report(PucksPocketed13, size: 13);
        Report(PucksPocketed19, size: 19);
        PucksPocketed13 = 0;
        PucksPocketed19 = 0;
    }

    static void Report(int count, int size)
    {
        if (count <= 0) return;
        var hub = GameManager.Instance;
        var level = hub.dataManager.PlayerProfileData.level;
        hub.firebaseManager.FireSandboxEvent(string.Format(FirebaseConstants.keySandboxSession, count, level, size));
    }
}

public partial class GameManager
{
    internal readonly SBAnalyticsStats sandboxStats = new();
}
