/*
 * Turns the server's pack data into Goods and ready strips, and decides which packs can still be
 * offered. A position ties it together: it indexes both kinds and the server's starter_pack list,
 * so the two must keep the same order. Strips keeps the positions whose pack is active and not
 * owned, GoodsOf builds the contents, and Strip ties the buy button to the product id. The
 * low-price pack has a path of its own through LowPriceStrip. No pack data is kept here; it is
 * read from the data manager on each call.
 */
using static Strivane.Game.IAPStatusHelper;

namespace Strivane.Game;

/// <summary>The packs that are sold once: which of them the player may still buy, and what they would bring him.</summary>
public static class StarterPacks
{
    public const int Popular = 3;

    /// <summary>
    /// Chosen by the server's packRs9: 1 gives "Rs 49 Only", while 3 or -1 lies outside and gives
    /// the welcome heading.
    /// </summary>
    static readonly string[] headings = ["Rs 9 Only", "Rs 49 Only", "Rs 89 Only"];

    /// <summary>By their position in the server's list.</summary>
    static readonly (string Name, string Title, string Picture, Func<bool> IsOwned)[] kinds =
    [
        ("NoAdsPack", "_No adverts", "pack-no-ads", static () => IsOnlyNoAdsPurchased() || IsAnyComboPurchased()),
        ("NoAds+CoinsPack", "_Coin pack", "coins-4", IsCombo1Purchased),
        ("NoAds+Coins+CashPack", "_Combo pack", "pack-combo", IsCombo2Purchased),
        ("Popular", "_Starter pack", "pack-starter", IsCombo3Purchased),
    ];

    public static TenPack? LowPrice => Data.starterPackListRoot.d.ten_pack.FirstOrDefault();

    /// <summary>The low-price pack is for who has bought nothing, in some countries.</summary>
    public static bool IsLowPriceOffered =>
        IsAllPackActive() && Data.appJSONData.settings.rs10Country.Contains(Data.PlayerProfileData.ipCountry);

    public static string LowPriceHeading => headings.ElementAtOrDefault(Data.appJSONData.offer.packRs9) ?? "_Welcome pack";
    /// <summary>
    /// Outside the list the first icon stands in, so the list must hold at least one.
    /// </summary>
    public static string LowPricePicture => Data.iconRs9Pack.ElementAtOrDefault(Data.appJSONData.offer.packRs9) ?? Data.iconRs9Pack[0];

    static DataManager Data => GameManager.Instance.dataManager;

    /// <summary>
    /// Null for a position outside the server's list, which may be shorter than kinds.
    /// </summary>
    public static StarterPack? At(int position) => Data.starterPackListRoot.d.starter_pack.ElementAtOrDefault(position);

    /// <summary>The picture of the pack with a product id; null if there is none.</summary>
    public static string? PictureOf(string id) =>
        kinds.Where((_, position) => At(position)?.id == id).Select(static kind => kind.Picture).FirstOrDefault();

    /// <summary>
    /// The position must be one of kinds, 0 to 3, or the lookup throws. A pack missing on the
    /// server gives goods with a picture and no parts.
    /// </summary>
    public static Goods GoodsOf(int position)
    {
        var picture = kinds[position].Picture;
        var pack = At(position);
        if (pack == null) return new(picture);
        return new(
            picture,
            Share.Coins(pack.coins.reward, pack.coins.amount, pack.coins.discount),
            Share.Cash(pack.cash.reward, pack.cash.amount, pack.cash.discount),
            Share.NoAds(position > 0 && !GameManager.Instance.IsNoAdsEnabled()),
            Share.NewItem(EquipmentItemType.PUCK, pack.puck.id),
            Share.NewItem(EquipmentItemType.FRAME, pack.frame.id))
        {
            Deal = pack.discount,
        };
    }

    /// <summary>
    /// The discount is turned negative because Goods reads a Deal below 0 as a lower price: 40
    /// becomes -40 and is shown as 40% off.
    /// </summary>
    public static Goods GoodsOf(TenPack pack) => new(
        LowPricePicture,
        Share.Coins(pack.coins),
        Share.Cash(pack.cash),
        Share.NewItem(EquipmentItemType.FRAME, pack.frame.id))
    { Deal = -pack.discount };

    /// <summary>A strip for each of these positions whose pack is on offer.</summary>
    public static IEnumerable<OfferStrip> Strips(params int[] positions) =>
        from position in positions
        let pack = At(position)
        where pack is { isActive: 1 } && !kinds[position].IsOwned()
        select Strip(kinds[position].Name, kinds[position].Title, pack.id, GoodsOf(position));

    public static OfferStrip? LowPriceStrip() =>
        IsLowPriceOffered && LowPrice is { } pack ? Strip("Rs10Pack", LowPriceHeading, pack.id, GoodsOf(pack)) : null;

    static OfferStrip Strip(string name, string title, string product, Goods goods)
    {
        var strip = new OfferStrip(name) { Title = title };
        strip.Show(goods);
        // This must follow Show, which sets Detail from the items. Without an amount of coins or
        // cash the strip says "_For good" in place of the item names.
        if (!goods.Amounts.Any()) strip.Detail = "_For good";
        strip.BtnPurchase.Sell(product);
        return strip;
    }
}
