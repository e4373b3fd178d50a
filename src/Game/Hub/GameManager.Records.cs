namespace Strivane.Game;

// Records that several features share.
public partial class GameManager
{
    public SocketPlayerCountData? socketPlayerCountData;
    public SocketChallengeCountData socketChallengeCountData = new();
    public DateTime timeOfPlayerCountFetch;
    public bool isTimeOfPlayerCountFetch;
    public List<ReportData> reportData = [];
    public List<OfflineRewardType> offlineRewards = [];

    internal readonly Constant.Changing constants = new();
    internal string? sessionUniqueId;
}
