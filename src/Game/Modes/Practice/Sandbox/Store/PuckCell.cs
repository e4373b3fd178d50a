/*
 * Draws one pack with its price, and sends a click on to PuckPrices or, for a swap, to the sandbox
 * manager. SBPuckStore decides through Show which packs are visible and listens for the swap, so a
 * cell knows nothing of its neighbours.
 */
using Material.Icons;

namespace Strivane.Game.Modes.Practice;

/// <summary>A pack in the store of pucks.</summary>
public sealed class PuckCell : Surface
{
    readonly PuckPackType packType;
    readonly PushButton btnBuy;
    readonly IconButton btnSwap;

    public PuckCell(PuckPackType packType, string picture, string title) : base($"Pack{packType}", Palette.PanelLocked)
    {
        this.packType = packType;
        Place = Place.TopWide(0, 148);
        Add(new Image("Picture") { Picture = picture, Place = Place.Left(84, 0, 104, 104) });
        Add(new Label("Title", title) { Style = Letter.Title, Color = Palette.Ivory, Place = Place.Fill(160, 0, 370, 0) });
        Add(btnSwap = new IconButton("BtnSwap", MaterialIconKind.SwapHorizontal) { Place = Place.Right(-322, 0, 84, 84) });
        btnBuy = packType == PuckPackType.COMBO ? new PrimaryButton("BtnRefill") : new SecondaryButton($"BtnBuy{packType}");
        Add(btnBuy).Place = Place.Right(-144, 0, 240, 96);
        btnBuy.Clicked.Add(this, OnClickBuy);
        btnSwap.Clicked.Add(this, OnClickSwap);
    }

    public void Show(bool isOffered, bool swaps = false)
    {
        Active = isOffered;
        btnSwap.Active = swaps;
        // The price is read again on each call, since that of the combined pack falls as the stock
        // fills.
        btnBuy.ShowPrice(PuckPrices.Currency, $"{PuckPrices.Of(packType)}");
    }

    /// <summary>
    /// Both buttons ask this first. A timer at zero is taken to mean a full stock, and the player
    /// gets a toast instead of a purchase.
    /// </summary>
    static bool IsOpen()
    {
        if (!Needs.Internet()) return false;
        if (SandboxManager.instance.timer > 0) return true;
        GameManager.Instance.toastMsg.ShowToast(Constant.puckFullMsg);
        return false;
    }

    static void OnClickSwap()
    {
        if (IsOpen()) SandboxManager.instance.OnSwapPack.Raise();
    }

    void OnClickBuy()
    {
        if (!IsOpen()) return;
        var stock = PuckPrices.Stock;
        // The key for a single puck names the count that the purchase will bring: with 4 white
        // pucks it says 5. The combined pack reports how many are missing, such as 13 − 9 = 4. Buy
        // only sends the request, so the stock read here is still the old one.
        PuckPrices.Buy(packType, packType switch
        {
            PuckPackType.WHITE => string.Format(FirebaseConstants.keySandboxOnePuck, "white", stock.white + 1),
            PuckPackType.BLACK => string.Format(FirebaseConstants.keySandboxOnePuck, "black", stock.black + 1),
            PuckPackType.QUEEN => string.Format(FirebaseConstants.keySandboxOnePuck, "queen", stock.queen + 1),
            _ => string.Format(FirebaseConstants.keySandboxRemainingPucks, PuckPrices.FullStock - PuckPrices.Owned),
        });
    }
}
