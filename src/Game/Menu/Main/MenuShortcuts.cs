using Material.Icons;

namespace Strivane.Game;

/// <summary>The small buttons in the upper right corner of the main screen's pages: offers, the invitation, and the inbox.</summary>
public sealed class MenuShortcuts : Row
{
    // The pictures that the configuration chooses from for the low-price pack.
    static readonly string[] iconRs9Pack = ["coins-2", "coins-4", "cash-2", "gift-box"];

    public readonly IconButton mBtnStrikerOffer, mBtnRs10, mBtnStarterPack, m_ReferAndEarn, btnInbox;
    public readonly Badge inboxBadge;

    readonly Image packIcon;

    public MenuShortcuts() : base("Shortcuts")
    {
        (Gap, Place) = (14, Place.TopRight(-20, -62, 0, 84));
        mBtnStrikerOffer = Put("BtnStrikerOffer", "striker-peacock", static () => Built.Offer(0, PriorityPanelState.PanelStrikerOffer));
        mBtnRs10 = Put("BtnRs10", iconRs9Pack[0], static () => Canvas.OnClickRs10());
        mBtnStarterPack = Put("BtnStarterPack", "pack-starter", static () => Canvas.OnClickStarterPack());
        m_ReferAndEarn = Put(new IconButton("Ref&Earn", MaterialIconKind.AccountPlus), static () => Canvas.OnReferAndEarnClick());
        btnInbox = Put(new IconButton("BtnInbox", MaterialIconKind.Email), static () => Canvas.OnClickInbox());
        (inboxBadge, packIcon) = (btnInbox.Add(Badge.News()), mBtnRs10.FindDown<Image>()!);
    }

    static IntroSceneCanvas Canvas => App.Current.Get<IntroSceneCanvas>();
    static AppJSONData Configuration => GameManager.Instance.dataManager.appJSONData;

    public void Refresh()
    {
        mBtnStrikerOffer.Active = Built.Has(PriorityPanelState.PanelStrikerOffer) && IntroSceneCanvas.StrikerOfferEnd() > App.Now;
        m_ReferAndEarn.Active = Built.Has(PriorityPanelState.PanelReferAndEarn) && Configuration.refer_earn.is_On_Off != 0;
        btnInbox.Active = Built.Has(PriorityPanelState.PanelInbox);
        SetInboxBadge();
        CheckForRs10Pack();
    }

    /// <summary>Shows the button of the pack that suits the player, if one does.</summary>
    public void CheckForRs10Pack()
    {
        var (hub, owned) = (GameManager.Instance, !IAPStatusHelper.IsAllPackActive());
        var sells = Configuration.settings.starter_pack == 1 && hub.isFetchedStarterPack && hub.isFetchedEquipment;
        var lowPrice = !owned && Configuration.settings.rs10Country.Contains(hub.dataManager.PlayerProfileData.ipCountry);
        var moreToBuy = IAPStatusHelper.IsOnlyStarterPackPurchased() || !(IAPStatusHelper.IsNoPackActive() || IAPStatusHelper.IsCombo3Purchased());
        mBtnRs10.Active = sells && lowPrice && Built.Has(MainMenuUIPanelState.Rs10Panel);
        mBtnStarterPack.Active = sells && !lowPrice && moreToBuy && Built.Has(PriorityPanelState.StarterPackPanel);
        UpdateRs10PackIcon();
    }

    protected override void OnWake() => InboxManager.Instance.OnBadgeFlagUpdate.Add(this, SetInboxBadge);

    void SetInboxBadge() => inboxBadge.Active = InboxManager.Instance.CheckInboxBadge(Inbox.InboxBadgeType.All);

    void UpdateRs10PackIcon() => packIcon.Picture = iconRs9Pack.ElementAtOrDefault(Configuration.offer.packRs9) ?? iconRs9Pack[0];

    IconButton Put(string name, Picture picture, Action enter)
    {
        var button = Put(new IconButton(name, MaterialIconKind.Gift, Palette.Danger) { Sign = null }, enter);
        button.Find("Face")!.Add(new Image("Picture") { Picture = picture, Place = Place.At(0, 0, 68, 68) });
        return button;
    }

    IconButton Put(IconButton button, Action enter)
    {
        (button.Place, button.Active) = (Place.At(0, 0, 84, 84), false);
        button.Clicked.Add(this, enter);
        return Add(button);
    }
}
