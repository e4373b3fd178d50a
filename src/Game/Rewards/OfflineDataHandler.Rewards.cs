/*
 * Turns queued elements of offline play into server calls. Each method builds a call from the
 * fields of its element, names the element as Queued and hands the call to Replay, with the kind
 * to announce and a step that takes the answer into the profile. Skipping the timer is the
 * exception: it goes through SessionManager, and only if the wait is long enough. The answers
 * carry balances, not gains, so they replace what the profile holds.
 */
namespace Strivane.Game;

// The replays of rewards for a video, and of the day's reward.
public partial class OfflineDataHandler
{
    /// <summary>
    /// Searched from the top by text contained in an element's tag, so the first match wins. Kind
    /// is nullable for the sake of a miss: FirstOrDefault then gives a pair of nulls, and not the
    /// enum's first value, FreeGift.
    /// </summary>
    static readonly (string Type, OfflineRewardType? Kind)[] doubledKinds =
    [
        (NetworkConstant.typeRVLevelUp, OfflineRewardType.LevelUp),
        (NetworkConstant.typeRVTrickShot, OfflineRewardType.TrickShot),
        (NetworkConstant.typeRVQueenChest, OfflineRewardType.QueenChest),
        (NetworkConstant.typeRVSpinWheel, OfflineRewardType.SpinWheel),
    ];

    void OfflineDataMenuAdsClaimRequest(OfflineDataElement entry) => ReplayVideo(NetworkConstant.menuAdsOnClaim, entry);
    void OfflineDataMenuAdsCashClaimRequest(OfflineDataElement entry) => ReplayVideo(NetworkConstant.menuAdsCashOnClaim, entry);

    // A repeated answer shows the ladder as it was then, so it is asked for anew.
    void ReplayVideo(string path, OfflineDataElement entry)
    {
        var call = new Call(path) { ["currentIndex"] = entry.Id, Queued = entry };
        Replay<WatchVideoEncapsulator>(call, OfflineRewardType.FreeGift, static answer =>
        {
            // One balance is taken, never both. With cash 0 and coins 500 the coins become 500 and
            // the cash stays; with cash 12 the coins stay.
            if (answer.d.cash != 0) Profile.cash = answer.d.cash;
            else Profile.coins = answer.d.coins;
            SessionManager.Instance.RequestMenuAds();
        });
    }

    /// <summary>
    /// Type holds the day as text and goes out one higher: "4" is sent as 5. Text that isn't a
    /// number is sent unchanged.
    /// </summary>
    void OfflineDataDailyBonusReward(OfflineDataElement entry) => Replay<V2_DailyRewardStatusRoot>(new(NetworkConstant.claimDailyReward_V2)
    {
        ["version"] = Data.v2_DailyRewardJsonData.version,
        ["s_device_type"] = NetworkConstant.GetPlatfromCode(),
        ["viewAd"] = entry.Id,
        ["offlineDay"] = int.TryParse(entry.Type, out var day) ? day + 1 : entry.Type,
        Queued = entry,
    }, OfflineRewardType.DailyBonus, static answer => Data.TakeBalances(answer.d.coins, answer.d.cash));

    void OfflineRVDoubleUpRewardRequest(OfflineDataElement entry)
    {
        var kind = doubledKinds.FirstOrDefault(doubled => entry.Tag.Contains(doubled.Type)).Kind;
        Replay<Wallet>(SessionManager.DoubleUpCall(entry), kind, wallet =>
        {
            // An unknown kind is null, which also differs from TrickShot, so it is counted as a
            // double too.
            if (kind != OfflineRewardType.TrickShot) Data.CountDouble();
            Data.TakeBalances(wallet.d.coins, wallet.d.cash);
        });
    }

    void OfflineRVLocalRewardRequest(OfflineDataElement entry)
    {
        var call = new Call(NetworkConstant.rvLocalReward) { ["bLevel"] = entry.Type, Queued = entry };
        Replay<Wallet>(call, announced: null, SessionManager.TakeComputerReward);
    }

    // Stays queued until there is a wait worth shortening. The answer may tell of an earlier wait: that isn't announced.
    void OfflineSkipFreeRewardTimer(OfflineDataElement entry)
    {
        var ladder = VideoLadder.Of(entry.Id);
        // The pattern also catches a missing ladder. Returning before any call is what leaves the
        // element in the queue.
        if (ladder is not { IsWaitLong: true }) return;
        SessionManager.Instance.SkipFreeRewardTimer(entry.Id, ladder.Rule.skip_time_hr, static skipped =>
        {
            // Without an answer the left side is null, and a comparison with null is false:
            // nothing is announced.
            var isOfToday = skipped?.d.rewardDetails.resetTime > GameUtility.ToEpochTime(GameUtility.UtcNow);
            if (isOfToday) Instance.ShowPopup(OfflineRewardType.SkipTimer);
        }, entry);
    }

    void OfflineBankruptVideo(OfflineDataElement entry)
    {
        var call = new Call(NetworkConstant.bankrupt) { ["video"] = 1, Queued = entry };
        Replay<BankruptResponse>(call, OfflineRewardType.Bankrupt, static answer => Profile.coins = answer.d.coins);
    }
}
