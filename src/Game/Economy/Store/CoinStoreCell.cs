/*
 * Shows one pack of the store with its picture, amounts, title and price button, and starts the
 * checkout when clicked. The constructor creates the parts without placing most of them; OnArrange
 * places them whenever the card is laid out, with the picture above the words or beside them, by
 * the card's shape. A pack whose id marks it as free of adverts takes its own picture and words,
 * and is hidden once the player has that benefit.
 */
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

    /// <summary>
    /// Width over height: a card of 400 by 300 puts the picture beside the words, one of 390 by 300
    /// still above.
    /// </summary>
    const float BesideFrom = 1.3f;

    readonly CoinData itemData;
    readonly Box glow;
    readonly Image imagePack;
    readonly Row amounts;
    readonly Label title;
    readonly BuyButton btnBuy;

    public CoinStoreCell(CoinData pack, bool isCoins, int childIndex) : base(pack.id)
    {
        // Set first, because IsNoAds, TitleOf and ShowAmounts read it while the card is being
        // built.
        itemData = pack;
        ForPointer = Spends = true;
        Add(new CardFace());
        Add(glow = new Box("Glow") { Fill = isCoins ? Palette.LampGlow : Palette.TealGlow });
        var heap = isCoins ? "coins" : "cash";
        // The index counts from 0: the first pack gets picture 1, and from the sixth on they all
        // get picture 6.
        var picture = IsNoAds ? "pack-no-ads" : $"{heap}-{Math.Min(childIndex + 1, Pictures)}";
        Add(imagePack = new Image("ImagePack") { Picture = picture });
        Add(amounts = new Row("CashArea") { Gap = 14, Place = Place.Bottom(0, 168, 0, 52) });
        Add(title = new Label("TxtTitle", TitleOf(isCoins)) { Style = Letter.Caption.Centered, Color = Palette.Muted });
        ShowAmounts(isCoins);
        Add(btnBuy = new BuyButton(Palette.Secondary));
        btnBuy.Sell(pack.id);
        Clicked.Add(this, () => Checkout.Buy(pack.id));
    }

    bool IsNoAds => itemData.id.Contains("noads");

    /// <summary>Hides the pack without adverts from who has it.</summary>
    public void SetNoAds() => Active = !IsNoAds || !(GameManager.Instance.IsNoAdsEnabled() || IAPStatusHelper.IsOnlyNoAdsPurchased());

    /// <summary>A purchase has been granted: if it is this pack, it flies to the purse.</summary>
    public void OnIapSuccess(StoreData data)
    {
        // The pack without adverts has no coins or cash to fly. SetNoAds runs after any purchase,
        // since another pack's may change what it checks.
        var isThisPack = data.product == itemData.id && !IsNoAds;
        if (isThisPack) CoinAnimator.Instance.FlyReward(imagePack.CanvasMiddle, data.earnedCoins, data.earnedCash);
        SetNoAds();
    }

    protected override void OnArrange()
    {
        if (Width > BesideFrom * Height) PutPictureBeside();
        else PutPictureAbove();
    }

    void PutPictureAbove()
    {
        glow.Place = Place.Fill(8, 8, 8, 150);
        // Measured from the lower edge, the button fills 20 to 92, the title 103 to 141 and the
        // amounts 142 to 194, so the picture stops at 196.
        imagePack.Place = Place.Fill(24, 20, 24, 196);
        amounts.Place = Place.Bottom(0, 168, amounts.Width, 52);
        title.Place = Place.BottomWide(122, 38, 12);
        btnBuy.TextSize = 34;
        btnBuy.Place = Place.BottomWide(56, 72, 22);
    }

    // The words stand together in the middle of what the picture leaves.
    void PutPictureBeside()
    {
        // For 600 by 300 the words start at 294 and have 282 of room, and the picture ends at 282.
        // From the top, the amounts fill 54 to 106, the title 112 to 152 and the button 180 to
        // 264.
        const float edge = 24, pictureShare = 0.49f;
        var left = pictureShare * Width;
        var room = Width - left - edge;
        var middle = Height / 2;
        imagePack.Place = Place.Box(edge, edge, left - 1.5f * edge, Height - 2 * edge);
        glow.Place = imagePack.Place;
        amounts.Place = Place.Box(left + (room - amounts.Width) / 2, middle - 96, amounts.Width, 52);
        title.Place = Place.Box(left, middle - 38, room, 40);
        btnBuy.TextSize = 38;
        btnBuy.Place = Place.Box(left, middle + 30, room, 84);
    }

    void ShowAmounts(bool isCoins)
    {
        amounts.Add(new Label("txtdiscountReward", IsNoAds ? "No Ads" : Constant.ViewFormatPrize(itemData.reward))
        {
            Style = Letter.BannerTitle.At(42),
            Color = isCoins ? Palette.Coins : Palette.Cash,
            SnugTo = 180,
            Place = Place.At(0, 0, 0, 52),
        });
        // Without a discount only the reward shows. With amount 1000, reward 1200 and discount 20,
        // a struck 1000 goes before the 1200, and the badge says +20%. The percentage is taken
        // from the catalogue, not worked out here.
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
