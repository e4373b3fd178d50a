using System.Numerics;

namespace Strivane.Game;

// What the server gives to a player who has run out of coins, and to one who has updated the game.
public partial class SessionManager
{
    readonly OpenKeys updateKeys = new(), rescueKeys = new();
    bool isClaimingUpdate;

    /// <summary>The server has been asked for coins. Asked twice, it would refuse the second time, and hide the gift.</summary>
    bool isPleading;

    /// <summary>The player has had today's gift and today's coins for a video. Once the day may be over, only the server knows.</summary>
    internal bool IsRescueUsedUp => Profile.bankrupt > 1 && GameUtility.UtcNow < dayEnds;

    /// <summary>The reward for the update has been paid.</summary>
    public Signal onUpdateRewardSuccessful { get; } = new();

    /// <summary>
    /// Asks for coins to go on with, or for more of them after a video. The caller reads the answer, a failed one too.
    /// </summary>
    public void BankRuptAPI(bool isVideo, Action<Reply> answer)
    {
        const string path = NetworkConstant.bankrupt;
        if (!isVideo)
        {
            if (isPleading || OfflineDataHandler.Instance.ClaimAgain(path)) return;
            isPleading = true;
        }
        var take = ForThisAccount<Reply>(reply =>
        {
            // Without an answer the server may have paid all the same.
            if (!reply.Succeeded) GetCurrency();
            else if (reply.Read<BankruptResponse>()?.d is { reward: > 0, coins: > 0 } grant) Data.TakeBalances(grant.coins);
            answer(reply);
        });
        new Call(path)
        {
            ["video"] = isVideo ? 1 : null,
            Toast = true,
            Key = isVideo ? Call.NewKey() : rescueKeys.For(path),
            Queued = isVideo ? new() { Tag = path, Id = "1" } : null,
        }.Send(this, reply =>
        {
            if (!isVideo)
            {
                isPleading = false;
                rescueKeys.Settle(path, reply);
            }
            take(reply);
        });
    }

    /// <summary>Claims the reward for the update, which then flies from a point of the canvas to the header.</summary>
    public void ClaimUpdateReward(Vector2 argStartPos, int reward)
    {
        const string path = NetworkConstant.claimUpdateReward;
        if (isClaimingUpdate) return;
        isClaimingUpdate = true;
        var take = ForThisAccount<UpdateRewardJson?>(answer => ClaimUpdateRewardCallback(answer, argStartPos, reward));
        new Call(path) { Toast = true, Key = updateKeys.For(path) }.Send(this, reply =>
        {
            isClaimingUpdate = false;
            updateKeys.Settle(path, reply);
            take(IsAccepted(reply) ? reply.Read<UpdateRewardJson>() : null);
        });
    }

    void ClaimUpdateRewardCallback(UpdateRewardJson? answer, Vector2 tempStartPosOfAnim, int rewardAmt)
    {
        if (answer == null) return;
        var isCash = answer.d.cash != 0;
        if (isCash) Profile.cash = answer.d.cash;
        else Profile.coins = answer.d.coins;
        CoinAnimator.Instance.FlyReward(tempStartPosOfAnim, coins: isCash ? 0 : rewardAmt, cash: isCash ? rewardAmt : 0);
        Profile.canLastClaim = false;
        Data.SavePlayerProfile();
        onUpdateRewardSuccessful.Raise();
    }
}
