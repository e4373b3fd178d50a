/*
 * Reports the player's economy: currency, bonuses, power-ups and rewarded videos. What a method
 * does before the service has started depends on the helper it picks. Report writes the log and
 * capture lines but sends nothing, ReportIfUp leaves no trace, and ReportOrKeep writes the lines
 * and queues the event until SetInitialized(true) sends it. Changing the helper therefore changes
 * which early events are lost, even between methods that share a form.
 */
using static Strivane.Game.EventForms;
using static Strivane.Game.FirebaseConstants;

namespace Strivane.Game;

// Coins and cash earned and spent, bonuses, power-ups and rewarded videos.
public sealed partial class FirebaseManager
{
    public void FireEarnCoins(string source, long amount) => ReportOrKeep(CoinsEarned, source, amount);
    /// <summary>
    /// Spending isn't queued, unlike earning: before the start it leaves its lines but doesn't
    /// reach the service.
    /// </summary>
    public void FireSpendCoins(string sink, long amount) => Report(CoinsSpent, sink, amount);
    public void FireEarnCash(string source, long amount) => ReportOrKeep(CashEarned, source, amount);
    public void FireSpendCash(string sink, long amount) => Report(CashSpent, sink, amount);
    /// <summary>
    /// Shares the form of FireEarnCoins, but an early call is dropped without a line instead of
    /// being kept.
    /// </summary>
    public void FireVirtualCurrency(string source, long amount) => ReportIfUp(CoinsEarned, source, amount);
    public void FIreDoubleDailyVideoEvent(string source, long amount) => ReportIfUp(CashEarned, source, amount);
    public void FireReferNEarnVirtualCurrency(string source, long amount) => Report(CoinsForReferring, source, amount);

    /// <summary>
    /// The line is written when the call comes; SetInitialized later sends the queued data without
    /// writing it again.
    /// </summary>
    public void FireFBEarnVirtualCurrency() => ReportOrKeep(CoinsForSigningIn, ftueKeyFbConnectReward);
    public void FireGoogleEarnVirtualCurrency() => ReportOrKeep(CoinsForSigningIn, ftueKeyGoogleConnectReward);
    public void FireAppleEarnVirtualCurrency() => ReportOrKeep(CoinsForSigningIn, ftueKeyAppleConnectReward);
    /// <summary>
    /// The level only goes into the key; no amount is passed, so the form gets null as its value.
    /// </summary>
    public void FireCompClaimReward(int level) => Report(CoinsEarned, Fill(compClaimKey, level));
    public void FireTsCheckPointReward(int index) => Report(CoinsEarned, Fill(keyTsCheckPointRwd, index));
    public void FireTsCheckPointRewardDoubleUp(int index) => Report(CoinsEarned, Fill(keyTsCheckPointRwdDouble, index));

    /// <summary>Only notes that the daily reward's coins aren't reported here.</summary>
    public void FireDailyRewardEvent(int day, int value)
    {
        // Goes straight to Write, with a form whose name is empty, so the line lands in the log
        // and the capture while nothing is sent.
        if (isFirebaseInitialized) Write(new("") { Line = "ANALYTICS : Not firing soft_currency" }, null, null);
    }

    /// <summary>
    /// Key and value are passed as object, so the cast decides that the form gets a boxed long and
    /// not an int.
    /// </summary>
    public void FireLevelUpEvent(int level) => ReportIfUp(LevelUp, (long)level);
    public void FireDailyBonusDay(int day) => Report(DailyBonus, $"D{day}");
    public void FreeCoinsEvent() => ReportIfUp(new(_FreeCoins));
    public void PlayerBankrupt() => ReportIfUp(new(_PlayerBankrupt));
    public void FireOnSpinWheelEvent() => ReportIfUp(new(onSpinWheel));
    public void NotificationDB() => ReportIfUp(new(_NotificationDB));
    public void NotificationSpinWheel() => ReportIfUp(new(_NotificationSpinWheel));

    public void FirePowerupSource(string powerUp, long count) => Report(PowerUpGained, powerUp, count);
    public void FirePowerupSink(string powerUp, long count) => Report(PowerUpUsed, powerUp, count);

    /// <summary>
    /// The flag is read and the key filled during the call, so an event that waits in the queue
    /// keeps the wording of its own moment even if the flag changes before it is sent.
    /// </summary>
    public void FIreVideoEvent(int index, string currency, int amount) =>
        ReportOrKeep(VideoWatched, Fill(AdFlow.IsActivatedFromMatchLoss ? videoDayAfterLoss : videoDay, index, currency, amount));

    public void FireVideoReward(string key) => Report(VideoWatched, key);
    public void FIreVideoGachaEvent(string key) => ReportIfUp(VideoWatched, key);
    public void FIreBackruptVideoEvent() => ReportIfUp(VideoWatched, _BankruptVideoKey);
    public void FIreBackruptVideoEvent(string key, string value) => ReportIfUp(VideoWatchedFor, key, value);
    public void FireVideoRewardForSpinWheel() => ReportIfUp(VideoWatched, evcSpinWheelAgainKey);
    public void FireCompRVShow() => Report(VideoWatched, compRVKey);
    public void FireRvForPwrupTS(int index) => Report(TrickShotVideoWatched, Fill(keyRVPwrUpTs, index));
    public void FireRvForCheckPointTS(int index) => Report(TrickShotVideoWatched, Fill(keyRVCheckPointTs, index));
    public void FireVideoRewardStart(string key) => Report(VideoStarted, key);

    /// <summary>
    /// The key is chosen before Report runs, so an unlisted type throws before anything is written,
    /// even while the service is down. A new enum member needs an arm here.
    /// </summary>
    public void FireVideoRewardButtonSeen(VideoRewardButtonSeenType type) => Report(VideoButtonSeen, type switch
    {
        VideoRewardButtonSeenType.FreeAdsCoin => keyVideoRewardFreeAdsButtonSeen,
        VideoRewardButtonSeenType.FreeAdsCash => keyVideoRewardFreeAdsCashButtonSeen,
        VideoRewardButtonSeenType.FreeAdsCoinAfterLoss => keyVideoRewardFreeAdsButtonSeenAfterLoss,
        VideoRewardButtonSeenType.FreeAdsCashAfterLoss => keyVideoRewardFreeAdsCashButtonSeenAfterLoss,
        VideoRewardButtonSeenType.SpinAgain => keySpinAgainButtonSeen,
        VideoRewardButtonSeenType.Bankrupt => keyBankruptButtonSeen,
        VideoRewardButtonSeenType.DoubleUpDaily => keyDoubleUpDailyButtonSeen,
        VideoRewardButtonSeenType.MysteryUnlock => keyMysteryUnlockButtonSeen,
        VideoRewardButtonSeenType.ChestTimeSkip => keyChestTimeSkipButtonSeen,
        VideoRewardButtonSeenType.ParallelChestUnlock => keyParallelChestUnlockButtonSeen,
        VideoRewardButtonSeenType.TrickShot => keyTrickShotRVDoubleUp,
        VideoRewardButtonSeenType.LevelUp => keyLevelUpRVDoubleUp,
        VideoRewardButtonSeenType.QueenChest => keyQueenChestRVDoubleUp,
        VideoRewardButtonSeenType.Goals => keyGoalsButtonSeen,
        VideoRewardButtonSeenType.FreeRewardSkip => keyFreeRewardSkip,
        VideoRewardButtonSeenType.SpinWheelDoubleUp => keySpinWheelDoubleUp,
        _ => throw Invalid(type),
    });
}
