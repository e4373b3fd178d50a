namespace Strivane.Game;

public sealed partial class SessionManager
{
    static readonly Dictionary<string, string> doubleUpKeys = new()
    {
        [NetworkConstant.typeRVTrickShot] = FirebaseConstants.keyTrickShotDoubleUp,
        [NetworkConstant.typeRVLevelUp] = FirebaseConstants.keyLevelUpDoubleUp,
        [NetworkConstant.typeRVQueenChest] = FirebaseConstants.keyQueenChestDoubleUp,
    };

    /// <summary>Has a reward paid once more, for a video. The caller takes the balances; null when it fails.</summary>
    /// <param name="reward">Which one of its type: the number of the level, chest or spin.</param>
    public void RVDoubleUpRewardRequest(string type, int reward, Action<Wallet?> answer) =>
        DoubleUpCall(DoubleOf(type, reward)).Send(this, ForThisAccount<Wallet?>(wallet =>
        {
            if (wallet != null) ReportDoubleUp(type, wallet.d);
            answer(wallet);
        }));

    /// <summary>A video has doubled this reward, and the server has yet to answer.</summary>
    public static bool IsDoubleOwed(string type, int reward) => OfflineDataHandler.Instance.IsDuplicateEntry(DoubleOf(type, reward));

    internal static Call DoubleUpCall(OfflineDataElement queued) => new(NetworkConstant.rvDoubleUp)
    {
        ["type"] = queued.Type,
        ["reward"] = queued.Reward,
        Toast = true,
        Queued = queued,
    };

    static OfflineDataElement DoubleOf(string type, int reward) =>
        new() { Tag = $"{NetworkConstant.rvDoubleUp}_{type}", Id = "0", Type = type, Reward = $"{reward}" };

    void ReportDoubleUp(string type, RvReward earned)
    {
        if (!doubleUpKeys.TryGetValue(type, out var key))
        {
            App.Log.Info("[ANALYTICS] Failed to parse type of request");
            return;
        }
        if (earned.eCash > 0) Reports.FireEarnCash(key, earned.eCash);
        if (earned.eCoins > 0) Reports.FireEarnCoins(key, earned.eCoins);
        if (type == NetworkConstant.typeRVTrickShot) Reports.FireTsCheckPointRewardDoubleUp(Profile.claimTsLevelReward.Count);
    }
}
