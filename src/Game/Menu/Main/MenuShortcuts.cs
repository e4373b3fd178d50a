/*
 * Builds a row of buttons in the constructor and afterwards switches only their visibility, the
 * badge and one picture. Refresh brings all of it up to date. The handlers added in OnWake repeat
 * just the part an event touches: inbox news reruns the badge, while inventory, store and purchase
 * news rerun the choice of pack. The invitation and the striker offer have no handler here, so
 * they change only through Refresh.
 */
using Material.Icons;

namespace Strivane.Game;

/// <summary>The small buttons in the upper right corner of the main screen's pages: offers, the invitation, and the inbox.</summary>
public sealed class MenuShortcuts : Row
{
    public readonly StrikerOfferButton mBtnStrikerOffer;
    public readonly IconButton mBtnRs10, mBtnStarterPack, m_ReferAndEarn, btnInbox;
    public readonly Badge inboxBadge;

    readonly Image packIcon;

    public MenuShortcuts() : base("Shortcuts")
    {
        Gap = 14;
        Place = Place.TopRight(-20, -62, 0, 84);
        mBtnStrikerOffer = Add(new StrikerOfferButton());
        mBtnRs10 = Put("BtnRs10", "pack-combo", static () => Canvas.OnClickRs10());
        mBtnStarterPack = Put("BtnStarterPack", "pack-starter", static () => Canvas.OnClickStarterPack());
        m_ReferAndEarn = Put(new IconButton("Ref&Earn", MaterialIconKind.AccountPlus), static () => Canvas.OnReferAndEarnClick());
        btnInbox = Put(new IconButton("BtnInbox", MaterialIconKind.Email), static () => Canvas.OnClickInbox());
        m_ReferAndEarn.Purpose = "_Invite a friend";
        mBtnRs10.Purpose = mBtnStarterPack.Purpose = "_Starter pack";
        inboxBadge = btnInbox.Add(Badge.News());
        // Finds the picture that Put hung under the button's face, so this must come after Put.
        // UpdateRs10PackIcon later swaps it for the low-price one.
        packIcon = mBtnRs10.FindDown<Image>()!;
    }

    /// <summary>
    /// Looked up at each click, so building the row doesn't need the canvas.
    /// </summary>
    static IntroSceneCanvas Canvas => App.Current.Get<IntroSceneCanvas>();
    static AppJSONData Configuration => GameManager.Instance.dataManager.appJSONData;

    public void Refresh()
    {
        mBtnStrikerOffer.UpdateIcon();
        m_ReferAndEarn.Active = ReferAndEarnButton.IsOffered;
        SetInboxBadge();
        CheckForRs10Pack();
    }

    /// <summary>Shows the button of the pack that suits the player, if one does.</summary>
    public void CheckForRs10Pack()
    {
        var hub = GameManager.Instance;
        var lowPrice = StarterPacks.IsLowPriceOffered;
        var isFetched = hub.isFetchedStarterPack && hub.isFetchedEquipment;
        // Until both fetches are done and the store is ready, neither pack shows; the handlers
        // from OnWake ask again later.
        var sells = Configuration.settings.starter_pack == 1 && isFetched && IPurchaseService.Instance.IsReady;
        // With no pack active this is false, unless the starter pack is the only purchase. With
        // one active, it stays true until combo 3 is bought.
        var moreToBuy = IAPStatusHelper.IsOnlyStarterPackPurchased()
            || !(IAPStatusHelper.IsNoPackActive() || IAPStatusHelper.IsCombo3Purchased());
        // The price decides between the two, so they never show together. Only the starter button
        // also depends on moreToBuy.
        mBtnRs10.Active = sells && lowPrice;
        mBtnStarterPack.Active = sells && !lowPrice && moreToBuy;
        UpdateRs10PackIcon();
    }

    protected override void OnWake()
    {
        InboxManager.Instance.OnBadgeFlagUpdate.Add(this, SetInboxBadge);
        SocketEquipment.Instance.InventoryChanged.Add(this, CheckForRs10Pack);
        IPurchaseService.Instance.Ready.Add(this, CheckForRs10Pack);
        SessionManager.Instance.onIapSuccessful.Add(this, CheckForRs10Pack);
    }

    void SetInboxBadge() => inboxBadge.Active = InboxManager.Instance.CheckInboxBadge(Inbox.InboxBadgeType.All);

    void UpdateRs10PackIcon() => packIcon.Picture = StarterPacks.LowPricePicture;

    IconButton Put(string name, Picture picture, Action enter)
    {
        var button = Put(new IconButton(name, MaterialIconKind.Gift, Palette.Danger) { Sign = null }, enter);
        button.Find("Face")!.Add(new Image("Picture") { Picture = picture, Place = Place.At(0, 0, 68, 68) });
        return button;
    }

    IconButton Put(IconButton button, Action enter)
    {
        button.Place = Place.At(0, 0, 84, 84);
        button.Clicked.Add(this, enter);
        return Add(button);
    }
}
