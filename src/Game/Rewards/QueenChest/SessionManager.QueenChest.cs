using static Strivane.Game.FirebaseConstants;

namespace Strivane.Game;

// Claiming the queen chest.
public partial class SessionManager
{
    readonly OpenKeys queenKeys = new();
    bool isClaimingQueenChest;

    /// <summary>A claim had no answer. Asked again with its key, the server tells that chest again, so that it is still opened.</summary>
    public bool MissesQueenChest => queenKeys.IsOpen(NetworkConstant.claimQueenChestbox);

    public void ClaimQueenChestbox()
    {
        const string path = NetworkConstant.claimQueenChestbox;
        if (!GameUtility.IsInMenu || !CanCall || isClaimingQueenChest) return;
        isClaimingQueenChest = true;
        var take = ForThisAccount<ClaimQueenChestbox?>(ClaimQueenChestboxCallback);
        new Call(path) { Key = queenKeys.For(path) }.Send(this, reply =>
        {
            isClaimingQueenChest = false;
            queenKeys.Settle(path, reply);
            take(IsAccepted(reply) ? reply.Read<ClaimQueenChestbox>() : null);
        });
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
        // The popup takes this back when it opens: a game that ends before that shows the chest at its next start.
        App.Settings.Set(Constant._CanShowQueenChestClaim, 1);
        if (Panel is MainMenuUIPanelState.MainMenuScreen or MainMenuUIPanelState.OnlineSelectModePanel)
            PopupPriority.Offer(7, PriorityPanelState.PanelQueenChestClaim);
    }

    static void ReportChest(Action<string, long> earn, string source, string currency, int amount)
    {
        if (amount <= 0) return;
        earn(source, amount);
        StrivaneAllEvents.virtualCurrencyReceived("Session manager", "Chest open", currency, amount, earncashQueenChestKey);
    }
}
