/*
 * Holds two views, a sheet for the popular pack and a popup with a strip for each pack on offer,
 * and shows one of them at a time. OnShow chooses by the hub's _isStarterPackClicked and then
 * clears it, so the next opening shows the list unless the flag is set again. Leaving by cross or
 * back raises the game-over delegate. A purchase doesn't raise it here but queues the success
 * panel, which does so itself outside the menu.
 */
namespace Strivane.Game;

/// <summary>Offers the starter packs: the popular one when the menu's button asked for it, all of them after a match.</summary>
public sealed class StarterPackPanel : PriorityPanel
{
    readonly BuyButton btnBuyPopular = new(Palette.Primary, "BtnBuyPopular") { TextSize = 56 };
    readonly OfferSheet popular;
    readonly Popup all;

    public StarterPackPanel()
    {
        Add(popular = new OfferSheet("_Starter pack", btnBuyPopular) { Name = "ImgPopularPanelBg", Active = false });
        Add(all = new Popup("ImgAllPanelBg", "_Starter packs", ribbonHeight: 128)
        {
            Active = false,
            Body = { Gap = 24, Least = OfferStrip.Least, FillsLastRow = true },
        });
        popular.Close!.Clicked.Add(this, OnClickBack);
        all.Close!.Clicked.Add(this, OnClickBack);
    }

    static GameManager Hub => GameManager.Instance;

    protected internal override void OnClickBack()
    {
        // Without a PopupPriority the comparison is null == true, which is false, so the panel can
        // still close. The check on Closing keeps a second press from raising the delegate again.
        if (Closing || PopupPriority.Instance?._IapLoadingScreen.IsScreenOpen() == true) return;
        Close(PopupAnimationType.Flash);
        Hub._DelegateOnGameOverComplete.Raise();
    }

    protected override void OnShow()
    {
        Sound_handler.Instance.Stop_GameWinner();
        SocketStarterPack.Instance.OnStarterPackPurchased.AddWhileShown(this, StarterPackPurchased);
        // If the server's list has no pack at the popular position, even a click on the menu's
        // button leads to the list of all.
        if (Hub._isStarterPackClicked && StarterPacks.At(StarterPacks.Popular) is { } pack) SetPopularPanelData(pack);
        else SetAllPanelData();
        Hub._isStarterPackClicked = false;
    }

    protected override void OnHide()
    {
        popular.Active = all.Active = false;
    }

    void SetPopularPanelData(StarterPack pack)
    {
        popular.Show(StarterPacks.GoodsOf(StarterPacks.Popular));
        btnBuyPopular.Sell(pack.id);
        popular.Active = true;
    }

    void SetAllPanelData()
    {
        // The panel can be shown again, so the strips of the last time go before new ones are
        // built.
        all.Body.DestroyChildren();
        foreach (var strip in StarterPacks.Strips(0, 1, 2, 3)) all.Body.Add(strip);
        all.WideWidth = all.Body.Children.Count > 1 ? OfferStrip.TwoInPopup : 0;
        if (all.Body.Children.Count == 0) all.Say("_No offers just now");
        all.Active = true;
    }

    void StarterPackPurchased()
    {
        PopupPriority.Offer(100, PriorityPanelState.StarterPackPurchaseSuccessful, PopupAnimationType.Flash);
        Close(PopupAnimationType.Flash);
    }
}
