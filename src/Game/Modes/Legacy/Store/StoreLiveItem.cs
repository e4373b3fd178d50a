/*
 * Builds a card with a name, a reward and a buy button, and fills it in separate steps. Init must
 * come first, because the price and the purchase both go by the id of the product it keeps.
 * AddButtonListners connects the button, and LoadStorePrice puts the price on it.
 */
namespace Strivane.Game.Modes.Legacy;

/// <summary>
/// One product of the old store with its live price. It asks for the purchase, and leaves the outcome to the purchase service.
/// </summary>
public sealed class StoreLiveItem : Surface
{
    public readonly Label txtPrice, txtShadowPrice, txtName, txtDiamondReward;
    public readonly Image diamondSprite;
    public readonly Button buttonBuy;
    public int referenceID;
    public LiveProductInfo liveProduct = new();

    public StoreLiveItem() : base("StoreLiveItem")
    {
        Place = Place.At(0, 0, 400, 540);
        txtName = this.Line("TxtName", "", Letter.Title, Palette.Ivory, 56);
        diamondSprite = this.Lit("cash-3", 200, 200);
        txtDiamondReward = this.Line("TxtDiamondReward", "", Letter.ItemTitle, Palette.Cash, 344);
        Add(buttonBuy = new SecondaryButton("ButtonBuy") { Place = Place.BottomWide(84, 104, 28) });
        txtShadowPrice = buttonBuy.Line("TxtShadowPrice", "", Letter.AccountName, Palette.Sunk, 51);
        txtPrice = buttonBuy.Line("TxtPrice", "", Letter.AccountName, Palette.Ivory, 48);
    }

    public Fill? prefabPannelColor { get => Fill; set => Fill = value; }

    public void Init(LiveProductInfo product)
    {
        // GEMS products show as cash and the others as coins; the flag picks both the heap's
        // picture and the colour of the amount.
        var isCash = product.itemCategory == LiveItemsCategory.GEMS;
        liveProduct = product;
        txtName.Text = product.displayName;
        txtDiamondReward.Text = Constant.ViewFormatPrize(product.purchaseReward);
        diamondSprite.Picture = RewardLook.Heap(product.purchaseReward, isCash);
        txtDiamondReward.Color = RewardLook.ColorOf(isCash);
    }

    public void LoadReferences() => LoadStorePrice();
    public void DisplayData() => LoadStorePrice();
    public void LoadStorePrice()
    {
        // The price is read once per call, so a price that changes later shows only after another
        // call.
        txtPrice.Text = IPurchaseService.Instance.PriceOf(liveProduct.productId);
        // The shadow is a second label three units off, so it must get the same text.
        txtShadowPrice.Text = txtPrice.Text;
    }

    public void AddButtonListners() => buttonBuy.Clicked.Add(this, OnClickBuy);
    public void OnClickBuy() => IPurchaseService.Instance.Purchase(liveProduct.productId, static _ => { });

    [Preview("older-store-item")]
    static Node Priced()
    {
        var screen = new Node();
        screen.Add(new Background());
        var item = screen.Add(new StoreLiveItem());
        item.Init(new()
        {
            productId = "coin_pack_1",
            itemCategory = LiveItemsCategory.COIN,
            displayName = "Handful",
            purchaseReward = 2000,
        });
        IPurchaseService.Instance.Initialize();
        // Init sets no price. It is read here 0.8 seconds after the service was told to
        // initialize.
        item.After(0.8f, item.DisplayData);
        return screen;
    }
}
