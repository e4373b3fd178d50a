namespace Strivane.Game;

/// <summary>Shows one day's share of the every-day offer.</summary>
public sealed class PanelEveryDayOfferReward : ThankYouPanel
{
    (int Coins, int Cash) share;

    public static void Announce(int earned, int daysClaimed, bool isCoins)
    {
        const PriorityPanelState state = PriorityPanelState.PanelEveryDayOfferReward;
        (PopupPriority.Instance?.GetPopUpOfType(state) as PanelEveryDayOfferReward)?.Setup(earned, daysClaimed, Constant.EveryDayOfferMaxDays, isCoins);
        Built.Offer(4, state);
    }

    public void Setup(int earned, int daysClaimed, int totalDays, bool isCoins)
    {
        var terms = LocalizationManager.Instance;
        share = isCoins ? (earned, 0) : (0, earned);
        Sheet.Title = terms.GetTerm("_EVERY DAY {0} OFFER", isCoins ? "COIN" : "CASH");
        Sheet.Show(new("pack-weekend", Share.Coins(share.Coins), Share.Cash(share.Cash)));
        Sheet.Line = terms.GetTerm("_{0}/{1} Days Claimed", $"{daysClaimed}", $"{totalDays}");
    }

    protected override void OnClickOk() => DeactivatePopup();

    void DeactivatePopup()
    {
        if (Closing) return;
        var data = GameManager.Instance.dataManager;
        data.PlayerProfileData.weekendReward = null;
        data.SavePlayerProfile();
        Sheet.Fly(share.Coins, share.Cash);
        SessionManager.Instance.GetCurrency();
        Close();
    }
}
