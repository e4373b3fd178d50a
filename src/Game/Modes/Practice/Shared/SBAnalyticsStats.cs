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
        var hub = GameManager.Instance;
        foreach (var (count, pucks) in (ReadOnlySpan<(int, int)>)[(PucksPocketed13, 13), (PucksPocketed19, 19)])
            if (count > 0)
                hub.firebaseManager.FireSandboxEvent(string.Format(FirebaseConstants.keySandboxSession, count, hub.dataManager.PlayerProfileData.level, pucks));
        PucksPocketed13 = PucksPocketed19 = 0;
    }
}

public partial class GameManager
{
    internal readonly SBAnalyticsStats sandboxStats = new();
}
