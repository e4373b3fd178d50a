namespace Strivane.Game;

// Records that several features share.
public partial class GameManager
{
    public SocketPlayerCountData? socketPlayerCountData;
    public SocketChallengeCountData socketChallengeCountData = new();
    public DateTime timeOfPlayerCountFetch;
    public bool isTimeOfPlayerCountFetch;
    public List<ReportData> reportData = [];
    public HashSet<ReportData> readReports = []; // of which the server isn't told yet, since others wait
    public List<OfflineRewardType> offlineRewards = [];

    // From the older configuration.
    public List<int> Interstitial_Slots = [];
    public List<int> VideoAD_Slots = [];

    internal readonly Constant.Changing constants = new();
    internal string? sessionUniqueId;
}
