namespace Strivane.Game;

public sealed partial class SessionManager
{
    static readonly Dictionary<string, string> doubleUpKeys = new()
    {
        [NetworkConstant.typeRVTrickShot] = FirebaseConstants.keyTrickShotDoubleUp,
        [NetworkConstant.typeRVLevelUp] = FirebaseConstants.keyLevelUpDoubleUp,
        [NetworkConstant.typeRVQueenChest] = FirebaseConstants.keyQueenChestDoubleUp,
    };

    /// <summary>Has the last reward of a type paid once more, for a video. The caller takes the balances; null when it fails.</summary>
    public void RVDoubleUpRewardRequest(string type, Action<Wallet?> answer) => new Call(NetworkConstant.rvDoubleUp)
    {
        ["type"] = type,
        Toast = true,
        Queued = new() { Tag = $"{NetworkConstant.rvDoubleUp}_{type}", Id = "0", Type = type },
    }.Send(this, ForThisAccount<Wallet?>(wallet =>
    {
        if (wallet != null) ReportDoubleUp(type, wallet.d);
        answer(wallet);
    }));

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
