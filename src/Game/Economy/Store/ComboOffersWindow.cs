/*
 * Lists the offers open to the player, or a note if there are none. SetPanelData builds the list
 * anew from the present state each time: on showing, after a purchase and when the limited offer
 * runs out. The starter pack's own event leads elsewhere, to a screen or popup that confirms the
 * purchase.
 */
namespace Strivane.Game;

/// <summary>The store's page of offers: the packs that are sold once, and the time-limited one.</summary>
public sealed class ComboOffersWindow : Node
{
    readonly OfferShelf mOffers;
    readonly EmptyNote mNoOffersAvailable;

    public ComboOffersWindow() : base("ComboOfferWindow")
    {
        Add(mOffers = new OfferShelf("Offers", OfferStrip.High, leastCard: 340) { Fades = true });
        Add(mNoOffersAvailable = new EmptyNote("NoOffersAvailable", "gift", "_No offers just now"));
    }

    protected override void OnShow()
    {
        SocketStarterPack.Instance.OnStarterPackPurchased.AddWhileShown(this, StarterPackPurchased);
        SessionManager.Instance.onIapSuccessful.AddWhileShown(this, SetPanelData);
        SetPanelData();
        mOffers.Offset = 0;
        App.Settings.Set(Constant.LimitedTimeOfferShown, 1);
        ItroGameController.GetInstance()?.uiMainMenuFooter.SetStoreBadge();
    }

    void SetPanelData()
    {
        mOffers.Content.DestroyChildren();
        var isRunning = LimitedTimeOffer.IsRunning;
        var pack = LimitedTimeOffer.Pack;
        // The pack can be null even while the offer runs. When it expires, the whole list is
        // rebuilt, this cell included.
        if (isRunning && pack != null) mOffers.Put(new StoreCellLimitedTimeOffer(pack)).OnOfferExpire.Add(this, _ => SetPanelData());
        // A running limited offer brings in the one-time packs even if the settings turn them off.
        // Owning the pack that hides them all removes only those, not the limited offer above.
        var hasPacks = isRunning || GameManager.Instance.dataManager.appJSONData.settings.starter_pack != 0;
        if (hasPacks && !IAPStatusHelper.ShouldHideAllPacks())
        {
            if (StarterPacks.LowPriceStrip() is { } lowPrice) mOffers.Put(lowPrice);
            foreach (var strip in StarterPacks.Strips(3, 2, 1)) mOffers.Put(strip);
        }
        // Counted last, after each kind of offer has had its chance to be added.
        mNoOffersAvailable.Active = mOffers.Content.Children.Count == 0;
    }

    void StarterPackPurchased()
    {
        if (SessionManager.Instance.StoreClass.d.type == StoreData.LowPricePack)
        {
            var navigator = App.Get<LoadUnloadOnlineModePannel>();
            navigator.OnlineTransitionToState(MainMenuUIPanelState.Rs10PurchaseSuccessfull, isblackBgOn: false, argFlash: true);
        }
        else PopupPriority.Offer(100, PriorityPanelState.StarterPackPurchaseSuccessful, PopupAnimationType.Flash);
    }
}
