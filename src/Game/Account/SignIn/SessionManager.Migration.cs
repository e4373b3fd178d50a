namespace Strivane.Game;

// Older games kept coins and results on the machine, for each of two players. A login takes them along.
public partial class SessionManager
{
    static readonly string[] oldPurses = ["Player1Coins", "Player2Coins"];

    static readonly (string Field, string[] Keys)[] oldCounters =
    [
        ("COMFSW", ["COMP_P1FREESTYLE_WIN_COUNT", "COMP_P2FREESTYLE_WIN_COUNT"]),
        ("COMFSL", ["COMP_P1FREESTYLE_LOSE_COUNT", "COMP_P2FREESTYLE_LOSE_COUNT"]),
        ("COMBWW", ["COMP_P1B&W_WIN_COUNT", "COMP_P2B&W_WIN_COUNT"]),
        ("COMBWL", ["COMP_P1B&W_LOSE_COUNT", "COMP_P2B&W_LOSE_COUNT"]),
    ];

    /// <summary>1 if the last login took anything along.</summary>
    public int flagOldDataFound { get; private set; }

    static IEnumerable<(string Field, string[] Keys)> OldData => [("coins", oldPurses), .. oldCounters];

    void OldGameVersionMigration(Call form)
    {
        flagOldDataFound = 0;
        foreach (var (field, keys) in OldData)
        {
            var first = App.Settings.GetLong(keys[0]);
            var second = App.Settings.GetLong(keys[1]);
            if (first > 0 || second > 0)
            {
                form[field] = first + second;
                flagOldDataFound = 1;
            }
        }
        form["flag"] = flagOldDataFound;
    }

    void ResetOnMigration()
    {
        foreach (var key in OldData.SelectMany(static old => old.Keys).Where(App.Settings.Has))
            App.Settings.Set(key, 0);
    }
}
