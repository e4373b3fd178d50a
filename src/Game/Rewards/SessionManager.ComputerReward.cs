namespace Strivane.Game;

public sealed partial class SessionManager
{
    /// <summary>Claims what a victory over a level of the computer gives for a video; answers null when it fails.</summary>
    /// <param name="match">Any name that no other match has: each is paid by itself.</param>
    public void RVLocalRewardRequest(string type, string match, Action<Wallet?> answer) => new Call(NetworkConstant.rvLocalReward)
    {
        ["bLevel"] = type,
        Toast = true,
        Queued = new() { Tag = $"{NetworkConstant.rvLocalReward}_{type}", Id = "0", Type = type, Reward = match },
    }.Send(this, ForThisAccount<Wallet?>(wallet =>
    {
        // The player may have left the result by now.
        if (wallet != null)
        {
            TakeComputerReward(wallet);
            Reports.FireCompClaimReward(Profile.level);
        }
        answer(wallet);
    }));

    internal static void TakeComputerReward(Wallet wallet)
    {
        if (Profile.computerVideosLeft > 0) Profile.computerVideosLeft--;
        Data.TakeBalances(wallet.d.coins, wallet.d.cash);
    }
}
