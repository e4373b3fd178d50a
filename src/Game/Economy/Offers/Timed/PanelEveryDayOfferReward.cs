/*
 * Announce fills the popup with the day's share and asks PopupPriority to show it. Whichever way
 * OK is pressed, the reward is then cleared from the profile, the share flies unless another popup
 * does that, and the currency is fetched again.
 */
namespace Strivane.Game;

/// <summary>Shows one day's share of the every-day offer.</summary>
public sealed class PanelEveryDayOfferReward : ThankYouPanel
{
    (int Coins, int Cash) share;
    /// <summary>
    /// Announce sets it after Setup, which leaves it alone.
    /// </summary>
    bool hasFlown;

    /// <param name="hasFlown">Another popup lets the share fly into the purse.</param>
    public static void Announce(int earned, int daysClaimed, bool isCoins, bool hasFlown = false)
    {
        const PriorityPanelState state = PriorityPanelState.PanelEveryDayOfferReward;
        if (PopupPriority.Instance?.GetPopUpOfType(state) is not PanelEveryDayOfferReward popup) return;
        popup.Setup(earned, daysClaimed, Constant.EveryDayOfferMaxDays, isCoins);
        popup.hasFlown = hasFlown;
        PopupPriority.Offer(4, state);
    }

    public void Setup(int earned, int daysClaimed, int totalDays, bool isCoins)
    {
        // One side is always 0: 50 earned as coins gives (50, 0), as cash (0, 50).
        share = isCoins ? (earned, 0) : (0, earned);
        Sheet.Title = Phrase.Of("_EVERY DAY {0} OFFER", Phrase.Say(isCoins ? "COIN" : "CASH"));
        Sheet.Show(new("pack-weekend", Share.Coins(share.Coins), Share.Cash(share.Cash)));
        Sheet.Line = Phrase.Of("_{0}/{1} Days Claimed", daysClaimed, totalDays);
    }

    protected override void OnClickOk() => DeactivatePopup();

    void DeactivatePopup()
    {
        var data = GameManager.Instance.dataManager;
        // Cleared and saved, so that AnnounceEveryDayReward doesn't find the same reward in the
        // profile again.
        data.PlayerProfileData.weekendReward = null;
        data.SavePlayerProfile();
        if (!hasFlown) Sheet.Fly(share.Coins, share.Cash);
        SessionManager.Instance.GetCurrency();
        Close();
    }
}
