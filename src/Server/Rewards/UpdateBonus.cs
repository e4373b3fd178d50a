/*
 * Pays a sum of coins once for a released version to players whose Since lies before its release.
 * IsDue holds the rule for both sides: Describe shows the reward in the profile, while Claim tests
 * it again, notes the version as claimed and pays.
 */
namespace Strivane.Server;

/// <summary>A thank-you for each new version, once, for those who played before it was released.</summary>
sealed class UpdateBonus(GameServer server) : Feature(server)
{
    static Release Latest => Tables.Read<Release>("rules", "updateBonus");

    public override void Open() => Post("/claim_whats_new_popup", Claim);

    public static void Describe(Dictionary<string, object?> profile, Player player)
    {
        profile["canLastClaim"] = IsDue(player);
        profile["claimReward"] = new { reward = IsDue(player) ? Latest.Coins : 0, type = 0 };
    }

    /// <summary>
    /// Only the last claimed version is remembered, so a new Version in the rules makes the bonus
    /// due again.
    /// </summary>
    static bool IsDue(Player player) => player.Since < Latest.Released && player.LastClaimVersion != Latest.Version;

    static object Claim(Player player, Form form)
    {
        if (!IsDue(player)) throw new Refused("no bonus is due");
        player.LastClaimVersion = Latest.Version;
        player.Pay("update bonus", Latest.Coins);
        return new { lastClaimVersion = Latest.Version, coins = Live.Coins, cash = 0 };
    }

    sealed record Release(string Version, DateTime Released, int Coins);
}
