/*
 * Leads a tap through its checks in order: a connection, a spin wheel that agrees to close, then
 * an account that is no guest's. Only after these is the panel asked of PopupPriority; a guest is
 * sent to the login first, and OnLogingComplete goes on from there. What the button shows comes
 * from the configuration at each OnShow.
 */
using Material.Icons;
using static Strivane.Game.FirebaseManager;

namespace Strivane.Game;

/// <summary>A small button that says what an invitation brings, and leads to it. It is there while the configuration offers that.</summary>
public sealed class ReferAndEarnButton : Node
{
    const int Priority = 100;

    readonly ReferralRedirectType redirectType;
    readonly SecondaryButton button;

    public ReferAndEarnButton(ReferralRedirectType redirectType) : base("ReferAndEarnButton")
    {
        this.redirectType = redirectType;
        Place = Place.At(0, 0, 212, 72);
        Add(button = new SecondaryButton("BtnRefer") { Sign = MaterialIconKind.AccountPlus }).Clicked.Add(this, ClickReferAndEarn);
    }

    public static bool IsOffered => CReferralManager.m_ReferEarnBackendData.is_On_Off != 0;

    static GameManager Hub => GameManager.Instance;

    public void ClickReferAndEarn()
    {
        if (!Needs.Internet()) return;
        if (FindUp<PriorityPanel>() is { State: PriorityPanelState.SpinWheel } wheel)
        {
            // It may refuse: while it turns, its prize is still to be shown.
            wheel.OnClickBack();
            // A wheel that is still active and not closing has refused, so the tap ends here.
            if (wheel is { Active: true, Closing: false }) return;
        }
        if (Hub.dataManager.PlayerProfileData.loginType == LoginType.GuestLogin)
        {
            // Earlier listeners go first, so a guest who taps twice gets the panel once. The new
            // one is registered under Hub and is static, so it doesn't depend on this button.
            Hub.onLogingComplete.Clear();
            Hub.onLogingComplete.Add(Hub, OnLogingComplete);
            Hub.mFromReferEarn = true;
            PopupPriority.Offer(Priority, PriorityPanelState.LoginRequiredScreen);
            return;
        }
        Hub.firebaseManager.FireReferTap(redirectType);
        ReferAndEarnPannel.RedirectType = redirectType;
        PopupPriority.Offer(Priority, PriorityPanelState.PanelReferAndEarn);
    }

    protected override void OnShow()
    {
        var offer = CReferralManager.m_ReferEarnBackendData;
        // Only the inner button is switched; this node stays as it is.
        button.Active = IsOffered;
        button.ShowPrice(offer.currency_Type == 0 ? "coin" : "cash", $"{offer.reward_amount}");
    }

    static void OnLogingComplete(bool isSignedIn)
    {
        if (isSignedIn) PopupPriority.Offer(Priority, PriorityPanelState.PanelReferAndEarn);
    }
}
