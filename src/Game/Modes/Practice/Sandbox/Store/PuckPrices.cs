namespace Strivane.Game.Modes.Practice;

/// <summary>What the sandbox's packs cost this player now, and the one way to buy them.</summary>
static class PuckPrices
{
    public const int PerColour = 6, FullStock = 2 * PerColour + 1;

    public static SandboxPucksConfig Stock => Profile.sandbox.pucks;
    public static int Owned => Stock.white + Stock.black + Stock.queen;
    public static string Currency => IsCash ? "cash" : "coin";

    static APIPlayerProfileData Profile => GameManager.Instance.dataManager.PlayerProfileData;
    static SBPack Prices => SandboxAPI.Instance.sandboxConfig.d.pucks_rewards_config;
    static bool IsCash => Prices.type != 0;

    public static int Of(PuckPackType pack) => pack switch
    {
        PuckPackType.WHITE => Prices.wp,
        PuckPackType.BLACK => Prices.bp,
        PuckPackType.QUEEN => Prices.qp,
        _ => (1 - Stock.queen) * Prices.qp + (PerColour - Stock.white) * Prices.wp + (PerColour - Stock.black) * Prices.bp,
    };

    /// <summary>Asks the server for a pack, or tells the player that his purse is too light.</summary>
    public static bool Buy(PuckPackType pack, string reportKey)
    {
        var hub = GameManager.Instance;
        var price = Of(pack);
        if (price > (IsCash ? hub.dataManager.GetCash() : hub.dataManager.GetCoins()))
        {
            App.Current.Log.Info($"no {Currency}");
            hub.toastMsg.ShowToast(IsCash ? Constant.msgOnLowCash : Constant.msgOnLowCoin);
            return false;
        }
        if (IsCash) hub.firebaseManager.FireSpendCash(reportKey, price);
        else hub.firebaseManager.FireSpendCoins(reportKey, price);
        SandboxAPI.Instance.BuyPuck(pack);
        return true;
    }
}
