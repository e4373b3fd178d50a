namespace Strivane.Game;

// The replays of rewards for a video, and of the day's reward.
public partial class OfflineDataHandler
{
    static readonly (string Type, OfflineRewardType? Kind)[] doubledKinds =
    [
        (NetworkConstant.typeRVLevelUp, OfflineRewardType.LevelUp),
        (NetworkConstant.typeRVTrickShot, OfflineRewardType.TrickShot),
        (NetworkConstant.typeRVQueenChest, OfflineRewardType.QueenChest),
        (NetworkConstant.typeRVSpinWheel, OfflineRewardType.SpinWheel),
    ];

    void OfflineDataMenuAdsClaimRequest(OfflineDataElement entry) =>
        ReplayVideo(NetworkConstant.menuAdsOnClaim, entry, static () => Data.watchVideoEncapsulator);

    void OfflineDataMenuAdsCashClaimRequest(OfflineDataElement entry) =>
        ReplayVideo(NetworkConstant.menuAdsCashOnClaim, entry, static () => Data.watchVideoCashEncapsulator);

    void ReplayVideo(string path, OfflineDataElement entry, Func<WatchVideoEncapsulator> table) =>
        Replay<WatchVideoEncapsulator>(new(path) { ["currentIndex"] = entry.Id, Queued = entry }, OfflineRewardType.FreeGift, answer =>
        {
            if (answer.d.cash != 0) Profile.cash = answer.d.cash;
            else Profile.coins = answer.d.coins;
            table().d.Update(answer.d);
            Data.SaveMenuAdsJson();
        });

    void OfflineDataDailyBonusReward(OfflineDataElement entry) => Replay<V2_DailyRewardStatusRoot>(new(NetworkConstant.claimDailyReward_V2)
    {
        ["version"] = Data.v2_DailyRewardJsonData.version,
        ["s_device_type"] = NetworkConstant.GetPlatfromCode(),
        ["viewAd"] = entry.Id,
        ["offlineDay"] = int.TryParse(entry.Type, out var day) ? day + 1 : entry.Type,
        Queued = entry,
    }, OfflineRewardType.DailyBonus, static answer => Data.TakeBalances(answer.d.coins, answer.d.cash));

    void OfflineRVDoubleUpRewardRequest(OfflineDataElement entry) => Replay<Wallet>(
        new(NetworkConstant.rvDoubleUp) { ["type"] = entry.Type, Queued = entry },
        doubledKinds.FirstOrDefault(doubled => entry.Tag.Contains(doubled.Type)).Kind, TakeWallet);

    void OfflineRVLocalRewardRequest(OfflineDataElement entry) =>
        Replay<Wallet>(new(NetworkConstant.rvLocalReward) { ["bLevel"] = entry.Type, Queued = entry }, announced: null, TakeWallet);

    void OfflineSkipFreeRewardTimer(OfflineDataElement entry) =>
        SessionManager.Instance.SkipFreeRewardTimer(entry.Id, VideoLadder.Of(entry.Id)?.Rule.skip_time_hr ?? 0, skipped =>
        {
            if (skipped != null) ShowPopup(OfflineRewardType.SkipTimer);
        });

    void OfflineBankruptVideo(OfflineDataElement entry)
    {
        var call = new Call(NetworkConstant.bankrupt) { ["video"] = 1, Queued = entry };
        Replay<BankruptResponse>(call, OfflineRewardType.Bankrupt, static answer => Profile.coins = answer.d.coins);
    }

    static void TakeWallet(Wallet wallet) => Data.TakeBalances(wallet.d.coins, wallet.d.cash);
}
