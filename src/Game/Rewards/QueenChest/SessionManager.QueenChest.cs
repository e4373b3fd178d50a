using static Strivane.Game.FirebaseConstants;

namespace Strivane.Game;

// Claiming the queen chest.
public partial class SessionManager
{
    public void ClaimQueenChestbox()
    {
        if (IsInMenu && CanCall)
            new Call(NetworkConstant.claimQueenChestbox).Send(this, ForThisAccount<ClaimQueenChestbox?>(ClaimQueenChestboxCallback));
    }

    void ClaimQueenChestboxCallback(ClaimQueenChestbox? claim)
    {
        if (claim == null)
        {
            // The server may have paid, and only its answer be lost.
            GetProfile();
            return;
        }
        Data.claimQueenChestbox = claim;
        Data.SaveClaimQueenChestbox();
        Profile.queenCount = claim.d.queenCount;
        Data.TakeBalances(claim.d.coins, claim.d.cash);
        ReportChest(Reports.FireEarnCoins, evcQueenChestKey, "coin", claim.d.eCoins);
        ReportChest(Reports.FireEarnCash, earncashQueenChestKey, "cash", claim.d.eCash);
        if (Panel is MainMenuUIPanelState.MainMenuScreen or MainMenuUIPanelState.OnlineSelectModePanel)
            Built.Offer(7, PriorityPanelState.PanelQueenChestClaim);
        else
            App.Settings.Set(Constant._CanShowQueenChestClaim, 1);
    }

    static void ReportChest(Action<string, long> earn, string source, string currency, int amount)
    {
        if (amount <= 0) return;
        earn(source, amount);
        StrivaneAllEvents.virtualCurrencyReceived("Session manager", "Chest open", currency, amount, earncashQueenChestKey);
    }
}
