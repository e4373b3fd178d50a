namespace Strivane.Game;

/// <summary>A pack of coins or cash. The whole card buys it.</summary>
public sealed class CoinStoreCell : Button
{
    const int Pictures = 6;

    static readonly Dictionary<string, string> titles = new()
    {
        ["coin_pack_1"] = "_HANDFUL OF COINS",
        ["coin_pack_2"] = "_POUCH OF COINS",
        ["coin_pack_3"] = "_CUP OF COINS",
        ["coin_pack_4"] = "_BARREL OF COINS",
        ["coin_pack_5"] = "_CHEST OF COINS",
        ["coin_pack_6"] = "_VAULT OF COINS",
        ["cash_pack_1"] = "_HANDFUL OF CASH",
        ["cash_pack_2"] = "_POUCH OF CASH",
        ["cash_pack_3"] = "_CUP OF CASH",
        ["cash_pack_4"] = "_BARREL OF CASH",
        ["cash_pack_5"] = "_CHEST OF CASH",
        ["cash_pack_6"] = "_VAULT OF CASH",
    };

    readonly CoinData itemData;
    readonly Image imagePack;

    public CoinStoreCell(CoinData pack, bool isCoins, int childIndex) : base(pack.id)
    {
        itemData = pack;
        Add(new CardFace());
        Add(new Box("Glow") { Fill = isCoins ? Palette.LampGlow : Palette.TealGlow, Place = Place.Fill(8, 8, 8, 150) });
        var heap = isCoins ? "coins" : "cash";
        var picture = IsNoAds ? "pack-no-ads" : $"{heap}-{Math.Min(childIndex + 1, Pictures)}";
        Add(imagePack = new Image("ImagePack") { Picture = picture, Place = Place.Fill(24, 20, 24, 196) });
        LoadUIField(isCoins);
        var btnBuy = Add(new BuyButton(Palette.Secondary) { TextSize = 34, Place = Place.BottomWide(56, 72, 22) });
        btnBuy.Sell(pack.id);
        Clicked.Add(this, () => Checkout.Buy(pack.id));
    }

    bool IsNoAds => itemData.id.Contains("noads");

    /// <summary>Hides the pack without adverts from who has it.</summary>
    public void SetNoAds() => Active = !IsNoAds || !(GameManager.Instance.IsNoAdsEnabled() || IAPStatusHelper.IsOnlyNoAdsPurchased());

    /// <summary>A purchase has been granted: if it is this pack, it flies to the purse.</summary>
    public void OnIapSuccess(StoreData data)
    {
        var isThisPack = data.product == itemData.id && !IsNoAds;
        if (isThisPack) CoinAnimator.Instance.FlyReward(imagePack.CanvasMiddle, data.earnedCoins, data.earnedCash);
        SetNoAds();
    }

    void LoadUIField(bool isCoins)
    {
        var amounts = Add(new Row("CashArea") { Gap = 14, Place = Place.Bottom(0, 168, 0, 52) });
        amounts.Add(new Label("txtdiscountReward", IsNoAds ? "No Ads" : Constant.ViewFormatPrize(itemData.reward))
        {
            Style = Letter.BannerTitle.At(42),
            Color = isCoins ? Palette.Coins : Palette.Cash,
            SnugTo = 180,
            Place = Place.At(0, 0, 0, 52),
        });
        Add(new Label("TxtTitle", TitleOf(isCoins))
        {
            Style = Letter.Caption.Centered,
            Color = Palette.Muted,
            Place = Place.BottomWide(122, 38, 12),
        });
        if (itemData.discount == 0) return;
        amounts.Insert(0, new StruckLabel("txtbaseReward", Constant.ViewFormatPrize(itemData.amount), 27));
        Add(new Badge($"+{itemData.discount}%", height: 48) { Name = "Discount", X = -48, Y = -10 });
    }

    string TitleOf(bool isCoins)
    {
        if (IsNoAds) return "NO ADS";
        return titles.GetValueOrDefault(itemData.id, isCoins ? "_Coins" : "_Cash");
    }
}
