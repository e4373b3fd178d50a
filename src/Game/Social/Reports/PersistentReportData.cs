/*
 * Keeps the reported players as one JSON list under a single settings key, which AddReport reads,
 * extends and writes back whole.
 */
namespace Strivane.Game;

/// <summary>A player whom the present account has reported.</summary>
public sealed class PersistentReportData
{
    public string id = "";

    public static PersistentReportDataHolder FetchCachedReportData() =>
        GameManager.Instance.dataManager.Kept<PersistentReportDataHolder>(Constant.prefReportedPlayers);

    public static void AddReport(string id)
    {
        var reported = FetchCachedReportData();
        // Added at the end, which keeps the oldest first; an id isn't checked against those
        // already there.
        reported.list.Add(new() { id = id });
        App.Current.Settings.Set(Constant.prefReportedPlayers, Json.Write(reported));
    }
}

/// <summary>All reports, the oldest first.</summary>
public sealed class PersistentReportDataHolder
{
    public List<PersistentReportData> list = [];
}
