using static Strivane.Game.FirebaseConstants;

namespace Strivane.Game;

// What the ladders' videos pay. Each call waits in the offline queue until it is answered.
public partial class SessionManager
{
    /// <summary>Claims a tier of coins. Without a login they stay on this machine.</summary>
    /// <param name="answer">Told what was paid, 0 on a failure; not told without a login.</param>
    public void MenuAdsClaimRequest(int claimedIndex, Action<int> answer)
    {
        if (HasLogin) ClaimVideo(VideoLadder.Coins, claimedIndex, answer);
        else
        {
            Profile.offlineCoins += VideoLadder.Coins.Table.values.ElementAtOrDefault(claimedIndex)?.price ?? 0;
            Data.SavePlayerProfile();
        }
    }

    public void MenuAdsCashClaimRequest(int claimedIndex, Action<int> answer)
    {
        if (HasLogin) ClaimVideo(VideoLadder.Cash, claimedIndex, answer);
    }

    /// <summary>Shortens the waiting time of the ladder "coins" or "cash"; answers null when it fails.</summary>
    /// <param name="queued">A replay's entry of the queue.</param>
    public void SkipFreeRewardTimer(string type, float reduceHour, Action<SkipTimerEncapsulator?> answer, OfflineDataElement? queued = null)
    {
        var call = new Call(NetworkConstant.skipFreeRewardTimer)
        {
            ["type"] = type,
            ["reduceHour"] = reduceHour,
            Toast = true,
            Queued = queued ?? new() { Tag = $"{NetworkConstant.skipFreeRewardTimer}_{type}", Id = type, Reward = Call.NewKey() },
        };
        call.Send(this, ForThisAccount<SkipTimerEncapsulator?>(skipped =>
        {
            if (skipped != null) OnSkipFreeRewardTimer(skipped.d);
            else RequestMenuAds();
            answer(skipped);
        }));
    }

    void ClaimVideo(VideoLadder ladder, int index, Action<int> answer) => new Call(ladder.ClaimPath)
    {
        ["currentIndex"] = index,
        Toast = true,
        Queued = new() { Tag = $"{ladder.ClaimPath}_{index}", Id = $"{index}" },
    }.Send(this, ForThisAccount<WatchVideoEncapsulator?>(claim =>
    {
        if (claim != null) MenuAdsClaimCallback(ladder, claim.d);
        else
        {
            // The server may have paid, and only its answer be lost.
            RequestMenuAds();
            GetCurrency();
        }
        answer(claim?.d.earned ?? 0);
    }));

    void MenuAdsClaimCallback(VideoLadder ladder, WatchVideoData claim)
    {
        var isCash = claim.cash != 0;
        ladder.Table.Update(claim);
        var due = (float)App.Time * 1000 + claim.timer;
        if (ladder.IsCash) Data.menuAdsCashTimer = due;
        else Data.menuAdsTimer = due;
        Data.SaveMenuAdsJson();
        Data.TakeBalances(isCash ? -1 : claim.coins, isCash ? claim.cash : -1);

        if (ladder.Table.values.ElementAtOrDefault(claim.currentIndex - 1) is { } tier)
            Reports.FIreVideoEvent(claim.currentIndex, isCash ? "cash" : "coins", tier.price);
        var (key, keyAfterLoss) = isCash
            ? (evcFreeGiftAdsCashKey, evcFreeGiftAdsCashAfterLossKey)
            : (evcFreeGiftAdsKey, evcFreeGiftAdsAfterLossKey);
        var source = (AdFlow.IsActivatedFromMatchLoss ? keyAfterLoss : key) + claim.currentIndex;
        if (isCash) Reports.FireEarnCash(source, claim.earned);
        else Reports.FireEarnCoins(source, claim.earned);
        StrivaneAllEvents.virtualCurrencyReceived(
            "Session manager", "gift_add_rewards_claim", isCash ? "cash" : "coin", claim.earned, key + claim.currentIndex);
    }

    void OnSkipFreeRewardTimer(SkipTimerData skipped)
    {
        var ladder = VideoLadder.Of(skipped.type);
        if (ladder == null)
        {
            App.Log.Info("Error: Unable to increment counter for skip video watched, because type is neither coins nor cash");
            return;
        }
        ladder.Skips++;
        var left = skipped.rewardDetails.resetTime - GameUtility.ToEpochTime(GameUtility.UtcNow);
        ladder.Table.timer = (int)Math.Clamp(left, 0, int.MaxValue);

        // That went by this machine's clock; the table says it by the server's.
        RequestMenuAds();
    }
}
