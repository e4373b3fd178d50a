/*
 * Fills an offer sheet with the current low-price pack at each showing and puts its id on the buy
 * button. The purchase itself reports back through the signal of SocketStarterPack, which moves
 * the player on to the panel that shows what was granted.
 */
using State = Strivane.Game.MainMenuUIPanelState;

namespace Strivane.Game;

/// <summary>Offers the low-price pack.</summary>
public sealed class Rs10PanelScript : MenuPanel
{
    readonly BuyButton btnBuy = new(Palette.Primary) { TextSize = 56 };
    readonly StruckLabel txtRemovedValue = new("TxtRemovedValue", "", 38) { Color = Palette.OnMarigold, Alpha = 0.7f };
    readonly OfferSheet sheet;

    public Rs10PanelScript()
    {
        Add(sheet = new OfferSheet("_Welcome pack", btnBuy));
        btnBuy.AddToLine(txtRemovedValue, isFirst: true);
        sheet.Close!.Clicked.Add(this, OnClickBack);
    }

    protected override void OnShow()
    {
        SocketStarterPack.Instance.OnStarterPackPurchased.AddWhileShown(this, StarterPackPurchased);
        SetPanelData();
        sheet.PopIn(0.3f);
    }

    void SetPanelData()
    {
        var pack = StarterPacks.LowPrice;
        btnBuy.Active = pack != null;
        // The line is cleared when there is a pack, since an earlier showing may have left the
        // message in it.
        sheet.Line = pack == null ? "_No offers just now" : "";
        if (pack == null) return;
        sheet.Show(StarterPacks.GoodsOf(pack));
        txtRemovedValue.Text = $"{Phrase.Of("Rs")} {Constant.ViewFormatPrize(pack.packValue)}";
        btnBuy.Sell(pack.id);
    }

    void StarterPackPurchased() => Navigator.OnlineTransitionToState(State.Rs10PurchaseSuccessfull, isblackBgOn: false, argFlash: true);

    /// <summary>
    /// The back key does nothing while the purchase's loading screen is open.
    /// </summary>
    protected override void OnBackKey()
    {
        if (!PopupPriority.Instance!._IapLoadingScreen.IsScreenOpen()) FadeTo(State.MainMenuScreen);
    }
}
