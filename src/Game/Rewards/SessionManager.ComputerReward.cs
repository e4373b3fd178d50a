namespace Strivane.Game;

public sealed partial class SessionManager
{
    /// <summary>Claims what a victory over a level of the computer gives for a video; answers null when it fails.</summary>
    /// <param name="match">Any name that no other match has: each is paid by itself.</param>
    public void RVLocalRewardRequest(string type, string match, Action<Wallet?> answer) => new Call(NetworkConstant.rvLocalReward)
    {
        ["bLevel"] = type,
        Toast = true,
        Queued = ComputerReward(type, match),
    }.Send(this, ForThisAccount<Wallet?>(wallet =>
    {
        // The player may have left the result by now.
        if (wallet != null)
        {
            TakeComputerReward(wallet);
            if (GameUtility.IsInMenu) HttpRequestHandler.onAnswerLost.Raise(); // the menu's profile has counted this video already
            Reports.FireCompClaimReward(Profile.level);
        }
        answer(wallet);
    }));

    /// <summary>A video has been watched for this reward, and the server has yet to answer.</summary>
    public static bool IsComputerRewardOwed(string type, string match) =>
        OfflineDataHandler.Instance.IsDuplicateEntry(ComputerReward(type, match));

    static OfflineDataElement ComputerReward(string type, string match) =>
        new() { Tag = $"{NetworkConstant.rvLocalReward}_{type}", Id = "0", Type = type, Reward = match };

    internal static void TakeComputerReward(Wallet wallet)
    {
        if (Profile.computerVideosLeft > 0) Profile.computerVideosLeft--;
        Data.TakeBalances(wallet.d.coins, wallet.d.cash);
    }
}
